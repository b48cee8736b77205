#pragma once

#include <cstdio>
#include <set>
#include <string>

namespace bot {

// The crawler's notes, which outlive the forked process that takes them. Only one process runs at a time: a
// parent waits for its child, and then reads what the child added.
class journal {
  public:
    enum kind : char { CLAIMED, TAPPED, SCREEN, FINDING, REPORT, KINDS };

    journal();
    journal(const journal&) = delete;
    ~journal();

    bool add(kind in_kind, const std::string& in_text);  // false if it is already there
    void catch_up();
    const std::set<std::string>& all(kind in_kind) const { return notes_[in_kind]; }

  private:
    std::FILE* file_;
    long read_bytes_ = 0;
    std::set<std::string> notes_[KINDS];
};

}  // namespace bot

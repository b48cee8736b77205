#pragma once

#include <cstdio>
#include <map>
#include <string>

namespace bot {

// The crawler's notes, which outlive the forked process that takes them. Only one process runs at a time: a
// parent waits for its child, and then reads what the child added.
class journal {
  public:
    enum kind : char {
        SEEN,      // a control, and the route to it
        TAPPED,    // a control
        VANISHED,  // a control that its route no longer reaches
        WORKS,     // a button that had an effect
        IDLE,      // a button that had none, and the route to it
        SCREEN,
        WAY_OUT,  // a screen whose way out was checked
        FINDING,  // a problem, and the route to it
        KINDS
    };
    using notes = std::map<std::string, std::string>;

    journal();
    journal(const journal&) = delete;
    ~journal();

    bool add(kind in_kind, const std::string& in_key, const std::string& in_value = {});  // false if known
    void catch_up();
    bool has(kind in_kind, const std::string& in_key) const { return notes_[in_kind].contains(in_key); }
    const notes& all(kind in_kind) const { return notes_[in_kind]; }
    const std::string& newest(kind in_kind) const { return newest_[in_kind]; }  // key

  private:
    std::FILE* file_;
    long read_bytes_ = 0;
    notes notes_[KINDS];
    std::string newest_[KINDS];
};

}  // namespace bot

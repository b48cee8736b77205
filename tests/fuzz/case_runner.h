#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace fuzz {

// Runs each case in a forked copy of the game. A case starts from the exact state of the parent, leaves no
// trace in it, and can crash or hang without ending the run.
class case_runner {
  public:
    // Returns true in the child, which must end with finish(). The parent waits for it, and returns false.
    bool fork_case(std::string_view in_name);
    [[noreturn]] void finish();

    bool is_child() const { return is_child_; }
    int case_number() const { return case_number_; }
    int failure_count() const { return failure_count_; }
    static void note(std::string_view in_text);  // in a child: for the report of a failure

    struct input_counts {
        int given = 0;   // mutated inputs that the game has read
        int played = 0;  // those with which it went on
    };
    input_counts& counts();  // shared between the parent and its children

    int only_case = -1;  // skips all other cases

  private:
    int case_number_ = 0, failure_count_ = 0;
    bool is_child_ = false;
    input_counts* counts_ = nullptr;
};

}  // namespace fuzz

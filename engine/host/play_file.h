#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

// Plays the game as a player would, from a file with one step a line. Places are written as live_path reads
// them; '#' at a line's start begins a comment.
//
//     tap PATH                        touches its middle
//     drag PATH to PATH               a finger from middle to middle
//     drag PATH by X Y                canvas units, y upwards
//     hold PATH for SECONDS
//     key NAME
//     type TEXT
//     wait SECONDS
//     until PATH [is TEXT | gone]     ten seconds at most
//     expect PATH [is TEXT | has TEXT | count N | gone]
//     shot FILE.png
//     scene NAME                      of content/scenes/, in place of the game's own first one
//
// An unmet expectation is told and the play goes on; a step that can't be taken ends it.
class play_file {
  public:
    bool open(const std::string& in_file);  // false when it can't be read or holds a step of no such form

    // Before each frame. False once all is played.
    bool step();
    void end();  // the game is over: steps that are left count as failed
    bool is_all_met() const { return failures_.empty(); }
    std::string summary() const;

  private:
    struct line {
        int number;
        std::string verb, subject, rest;
    };

    bool read_line(int in_number, std::string_view in_text);
    bool take(const line& in_line);
    bool check(const line& in_line, std::string& out_why) const;
    void fail(const line& in_line, const std::string& in_why);
    void end_early(const line& in_line, const std::string& in_why);
    void move_finger();

    std::string file_;
    std::vector<line> lines_;
    size_t next_ = 0;
    std::vector<std::string> failures_;

    double wait_end_ = 0;    // of real time
    double until_end_ = -1;  // of the `until` under way
    // The finger's way: pressed, moved in even steps, released.
    bool is_down_ = false;
    vec2 from_, to_;
    int moves_left_ = 0, moves_ = 1;
    double hold_end_ = 0;
};

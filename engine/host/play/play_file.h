#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/host/play/play_condition.h"
#include "engine/host/play/play_words.h"
#include "engine/host/play/virtual_finger.h"

class game_host;

// Plays the game as a player would, from a file with one step a line: see docs/play_files.md. The whole file
// is parsed before the first frame. A failed `expect` or a logged error fails the play and it goes on; any
// other step that fails ends it.
class play_file {
  public:
    using action = std::function<bool(play_file&)>;  // false ends the play
    using parser = action (*)(play_words&);

    // Adds a step, from the initialiser of a static. Test-only code brings `given` and the bots this way.
    static bool add_step(std::string_view in_verb, parser in_parser);

    // Adds a source of values for `for NAME in SOURCE ...`, which reads its own words.
    using lister = std::vector<std::string> (*)(play_words&);
    static bool add_list(std::string_view in_source, lister in_lister);

    // Called after each step, for a test-only check of what has to hold at any time.
    static inline void (*after_step)() = nullptr;

    play_file();  // captures the error log
    ~play_file();

    // False if it can't be read or has a malformed line. A `for` loop that lists in_only runs just that
    // value.
    bool open(const std::string& in_file, const std::string& in_only = {});
    bool run(game_host& in_host);  // true if it passed
    std::string summary() const;

    // ---- for steps
    game_host& host() const { return *host_; }
    virtual_finger& finger(int in_number = 0);
    void release_fingers() { fingers_.clear(); }
    bool fail(const std::string& in_reason);  // returns false
    void allow_error(std::string in_text) { allowed_errors_.push_back(std::move(in_text)); }
    play_condition::variables variables;

  private:
    struct step {
        std::string place;  // "file:line"
        action run;
    };
    using block = std::vector<step>;
    struct source;

    bool parse_file(const std::string& in_file, int in_depth, block& out);
    // Up to the block's `else` or `end`, which it returns; empty at the file's end.
    std::string parse_block(source& inout_source, block& out);
    action parse_step(source& inout_source, play_words& inout_words);
    action parse_if(source& inout_source, play_words& inout_words);
    action parse_repeat(source& inout_source, play_words& inout_words);
    action parse_for(source& inout_source, play_words& inout_words);
    bool run_block(const block& in_block);
    void take_log(log_level in_level, std::string_view in_line);
    void take_log_of_threads();

    std::string file_;
    block steps_;
    std::string only_;
    bool is_only_listed_ = false;
    std::vector<std::pair<std::string, std::string>> loop_values_;  // "$name" and its value, while parsing
    std::string place_;                                             // of the step being parsed or run
    int steps_run_ = 0;
    std::vector<std::string> failures_;
    std::vector<std::string> allowed_errors_;
    std::mutex log_lock_;
    std::vector<std::pair<log_level, std::string>> log_of_threads_;  // guarded by log_lock_
    std::map<int, virtual_finger> fingers_;
    game_host* host_ = nullptr;
};

#pragma once

#include <map>

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"

namespace bot {

struct session_options {
    policy how = policy::CAREFUL;
    bool restarts_often = false;
    bool traces = false;  // prints every move
    double limit_minutes = 30;
    double dead_end_sec = 60;  // without progress
    double sign_in_sec = 12;   // what each restart adds to both limits
    build taste = build::ANY;
    bool plays_tutorials = false;
    std::function<void()> watch;    // called as often as the pilot's
    std::function<bool()> restart;  // in place of the host's, for a caller that has work to do around a kill
};

// Lets a pilot play one run at a player's pace, and finds out whether the game always leaves it a way on.
//
// With restarts_often every saved change is followed by a kill before the pilot's next decision, which has to
// look the same afterwards. Half of the changes also get a kill at once, in the middle of their animation;
// the other half show whether a first kill changes what the player saw.
class session {
  public:
    session(player& inout_player, pilot& inout_pilot, session_options in_options);

    bool run();  // false, with failure() set, on a dead end or a difference after a restart
    const std::string& failure() const { return failure_; }
    std::string report() const;
    double restart_sec() const { return restart_sec_; }

  private:
    bool is_over();
    void note_progress();
    bool is_random_turn() const;
    move next_move();
    void play_when_due(const move& in_move);
    bool is_view_confirmed(const move& in_move);
    void wait_a_moment();
    bool has_saved_change();
    void restart();
    void trace(std::string_view in_text) const;

    player& player_;
    pilot& pilot_;
    session_options options_;
    std::string result_, failure_;

    double start_time_;
    double restart_sec_ = 0;  // spent on the title screen
    std::string progress_;
    double progress_time_;
    std::string pending_move_;
    double pending_since_ = 0;

    std::map<std::string, std::string> saved_files_;
    int seen_job_count_ = -1;  // of the storage, when saved_files_ were read
    bool is_view_unchecked_ = false;
    std::optional<std::string> expected_view_;
    int restarts_ = 0;
};

}  // namespace bot

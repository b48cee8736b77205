#pragma once

#include <optional>

#include "tests/bot/life/errands.h"
#include "tests/bot/life/faulty_network.h"
#include "tests/bot/life/ledger.h"
#include "tests/bot/session.h"

namespace bot {

struct life_options {
    session_options sessions;
    bool has_faulty_network = false;
    bool upgrades = true;  // false: never spends anything in the lobby
    int days = 1;
    int last_stage = 0;  // it ends once this one is cleared; 0: it goes on after the story
};

// A new player's days, from the first start: two visits a day, each with the lobby's errands and as many
// stage runs as fit, and once a day the arena and the dungeons. After the story, a day also has a walk
// through the shops, and its last stage once more. It never pays money and watches no ads. It prints a line
// for each run and each day (docs/bot.md).
class life {
  public:
    life(player& inout_player, life_options in_options);
    ~life();

    bool live();  // false, with failure() set, on a dead end or a wrong booking
    const std::string& failure() const { return failure_; }

  private:
    void watch();
    void visit(double in_minutes);
    void play_daily_modes();
    void play_stage();
    void play_on();
    void grow();
    void run_errands(std::vector<errand> in_errands);
    template <class Pilot>
    void play_mode();
    std::string play(pilot& inout_pilot);  // returns the session's report
    void pause(double in_hours);
    bool restart();
    double seconds_played() const;  // without what restarts took
    bool is_over() const;
    void note_goal();
    void print_run(const std::string& in_report) const;
    void print_day() const;

    player& player_;
    life_options options_;
    server::service& server_;
    std::optional<faulty_network> network_;
    ledger ledger_;
    std::string failure_;

    std::optional<double> intro_fight_time_, own_fight_time_;  // when the first of each began
    int day_ = 0;
    double day_start_time_ = 0;
    int wins_ = 0, losses_ = 0;  // of today's stage runs
    int losses_in_a_row_ = 0;
    int restarts_ = 0;
    double restart_sec_ = 0;
    bool has_played_arena_ = false, has_played_cellar_ = false, has_played_tower_ = false;  // today
    bool has_played_on_ = false;                                                            // today

    std::string goal_;  // the lobby's, last evening
    int goal_days_ = 0, longest_goal_days_ = 0, days_without_goal_ = 0;
};

}  // namespace bot

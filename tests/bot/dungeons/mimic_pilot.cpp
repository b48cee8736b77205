/*
 * Plays one run and checks that the save booked what the screen promised. The lobby before the run
 * gives the starting balance and the amount per find, the run gives the counts, and the lobby
 * afterwards compares the two balances. The outcome comes from the key spent and from the result
 * text, if that was seen.
 */
#include <cmath>

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/host/play/play_condition.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/dungeons/dungeon_pilot.h"

namespace bot {

namespace {

// A missing or unreadable number counts as 0.
double amount_shown(std::string_view in_path) {
    return play_condition::number_in(player::text(in_path)).value_or(0);
}

// The screen rounds the amount of each find, which the result does only once.
bool is_about(double in_gain, double in_per_find, int in_finds) {
    // Three finds shown as 1200 may be off by (12 + 1) * 3 + 0.001, or 39.001.
    constexpr double DISPLAY_ERROR = 0.01, SAVE_ERROR = 0.001;  // gold is saved as a decimal text
    return std::abs(in_gain - in_per_find * in_finds) <=
           (in_per_find * DISPLAY_ERROR + 1) * in_finds + SAVE_ERROR;
}

}  // namespace

// The audit needs exact amounts, which no counter shows.
mimic_pilot::ledger mimic_pilot::ledger::read() {
    const auto& user = ns_user::user_info_mgr::instance();
    return {.keys = static_cast<double>(user.key_dungeon_mimic()),
            .gold = static_cast<double>(user.gold()),
            .stones =
                static_cast<double>(user.equipment_stone_levelup_atk() + user.equipment_stone_levelup_def() +
                                    user.equipment_stone_levelup_hit())};
}

// A run is never saved. This file changes when the last chest is opened, and with the result.
bool mimic_pilot::is_saved_in(std::string_view in_file) const {
    return contains_any(in_file, {"dungeon_mimic"});
}

void mimic_pilot::watch_lobby() {
    const ledger now = ledger::read();
    // Until a run has begun, each look renews the starting balance, so what was earned or spent
    // earlier doesn't enter the audit.
    if (run_count_ == 0) {
        before_ = now;
        floor_ = player::number("txt_floor");
        gold_per_chest_ = amount_shown("reward_chest/count");
        stones_per_mimic_ = amount_shown("reward_mimic/count");
        if (ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().is_stage_max()) result_ = "closed";
        return;
    }

    const double keys_spent = before_.keys - now.keys;
    // Serves as a factor of 0 or 1 below: without exactly one key spent, no finds are expected.
    const int is_paid = keys_spent == 1;
    // The run's last reward counts as two more finds, of stones if the boss was met and of gold if
    // not. Five chests and three mimics make 7 and 3 finds without the boss, 5 and 5 with it.
    const int gold_finds = is_paid * (chests_ + (has_met_boss_ ? 0 : 2));
    const int stone_finds = is_paid * (mimics_ + (has_met_boss_ ? 2 : 0));
    // A clear must cost one key and a defeat none. If no result was seen, either is accepted, but
    // another number of keys is still an error.
    const bool is_key_right = keys_spent == was_shown_clear_.value_or(is_paid);
    if (!is_key_right || !is_about(now.gold - before_.gold, gold_per_chest_, gold_finds) ||
        !is_about(now.stones - before_.stones, stones_per_mimic_, stone_finds))
        log_error("bot", "{} keys bought {} gold and {} stones, for {} chests of {} and {} mimics of {}",
                  keys_spent, now.gold - before_.gold, now.stones - before_.stones, chests_, gold_per_chest_,
                  mimics_, stones_per_mimic_);
    result_ = is_paid ? "clear" : was_shown_clear_.has_value() ? "defeat" : "dropped";
}

move mimic_pilot::lobby_move() { return tap_move(player_, {"btn_enter"}); }

void mimic_pilot::watch_run() {
    // The highest count is kept, so a lower reading later in the run can't lose finds.
    chests_ = std::max(chests_, player::number("txt_count_chest"));
    mimics_ = std::max(mimics_, player::number("txt_count_mimic"));
    // Stays set once the boss's bar has been seen, since the audit asks after the run is over.
    has_met_boss_ |= player::sees("boss_bars/*");
    if (player::sees("txt_result")) was_shown_clear_ = reads("txt_result", "CLEAR");
}

move mimic_pilot::run_move() { return tap_move(player_, {"btn_action", "move_up"}); }

std::string mimic_pilot::report() const {
    return format_text("stage cellar-{} chests {} mimics {} grand_mimic {} fight {}", floor_, chests_,
                       mimics_, has_met_boss_ ? "yes" : "no", fights_.seconds());
}

}  // namespace bot

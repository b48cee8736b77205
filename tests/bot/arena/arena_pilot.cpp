/*
 * Steers a bot through an arena run by looking at the screen. watch() turns what is visible into
 * flags and counters, next_move() picks a tap from the same screen and those flags, and
 * progress(), result() and report() read what watch() has gathered, so they are only as fresh as
 * its last call.
 */
#include "tests/bot/arena/arena_pilot.h"

#include "engine/base/format_text.h"
#include "game/modes/arena/pvp_enum.h"
#include "tests/bot/common_moves.h"

namespace bot {

void arena_pilot::watch() {
    // Once set it stays set, even when the shop closes for a fight.
    has_started_ |= shopper::is_open() && player::sees("run_status");
    is_over_ = has_started_ && player::can_tap("btn_ranking");
    for (const auto* counter : {"run_status/txt_wins", "pvp_result/txt_wins"})
        wins_ = std::max(wins_, player::number(counter));
    fights_.watch(player_.now());

    const bool is_win = player::sees("mark_win");
    // The exchange returns the previous state. A mark that stays up for many calls therefore adds
    // one letter, and the next is added only after a call that saw no mark.
    const bool was_shown = std::exchange(is_result_shown_, is_win || player::sees("mark_lose"));
    if (is_result_shown_ && !was_shown) battles_ += is_win ? 'W' : 'L';
}

move arena_pilot::next_move() {
    // The order of these tests matters, as the first match decides the move.
    for (const auto* other : {"game", "dungeon_mimic"}) {
        if (move leave = leave_run_move(player_, other)) return leave;
    }
    // A "yes" in the exit dialog is left alone, since it would confirm the exit.
    if (player::can_tap("yes") && !player::sees("exit_confirm")) return tap_move(player_, {"yes"});
    if (player::sees("pvp_result")) return tap_move(player_, {"pvp_result"});
    if (player::sees("pvp_result_battle")) return tap_move(player_, {"btn_next"});
    if (shopper::is_open()) return shopper_.next_move();
    if (player::sees("pvp_enter") && !player::sees("btn_enter"))
        return tap_move(player_, {player::sees("slot_0/card") ? "btn_save" : "btn_auto"});
    if (player::sees("pvp_lobby"))
        return has_started_ ? move{} : tap_move(player_, {"btn_enter", "pvp_lobby/btn_start"});
    return tap_move(player_, {"mode_arena", "btn_dungeon"});
}

std::string arena_pilot::progress() const {
    if (!has_started_) return {};
    return format_text("{} {} {} {} {}", battles_, player::text("txt_hp_my"), player::text("txt_hp_enemy"),
                       player::text("coins"), player::texts("packed/*"));
}

bool arena_pilot::is_saved_in(std::string_view in_file) const {
    return contains_any(in_file, {"data_pvp", "equipment"});
}

std::string arena_pilot::result() const {
    // Comes before the is_over_ test, because a reset account may never show the end of the run.
    if (has_started_ && has_lost_mode("mode_arena")) return "account_reset";
    if (!is_over_) return {};
    return wins_ == ns_pvp::pvp_enum::ROUND_LAST ? "clear" : "defeat";
}

std::string arena_pilot::report() const {
    return format_text("stage arena wins {} battles {} fight {}", wins_, battles_.empty() ? "-" : battles_,
                       fights_.seconds());
}

}  // namespace bot

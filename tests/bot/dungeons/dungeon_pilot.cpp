/*
 * Plays the part that the dungeons have in common, from the list of dungeons through the lineup
 * into a run and back. Watching works out from the visible nodes whether a run is on, and keeps
 * this for choosing the next move, so it has to come first. Runs and lobbies are handed to the
 * subclass.
 */
#include "tests/bot/dungeons/dungeon_pilot.h"

#include "engine/base/format_text.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/bot/common_moves.h"

namespace bot {

dungeon_pilot::dungeon_pilot(player& inout_player, policy in_policy, std::string in_card)
    : player_(inout_player), shopper_(inout_player, in_policy), card_(std::move(in_card)) {}

void dungeon_pilot::watch() {
    const bool is_in_dungeon = player::sees("bg_root") && !player::sees("covers/*");
    // A run begins at the sight of the exit button or the shop. After that the old is_in_run_
    // keeps it going while neither shows, until an enter button appears or the dungeon is hidden.
    const bool is_running = is_in_dungeon && !player::sees("btn_enter") && !player::sees("btn_enter_ad") &&
                            (player::sees("btn_exit") || shopper::is_open() || is_in_run_);
    // Counts the change from outside to inside, so it must come before is_in_run_ is overwritten.
    if (is_running && !is_in_run_) ++run_count_;
    is_in_run_ = is_running;
    fights_.watch(player_.now());
    if (is_in_run_) watch_run();
    // The lineup changes what a run will pay, so the lobby is also read while the first one is chosen.
    if (player::can_tap("btn_help") ||
        (run_count_ == 0 && player::sees("btn_help") && player::sees("lineup")))
        watch_lobby();
    if (run_count_ > 0 && has_lost_mode(card_)) result_ = "account_reset";

    // Empty outside a run, so that random taps stay inside it.
    progress_ = !is_in_run_ ? ""
                            : format_text("{} {} {} {} {} {} {}", run_count_, fights_.count(),
                                          player::texts("reward_board/*"), player::texts("cards/txt_hp"),
                                          enemy_health(), player::text("coins"), player::texts("packed/*"));
}

bool dungeon_pilot::reads(std::string_view in_path, std::string_view in_key) {
    return player::text(in_path) == lang_mgr::instance().get_text(in_key);
}

move dungeon_pilot::next_move() {
    if (move leave = leave_run_move(player_, "game")) return leave;
    // Comes before the line that taps "yes", which would otherwise confirm the exit.
    if (player::sees("exit_confirm")) return tap_move(player_, {"no"});
    if (move answer = tap_move(player_, {"yes", "btn_continue_result"})) return answer;
    // An open shop also counts as being in a run, so it has to be asked before run_move.
    if (shopper::is_open()) return shopper_.next_move();
    if (is_in_run_) return run_move();
    if (player::sees("lineup")) return lineup_move();
    if (player::can_tap("btn_help")) return lobby_move();
    return tap_move(player_, {card_, "btn_dungeon"});
}

// An empty lineup opens in edit mode.
move dungeon_pilot::lineup_move() {
    if (!player::can_tap("btn_save")) return tap_move(player_, {"btn_start"});
    // The flag follows the result of the tap, so a failed tap is repeated. Saving clears it again
    // for the next lineup.
    if (!has_picked_lineup_) return {"pick lineup", [this] { has_picked_lineup_ = player_.tap("btn_auto"); }};
    return {"save lineup", [this] { has_picked_lineup_ = !player_.tap("btn_save"); }};
}

}  // namespace bot

/*
 * Brings the game back to the free lobby and walks through the errands in order. watch keeps the
 * state: it times how long the lobby has been free, moves next_ past an errand whose screen was
 * reached, skips those that are not due, and sets the result. next_move picks a tap from that
 * state, so it relies on watch having run first.
 */
#include "tests/bot/life/errand_pilot.h"

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/bot/common_moves.h"

namespace bot {

namespace {

constexpr double LOBBY_SETTLE_SEC = 0.7;  // red dots and unlock notices come a moment late

bool is_lobby_free() {
    return player::can_tap("btn_adventure") && player::can_tap("btn_mail") && !player::sees("tutorial") &&
           !player::sees("covers/*");
}

// Draws and rewards, whichever errand brought them up.
move reveal_move(player& inout_player) {
    if (player::sees("txt_choose")) return tap_move(inout_player, {"left/choose"});
    if (player::sees("close_msg"))
        return {"close result", [&inout_player] { inout_player.press_back_key(); }};
    return tap_move(inout_player, {"btn_skip_all", "btn_skip"});
}

}  // namespace

void errand_pilot::watch() {
    // At the title screen the visit is forgotten, so the errand is not counted as done on the next
    // return to the lobby.
    if (player::sees("btn_guest") || player::sees("txt_touch")) has_arrived_ = false;
    if (player::sees("floor/txt") && player::sees("top_bar/food")) result_ = "in_run";
    if (!is_lobby_free()) {
        lobby_since_ = player_.now();
        return;
    }
    // The exchange clears the flag, so one visit moves next_ on by one, however long the lobby
    // stays free.
    if (std::exchange(has_arrived_, false)) ++next_;
    if (player_.now() - lobby_since_ < LOBBY_SETTLE_SEC || is_quest_done()) return;
    while (next_ < errands_.size() && !errands_[next_].is_due()) ++next_;
    if (next_ >= errands_.size()) result_ = "done";
}

move errand_pilot::next_move() {
    if (is_lobby_free()) return lobby_move();
    // A reveal can cover the errand's own screen, so it is dealt with before the errand is asked.
    if (move reveal = reveal_move(player_)) return reveal;
    if (next_ < errands_.size()) {
        const errand& current = errands_[next_];
        // Stays set once the screen was seen, even when a popup hides it later.
        has_arrived_ |= player::sees(current.screen);
        if (move step = current.next_move(player_)) return step;
    }
    return leave_move();
}

// The guide quest comes first, because a goal only counts while it is the current one.
move errand_pilot::lobby_move() {
    if (is_quest_done()) return tap_move(player_, {"btn_quest"});
    if (next_ >= errands_.size() || player_.now() - lobby_since_ < LOBBY_SETTLE_SEC) return {};
    return tap_move(player_, {errands_[next_].button});
}

move errand_pilot::leave_move() {
    constexpr double REVEAL_SEC = 0.4;
    move leave = dismiss_move(player_);
    // Gives a reveal that is still on its way time to show up before the screen is closed.
    leave.patience_sec += REVEAL_SEC;
    return leave;
}

std::string errand_pilot::progress() const {
    return format_text("{} {} {} {} {}", next_, player::text("txt_goal"), live_path::all("socketed").size(),
                       player::texts("card_transcendence"), ns_user::user_info_mgr::instance().save_to_log());
}

bool errand_pilot::is_saved_in(std::string_view in_file) const {
    return contains_any(in_file, {"user", "pick", "mail", "quest", "party"});
}

}  // namespace bot

/*
 * Builds the moves that pilots have in common, and the random gestures. The move functions look at
 * the screen at once but act only when the returned move is played; an empty move means that
 * nothing fits, so callers can try one after another. The moves hold a reference to the player,
 * which must outlive them.
 */
#include "tests/bot/common_moves.h"

#include "engine/base/format_text.h"
#include "engine/device/phone_screen.h"
#include "engine/host/live_path.h"
#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"
#include "engine/ui/press_target.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/units/unit.h"
#include "game/ui/popups/popup.h"
#include "tests/given/given.h"

namespace bot {

namespace {

constexpr double CUTSCENE_SEC = 4;
constexpr double BACK_KEY_CHANCE = 0.02, BLIND_TAP_CHANCE = 0.08, DRAG_CHANCE = 0.25,
                 SECOND_FINGER_CHANCE = 0.3;
// Giving up the run or the account is always a few taps away, and would otherwise end most runs early.
constexpr double GIVE_UP_CHANCE = 0.01;

template <class T>
void collect_active(const node& in_top, std::vector<node*>& out) {
    for (node* each : in_top.children()) {
        // Skips the whole branch, so an active node below an inactive one isn't found. Parents
        // come before their children in the result.
        if (!each->is_active()) continue;
        if (each->get<T>()) out.push_back(each);
        collect_active<T>(*each, out);
    }
}

template <class T>
std::vector<node*> active_nodes_with() {
    std::vector<node*> found;
    collect_active<T>(scenes::root(), found);
    // Nodes under forever() aren't part of the scene's tree, so they need a search of their own.
    collect_active<T>(scenes::forever(), found);
    return found;
}

vec2 random_point(player& inout_player) {
    const vec2 screen = renderer::screen();
    const auto below = [&](float in_limit) {
        return static_cast<float>(inout_player.pick(static_cast<int>(in_limit)));
    };
    return {below(screen.x), below(screen.y)};
}

bool gives_up(const node& in_target) {
    const auto& name = in_target.name();
    // A "yes" counts only while the exit dialog is up; elsewhere it is an ordinary button.
    return name == "btn_give_up" || name == "logout" || (name == "yes" && player::sees("exit_confirm"));
}

}  // namespace

move tap_move(player& inout_player, std::initializer_list<std::string_view> in_paths) {
    for (const std::string_view path : in_paths) {
        if (player::can_tap(path))
            return {std::string(path), [&inout_player, path = std::string(path)] { inout_player.tap(path); }};
    }
    return {};
}

move sign_in_move(player& inout_player, bool in_keeps_tutorials) {
    move step = tap_move(inout_player, {"agree_all"});
    if (!step && player::sees("logo")) step = tap_move(inout_player, {"\"Allow\""});
    // The guest button comes last, so that open questions are answered before it is tapped again.
    if (!step && player::sees("btn_guest")) step = tap_move(inout_player, {"\"Allow\"", "yes", "btn_guest"});
    if (!step && player::sees("txt_touch")) step = tap_move(inout_player, {"btn_start_game"});
    // Returns before the wrapper below, so continuing doesn't mark the tutorials as done.
    if (!step) return tap_move(inout_player, {"btn_continue"});
    if (in_keeps_tutorials) return step;

    // The capture copies the old action before the assignment replaces it, so the new one doesn't
    // call itself.
    step.play = [tap = step.play] {
        given("tutorials_done");  // a restart or a new account brings them back
        tap();
    };
    return step;
}

// The last choice closes them.
move close_device_screen_move(player& inout_player) {
    for (const node* screen : active_nodes_with<phone_screen>()) {
        std::vector<node*> choices;
        collect_active<press_target>(*screen, choices);
        if (!choices.empty() && live_path::is_touchable(*choices.back()))
            return {"close a screen of the device",
                    [&inout_player, at = live_path::on_screen(*choices.back())] {
                        inout_player.finger().tap(at);
                    }};
    }
    return {};
}

move dismiss_move(player& inout_player) {
    // The order is the preference: "no" stands before "yes", so a dialog that offers both is
    // declined.
    if (move close = tap_move(inout_player, {"tooltip", "close", "no", "btn_close", "btn_close_all", "yes",
                                             "bag_panel/btn_block", "uid_change_confirm/btn_confirm"}))
        return close;
    // With no popup open there is no move, and the back key isn't pressed on the bare scene.
    if (active_nodes_with<ns_popup::popup>().empty()) return {};
    return {.name = "back key",
            .play = [&inout_player] { inout_player.press_back_key(); },
            .patience_sec = CUTSCENE_SEC};
}

move leave_run_move(player& inout_player, std::string_view in_scene) {
    if (scenes::current() != in_scene || player::sees("covers/*")) return {};
    // Tried before the back key, so a dialog which that key has opened is answered on the next
    // call and not closed again.
    if (move answer = tap_move(inout_player, {"yes", "btn_home", "btn_start"})) return answer;
    return {.name = "leave the run",
            .play = [&inout_player] { inout_player.press_back_key(); },
            .patience_sec = CUTSCENE_SEC};
}

bool has_lost_mode(std::string_view in_card) {
    // The way to the dungeon page can be tapped, yet the page's button isn't there at all. The
    // locks below cover a button or card that is shown but closed.
    const bool is_page_hidden = player::can_tap("btn_adventure") && !player::sees("btn_dungeon");
    return is_page_hidden || player::sees("btn_dungeon/lock") ||
           player::sees(format_text("{}/lock", in_card));
}

std::string enemy_health() {
    std::string health;
    for (const auto* each : scenes::root().all_below<ns_unit_obj::monster_obj::monster_obj>()) {
        // A monster without a unit adds nothing, so the text is empty if there is none with a
        // unit.
        if (each->unit())
            health += each->unit()->hp().ToString() + "+" + each->unit()->shield().ToString() + ";";
    }
    return health;
}

void play_random_gesture(player& inout_player) {
    if (inout_player.chance(BACK_KEY_CHANCE)) return inout_player.press_back_key();

    std::vector<node*> targets = active_nodes_with<press_target>();
    std::erase_if(targets, [&](const node* each) {
        // The chance is drawn anew for each touchable give-up control in each gesture. It only
        // keeps the control among the targets, where it still has to be picked.
        return !live_path::is_touchable(*each) || (gives_up(*each) && !inout_player.chance(GIVE_UP_CHANCE));
    });
    vec2 from = random_point(inout_player);
    // An empty list leaves the random point, so pick() isn't asked to choose from nothing.
    if (!targets.empty() && !inout_player.chance(BLIND_TAP_CHANCE))
        from = live_path::on_screen(*targets[inout_player.pick(std::ssize(targets))]);

    virtual_finger& finger = inout_player.finger();
    if (!inout_player.chance(DRAG_CHANCE)) return finger.tap(from);
    finger.press(from);
    finger.move_to(random_point(inout_player));
    // Tapped between press and release, so that two fingers are down at once.
    if (inout_player.chance(SECOND_FINGER_CHANCE))
        inout_player.second_finger().tap(random_point(inout_player));
    finger.release();
}

}  // namespace bot

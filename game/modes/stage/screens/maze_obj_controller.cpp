/*
 * Turns the maze manager's events into views and timed coroutines, with sequence_ holding the one
 * that runs. An arrival event goes to start_ani, which resets everything and picks a sequence by
 * the type of the object still waiting on the cell. A plain refresh only swaps the view, and is
 * ignored while a sequence runs. The sequences for arrivals make the party busy and look at the
 * cell again after waiting, since it may have changed meanwhile. An event that cannot be played is
 * cleared through give_up_cell_event, so the party is not left stuck on it.
 */
#include "game/modes/stage/screens/maze_obj_controller.h"

#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/merchant/merchant_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/maze_events/views/maze_obj_abstract.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/steps/util_rest.h"

namespace ns_maze_obj {

REGISTER_COMPONENT(ns_maze_obj::maze_obj_controller);

namespace {

using ns_maze::maze_common_mgr;
using ns_maze::maze_enum;
using ns_maze::maze_mgr;
using ns_maze::party_state;
using ns_sound::sound_helper;
using enum maze_enum::maze_obj_type;
using view_type = maze_obj_enum::type;

// The thorn trap shakes the camera four times as hard as the poison trap.
constexpr float TRAP_SHAKE_THORN = 2, TRAP_SHAKE_POISON = 0.5f;

// A mimic gets the same view as a chest, so the player cannot tell them apart. Monsters and the
// three event rooms have no view here; the rooms open a popup instead.
view_type get_view_type(maze_enum::maze_obj_type in_type) {
    switch (in_type) {
        case ENTER: return view_type::INVEN_SHOP;
        case CHEST:
        case MIMIC: return view_type::CHEST;
        case SHRINE: return view_type::SHRINE;
        case TRAP_THORN: return view_type::TRAP_THORN;
        case TRAP_POISON: return view_type::TRAP_POISON;
        case EXIT:
            // The same exit reward is drawn as a big chest in the mimic dungeon and as an ordinary
            // one elsewhere.
            return ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic() ? view_type::CHEST_BIG
                                                                                    : view_type::CHEST;
        case NONE:
        case MONSTER:
        case MERCHANT:
        case BLESSING:
        case DESTINY: return view_type::NONE;
    }
}

// The key is empty for the types that start_ani never announces. A type that is given a sequence
// with an arrival notice needs a key here too.
std::string_view get_notice_key(maze_enum::maze_obj_type in_type) {
    switch (in_type) {
        case CHEST:
        case MIMIC:
        case EXIT: return "BATTLE_NOTICE_CHEST";
        case SHRINE: return "BATTLE_NOTICE_SHRINE";
        case MERCHANT: return "BATTLE_NOTICE_MERCHANT";
        case BLESSING: return "BATTLE_NOTICE_BLESSING";
        case DESTINY: return "BATTLE_NOTICE_DESTINY";
        case TRAP_THORN:
        case TRAP_POISON:
            return maze_mgr::instance().has_trap_remove() ? "BATTLE_NOTICE_TRAP_REMOVE"
                                                          : "BATTLE_NOTICE_TRAP";
        case NONE:
        case ENTER:
        case MONSTER: return {};
    }
}

void show_arrival_notice(maze_enum::maze_obj_type in_type) {
    maze_mgr::instance().dispatch_battle_notice(lang_mgr::instance().get_text(get_notice_key(in_type)),
                                                false);
}

// What the current cell still has to show; NONE once it is dealt with.
maze_enum::maze_obj_type find_waiting_obj_type() {
    const auto& position = maze_common_mgr::instance();
    const ns_maze::maze_obj_info* obj = position.current_pos_maze_obj();
    if (!obj) return NONE;
    const bool is_waiting =
        obj->type() == EXIT ? position.is_current_pos_exit_reward_enable() : !obj->did_clear();
    return is_waiting ? obj->type() : NONE;
}

// Expects one of the three event room types, as anything that is neither merchant nor blessing is
// taken for destiny. False means that no popup opened, and the caller then has to clear the cell.
bool show_popup_select(maze_enum::maze_obj_type in_type) {
    if (in_type == MERCHANT) return merchant::merchant_mgr::instance().show_select();
    if (in_type == BLESSING) return blessing::blessing_mgr::instance().show_select();
    return destiny::destiny_mgr::instance().show_select();
}

// An uncleared trap or event room blocks every move, so one that cannot be played is cleared.
void give_up_cell_event() {
    ns_maze::maze_obj_info* obj = maze_common_mgr::instance().current_pos_maze_obj();
    if (!obj) return;
    // The cell is cleared before the event is ended, so that whatever follows the end finds
    // nothing waiting there.
    clear_cell(*obj);
    maze_mgr::instance().do_action_after_move_event_end();
}

}  // namespace

void maze_obj_controller::init() {
    // The views come from the node tree, so a new one only has to be placed below this node and
    // have its own type.
    for (auto* view : body().all_below<maze_obj_abstract>()) items_.emplace_back(view);
    hide_views();
}

void maze_obj_controller::listen() {
    auto& maze = maze_mgr::instance();
    on(maze.event_maze_refresh, &maze_obj_controller::onMazeRefresh);
    on(maze.event_maze_obj_appear, &maze_obj_controller::start_ani);
    on(maze.event_stage_clear_after, &maze_obj_controller::start_ani);
    on(maze.event_maze_obj_appear_inven_shop, &maze_obj_controller::onMazeObjAppearInvenShop);
    on(maze.event_rest_succ, &maze_obj_controller::start_ani_campfire);
    // Leaving a cell fades the visible view out instead of cutting it off as reset does. The
    // sequence stops first, or it could show the old cell's object during the walk.
    on(maze.event_maze_move_ani, [this](game_enum::dir) {
        stop(sequence_);
        for (const auto& view : items_) {
            if (is_active(view)) view->fade_out();
        }
    });
    on(maze.event_mimic_show, &maze_obj_controller::reset);
    on(maze.event_run_over, [this] { stop(sequence_); });
    // The shop has no sequence of its own that would free the party, so closing it does.
    on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide, [this] {
        reset();
        maze_mgr::instance().set_party(party_state::FREE);
    });
    on(ns_battle::battle_event_mgr::instance().event_battle_start, &maze_obj_controller::reset);
}

void maze_obj_controller::onMazeRefresh() {
    // During a sequence the view is the sequence's business; a refresh now would show the object
    // before its notice has had its time.
    if (!sequence_.is_running() && maze_common_mgr::instance().maze_info()) refresh();
}

void maze_obj_controller::onMazeObjAppearInvenShop() {
    // Once the shop has been used, coming back to the entrance shows nothing.
    if (!maze_common_mgr::instance().did_use_shop()) start_ani();
}

void maze_obj_controller::reset() {
    // Stopped before the views are hidden, so that the sequence cannot bring one back afterwards.
    stop(sequence_);
    hide_views();
}

void maze_obj_controller::hide_views() {
    for (const auto& view : items_) set_visible_obj(view, false);
}

void maze_obj_controller::show_obj(view_type in_type, bool in_is_immediate) {
    auto found =
        std::ranges::find_if(items_, [=](const auto& view) { return view && view->type() == in_type; });
    // A type without a view below this node is passed over quietly, and so is NONE.
    if (in_type != view_type::NONE && found != items_.end()) (*found)->show(in_is_immediate);
}

// The view that is right already stays, so that its animation is not restarted.
void maze_obj_controller::refresh() {
    // With nothing waiting, wanted is NONE: the active views leave and show_obj adds none. No cell
    // object maps to CAMPFIRE, so a campfire view also leaves here.
    const view_type wanted = get_view_type(find_waiting_obj_type());
    const bool is_shown = std::ranges::any_of(
        items_, [=](const auto& view) { return is_active(view) && view->type() == wanted; });
    if (is_shown) return;
    for (const auto& view : items_) {
        if (is_active(view)) view->leave();
    }
    show_obj(wanted, true);
}

void maze_obj_controller::start_ani() {
    // Comes before the new sequence is stored, so that two never run together.
    reset();
    switch (const obj_type type = find_waiting_obj_type()) {
        // The shop view appears at once, with no notice, no delay and no busy party.
        case ENTER: show_obj(view_type::INVEN_SHOP, false); break;
        case CHEST:
        case MIMIC:
        case SHRINE:
        case EXIT: sequence_ = start(play_treasure(type)); break;
        case MERCHANT:
        case BLESSING:
        case DESTINY: sequence_ = start(play_event_room(type)); break;
        case TRAP_THORN:
        case TRAP_POISON: sequence_ = start(play_trap(type)); break;
        case NONE:
        case MONSTER: break;
    }
}

void maze_obj_controller::start_ani_campfire() {
    reset();
    sequence_ = start(play_campfire());
}

// A chest or a shrine: it waits for the action button, and may be walked past.
routine maze_obj_controller::play_treasure(obj_type in_type) {
    auto& maze = maze_mgr::instance();
    show_arrival_notice(in_type);
    if (in_type == SHRINE) sound_helper::instance().play_voice_kururu("KURURU_APPEAR_1");
    maze.set_party(party_state::BUSY);
    co_await seconds(maze_enum::DELAY_BATTLE_NOTICE_MAZE_OBJ);

    if (find_waiting_obj_type() != NONE) {  // a quick player may have opened it already
        show_obj(get_view_type(in_type), false);
        if (in_type != SHRINE) sound_helper::instance().play_effect_chest_appear();
    }
    maze.event_btn_action_refresh.raise(maze_enum::DELAY_BTN_ACTION_LOCK);
    // Ends early for a player who opens the chest at once: refreshes, which show that, wait for the sequence.
    for (float left = maze_enum::DELAY_BATTLE_NOTICE_MAZE_OBJ; left > 0 && find_waiting_obj_type() != NONE;
         left -= clocks::frame_time())
        co_await next_frame();

    maze.do_action_after_move_event_end();
}

// The party stays busy until the room's popup closes.
routine maze_obj_controller::play_event_room(obj_type in_type) {
    show_arrival_notice(in_type);
    maze_mgr::instance().set_party(party_state::BUSY);
    if (in_type == MERCHANT) sound_helper::instance().play_effect_goblin_merchant_appear();
    co_await seconds(maze_enum::DELAY_BATTLE_NOTICE_MAZE_OBJ_LONG);

    // Does nothing if the room was dealt with during the delay. If it still waits but its popup
    // does not open, the cell is given up, since no popup would close and free the party.
    if (find_waiting_obj_type() == in_type && !show_popup_select(in_type)) give_up_cell_event();
}

// An armed trap takes three steps of STEP_SEC: the notice after the first, the trap with its shake
// and sound after the second, and its effect after the third. A disarmed one skips the middle step
// and takes two.
routine maze_obj_controller::play_trap(obj_type in_type) {
    constexpr float STEP_SEC = maze_enum::DELAY_BATTLE_NOTICE_MAZE_OBJ;
    auto& events = game_event_mgr::instance();
    maze_mgr::instance().set_party(party_state::BUSY);
    co_await seconds(STEP_SEC);

    show_arrival_notice(in_type);
    // Read once, before do_take, so that the ending matches what the player has just seen.
    const bool is_disarmed = maze_mgr::instance().has_trap_remove();
    if (!is_disarmed) {
        show_obj(get_view_type(in_type), false);
        co_await seconds(STEP_SEC);
        const float shake = in_type == TRAP_THORN ? TRAP_SHAKE_THORN : TRAP_SHAKE_POISON;
        ns_camera::camera_shake_mgr::instance().shake_main(
            {.amount = shake, .time = STEP_SEC, .vibrato = 60});
        events.event_effect_hp_low_visible.raise(true);
        sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::TRAP);
    }
    co_await seconds(STEP_SEC);

    auto* trap =
        dynamic_cast<ns_maze::maze_obj_info_trap*>(maze_common_mgr::instance().current_pos_maze_obj());
    // The cast gives null both for an empty cell and for an object that is not a trap. Either
    // case, or a do_take that fails, goes to give_up_cell_event, which does nothing when the cell
    // is empty.
    if (!trap || !trap::trap_mgr::instance().do_take(*trap))
        give_up_cell_event();
    else if (is_disarmed)
        // There is no popup whose closing would end the event.
        events.event_reward_take_popup_hide_succ.raise();
}

routine maze_obj_controller::play_campfire() {
    auto& maze = maze_mgr::instance();
    const auto ratio = static_cast<float>(ns_stage::util_rest::calc_heal_ratio());
    // With nothing to heal, the notices, the fire and the wait are skipped, but the steps after
    // this block still run, so the party is freed either way.
    if (ratio > 0) {
        const auto& lang = lang_mgr::instance();
        const std::string percent = str_percent_after_convert(ratio, {.decimals = 2, .has_sign = false});
        maze.dispatch_battle_notice(lang.get_text("REST_DESC_1"), false);
        maze.dispatch_battle_notice(str_emphasis(format_text(lang.get_text("REST_DESC_2"), percent)), true);
        show_obj(view_type::CAMPFIRE, false);
        maze.event_btn_action_refresh.raise(maze_enum::DELAY_BTN_ACTION_LOCK);
        co_await seconds(CAMPFIRE_SEC);
    }
    // Brings back the object that reset() hid before the rest. It is called directly because
    // onMazeRefresh ignores events while this sequence is running.
    refresh();
    maze.set_party(party_state::FREE);
    maze.event_btn_action_refresh.raise(maze_enum::DELAY_BTN_ACTION_LOCK);
}

}  // namespace ns_maze_obj

/*
 * Carries out scene changes and tracks the current, previous and pending scene. change_scene()
 * checks a request, records its target and raises a cover; change_scene_internal() then resets the
 * per-scene managers and loads either the target or the LOADING relay. From the relay,
 * change_scene_from_loading() sends the recorded target through the same path again, this time
 * directly. The target becomes the current scene only in the pass that loads it. change_ holds the
 * one routine in progress, so a new request can stop the old one.
 */
#include "game/app/scenes/scene_mgr.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/host/window.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/util_scene_info.h"
#include "game/battle/abilities/cooltime/cooltime_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/commerce/ads/ad_cooltime_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/chat_spam_prevention_time_mgr.h"

using ns_loading::loading_helper;

CREATE_MANAGER(ns_scene::scene_mgr)

namespace ns_scene {

void scene_mgr::init() {
    on(window::event_pause, [] { ns_log::ftue_log_mgr::instance().on_app_pause(true); });
    on(window::event_resume, [] { ns_log::ftue_log_mgr::instance().on_app_pause(false); });
}

// ---- changing

bool scene_mgr::change_scene(index in_index, change_options in_options) {
    auto& info = game_info_mgr::instance();
    if (info.is_error() || game_mgr::instance().did_quit()) return false;
    // A scene without a table entry is turned away before any state changes, so the later steps
    // have a filename to load.
    if (in_index == scene_index_current_ || !util_scene_info::get_item(in_index)) return false;
    // Until the login arrives, the old scene still runs. Its way to the lobby would undo the relogin, which
    // leaves the title itself by DATA_LOAD.
    const index next = scene_index_reserved_after_loading_scene_;
    const bool is_relogin = next == index::LOGIN || next == index::DATA_LOAD;
    // With LOGIN pending, a request for LOBBY is refused. The pending target itself must pass,
    // because the relay's second half asks for it, and a new LOGIN may always replace it.
    if (is_relogin && in_index != next && in_index != index::LOGIN) return false;
    // This comes before the cover is chosen: find_transition_time() and show_loading() both read
    // the reserved scene through find_next_scene_index().
    if (in_index != index::BATTLE_DELAY)
        scene_index_reserved_ = index::NONE;  // left over from a battle that an error prevented
    is_changing_ = true;
    info.set_is_pause(false);
    info.game_speed_reset();
    // Read before reset_obj() ends the battle. It only ever sets the flag, so a reservation made
    // in the first pass survives the relay's second one.
    if (ns_battle::battle_mgr::instance().is_sleep_ing()) sleep_mode_reserved_ = true;
    // Only the next battle keeps it.
    if (is_scene_lobby(in_index) || in_index == index::LOGIN) sleep_mode_reserved_ = false;
    // The relay's second half leaves the start time alone, so the minimum loading time counts from
    // the original request.
    if (in_options.restarts_load_time) loading_start_time_ = static_cast<float>(clocks::real_time());

    stop(change_);  // the latest request wins, even during a relay
    scene_index_reserved_after_loading_scene_ = in_index;
    if (in_options.covers_first) {
        float wait = find_transition_time(in_index);
        show_loading(in_index, in_options.shows_gauge ? wait : 0);
        change_ = start(change_after(wait, in_index, in_options));
    } else {
        change_scene_internal(in_index, in_options);
    }
    return true;
}

routine scene_mgr::change_after(float in_seconds, index in_index, change_options in_options) {
    // An error can arise during this wait, after change_scene() has made its own check, so it is
    // tested again before anything is unloaded.
    co_await real_seconds(in_seconds);
    // The error popup is in this scene, so it must stay, and be uncovered.
    if (game_info_mgr::instance().is_error())
        loading_helper::instance().hide_all();
    else
        change_scene_internal(in_index, in_options);
}

void scene_mgr::change_scene_internal(index in_index, change_options in_options) {
    // A cover already raised by change_scene() refuses this call and its gauge runs on. Without
    // covers_first, this is the call that raises it.
    show_loading(in_index, in_options.shows_gauge ? MIN_LOADING_TIME : 0);
    reset_obj();
    if (in_options.uses_loading_scene) {
        // The relay isn't recorded as the current scene: the old one is still reported, and
        // is_changing_ stays true until the second pass.
        change_ = start(scene_load(std::string(get_scene_filename(index::LOADING))));
        return;
    }
    game_mgr::instance().gc_collect(true);
    // Going from LOBBY to GAME, this stores GAME as current and LOBBY as previous. The state is
    // settled before the load starts, so the new scene finds itself current, and its
    // hide_when_ready() isn't ignored as a call from the old one.
    scene_index_prev_ = std::exchange(scene_index_current_, in_index);
    scene_index_reserved_after_loading_scene_ = index::NONE;
    is_changing_ = false;
    ns_log::ftue_log_mgr::instance().on_scene_enter(static_cast<int>(in_index),
                                                    static_cast<int>(scene_index_prev_));
    change_ = start(scene_load(std::string(get_scene_filename(in_index))));
}

bool scene_mgr::change_scene_from_loading() {
    // Using the relay again would lead back to LOADING without end. The cover is up already, so
    // there is no wait for it either.
    return change_scene(scene_index_reserved_after_loading_scene_, {.uses_loading_scene = false,
                                                                    .covers_first = false,
                                                                    .restarts_load_time = false,
                                                                    .shows_gauge = false});
}

// The filename is taken by value, because the routine goes on using it after the caller has
// returned.
routine scene_mgr::scene_load(std::string in_filename) {
    ns_camera::camera_mgr::instance().set_did_set_orthographic_size(false);
    scenes::load(in_filename);
    co_await until([] { return !scenes::is_loading(); });
    // A load that ends in a different scene from the one requested is treated as an error.
    if (scenes::current() != in_filename) set_error("scene_load. " + in_filename);
    if (game_info_mgr::instance().is_error()) loading_helper::instance().hide_all();  // which stops a load
}

// Resets the per-scene managers.
void scene_mgr::reset_obj() {
    ns_cooltime::cooltime_mgr::instance().event_stop.raise();
    game_info_mgr::instance().battle_end(false);
    ns_sound::sound_helper::instance().stop_effect();
    ns_save_data::save_data_mgr::instance().save_auto_timer_stop();
    ns_chat::chat_mgr::instance().stop_auto_refresh_timer(true);
    ns_chat::chat_spam_prevention_time_mgr::instance().reset();
    ns_ad::ad_cooltime_mgr::instance().reset();
    ns_pick::pickup_soldier_mgr::instance().reset();
}

void scene_mgr::reset_scene(index in_index) {
    // The pending and the reserved scene are left alone; only what counts as current and previous
    // changes.
    scene_index_current_ = in_index;
    scene_index_prev_ = index::NONE;
    is_changing_ = false;
}

bool scene_mgr::set_error(std::string_view in_reason) {
    if (game_info_mgr::instance().is_error()) return false;
    ns_network::session::instance().disconnect(in_reason);
    loading_helper::instance().hide_all();
    return true;
}

// ---- timing

float scene_mgr::find_transition_time(index in_index) const {
    // Resolved first, so a change to BATTLE_DELAY with GAME reserved takes the transition time of
    // GAME.
    in_index = find_next_scene_index(in_index);
    if (scene_index_current_ == index::LOGIN && in_index == index::GAME)
        return scene_enum::TRANSITION_TIME_GOLEM_FALL;
    auto* info = util_scene_info::get_item(in_index);
    return info ? info->transition_time : 0;
}

void scene_mgr::show_loading(index in_index, float in_duration) {
    in_index = find_next_scene_index(in_index);
    // No chapter cover between two battles of a run.
    bool is_next_battle = in_index == index::GAME && (scene_index_current_ == index::BATTLE_DELAY ||
                                                      scene_index_current_ == index::GAME);
    // NONE selects the default cover. Restarting GAME through BATTLE_DELAY resolves to GAME in
    // both steps, so both use that cover.
    if (is_next_battle) in_index = index::NONE;
    // The fade lasts as long as the expected duration, but at most 0.3 s: 0.7 gives 0.3 and 0.2
    // gives 0.2. A duration of 0 covers the screen at once and hides the gauge.
    loading_helper::instance().show_loading_tween(in_index, in_duration, std::min(in_duration, 0.3f));
}

float scene_mgr::wait_delay() {
    if (is_current_scene_story()) return 0.1f;
    // For a change begun at 100.0 s and a call at 100.3 s, 0.2 s remain. Past the minimum the
    // result is negative, which callers must take as no wait. A second call counts from 0 and so
    // is normally negative as well. The story case above returns without clearing the start time.
    float began = std::exchange(loading_start_time_, 0.0f);
    return began + MIN_LOADING_TIME - static_cast<float>(clocks::real_time());
}

// ---- the table

scene_enum::index scene_mgr::get_current_battle_scene_index() const {
    return is_current_scene_battle() ? scene_index_current_ : index::GAME;
}

scene_enum::type scene_mgr::get_scene_type(index in_index) {
    auto* info = util_scene_info::get_item(in_index);
    return info ? info->type : type::NONE;
}

std::string_view scene_mgr::get_scene_filename(index in_index) {
    auto* info = util_scene_info::get_item(in_index);
    return info ? info->filename : std::string_view();
}

std::string scene_mgr::str_name(index in_index) {
    auto text = [](std::string_view in_key) { return lang_mgr::instance().get_text(in_key); };
    switch (in_index) {
        case index::GAME: return text("STORY_DUNGEON");
        case index::PVP: return text("PVP");
        case index::DUNGEON_MIMIC: return text("DUNGEON_MIMIC");
        case index::DUNGEON_VELL: return text("DUNGEON_VELL");
        // INTRO and INTRO_BATTLE count as battle scenes in is_scene_battle(), yet they get an
        // empty name here too.
        default: return {};
    }
}

std::vector<scene_enum::index> scene_mgr::battle_scene_index_list() {
    std::vector<index> found;
    for (auto& each : util_scene_info::items()) {
        if (is_scene_battle(each.index)) found.push_back(each.index);
    }
    // Sorting by number makes the result independent of the table's order: GAME (100) comes before
    // PVP (200) and INTRO (400).
    std::ranges::sort(found);
    return found;
}

}  // namespace ns_scene

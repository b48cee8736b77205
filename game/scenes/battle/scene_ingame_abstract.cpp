/*
 * Runs the frame common to battle scenes: a delayed start-up, one guarded brain step per frame,
 * resets between battles, the background, music and saving when the app is paused. Derived scenes
 * create the brain and the controller in init_internal(), and most work here is refused until both
 * exist. start_up() creates them and then calls reset(), which clears the battle and lets the
 * derived scene choose the first state. From then on update() drives the brain, whose states call
 * back into update_game() to move the teams.
 */
#include "game/scenes/battle/scene_ingame_abstract.h"

#include "engine/base/rng.h"
#include "engine/host/window.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/battle/abilities/buffs/screens/buff_item.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/tag_enum.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_ingame {

// Constructor and destructor are defined here because the header only forward-declares the brain
// and controller, and unique_ptr needs the complete types to delete them.
scene_ingame_abstract::scene_ingame_abstract() = default;

scene_ingame_abstract::~scene_ingame_abstract() = default;

game_data_abstract* scene_ingame_abstract::game_data() const {
    return brain_ ? &brain_->game_data() : nullptr;
}

// ---- lifetime

void scene_ingame_abstract::listen() {
    scene_abstract::listen();
    on(window::event_pause, &scene_ingame_abstract::save_when_pause);
    on(window::event_resume, &scene_ingame_abstract::onApplicationResume);
}

void scene_ingame_abstract::started() { start(start_up()); }

// Frames keep coming while this routine waits, but do_update() does nothing as long as the brain
// and controller are null.
routine scene_ingame_abstract::start_up() {
    auto& changes = ns_scene::scene_mgr::instance();
    if (const float delay = changes.wait_delay(); delay > 0) co_await real_seconds(delay);
    co_await next_frame();
    game_mgr::instance().reset_after_scene_init();
    co_await next_frame();

    check_exception();
    // A scene change stops the countdown, and today's fights count for today's missions.
    game_connect_mgr::instance().reset_daily_refresh(false);
    // Has to precede reset(), which returns false without doing anything while the brain or
    // controller is missing.
    init_internal();
    if (changes.sleep_mode_reserved()) {
        // Clearing the reservation first means that it is honoured once, not again in the next
        // scene.
        changes.set_sleep_mode_reserved(false);
        game_mgr::instance().show_sleep_mode();
    }
    reset(false);
}

void scene_ingame_abstract::destroyed() {
    scene_abstract::destroyed();
    dispose_bg();
    // The objects stay until the frame ends: a handler of theirs may be what ended the scene.
    if (controller_) controller_->dispose();
    ns_camera::camera_mgr::instance().reset();
    ns_buff::buff_pool::instance().dispose();
    game_info_mgr::instance().battle_end(false);
    game_info_mgr::instance().set_is_slow(false);
}

routine scene_ingame_abstract::play_ambient_sounds() {
    constexpr float TIME_DRIPPING_MIN = 2, TIME_DRIPPING_MAX = 6.5f;  // real seconds
    auto& sounds = ns_sound::sound_helper::instance();
    const auto& game = game_info_mgr::instance();
    sounds.play_effect(ns_sound::sound_enum::effect_type::CAVE_WIND);
    while (true) {
        // Each gap is drawn anew, between 2 and 6.5 real seconds, so the drips have no steady
        // beat.
        co_await real_seconds(cosmetic_rng::random_float(TIME_DRIPPING_MIN, TIME_DRIPPING_MAX));
        // An error ends the drips for good, while a pause only skips those that fall into it.
        if (game.is_error()) co_return;
        if (!game.is_pause()) sounds.play_effect_cave_dripping();
    }
}

void scene_ingame_abstract::play_music(ns_sound::sound_enum::bgm_group in_group) {
    using enum ns_sound::sound_enum::bgm_group;
    constexpr float QUIET_VOLUME = 0.2f;
    constexpr float REST_SEC = 1.6f;     // after a fight, whose fanfare or result comes first
    constexpr float REST_BOSS_SEC = 30;  // after a boss, who has last words; the fanfare ends this
    auto& music = ns_sound::sound_bgm_mgr::instance();
    // Read before play_bgm() starts the new group, because the rest below depends on what was
    // playing until now.
    const auto before = music.current_group_type();
    ns_sound::sound_helper::instance().play_bgm(in_group, ns_sound::sound_enum::bgm_type::NONE,
                                                in_group == STAGE ? QUIET_VOLUME : 1);
    // Going from BATTLE to STAGE rests for 1.6 seconds and from CHAPTER_BOSS to STAGE for 30.
    // STAGE after any other group leaves the rest as it is, and a group other than STAGE ends it,
    // so a fight never starts in silence left by the last one.
    if (in_group != STAGE)
        music.end_rest();
    else if (before == BATTLE || before == CHAPTER_BOSS)
        music.rest(before == BATTLE ? REST_SEC : REST_BOSS_SEC);
}

void scene_ingame_abstract::apply_reserved_presets(bool in_is_process_after) {
    using ns_equipment_preset::equipment_preset_mgr;
    using ns_party_preset::party_preset_mgr;
    // exists() is asked before instance(), so a preset manager that is not there is simply left
    // out.
    if (equipment_preset_mgr::exists())
        equipment_preset_mgr::instance().refresh_preset_reserved(in_is_process_after);
    if (party_preset_mgr::exists()) party_preset_mgr::instance().refresh_preset_reserved(in_is_process_after);
}

// ---- each frame

void scene_ingame_abstract::update() { do_update(); }

// Returns true only when the brain was advanced, so an override can tell whether its own work for
// the frame should follow.
bool scene_ingame_abstract::do_update() {
    const auto& game = game_info_mgr::instance();
    if (!brain_ || !controller_ || !game.is_process_enable()) return false;
    if (ns_tutorial::tutorial_mgr::instance().is_start_reserved() || game.is_pause_but_time_passed())
        return false;
    // Only this kind of pause also halts the camera's movement; the checks above leave a running
    // tween alone.
    if (game.is_pause()) {
        ns_camera::camera_mgr::instance().stop_tween();
        return false;
    }
    const float time_elapsed = game_mgr::instance().time_elapsed();
    if (time_elapsed <= 0) return false;
    brain_->update_state(time_elapsed);
    // Taps are handled after the brain's step, so they meet the state that this frame has led to.
    if (is_tap_attack_enable() && !is_time_end() && touch_type() == game_enum::touch_type::INGAME)
        do_tap_attack();
    return true;
}

bool scene_ingame_abstract::update_game(float in_time_elapsed, bool in_need_update_cooltime) {
    if (!controller_) return false;
    const auto& battle = ns_battle::battle_mgr::instance();
    // A team that does not exist is skipped, and the result is still true. The enemy team is
    // looked up only after the player's team has moved.
    if (auto* team = battle.team_my()) team->update(in_time_elapsed, in_need_update_cooltime);
    if (auto* team = battle.team_enemy()) team->update(in_time_elapsed, in_need_update_cooltime);
    return true;
}

// ---- reset

bool scene_ingame_abstract::reset(bool in_use_reset_time) {
    // Data, controller and maze are reset first, then bullets, skill objects and effects of the
    // old battle are removed. The state is chosen last, so that it starts on a cleared field.
    if (!reset_basic_info(true)) return false;
    game_event_mgr::instance().event_game_state_set.raise(game_enum::state::INTRO);

    ns_bullet::bullet_mgr::instance().reset();
    ns_skill_obj::skill_obj_mgr::instance().reset();
    ns_particle::particle_mgr::instance().event_reset.raise(-1);
    auto& effects = ns_effect::effect_mgr::instance();
    effects.event_remove.raise(ns_effect::effect_enum::type::NONE);
    effects.event_reset_damage_string.raise();

    controller_->refresh_global_buff(true);
    refresh_sound();
    ns_team::util_team_my::instance().init_equipment_battle_list();
    set_state_after_reset(in_use_reset_time);
    return true;
}

bool scene_ingame_abstract::next_stage(bool, bool in_is_reset_enemy) {
    if (!controller_) return false;
    // Unlike reset(), this keeps bullets and effects, and touches the enemy team only on request.
    // The first parameter is ignored here and is left for overrides.
    if (in_is_reset_enemy) controller_->reset_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    reset_basic_info(true);
    refresh_sound();
    return set_state_after_reset(false);
}

bool scene_ingame_abstract::reset_basic_info(bool in_is_reset_all) {
    if (!controller_ || !brain_) return false;
    // With false the game data survives, while the controller and the maze are reset all the same.
    if (in_is_reset_all) brain_->game_data().reset();
    controller_->reset();
    ns_maze::maze_mgr::instance().reset();
    ns_unit::unit_mgr::instance().need_check_tuto_after_attack = true;
    game_event_mgr::instance().event_reset_ingame_info.raise(false);
    // Counts only resets that went through, so a changed count tells that the battle was
    // restarted.
    ++reset_count_;
    return true;
}

// ---- background

bool scene_ingame_abstract::refresh_bg_internal(ns_bg::bg_enum::index in_index) {
    if (in_index == ns_bg::bg_enum::index::NONE) return false;
    if (is_bg_exist(in_index)) return true;
    // Set before loading, because the callback compares against it. If A is requested and then B,
    // a late A no longer matches and is dropped.
    bg_index_current_ = in_index;
    is_bg_loading_ =
        ns_bg::bg_mgr::instance().load_bg(*this, in_index, [this, in_index](const prefab& in_template) {
            if (in_index == bg_index_current_) onBgLoadComplete(in_template);
        });
    // The index already names the new background, so after a failed load the old node must go;
    // otherwise is_bg_exist() would take it for the new one.
    if (!is_bg_loading_) dispose_bg();
    return is_bg_loading_;
}

void scene_ingame_abstract::onBgLoadComplete(const prefab& in_template) {
    is_bg_loading_ = false;
    // The old background is removed only now, so it stays on screen while its successor loads.
    dispose_bg();
    if (node* parent = scenes::find_by_tag(tag_enum::BG_ROOT))
        game_obj_bg_ = in_template.make(*parent);
    else
        log_error("scene_ingame_abstract", "the scene has no node tagged {}", tag_enum::BG_ROOT);
}

bool scene_ingame_abstract::is_bg_exist(ns_bg::bg_enum::index in_index) const {
    return game_obj_bg_ && bg_index_current_ == in_index;
}

bool scene_ingame_abstract::dispose_bg() { return dispose(game_obj_bg_); }

bool scene_ingame_abstract::set_bg_visible(bool in_is_visible) {
    return set_visible_obj(game_obj_bg_, in_is_visible);
}

// ---- the app goes to the background and returns

void scene_ingame_abstract::save_when_pause() {
    auto& saves = ns_save_data::save_data_mgr::instance();
    // The local save comes first and is unconditional; only the copy to the server depends on the
    // session and on ads.
    saves.save_all();
    const auto& session = ns_network::session::instance();
    if (ns_ad::ad_watch_mgr::instance().is_playing() || !session.is_online() || session.is_reset_ing())
        return;
    saves.save_to_server_direct(true);
}

void scene_ingame_abstract::onApplicationResume() {
    // An ad can pause and resume the app by itself, so that return does not trigger the session
    // and time checks.
    if (ns_ad::ad_watch_mgr::instance().is_playing()) return;
    ns_network::session::instance().check_exception("application_pause", {}, {.force = true});
    auto& connect = game_connect_mgr::instance();
    connect.time_get({&connect, &game_connect_mgr::refresh_running_periods});
}

}  // namespace ns_scene_ingame

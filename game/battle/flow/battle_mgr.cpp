/*
 * Runs a battle from its teams to its end and moves the game between battle scenes.
 * set_battle_ready prepares stats, counters and HUD, battle_start clears what the last battle left
 * and starts both sides, and battle_end removes buffs and closes popups. The running state itself
 * lives in battle_info_mgr, while bullets and skill objects are driven from update. The team
 * objects exist between init_team and dispose_team, and the getters hand them out only in scenes
 * that have teams.
 */
#include "game/battle/flow/battle_mgr.h"

#include "engine/base/clocks.h"
#include "engine/scene/scenes.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/enrage/battle_profile_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/core/tag_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/net/session/session.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_battle::battle_event_mgr)
CREATE_MANAGER(ns_battle::battle_mgr)

namespace ns_battle {

namespace {

void reset_enrage_and_exhaustion() {
    auto& profiles = battle_profile_mgr::instance();
    // resolve has to run before current is read, so that enrage and exhaustion both start from the
    // profile that fits this battle.
    profiles.resolve();
    enrage_mgr::instance().reset(profiles.current());
    exhaustion_mgr::instance().reset(profiles.current());
}

void start_side(ns_team::util_team_abstract& inout_side) {
    inout_side.battle_start(true);
    inout_side.reset_equipment_time();
}

}  // namespace

battle_mgr::battle_mgr() = default;
// Defined here, where the team types are complete, because unique_ptr needs the full type to
// delete its object.
battle_mgr::~battle_mgr() = default;

void battle_mgr::update() {
    // Both get the same frame time, and bullets move before skill objects.
    ns_bullet::bullet_mgr::instance().update(clocks::frame_time());
    ns_skill_obj::skill_obj_mgr::instance().update(clocks::frame_time());
}

// ---- teams

bool battle_mgr::init_team() {
    // One existing team is enough to refuse, so teams in use are never replaced. dispose_team must
    // come first.
    if (team_my_ || team_enemy_) return false;
    team_my_ = std::make_unique<ns_team::team_my>();
    team_enemy_ = std::make_unique<ns_team::team_enemy>();
    return true;
}

void battle_mgr::dispose_team() {
    team_my_.reset();
    team_enemy_.reset();
}

// The story that opens a chapter shows the party, so it has teams without being a battle scene.
bool battle_mgr::is_team_enable_scene() const {
    const auto& scenes = ns_scene::scene_mgr::instance();
    return scenes.is_current_scene_battle() ||
           scenes.current_scene_index() == ns_scene::scene_enum::index::STORY_CHAPTER_START;
}

ns_team::team_abstract* battle_mgr::get_team(team_type in_team) const {
    // The scene is tested before the pointers, so teams that still exist are not reachable from a
    // scene without them. The result can also be null in a battle scene, as long as init_team has
    // not run.
    if (!is_team_enable_scene()) return nullptr;
    // Anything but MY_TEAM, NONE included, means the enemy here.
    return in_team == team_type::MY_TEAM ? team_my_.get() : team_enemy_.get();
}

ns_team::team_abstract* battle_mgr::get_opponent_team(team_type in_team) const {
    return get_team(get_opponent_team_type(in_team));
}

ns_team::util_team_abstract* battle_mgr::get_util_team(team_type in_team) const {
    if (!is_team_enable_scene()) return nullptr;
    // These are managers of their own, so unlike get_team the result does not depend on init_team.
    if (in_team == team_type::MY_TEAM) return &ns_team::util_team_my::instance();
    return &ns_team::util_team_enemy::instance();
}

ns_team::util_team_abstract* battle_mgr::get_opponent_util_team(team_type in_team) const {
    return get_util_team(get_opponent_team_type(in_team));
}

battle_mgr::team_type battle_mgr::get_opponent_team_type(team_type in_team) {
    // NONE has no opponent of its own and yields MY_TEAM.
    return in_team == team_type::MY_TEAM ? team_type::ENEMY_TEAM : team_type::MY_TEAM;
}

ns_unit::hero::hero_info_mgr* battle_mgr::get_hero_info_mgr(team_type in_team) const {
    return ns_unit::hero::hero_info_mgr::get_info_mgr(in_team);
}

void battle_mgr::reset_state_units(team_type in_team) {
    // Each test rules out the opposite side instead of asking for its own, so NONE resets both
    // teams.
    if (in_team != team_type::ENEMY_TEAM) ns_team::util_team_my::instance().set_state_idle();
    if (in_team != team_type::MY_TEAM) ns_team::util_team_enemy::instance().set_state_idle();
}

void battle_mgr::set_basic_state_units() {
    ns_team::util_team_my::instance().set_basic_state();
    ns_team::util_team_enemy::instance().set_basic_state();
}

// ---- one battle

void battle_mgr::set_battle_ready(bool in_is_reset_stat) {
    auto& enemy = ns_team::util_team_enemy::instance();
    if (in_is_reset_stat) {
        ns_team::util_team_my::instance().reset_stat_units(true);
        // Only in the arena are the enemy's stats reset here too; in other scenes they stay as
        // they are.
        if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) enemy.reset_stat_units(true);
    }

    auto& info = battle_info_mgr::instance();
    // The count is taken at this moment, so the enemies must have joined their team before the
    // battle is made ready.
    info.set_enemy_count_when_battle_start(enemy.unit_count());
    info.set_enemy_kill_count(0);

    auto& hub = game_event_mgr::instance();
    hub.event_hud_visible.raise(true, true);
    hub.event_menu_visible.raise_forced(true, true);
    hub.event_skill_control_refresh.raise();
    hub.event_game_state_set.raise(game_enum::state::BATTLE);
    battle_event_mgr::instance().event_boss_hp_gauge_make.raise();
    ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(true, false, team_type::NONE);
}

bool battle_mgr::battle_start() {
    // A game in an error state is refused before anything has been changed.
    if (game_info_mgr::instance().is_error()) return false;

    auto& info = battle_info_mgr::instance();
    // An action pause left from the last battle would keep units from updating, and leftover clock
    // time would count towards enrage and exhaustion.
    info.action_end();
    info.reset_battle_clock();
    game_info_mgr::instance().battle_start();
    reset_battle_skip();
    reset_enrage_and_exhaustion();

    ns_damage_meter::damage_meter_mgr::instance().battle_start();  // before the first shields
    start_side(ns_team::util_team_my::instance());
    start_side(ns_team::util_team_enemy::instance());
    // Runs after both sides have started, so neither is put into its basic state while the other
    // is still being set up.
    set_basic_state_units();

    // Raised when the clock, the profiles and both teams are ready, because listeners may read any
    // of them at once.
    battle_event_mgr::instance().event_battle_start.raise();
    game_event_mgr::instance().event_bgm_set.raise();
    ns_sound::sound_helper::instance().play_effect_voice_battle_start();
    return true;
}

void battle_mgr::battle_end() {
    reset_battle_skip();
    ns_damage_meter::damage_meter_mgr::instance().battle_end();
    // The result plays no part here: winners and losers both lose their buffs.
    ns_team::util_team_my::instance().reset_buff_units();
    ns_team::util_team_enemy::instance().reset_buff_units();

    // What tells about a fighter or an item would cover the result that follows.
    using enum ns_popup::popup_enum::index;
    ns_popup::popup_mgr::instance().hide_all(
        {MONSTER_MINI_INFO, SOLDIER_MINI_INFO, EQUIPMENT_DETAIL, TOOLTIP});
}

// ---- scene changes

bool battle_mgr::next_battle_scene(ns_scene::scene_enum::index in_index) {
    auto& info = battle_info_mgr::instance();
    auto& scenes = ns_scene::scene_mgr::instance();
    // A second request is dropped while the first one is checking the session or the scene is
    // already changing.
    if (info.is_scene_packet_send() || scenes.is_changing()) return false;
    if (!scenes.is_scene_battle(in_index)) return ns_notice::refuse();

    // The scene change does not wait for the response: the session deals with a ban or maintenance itself.
    auto& session = ns_network::session::instance();
    // The flag is up only during the session check. It has to be lowered again here, since
    // battle_info_mgr::reset leaves it alone and every later call would be turned away.
    info.set_is_scene_packet_send(true);
    session.check_exception("next_battle_scene");
    info.set_is_scene_packet_send(false);
    session.hide_loading();

    // A scene cannot change to itself, so the same scene is entered again through a relay scene.
    const bool is_same_scene = in_index == scenes.current_scene_index();
    // The real target is stored first, because change_scene is then given only the relay. Going
    // from PVP to PVP reserves PVP and changes to BATTLE_DELAY without the loading scene; coming
    // from the lobby it changes to PVP directly, with it.
    if (is_same_scene) scenes.set_scene_index_reserved(in_index);
    const auto next = is_same_scene ? ns_scene::scene_enum::index::BATTLE_DELAY : in_index;
    if (!scenes.change_scene(next, {.uses_loading_scene = !is_same_scene})) {
        using ns_log::ftue_enum;
        // If the change is refused, the reason is logged and the player is sent to the lobby.
        ns_log::ftue_log_mgr::instance().step(
            ftue_enum::step::FORCED_LOBBY, static_cast<int>(ftue_enum::forced_lobby_type::SCENE_CHANGE_FAIL));
        go_lobby();
    }
    // True means that the request was accepted. It is also returned after the fallback to the
    // lobby.
    return true;
}

bool battle_mgr::go_lobby() {
    return ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::LOBBY);
}

void battle_mgr::reset() {
    // The links stay empty until refresh_transform is called again. The teams are not touched
    // here; dispose_team removes them.
    links_ = {};
    ns_bullet::bullet_mgr::instance().reset();
    ns_skill_obj::skill_obj_mgr::instance().reset();
    // Comes after bullets and skill objects, so that anything they report while they are cleared
    // does not survive in the battle state.
    battle_info_mgr::instance().reset();
    reset_enrage_and_exhaustion();
}

void battle_mgr::refresh_transform() {
    // The search is by tag among the objects of the scene, so it has to run after the scene's
    // objects exist and again after each reset.
    links_.root = scenes::find_by_tag(tag_enum::ROOT);
    links_.contents = scenes::find_by_tag(tag_enum::CONTENTS);
    links_.img_root = scenes::find_by_tag(tag_enum::IMG_ROOT);
    links_.team_enemy = scenes::find_by_tag(tag_enum::TEAM_ENEMY);
}

// ---- display

bool battle_mgr::is_sleep_ing() const {
    return ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::SLEEP_MODE);
}

bool battle_mgr::is_battle_visible() const {
    return !is_sleep_ing() && !battle_info_mgr::instance().is_battle_skip_ing();
}

bool battle_mgr::is_effect_enable() const {
    // The game's own switch counts only while the battle can be seen: in sleep mode or during a
    // skip, effects stay off whatever it says. Damage numbers follow the same rule.
    return is_battle_visible() && game_info_mgr::instance().use_effect();
}

bool battle_mgr::is_damage_enable() const {
    return is_battle_visible() && game_info_mgr::instance().use_damage();
}

std::string battle_mgr::str_result(battle_enum::result in_result) {
    const auto& lang = lang_mgr::instance();
    // The text is looked up at each call and so follows the language in use. NONE has no text and
    // gives an empty string.
    switch (in_result) {
        case battle_enum::result::CLEAR: return lang.get_text("CLEAR");
        case battle_enum::result::FAIL: return lang.get_text("LOSE");
        case battle_enum::result::SWEEP: return lang.get_text("SWEEP_ENG");
        default: return {};
    }
}

}  // namespace ns_battle

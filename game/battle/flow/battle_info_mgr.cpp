/*
 * Keeps the state of the running battle and derives from it whether units and the battle clock may
 * go on. action_start opens the action pause, and refresh_action_ing_end closes it once no
 * animation, shot, active object, pending timer or acting unit holds it, so it has to be called
 * again until it answers true. The clock stops for that pause and also for cut-ins and a boss
 * skill shown by the background. In realtime mode neither the pause nor the clock stop applies.
 */
#include "game/battle/flow/battle_info_mgr.h"

#include "engine/base/clocks.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/time/timer_helper.h"
#include "game/modes/stage/stage_info_mgr.h"

CREATE_MANAGER(ns_battle::battle_info_mgr)

namespace ns_battle {

void battle_info_mgr::reset() {
    reset_bg_info();
    now_ = {};
    // The mode comes last because setting it raises an event, and its listeners should find the
    // rest already cleared.
    set_battle_mode(mode::NONE);
}

void battle_info_mgr::set_battle_mode(mode in_mode) {
    battle_mode_ = in_mode;
    battle_event_mgr::instance().event_battle_mode_refresh.raise();
}

bool battle_info_mgr::is_realtime_mode() const {
    // An arena battle that is being skipped is not realtime, so the action pause works there as it
    // does elsewhere.
    return ns_scene::scene_mgr::instance().current_scene_index() == ns_scene::scene_enum::index::PVP &&
           !is_battle_skip_ing();
}

void battle_info_mgr::set_party_fell() { now_.party_fell_at = clocks::real_time(); }

bool battle_info_mgr::is_showing_last_blow() const {
    constexpr double SHOWN_SEC = 0.7;
    // A negative time means that no party has fallen since the last reset. After a fall at second
    // 100 this is true at 100.5 and false at 101.
    return now_.party_fell_at >= 0 && clocks::real_time() - now_.party_fell_at < SHOWN_SEC;
}

bool battle_info_mgr::action_start() {
    if (is_realtime_mode()) return false;
    now_.is_action_ing = true;
    return true;
}

void battle_info_mgr::action_end() {
    now_.is_action_ing = false;
    // This flag stops the battle clock by itself, so leaving it set would keep the clock still
    // after the pause is over. The counts and the bullet flag stay with those who set them.
    now_.is_boss_skill_ani_ing = false;
}

bool battle_info_mgr::refresh_action_ing_end() {
    // is_action_ing is false in realtime mode, so the answer there is true at once and no flag is
    // touched.
    if (!is_action_ing()) return true;
    if (is_action_held()) return false;
    action_end();
    return true;
}

bool battle_info_mgr::is_action_held() const {
    using timer = ns_timer::timer_enum::type;
    using team_type = ns_team::team_enum::team_type;
    // Delayed hits count too. A unit that began an attack before they land could not be hurt by them.
    constexpr timer PENDING_ATTACKS[] = {timer::SKILL_USE_AGAIN_DELAY,
                                         timer::ATTACK_SUB_AFTER_SKILL_USE_DELAY, timer::SKILL_ATTACK,
                                         timer::BULLET};
    const auto& timers = ns_timer::timer_helper::instance();

    // A single holder is enough to keep the pause, and both teams are asked whichever side began
    // the action.
    return now_.is_boss_skill_ani_ing || now_.is_bullet_ing || now_.skill_obj_active_count > 0 ||
           now_.equipment_obj_active_count > 0 ||
           std::ranges::any_of(PENDING_ATTACKS, [&](timer each) { return timers.is_exist(each); }) ||
           is_action_ing_unit(team_type::MY_TEAM) || is_action_ing_unit(team_type::ENEMY_TEAM);
}

bool battle_info_mgr::is_action_ing_unit(ns_team::team_enum::team_type in_team) const {
    // Without a team nobody counts as acting. Heroes are left out, so a hero's action does not
    // hold the pause.
    const auto* team = battle_mgr::instance().get_team(in_team);
    return team && std::ranges::any_of(team->units(), [](const auto& each) {
               return !each->is_hero() && each->is_state_action_ing();
           });
}

bool battle_info_mgr::is_battle_clock_stop() const {
    if (is_realtime_mode()) return false;
    // The raw flag will do here, as realtime mode has been ruled out above.
    return now_.is_action_ing || now_.is_boss_skill_ani_ing || now_.skill_cutin_count > 0 ||
           ns_bg::bg_mgr::instance().is_boss_skill_playing();
}

bool battle_info_mgr::add_battle_clock_time(float in_sec) {
    // The time is added even while the clock should stand still, so a caller has to ask
    // is_battle_clock_stop first.
    if (in_sec <= 0) return false;
    now_.battle_clock_time += in_sec;
    return true;
}

void battle_info_mgr::reset_battle_clock() {
    now_.skill_cutin_count = 0;
    now_.battle_clock_time = 0;
}

bool battle_info_mgr::sub_skill_cutin() {
    // reset_battle_clock may forget a cut-in that is still playing. Its late end then finds zero
    // here, and the count cannot turn negative.
    if (now_.skill_cutin_count <= 0) return false;
    --now_.skill_cutin_count;
    return true;
}

ns_unit::unit* battle_info_mgr::unit_boss_chapter() const { return now_.unit_boss_chapter.get(); }

void battle_info_mgr::set_unit_boss_chapter(ns_unit::unit* in_unit) { now_.unit_boss_chapter = in_unit; }

bool battle_info_mgr::is_pos_boss_using() const {
    const auto& scenes = ns_scene::scene_mgr::instance();
    // In the game scene the stage position decides. Of the other scenes only the intro battle uses
    // the boss position.
    if (scenes.is_current_scene_game())
        return ns_stage::stage_info_mgr::instance().is_current_pos_chapter_boss();
    return scenes.is_current_scene_intro_battle();
}

}  // namespace ns_battle

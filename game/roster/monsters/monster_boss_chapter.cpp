/*
 * Runs a chapter boss through its phases and its gauge-driven active skill. A lethal hit in a
 * phase that has a successor is cut down and marks a transition, which the next update_brain()
 * carries out by swapping the class, rebuilding the stats and starting the battle anew. The gauge
 * is the SKILL cooltime plus its full duration; once it has run out, the next attack becomes the
 * active skill, and using that starts the gauge again. The casting flag, set in attack_ready() and
 * cleared in do_after_attack(), keeps one attack to one choice.
 */
#include "game/roster/monsters/monster_boss_chapter.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_active_data.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_unit::monster {

namespace {

using ns_battle::battle_event_mgr;
using ns_battle::battle_info_mgr;
using ns_scene::scene_mgr;
using ns_tutorial::tutorial_mgr;
using end_reason = monster_boss_phase_log::end_reason;
using tutorial_index = ns_tutorial::tutorial_enum::index;

// Caps the haste at ten times the speed: a ratio of 9 gives 1 / 10 = 0.1, and a higher one stays
// there.
constexpr float GAUGE_HASTE_TIME_MULTIPLY_MIN = 0.1f;
constexpr int PHASE_WITH_STORY = 2;
// Far above this, big numbers can no longer tell HP - 1 from HP.
constexpr int HP_EXACT_MAX = 1'000'000;

// The story scene that interrupts the fight when a stage run's chapter boss enters this phase.
tutorial_index find_phase_story(int in_phase) {
    // A story needs a stage run standing at its chapter boss, the right phase, and no other
    // tutorial or story playing.
    auto& run = ns_stage::stage_info_mgr::instance();
    if (in_phase != PHASE_WITH_STORY || tutorial_mgr::instance().is_playing_anything() ||
        !scene_mgr::instance().is_current_scene_game() || !run.is_current_pos_chapter_boss())
        return tutorial_index::NONE;
    switch (run.current_chapter()) {
        case 1: return tutorial_index::STAGE_BOSS_KALLIOS_ING;
        case 2: return tutorial_index::STAGE_BOSS_MORG_ING;
        case 3: return tutorial_index::STAGE_BOSS_AS_ING;
        case 4: return tutorial_index::STAGE_BOSS_KARNOS_ING;
        // Later chapters have no story here, so their bosses change phase without a break.
        default: return tutorial_index::NONE;
    }
}

target_rule target_rule_of(const monster_active_data& in_active) {
    // A skill row may leave its range or type at NONE; it then reaches for ALL and picks at
    // RANDOM. The count is handed on unchanged.
    const bool has_range = in_active.target_range != unit_enum::target_range::NONE;
    const bool has_type = in_active.target_type != unit_enum::target_type::NONE;
    return {.range = has_range ? in_active.target_range : unit_enum::target_range::ALL,
            .type = has_type ? in_active.target_type : unit_enum::target_type::RANDOM,
            .count = in_active.target_count};
}

}  // namespace

// ---- lifecycle and phases

bool monster_boss_chapter::reset(bool in_need_reset_detail) {
    // Back to the first phase before the stats are rebuilt, or they would be those of the last one.
    phase_log_end(end_reason::BATTLE_END);
    clear_phase_state();
    // A reset gives the link to the next phase another try.
    is_phase_link_broken_ = false;
    phase_ = PHASE_FIRST;
    // Undoes the class swaps of earlier phases, since the row still names the first class.
    set_class(monster_data() ? monster_data()->class_data : nullptr);
    return monster::reset(in_need_reset_detail);
}

bool monster_boss_chapter::battle_start(bool in_is_force) {
    if (!monster::battle_start(in_is_force)) return false;
    // Also reached from do_phase_transition(), so each phase gets its own head start and its own
    // log entry.
    add_skill_gauge_cooltime(true);
    phase_log_start();
    return true;
}

bool monster_boss_chapter::update_brain(float in_time_elapsed, bool in_need_update_cooltime) {
    // Time counts for the log only while cooltimes and units are both running, so pauses are left
    // out.
    if (in_need_update_cooltime && battle_info_mgr::instance().is_unit_update_enable())
        phase_log_.add_gauge_time(in_time_elapsed);
    // The transition takes up this whole update; the boss neither thinks nor attacks until the
    // next one.
    if (is_phase_transition_pending_) {
        do_phase_transition();
        return true;
    }
    check_gauge_haste();
    return monster::update_brain(in_time_elapsed, in_need_update_cooltime);
}

void monster_boss_chapter::dispose() {
    // Closing the log reads the battle clock, so it is done only while that manager still exists.
    if (battle_info_mgr::exists()) phase_log_end(end_reason::BATTLE_END);
    monster::dispose();
}

int monster_boss_chapter::phase() const {
    // The intro's script stages the phases itself.
    return scene_mgr::instance().is_current_scene_intro_all() ? tutorial_mgr::instance().boss_phase()
                                                              : phase_;
}

bool monster_boss_chapter::has_next_phase() const {
    // Once the link has proved broken the present phase counts as the last, so the next lethal hit
    // kills.
    return !is_phase_link_broken_ && class_data() && class_data()->has_next_phase();
}

BBNumber monster_boss_chapter::clamp_hp_damage_for_phase(BBNumber in_damage) {
    // Damage equal to the HP is already lethal and goes on to the phase check.
    if (in_damage < hp()) return in_damage;
    if (!has_next_phase()) {
        phase_log_end(end_reason::DEAD);
        return in_damage;
    }
    // Only marked here, because this runs in the middle of a hit; update_brain() does the change.
    is_phase_transition_pending_ = true;
    // An HP of 5,000,000,000 is first lowered to 1,000,000, so that the subtraction below can
    // still leave exactly the floor.
    if (hp() > HP_EXACT_MAX) play_stat().set_hp(HP_EXACT_MAX);
    // A second lethal hit before the transition finds the HP at the floor and gets 0 damage, so
    // the boss outlives it.
    return BBNumber::Max(hp() - HP_FLOOR_PHASE, 0);
}

void monster_boss_chapter::do_phase_transition() {
    is_phase_transition_pending_ = false;
    auto* next =
        has_next_phase() ? monster_mgr::instance().get_class_data(class_data()->next_phase_id) : nullptr;
    // The next class is missing from the tables. The boss fights on in its present phase, and the
    // broken link keeps later lethal hits from asking for a transition again.
    if (!next) {
        is_phase_link_broken_ = true;
        return;
    }
    // The old entry must be closed before battle_start() below opens the one for the new phase.
    phase_log_end(end_reason::PHASE_CHANGE);
    reset_buff();
    reset_cooltime();
    // Also clears the haste flag, so that the new phase can speed up its gauge once more.
    clear_phase_state();
    // Must come before reset_stat(), which takes the passives from the current class and refills
    // the HP.
    set_class(next);
    // Raised before battle_start(), which writes the phase number to the log.
    ++phase_;
    reset_stat(true);
    battle_start(true);

    // Set the pending flag before raising the phase change, so that the scene object delays its entrance.
    auto& battle = battle_info_mgr::instance();
    // Has to be looked up after the phase was raised, since the choice depends on the phase being
    // entered.
    const tutorial_index story = find_phase_story(phase_);
    battle.set_is_boss_phase_story_pending(story != tutorial_index::NONE);
    refresh_hp_gauge(gauge_refresh_type::NONE);
    battle_event_mgr::instance().event_boss_phase_change.raise(*this);
    // battle_start() sent this before the phase change was announced, so it is sent once more for
    // the new phase.
    dispatch_skill_gauge_refresh();
    if (story == tutorial_index::NONE) return;
    auto& tutorials = tutorial_mgr::instance();
    // If the story does not start, or is not the one playing, the flag is taken back, or the
    // entrance would go on waiting for it.
    if (!tutorials.start(story, true) || !tutorials.is_playing({story}))
        battle.set_is_boss_phase_story_pending(false);
}

void monster_boss_chapter::clear_phase_state() {
    is_phase_transition_pending_ = is_active_casting_ = is_gauge_haste_applied_ = false;
    // A duration of 0 means no gauge: it is never full, and its remaining time reads as -1.
    skill_gauge_duration_ = 0;
}

void monster_boss_chapter::phase_log_start() {
    auto& scenes = scene_mgr::instance();
    // The script stages the phases in the intro scenes, so no entry is opened there.
    if (scenes.is_current_scene_intro_all()) return;
    auto* active = active_data();
    // Outside a stage run the chapter is -1; a missing class or skill gives -1, an empty id or a
    // cooldown of 0.
    phase_log_.phase_start(
        {.chapter =
             scenes.is_current_scene_game() ? ns_stage::stage_info_mgr::instance().current_chapter() : -1,
         .unit_name = unit_name(),
         .phase = phase_,
         .class_id = class_data() ? class_data()->id : -1,
         .ma_id = active ? active->ma_id : "",
         .cooldown = active ? active->cooldown : 0},
        battle_info_mgr::instance().battle_clock_time());
}

void monster_boss_chapter::phase_log_end(end_reason in_reason) {
    // One phase can get here twice, as with DEAD and later BATTLE_END on dispose(), so phase_end()
    // has to bear a call without an open entry.
    phase_log_.phase_end(in_reason, battle_info_mgr::instance().battle_clock_time());
}

// ---- the skill gauge

const monster_active_data* monster_boss_chapter::active_data() const {
    return class_data() ? class_data()->active_data : nullptr;
}

bool monster_boss_chapter::is_skill_gauge_full() const {
    // The duration check matters before the battle starts: no cooltime is running then either, and
    // the gauge would look full.
    return active_data() && skill_gauge_duration_ > 0 && !is_exist_cooltime(cooltime_type::SKILL);
}

float monster_boss_chapter::skill_gauge_remain_cooltime() const {
    // -1 stands for no gauge, 0 for a full one.
    return skill_gauge_duration_ > 0 ? std::max(get_remain_cooltime(cooltime_type::SKILL), 0.0f) : -1;
}

void monster_boss_chapter::add_skill_gauge_cooltime(bool in_is_phase_start) {
    if (!active_data()) return;
    // A cooldown of 10 with a haste ratio of 1 has the factor 0.5 and lasts 5 seconds. Without
    // haste it lasts 10.
    skill_gauge_duration_ =
        active_data()->cooldown * (is_gauge_haste_applied_ ? gauge_haste_time_multiply() : 1);
    const float head_start = in_is_phase_start ? static_cast<float>(ability_container().get_ratio_convert(
                                                     ability_index::SKILL_GAUGE_START_RATIO_MYSELF))
                                               : 0;
    // A head start shortens the remaining time but not the duration, so the gauge shows as partly
    // filled: 10 seconds with 0.2 leave 8. A ratio above 1 counts as 1 and fills it at once.
    run_skill_gauge(skill_gauge_duration_ * (1 - std::min(head_start, 1.0f)));
}

void monster_boss_chapter::run_skill_gauge(float in_remain_sec) {
    // The old item goes first, so a restart never leaves two SKILL cooltimes side by side.
    cooltime().remove_item(cooltime_type::SKILL);
    // With no time left nothing is added, and a missing cooltime is what makes the gauge full.
    if (in_remain_sec > 0)
        cooltime().add_item(cooltime_type::SKILL, in_remain_sec,
                            {.is_unique = true, .use_dispatch_passed = true});
    dispatch_skill_gauge_refresh();
}

void monster_boss_chapter::check_gauge_haste() {
    // Haste comes at most once a phase, and needs a living boss, the ability, and an HP ratio at
    // or below the limit.
    if (is_gauge_haste_applied_ || is_dead() || gauge_haste_ratio() <= 0 || hp_ratio() > GAUGE_HASTE_HP_RATIO)
        return;
    is_gauge_haste_applied_ = true;
    // Must be read before run_skill_gauge() removes the item.
    const float remain_sec = get_remain_cooltime(cooltime_type::SKILL);
    // Duration and remaining time shrink alike, so the filled share holds: 6 of 10 seconds left
    // become 3 of 5 at a factor of 0.5. Without a running cooltime the duration stays, and the
    // next gauge is the first to be shorter.
    if (is_exist_cooltime(cooltime_type::SKILL)) skill_gauge_duration_ *= gauge_haste_time_multiply();
    run_skill_gauge(remain_sec * gauge_haste_time_multiply());
    battle_event_mgr::instance().event_boss_gauge_haste.raise(*this);
}

float monster_boss_chapter::gauge_haste_ratio() const {
    return static_cast<float>(
        ability_container().get_ratio_convert(ability_index::SKILL_GAUGE_HASTE_WHEN_HP_LOW_MYSELF));
}

float monster_boss_chapter::gauge_haste_time_multiply() const {
    // A ratio of 0.25 gives 1 / 1.25 = 0.8 of the time.
    return std::max(1 / (1 + gauge_haste_ratio()), GAUGE_HASTE_TIME_MULTIPLY_MIN);
}

void monster_boss_chapter::dispatch_skill_gauge_refresh() {
    if (is_boss_hp_enable()) battle_event_mgr::instance().event_boss_cooltime_gauge_refresh.raise(*this);
}

void monster_boss_chapter::onCooltimeEnd(cooltime_type in_type, int in_cooltime_id) {
    // The end of the SKILL cooltime is handled here alone and not passed on to the base; other
    // types are.
    if (in_type == cooltime_type::SKILL)
        dispatch_skill_gauge_refresh();
    else
        monster::onCooltimeEnd(in_type, in_cooltime_id);
}

void monster_boss_chapter::onCooltimePassed(cooltime_type in_type, float in_remain_time, int in_cooltime_id) {
    monster::onCooltimePassed(in_type, in_remain_time, in_cooltime_id);
    if (in_type == cooltime_type::SKILL) dispatch_skill_gauge_refresh();
}

// ---- attacks

// In the intro battle every attack is the skill.
bool monster_boss_chapter::is_active_due() const {
    return is_skill_gauge_full() || (active_data() && scene_mgr::instance().is_current_scene_intro_battle());
}

const monster_active_data* monster_boss_chapter::active_data_for_action() const {
    // A full gauge switches the targeting to the skill's rule before the attack is readied, and
    // the casting flag keeps it there until the attack is over.
    return is_active_casting_ || is_active_due() ? active_data() : nullptr;
}

bool monster_boss_chapter::is_attack_cooltime_ok() const {
    // A full gauge lets the skill come without waiting for the normal attack's cooltime.
    return is_skill_gauge_full() || monster::is_attack_cooltime_ok();
}

bool monster_boss_chapter::is_basic_state_ready_enable() const {
    // A living boss with an active skill may get ready even where the base class says no.
    return monster::is_basic_state_ready_enable() || (!is_dead() && active_data());
}

bool monster_boss_chapter::attack_ready() {
    // Settled before the base readies the attack, so a gauge that fills in the middle of a normal
    // attack does not turn it into the skill.
    is_active_casting_ = is_active_due();
    return monster::attack_ready();
}

bool monster_boss_chapter::attack_start(std::span<const unit_bullet_info> in_bullet_info_list,
                                        std::span<const vec2> in_bullet_pos_list) {
    if (is_dead()) return false;
    // A skipped battle has no attack_ready.
    if (is_active_casting_ || (battle_info_mgr::instance().is_battle_skip_ing() && is_skill_gauge_full()))
        return use_boss_active();
    // Counts normal attacks only; use_boss_active() counts the skill after it has hit.
    phase_log_.count_attack();
    return monster::attack_start(in_bullet_info_list, in_bullet_pos_list);
}

// Does nothing outside a cast that attack_ready() has marked.
bool monster_boss_chapter::use_skill() { return !is_dead() && is_active_casting_ && use_boss_active(); }

bool monster_boss_chapter::do_after_attack() {
    is_active_casting_ = false;
    return monster::do_after_attack();
}

unit_enum::target_range monster_boss_chapter::target_range() const {
    auto* active = active_data_for_action();
    return active ? target_rule_of(*active).range : monster::target_range();
}

unit_enum::target_type monster_boss_chapter::target_type() const {
    auto* active = active_data_for_action();
    return active ? target_rule_of(*active).type : monster::target_type();
}

int monster_boss_chapter::target_count() const {
    auto* active = active_data_for_action();
    return active ? active->target_count : monster::target_count();
}

bool monster_boss_chapter::use_boss_active() {
    auto* active = active_data();
    if (!active) {
        // Without skill data the cast is dropped, so that the next attack is a normal one.
        is_active_casting_ = false;
        return false;
    }
    target_rule rule = target_rule_of(*active);
    // target_rule_of() leaves this open because it depends on the boss's abilities and not on the
    // skill row.
    rule.is_ignore_agro = is_ignore_agro_using_ability();
    const pooled_vector<unit*> targets = util_target::make_target_list(*this, rule);
    // The gauge is not restarted here, so the skill stays due and can be tried again.
    if (targets.empty()) return false;

    // A hit may end the battle and with it the units.
    const ref<unit> self(this);
    // The targets are kept as refs and not as plain pointers, since units may go away while the
    // hits land.
    const skill_cast cast{.ratio = active->dmg_mul, .targets = {targets.begin(), targets.end()}};
    hit_with_active(*active, cast.targets);
    // The skill has been used, so the result is true, but no member may be touched from here on.
    if (!self) return true;
    for (auto& target : cast.targets) {
        // Effects come after all the hits, and a target that has gone is passed over.
        if (target && active->has_effect()) apply_active_effect(*active, *target);
    }
    util_ability_after_skill::use_ability(*this, cast);
    if (unit_attack()) unit_attack()->attack_state = unit_enum::attack_state::DID_ATTACK;
    phase_log_.count_skill();
    // Starts the next gauge without the phase's head start, but with the haste if it has been
    // applied.
    add_skill_gauge_cooltime(false);
    return true;
}

void monster_boss_chapter::hit_with_active(const monster_active_data& in_active,
                                           const pooled_vector<ref<unit>>& in_targets) {
    // One hit record serves the whole cast, so all its hits share one attack group id. It counts
    // as an area hit from two targets up.
    unit_hurt_data hit{.unit_from = this,
                       .attack_type = unit_enum::attack_type::SKILL,
                       .damage_type = unit_enum::damage_type::SKILL,
                       .is_area = in_targets.size() > 1,
                       .skill_ratio = in_active.dmg_mul,
                       .attack_group_id = data().make_attack_group_id(),
                       .hurt_effect_divide_count = find_hurt_effect_divide(in_active)};
    // All hits land now; only their damage numbers are spread out.
    const float number_interval_sec = is_hurt_effect_dot() ? std::max(in_active.tick_interval, 0.0f) : 0;
    for (int i = 0; i < in_active.hit_count; ++i) {
        // With an interval of 0.2 the numbers of three hits appear after 0, 0.2 and 0.4 seconds.
        // Without spreading the interval is 0.
        hit.hurt_effect_delay_sec = number_interval_sec * i;
        for (auto& target : in_targets) {
            // Checked again at each hit, because an earlier one may have killed or removed the
            // target.
            if (!target || target->is_dead()) continue;
            hit.unit_hurt = target.get();
            hit.hit_rect = util_unit::make_hit_rect(*target);
            util_hurt::hurt(hit);
        }
    }
}

void monster_boss_chapter::apply_active_effect(const monster_active_data& in_active, unit& inout_target) {
    using effect = monster_active_data::effect;
    // The effect types share one value and one duration from the skill row and differ in the buff
    // they start.
    auto buff = [&](buff_index in_index) {
        return ns_buff::buff_effect_data{
            .buff_index = in_index, .ratio = in_active.effect_value, .duration = in_active.effect_dur};
    };
    switch (in_active.effect_type) {
        case effect::BURN:
            // Burning and bleeding are damage over time, but only burning hands over the skill's
            // source id.
            util_buff::do_buff_dot(buff(buff_index::BURN), inout_target, *this, in_active.source_id);
            break;
        case effect::BLEED: util_buff::do_buff_dot(buff(buff_index::BLEED), inout_target, *this); break;
        case effect::SLOW: util_buff::do_buff(buff(buff_index::ATK_SPEED_SUB), inout_target, this); break;
        case effect::NONE: break;
    }
}

// The intro shows the second phase without switching the class, so its single hit is shown as that phase's
// many.
int monster_boss_chapter::find_hurt_effect_divide(const monster_active_data& in_active) const {
    // 0 means no split. A skill that already has several hits needs none, and neither does a boss
    // whose numbers are not spread out.
    if (in_active.hit_count > 1 || phase() <= PHASE_FIRST ||
        !scene_mgr::instance().is_current_scene_intro_all() || !is_hurt_effect_dot())
        return 0;
    // The intro raises phase() but leaves the class at the first one, so the hit count has to be
    // fetched through the link to the next class.
    auto* next = monster_mgr::instance().get_class_data(class_data()->next_phase_id);
    const int hits = next && next->active_data ? next->active_data->hit_count : 0;
    // A next phase with 5 hits gives 5; a single hit leaves nothing to split and gives 0.
    return hits > 1 ? hits : 0;
}

bool monster_boss_chapter::is_hurt_effect_dot() const {
    // Without a scene object the numbers are not spread out.
    return unit_obj() && unit_obj()->is_hurt_effect_dot();
}

}  // namespace ns_unit::monster

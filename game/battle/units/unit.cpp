// A unit's lifecycle, states, countdowns, buffs and attack. HP, shield and death are in unit_hp.cpp.
#include "game/battle/units/unit.h"

#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/triggers/util_ability_battle_start.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/abilities/triggers/util_ability_use.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/brain/util_attack_cooltime.h"
#include "game/battle/units/hits/util_unit.h"

namespace ns_unit {

namespace {

constexpr float ATTACK_SPEED_ENABLE_MIN_SEC = 0.01f;  // a unit with a shorter interval never attacks

// The percentage on a buff's icon. An attack speed buff stores how much it shortens the interval, and shows
// how many more attacks that gives.
BBNumber active_buff_value_view(unit::buff_index in_index, float in_ratio) {
    if (in_index != unit::buff_index::ATK_SPEED_ADD) return BBNumber(in_ratio * 100);
    // A ratio of 0.5 halves the interval, which doubles the attacks: 0.5 / 0.5 * 100 shows 100. A
    // ratio of 0.2 shows 25. From 1 upwards the division would hit zero or turn negative, so 0 is
    // shown.
    return in_ratio < 1 ? BBNumber(in_ratio / (1 - in_ratio)) * 100 : BBNumber::Zero;
}

}  // namespace

unit::unit()
    : ability_container_(std::make_unique<ns_ability::ability_container>()),
      cooltime_(std::make_unique<ns_cooltime::cooltime>()) {
    // The countdown object exists by now because the initializer list built it. Its three events
    // drive much of the unit: an end changes states, kills, fires abilities or ends buffs, a
    // passing attack interval refreshes gauges, and each second deals damage over time.
    on(cooltime_->event_cooltime_end, &unit::onCooltimeEnd);
    on(cooltime_->event_cooltime_passed, &unit::onCooltimePassed);
    on(cooltime_->event_cooltime_1sec_passed, &unit::onCooltime1SecPassed);
}

// Defined here because the header only forward-declares ability_container and cooltime, and
// unique_ptr needs the complete types to delete them.
unit::~unit() = default;

// ---- lifecycle

bool unit::init(const unit_make_data& in_make_data, bool in_is_reuse) {
    if (data_.did_init && !in_is_reuse) return false;
    data_.base = in_make_data;
    // The make data is stored first, so the brain, which is handed the unit, finds its type and
    // level in place.
    brain_.init_after(*this);
    data_.did_init = true;
    return true;
}

bool unit::reset(bool in_need_reset_detail) {
    if (is_gone()) return false;
    data_.is_attack_ani_ing = false;
    reset_cooltime();
    reset_buff();
    // The hero keeps its play stats, HP and shield included, through a reset. Other kinds start
    // over and get their HP from reset_stat.
    if (!is_hero()) play_stat_.reset();
    data_.reset();
    // HP that was carried over from the previous battle includes the bonus already.
    data_.hp_max_add_battle_start_activated = is_reset_stat_from_backup();
    if (!in_need_reset_detail) return true;

    // The stats must come before the countdowns: add_attack_cooltime starts nothing for a unit
    // without HP or without an origin attack speed.
    if (!reset_stat(true)) return false;
    add_attack_cooltime(true);
    check_add_live_cooltime();
    add_ability_cooltime();
    refresh_hp_gauge(gauge_refresh_type::NONE);
    // Set only after a full reset that succeeded. Until then is_hurt_enable refuses the unit, so
    // it can't be targeted with stats that are not computed yet.
    data_.did_reset = true;
    return true;
}

bool unit::battle_start(bool in_is_force) {
    data_.battle_start();
    refresh_hp_gauge(gauge_refresh_type::NONE);
    // Without force, a unit that already has a state keeps it, and only one in NONE is moved to
    // its basic state.
    if (in_is_force || current_state_type() == state_type::NONE) reset_basic_state(true);
    // The order matters. Abilities act first, so the interval is calculated from the stats they
    // leave behind. The cut to the first interval comes last, because add_attack_cooltime restarts
    // the countdown and would wipe out an earlier cut.
    util_ability_battle_start::use_ability(*this);
    add_attack_cooltime(true);
    util_ability_battle_start::sub_first_attack_cooltime(*this);
    return true;
}

bool unit::update_brain(float in_time_elapsed, bool in_need_update_cooltime) {
    if (is_gone()) return false;
    // Kept in data_ because update_cooltime and update_cooltime_buff read it. When it is false
    // they still advance timed shields, but the countdowns stand still.
    data_.need_update_cooltime = in_need_update_cooltime;
    brain_.update(in_time_elapsed);
    return true;
}

// The parts are emptied, not destroyed: the unit's own code may still be on the call stack.
void unit::dispose() {
    forget();
    reset_cooltime();
    reset_state();
    // Empty play stats have no HP, which is what makes is_dead true from here on and blocks
    // attacks, skills and most state changes.
    play_stat_ = {};
    unit_obj_ = nullptr;
}

void unit::set_unit_obj(ns_unit_obj::unit_obj* in_obj) { unit_obj_ = in_obj; }

// ---- states

bool unit::is_action_enable_state() const {
    // A state that is not listed blocks actions, so a new state has to be added here before a unit
    // can act or use skills in it.
    switch (current_state_type()) {
        case state_type::IDLE:
        case state_type::IDLE_COOLTIME:
        case state_type::ATTACK:
        case state_type::ATTACK_ING:
        case state_type::READY:
        case state_type::HURT: return true;
        default: return false;
    }
}

// A unit that only waits in ATTACK for its turn must not hold the pause that it is waiting for.
bool unit::is_state_action_ing() const {
    if (is_state_attack())
        return unit_attack() && unit_attack()->attack_state != unit_enum::attack_state::NONE;
    return is_state_dead_ani() || is_state_hurt() || is_state_appear();
}

// An attack protects its attacker only while units take turns. In the arena, soldiers with equal intervals
// attack in the same frame, and would find nobody to hit for the whole battle.
bool unit::is_hurt_enable() const {
    if (!data_.did_reset || is_dead() || current_state_type() == state_type::NONE || is_state_appear())
        return false;
    const bool is_attacking = is_state_attack_ing() || data_.is_attack_ani_ing;
    return !is_attacking || ns_battle::battle_info_mgr::instance().is_realtime_mode();
}

bool unit::set_state(state_type in_state, state_type in_check_current_state) {
    return !is_gone() && brain_.change_state(in_state, in_check_current_state);
}

bool unit::set_state_attack() { return !is_dead() && unit_attack() && set_state(state_type::ATTACK); }

bool unit::set_state_attack_ing() { return !is_dead() && set_state(state_type::ATTACK_ING); }

bool unit::set_state_hurt(bool in_is_force) {
    // Force lifts only the ATTACK check. is_hurt_enable still applies, so while units take turns
    // even a forced hurt can't interrupt ATTACK_ING.
    return is_hurt_enable() && (in_is_force || !is_state_attack()) && set_state(state_type::HURT);
}

bool unit::set_state_dead() { return is_dead() && set_state(state_type::DEAD); }

bool unit::set_state_dead_ani() { return is_dead() && set_state(state_type::DEAD_ANI); }

bool unit::set_basic_state() { return !is_dead() && set_state(data_.basic_state); }

bool unit::reset_basic_state(bool in_is_change_force) {
    // A unit without attack behaviour keeps its old basic state and enters nothing, even when
    // forced.
    if (!unit_attack()) return false;
    data_.basic_state = is_basic_state_ready_enable() ? state_type::READY : state_type::IDLE_COOLTIME;
    // The choice is stored even if the current state forbids the change. A later set_basic_state,
    // such as the one when the idle countdown ends, then uses it.
    if (in_is_change_force || is_action_enable_state()) set_basic_state();
    return true;
}

// ---- countdowns

int unit::add_cooltime(cooltime_type in_type, float in_duration, bool in_is_buff_type) {
    return cooltime_->add_item(in_type, in_duration,
                               {.is_buff_type = in_is_buff_type, .is_unique = true, .is_reset_force = true});
}

bool unit::is_exist_cooltime(cooltime_type in_type) const { return cooltime_->is_exist(in_type); }

float unit::get_remain_cooltime(cooltime_type in_type) const { return cooltime_->remain_time(in_type); }

bool unit::update_cooltime(float in_time_elapsed, cooltime_type in_type, bool in_is_force) {
    if (!in_is_force && !ns_battle::battle_info_mgr::instance().is_unit_update_enable()) return false;
    // Runs before the need_update_cooltime test, so timed shields go on expiring while the
    // countdowns are held.
    update_shield_timed(in_time_elapsed);
    return data_.need_update_cooltime && cooltime_->update(in_time_elapsed, in_type);
}

bool unit::update_cooltime_buff(float in_time_elapsed) {
    if (!ns_battle::battle_info_mgr::instance().is_unit_update_enable()) return false;
    update_shield_timed(in_time_elapsed);
    return data_.need_update_cooltime && cooltime_->update(in_time_elapsed, cooltime_type::NONE, true);
}

void unit::reset_cooltime() {
    data_.reset_cooltime_id_dic();
    cooltime_->reset();
}

bool unit::check_add_live_cooltime() {
    // When this countdown ends, onCooltimeEnd kills the unit directly, without a death animation.
    // False means that no lifetime was started, and reset carries on regardless.
    return add_cooltime(cooltime_type::LIVE, data_.base.live_duration) >= 0;
}

// Starts the countdowns of the abilities that act periodically.
void unit::add_ability_cooltime() {
    for (const auto& held : ability_container_->items()) {
        const auto* record = ability_container_->get_ability_stat_data(held.index);
        // An ability with no record, or with a cooltime below the minimum, is passive here and
        // gets no countdown. The countdown's type comes from the ability index, so that
        // onCooltimeEnd can find the ability again.
        if (!record || record->cooltime < ns_cooltime::cooltime_enum::ACTIVE_COOLTIME_MIN) continue;
        const cooltime_type type = converter_cooltime_ability::get_cooltime_type(held.index);
        cooltime_->add_item(type, record->cooltime, {.is_unique = true});
    }
}

void unit::onCooltimeEnd(cooltime_type in_type, int in_cooltime_id) {
    switch (in_type) {
        case cooltime_type::NONE:
        case cooltime_type::ATTACK: break;  // READY polls for it
        case cooltime_type::STATE_CHANGE_IDLE_COOLTIME_TO_BASIC:
            // The state may have changed while the countdown ran. Without this check, a unit that
            // is stunned or attacking would be pulled out of it.
            if (current_state_type() == state_type::IDLE_COOLTIME) set_basic_state();
            break;
        case cooltime_type::LIVE: dead({.is_direct = true}); break;
        default:
            // Abilities get the first claim on a type. Only if none takes it is the type tried as
            // a buff, and buff_end ignores types that belong to no buff.
            if (!util_ability_use::use_ability_when_cooltime_end(*this, in_type))
                buff_end(in_type, in_cooltime_id);
    }
}

void unit::onCooltimePassed(cooltime_type in_type, float, int) {
    if (in_type != cooltime_type::ATTACK || !game_info_mgr::instance().is_game_ing()) return;
    ns_unit_obj::unit_obj_mgr::instance().event_attack_cooltime_refresh.raise(*this);
    if (is_boss_hp_enable())
        ns_battle::battle_event_mgr::instance().event_boss_cooltime_gauge_refresh.raise(*this);
}

void unit::onCooltime1SecPassed(cooltime_type in_type, float, int in_cooltime_id) {
    // Several damage buffs can tick in the same update, and an earlier one may have killed the
    // unit already.
    if (is_dead() || !game_info_mgr::instance().is_game_ing()) return;
    if (ns_buff::buff_mgr::instance().is_dps_attack(converter_cooltime_buff::get_buff_index(in_type)))
        hurt_using_dps(in_cooltime_id, in_type);
}

// ---- buffs

pooled_vector<ns_buff::active_buff_data> unit::active_buff_list() const {
    pooled_vector<ns_buff::active_buff_data> list;
    for (const auto& entry : cooltime_->items()) {
        const buff_index index = converter_cooltime_buff::get_buff_index(entry.type);
        // Countdowns such as ATTACK or LIVE have no icon. A buff that runs several times is listed
        // once per entry, each with the ratio stored under its own id.
        if (!entry.options.is_buff_type || index == buff_index::NONE) continue;
        list.push_back({index, active_buff_value_view(index, data_.get_buff_ratio(entry.id))});
    }
    return list;
}

bool unit::restore_buff(buff_index in_index, int in_cooltime_id) {
    const bool did_restore = util_buff_restore::status_restore(*this, in_index, in_cooltime_id);
    // Raised whatever the outcome, so the icons are refreshed even when there was nothing to
    // restore.
    ns_unit_obj::unit_obj_mgr::instance().event_buff_refresh.raise(this);
    return did_restore;
}

bool unit::buff_end(cooltime_type in_type, int in_id) {
    const buff_index index = converter_cooltime_buff::get_buff_index(in_type);
    if (index == buff_index::NONE) return false;
    restore_buff(index, in_id);
    // True means that the type belongs to a buff, not that a stat was restored.
    return true;
}

bool unit::cancel_buff_by_id(int in_cooltime_id, buff_index in_fallback) {
    if (in_cooltime_id < 0) return false;
    // The countdown is removed before the effect is undone, so it can't run out later and restore
    // the same buff again. Id 0 is valid; only negative ids mean that there is no buff.
    buff_index index = converter_cooltime_buff::get_buff_index(cooltime_->remove_item_by_id(in_cooltime_id));
    if (index == buff_index::NONE) index = in_fallback;
    return index != buff_index::NONE && restore_buff(index, in_cooltime_id);
}

bool unit::recover_status(buff_index in_index) {
    bool did_restore = false;
    for (int id : cooltime_->remove_item(converter_cooltime_buff::get_cooltime_type(in_index)))
        did_restore |= restore_buff(in_index, id);
    return did_restore;
}

bool unit::has_debuff() const {
    return std::ranges::any_of(cooltime_->items(), [](const ns_cooltime::cooltime_info& entry) {
        return ns_buff::buff_mgr::instance().is_debuff(converter_cooltime_buff::get_buff_index(entry.type));
    });
}

bool unit::is_ignore_agro_using_ability() const {
    return !ability_container_->get_ratio(ability_index::AGRO_IGNORE_MYSELF).IsZeroOrBelow();
}

bool unit::set_hurt_reduce_single_target_after_skill_use(float in_ratio_fraction, float in_duration) {
    data_.hurt_reduce_single_target_ratio = in_ratio_fraction;
    return add_cooltime(cooltime_type::ABILITY_HURT_REDUCE_SINGLE_TARGET_AFTER_SKILL_USE, in_duration) >= 0;
}

float unit::hurt_reduce_single_target_ratio() const {
    const bool is_running =
        is_exist_cooltime(cooltime_type::ABILITY_HURT_REDUCE_SINGLE_TARGET_AFTER_SKILL_USE);
    // The ratio stays in data_ after the countdown ends, so it counts only while the countdown
    // runs. Read it through this method, not from data_.
    return is_running ? data_.hurt_reduce_single_target_ratio : 0;
}

bool unit::sub_atk_speed_add_battle_start_count() {
    if (data_.atk_speed_add_battle_start_count <= 0) return false;
    // With a count of 3, the first two attacks leave 2 and 1, and the third reaches 0 and cancels
    // the buff. Further calls return false.
    if (--data_.atk_speed_add_battle_start_count == 0) cancel_atk_speed_add_battle_start_buff();
    return true;
}

bool unit::cancel_atk_speed_add_battle_start_buff() {
    if (!cancel_battle_start_buff(data_.atk_speed_add_battle_start_buff_id, buff_index::ATK_SPEED_ADD))
        return false;
    // Only a running interval is restarted. A unit that has finished waiting and is ready to
    // attack is not sent back to wait.
    if (is_exist_cooltime(cooltime_type::ATTACK)) add_attack_cooltime(false);  // at the restored speed
    return true;
}

bool unit::cancel_atk_add_all_battle_start_times_buff() {
    return cancel_battle_start_buff(data_.atk_add_all_battle_start_times_buff_id, buff_index::ATK_ADD);
}

bool unit::cancel_atk_add_soldier_battle_start_times_buff() {
    return cancel_battle_start_buff(data_.atk_add_soldier_battle_start_times_buff_id, buff_index::ATK_ADD);
}

bool unit::cancel_atk_add_random_battle_start_buff() {
    return cancel_battle_start_buff(data_.atk_add_random_battle_start_buff_id, buff_index::ATK_ADD);
}

bool unit::cancel_battle_start_buff(int& inout_cooltime_id, buff_index in_index) {
    // The stored id becomes -1 before the cancel runs, so a repeated or nested call returns false
    // instead of restoring twice. The index serves as fallback for a buff whose countdown has
    // already gone.
    return cancel_buff_by_id(std::exchange(inout_cooltime_id, -1), in_index);
}

// ---- attack

bool unit::attack_ready() { return unit_attack() && unit_attack()->attack_ready(); }

bool unit::attack_start(std::span<const unit_bullet_info> in_bullet_info_list,
                        std::span<const vec2> in_bullet_pos_list) {
    return unit_attack() && unit_attack()->attack_start(in_bullet_info_list, in_bullet_pos_list);
}

bool unit::add_attack_cooltime(bool in_is_init) {
    // The one-shot reductions are spent even when no interval starts.
    const util_attack_cooltime::options options{
        .is_init = in_is_init,
        .sub_once = data_.atk_cooltime_sub_once_pending.consume(),
        .sub_after_attack_multi = data_.atk_cooltime_sub_after_attack_multi_applied,
        .sub_after_enemy_kill = data_.atk_cooltime_sub_after_enemy_kill_pending.consume(),
    };
    if (!(is_soldier() || is_monster()) || is_dead()) return false;  // the hero acts through its backpack
    // Tests the origin value, before buffs: a unit with no attack speed of its own gets no
    // interval, whatever buffs it carries.
    if (stat_.get_stat_origin_value(stat_enum::index::ATTACK_SPEED).IsZeroOrBelow()) return false;

    const float interval = util_attack_cooltime::calc_cooltime(*this, options);
    // Nothing is started here, so a countdown that is already running and the gauge length both
    // stay as they were.
    if (interval <= 0) return false;
    cooltime_->add_item(cooltime_type::ATTACK, interval,
                        {.is_unique = true, .use_dispatch_passed = true, .is_reset_force = true});
    data_.attack_cooltime_view = interval;
    return true;
}

bool unit::sub_attack_cooltime_remain(float in_sec) {
    return cooltime_->sub_current_remain_time(cooltime_type::ATTACK, in_sec);
}

// Passes no pending reductions, so asking for the interval doesn't spend the one-shot ones.
float unit::attack_cooltime() const { return util_attack_cooltime::calc_cooltime(*this, {.is_init = true}); }

float unit::attack_cooltime_view() {
    // Calculated here only until a first interval has started. After that the gauge keeps the
    // length of the last started interval, even if a buff changes the speed halfway through.
    if (data_.attack_cooltime_view <= 0) data_.attack_cooltime_view = attack_cooltime();
    return data_.attack_cooltime_view;
}

bool unit::is_attack_cooltime_ok() const {
    // A missing countdown alone is not enough: a unit with zero attack speed never starts one and
    // would look ready all the time.
    return !is_exist_cooltime(cooltime_type::ATTACK) && attack_speed() >= ATTACK_SPEED_ENABLE_MIN_SEC;
}

bool unit::is_attack_state_ready() const {
    return unit_attack() && unit_attack()->attack_state == unit_enum::attack_state::READY;
}

bool unit::set_target(const unit* in_target) {
    if (!in_target || !in_target->is_hurt_enable()) return false;
    // Only the id is kept, and target_unit looks the unit up on each call, so a target that is
    // disposed of leaves no dangling pointer.
    data_.target_id = in_target->id();
    return true;
}

unit* unit::target_unit() const { return util_unit::get_target_unit_using_target_id(*this, target_id()); }

bool unit::is_skill_use_enable(int in_slot) const {
    // HP can reach zero while the unit is still in an action state such as HURT, so both are
    // tested. The base is_skill_cooltime_ok returns false, so only kinds that override it can use
    // skills.
    return !is_dead() && is_action_enable_state() && is_skill_cooltime_ok(in_slot);
}

void unit::do_after_enemy_kill(int in_attack_group_id) {
    util_ability_after_kill::use_ability_after_kill(*this, in_attack_group_id);
}

}  // namespace ns_unit

/*
 * Keeps a unit's plain battle state: per-attack and per-target counters, the changes made by
 * running buffs, and timed shield parts. Buff changes share one list of records keyed by countdown
 * id; setters create or extend a record, totals are computed on demand, and a record goes once its
 * last field is emptied. Nothing here touches HP or stats, so the caller has to apply the amounts
 * that the shield methods return.
 */
#include "game/battle/units/unit_data.h"

#include <algorithm>

#include "game/battle/units/unit.h"

namespace ns_unit {

namespace {

constexpr int DOT_KEY_BUFF_SHIFT = 48;
constexpr int DOT_KEY_SOURCE_SHIFT = 32;

bool is_shield_part_spent(const unit_shield_timed_info& in_part) { return in_part.value.IsZeroOrBelow(); }

}  // namespace

// Relies on group ids that only grow: ids 5, 5, 6 give true, false, true, and a late hit of group
// 5 then gives false. Real ids start at 1, so the first attack passes the initial 0.
bool once_per_attack_group::consume(int in_attack_group_id) {
    if (in_attack_group_id <= unit_fight_data::ATTACK_GROUP_ID_NONE) return true;
    if (in_attack_group_id <= last_id_) return false;
    last_id_ = in_attack_group_id;
    return true;
}

void unit_data::set_table_info(const unit_local_data& in_row, int in_unit_sub_type) {
    name = in_row.name();
    name_sub_type = in_row.name_sub_type;
    unit_sub_type = in_unit_sub_type;
    bullet_info_list = in_row.base_stat.bullet_info_list;
}

void unit_data::reset() {
    target_id = -1;
    reset_shield_timed();
    hp_max_add_battle_start_activated = false;
}

// Countdown ids start again at 0, so an old id would cancel another entry in the next fight.
void unit_data::reset_cooltime_id_dic() {
    running_buffs_.clear();
    atk_speed_add_battle_start_buff_id = -1;
    atk_add_all_battle_start_times_buff_id = -1;
    atk_add_soldier_battle_start_times_buff_id = -1;
    atk_add_random_battle_start_buff_id = -1;
    atk_speed_add_battle_start_count = 0;
}

// ---- attack groups and stacks

bool unit_data::consume_damage_add_once_after_attack_multi_pending(int in_attack_group_id) {
    int& earned_by = damage_add_once_after_attack_multi_pending_group_id;
    // With a bonus earned by group 7, the other hits of 7 leave it in place and the first hit of 8
    // spends it. A hit without a group differs from 7 too, so it also spends the bonus.
    if (earned_by == ATTACK_GROUP_ID_NONE || earned_by == in_attack_group_id) return false;
    earned_by = ATTACK_GROUP_ID_NONE;
    return true;
}

int unit_fight_data::update_same_target_attack_stack(int in_target_id) {
    const bool is_same = std::exchange(last_attack_target_id_, in_target_id) == in_target_id;
    same_target_attack_stack_ =
        is_same ? std::min(same_target_attack_stack_ + 1, SAME_TARGET_ATTACK_STACK_MAX) : 0;
    return same_target_attack_stack_;
}

// Each target keeps its own count, so targets A, A, B, A give 0, 1, 0, 2, where the other form
// gives 0, 1, 0, 0. The list grows by one entry per target until battle_start replaces it.
int unit_fight_data::update_same_target_attack_stack_no_reset(int in_target_id) {
    for (auto& [target_id, stack] : same_target_attack_stack_dic_) {
        if (target_id == in_target_id) return stack = std::min(stack + 1, SAME_TARGET_ATTACK_STACK_MAX);
    }
    same_target_attack_stack_dic_.emplace_back(in_target_id, 0);
    return 0;
}

// ---- what running buffs changed

bool unit_data::set_poison_damage(int in_id, BBNumber in_damage_per_sec, unit* in_unit_from) {
    if (in_damage_per_sec.IsZeroOrBelow()) return false;
    // Without a maker, one stored earlier under this id stays.
    if (in_unit_from) set(in_id, &running_buff::poison_maker, in_unit_from);
    return set(in_id, &running_buff::poison_damage, BBNumber::Ceiling(in_damage_per_sec));
}

bool unit_data::remove_poison_damage(int in_id) {
    // Each call looks the record up again, since the one before may have erased it.
    remove(in_id, &running_buff::poison_maker);
    remove(in_id, &running_buff::poison_explosion_damage);
    return remove(in_id, &running_buff::poison_damage);
}

bool unit_data::set_poison_explosion_damage(int in_id, BBNumber in_damage) {
    return !in_damage.IsZeroOrBelow() &&
           set(in_id, &running_buff::poison_explosion_damage, BBNumber::Ceiling(in_damage));
}

std::optional<BBNumber> unit_data::consume_poison_explosion_damage(int in_id) {
    const auto damage = get(in_id, &running_buff::poison_explosion_damage);
    remove(in_id, &running_buff::poison_explosion_damage);
    return damage;
}

// 16 bits of buff index, 16 of source id + 1, 32 of maker id + 1.
int64_t unit_data::make_dot_key(buff_index in_buff_index, int in_maker_unit_id, int in_source_id) {
    // The casts cut each part to its own width, so a negative id can't spill into its neighbours.
    // The + 1 turns an id of -1 into 0: buff 5, source -1 and maker 2 are stored as 5, 0 and 3.
    const uint64_t buff = static_cast<uint16_t>(in_buff_index);
    const uint64_t source = static_cast<uint16_t>(in_source_id + 1);
    const uint64_t maker = static_cast<uint32_t>(in_maker_unit_id + 1);
    return static_cast<int64_t>(buff << DOT_KEY_BUFF_SHIFT | source << DOT_KEY_SOURCE_SHIFT | maker);
}

bool unit_data::set_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id,
                                 int in_id) {
    if (in_buff_index == buff_index::NONE || in_id < 0) return false;
    // Clears the key on its previous holder, so a key belongs to one record at most. The old
    // record's other fields stay, and an id of -1 matches nothing.
    remove_dot_instance(get_dot_instance(in_buff_index, in_maker_unit_id, in_source_id));
    return set(in_id, &running_buff::dot_key, make_dot_key(in_buff_index, in_maker_unit_id, in_source_id));
}

int unit_data::get_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id) const {
    const std::optional key = make_dot_key(in_buff_index, in_maker_unit_id, in_source_id);
    const auto buff = std::ranges::find(running_buffs_, key, &running_buff::dot_key);
    return buff == running_buffs_.end() ? -1 : buff->cooltime_id;
}

bool unit_data::has_dot_instance(buff_index in_buff_index) const {
    return std::ranges::any_of(running_buffs_, [&](const running_buff& buff) {
        return buff.dot_key && *buff.dot_key >> DOT_KEY_BUFF_SHIFT == static_cast<int>(in_buff_index);
    });
}

bool unit_data::set_atk_speed_sub(int in_id, float in_ratio) {
    return in_ratio > 0 && set(in_id, &running_buff::atk_speed_sub, in_ratio);
}

float unit_data::atk_speed_sub_multiply() const {
    float product = 1;
    for (const running_buff& buff : running_buffs_) product *= 1 + buff.atk_speed_sub;
    return product;
}

bool unit_data::set_damage_add(int in_id, float in_ratio) {
    return in_ratio > 0 && set(in_id, &running_buff::damage_add, in_ratio);
}

float unit_data::damage_add_ratio() const {
    float sum = 0;
    for (const running_buff& buff : running_buffs_) sum += buff.damage_add;
    return sum;
}

bool unit_data::set_heal_receive_sub(int in_id, float in_ratio) {
    return in_ratio > 0 && set(in_id, &running_buff::heal_receive_sub, in_ratio);
}

float unit_data::heal_receive_multiply() const {
    float product = 1;
    // Ratios 0.3 and 0.5 leave 0.7 * 0.5 = 0.35. A single ratio of 1.2 gives -0.2, which the clamp
    // raises to 0.
    for (const running_buff& buff : running_buffs_) product *= 1 - buff.heal_receive_sub;
    return std::max(product, 0.0f);
}

// ---- timed shields

bool unit_data::add_shield_timed(BBNumber in_value, float in_duration) {
    if (in_duration <= 0 || in_value.IsZeroOrBelow()) return false;
    shield_timed_list_.push_back({in_value, in_duration});
    return true;
}

BBNumber unit_data::consume_shield_timed(BBNumber in_value) {
    if (shield_timed_list_.empty() || in_value.IsZeroOrBelow()) return 0;
    // Parts of 30 for 2 seconds and 50 for 5 seconds, hit for 60, lose 30 each, which leaves 20 in
    // the second. A hit of 100 returns 80, the sum of both parts.
    std::ranges::sort(shield_timed_list_, {}, &unit_shield_timed_info::remain_sec);
    BBNumber left = in_value;
    for (auto& part : shield_timed_list_) {
        const BBNumber taken = BBNumber::Min(part.value, left);
        part.value -= taken;
        left -= taken;
    }
    std::erase_if(shield_timed_list_, is_shield_part_spent);
    return in_value - left;
}

BBNumber unit_data::update_shield_timed(float in_time_elapsed) {
    BBNumber expired;
    if (in_time_elapsed <= 0) return expired;
    for (auto& part : shield_timed_list_) {
        part.remain_sec -= in_time_elapsed;
        // Zeroing the value marks the part for the erase below, while its amount joins what the
        // caller must take off the unit's shield.
        if (part.remain_sec <= 0) expired += std::exchange(part.value, BBNumber::Zero);
    }
    std::erase_if(shield_timed_list_, is_shield_part_spent);
    return expired;
}

}  // namespace ns_unit

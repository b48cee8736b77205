#include "game/battle/units/unit_data.h"

#include <algorithm>

#include "game/battle/units/unit.h"

namespace ns_unit {

namespace {

constexpr int DOT_KEY_BUFF_SHIFT = 48;
constexpr int DOT_KEY_SOURCE_SHIFT = 32;

template <class Map, class Key>
auto* entry_find(Map& in_map, Key in_key) {
    auto found = std::ranges::find(in_map, in_key, [](const auto& entry) { return entry.first; });
    return found == in_map.end() ? nullptr : &found->second;
}

template <class Map, class Key>
auto entry_get(const Map& in_map, Key in_key) {
    const auto* found = entry_find(in_map, in_key);
    return found ? std::optional(*found) : std::nullopt;
}

template <class Map, class Key, class Value>
void entry_set(Map& inout_map, Key in_key, Value in_value) {
    if (auto* found = entry_find(inout_map, in_key))
        *found = in_value;
    else
        inout_map.emplace_back(in_key, in_value);
}

template <class Map, class Value>
bool entry_set_positive(Map& inout_map, int in_cooltime_id, Value in_value) {
    if (in_cooltime_id < 0 || in_value <= Value()) return false;
    entry_set(inout_map, in_cooltime_id, in_value);
    return true;
}

template <class Map>
bool entry_remove(Map& inout_map, int in_key) {
    return std::erase_if(inout_map, [&](const auto& entry) { return entry.first == in_key; }) > 0;
}

bool is_shield_part_spent(const unit_shield_timed_info& in_part) { return in_part.value.IsZeroOrBelow(); }

}  // namespace

bool once_per_attack_group::consume(int in_attack_group_id) {
    if (in_attack_group_id <= unit_data::ATTACK_GROUP_ID_NONE) return true;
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

    atk_speed_add_battle_start_buff_id = -1;
    atk_add_all_battle_start_times_buff_id = -1;
    atk_add_soldier_battle_start_times_buff_id = -1;
    atk_add_random_battle_start_buff_id = -1;
    atk_speed_add_battle_start_count = 0;
    hp_max_add_battle_start_activated = false;
}

void unit_data::battle_start() {
    skill_use_count = 0;
    shield_add_if_hp_low_used = false;
    atk_cooltime_sub_after_attack_multi_applied = false;

    damage_add_if_enemy_kill_pending = {};
    damage_add_once_after_hurt_pending = {};
    damage_add_once_after_dodge_pending = {};
    critical_bonus_after_dodge_pending = {};
    dodge_next_hit_pending = {};
    atk_cooltime_sub_once_pending = {};
    atk_cooltime_sub_after_enemy_kill_pending = {};
    damage_add_once_after_attack_multi_pending_group_id = ATTACK_GROUP_ID_NONE;

    attack_group_id_seq_ = ATTACK_GROUP_ID_NONE;
    attack_group_main_target = {};
    atk_cooltime_sub_after_enemy_kill_immediate_slot = {};

    last_attack_target_id_ = -1;
    same_target_attack_stack_ = 0;
    same_target_attack_stack_dic_.clear();
}

// ---- attack groups and stacks

bool unit_data::consume_damage_add_once_after_attack_multi_pending(int in_attack_group_id) {
    int& earned_by = damage_add_once_after_attack_multi_pending_group_id;
    if (earned_by == ATTACK_GROUP_ID_NONE || earned_by == in_attack_group_id) return false;
    earned_by = ATTACK_GROUP_ID_NONE;
    return true;
}

int unit_data::update_same_target_attack_stack(int in_target_id) {
    const bool is_same = std::exchange(last_attack_target_id_, in_target_id) == in_target_id;
    same_target_attack_stack_ =
        is_same ? std::min(same_target_attack_stack_ + 1, SAME_TARGET_ATTACK_STACK_MAX) : 0;
    return same_target_attack_stack_;
}

int unit_data::update_same_target_attack_stack_no_reset(int in_target_id) {
    const auto last = entry_get(same_target_attack_stack_dic_, in_target_id);
    const int stack = last ? std::min(*last + 1, SAME_TARGET_ATTACK_STACK_MAX) : 0;
    entry_set(same_target_attack_stack_dic_, in_target_id, stack);
    return stack;
}

// ---- damage over time

bool unit_data::set_poison_damage(int in_cooltime_id, BBNumber in_damage_per_sec, unit* in_unit_from) {
    if (!entry_set_positive(poison_damage_dic_, in_cooltime_id, BBNumber::Ceiling(in_damage_per_sec)))
        return false;
    if (in_unit_from) entry_set(poison_maker_dic_, in_cooltime_id, in_unit_from);
    return true;
}

std::optional<BBNumber> unit_data::get_poison_damage(int in_cooltime_id) const {
    return entry_get(poison_damage_dic_, in_cooltime_id);
}

unit* unit_data::get_poison_maker(int in_cooltime_id) const {
    const auto* maker = entry_find(poison_maker_dic_, in_cooltime_id);
    return maker ? maker->get() : nullptr;
}

bool unit_data::remove_poison_damage(int in_cooltime_id) {
    entry_remove(poison_maker_dic_, in_cooltime_id);
    entry_remove(poison_explosion_damage_dic_, in_cooltime_id);
    return entry_remove(poison_damage_dic_, in_cooltime_id);
}

bool unit_data::set_poison_explosion_damage(int in_cooltime_id, BBNumber in_damage) {
    return entry_set_positive(poison_explosion_damage_dic_, in_cooltime_id, BBNumber::Ceiling(in_damage));
}

std::optional<BBNumber> unit_data::consume_poison_explosion_damage(int in_cooltime_id) {
    const auto damage = entry_get(poison_explosion_damage_dic_, in_cooltime_id);
    entry_remove(poison_explosion_damage_dic_, in_cooltime_id);
    return damage;
}

// 16 bits of buff index, 16 of source id + 1, 32 of maker id + 1.
int64_t unit_data::make_dot_key(buff_index in_buff_index, int in_maker_unit_id, int in_source_id) {
    const uint64_t buff = static_cast<uint16_t>(in_buff_index);
    const uint64_t source = static_cast<uint16_t>(in_source_id + 1);
    const uint64_t maker = static_cast<uint32_t>(in_maker_unit_id + 1);
    return static_cast<int64_t>(buff << DOT_KEY_BUFF_SHIFT | source << DOT_KEY_SOURCE_SHIFT | maker);
}

bool unit_data::set_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id,
                                 int in_cooltime_id) {
    if (in_buff_index == buff_index::NONE || in_cooltime_id < 0) return false;
    entry_set(dot_instance_dic_, make_dot_key(in_buff_index, in_maker_unit_id, in_source_id), in_cooltime_id);
    return true;
}

int unit_data::get_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id) const {
    return entry_get(dot_instance_dic_, make_dot_key(in_buff_index, in_maker_unit_id, in_source_id))
        .value_or(-1);
}

bool unit_data::remove_dot_instance(int in_cooltime_id) {
    auto found =
        std::ranges::find(dot_instance_dic_, in_cooltime_id, [](auto& entry) { return entry.second; });
    if (found == dot_instance_dic_.end()) return false;
    dot_instance_dic_.erase(found);
    return true;
}

bool unit_data::has_dot_instance(buff_index in_buff_index) const {
    return std::ranges::any_of(dot_instance_dic_, [&](const auto& entry) {
        return entry.first >> DOT_KEY_BUFF_SHIFT == static_cast<int>(in_buff_index);
    });
}

// ---- ratios of running buffs

bool unit_data::set_atk_speed_sub(int in_cooltime_id, float in_ratio) {
    return entry_set_positive(atk_speed_sub_dic_, in_cooltime_id, in_ratio);
}

bool unit_data::remove_atk_speed_sub(int in_cooltime_id) {
    return entry_remove(atk_speed_sub_dic_, in_cooltime_id);
}

float unit_data::atk_speed_sub_multiply() const {
    float product = 1;
    for (auto [id, ratio] : atk_speed_sub_dic_) product *= 1 + ratio;
    return product;
}

bool unit_data::set_damage_add(int in_cooltime_id, float in_ratio) {
    return entry_set_positive(damage_add_dic_, in_cooltime_id, in_ratio);
}

bool unit_data::remove_damage_add(int in_cooltime_id) {
    return entry_remove(damage_add_dic_, in_cooltime_id);
}

float unit_data::damage_add_ratio() const {
    float sum = 0;
    for (auto [id, ratio] : damage_add_dic_) sum += ratio;
    return sum;
}

bool unit_data::set_heal_receive_sub(int in_cooltime_id, float in_ratio) {
    return entry_set_positive(heal_receive_sub_dic_, in_cooltime_id, in_ratio);
}

bool unit_data::remove_heal_receive_sub(int in_cooltime_id) {
    return entry_remove(heal_receive_sub_dic_, in_cooltime_id);
}

float unit_data::heal_receive_multiply() const {
    float product = 1;
    for (auto [id, ratio] : heal_receive_sub_dic_) product *= 1 - ratio;
    return std::max(product, 0.0f);
}

bool unit_data::set_buff_ratio(int in_cooltime_id, float in_ratio) {
    if (in_cooltime_id < 0) return false;
    entry_set(buff_ratio_dic_, in_cooltime_id, in_ratio);
    return true;
}

std::optional<float> unit_data::get_buff_ratio(int in_cooltime_id) const {
    return entry_get(buff_ratio_dic_, in_cooltime_id);
}

bool unit_data::remove_buff_ratio(int in_cooltime_id) {
    return entry_remove(buff_ratio_dic_, in_cooltime_id);
}

void unit_data::reset_cooltime_id_dic() {
    poison_damage_dic_.clear();
    poison_maker_dic_.clear();
    poison_explosion_damage_dic_.clear();
    dot_instance_dic_.clear();
    damage_add_dic_.clear();
    heal_receive_sub_dic_.clear();
    atk_speed_sub_dic_.clear();
    buff_ratio_dic_.clear();
}

// ---- timed shields

bool unit_data::add_shield_timed(BBNumber in_value, float in_duration) {
    if (in_duration <= 0 || in_value.IsZeroOrBelow()) return false;
    shield_timed_list_.push_back({in_value, in_duration});
    return true;
}

BBNumber unit_data::consume_shield_timed(BBNumber in_value) {
    if (shield_timed_list_.empty() || in_value.IsZeroOrBelow()) return 0;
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
        if (part.remain_sec <= 0) expired += std::exchange(part.value, BBNumber::Zero);
    }
    std::erase_if(shield_timed_list_, is_shield_part_spent);
    return expired;
}

}  // namespace ns_unit

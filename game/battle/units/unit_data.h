#pragma once
#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/ref.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/units/unit_local_data.h"
#include "game/battle/units/unit_make_data.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {

class unit;

// A bonus that is earned once and spent once.
class pending_flag {
  public:
    void set() { is_set_ = true; }
    bool consume() { return std::exchange(is_set_, false); }
    bool is_set() const { return is_set_; }

  private:
    bool is_set_ = false;
};

// Lets an effect fire once per attack, however many hits the attack has.
class once_per_attack_group {
  public:
    // True for the first hit of a group that is newer than the last one, and always for hits without a group.
    bool consume(int in_attack_group_id);

  private:
    int last_id_ = 0;
};

// One part of a shield that expires.
struct unit_shield_timed_info {
    BBNumber value;
    float remain_sec = 0;
};

// What a unit counts in one fight. Every fight starts with a new one, since the rest of a soldier's data is
// reset only once a floor.
class unit_fight_data {
  public:
    static constexpr int SAME_TARGET_ATTACK_STACK_MAX = 3;
    static constexpr int ATTACK_GROUP_ID_NONE = 0;

    // ---- ability counters
    int skill_use_count = 0;
    bool shield_add_if_hp_low_used = false;
    bool atk_cooltime_sub_after_attack_multi_applied = false;
    once_per_attack_group attack_group_main_target;
    once_per_attack_group atk_cooltime_sub_after_enemy_kill_immediate_slot;

    // 0, 1, 2, 3, 3... against one target. The first form starts over when the target changes.
    int update_same_target_attack_stack(int in_target_id);
    int update_same_target_attack_stack_no_reset(int in_target_id);

  private:
    int last_attack_target_id_ = -1;
    int same_target_attack_stack_ = 0;
    pooled_vector<std::pair<int, int>> same_target_attack_stack_dic_;  // target id, stack
};

// What a unit keeps for one battle besides its stats, HP and countdowns. Plain state without events.
class unit_data : public unit_fight_data {
  public:
    using buff_index = ns_buff::buff_enum::index;

    // ---- identity
    unit_make_data base;  // id, kind, table index, level, team, maker, formation row
    int unit_sub_type = -1;
    std::string name;
    int name_sub_type = 0;
    std::vector<unit_bullet_info> bullet_info_list;

    // Takes the name and the bullet kinds from the unit's table row.
    void set_table_info(const unit_local_data& in_row, int in_unit_sub_type = -1);

    // ---- behaviour
    unit_enum::state_type basic_state = unit_enum::state_type::NONE;  // where it returns between actions
    int target_id = -1;                                               // in the opposing team
    bool need_update_cooltime = false;                                // whether countdowns run in this frame
    bool did_init = false;
    bool did_reset = false;          // until a detailed reset the unit cannot be targeted
    bool did_attack = false;         // set by the scene object: the current attack has delivered its hit
    bool is_attack_ani_ing = false;  // set by the scene object
    float attack_cooltime_view = 0;  // seconds of the attack interval that was started last

    // Shared by all hits of one attack. It isn't used again in a later fight, where an earned bonus may wait.
    int make_attack_group_id() { return ++attack_group_id_seq_; }

    // ---- battle-start buffs: the countdown id of each, kept when it has run out; -1 for none
    int atk_speed_add_battle_start_buff_id = -1;
    int atk_add_all_battle_start_times_buff_id = -1;
    int atk_add_soldier_battle_start_times_buff_id = -1;
    int atk_add_random_battle_start_buff_id = -1;
    int atk_speed_add_battle_start_count = 0;  // attacks left on the attack speed buff
    bool hp_max_add_battle_start_activated = false;

    // ---- one-shot bonuses: what the last blow of a fight earned is spent in the next one
    pending_flag damage_add_if_enemy_kill_pending;
    pending_flag damage_add_once_after_hurt_pending;
    pending_flag damage_add_once_after_dodge_pending;
    pending_flag critical_bonus_after_dodge_pending;
    pending_flag dodge_next_hit_pending;
    pending_flag atk_cooltime_sub_once_pending;
    pending_flag atk_cooltime_sub_after_enemy_kill_pending;
    int damage_add_once_after_attack_multi_pending_group_id = ATTACK_GROUP_ID_NONE;
    // The bonus that an area attack earned is spent on a hit of a different attack.
    bool consume_damage_add_once_after_attack_multi_pending(int in_attack_group_id);

    float hurt_reduce_single_target_ratio = 0;  // read it through the unit, which checks its countdown

    // ---- what running buffs changed, by countdown id
    // A setter refuses a negative id, and (except set_buff_ratio) an amount that is not above zero.
    bool set_poison_damage(int in_id, BBNumber in_damage_per_sec, unit* in_unit_from);
    std::optional<BBNumber> get_poison_damage(int in_id) const {
        return get(in_id, &running_buff::poison_damage);
    }
    unit* get_poison_maker(int in_id) const { return get(in_id, &running_buff::poison_maker).get(); }
    bool remove_poison_damage(int in_id);  // with its maker and explosion
    bool set_poison_explosion_damage(int in_id, BBNumber in_damage);
    std::optional<BBNumber> consume_poison_explosion_damage(int in_id);

    // A unit carries one instance of a damage-over-time buff per maker and source.
    bool set_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id, int in_id);
    int get_dot_instance(buff_index in_buff_index, int in_maker_unit_id, int in_source_id) const;  // id or -1
    bool remove_dot_instance(int in_id) { return remove(in_id, &running_buff::dot_key); }
    bool has_dot_instance(buff_index in_buff_index) const;
    static int64_t make_dot_key(buff_index in_buff_index, int in_maker_unit_id, int in_source_id);

    bool set_atk_speed_sub(int in_id, float in_ratio);
    bool remove_atk_speed_sub(int in_id) { return remove(in_id, &running_buff::atk_speed_sub); }
    float atk_speed_sub_multiply() const;  // product of (1 + ratio)
    bool set_damage_add(int in_id, float in_ratio);
    bool remove_damage_add(int in_id) { return remove(in_id, &running_buff::damage_add); }
    float damage_add_ratio() const;  // sum: how much more damage the unit takes
    bool set_heal_receive_sub(int in_id, float in_ratio);
    bool remove_heal_receive_sub(int in_id) { return remove(in_id, &running_buff::heal_receive_sub); }
    float heal_receive_multiply() const;  // product of (1 - ratio), at least 0
    // For the buff icons.
    bool set_buff_ratio(int in_id, float in_ratio) { return set(in_id, &running_buff::ratio, in_ratio); }
    float get_buff_ratio(int in_id) const { return get(in_id, &running_buff::ratio); }
    bool remove_buff_ratio(int in_id) { return remove(in_id, &running_buff::ratio); }
    void reset_cooltime_id_dic();  // drops all of the above, and the battle-start buffs

    // ---- timed shields
    bool add_shield_timed(BBNumber in_value, float in_duration);
    BBNumber consume_shield_timed(BBNumber in_value);     // soonest to expire first; returns what it took
    BBNumber update_shield_timed(float in_time_elapsed);  // returns what expired
    void reset_shield_timed() { shield_timed_list_.clear(); }
    int shield_timed_count() const { return static_cast<int>(shield_timed_list_.size()); }

    void reset();  // clears the target, timed shields and the battle-start HP bonus
    void battle_start() { static_cast<unit_fight_data&>(*this) = {}; }

  private:
    // What one buff changed. The fields that it left alone are empty.
    struct running_buff {
        int cooltime_id = -1;
        float ratio = 0;
        float damage_add = 0;
        float heal_receive_sub = 0;
        float atk_speed_sub = 0;
        std::optional<BBNumber> poison_damage;
        std::optional<BBNumber> poison_explosion_damage;
        ref<unit> poison_maker;
        std::optional<int64_t> dot_key;

        bool operator==(const running_buff&) const = default;
    };

    template <class Value>
    Value get(int in_id, Value running_buff::* in_field) const {
        const auto buff = std::ranges::find(running_buffs_, in_id, &running_buff::cooltime_id);
        return buff == running_buffs_.end() ? Value() : (*buff).*in_field;
    }
    template <class Value>
    bool set(int in_id, Value running_buff::* in_field, std::type_identity_t<Value> in_value) {
        if (in_id < 0) return false;
        auto buff = std::ranges::find(running_buffs_, in_id, &running_buff::cooltime_id);
        if (buff == running_buffs_.end()) buff = running_buffs_.insert(buff, {.cooltime_id = in_id});
        (*buff).*in_field = in_value;
        return true;
    }
    // Empties the field, and drops a record that has nothing left in it.
    template <class Value>
    bool remove(int in_id, Value running_buff::* in_field) {
        const auto buff = std::ranges::find(running_buffs_, in_id, &running_buff::cooltime_id);
        if (buff == running_buffs_.end()) return false;
        const bool did_remove = std::exchange((*buff).*in_field, Value()) != Value();
        if (*buff == running_buff{.cooltime_id = in_id}) running_buffs_.erase(buff);
        return did_remove;
    }

    int attack_group_id_seq_ = ATTACK_GROUP_ID_NONE;
    pooled_vector<running_buff> running_buffs_;
    std::vector<unit_shield_timed_info> shield_timed_list_;
};

}  // namespace ns_unit

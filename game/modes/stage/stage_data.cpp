/*
 * Reads the tables of stages, mazes and event rooms, and derives clear rewards and event floors
 * from them. Each fields() ties a short column key to a member, so a key has to match its table
 * exactly. The two reward lists share make_clear_rewards() and differ only in whether the player's
 * abilities are applied, and make_floor_candidate_list() turns an event room's limits into
 * separate floors.
 */
#include "game/modes/stage/stage_data.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"

namespace ns_stage {

namespace {

using ns_reward::reward_data;
using goods_type = ns_goods::goods_enum::goods_type;

// Columns that older tables carry and no rule uses.
void skip_columns(archive& a, std::initializer_list<std::string_view> in_names) {
    // One variable takes the value of each named column in turn, and is then dropped.
    int unused = 0;
    for (std::string_view name : in_names) a(name, unused);
}

std::vector<reward_data> make_clear_rewards(const stage_data& in_stage, bool in_is_using_buff) {
    struct column {
        goods_type goods;
        int amount;
        // NONE marks a good that no ability raises, so only the gold and soldier experience rows
        // name one.
        ability_index bonus = ability_index::NONE;
    };
    // The order of the rows is the order of the returned rewards.
    const column columns[] = {
        {goods_type::GOLD, in_stage.reward_gold, ability_index::GOLD_ADD},
        {goods_type::SOLDIER_EXP, in_stage.reward_exp, ability_index::SOLDIER_EXP_ADD},
        {goods_type::PICK_KEY_BACKPACK_CARD, in_stage.reward_pick_key_backpack_card},
        {goods_type::TALENT_CRYSTAL, in_stage.reward_talent_crystal},
        {goods_type::EQUIPMENT_HERO_LEVELUP_RANDOM, in_stage.reward_equipment_hero_levelup_random},
        {goods_type::JEWEL_BOX, in_stage.reward_jewel_box},
        {goods_type::RUBY, in_stage.reward_ruby}};

    std::vector<reward_data> rewards;
    for (const column& each : columns) {
        // A column of zero or less yields no entry. With gold 100, experience 0 and ruby 5, the
        // list holds gold and then ruby.
        if (each.amount <= 0) continue;
        // The ability works on this copy, so the amount read from the table stays as it was.
        BBNumber amount = each.amount;
        if (in_is_using_buff && each.bonus != ability_index::NONE)
            ns_ability::util_operation::calc_operation_real(each.bonus, amount);
        rewards.emplace_back(each.goods, amount);
    }
    return rewards;
}

}  // namespace

void stage_data::fields(archive& a) {
    a("id", id);
    a("st", stage);
    a("ct", chapter);
    a("ct_st", stage_in_chapter);
    a("fd", food);
    a("fd_f", food_floor);
    a("fd_k", food_kill);
    a("rw_g", reward_gold);
    a("rw_e", reward_exp);
    a("rw_bp", reward_pick_key_backpack_card);
    a("rw_tc", reward_talent_crystal);
    a("rw_b", reward_equipment_hero_levelup_random);
    a("rw_j", reward_jewel_box);
    a("rw_r", reward_ruby);
    a("rw_t_g", reward_per_hour_gold);
    a("rw_t_e", reward_per_hour_exp);
    a("rw_t_bp", reward_per_hour_pick_key_backpack_card);
    a("rw_t_tc", reward_per_hour_talent_crystal);
    a("rw_t_b", reward_per_hour_equipment_hero_levelup_random);
    a("rw_t_j", reward_hour_jewel_box);
    a("rw_t_r", reward_per_hour_ruby);
    skip_columns(a, {"ft_ct", "bl_ct"});
}

// The abilities are applied anew on each call, so the amounts can differ from one call to the
// next.
std::vector<reward_data> stage_data::reward_list() const { return make_clear_rewards(*this, true); }

// These are the bare table amounts, whatever abilities the player has.
std::vector<reward_data> stage_data::reward_list_default() const { return make_clear_rewards(*this, false); }

void stage_data_maze::fields(archive& a) {
    a("id", id);
    a("fl", floor);
    a("sz_x", size_x);
    a("sz_y", size_y);
    a("du_lv", dual_lv);
    a("bs_lv", boss_lv);
    a("mt_1_lv", monster_1_lv);
    a("mt_1_ct", monster_1_count);
    a("mt_2_ct", monster_2_count);
    a("of_mt_a", offset_monster_atk);
    a("of_mt_h", offset_monster_hp);
    a("of_bs_a", offset_boss_atk);
    a("of_bs_h", offset_boss_hp);
    a("ct_mn", obj_chest_count_min);
    a("ct_mx", obj_chest_count_max);
    a("tr_mn", obj_trap_count_min);
    a("tr_mx", obj_trap_count_max);
    a("sh_mn", obj_shrine_count_min);
    a("sh_mx", obj_shrine_count_max);
    // Of the second monster only the count is kept; its level is among the columns skipped here.
    skip_columns(a, {"bs_pl", "mt_1_pl", "mt_2_lv", "mt_2_pl", "ft_al", "bl_al"});
}

void stage_data_event_room::fields(archive& a) {
    a("fl", floor_total);
    a("bd", band);
    a("fl_mn", floor_min);
    a("fl_mx", floor_max);
    // These two keys are kept here, whereas stage_data skips columns of the same names.
    a("bl_ct", bless_count);
    a("ft_ct", fate_count);
}

std::vector<int> stage_data_event_room::make_floor_candidate_list() const {
    std::vector<int> floors;
    // Floors count from 1, so a smaller floor_min gives no candidates at all.
    if (floor_min < 1) return floors;
    // The last floor of the stage is left out. With floor_total 10, floor_min 8 and floor_max 12,
    // last is 9 and the list is 8, 9. A floor_total below 1 sets no cap, so floor_max applies as
    // it stands.
    const int last = floor_total >= 1 ? std::min(floor_max, floor_total - 1) : floor_max;
    // When floor_min lies above last the loop does not run. A floor_total of 1 makes last at most
    // 0, so the list is empty.
    for (int floor = floor_min; floor <= last; ++floor) floors.push_back(floor);
    return floors;
}

}  // namespace ns_stage

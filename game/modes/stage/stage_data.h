#pragma once
#include "game/economy/rewards/reward_data.h"

class archive;

namespace ns_stage {

// A row of the table "stage": one stage, with its food, its clear rewards and its idle rewards.
struct stage_data {
    int id = -1;     // the key of its floors in "stage_maze"
    int stage = -1;  // counted over all chapters, from 1
    int chapter = -1;
    int stage_in_chapter = -1;
    int food = -1;        // at the start of a run
    int food_floor = -1;  // per climb
    int food_kill = -1;   // per won battle

    int reward_gold = -1;
    int reward_exp = -1;
    int reward_pick_key_backpack_card = -1;
    int reward_talent_crystal = -1;
    int reward_equipment_hero_levelup_random = -1;
    int reward_jewel_box = -1;
    int reward_ruby = -1;

    int64_t reward_per_hour_gold = -1;
    int64_t reward_per_hour_exp = -1;
    int64_t reward_per_hour_pick_key_backpack_card = -1;
    int64_t reward_per_hour_talent_crystal = -1;
    int64_t reward_per_hour_equipment_hero_levelup_random = -1;
    float reward_hour_jewel_box = 0;
    int64_t reward_per_hour_ruby = -1;

    void fields(archive& a);

    std::vector<ns_reward::reward_data> reward_list() const;  // with the player's gold and experience bonuses
    std::vector<ns_reward::reward_data> reward_list_default() const;
};

// A row of the table "stage_maze": one floor of one stage.
struct stage_data_maze {
    int id = -1;
    int floor = -1;    // from 1; the highest one of an id is the boss floor
    int size_x = -1;   // columns
    int size_y = -1;   // rows
    int dual_lv = -1;  // the monsters' level in damage formulas, when above 0
    int boss_lv = -1;
    int monster_1_lv = -1;
    int monster_1_count = -1;  // the two counts add up to the number of monster cells
    int monster_2_count = -1;
    float offset_monster_atk = 0;  // factors, when above 0; a boss gets both its own and the monsters'
    float offset_monster_hp = 0;
    float offset_boss_atk = 0;
    float offset_boss_hp = 0;
    int obj_chest_count_min = -1;
    int obj_chest_count_max = -1;
    int obj_trap_count_min = -1;
    int obj_trap_count_max = -1;
    int obj_shrine_count_min = -1;
    int obj_shrine_count_max = -1;

    void fields(archive& a);
};

// A row of the table "stage_event_room": a band of floors that gets one merchant, and blessings and destiny
// cards.
struct stage_data_event_room {
    int floor_total = -1;  // the row applies to stages with this many floors
    int band = -1;
    int floor_min = -1;
    int floor_max = -1;
    int bless_count = 0;
    int fate_count = 0;

    void fields(archive& a);

    bool is_valid() const { return floor_total > 0 && floor_min > 0 && floor_max >= floor_min; }
    std::vector<int> make_floor_candidate_list() const;  // ascending, without the boss floor
};

}  // namespace ns_stage

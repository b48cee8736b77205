#pragma once
#include <cstdint>

namespace ns_record {

// A summary of a player's progress, for comparing two saves and showing them to the player. Only the
// fields that make_record_data sets are used.
struct record_brief_data {
    int64_t dia_total = 0;
    int play_time = 0;  // seconds
    int stage_last = 0;
    int ad_watch_count = 0;
    int awakening_ability_make_count = 0;
    int constellation_levelup_count = 0;
    int carnival_mileage = 0;
    int dungeon_ad_play_count = 0;
    int dungeon_awakening_play_count = 0;
    int dungeon_vell_play_count = 0;
    int dungeon_day_play_count = 0;
    int dungeon_ordeal_play_count = 0;
    int equipment_total_count = 0;
    int hero_lv = 0;
    int hero_growth_lv_total = 0;
    int mission_daily_take_count_total = 0;
    int mission_repeat_lv_total = 0;
    int64_t pick_count_total = 0;
    int64_t pick_key_total = 0;
    int profile_count = 0;
    int quest_index = 0;
    int roulette_spin_count_total = 0;
    int shop_buy_count_total = 0;
    int skin_count = 0;
    int soldier_add_count_total = 0;
    int trophy_lv_total = 0;
    int tutorial_count = 0;
};

}  // namespace ns_record

#pragma once

#include <array>
#include <vector>

#include "game/backpack/model/backpack_fwd.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_shop_equipment {

using tier_percents = std::array<float, equipment_enum::TIER_MAX + 1>;  // need not add up to 100

// The tier odds on a range of floors in a band of stages; in the arena's table, in a range of rounds.
struct shop_equipment_pool_data {
    int stage_min = 1;
    int stage_max = 999;
    int floor_min = -1;
    int floor_max = -1;
    tier_percents percents{};

    void fields(archive& a);
    bool is_exist_stage(int in_stage) const { return stage_min <= in_stage && in_stage <= stage_max; }
    bool is_exist_floor(int in_floor) const {
        return in_floor >= 1 && floor_min <= in_floor && in_floor <= floor_max;
    }
};

// An offer that the shop of one floor always shows.
struct first_entry_slot_data {
    int index = -1;
    int stage = -1;
    int floor = -1;
    int slot = 1;  // its place among the offers, from 1
    equipment_enum::type type = equipment_enum::type::NONE;
    int tier = -1;
    int compose_lv = 0;   // unused: every offer is sold at level 0
    int price_sheet = 0;  // run coins; 0: the normal price
    bool is_repeat = false;

    void fields(archive& a);
    bool is_valid() const;
};

// A row of the table "shop_equipment". No rule reads it; refresh prices follow util_price.
struct shop_equipment_data {
    int pool_id = -1;
    int floor_min = -1;
    int floor_max = -1;
    int refresh_cost = -1;

    void fields(archive& a);
};

// In all these tables the first matching row wins.
class local_data_pool : public manager<local_data_pool>,
                        public local_json_data::local_data_abstract<shop_equipment_pool_data> {
  public:
    local_data_pool() : local_data_abstract("shop_equipment_pool") {}

    const shop_equipment_pool_data* get_data_using_floor(int in_floor, int in_stage) const;
    const shop_equipment_pool_data* get_data_using_floor_band_last(int in_floor) const;
    std::vector<const shop_equipment_pool_data*> get_data_list_using_stage(int in_stage) const;  // by floor
    int stage_band_last() const;  // the first stage of the last band; -1 for an empty table
};

class local_data_pool_pvp : public manager<local_data_pool_pvp>,
                            public local_json_data::local_data_abstract<shop_equipment_pool_data> {
  public:
    local_data_pool_pvp() : local_data_abstract("shop_equipment_pool_pvp") {}

    const shop_equipment_pool_data* get_data_using_round(int in_round) const;
    std::vector<const shop_equipment_pool_data*> get_data_list() const;  // by round
};

class local_data_first_entry : public manager<local_data_first_entry>,
                               public local_json_data::local_data_abstract<first_entry_slot_data> {
  public:
    local_data_first_entry() : local_data_abstract("shop_first_entry_slot") {}

    const first_entry_slot_data* find(int in_stage, int in_floor) const;

  private:
    std::optional<first_entry_slot_data> make_data(first_entry_slot_data& in_row) override;
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<shop_equipment_data> {
  public:
    local_data() : local_data_abstract("shop_equipment") {}

    const shop_equipment_data* get_data_using_pool(int in_pool_id, int in_floor) const;
};

}  // namespace ns_shop_equipment

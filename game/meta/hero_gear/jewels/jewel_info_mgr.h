#pragma once
#include <span>

#include "game/core/containers/data_struct.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"
#include "game/save/team_saved.h"

namespace ns_jewel {

// A lock keeps every jewel of one id, part and tier out of composing, also those obtained later.
struct jewel_info_lock {
    int id = -1;
    gear_part type = gear_part::NONE;
    jewel_tier tier = jewel_tier::NONE;
    bool is_lock = false;

    void fields(archive& a);
};

// One team's jewels in the order of their arrival, and its locks. A new jewel takes the lowest free index.
class jewel_info_mgr : public ns_save_data::team_saved<jewel_info_mgr> {
  public:
    static constexpr int INVENTORY_SIZE = 1'000'000;

    struct saved_data {
        data_struct<int, jewel_info> items;
        std::vector<jewel_info_lock> lock_list;
        void fields(archive& a);
    };
    void init() override { load_from_save_data({}); }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static jewel_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static const jewel_info* get_item(team_type in_team, int in_inventory_index);

    const data_struct<int, jewel_info>& items() const { return data_.items; }
    int count() const { return data_.items.count(); }
    const jewel_info* get_item(int in_inventory_index) const;
    const jewel_info* get_item(int in_id, gear_part in_part,
                               jewel_tier in_tier) const;  // the oldest valid one

    // False when nothing was added: the table lacks that jewel, or the store is full.
    bool add_item(int in_id, gear_part in_part, jewel_tier in_tier, int in_count = 1);
    bool add_item_using_reward_index(int in_reward_index, int in_count);
    // Sockets are not checked. False when it holds none of them.
    bool remove_items(std::span<const int> in_inventory_indexes);

    bool is_lock(int in_id, gear_part in_part, jewel_tier in_tier) const;
    bool set_lock(int in_id, gear_part in_part, jewel_tier in_tier, bool in_is_lock);
    bool toggle_lock(int in_id, gear_part in_part, jewel_tier in_tier) {
        return set_lock(in_id, in_part, in_tier, !is_lock(in_id, in_part, in_tier));
    }

  private:
    bool add_one(jewel_info in_jewel);
    int make_inventory_index();  // -1 when all are taken

    saved_data data_;
    int first_free_candidate_ = 0;  // every index below it is taken
};

class jewel_info_mgr_my : public ns_save_data::store_of_team<jewel_info_mgr_my, jewel_info_mgr,
                                                             ns_team::team_enum::team_type::MY_TEAM> {};
class jewel_info_mgr_enemy : public ns_save_data::store_of_team<jewel_info_mgr_enemy, jewel_info_mgr,
                                                                ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_jewel

#pragma once
#include "engine/base/block_pool.h"
#include "game/core/containers/data_struct.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/save/team_saved.h"

namespace ns_party {
class party_info;
}

namespace ns_unit::soldier {

// One team's soldier records, in the order in which they were gained. A record is never removed, and pointers
// to it hold until the store is loaded or reset.
class soldier_info_mgr : public ns_save_data::team_saved<soldier_info_mgr> {
  public:
    using item_map = data_struct<int, std::unique_ptr<soldier_info>>;

    struct saved_data {
        item_map items;
        int record_add_count = 0;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static soldier_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static soldier_info* get_item(team_type in_team, int in_index);

    soldier_info* get_item(int in_index) const { return data_.items.get_item(in_index); }
    const item_map& items() const { return data_.items; }
    const std::vector<int>& index_list() const { return data_.items.index_list(); }
    std::vector<soldier_info*> alive_list() const;  // the owned ones
    pooled_vector<const soldier_info*> alive_list(
        const ns_party::party_info& in_lineup) const;  // its members
    int count() const { return data_.items.count(); }
    int live_count() const { return static_cast<int>(alive_list().size()); }
    int get_count_by_grade(soldier_enum::grade in_grade) const;      // of owned soldiers
    int record_add_count() const { return data_.record_add_count; }  // soldiers and pieces ever gained
    void set_record_add_count(int in_count);

    bool is_exist(int in_index) const { return get_item(in_index); }
    bool is_alive(int in_index) const;  // owned
    int get_count(int in_index) const;  // pieces
    bool has_count(int in_index, int in_count) const { return get_count(in_index) >= in_count; }
    int get_star(int in_index) const;  // transcendence

    // These save. Null for an unknown soldier or a count below 1.
    soldier_info* add_item(int in_index, int in_count = 1);  // one for any count; null if it is owned already
    soldier_info* add_piece(int in_index, int in_count);
    bool sub_count(int in_index, int in_count);  // false with too few pieces

    void reset_did_refresh_stat();

  private:
    soldier_info* find_or_add(int in_index);

    saved_data data_;
};

class soldier_info_mgr_my : public ns_save_data::store_of_team<soldier_info_mgr_my, soldier_info_mgr,
                                                               ns_team::team_enum::team_type::MY_TEAM> {
  public:
    // Repairs that run before the game is entered.
    bool check_exception_default();  // gives a player without the default soldier that one; true if it did
    void check_exception();
};

class soldier_info_mgr_enemy : public ns_save_data::store_of_team<soldier_info_mgr_enemy, soldier_info_mgr,
                                                                  ns_team::team_enum::team_type::ENEMY_TEAM> {
};

}  // namespace ns_unit::soldier

#pragma once
#include "game/core/containers/data_struct.h"
#include "game/meta/collections/talents/talent_data.h"
#include "game/save/team_saved.h"

namespace ns_talent {

// The copies that a team owns of one talent.
struct talent_info {
    int id = -1;
    int count = -1;

    const talent_data* data() const { return local_data::instance().get_data(id); }
    int star() const;          // never above the row's maximum, however many copies there are
    int star_max() const;      // 0 without a valid row
    bool is_star_max() const;  // true without a valid row
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;
    void fields(archive& a);
};

// One team's talents, in the order in which it first got them.
class talent_info_mgr : public ns_save_data::team_saved<talent_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, talent_info> items;
        int pick_count = 0;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static talent_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams

    const data_struct<int, talent_info>& items() const { return data_.items; }
    const std::vector<int>& index_list() const { return data_.items.index_list(); }
    const talent_info* get_item(int in_id) const { return data_.items.get_item(in_id); }
    int get_count(int in_id) const;
    int get_star(int in_id) const;
    bool is_star_max(int in_id) const;  // false when it isn't owned
    int get_star_total() const;

    bool add_count(int in_id, int in_count);  // false for a talent that is at its maximum

    int pick_count() const { return data_.pick_count; }
    void set_pick_count(int in_count);

  private:
    saved_data data_;
};

class talent_info_mgr_my : public ns_save_data::store_of_team<talent_info_mgr_my, talent_info_mgr,
                                                              ns_team::team_enum::team_type::MY_TEAM> {};
class talent_info_mgr_enemy : public ns_save_data::store_of_team<talent_info_mgr_enemy, talent_info_mgr,
                                                                 ns_team::team_enum::team_type::ENEMY_TEAM> {
};

}  // namespace ns_talent

#pragma once
#include "game/roster/hero/hero_info.h"
#include "game/save/team_saved.h"

namespace ns_unit::hero {

// Holds one team's hero record. A save may lack the record; the login then resets the player's store.
class hero_info_mgr : public ns_save_data::team_saved<hero_info_mgr> {
  public:
    struct saved_data {
        std::optional<ns_unit::hero::hero_info> hero_info;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static hero_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static ns_unit::hero::hero_info* get_hero(team_type in_team);

    ns_unit::hero::hero_info* hero_info() { return data_.hero_info ? &*data_.hero_info : nullptr; }
    void reset_did_refresh_stat();

  private:
    saved_data data_;
};

class hero_info_mgr_my : public ns_save_data::store_of_team<hero_info_mgr_my, hero_info_mgr,
                                                            ns_team::team_enum::team_type::MY_TEAM> {};
class hero_info_mgr_enemy : public ns_save_data::store_of_team<hero_info_mgr_enemy, hero_info_mgr,
                                                               ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_unit::hero

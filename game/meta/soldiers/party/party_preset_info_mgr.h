#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/save/team_saved.h"

namespace ns_party_preset {

// Which lineup preset one team uses in each battle scene.
class party_preset_info_mgr : public ns_save_data::team_saved<party_preset_info_mgr> {
  public:
    using scene_index = ns_scene::scene_enum::index;

    struct saved_data {
        data_struct<scene_index, int> current_preset_items;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static party_preset_info_mgr* get_info_mgr(team_type in_team);  // the player's for any but the opponent

    // -1 for a scene without lineups. Without a scene: the current battle scene.
    static int get_current_preset(team_type in_team);
    static int get_current_preset(team_type in_team, scene_index in_scene);
    int get_current_preset() const;
    int get_current_preset(scene_index in_scene) const;

    // False when nothing changes, and for a preset of another scene.
    bool set_current_preset(scene_index in_scene, int in_preset, bool in_need_noti);

  private:
    saved_data data_;
};

class party_preset_info_mgr_my
    : public ns_save_data::store_of_team<party_preset_info_mgr_my, party_preset_info_mgr,
                                         ns_team::team_enum::team_type::MY_TEAM> {};
class party_preset_info_mgr_enemy
    : public ns_save_data::store_of_team<party_preset_info_mgr_enemy, party_preset_info_mgr,
                                         ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_party_preset

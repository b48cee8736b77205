#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/core/containers/data_struct.h"
#include "game/save/team_saved.h"

namespace ns_equipment_preset {

// Which preset each battle scene uses, for one team.
class equipment_preset_info_mgr : public ns_save_data::team_saved<equipment_preset_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, int> current_preset_items;  // by the scene's number

        void fields(archive& a);
    };

    static equipment_preset_info_mgr& get_info_mgr(team_type in_team);  // the player's unless ENEMY_TEAM

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    int get_current_preset(scene_enum::index in_scene) const;  // -1 for a scene without a backpack
    int get_current_preset() const;                            // of the current battle scene
    // False when nothing changes or the preset belongs to another scene.
    bool set_current_preset(scene_enum::index in_scene, int in_preset);

  private:
    void repair();

    saved_data data_;
};

class equipment_preset_info_mgr_my
    : public ns_save_data::store_of_team<equipment_preset_info_mgr_my, equipment_preset_info_mgr,
                                         team_type::MY_TEAM> {};

class equipment_preset_info_mgr_enemy
    : public ns_save_data::store_of_team<equipment_preset_info_mgr_enemy, equipment_preset_info_mgr,
                                         team_type::ENEMY_TEAM> {};

}  // namespace ns_equipment_preset

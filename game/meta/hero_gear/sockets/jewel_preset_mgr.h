#pragma once
#include "engine/base/event.h"
#include "game/app/scenes/scene_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/save/team_saved.h"
#include "game/ui/tabs/preset_controller_abstract.h"

// The player keeps three socket layouts and switches between them. Only the stage run uses one; in every
// other scene the current preset is -1.
namespace ns_jewel_preset {

struct jewel_preset_enum {
    static constexpr int PRESET_STAGE_MIN = 0, PRESET_STAGE_MAX = 2, PRESET_COUNT_MAX = 3;

    static constexpr bool is_preset(int in_preset) {
        return in_preset >= PRESET_STAGE_MIN && in_preset <= PRESET_STAGE_MAX;
    }
};

// Which preset one team uses.
class jewel_preset_info_mgr : public ns_save_data::team_saved<jewel_preset_info_mgr> {
  public:
    using scene_index = ns_scene::scene_enum::index;

    struct saved_data {
        data_struct<scene_index, int> current_preset_items;
        void fields(archive& a);
    };
    void init() override { load_from_save_data({}); }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static jewel_preset_info_mgr* get_info_mgr(team_type in_team);  // the player's for any but the opponent

    int get_current_preset() const;  // of the current battle scene, which outside battles is the stage run
    int get_current_preset(scene_index in_scene) const;
    bool set_current_preset(scene_index in_scene, int in_preset,
                            bool in_need_noti);  // false: nothing changed

  private:
    saved_data data_;
};

class jewel_preset_info_mgr_my
    : public ns_save_data::store_of_team<jewel_preset_info_mgr_my, jewel_preset_info_mgr,
                                         ns_team::team_enum::team_type::MY_TEAM> {};
class jewel_preset_info_mgr_enemy
    : public ns_save_data::store_of_team<jewel_preset_info_mgr_enemy, jewel_preset_info_mgr,
                                         ns_team::team_enum::team_type::ENEMY_TEAM> {};

// Announces the player's choice, and holds the preset that is selected or reserved during a stage run.
class jewel_preset_mgr : public manager<jewel_preset_mgr>, public ns_preset::preset_controller_abstract {
  public:
    event<ns_scene::scene_enum::index> event_refresh;
    event<int> event_select;  // preset

    static ns_scene::scene_enum::index
    scene_index_proper();  // the arena or dungeon scene, else the stage run
    int preset_proper() const { return get_preset_default(team_type::MY_TEAM); }
    bool refresh_preset_reserved(bool in_is_process_after) override;

  private:
    int get_preset_default(team_type in_team) const override;
    void dispatch_select(int in_preset) override { event_select.raise(in_preset); }
};

}  // namespace ns_jewel_preset

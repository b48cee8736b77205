#pragma once
#include "engine/base/event.h"
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"
#include "game/meta/soldiers/party/party_preset_enum.h"
#include "game/ui/tabs/preset_controller_abstract.h"

namespace ns_party_preset {

// Maps battle scenes to lineup presets, and holds the preset that is selected or reserved during a stage run.
class party_preset_mgr : public manager<party_preset_mgr>, public ns_preset::preset_controller_abstract {
  public:
    using scene_index = ns_scene::scene_enum::index;

    folded_event<scene_index> event_refresh;
    event<int> event_select;  // preset

    static int get_preset_default(scene_index in_scene);           // -1 for a scene without lineups
    static scene_index convert_scene_index(scene_index in_scene);  // the scene that owns its default preset
    static scene_index convert_scene_index(int in_preset);
    static scene_index scene_index_proper();  // the current arena or dungeon scene, else the stage run
    int preset_proper() const { return get_preset_default(team_type::MY_TEAM); }

    bool refresh_preset_reserved(bool in_is_process_after) override;
    bool show_select_noti(int in_preset) const;

  private:
    int get_preset_default(team_type in_team) const override;
    void dispatch_select(int in_preset) override { event_select.raise(in_preset); }
};

}  // namespace ns_party_preset

#pragma once

#include "engine/base/event.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/core/manager.h"
#include "game/ui/tabs/preset_controller_abstract.h"

namespace ns_equipment_preset {

// Each game mode has a backpack of its own, called a preset. Saves store the numbers.
struct equipment_preset_enum {
    static constexpr int PRESET_STAGE = 0;
    static constexpr int PRESET_INTRO = 1;
    static constexpr int PRESET_INTRO_BATTLE = 2;
    static constexpr int PRESET_PVP = 3;
    static constexpr int PRESET_DUNGEON_MIMIC = 4;
    static constexpr int PRESET_DUNGEON_VELL = 5;
    static constexpr int PRESET_COUNT_MAX = 6;
};

// Maps scenes to presets and tells which backpack is in use. Outside battle scenes that is the stage run's.
class equipment_preset_mgr : public manager<equipment_preset_mgr>,
                             public ns_preset::preset_controller_abstract {
  public:
    folded_event<scene_enum::index> event_refresh;  // this scene uses another preset now
    event<int> event_select;

    static int get_preset_default(scene_enum::index in_scene);    // -1 for a scene without a backpack
    static scene_enum::index convert_scene_index(int in_preset);  // NONE for an unknown preset

    scene_enum::index scene_index_proper() const;  // the scene whose backpack the current scene works on
    int preset_proper() const;

    bool refresh_preset_reserved(bool in_is_process_after) override;

  private:
    int get_preset_default(team_type in_team) const override;
    void dispatch_select(int in_preset) override { event_select.raise(in_preset); }
};

}  // namespace ns_equipment_preset

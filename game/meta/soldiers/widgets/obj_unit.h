#pragma once
#include "engine/scene/component.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {
class unit_ui;
}

namespace ns_unit_ui {

// Holds one unit's screen figure under its node, and rebuilds it only when asked for another. The requests
// that it passes on return false without a figure.
class obj_unit : public component {
  public:
    using unit_type = ns_unit::unit_enum::unit_type;
    using model_type = ns_unit::unit_enum::model_type;

    bool set_info(unit_type in_type, int in_index, float in_scale, model_type in_model,
                  int in_skin_index = -1);
    // In the costume that the player has chosen, or in the given one.
    bool set_info_hero(float in_scale, model_type in_model);
    bool set_info_hero(float in_scale, model_type in_model, int in_skin_index) {
        return set_info(unit_type::HERO, 0, in_scale, in_model, in_skin_index);
    }
    bool set_info_soldier(int in_soldier_index, float in_scale, model_type in_model) {
        return set_info(unit_type::SOLDIER, in_soldier_index, in_scale, in_model);
    }
    void reset();
    ns_unit::unit_ui* obj() const;

    bool ani_idle();
    bool ani_frame();
    bool ani_stop();
    bool ani_pick_idle();
    bool ani_pick_show();
    bool ani_pick_show_skip();
    bool set_material_default();
    bool set_material_gray();

  private:
    struct key {
        unit_type type = unit_type::NONE;
        int index = -1;
        float scale = 0;
        model_type model = model_type::NORMAL;
        int skin_index = -1;

        bool operator==(const key&) const = default;
    };

    ref<ns_unit::unit_ui> obj_;
    key shown_;
};

}  // namespace ns_unit_ui

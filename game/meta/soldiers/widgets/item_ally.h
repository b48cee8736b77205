#pragma once
#include "engine/scene/component.h"

class custom_color_img;
class label;
class picture;
namespace ns_unit::soldier {
class soldier_info;
struct soldier_data;
}  // namespace ns_unit::soldier
namespace ns_unit_ui {
class obj_faction;
}

namespace ns_soldier_ui {

// The soldier card, wherever soldiers are listed:  <use template="soldier/card" part="card" size="140"/>
// It listens to nothing; its host refills it.
class item_ally : public component {
  public:
    void bind(binder& b) override;

    // With level, ranks and the lineup mark. False for a record without a table row.
    bool set_info(const ns_unit::soldier::soldier_info& in_info);
    // The portrait alone, grey unless in_is_alive.
    void set_info(const ns_unit::soldier::soldier_data& in_row, bool in_is_alive);
    bool set_info(int in_soldier_index, bool in_is_alive);  // false for an unknown soldier

    void hide_what_rests_in_arena();  // the level and the awakening
    void set_visible_select(bool in_is_visible);
    void set_visible_advantage(bool in_is_visible);
    void set_visible_disable(bool in_is_visible);
    void set_visible_rest(bool in_is_visible);
    void set_visible_equip(bool in_is_visible);

    static bool is_equipped(int in_soldier_index);  // in the edit copy while a lineup is being edited

  private:
    ref<picture> img_pic_, img_weapon_;
    ref<label> txt_lv_, txt_transcendence_, txt_awakening_;
    ref<ns_unit_ui::obj_faction> obj_faction_;
    ref<custom_color_img> custom_color_bg_, custom_color_glow_;
    ref<node> game_obj_strip_;  // behind the level
    ref<node> game_obj_equip_, game_obj_select_, game_obj_advantage_, game_obj_disable_, game_obj_rest_;
};

}  // namespace ns_soldier_ui

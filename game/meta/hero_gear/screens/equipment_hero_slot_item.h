#pragma once
#include "engine/scene/component.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"

class custom_color_img;
class label;
class picture;

namespace ns_equipment_hero::workshop {

// One of the player's gear parts, kept up to date: its picture, level and a dot for each open socket. It
// plays an effect when the part gains a level or a tier.  <use template="workshop/gear" gear="weapon"/>
class equipment_hero_slot_item : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

    void set_type(gear_part in_part);

  private:
    void refresh();
    void refresh_socket_dots();
    void onClick();

    gear_part type_ = gear_part::NONE;
    ref<custom_color_img> img_bg_;
    ref<picture> img_pic_;
    ref<label> txt_lv_;
    std::vector<ref<picture>> socket_dots_;
    ref<node> effect_levelup_, effect_upgrade_;
    int shown_lv_total_ = -1;
    gear_tier shown_tier_ = gear_tier::NONE;
};

}  // namespace ns_equipment_hero::workshop

#pragma once
#include "engine/scene/rows.h"
#include "game/scenes/battle/stage/hud/run_goods_counter.h"

namespace ns_scene_game {

// The food counter. A loss flashes the number and floats the amount above it (the row "txt_food_delta").
class obj_food : public run_goods_counter {
  public:
    obj_food() : run_goods_counter(ns_goods::goods_enum::goods_type_etc::FOOD) {}

    void bind(binder& b) override;
    void listen() override;

  private:
    int amount_held() const override;
    void play_decrease_effect(int in_difference) override;
    void show_decrease_popup(int in_difference);
    void onClick();

    row_maker delta_row_;
    tween flash_;
};

}  // namespace ns_scene_game

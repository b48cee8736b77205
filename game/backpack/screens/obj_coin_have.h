#pragma once
#include "game/scenes/battle/stage/hud/run_goods_counter.h"

namespace ns_inventory::arrange_shop {

// Shows the coins of the current mode's run.
class obj_coin_have : public ns_scene_game::run_goods_counter {
  public:
    obj_coin_have() : run_goods_counter(ns_goods::goods_enum::goods_type_etc::COIN) {}

    void listen() override;

  private:
    int amount_held() const override;
};

}  // namespace ns_inventory::arrange_shop

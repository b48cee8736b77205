#pragma once
#include "engine/scene/component.h"
#include "game/meta/collections/backpack_cards/backpack_card.h"

class animator;
class label;
namespace ns_equipment {
class obj_equipment;
}

namespace ns_backpack_card {

// A backpack card with the player's stars and progress. The part "txt_tier" is optional.
class list_backpack_card : public component {
  public:
    void bind(binder& b) override;

    const backpack_card& card() const { return card_; }
    bool set_info(const backpack_card& in_card);  // false for an invalid card
    void ani_levelup();

  private:
    void onClick();

    ref<ns_equipment::obj_equipment> obj_equipment_;
    ref<label> txt_name_, txt_count_, txt_tier_;
    std::vector<ref<node>> stars_;
    ref<node> game_obj_cover_;
    ref<animator> animator_;
    bool dims_unowned_ = false;
    backpack_card card_;
};

}  // namespace ns_backpack_card

#pragma once
#include "engine/base/names.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/core/containers/pool.h"

class picture;

namespace ns_equipment_obj {

// An item in action: it appears at its place in the bag, moves to where it acts and plays "action", whose key
// onAction delivers the strike. Both clips end with the key onActionEnd. The kinds differ only in their
// templates (prefab/equipment_obj/), whose attribute `moves` says where they act.
class equipment_obj : public component {
  public:
    enum class state : int { IDLE, APPEAR, ACTION };
    enum class move_kind : int {
        STAYS,      // bow, shield
        ON_TARGET,  // sword, potion
        SWEEPS,     // axe: on one target, or in the middle before several
        THROWN,     // short sword: flies from the bag to its target
        TO_BAG      // wand, staff
    };
    static constexpr member_name<move_kind> MOVE_NAMES[] = {{move_kind::STAYS, "stays"},
                                                            {move_kind::ON_TARGET, "on_target"},
                                                            {move_kind::SWEEPS, "sweeps"},
                                                            {move_kind::THROWN, "thrown"},
                                                            {move_kind::TO_BAG, "to_bag"}};
    friend constexpr auto names_of(move_kind) { return std::span(MOVE_NAMES); }

    static constexpr std::string_view ANI_NAME_APPEAR = "appear", ANI_NAME_ACTION = "action";
    static constexpr float ANI_SPEED = 0.7f;
    static constexpr float MOVE_TIME_ACTION = 0.15f;  // seconds
    static constexpr float COMPLETE_WAIT_SEC = 1;     // for its particles to die down

    event<equipment_obj&> event_complete;

    void bind(binder& b) override;
    void became_inactive() override;

    void set_info(std::shared_ptr<ns_equipment::equipment_strike> in_strike);
    bool is_same_index(int in_equipment_index) const { return equipment_index_ == in_equipment_index; }

  private:
    void onAction();
    void onActionEnd();
    void set_pos_for_action();
    void fly_to_target();
    routine complete_later();

    std::optional<vec2> get_pos_target(bool in_use_random) const;
    vec2 pos_bag() const;

    move_kind move_kind_ = move_kind::STAYS;
    ref<picture> pic_;
    ref<node> transform_fire_;
    std::shared_ptr<ns_equipment::equipment_strike> strike_;
    int equipment_index_ = -1;
    state state_current_ = state::IDLE;
};

// Shows the item actions of both teams, reusing its objects by equipment index. Without it the actions take
// effect at once. Template: backpack/item_actions, placed above the backpack and the soldier cards.
class equipment_obj_list : public component {
  public:
    void listen() override;

  private:
    void make_item(const std::shared_ptr<ns_equipment::equipment_strike>& in_strike);
    void onComplete(equipment_obj& in_obj);

    ns_pool::pool<equipment_obj> pool_;
};

}  // namespace ns_equipment_obj

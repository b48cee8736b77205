#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/event.h"
#include "engine/base/vec.h"
#include "game/backpack/model/battle/item_action.h"
#include "game/backpack/model/grid/drag_state.h"
#include "game/backpack/model/grid/slot_add_choice.h"
#include "game/backpack/model/inventory_enum.h"
#include "game/core/manager.h"

namespace ns_inventory {

// The hub between the backpack's rules, its screens and the battle: their events, and the state of a drag and
// of slot-add mode. It holds no items and no placements.
class inventory_mgr : public manager<inventory_mgr> {
  public:
    using item_action = ns_equipment::item_action;

    // ---- contents and screens
    folded_event<team_type> event_refresh;      // items, open cells or slot tokens changed
    folded_event<int, int> event_compose_succ;  // inventory indices of the used-up source and of the target
    folded_event<> event_info_refresh;
    folded_event<bool> event_size_refresh;  // a grid view resized itself; true for the one in battle
    folded_event<> event_entry_pos_refresh;
    folded_event<> event_slot_add_succ{2};
    folded_event<> event_do_rotation;  // the rotate button was used
    event<> event_rotation_done;       // raise it through notify_rotation_done()
    event<> event_detail_popup_hided;
    event<> event_hided;
    folded_event<> event_pick_auto_state_refresh;

    // ---- the backpack in battle
    event<bool, bool, team_type> event_inven_hud_visible;  // visible, immediately, team (NONE: both)
    event<> event_inven_hud_visible_toggle;
    event<float> event_inven_hud_alpha_set;
    event<bool> event_btn_bag_visible;
    event<team_type> event_cooltime_refresh;

    // ---- the stages of an item action, in order
    // A panel that shows the item overwrites the world position from which the action starts.
    event<const item_action&, vec2&> event_action_ready;
    event<const item_action&> event_action_start;
    event<const std::shared_ptr<ns_equipment::equipment_strike>&> event_strike;  // a view may take it
    event<const item_action&> event_action_effect;  // the hero shields, heals or (in a skip) attacks
    event<team_type, int> event_action_end;         // inventory index

    drag_state drag;
    slot_add_choice slot_add;

    void notify_rotation_done();

    // Removes the player's items of a preset, or of a scene's presets, and optionally closes the added cells.
    bool reset_equipment(int in_preset, bool in_is_reset_slot);
    bool reset_equipment(scene_enum::index in_scene, bool in_is_reset_slot);
    int find_grade_high(bool in_is_equip) const;  // highest tier of the placed or unplaced items; -1 for none

    // The item just bought and the world position that its view flies in from.
    struct buy_tween {
        int inventory_index;
        vec2 pos_world;
    };
    bool set_buy_tween(int in_inventory_index, vec2 in_pos_world);
    std::optional<buy_tween> pop_buy_tween() { return std::exchange(buy_tween_, std::nullopt); }

    inventory_enum::pick_auto_state current_pick_auto_state() const { return pick_auto_state_; }
    void set_current_pick_auto_state(inventory_enum::pick_auto_state in_state);

    bool show_inven();  // opens the arrange screen
    // Opens an item's detail; the owned item and the node to stand next to may be null. The popup receives
    // {equipment index, std::optional<equipment_info>, merge level, ref<node>}.
    bool show_detail(const ns_equipment::equipment_data& in_row, const ns_equipment::equipment_info* in_item,
                     int in_compose_lv, node* in_anchor);
    static std::string str_warning(inventory_enum::confirm_type in_type);
    static std::string str_warning(std::string_view in_text);  // adds that unplaced items will be lost

  private:
    std::optional<buy_tween> buy_tween_;
    inventory_enum::pick_auto_state pick_auto_state_ = inventory_enum::pick_auto_state::IDLE;
};

}  // namespace ns_inventory

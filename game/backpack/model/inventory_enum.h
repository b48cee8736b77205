/*
 * Gathers compile-time enums and constants that need no object and no other header.
 */
#pragma once

namespace ns_inventory {

// Sizes, timings and states shared by the backpack's screens. The grid's bounds are in grid_limits.
struct inventory_enum {
    enum class slot_state : int { ENABLE, DISABLE, DISABLE_ADD_MODE, ADD, ADD_ING };
    enum class obj_tween_state : int { NONE, POSITION, ROTATION, POSITION_AND_ROTATION };
    // inventory_mgr::str_warning returns an empty text for any type it doesn't handle, so a new
    // value needs a branch there.
    enum class confirm_type : int { REFRESH };
    enum class inven_type : int { EDIT, VIEW, HUD };
    // inventory_mgr::set_current_pick_auto_state saves the game when PLAYING is left or
    // PAUSE_TARGET is entered.
    enum class pick_auto_state : int { IDLE, PLAYING, PAUSE_TARGET, PAUSE_KEY_SHORTAGE };
    // Tells what an offer's index refers to; the merge guide reads it as an equipment index for
    // EQUIPMENT alone.
    enum class inven_shop_goods_type : int { EQUIPMENT, SLOT_ADD };

    static constexpr int SHOP_COUNT_MAX = 3;

    // Screen units.
    static constexpr float SLOT_WIDTH = 74;
    // Equal to the width, so a cell stays square and an item can turn by quarters without changing
    // scale.
    static constexpr float SLOT_HEIGHT = 74;
    static constexpr float ENTRY_POS_TWEEN_DIST_MIN = 1;
    static constexpr float SHOP_MOVE_TWEEN_DIST_MIN = 1;

    // Seconds.
    static constexpr float DELAY_TWEEN_SHAKE = 0.05f;
    static constexpr float ENTRY_POS_TWEEN_DURATION = 0.25f;
    static constexpr float ENTRY_POS_TWEEN_DELAY_STAGGER = 0.02f;
    static constexpr float BUY_POS_TWEEN_DURATION = 0.35f;
    static constexpr float SHOP_MOVE_TWEEN_DURATION = 0.25f;
    static constexpr float SHOP_REFRESH_DELAY_STAGGER = 0.08f;
    static constexpr float SHOP_REFRESH_SCALE_DURATION = 0.2f;
    static constexpr float SHOP_REFRESH_FADE_DURATION = 0.1f;
};

}  // namespace ns_inventory

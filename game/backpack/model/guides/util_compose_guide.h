#pragma once
#include <optional>
#include <span>
#include <vector>

namespace ns_inventory::arrange_shop {

// Finds the merge that a new player should make: a pair already owned, or a placed item whose partner must
// still be bought. A player who has merged once gets none.
struct util_compose_guide {
    struct item {
        int inventory_index = -1;
        int equipment_index = -1;
        int compose_lv = 0;
        bool is_rune = false;
        bool is_compose_lv_max = false;
        bool is_placed = false;
        int price_buy = -1;
    };
    struct target {
        int equipment_index = -1;
        int inventory_index_dest = -1;  // the placed item that receives the merge
        int compose_lv = 0;
        bool is_pair_ready = false;  // both items are owned
    };
    using item_list = std::span<const item>;

    // These three look at the stage run, and find nothing in other scenes.
    static std::optional<target> find_target_current();
    static bool is_target_alive(const target& in_target);  // its destination is still placed and unmerged
    static int find_compose_material_index();              // an equipment index, or -1

    static std::vector<item> make_item_list(int in_preset);
    static std::vector<int> make_shop_index_list();  // equipment indices on offer
    static std::optional<target> find_target(item_list in_items, std::span<const int> in_offered);
    static bool is_target_alive(item_list in_items, const target& in_target);
};

// What the first floor's tutorial asks for next.
struct util_quest_guide {
    enum class guide_step : int { NONE = -1, BUY, EQUIP };

    static constexpr int ITEM_COUNT_TO_BUY = 2;

    static guide_step find_step_current();
    static guide_step find_step(bool in_is_first_floor_tutorial, int in_item_count, bool in_has_waiting_item);
};

}  // namespace ns_inventory::arrange_shop

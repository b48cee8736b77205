/*
 * Builds the operator's page for ads: one row for the stamps, then one row for each placement
 * number with its maximum and its current watch count. A refresh of the base page calls add_items,
 * which builds all rows again from ad_info_mgr and ad_mgr. The cells hold small functions that go
 * back to the store, so an edit lands there directly and the page keeps no data of its own. Stamps
 * are changed through setters, while a watch count is changed inside the store's record.
 */
#include "engine/base/names.h"
#include "engine/scene/component_kind.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/tools/operator/pages/part_list_abstract.h"

namespace ns_op_tool::user::ad {

using ad_index = ns_ad::ad_enum::index;

namespace {

using enum ad_index;
// Only used for row captions. The lookup goes by value, so the order of the entries has no effect,
// and a placement missing from this table still gets its row.
constexpr member_name<ad_index> AD_NAMES[] = {
    {SHRINE_SELECT_REFRESH, "SHRINE_SELECT_REFRESH"},
    {KEY_DUNGEON_MIMIC, "KEY_DUNGEON_MIMIC"},
    {DUNGEON_VELL_SAND, "DUNGEON_VELL_SAND"},
    {KEY_PVP, "KEY_PVP"},
    {PICK_SOLDIER_NORMAL, "PICK_SOLDIER_NORMAL"},
    {PICK_JEWEL_NORMAL, "PICK_JEWEL_NORMAL"},
    {OFFLINE_MODE_BONUS, "OFFLINE_MODE_BONUS"},
    {INVEN_SHOP_COIN, "INVEN_SHOP_COIN"},
    {STAGE_REST, "STAGE_REST"},
    {STAGE_FOOD_HELP, "STAGE_FOOD_HELP"},
    {TROPHY_PICK_AGAIN, "TROPHY_PICK_AGAIN"},
    {STAGE_BUFF_ATK_ADD_SHORT, "STAGE_BUFF_ATK_ADD_SHORT"},
    {STAGE_BUFF_ATK_ADD_LONG, "STAGE_BUFF_ATK_ADD_LONG"},
    {STAGE_BUFF_ATK_ADD_MAGIC, "STAGE_BUFF_ATK_ADD_MAGIC"},
    {GROWTH_ABILITY_TAKE_ALL, "GROWTH_ABILITY_TAKE_ALL"},
    {KEY_DUNGEON_STAR, "KEY_DUNGEON_STAR"},
    {DUNGEON_STAR_ABILITY_REFRESH, "DUNGEON_STAR_ABILITY_REFRESH"},
    {ROULETTE_TYPE_1, "ROULETTE_TYPE_1"},
    {ROULETTE_TYPE_2, "ROULETTE_TYPE_2"},
    {SHOP_TRADING, "SHOP_TRADING"},
    {SHOP_BLACK_MARKET, "SHOP_BLACK_MARKET"},
    {SHOP_EVENT_DUNGEON_DAY, "SHOP_EVENT_DUNGEON_DAY"},
    {SHOP_EVENT_PVP, "SHOP_EVENT_PVP"},
    {PARADE_STAGE, "PARADE_STAGE"},
    {PARADE_NEWBIE_1, "PARADE_NEWBIE_1"},
    {PARADE_NEWBIE_2, "PARADE_NEWBIE_2"},
    {PARADE_NEWBIE_3, "PARADE_NEWBIE_3"},
    {PARADE_DUNGEON_DAY, "PARADE_DUNGEON_DAY"},
    {PARADE_DUNGEON_STAR, "PARADE_DUNGEON_STAR"},
    {PARADE_PVP, "PARADE_PVP"},
    {PARADE_EVENT_DUNGEON_DAY, "PARADE_EVENT_DUNGEON_DAY"},
    {PARADE_EVENT_PVP, "PARADE_EVENT_PVP"},
    {IAP_CONDITION, "IAP_CONDITION"},
    {KEY_EVENT_DUNGEON_DAY, "KEY_EVENT_DUNGEON_DAY"},
    {PARADE_NEWBIE_REWARD, "PARADE_NEWBIE_REWARD"},
    {PICK_SOLDIER_PICKUP_1, "PICK_SOLDIER_PICKUP_1"},
    {PICK_SOLDIER_PICKUP_2, "PICK_SOLDIER_PICKUP_2"},
    {PICK_SOLDIER_PICKUP_3, "PICK_SOLDIER_PICKUP_3"},
    {PICK_SOLDIER_PICKUP_4, "PICK_SOLDIER_PICKUP_4"},
    {PICK_SOLDIER_PICKUP_5, "PICK_SOLDIER_PICKUP_5"},
    {KEY_GUILD_RAID, "KEY_GUILD_RAID"},
    {KEY_EVENT_PVP, "KEY_EVENT_PVP"},
    {KEY_FISHING, "KEY_FISHING"},
    {PARADE_FISHING, "PARADE_FISHING"},
};

// A linear search; a number without an entry is returned as its digits, so the caption isn't
// empty.
std::string str_ad_index(ad_index in_index) {
    const auto* found = std::ranges::find(AD_NAMES, in_index, &member_name<ad_index>::value);
    return found == std::end(AD_NAMES) ? std::to_string(static_cast<int>(in_index))
                                       : std::string(found->name);
}

}  // namespace

// The stamp board, and today's watch count of every placement number, whether it is in use or not.
class part_ad : public part_list_abstract {
    // Exclusive, so the last row is number 335. A placement numbered 336 or higher gets no row
    // until this is raised.
    static constexpr int INDEX_END = 336;
    static auto& store() { return ns_ad::ad_info_mgr::instance(); }

    void add_items() override {
        add_stamps();
        for (int index = 0; index < INDEX_END; ++index) add_placement(static_cast<ad_index>(index));
    }

    void add_stamps() {
        // Both stamp cells are work cells, so a new number reaches the store only after the lock
        // check.
        const auto total = work_cell(
            "total", [] { return store().stamp_count(); },
            [](int in_count) { store().set_stamp_count(in_count); });
        const auto daily = work_cell(
            "daily", [] { return store().stamp_count_daily(); },
            [](int in_count) { store().set_stamp_count_daily(in_count); });
        // Covers both cells of the row: the total is set to 0, and the daily part goes through the
        // store's own reset.
        const auto reset = [] {
            store().set_stamp_count(0);
            store().reset_stamp_daily();
        };
        // The key is a word, so it can't collide with the placement rows, whose keys are plain
        // numbers.
        add_item({"stamp", "Stamps", {total, daily}, {{"Reset", reset}}});
    }

    void add_placement(ad_index in_index) {
        const auto read = [=] { return store().get_watch_count(in_index); };
        // The index is written along with the count, so that an entry made by this edit names its
        // placement.
        const auto write = [=](int in_count) {
            edit_record(store(), [=](auto& inout) {
                inout.items[in_index].index = in_index;
                inout.items[in_index].watch_count = in_count;
            });
        };
        const auto& ads = ns_ad::ad_mgr::instance();
        // This is a copy that can still be changed before it goes into the row. With write
        // cleared, item::set_info picks the text cell, and the count stays visible but takes no
        // input.
        cell_data current = count_cell("current", read, write);
        if (!ads.get_data(in_index)) current.write = {};  // the store keeps no count without a table row
        add_item({std::to_string(static_cast<int>(in_index)),
                  str_ad_index(in_index),
                  {text_cell("max", std::to_string(ads.get_count_max(in_index))), current}});
    }
};
REGISTER_COMPONENT(ns_op_tool::user::ad::part_ad);

}  // namespace ns_op_tool::user::ad

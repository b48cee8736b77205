/*
 * Finds the jewels that can be fused and fuses them into random ones of the next tier.
 * make_combine_list filters the inventory and groups it; the popup shows these groups, and
 * do_compose builds them afresh before passing each to compose_group. Inventory changes and the
 * achievement count go into one write_together, and the save, the event and the result popup
 * follow only if something was made.
 */
#include "game/meta/hero_gear/jewels/util_compose.h"

#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_jewel::util_compose {

namespace {

// The top tier has nothing to become, and locked jewels and those that is_equipped_all reports are
// kept out, so the button can't consume them.
bool is_material(const jewel_info& in_jewel) {
    return !in_jewel.is_tier_max() && in_jewel.is_valid() &&
           !jewel_info_mgr_my::instance().is_lock(in_jewel.id, in_jewel.type, in_jewel.tier) &&
           !ns_jewel_equip::jewel_equip_info_mgr_my::instance().is_equipped_all(in_jewel);
}

// Draws the results before it takes anything, so a group without a kind in the next tier stays as it is.
// Returns how many jewels it made.
int compose_group(const jewel_info_combine& in_group, ns_reward::reward_data_list& out_rewards) {
    // Part and tier are read from the first jewel and stand for the whole group.
    const gear_part part = in_group.first().type;
    const jewel_tier next_tier = in_group.first().next_tier();
    std::vector<int> new_ids;
    // Each result is a separate draw, so the same kind can come up twice. If COMPOSE_COUNT were 3,
    // 7 jewels would give two draws.
    for (int i = 0; i < in_group.count() / jewel_enum::COMPOSE_COUNT; ++i) {
        const jewel_data* kind = local_data::instance().get_random_data_using_tier(next_tier, part);
        if (!kind) return 0;
        new_ids.push_back(kind->id());
    }

    std::vector<int> consumed;
    // Takes from the front of the group: two results at 3 jewels each use items 0 to 5, and item 6
    // stays in the inventory.
    for (size_t i = 0; i < new_ids.size() * jewel_enum::COMPOSE_COUNT; ++i)
        consumed.push_back(in_group.items[i].inventory_index);
    auto& store = jewel_info_mgr_my::instance();
    // Removal comes before adding, because the collected indexes describe the inventory as it was,
    // and a new jewel may be given a freed index.
    store.remove_items(consumed);
    for (int id : new_ids) {
        store.add_item(id, part, next_tier);
        // The store already has the jewel; this entry is for the result popup.
        out_rewards.add_item(
            {ns_reward::reward_enum::type::JEWEL, jewel_mgr::make_reward_index(id, part, next_tier), 1},
            true);
    }
    return static_cast<int>(new_ids.size());
}

}  // namespace

std::vector<jewel_info_combine> make_combine_list() {
    std::vector<jewel_info> materials;
    for (const auto& [index, jewel] : jewel_info_mgr_my::instance().items()) {
        if (is_material(jewel)) materials.push_back(jewel);
    }
    auto groups = jewel_info_combine::make_list(materials, true);
    // Drops groups too small for even one result, so each group returned has a first jewel and
    // makes at least one.
    std::erase_if(groups, [](const auto& in_group) { return in_group.count() < jewel_enum::COMPOSE_COUNT; });
    jewel_info_combine::sort(groups);
    return groups;
}

bool do_compose() {
    auto& jewels = jewel_mgr::instance();
    ns_reward::reward_data_list rewards;
    int made_count = 0;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        jewels.batch_begin();
        // The list is built once, before the loop, so jewels made here aren't fused again in the
        // same go.
        for (const jewel_info_combine& group : make_combine_list())
            made_count += compose_group(group, rewards);
        jewels.batch_end();
        // Counts jewels made, not groups: groups that give 2 and 1 add 3.
        if (made_count > 0)
            ns_achievement::achievement_info_mgr::instance().add_value(
                ns_achievement::achievement_enum::condition::GEM_FUSION_COUNT, made_count);
    });
    // Reached with 0 if there was no group or no draw found a kind; nothing was consumed then, so
    // there is nothing to save or announce.
    if (made_count == 0) return ns_notice::refuse();
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    jewels.event_compose_succ.raise();
    ns_reward::reward_mgr::instance().show_take_result_popup(rewards);
    return true;
}

}  // namespace ns_jewel::util_compose

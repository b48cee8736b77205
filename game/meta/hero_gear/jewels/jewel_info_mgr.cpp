/*
 * Keeps one team's jewels and locks and carries out the changes to them. A change alters the data
 * first, then saves, then goes through jewel_mgr's dispatch_refresh, so that listeners find the
 * new state. Adding several jewels opens a batch in jewel_mgr, which puts off both the save and
 * the refresh until it ends; removing and locking save at once even then.
 */
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"

#include <algorithm>
#include <unordered_set>

#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/scenes/front/lobby/strip/util_feed_report.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_jewel::jewel_info_mgr_my)
CREATE_MANAGER(ns_jewel::jewel_info_mgr_enemy)

namespace ns_jewel {

namespace {

// The generic lambda serves jewels and locks alike, as both records have id, type and tier.
auto has_kind(int in_id, gear_part in_part, jewel_tier in_tier) {
    return [=](const auto& in_record) {
        return in_record.id == in_id && in_record.type == in_part && in_record.tier == in_tier;
    };
}

}  // namespace

void jewel_info_lock::fields(archive& a) {
    a("id_", id), a("type_", type), a("tier_", tier), a("is_lock_", is_lock);
}

void jewel_info_mgr::saved_data::fields(archive& a) { a("items", items), a("lock_list", lock_list); }

bool jewel_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    for (auto& [index, jewel] : data_.items) jewel.team = team();  // an opponent saved it as its own
    // The loaded jewels may leave low indexes free, so the search has to start over.
    first_free_candidate_ = 0;
    // Loading raises no refresh, so the cached compose answer has to be dropped here.
    jewel_mgr::instance().set_compose_dirty();
    return true;
}

jewel_info_mgr* jewel_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &jewel_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &jewel_info_mgr_enemy::instance();
    return nullptr;
}

const jewel_info* jewel_info_mgr::get_item(team_type in_team, int in_inventory_index) {
    const auto* store = get_info_mgr(in_team);
    return store ? store->get_item(in_inventory_index) : nullptr;
}

const jewel_info* jewel_info_mgr::get_item(int in_inventory_index) const {
    return in_inventory_index >= 0 ? data_.items.get_item(in_inventory_index) : nullptr;
}

const jewel_info* jewel_info_mgr::get_item(int in_id, gear_part in_part, jewel_tier in_tier) const {
    const auto is_wanted = has_kind(in_id, in_part, in_tier);
    for (const auto& [index, jewel] : data_.items) {
        if (is_wanted(jewel) && jewel.is_valid()) return &jewel;
    }
    return nullptr;
}

bool jewel_info_mgr::add_item(int in_id, gear_part in_part, jewel_tier in_tier, int in_count) {
    const jewel_info jewel{.id = in_id, .type = in_part, .tier = in_tier, .team = team()};
    // Checked before the batch opens, so an unknown kind causes neither a save nor a refresh.
    if (!jewel.is_valid()) return false;

    auto& jewels = jewel_mgr::instance();
    if (in_count > 1) jewels.batch_begin();
    // Stops at the first jewel that finds no index: with room for 3 of 5, three are added and the
    // result is still true.
    int added = 0;
    while (added < in_count && add_one(jewel)) ++added;
    if (in_count > 1) jewels.batch_end();
    return added > 0;
}

bool jewel_info_mgr::add_item_using_reward_index(int in_reward_index, int in_count) {
    const auto kind = jewel_mgr::make_jewel_info_using_reward_index(in_reward_index);
    return kind && add_item(kind->id, kind->type, kind->tier, in_count);
}

bool jewel_info_mgr::add_one(jewel_info in_jewel) {
    in_jewel.inventory_index = make_inventory_index();
    if (in_jewel.inventory_index < 0) return false;
    data_.items.add(in_jewel.inventory_index, in_jewel);
    if (!jewel_mgr::instance().is_in_batch()) save();  // a batch saves once, at its end
    jewel_mgr::instance().dispatch_refresh(in_jewel.inventory_index);
    if (is_my_team()) {
        ns_lobby_strip::util_feed_report::report_jewel(static_cast<int>(in_jewel.type),
                                                       static_cast<int>(in_jewel.tier));
    }
    return true;
}

// The candidate moves only past taken indexes, so a long run of additions does not search from 0
// each time. With 0, 1 and 3 taken it returns 2; once that is filled, the next call passes 2 and 3
// and returns 4.
int jewel_info_mgr::make_inventory_index() {
    while (first_free_candidate_ < INVENTORY_SIZE && data_.items.has_item(first_free_candidate_))
        ++first_free_candidate_;
    return first_free_candidate_ < INVENTORY_SIZE ? first_free_candidate_ : -1;
}

// One pass for all: removing a single entry from the ordered map already costs as much as the map is large.
bool jewel_info_mgr::remove_items(std::span<const int> in_inventory_indexes) {
    // The set also merges indexes that the caller names twice.
    const std::unordered_set<int> removed(in_inventory_indexes.begin(), in_inventory_indexes.end());
    data_struct<int, jewel_info> kept;
    for (const auto& [index, jewel] : data_.items) {
        if (!removed.contains(index)) kept.add(index, jewel);
    }
    // Nothing was held under these indexes, so there is nothing to save or announce.
    if (kept.count() == count()) return false;

    data_.items = std::move(kept);
    // A freed index may lie below the candidate, where make_inventory_index would no longer find
    // it.
    first_free_candidate_ = 0;
    save();
    // Counts the indexes asked for, not those found: a request for one held and one absent index
    // announces -1.
    jewel_mgr::instance().dispatch_refresh(removed.size() == 1 ? *removed.begin() : -1);
    return true;
}

bool jewel_info_mgr::is_lock(int in_id, gear_part in_part, jewel_tier in_tier) const {
    const auto found = std::ranges::find_if(data_.lock_list, has_kind(in_id, in_part, in_tier));
    // Unlocking keeps the entry with its flag off, so finding one is not enough.
    return found != data_.lock_list.end() && found->is_lock;
}

bool jewel_info_mgr::set_lock(int in_id, gear_part in_part, jewel_tier in_tier, bool in_is_lock) {
    if (in_id < 0 || in_part == gear_part::NONE || in_tier == jewel_tier::NONE) return false;
    // An existing entry is changed in place. The search stops at the first match, so a second
    // entry for the same kind would have no effect.
    const auto found = std::ranges::find_if(data_.lock_list, has_kind(in_id, in_part, in_tier));
    if (found != data_.lock_list.end())
        found->is_lock = in_is_lock;
    else
        data_.lock_list.push_back({in_id, in_part, in_tier, in_is_lock});
    save();
    // A lock can concern many jewels, hence -1. The call also drops the compose cache, whose
    // answer depends on locks.
    jewel_mgr::instance().dispatch_refresh(-1);
    ns_notice::notice_mgr::instance().show_noti_lock(in_is_lock);
    return true;
}

}  // namespace ns_jewel

/*
 * Keeps the draw and ad counts per main type and per featured soldier, the journal of an
 * unfinished draw and the owner of the pickup mileage. It all lives in data_, which a load
 * replaces as a whole. Count changes are checked first, then stored and saved, and events come
 * last so that listeners read the new value. Page arguments are turned into soldier indices by
 * pickup_soldier_mgr, so a count follows the soldier when banners move to other pages.
 */
#include "game/economy/gacha/pick_info_mgr.h"

#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_pick::pick_info_mgr)

namespace ns_pick {

// The texts are the keys in the save. A renamed key would no longer find the values stored under
// the old one.
void pick_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("items_pickup_soldier", items_pickup_soldier);
    a("pick_pending", pick_pending);
    a("mileage_pickup_soldier_index", mileage_pickup_soldier_index);
    a("mileage_pickup_end_time", mileage_pickup_end_time);
    a("pickup_unbooked", pickup_unbooked);
}

bool pick_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    // Counts and end times from the save pass through limit_counts before other code can read
    // them. A new count field in these records needs to be added here as well.
    ns_save_data::limit_counts(data_.mileage_pickup_end_time);
    for (auto& [key, each] : data_.items)
        ns_save_data::limit_counts(each.pick_count, each.pick_count_total, each.ad_count,
                                   each.pick_count_after_max);
    for (auto& [key, each] : data_.items_pickup_soldier)
        ns_save_data::limit_counts(each.pick_count, each.ad_count);
    for (auto& each : data_.pickup_unbooked) ns_save_data::limit_counts(each.count, each.end_time);
    if (auto& journal = data_.pick_pending) {
        ns_save_data::limit_counts(journal->pick_count);
        if (journal->pickup) ns_save_data::limit_counts(journal->pickup->count, journal->pickup->end_time);
    }
    return true;
}

void pick_info_mgr::save_and_upload() {
    save();
    ns_save_data::save_data_mgr::instance().save_auto();
}

// ---- by main type

const pick_info& pick_info_mgr::get_item(main_type in_type) const {
    // One shared empty record lets the getters return a reference without creating an entry for a
    // type that was never drawn.
    static const pick_info NO_DRAWS;
    const pick_info* item = data_.items.get_item(in_type);
    return item ? *item : NO_DRAWS;
}

pick_info* pick_info_mgr::add_item(main_type in_type) {
    // NONE and END must not become keys in the save.
    if (in_type != main_type::SOLDIER && in_type != main_type::JEWEL) return nullptr;
    pick_info& item = data_.items[in_type];
    item.main_type = in_type;
    return &item;
}

bool pick_info_mgr::add_pick_count(main_type in_type, int in_value) {
    // The total is raised only once the count was accepted. With a count of 5 and a total of 40,
    // adding 10 gives 15 and 50.
    return in_value > 0 && set_pick_count(in_type, get_pick_count(in_type) + in_value) &&
           add_pick_count_total(in_type, in_value);
}

bool pick_info_mgr::add_pick_count_total(main_type in_type, int in_value) {
    pick_info* item = in_value > 0 ? add_item(in_type) : nullptr;
    if (!item) return false;
    const int total = item->pick_count_total += in_value;
    save_and_upload();
    // The check gets the new and the previous total, so that it can tell which thresholds were
    // just crossed: 10 draws on top of 95 pass 105 and 95.
    if (in_type == main_type::SOLDIER)
        ns_contents_unlock::contents_unlock_mgr::instance().check_unlock_using_summon_count(total,
                                                                                            total - in_value);
    return true;
}

bool pick_info_mgr::sub_pick_count(main_type in_type, int in_value) {
    // Taking more than there is gives a negative number, which set_pick_count refuses: 3 less 5 is
    // -2, and the count stays 3. The total is not lowered.
    return in_value > 0 && set_pick_count(in_type, get_pick_count(in_type) - in_value);
}

bool pick_info_mgr::set_pick_count(main_type in_type, int in_value) {
    pick_info* item = in_value >= 0 ? add_item(in_type) : nullptr;
    if (!item) return false;
    item->pick_count = in_value;
    save_and_upload();
    pick_mgr::instance().event_lv_refresh.raise(in_type);
    return true;
}

// ---- by banner

pickup_soldier_info* pick_info_mgr::add_item_pickup_soldier(int in_soldier_index) {
    // A page without a banner has a negative soldier index and gets no entry.
    if (in_soldier_index < 0) return nullptr;
    pickup_soldier_info& item = data_.items_pickup_soldier[in_soldier_index];
    item.soldier_index = in_soldier_index;
    return &item;
}

int pick_info_mgr::get_pick_count_pickup_soldier(index in_page) const {
    const auto* item =
        data_.items_pickup_soldier.get_item(pickup_soldier_mgr::instance().get_soldier_index(in_page));
    return item ? item->pick_count : 0;
}

int pick_info_mgr::get_ad_count_pickup_soldier(index in_page) const {
    constexpr int ABOVE_ANY_LIMIT = 999;
    const int soldier = pickup_soldier_mgr::instance().get_soldier_index(in_page);
    // Without a banner the page reads as if its ads were used up, while a banner without an entry
    // reads 0.
    if (soldier < 0) return ABOVE_ANY_LIMIT;
    const auto* item = data_.items_pickup_soldier.get_item(soldier);
    return item ? item->ad_count : 0;
}

bool pick_info_mgr::add_pick_count_pickup_soldier(index in_page, int in_value) {
    return add_pick_count_pickup_soldier(pickup_soldier_mgr::instance().get_soldier_index(in_page), in_value);
}

bool pick_info_mgr::add_pick_count_pickup_soldier(int in_soldier_index, int in_value) {
    return in_value > 0 && change_pick_count_pickup_soldier(in_soldier_index, in_value);
}

bool pick_info_mgr::sub_pick_count_pickup_soldier(index in_page, int in_value) {
    return in_value > 0 && change_pick_count_pickup_soldier(
                               pickup_soldier_mgr::instance().get_soldier_index(in_page), -in_value);
}

bool pick_info_mgr::change_pick_count_pickup_soldier(int in_soldier_index, int in_change) {
    pickup_soldier_info* item = add_item_pickup_soldier(in_soldier_index);
    // The count can't fall below zero: a change of -5 on a count of 4 is refused and the 4 stays.
    if (!item || item->pick_count + in_change < 0) return false;
    item->pick_count += in_change;
    save_and_upload();
    auto& banners = pickup_soldier_mgr::instance();
    // A soldier whose banner has ended still has a count that can change. There is just no page to
    // refresh then.
    if (const auto* banner = banners.get_item(in_soldier_index))
        banners.event_pick_count_refresh.raise(banner->pick_index);
    return true;
}

void pick_info_mgr::remove_item_pickup_soldier(std::vector<int> in_soldier_indices) {
    // The list is a copy on purpose: a caller may pass index_list_pickup_soldier(), which refers
    // to the container that shrinks in this loop.
    for (const int soldier : in_soldier_indices) data_.items_pickup_soldier.remove(soldier);
    save();
}

// ---- ad draws

bool pick_info_mgr::add_ad_count(index in_page, int in_value) {
    if (in_value < 1) return false;
    // Pickup pages count ads for each soldier, the other pages for their main type, so
    // SOLDIER_NORMAL and SOLDIER_A would share one count.
    if (is_pickup_page(in_page)) {
        auto* item = add_item_pickup_soldier(pickup_soldier_mgr::instance().get_soldier_index(in_page));
        if (!item) return false;
        item->ad_count += in_value;
    } else {
        auto* item = add_item(convert_to_main_type(in_page));
        if (!item) return false;
        item->ad_count += in_value;
    }
    save_and_upload();
    pick_mgr::instance().event_ad_count_refresh.raise();
    return true;
}

void pick_info_mgr::reset_ad_count_daily() {
    // Only the ad counts start anew each day. Draw counts and the entries themselves stay.
    for (auto& [type, item] : data_.items) item.ad_count = 0;
    for (auto& [soldier, item] : data_.items_pickup_soldier) item.ad_count = 0;
    save();
    pick_mgr::instance().event_ad_count_refresh.raise();
}

// ---- the journal

bool pick_info_mgr::set_pick_pending(pick_pending_data in_journal) {
    // An invalid journal is refused before the assignment, so it can't overwrite the one that is
    // stored.
    if (!in_journal.is_valid()) return false;
    data_.pick_pending = std::move(in_journal);
    save(true);
    return true;
}

void pick_info_mgr::clear_pick_pending() {
    data_.pick_pending.reset();
    save(true);
}

// ---- pickup mileage

void pick_info_mgr::set_mileage_pickup_owner(int in_soldier_index, int64_t in_end_time) {
    // Soldier and end time are stored as a pair that names one run of a banner; -1 with 0 means no
    // owner.
    data_.mileage_pickup_soldier_index = in_soldier_index;
    data_.mileage_pickup_end_time = in_end_time;
    save();
}

void pick_info_mgr::add_pickup_unbooked(const pickup_booking& in_booking) {
    data_.pickup_unbooked.push_back(in_booking);
    save();
}

std::vector<pickup_booking> pick_info_mgr::take_pickup_unbooked() {
    if (!data_.pickup_unbooked.empty()) save();
    // Hands the bookings to the caller and leaves the list empty, so that none is booked twice.
    return std::exchange(data_.pickup_unbooked, {});
}

}  // namespace ns_pick

/*
 * Keeps the player's offers in data_, grouped by family and then by index. add_item opens an offer
 * once, and set_expire ends it but leaves its entry, so get_item still finds it and add_item will
 * not open it again. Both save at once.
 */
#include "game/commerce/offers/iap_condition_info_mgr.h"

#include "game/app/game_mgr.h"

CREATE_MANAGER(ns_iap_condition::iap_condition_info_mgr)

namespace ns_iap_condition {

bool iap_condition_info_detail::did_expire() const {
    // The end second itself counts as expired: an offer that ends at 5000 is open at 4999 and over
    // at 5000. The -1 from set_expire is over at any time.
    return cooltime_end_sec < 1 || cooltime_end_sec <= game_mgr::instance().current_time_sec();
}

void iap_condition_info_detail::fields(archive& a) {
    a("condition_type_", key.condition_type);
    a("index_", key.index);
    a("order_", order);
    a("cooltime_end_sec_e_", cooltime_end_sec);
}

void iap_condition_info::fields(archive& a) {
    a("condition_type_", condition_type);
    a("items_", items);
}

void iap_condition_info_mgr::saved_data::fields(archive& a) {
    a("story_type_current", story_type_current);
    a("items", items);
}

bool iap_condition_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    if (data_.story_type_current == iap_condition_enum::story_type::NONE) {
        data_.story_type_current = iap_condition_enum::story_type::TYPE_1;
        save();
    }
    return true;
}

const iap_condition_info_detail* iap_condition_info_mgr::get_item(offer_key in_key) const {
    const iap_condition_info* family = data_.items.get_item(in_key.condition_type);
    return family ? family->items.get_item(in_key.index) : nullptr;
}

std::vector<const iap_condition_info_detail*> iap_condition_info_mgr::items() const {
    std::vector<const iap_condition_info_detail*> all;
    for (const auto& [type, family] : data_.items) {
        // The pointers lead into data_, so they must not be kept across a load, which replaces it.
        for (const auto& [index, offer] : family.items) all.push_back(&offer);
    }
    return all;
}

bool iap_condition_info_mgr::add_item(offer_key in_key, int64_t in_end_sec) {
    if (in_key.condition_type == iap_condition_enum::condition_type::NONE || in_key.index < 0 ||
        in_end_sec < 1 || get_item(in_key))
        return false;
    iap_condition_info& family = data_.items[in_key.condition_type];
    family.condition_type = in_key.condition_type;
    // The order counts from 1 within the family, so its third offer gets 3.
    family.items.add(in_key.index, {in_key, family.items.count() + 1, in_end_sec});
    save();
    return true;
}

void iap_condition_info_mgr::set_expire(offer_key in_key) {
    // Checked first, because the indexing below is meant for entries that exist.
    if (!get_item(in_key)) return;
    data_.items[in_key.condition_type].items[in_key.index].cooltime_end_sec = -1;
    save();
}

}  // namespace ns_iap_condition

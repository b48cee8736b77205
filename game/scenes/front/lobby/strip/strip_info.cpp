/*
 * Stores what the server sent and answers lookups on it. Texts are kept per category, and a feed
 * pattern or tip without a server text falls back to the language table. Feats are kept in a pool,
 * with a separate set of the keys already shown, so that a new pool doesn't repeat them.
 */
#include "game/scenes/front/lobby/strip/strip_info.h"

#include "engine/base/numbers.h"
#include "game/device/lang/lang_mgr.h"

CREATE_MANAGER(ns_lobby_strip::strip_item_info_mgr)
CREATE_MANAGER(ns_lobby_strip::strip_feed_info_mgr)

namespace ns_lobby_strip {

// ---- texts

void strip_item_info_mgr::add_item(category in_category, strip_item_info in_item) {
    if (in_item.type < 0) return;
    auto& list = items_.at(static_cast<size_t>(in_category));
    // Overwrites in place, so the item keeps its position and each type stays unique within its
    // category.
    if (auto known = std::ranges::find(list, in_item.type, &strip_item_info::type); known != list.end())
        *known = std::move(in_item);
    else
        list.push_back(std::move(in_item));
}

const std::vector<strip_item_info>& strip_item_info_mgr::get_list(category in_category) const {
    return items_.at(static_cast<size_t>(in_category));
}

// The pointer goes into the list, so it holds only until the next add_item or reset.
const strip_item_info* strip_item_info_mgr::get_item(category in_category, int in_type) const {
    const auto& list = get_list(in_category);
    const auto found = std::ranges::find(list, in_type, &strip_item_info::type);
    return found == list.end() ? nullptr : &*found;
}

// Ignores is_use; callers that care must test it themselves.
std::string strip_item_info_mgr::get_text(category in_category, int in_type) const {
    if (const auto* item = get_item(in_category, in_type); item && !item->txt.empty()) return item->txt;
    const auto numbered_text = [](std::string_view in_key_pattern, int64_t in_number) {
        return lang_mgr::instance().get_text(format_text(in_key_pattern, padded_text(in_number, 2)));
    };
    switch (in_category) {
        // Feed types count from 0 but the table's keys from 1, so type 0 reads
        // LOBBY_STRIP_FEED_01. The sum is made in 64 bits so that the largest int can't overflow.
        case category::FEED: return numbered_text("LOBBY_STRIP_FEED_{}", int64_t{in_type} + 1);
        case category::TIP: return numbered_text("LOBBY_STRIP_TIP_{}", in_type);
        default: return {};
    }
}

std::vector<int> strip_item_info_mgr::make_tip_type_list() const {
    std::vector<int> types;
    const auto& sent = get_list(category::TIP);
    for (const auto& tip : sent) {
        if (tip.is_use && !get_text(category::TIP, tip.type).empty()) types.push_back(tip.type);
    }
    // The table is used only if the server sent no tips at all. Tips that are all switched off
    // therefore give an empty list.
    for (int type = 1; sent.empty() && type <= lobby_strip_enum::TIP_TYPE_MAX; ++type) {
        if (!get_text(category::TIP, type).empty()) types.push_back(type);
    }
    return types;
}

bool strip_item_info_mgr::is_feed_enable(lobby_strip_enum::feed_type in_type) const {
    if (in_type == lobby_strip_enum::feed_type::NONE) return false;
    const auto* item = get_item(category::FEED, static_cast<int>(in_type));
    // With no feed patterns from the server every type but NONE is allowed; otherwise a type must
    // be listed and in use.
    return get_list(category::FEED).empty() || (item && item->is_use);
}

// ---- feed

bool strip_feed_info::is_valid() const {
    return time >= 0 && id >= 0 && feed_type > lobby_strip_enum::feed_type::NONE &&
           feed_type < lobby_strip_enum::feed_type::END;
}

void strip_feed_info_mgr::reset() {
    pool_.clear();
    consumed_.clear();
}

void strip_feed_info_mgr::set_pool(std::vector<strip_feed_info> in_entries) {
    pool_ = std::move(in_entries);
    std::erase_if(pool_, [](const strip_feed_info& each) { return !each.is_valid(); });
    // Forgets keys that the server no longer sends, so the set can't grow without end. If A and B
    // were shown and the new pool is B and C, B stays marked and pop returns C.
    std::erase_if(consumed_, [this](const auto& key) {
        return std::ranges::find(pool_, key, &strip_feed_info::key) == pool_.end();
    });
}

std::optional<strip_feed_info> strip_feed_info_mgr::pop() {
    for (const auto& entry : pool_) {
        // insert tests and marks in one step: it succeeds only for a key not yet shown. The entry
        // itself stays in the pool.
        if (consumed_.insert(entry.key()).second) return entry;
    }
    return {};
}

}  // namespace ns_lobby_strip

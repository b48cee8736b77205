/*
 * Stores messages in one ordered list for each type. add_item keeps out repeats and finds the
 * place for the rest, so the first and last items are the oldest and newest, which get_msg sends
 * along with a poll.
 */
#include "game/social/chat/chat_info_mgr.h"

#include <algorithm>

#include "game/app/game_event_mgr.h"

CREATE_MANAGER(ns_chat::chat_info_mgr)

namespace ns_chat {

void chat_info_mgr::init() { on(game_event_mgr::instance().event_player_change, &chat_info_mgr::reset); }

bool chat_info_mgr::add_item(const chat_info& in_message) {
    if (is_exist_item(in_message)) return false;
    auto& list = lists_[static_cast<size_t>(in_message.type)];
    const auto order = [](const chat_info& in_each) { return std::pair(in_each.time, in_each.id); };
    // Orders by time, then id: (100, 7) goes between (100, 5) and (101, 1). An older page can thus
    // arrive after a newer one and still land in front.
    list.insert(std::ranges::upper_bound(list, order(in_message), {}, order), in_message);
    return true;
}

bool chat_info_mgr::is_exist_item(const chat_info& in_message) const {
    return std::ranges::any_of(get_list(in_message.type),
                               [&](const chat_info& in_each) { return in_each.is_same(in_message); });
}

const chat_info* chat_info_mgr::get_first_item(type in_type) const {
    const auto& list = get_list(in_type);
    return list.empty() ? nullptr : &list.front();
}

const chat_info* chat_info_mgr::get_last_item(type in_type) const {
    const auto& list = get_list(in_type);
    return list.empty() ? nullptr : &list.back();
}

}  // namespace ns_chat

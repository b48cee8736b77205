/*
 * Holds the block list in memory and passes each change on. add_item and remove_item edit the list
 * and call publish_change only if it really changed; that saves, tells the listeners and then asks
 * for an upload.
 */
#include "game/social/chat/chat_block_info_mgr.h"

#include "game/core/containers/args.h"
#include "game/save/save_data_mgr.h"
#include "game/social/chat/chat_info.h"
#include "game/social/chat/chat_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_chat::chat_block_info_mgr)

namespace ns_chat {

void chat_block_info::fields(archive& a) {
    a("uid_", uid);
    a("name_", name);
    a("profile_image_index_", profile_image_index);
}

void chat_block_info_mgr::saved_data::fields(archive& a) { a("items", items); }

bool chat_block_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

bool chat_block_info_mgr::add_item(const chat_info& in_message) {
    // The player's own messages are turned away, and so is a uid already listed, so a second block
    // keeps the name and picture of the first.
    if (in_message.is_me() || is_exist(in_message.uid)) return false;
    data_.items.add(in_message.uid, {in_message.uid, in_message.name, in_message.profile_image_index});
    publish_change();
    return true;
}

bool chat_block_info_mgr::remove_item(std::string_view in_uid) {
    if (!data_.items.remove(in_uid)) return false;
    publish_change();
    return true;
}

void chat_block_info_mgr::publish_change() {
    save();
    chat_mgr::instance().event_block_refresh.raise();
    ns_save_data::save_data_mgr::instance().save_to_server(true,
                                                           {ns_save_data::save_data_enum::type::CHAT_BLOCK});
}

bool chat_block_info_mgr::check_block_me() {
    // At 0 or below, such as the initial -1, the popup is not asked for. Otherwise the result is
    // whatever show returns.
    return block_remain_time_ >= 1 && ns_popup::popup_mgr::instance().show(
                                          ns_popup::popup_enum::index::CHAT_BLOCK_ME, {block_remain_time_});
}

}  // namespace ns_chat

/*
 * Stores each listed notice under its type, after splitting the server's address at the first '#'
 * into picture and caption.
 */
#include "game/social/notice/notice_game_info_mgr.h"

CREATE_MANAGER(ns_notice_game::notice_game_info_mgr)

namespace ns_notice_game {

bool notice_game_info_mgr::add_item(int in_type, std::string_view in_url_img) {
    if (in_type < 0 || items_.has_item(in_type)) return false;
    const size_t fragment = in_url_img.find('#');
    // Without a '#' the whole text is the address: "a.png#Hi" gives "a.png" and "Hi".
    notice_game_info notice{.type = in_type, .url_img = std::string(in_url_img.substr(0, fragment))};
    if (fragment != std::string_view::npos) notice.caption = in_url_img.substr(fragment + 1);
    return items_.add(in_type, std::move(notice));
}

}  // namespace ns_notice_game

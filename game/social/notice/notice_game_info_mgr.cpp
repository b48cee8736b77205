#include "game/social/notice/notice_game_info_mgr.h"

#include "engine/base/format_text.h"
#include "engine/storage/preferences.h"

CREATE_MANAGER(ns_notice_game::notice_game_info_mgr)

namespace ns_notice_game {

namespace {
constexpr std::string_view KEY_SHOWN = "notices_shown";
}

std::string notice_game_info_mgr::list_mark() const {
    std::string mark;
    for (const auto& [type, notice] : items_) mark += format_text("{} {}\n", type, notice.url_img);
    return mark;
}

bool notice_game_info_mgr::did_show() const {
    return did_show_ || (items_.count() > 0 && preferences::text(KEY_SHOWN) == list_mark());
}

void notice_game_info_mgr::set_did_show(bool in_did) {
    did_show_ = in_did;
    if (items_.count() == 0) return;
    preferences::set(KEY_SHOWN, in_did ? list_mark() : std::string());
    preferences::flush_later();
}

bool notice_game_info_mgr::add_item(int in_type, std::string_view in_url_img) {
    if (in_type < 0 || items_.has_item(in_type)) return false;
    const size_t fragment = in_url_img.find('#');
    notice_game_info notice{.type = in_type, .url_img = std::string(in_url_img.substr(0, fragment))};
    if (fragment != std::string_view::npos) notice.caption = in_url_img.substr(fragment + 1);
    return items_.add(in_type, std::move(notice));
}

}  // namespace ns_notice_game

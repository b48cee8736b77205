/*
 * Turns the stored public messages into rows and looks after the scroll position around each
 * rebuild. make_items() measures the old content, replaces all the rows, and then goes to the
 * bottom, keeps an older page's neighbours in place, or leaves the offset alone. Offsets grow from
 * 0 at the top to content_pos_y_max() at the bottom. Each row's data says whether its buttons
 * show, so toggling them takes a rebuild too.
 */
#include "game/social/chat/screens/chat_list.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/scroll_view.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/screens/chat_line.h"
#include "game/social/chat/util_ban.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_chat::big {

// A row of the list. A tap on a player's line opens their profile.
class list_chat_max : public ns_list_view::list_view_recycle_item<item_data> {
  public:
    void bind(binder& b) override {
        line_.bind(b);
        b.part("func", game_obj_func_);
        b.part("mine", game_obj_mine_);
        b.action("onClick", &list_chat_max::onClick);
        b.action("onBlockClick", &list_chat_max::onBlockClick);
        b.action("onReportClick", &list_chat_max::onReportClick);
    }

    bool refresh(const item_data& in_data) override {
        list_view_recycle_item::refresh(in_data);
        // Rows are reused for other messages, so both parts are set each time. The player's own
        // lines get no block and report buttons.
        set_visible_obj(game_obj_func_, in_data.is_func_visible && !in_data.message.is_me());
        set_visible_obj(game_obj_mine_, in_data.message.is_me());
        return line_.show(in_data.message);
    }

  private:
    void onClick() { ns_profile::profile_mgr::instance().show_profile_popup(data().message.uid); }
    void onBlockClick() { util_ban::show_ban_confirm(data().message); }
    void onReportClick() { chat_mgr::instance().show_report(data().message); }

    chat_line line_;
    ref<node> game_obj_func_, game_obj_mine_;
};

void list::make_items(chat_enum::add_type in_add_type) {
    const bool was_at_btm = is_at_btm();
    // Measured before the rows change. At height 1000 and offset 100 the distance is 900; if an
    // older page raises the height to 1600, the offset becomes 700, on the same messages.
    const float distance_to_end = content_height() - content_pos_y();

    std::vector<item_data> rows;
    for (const chat_info& message : chat_info_mgr::instance().get_list(chat_enum::type::NORMAL)) {
        // Blocked messages stay in the store, so a rebuild after unblocking shows them again.
        if (!message.is_blocked()) rows.push_back({message, is_func_visible_});
    }
    set_data_list(std::move(rows));

    // The exchange stands first so that the flag is cleared even when the list was at the bottom.
    // Behind the "||" it could stay set and pull a later rebuild down.
    if (std::exchange(need_set_btm_, false) || was_at_btm)
        set_btm();
    else if (in_add_type == chat_enum::add_type::FIRST)
        set_content_pos_y(content_height() - distance_to_end);  // the same messages stay in view
}

bool list::toggle_func() {
    // Only switching the buttons on can be refused; switching them off works with an empty list
    // too.
    if (!is_func_visible_) {
        const auto is_player_line = [](const item* in_row) {
            return in_row->data().message.is_from_player();
        };
        if (std::ranges::none_of(items(), is_player_line)) return ns_notice::refuse("CHAT_EMPTY");
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("CHAT_MANAGE_HELP"));
    }
    is_func_visible_ = !is_func_visible_;
    make_items(chat_enum::add_type::LAST);
    return true;
}

// With a maximum of 500, an offset of 499 still counts as the bottom and 498 doesn't.
bool list::is_at_btm() const { return content_pos_y() >= content_pos_y_max() - SCROLL_BTM_EPSILON; }

void list::set_btm() {
    // Stops a scroll still in motion, which could carry the content away from the bottom again.
    scroll_rect()->stop();
    set_content_pos_y(content_pos_y_max());
}

float list::content_height() const { return scroll_rect()->content()->size().y; }

float list::content_pos_y() const { return scroll_rect()->content()->anchored_position().y; }

float list::content_pos_y_max() const {
    // Content of 300 in a viewport of 500 gives 0, not -200.
    return std::max(content_height() - scroll_rect()->viewport()->size().y, 0.0f);
}

void list::set_content_pos_y(float in_y) {
    rectangle* content = scroll_rect()->content();
    content->set_anchored_position({content->anchored_position().x, in_y});
    refresh_view();
}

}  // namespace ns_chat::big

REGISTER_COMPONENT(ns_chat::big::list);
REGISTER_COMPONENT(ns_chat::big::list_chat_max);

/*
 * Runs the full chat screen: it polls the server, rebuilds the list when the stored messages
 * change, and sends what the player types. Requests go out through chat_connect_mgr and hand no
 * messages back to this class; chat_mgr's event_refresh leads to make_list(), which reads the
 * store anew. Opening pauses the shared timer and closing restarts it, so the two pollers don't
 * overlap. Rebuilds and requests for older pages share list_make_time_, which spaces out the
 * requests caused by scrolling.
 */
#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "engine/ui/text_field.h"
#include "game/core/node_helpers.h"
#include "game/core/text/util_string.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/session/session.h"
#include "game/social/chat/chat_connect_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/screens/chat_list.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_chat::big {

// The chat screen. While it is open it polls for itself, and the strip's timer is paused.
class chat_big : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("list", list_);
        b.part("arrow", game_obj_arrow_);
        b.part("txt_channel", txt_channel_);
        b.part("input", input_text_);
        b.action("onSendClick", &chat_big::onSendClick);
        b.action("onArrowClick", &chat_big::onArrowClick);
        b.action("onManageClick", &chat_big::onManageClick);
        b.action("onBlockListClick", &chat_big::onBlockListClick);
        b.action("onChanneSelectClick", &chat_big::onChanneSelectClick);
    }

    void init() override { set_is_hide_when_click_dark_layer(false); }

    void listen() override {
        auto& chat = chat_mgr::instance();
        // The flag is set before the request, so the next rebuild ends at the bottom even if the
        // player had scrolled up.
        on(chat.event_add, [this] {
            list_->follow_newest();
            server_get_recent_msg(chat_poll::pace::AT_ONCE);
        });
        // The returned text goes in front of what was typed meanwhile: "hello" coming back to a
        // field with "you" gives "hello you".
        on(chat.event_add_fail, [this](const std::string& in_text) {
            const std::string typed(input_text_->text());
            input_text_->set_text(typed.empty() ? in_text : in_text + " " + typed);
        });
        on(chat.event_refresh, &chat_big::make_list);
        on(chat.event_block_refresh, &chat_big::make_list_at_bottom);
        on(chat.event_channel_set, &chat_big::refresh);
        on(list_->event_first_item_changed, &chat_big::onFirstItemChanged);
        // The event's own value is ignored. is_online() is asked afresh, and the screen stays open
        // as long as it holds.
        on(lib_network::http_connect_mgr::instance().event_state_change, [this](bool) {
            if (!is_online()) hide();
        });
    }

    // Refuses before anything is reset or paused, so a failed opening leaves the strip's polling
    // as it was.
    bool set_info(const args&) override {
        if (!is_online()) return ns_notice::refuse("DISCONNECT_DESC");
        refresh();
        chat_mgr::instance().stop_auto_refresh_timer(true);
        chat_connect_mgr::instance().block_get();
        return true;
    }

    // The loop waits before it asks, so the first automatic poll comes REFRESH_TIME_FAST seconds
    // later. The request at opening is made by refresh().
    void started() override { start(auto_refresh()); }
    void update() override { set_visible_obj(game_obj_arrow_, !list_->is_at_btm()); }

  private:
    static constexpr int OLDER_PAGE_ROW_INDEX = 5;     // scrolling up to this row loads the page before
    static constexpr double OLDER_PAGE_PAUSE_SEC = 1;  // after a rebuild or such a request

    static bool is_online() { return ns_network::session::instance().is_online(true); }

    static void server_get_recent_msg(chat_poll::pace in_pace) {
        chat_connect_mgr::instance().get_msg({.add_type = chat_enum::add_type::LAST, .when = in_pace});
    }

    static routine auto_refresh() {
        while (true) {
            co_await real_seconds(chat_enum::REFRESH_TIME_FAST);
            server_get_recent_msg(chat_poll::pace::AUTO_FAST);
        }
    }

    // Starts over with the newest page of the player's channel.
    void refresh() {
        // Also runs on event_channel_set, so the title and the list change together when a channel
        // is picked while the screen is open.
        const auto channel = chat_mgr::get_channel(chat_enum::type::NORMAL);
        set_text(txt_channel_,
                 format_text(lang_mgr::instance().get_text("CHAT_CHANNEL2"), chat_mgr::str_channel(channel)));
        chat_info_mgr::instance().reset();
        chat_connect_mgr::instance().reset_get_msg_first_sending();
        server_get_recent_msg(chat_poll::pace::AT_ONCE);
        // Shows what the store holds at this moment. Messages that arrive later come in through
        // event_refresh.
        make_list_at_bottom();
    }

    void make_list(chat_enum::add_type in_add_type) {
        // Noted before the rows change, so that a change of the first row caused by the rebuild
        // itself isn't taken for the player scrolling up.
        list_make_time_ = clocks::real_time();
        // If the rows still fit the viewport afterwards, an older page is requested without regard
        // to the pause. An answer that raises event_refresh leads back here, so pages can follow
        // until the list scrolls or get_older_page() finds nothing to ask for.
        list_->make_items(in_add_type);
        // Without the blocked players' lines, a page may be too short to scroll up from.
        if (!list_->can_scroll()) get_older_page();
    }

    void make_list_at_bottom() {
        list_->follow_newest();
        make_list(chat_enum::add_type::LAST);
    }

    void onFirstItemChanged(int in_first_index, int, bool in_is_move_to_first) {
        // With row 4 on top while moving up, 1.5 seconds after the last rebuild, the page is
        // requested. After 0.4 seconds it is not, and the next change of the first row tries
        // again.
        if (in_is_move_to_first && in_first_index <= OLDER_PAGE_ROW_INDEX &&
            clocks::real_time() - list_make_time_ > OLDER_PAGE_PAUSE_SEC)
            get_older_page();
    }

    void get_older_page() {
        const chat_info* oldest = chat_info_mgr::instance().get_first_item(chat_enum::type::NORMAL);
        if (!oldest || !oldest->is_from_player()) return;  // a channel begins with the server's notice
        const chat_poll older{.add_type = chat_enum::add_type::FIRST, .time = oldest->time, .id = oldest->id};
        // The pause starts over only if get_msg() returns true. After a false, the next scroll
        // step may ask again.
        if (chat_connect_mgr::instance().get_msg(older)) list_make_time_ = clocks::real_time();
    }

    void onSendClick() {
        const std::string msg = util_string::convert_input_str(input_text_->text());
        // The search finds nothing in an empty text or in " | |", and both get the help notice.
        // "a|b" passes.
        if (msg.find_first_not_of(" |") == msg.npos) {  // bars aren't sent either
            ns_notice::notice_mgr::instance().show_error_notice("CHAT_INPUT_HELP");
            return;
        }
        if (!chat_connect_mgr::instance().add_msg_normal(msg)) return;  // the text stays in the field
        // Cleared only once add_msg_normal() has taken the message. If it fails later,
        // event_add_fail brings the text back.
        input_text_->set_text({});
        // Focusing could open a screen keyboard over the list again, so the field takes the focus
        // back only on devices without one.
        if (!device::has_screen_keyboard()) input_text_->focus();
    }

    void onArrowClick() {
        list_->set_btm();
        pointers::content_changed();  // a double tap doesn't open the profile below
    }

    void onManageClick() {
        if (!did_click()) list_->toggle_func();
    }

    void onBlockListClick() {
        if (!did_click()) chat_mgr::instance().show_block_manage();
    }

    void onChanneSelectClick() { chat_mgr::instance().show_channel_select_popup(); }

    bool hide_internal() override {
        popup::hide_internal();  // first, because the strip isn't polled while this screen is open
        ns_network::session::instance().hide_loading();
        chat_mgr::instance().start_auto_refresh_timer(chat_enum::type::NORMAL);
        // The strip then shows the newest stored message at once instead of waiting for a poll. It
        // ignores the event unless it is active and chat_mgr's timer is in use.
        chat_mgr::instance().event_brief_refresh_using_last.raise(chat_enum::type::NORMAL);
        return true;
    }

    ref<list> list_;
    ref<node> game_obj_arrow_;
    ref<label> txt_channel_;
    ref<text_field> input_text_;
    double list_make_time_ = 0;  // real time of the last rebuild or request for an older page
};

}  // namespace ns_chat::big

REGISTER_COMPONENT(ns_chat::big::chat_big);

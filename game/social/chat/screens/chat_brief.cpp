/*
 * Shows the newest message of one chat type and steers the shared timer that polls for it. New
 * messages arrive through event_brief_refresh, are dropped if they are of the other type or
 * already shown, and pass through set_info() to refresh_state(), which weighs them against the
 * player's setting to hide the chat. A newly shown message restarts the timer with FAST, while
 * activation, a change of the block list and unhiding restart it with DIRECT.
 */
#include <optional>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/screens/chat_line.h"

namespace ns_chat::brief {

// The one-line strip with the newest message, of the public chat or with is_guild="true" of the guild's.
// While it is shown it keeps chat_mgr's timer polling.
class chat_brief : public component {
  public:
    // event_brief_visible can switch the body off. The strip must go on listening then, or the
    // same event couldn't switch it on again.
    chat_brief() { listen_while_inactive(); }

    void bind(binder& b) override {
        if (bool is_guild = false; b.value("is_guild", is_guild) && is_guild) type_ = chat_enum::type::GUILD;
        line_.bind(b);
        b.part("txt_channel", txt_channel_);
        b.part("hidden", game_obj_hidden_);
        b.part("btn_hidden", game_obj_btn_hidden_);
        b.part("btn_show", game_obj_btn_show_);
        b.action("onClick", &chat_brief::onClick);
        b.action("onChannelClick", &chat_brief::onChannelClick);
        b.action("onToggleClick", &chat_brief::state_toggle);
    }

    void init() override { onChannelSet(); }

    void listen() override {
        auto& chat = chat_mgr::instance();
        on(chat.event_brief_refresh, &chat_brief::onBriefRefresh);
        on(chat.event_brief_refresh_using_last, [this](chat_enum::type in_type) {
            if (is_polling() && in_type == type_) refresh_using_last();
        });
        on(chat.event_block_refresh, &chat_brief::onBlockRefresh);
        on(chat.event_hidden_refresh, [this] { refresh_state(); });
        on(chat.event_channel_set, &chat_brief::onChannelSet);
        on(chat.event_brief_root_set, [this](node& in_parent) { body().set_parent(in_parent); });
        on(chat.event_brief_visible, [this](bool in_is_visible) { body().set_active(in_is_visible); });
    }

    void became_active() override {
        // Comes before the polling starts, so a stored message fills the strip until a newer one
        // arrives.
        refresh_using_last();
        start_timer(chat_mgr::first_poll::DIRECT);
    }

  private:
    static bool is_hidden() { return game_info_mgr::instance().is_chat_hidden(); }
    // Handlers run even while the strip is inactive, so those that show messages or restart the
    // timer ask this first. Otherwise an inactive strip could point the shared timer at its own
    // chat type.
    bool is_polling() { return is_active(this) && chat_mgr::instance().use_auto_refresh_timer(); }

    void start_timer(chat_mgr::first_poll in_first) {
        // A hidden strip doesn't poll. state_toggle() starts the timer when the player shows it
        // again.
        if (is_hidden()) return;
        chat_mgr::instance().set_use_auto_refresh_timer(true);
        chat_mgr::instance().start_auto_refresh_timer(type_, in_first);
    }

    bool set_info(std::optional<chat_info> in_message) {
        chat_info_ = std::move(in_message);
        return refresh_state();
    }

    bool refresh_state() {  // returns whether a message is shown
        set_visible_obj(game_obj_hidden_, is_hidden());
        set_visible_obj(game_obj_btn_show_, is_hidden());
        set_visible_obj(game_obj_btn_hidden_, !is_hidden());
        // Hiding leaves chat_info_ filled, so the same message can return when the strip is shown
        // again.
        if (chat_info_ && !is_hidden()) return line_.show(*chat_info_);
        line_.hide();
        return false;
    }

    void refresh_using_last() {
        const auto& stored = chat_info_mgr::instance().get_list(type_);
        // If no unblocked message is stored, the strip keeps what it has.
        if (const chat_info* newest = find_newest_unblocked(stored)) set_info(*newest);
    }

    void onBriefRefresh(const chat_info& in_message) {
        // Skipping the message already shown keeps repeated answers from restarting the timer.
        if (!is_polling() || in_message.type != type_ || (chat_info_ && chat_info_->is_same(in_message)))
            return;
        if (set_info(in_message)) start_timer(chat_mgr::first_poll::FAST);
    }

    void onBlockRefresh() {
        if (!is_polling()) return;
        // The shown message may be from a player just blocked. Emptying chat_info_ also lets the
        // same message in again, which onBriefRefresh() would otherwise skip as already shown.
        set_info({});
        start_timer(chat_mgr::first_poll::DIRECT);
    }

    void onChannelSet() {
        set_text(txt_channel_, chat_mgr::str_channel_brief(chat_mgr::get_channel(type_)));
        // The message belongs to the channel just left, so it goes.
        set_info({});
    }

    void state_toggle() {
        // The setting changes first, because both the test below and start_timer() read the new
        // value.
        game_info_mgr::instance().set_is_chat_hidden(!is_hidden());
        if (is_hidden())
            chat_mgr::instance().stop_auto_refresh_timer(false);
        else
            start_timer(chat_mgr::first_poll::DIRECT);
    }

    void onClick() {
        if (!is_hidden()) show_chat();
    }

    void onChannelClick() {
        if (is_hidden()) state_toggle();
        show_chat();
    }

    void show_chat() {
        if (type_ == chat_enum::type::NORMAL)
            chat_mgr::instance().show_chat_popup();
        else
            chat_mgr::instance().event_chat_show.raise();
    }

    chat_enum::type type_ = chat_enum::type::NORMAL;
    chat_line line_;
    ref<label> txt_channel_;
    ref<node> game_obj_hidden_, game_obj_btn_hidden_, game_obj_btn_show_;
    std::optional<chat_info> chat_info_;
};

}  // namespace ns_chat::brief

REGISTER_COMPONENT(ns_chat::brief::chat_brief);

// The block list, the report form, and the notice of the player's own chat ban.
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "game/app/game_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/chat/chat_connect_mgr.h"
#include "game/social/chat/chat_info.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/util_ban.h"
#include "game/ui/lists/filter_abstract.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_chat {

// A row of the block list. It keeps its own copy of the blocked player, so its taps don't depend
// on the manager's entry, which may be gone by then.
class list_block_user : public component {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("txt_name", txt_name_);
        b.action("onClick", &list_block_user::onClick);
        b.action("onUnblockClick", &list_block_user::onUnblockClick);
    }

    void set_info(const chat_block_info& in_player) {
        player_ = in_player;
        set_img(img_pic_, ns_profile::profile_mgr::instance().get_pic(in_player.profile_image_index));
        set_text(txt_name_, label::plain(in_player.name));
    }

  private:
    void onClick() { ns_profile::profile_mgr::instance().show_profile_popup(player_.uid); }
    // The confirmation checks again that the player is still blocked, so a tap on an outdated row
    // asks nothing.
    void onUnblockClick() { util_ban::show_ban_cancel_confirm(player_); }

    ref<picture> img_pic_;
    ref<label> txt_name_;
    chat_block_info player_;
};

// Lists the blocked players. It doesn't remove a row itself after an unblocking: the change
// arrives as event_block_refresh, and all the rows are made anew from chat_block_info_mgr.
class chat_block_manage : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("item", prefab_item_);
        b.part("empty", game_obj_empty_);
    }

    void listen() override { on(chat_mgr::instance().event_block_refresh, &chat_block_manage::make_items); }

    bool set_info(const args&) override {
        make_items();
        return true;
    }

  private:
    void make_items() {
        // make_items() runs at opening and again at each change of the block list. Without this
        // step the new rows would be added below the old ones.
        dispose_game_obj_list(items_);
        for (const auto& [uid, player] : chat_block_info_mgr::instance().items()) {
            node* item = prefab_item_.make();
            // A null row ends the loop, and the rows made so far stay.
            if (!item) break;
            item->get<list_block_user>()->set_info(player);
            items_.push_back(item);
        }
        // Decided after the loop, because it depends on the rows that were made.
        set_visible_obj(game_obj_empty_, items_.empty());
    }

    row_maker prefab_item_;
    std::vector<ref<node>> items_;
    ref<node> game_obj_empty_;
};

// Opened with the seconds that the ban still lasts.
class chat_block_me : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.action("onInquiryClick", &chat_block_me::onInquiryClick);
    }

    // Zero or negative seconds mean that no ban is left to tell about, so the result is false and
    // the text isn't touched. Otherwise the result is that of set_text().
    bool set_info(const args& in_args) override {
        const int seconds = convert_to_type<int>(in_args, 0);
        return seconds > 0 && set_text(txt_desc_, ns_time::time_mgr::str_time(ns_time::time_enum::type::TEXT,
                                                                              seconds, "CHAT_BLOCK_NOTICE",
                                                                              {.need_sec_ceiling = true}));
    }

  private:
    void onInquiryClick() {
        if (!did_click()) game_mgr::instance().show_inquiry_popup();
    }

    ref<label> txt_desc_;
};

namespace report {

// An option's position is the reason's number in the request.
class obj_reason : public filter_abstract {
  public:
    // The maximum turns a negative index, for a type that isn't in the list, into 0, the position
    // of REPORT_NONE. REPORT_SPAM stands third, so it gives 2.
    int reason_int() const { return std::max(get_list_index(current_type()), 0); }

  private:
    void init_type_list() override {
        using enum ns_filter::filter_enum::type;
        // The order is part of the request. An option inserted in the middle would shift the
        // numbers of those after it, so a new one belongs at the end.
        type_list_ = {REPORT_NONE, REPORT_ABUSE, REPORT_SPAM, REPORT_AD};
    }
};

// Opened with the chat_info to report. Reporting also blocks its sender.
class report_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.part("txt_msg", txt_msg_);
        b.part("reason", obj_reason_);
        b.action("onReportClick", &report_popup::onReportClick);
    }

    bool set_info(const args& in_args) override {
        // Kept as a member because the report is sent later, when the player taps the button.
        chat_info_ = convert_to_type<chat_info>(in_args, 0);
        // An invalid message ends here, before any text is set, so onReportClick() can rely on a
        // valid one.
        if (!chat_info_.is_valid()) return false;
        set_text(txt_desc_,
                 format_text("{0}\n({1})", util_ban::str_with_name("REPORT_CONFIRM", chat_info_.name),
                             lang_mgr::instance().get_text("BAN_AUTO_MSG")));
        // chat_line shows a player's text through the same call, so the popup quotes the message
        // as the chat displays it.
        set_text(txt_msg_, chat_info_.check_lang_forbidden());
        return true;
    }

  private:
    void onReportClick() {
        if (did_click()) return;
        // Blocking comes first and doesn't depend on the report: if report() returns false, the
        // player sees an error notice, but the block isn't taken back. The popup closes in both
        // cases.
        chat_block_info_mgr::instance().add_item(chat_info_);
        if (!chat_connect_mgr::instance().report(chat_info_, obj_reason_->reason_int()))
            ns_notice::notice_mgr::instance().show_error_notice();
        hide();
    }

    ref<label> txt_desc_, txt_msg_;
    ref<obj_reason> obj_reason_;
    chat_info chat_info_;
};

}  // namespace report

}  // namespace ns_chat

REGISTER_COMPONENT(ns_chat::list_block_user);
REGISTER_COMPONENT(ns_chat::chat_block_manage);
REGISTER_COMPONENT(ns_chat::chat_block_me);
REGISTER_COMPONENT(ns_chat::report::obj_reason);
REGISTER_COMPONENT(ns_chat::report::report_popup);

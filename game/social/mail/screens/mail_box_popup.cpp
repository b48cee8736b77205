// The mailbox: its lobby button, the popup, and its two pages of rows.
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/screens/waiting_popup.h"
#include "game/net/session/session.h"
#include "game/social/mail/event_connect_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/mail/screens/mail_view.h"
#include "game/ui/alarms/alarm_icon.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/tabs/part_base.h"

namespace ns_message_box {

class btn_mail : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_mail::onClick); }

  private:
    void onClick() { message_box_mgr::instance().show_manage(); }
};

// A row of either page. It holds a copy of its mail, because a request empties the list a frame before the
// page is rebuilt.
class list_mail : public ns_list_view::list_view_recycle_item<message_box_info> {
  public:
    void bind(binder& b) override {
        view_.bind(b);
        b.part("alarm", alarm_);
        b.action("onClick", &list_mail::onClick);
    }

    bool refresh(const message_box_info& in_mail) override {
        using alarm_type = ns_alarm::alarm_enum::type;
        list_view_recycle_item::refresh(in_mail);
        view_.show(in_mail, true);
        const auto unread = in_mail.is_reward_valid() ? alarm_type::REWARD : alarm_type::NORMAL;
        if (alarm_)
            alarm_->set_info(in_mail.state == message_box_enum::state::NEW ? unread : alarm_type::NONE);
        return true;
    }

  private:
    void onClick() { message_box_mgr::instance().show_detail(data()); }

    mail_view view_;
    ref<ns_alarm::alarm_icon> alarm_;
};

namespace mail_box {

class list : public ns_list_view::list_view_recycle_controller_v<message_box_info> {};

// A page asks the server once for each opening of the mailbox, and afterwards shows the list in memory.
class part_mail_abstract : public part_abstract {
  public:
    void bind(binder& b) override {
        b.part("list", list_);
        b.part("help", game_obj_help_);
        b.part("txt_help", txt_help_);
    }

    void listen() override {
        on(message_box_mgr::instance().event_text_refresh, &part_abstract::force_refresh);
    }

  protected:
    virtual void request() = 0;
    virtual std::string_view packet() const = 0;  // of that request
    virtual const message_box_info_mgr_abstract& mails() const = 0;
    bool is_fetching() const { return lib_network::http_connect_mgr::instance().is_exist(packet()); }
    // What is shown in place of mails.
    std::string_view help_key() const { return is_fetching() ? "LOAD_INFO_ING" : "MESSAGE_BOX_EMPTY"; }

    void refresh_contents(const args&) override {
        if (is_first_refresh()) request();
        set_text(txt_help_, lang_mgr::instance().get_text(help_key()));
        set_visible_obj(game_obj_help_, mails().count() == 0);
        if (list_) list_->set_data_list(mails().items());
    }

  private:
    ref<list> list_;
    ref<node> game_obj_help_;
    ref<label> txt_help_;
};

class part_mail : public part_mail_abstract {
  public:
    void bind(binder& b) override {
        part_mail_abstract::bind(b);
        b.part("btn_take_all", btn_take_all_);
        b.part("txt_expiry", txt_expiry_);
        b.action("onTakeAllClick", &part_mail::onTakeAllClick);
    }

    void listen() override {
        part_mail_abstract::listen();
        auto& mailbox = message_box_mgr::instance();
        on(mailbox.event_refresh, &part_abstract::force_refresh);
        on(mailbox.event_state_refresh, [this](int) { force_refresh(); });
    }

  private:
    void request() override { message_box_connect_mgr::instance().message_get(); }
    std::string_view packet() const override { return ns_network::packet_enum::MESSAGE_BOX_GET_REQ; }
    const message_box_info_mgr_abstract& mails() const override { return message_box_info_mgr::instance(); }

    void refresh_contents(const args& in_args) override {
        // The rows outlast a second fetch, or it would swallow a tap and scroll back to the top.
        if (!is_first_refresh() && is_fetching() && mails().count() == 0) return;

        part_mail_abstract::refresh_contents(in_args);
        if (btn_take_all_)
            btn_take_all_->set_gray(
                std::ranges::none_of(mails().items(), &message_box_info::is_reward_valid));
        set_visible_obj(txt_expiry_, mails().count() > 0);
    }

    void onTakeAllClick() {
        if (message_box_mgr::instance().take_all()) return;
        auto& connection = message_box_connect_mgr::instance();
        const bool is_empty = mails().count() == 0, is_taking = connection.is_sending_take();
        if (!is_empty && !is_taking) connection.message_get_after_delay();
        ns_notice::notice_mgr::instance().show_error_notice(is_taking  ? "LOAD_INFO_ING"
                                                            : is_empty ? help_key()
                                                                       : "RETRY_NOTI");
    }

    ref<button> btn_take_all_;
    ref<node> txt_expiry_;
};

class part_mail_record : public part_mail_abstract {
  public:
    void listen() override {
        part_mail_abstract::listen();
        on(message_box_mgr::instance().event_record_refresh, &part_abstract::force_refresh);
    }

  private:
    void request() override { message_box_connect_mgr::instance().message_record_get(); }
    std::string_view packet() const override { return ns_network::packet_enum::MESSAGE_BOX_RECORD_GET_REQ; }
    const message_box_info_mgr_abstract& mails() const override {
        return message_box_record_info_mgr::instance();
    }
};

class mail_box_popup : public ns_network::waiting_popup {
  public:
    enum class type : int { MAIL, MAIL_RECORD };

    void bind(binder& b) override {
        popup::bind(b);
        b.part("tab_list", transform_tab_list_);
        b.part("pages", transform_part_);
    }

    void init() override {
        add_page(type::MAIL, "tabMail", "@MAIL", "Mail");
        add_page(type::MAIL_RECORD, "tabMailRecord", "@MAIL_RECORD", "MailRecord");
    }

    bool set_info(const args&) override {
        ns_network::session::instance().check_exception("message_box");
        ns_event::event_connect_mgr::instance().event_refresh();
        set_part(type::MAIL);
        return true;
    }

  private:
    void add_page(type in_type, std::string_view in_tab, std::string_view in_text, std::string_view in_page) {
        const auto on_click = [this, in_type] {
            if (!did_click()) set_part(in_type);
        };
        parts_.add_tab(in_type, transform_tab_list_.get(), in_tab, *this, on_click, in_text);
        parts_.add_part(in_type, transform_part_.get(), in_page);
    }

    void set_part(type in_type) {
        parts_.set_type(in_type);
        parts_.refresh_current_part();
    }

    ref<node> transform_tab_list_, transform_part_;
    part_base<type> parts_;
};

}  // namespace mail_box

}  // namespace ns_message_box

REGISTER_COMPONENT(ns_message_box::btn_mail);
REGISTER_COMPONENT(ns_message_box::list_mail);
REGISTER_COMPONENT(ns_message_box::mail_box::list);
REGISTER_COMPONENT(ns_message_box::mail_box::part_mail);
REGISTER_COMPONENT(ns_message_box::mail_box::part_mail_record);
REGISTER_COMPONENT(ns_message_box::mail_box::mail_box_popup);

#include "engine/scene/binder.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/screens/waiting_popup.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/mail/screens/mail_view.h"
#include "game/ui/notices/refuse.h"

namespace ns_message_box::detail {

// One mail in full, opened with its message_box_info. An open mail without a reward is taken by reading it.
class mail_detail : public ns_network::waiting_popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        view_.bind(b);
        b.part("btn_take", game_obj_btn_take_);
        b.part("btn_close", game_obj_btn_close_);
        b.action("onTakeClick", &mail_detail::onTakeClick);
    }

    void listen() override {
        auto& mailbox = message_box_mgr::instance();
        on(mailbox.event_text_refresh, [this] { view_.show(mail_, false); });
        on(mailbox.event_refresh, &mail_detail::onMailsRefresh);
    }

    bool set_info(const args& in_args) override {
        mail_ = convert_to_type<message_box_info>(in_args, 0);
        if (mail_.no < 0) return false;
        did_send_take_ = false;

        view_.show(mail_, false);
        const bool can_take = !mail_.is_record() && mail_.is_reward_valid();
        set_visible_obj(game_obj_btn_take_, can_take);
        set_visible_obj(game_obj_btn_close_, !can_take);
        read();
        return true;
    }

  private:
    // Closes once its reward has been taken, or has expired. A letter without one stays open to be read.
    void onMailsRefresh() {
        const bool is_fetching =
            lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::MESSAGE_BOX_GET_REQ);
        const bool is_gone = !is_fetching && !message_box_info_mgr::instance().get_item_using_no(mail_.no);
        if (is_gone && !mail_.is_record() && mail_.is_reward_valid())
            hide();
        else
            read();
    }

    // Fails while the list is fetched or another letter is taken, so each change of the list tries again.
    void read() {
        if (mail_.is_record()) return;
        message_box_mgr::instance().mark_read(mail_.no);
        if (!mail_.is_reward_valid()) take();
    }

    void take() {
        if (!did_send_take_) did_send_take_ = message_box_mgr::instance().take(mail_.no);
    }

    void onTakeClick() {
        take();
        if (!did_send_take_) ns_notice::refuse("LOAD_INFO_ING");  // another letter is being taken
    }

    mail_view view_;
    ref<node> game_obj_btn_take_, game_obj_btn_close_;
    message_box_info mail_;
    bool did_send_take_ = false;
};

}  // namespace ns_message_box::detail

REGISTER_COMPONENT(ns_message_box::detail::mail_detail);

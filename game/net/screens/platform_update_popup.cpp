/*
 * Lets a developer type a new platform name and sends it through the session. The confirm button
 * and the enter key share one handler, which rejects empty input, then passes on the current login
 * type and platform id with the text. The handler doesn't hide the popup, so another name can be
 * sent straight away.
 */
#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/conf.h"
#include "game/net/session/session.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

using ns_notice::notice_mgr;

namespace ns_account {

// A developer popup that changes the linked platform id.
class platform_update_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("input", input_);
        b.action("onConfirmClick", &platform_update_popup::onConfirmClick);
    }
    // Reports failure when conf::is_test is off, whatever asked for the popup.
    bool set_info(const args&) override { return conf::is_test; }
    void update() override {
        if (is_enter_released()) onConfirmClick();
    }

  private:
    void onConfirmClick() {
        if (!input_ || input_->text().empty()) {
            notice_mgr::instance().show_error_notice_using_str("Please input NICKNAME");
            return;
        }
        // Catches a request refused on the spot; a true return shows no notice here.
        if (!ns_network::session::instance().platform_update_name(
                ns_platform::platform_mgr::instance().login_type(), game_info_mgr::instance().platform_id(),
                input_->text()))
            notice_mgr::instance().show_error_notice();
    }

    ref<text_field> input_;
};

REGISTER_COMPONENT(ns_account::platform_update_popup);

}  // namespace ns_account

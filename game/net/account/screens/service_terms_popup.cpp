/*
 * Shows a toggle each for the terms and the personal information, with buttons that open the two
 * pages in the browser. Both ways of agreeing end in accept(), which sets the terms version in the
 * session, raises the success event and hides the popup. Closing it logs a step and raises the
 * back button's event instead.
 */
#include "engine/scene/binder.h"
#include "engine/ui/toggle.h"
#include "game/app/game_event_mgr.h"
#include "game/core/enums.h"
#include "game/device/web_view_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_network {

// The terms of service, accepted before the first game and whenever they change.
class service_terms_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("service_terms", service_terms_);
        b.part("personal_info", personal_info_);
        b.action("onServiceTermsClick", &service_terms_popup::onServiceTermsClick);
        b.action("onPersonalInfoClick", &service_terms_popup::onPersonalInfoClick);
        b.action("onConfirmClick", &service_terms_popup::onConfirmClick);
        // This button stands for agreement to both, so it goes to accept() whatever the toggles
        // show.
        b.action("onConfirmAllClick", &service_terms_popup::accept);
    }
    // A tap beside the popup must not take it away without an answer.
    void init() override { set_is_hide_when_click_dark_layer(false); }
    bool set_info(const args&) override { return true; }

    // The terms are mandatory, so closing them asks whether to quit.
    void onCloseClick() override {
        ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::TERMS_CLOSE);
        game_event_mgr::instance().event_touch_back_btn.raise();
    }

  private:
    void onServiceTermsClick() {
        lib_web_view::OpenUrlManager::OpenURLInBrowser(logic::enums::URL_SERVICE_TERMS());
    }
    void onPersonalInfoClick() {
        lib_web_view::OpenUrlManager::OpenURLInBrowser(logic::enums::URL_PERSONAL_INFO());
    }

    void onConfirmClick() {
        // A toggle that isn't bound counts as off, so the notice appears instead of agreement
        // being assumed.
        if (service_terms_ && service_terms_->is_on() && personal_info_ && personal_info_->is_on())
            accept();
        else
            ns_notice::notice_mgr::instance().show_error_notice("SERVICE_TERMS_FAIL_AGREE");
    }

    void accept() {
        // The version is set before the event, so that the listeners already run with the terms
        // accepted.
        session::instance().service_terms_version_set();
        session::instance().event_service_terms_succ.raise();
        hide();
    }

    ref<toggle> service_terms_, personal_info_;
};

REGISTER_COMPONENT(ns_network::service_terms_popup);

}  // namespace ns_network

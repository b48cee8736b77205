/*
 * Holds the watch that it was opened with and starts it through ad_watch_start_real when the
 * player agrees.
 */
#include "engine/scene/binder.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/core/containers/args.h"
#include "game/ui/popups/popup.h"

namespace ns_ad::watch_confirm {

// Asks before an ad starts. Opened with the ad_watch.
class ad_watch_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onYesClick", &ad_watch_confirm::onYesClick);
    }
    void init() override { set_is_hide_when_click_dark_layer(false); }

    bool set_info(const args& in_args) override {
        watch_ = convert_to_type<ad_watch>(in_args, 0);
        // An invalid watch is reported as false, since there would be nothing to start.
        return watch_.is_valid();
    }

  private:
    void onYesClick() {
        // The true repeats the checks. The popup hides whether or not the watch starts.
        ad_watch_mgr::instance().ad_watch_start_real(watch_, true);
        hide();
    }

    ad_watch watch_;
};

}  // namespace ns_ad::watch_confirm

REGISTER_COMPONENT(ns_ad::watch_confirm::ad_watch_confirm);

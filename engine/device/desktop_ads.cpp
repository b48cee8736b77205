/*
 * Plays a rewarded ad as a five-second countdown on a phone_screen. load() marks an ad as ready,
 * show() uses it up and opens the screen, and the watch() routine counts down and reports the
 * reward. The steps go out through report(), which queues the event for device::update() instead
 * of raising it inside the call.
 */
#include "engine/device/desktop.h"
#include "engine/device/phone_screen.h"
#include "engine/device/rewarded_ads.h"
#include "engine/text/label.h"

namespace {

// Shows a countdown instead of an ad.
class desktop_ads : public rewarded_ads, owner {
  public:
    void start() override { report({.what = ad_report::kind::STARTED}); }

    int load(const std::string&) override {
        is_ready_ = true;
        // The ids count up from 0, since loads_ starts at -1.
        report({.what = ad_report::kind::LOADED, .load = ++loads_});
        return loads_;
    }

    bool is_ready() const override { return is_ready_; }
    bool is_on_screen() const override { return is_on_screen_; }

    void show() override {
        if (!std::exchange(is_ready_, false)) {
            report({.what = ad_report::kind::SHOW_FAILED, .load = loads_, .text = "no ad is loaded"});
            return;
        }
        // Set before the screen is made: phone_screen::show() calls back at once with -1 if it
        // can't make one, and the callback's false must be what remains.
        is_on_screen_ = true;
        report({.what = ad_report::kind::OPENED, .load = loads_});
        screen_ = phone_screen::show(*this, "ad", {"@DEVICE_AD", "", {"@DEVICE_CLOSE"}}, [this](int) {
            is_on_screen_ = false;
            report({.what = ad_report::kind::CLOSED, .load = loads_});
        });
        stop_all();
        owner::start(watch());
    }

  private:
    static constexpr int SECONDS = 5;

    routine watch() {
        // Shows 5, 4, 3, 2, 1 for a second each. A closed screen ends the routine before EARNED.
        for (int left = SECONDS; left > 0; --left) {
            if (!screen_) co_return;
            screen_->set_message(format_text(label::translated("@DEVICE_AD_WAIT"), left));
            co_await real_seconds(1);
        }
        if (!screen_) co_return;
        screen_->set_message("@DEVICE_AD_EARNED");
        report({.what = ad_report::kind::EARNED, .load = loads_});
    }

    ref<phone_screen> screen_;
    int loads_ = -1;
    bool is_ready_ = false;
    bool is_on_screen_ = false;
};

}  // namespace

std::unique_ptr<rewarded_ads> make_desktop_ads() { return std::make_unique<desktop_ads>(); }

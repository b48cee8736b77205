/*
 * Replaces the embedded web page and the browser sign-in with phone_screen dialogs. Both return
 * whether a screen could be made, and both answer through an event: a chosen link goes to the web
 * view's own event_link, and a sign-in goes to device::event_link, as a deep link from another app
 * would. A screen closed without a choice raises neither.
 */
#include "engine/base/packing.h"
#include "engine/device/desktop.h"
#include "engine/device/device.h"
#include "engine/device/phone_screen.h"
#include "engine/device/sign_in_browser.h"
#include "engine/device/web_view.h"

namespace {

// Shows a page's address instead of the page. Its one link uses the page's scheme, as pages do to open
// something externally.
class desktop_web : public web_view, owner {
  public:
    bool show(const web_page& in_page) override {
        // Keeps one page open at a time. The old screen's callback gets -1 and so raises no link.
        hide();
        const phone_screen::dialog shown{
            in_page.title, in_page.address, {"@DEVICE_OPEN_OUTSIDE", "@DEVICE_BACK"}};
        screen_ = phone_screen::show(*this, "web", shown, [this, in_page](int in_choice) {
            if (in_choice == 0) event_link.raise(in_page.scheme + percent_coded(in_page.address));
        });
        return bool(screen_);
    }
    void hide() override {
        if (screen_) screen_->close();
    }

  private:
    ref<phone_screen> screen_;
};

// A stand-in provider with two accounts.
class desktop_sign_in : public sign_in_browser, owner {
  public:
    bool open(const std::string& in_address, const std::string& in_way_back) override {
        size_t state = in_address.find("&state=");
        std::string back = in_way_back + "?";
        if (state != std::string::npos)
            back += in_address.substr(state + 1, in_address.find('&', state + 1) - state);
        const phone_screen::dialog shown{"@DEVICE_SIGN_IN",
                                         "@DEVICE_SIGN_IN_ASK",
                                         {"@DEVICE_PLAYER_1", "@DEVICE_PLAYER_2", "@DEVICE_NEITHER"}};
        auto screen = phone_screen::show(*this, "sign_in", shown, [back](int in_choice) {
            constexpr const char* NAMES[] = {"player_one", "player_two"};
            // A closed screen sends nothing back, like a browser that the player simply leaves.
            if (in_choice < 0) return;
            // Choices 0 and 1 are the accounts in NAMES. Choice 2, or a missing issue_code, is
            // answered with access_denied, so the game hears of a refusal too.
            bool is_granted = in_choice < std::ssize(NAMES) && issue_code;
            device::event_link.raise(
                back + (is_granted ? "code=" + issue_code(NAMES[in_choice]) : "error=access_denied"));
        });
        return bool(screen);
    }
};

}  // namespace

std::unique_ptr<web_view> make_desktop_web() { return std::make_unique<desktop_web>(); }
std::unique_ptr<sign_in_browser> make_desktop_sign_in() { return std::make_unique<desktop_sign_in>(); }

#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/base/event.h"

class billing;
class notifications;
class rewarded_ads;
class sign_in_browser;
class web_view;

// Device information and the platform's services. On a desktop the services are stand-ins; a test can replace
// them.
class device {
  public:
    struct services {
        billing* store = nullptr;
        rewarded_ads* ads = nullptr;
        notifications* reminders = nullptr;
        web_view* web = nullptr;
        sign_in_browser* sign_in = nullptr;
    };
    // Null members select the desktop stand-ins. The services must outlive their use.
    static void use(const services& in_services);

    static billing& store();
    static rewarded_ads& ads();
    static notifications& reminders();
    static web_view& web();
    static sign_in_browser& sign_in();

    // ---- device information
    static std::string id();  // generated on first use, then kept
    static std::string model();
    static std::string system();  // the OS name and version
    static int memory();          // megabytes

    // A tag like "ko-KR". It is the default until main() sets the locale's, so tests never depend on the
    // machine.
    static constexpr const char* DEFAULT_LANGUAGE = "en-US";
    static const std::string& language() { return language_; }
    static void set_language(std::string in_tag) { language_ = std::move(in_tag); }
    static std::string locale_language();  // from the environment

    // ---- browser, clipboard and focus
    // Opens an http, https or mailto URL and refuses any other. Headless, it only records the URL in
    // `opened`.
    static bool open_address(const std::string& in_address);
    static const std::string& opened();
    static void copy(const std::string& in_text);  // to the clipboard
    static std::string copied();
    // Another app opened a deep link. `launch_link` holds the one that started the game.
    static inline event<const std::string&> event_link;
    static inline std::string launch_link;

    static bool has_screen_keyboard();  // a text field that gets the focus then covers half the screen

    static bool has_focus();  // false while another program or an ad is in front
    static void set_focus(bool in_has_focus);

    // ---- calls from other threads
    static void post(std::function<void()> in_call);  // runs it on the main thread at the start of a frame
    static void update();                             // by the frame loop

  private:
    static inline std::string language_ = DEFAULT_LANGUAGE;
};

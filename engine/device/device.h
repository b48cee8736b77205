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

// What differs from device to device, and what a phone offers. A desktop plays the phone's part with simple
// screens of its own; a test says who answers instead.
class device {
  public:
    struct services {
        billing* store = nullptr;
        rewarded_ads* ads = nullptr;
        notifications* reminders = nullptr;
        web_view* web = nullptr;
        sign_in_browser* sign_in = nullptr;
    };
    // Null: the desktop's own. They must outlive their use.
    static void use(const services& in_services);

    static billing& store();
    static rewarded_ads& ads();
    static notifications& reminders();
    static web_view& web();
    static sign_in_browser& sign_in();

    // ---- what it is
    static std::string id();  // made at the first question, the same ever after
    static std::string model();
    static std::string system();    // its name and version
    static std::string language();  // "ko-KR"
    static int memory();            // megabytes

    // ---- the world around the game
    // In the browser or the mail program: http, https and mailto, anything else is refused. Headless, the
    // address is only kept in `opened`.
    static bool open_address(const std::string& in_address);
    static const std::string& opened();
    static void copy(const std::string& in_text);  // to the clipboard
    static std::string copied();
    // Somebody else's program opened a link to the game; `launch_link` if it started the game with it.
    static inline event<const std::string&> event_link;
    static inline std::string launch_link;

    static bool has_focus();  // false while another program or an ad is in front
    static void set_focus(bool in_has_focus);

    // ---- what comes from other threads
    static void post(std::function<void()> in_call);  // to run on the main thread, once a frame begins
    static void update();                             // by the frame loop
};

#pragma once
#include <memory>

class billing;
class notifications;
class rewarded_ads;
class sign_in_browser;
class web_view;

// Desktop stand-ins for the phone's services. Each shows a simple screen on which the player chooses the
// outcome.
std::unique_ptr<billing> make_desktop_store();
std::unique_ptr<rewarded_ads> make_desktop_ads();
std::unique_ptr<notifications> make_desktop_reminders();
std::unique_ptr<web_view> make_desktop_web();
std::unique_ptr<sign_in_browser> make_desktop_sign_in();

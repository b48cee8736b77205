#pragma once
#include <memory>

class billing;
class notifications;
class rewarded_ads;
class sign_in_browser;
class web_view;

// The phone's part, played on a desktop: each of these asks the player with a screen what the phone, or the
// world behind it, would have said.
std::unique_ptr<billing> make_desktop_store();
std::unique_ptr<rewarded_ads> make_desktop_ads();
std::unique_ptr<notifications> make_desktop_reminders();
std::unique_ptr<web_view> make_desktop_web();
std::unique_ptr<sign_in_browser> make_desktop_sign_in();

/*
 * Turns requests for notices, the loading notice, toasts and tooltips into popup_mgr calls, with
 * the arguments in a fixed order. An empty text is refused before popup_mgr is asked, except for
 * errors, which have a default text. The variants for errors, taking and locking just choose a
 * text and end in show_notice. The loading notice also keeps a flag that its hiding clears.
 */
#include "game/ui/notice_mgr.h"

#include "engine/scene/component.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "game/ui/notice_enum.h"
#include "game/ui/popup_mgr.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace ns_notice {

bool notice_mgr::show_notice(std::string_view in_text, color in_color, float in_duration, bool in_is_show_bg,
                             bool in_is_show_block) {
    return !in_text.empty() &&
           popup_mgr::instance().show(popup_enum::index::NOTICE,
                                      {in_text, in_color, in_duration, in_is_show_bg, in_is_show_block});
}

// "SOLD_OUT" becomes "@SOLD_OUT". An empty key must stay empty: a lone "@" would count as a text
// and miss the default in show_error_notice_using_str.
bool notice_mgr::show_error_notice(std::string_view in_lang_key) {
    return show_error_notice_using_str(in_lang_key.empty() ? "" : "@" + std::string(in_lang_key));
}

bool notice_mgr::show_error_notice_using_str(std::string_view in_text) {
    return show_notice(in_text.empty() ? "@ERROR_NONE" : in_text, ERROR_COLOR);
}

bool notice_mgr::show_notice_take() { return show_notice("@TAKE_NOTICE"); }

bool notice_mgr::show_noti_lock(bool in_is_lock) {
    return show_notice(in_is_lock ? "@LOCK_NOTI" : "@UNLOCK_NOTI");
}

bool notice_mgr::show_notice_reward(std::string_view in_text) { return show_notice_reward({}, in_text); }

bool notice_mgr::show_notice_reward(std::string_view, std::string_view) { return false; }

bool notice_mgr::show_notice_reward(std::string_view, std::string_view, const ns_reward::reward_data&, bool) {
    return false;
}

bool notice_mgr::show_notice_reward_succ(std::string_view, std::string_view, const ns_reward::reward_data&) {
    return false;
}

bool notice_mgr::show_notice_loading(bool in_is_show_block) {
    // Set whatever popup_mgr answers, so the flag tells what was requested and not what is on
    // screen.
    is_show_loading_msg_ = true;
    return popup_mgr::instance().show(popup_enum::index::NOTICE_LOADING, {in_is_show_block});
}

bool notice_mgr::hide_notice_loading() {
    is_show_loading_msg_ = false;
    return popup_mgr::instance().hide(popup_enum::index::NOTICE_LOADING);
}

// Goes through hide_notice_loading so that the loading flag is cleared too. Toasts and tooltips
// stay.
void notice_mgr::hide_notice() {
    popup_mgr::instance().hide(popup_enum::index::NOTICE);
    popup_mgr::instance().hide(popup_enum::index::NOTICE_REWARD);
    hide_notice_loading();
}

bool notice_mgr::show_toast_msg(std::string_view in_text) {
    return !in_text.empty() && popup_mgr::instance().show(popup_enum::index::TOAST_MSG,
                                                          {notice_enum::toast_type::NORMAL, in_text});
}

bool notice_mgr::show_toast_msg(const ns_reward::reward_data&) { return false; }

bool notice_mgr::hide_toast_msg() { return popup_mgr::instance().hide(popup_enum::index::TOAST_MSG); }

bool notice_mgr::show_tooltip(const component* in_what, std::string_view in_text) {
    return in_what && show_tooltip(&in_what->body(), in_text);
}

// A node without a rectangle has no centre to point at, so it is refused. The tooltip gets the
// centre as it is at this call.
bool notice_mgr::show_tooltip(const node* in_what, std::string_view in_text) {
    return in_what && in_what->rect() && !in_text.empty() &&
           popup_mgr::instance().show(popup_enum::index::TOOLTIP, {in_text, in_what->rect()->world_center()});
}

bool notice_mgr::hide_tooltip() { return popup_mgr::instance().hide(popup_enum::index::TOOLTIP); }

}  // namespace ns_notice

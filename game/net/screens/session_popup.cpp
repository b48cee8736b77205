/*
 * Carries what the popups that interrupt a session share: texts, support details and the exit,
 * relogin and inquiry buttons. bind connects parts and actions, init turns off closing by the dark
 * layer and the back button, and a subclass fills the texts from its set_info. A subclass that
 * overrides bind has to call this one, or its labels and buttons stay unconnected.
 */
#include "game/net/screens/session_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/core/node_helpers.h"
#include "game/net/session/version_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

using ns_popup::popup_enum;

namespace ns_network {

void session_popup::bind(binder& b) {
    popup::bind(b);
    b.part("title", txt_title_);
    b.part("message", txt_desc_);
    b.part("warning", txt_warning_);
    b.part("player", txt_player_);
    b.action("onExitClick", &session_popup::onExitClick);
    b.action("onInquiryClick", &session_popup::onInquiryClick);
    b.action("onReloginClick", &session_popup::onReloginClick);
}

void session_popup::init() {
    set_is_hide_when_click_dark_layer(false);
    set_is_hide_using_back_btn(false);
}

bool session_popup::may_click() { return game_mgr::instance().btn_click(true, true); }

// Hides the player line, so show_player_info or show_footer must come after it. An empty warning
// hides its label too, which clears one left by an earlier message.
void session_popup::set_message(std::string_view in_text, std::string_view in_warning) {
    set_text(txt_desc_, in_text);
    set_text(txt_warning_, in_warning);
    set_visible_obj(txt_warning_, !in_warning.empty());
    set_visible_obj(txt_player_, false);
}

void session_popup::show_player_info() {
    show_footer(format_text("{}\n{}", game_info_mgr::instance().str_nickname(),
                            ns_version::version_mgr::instance().str_version_client()));
}

void session_popup::show_footer(std::string_view in_text) {
    set_text(txt_player_, in_text);
    set_visible_obj(txt_player_, true);
}

// Called from set_info by the disconnect, exception and relogin popups; the update and server load
// popups leave play alone.
void session_popup::end_play() {
    ns_tutorial::tutorial_mgr::instance().abort();
    game_mgr::instance().hide_sleep_mode();
}

// Checks the click here, so overrides of leave don't have to.
void session_popup::onExitClick() {
    if (may_click()) leave();
}

void session_popup::leave() {
    set_did_click(true);
    game_mgr::instance().quit();
}

void session_popup::onReloginClick() {
    if (!may_click()) return;
    hide();
    game_mgr::instance().relogin();
}

void session_popup::onInquiryClick() {
    // Asks for the NOTICE layer; server_load_confirm overrides this to use the default one.
    if (may_click()) game_mgr::instance().show_inquiry_popup(popup_enum::layer::NOTICE);
}

}  // namespace ns_network

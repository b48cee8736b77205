/*
 * Asks the player to confirm the language given as the first argument, then stores it and logs in
 * again. set_info has to succeed first, because it sets the lang_type_ that onConfirmClick stores.
 * The button and the enter key share that one handler.
 */
#include "game/device/options/lang_select_confirm.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_lang_select_confirm::lang_select_confirm);

using lang_enum::lang_type;

namespace ns_lang_select_confirm {

void lang_select_confirm::bind(binder& b) {
    popup::bind(b);
    b.part("message", txt_desc_);
    b.action("onConfirmClick", &lang_select_confirm::onConfirmClick);
}

bool lang_select_confirm::set_info(const args& in_args) {
    if (in_args.count() == 0) return false;
    lang_type_ = convert_to_type(in_args, 0, lang_type::ENG);
    if (lang_type_ == lang_type::NONE) return false;
    auto& texts = lang_mgr::instance();
    set_text(txt_desc_,
             format_text(texts.get_text("LANG_SELECT_CONFIRM"), str_emphasis(texts.str_lang(lang_type_))));
    return true;
}

void lang_select_confirm::update() {
    if (is_enter_released()) onConfirmClick();
}

void lang_select_confirm::onConfirmClick() {
    using ns_popup::popup_enum;
    // With two ways to get here, this test keeps a click that was already handled from starting
    // another login.
    if (did_click()) return;
    // The language is stored before relogin, so that the new login already finds it.
    game_info_mgr::instance().set_lang_type(lang_type_);
    ns_popup::popup_mgr::instance().hide_all(
        {popup_enum::index::LANG_SELECT, popup_enum::index::OPTION, popup_enum::index::OPTION_MINI});
    game_mgr::instance().relogin();
    hide();
}

}  // namespace ns_lang_select_confirm

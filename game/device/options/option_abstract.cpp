/*
 * Implements the part that the options popups have in common. bind ties the version label and four
 * link buttons, init fills the label, and listen has it filled again whenever a language has
 * loaded. The links open other popups, the notices or the community page in a browser.
 */
#include "game/device/options/option_abstract.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/conf.h"
#include "game/device/web_view_mgr.h"
#include "game/modes/dungeons/hub/dungeon_helpers.h"
#include "game/net/session/version_mgr.h"
#include "game/social/notice/notice_game_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace ns_option {

void option_abstract::bind(binder& b) {
    // Derived popups that override bind have to call this version, just as it calls the one of
    // popup.
    popup::bind(b);
    b.part("version", txt_version_);
    b.action("onLangSelectClick", &option_abstract::onLangSelectClick);
    b.action("onNoticeClick", &option_abstract::onNoticeClick);
    b.action("onInquiryClick", &option_abstract::onInquiryClick);
    b.action("onCommunityClick", &option_abstract::onCommunityClick);
}

void option_abstract::init() { show_version(); }

void option_abstract::listen() {
    on(game_event_mgr::instance().event_lang_load_succ, &option_abstract::show_version);
}

void option_abstract::show_version() {
    set_text(txt_version_, ns_version::version_mgr::instance().str_version_view());
}

void option_abstract::onLangSelectClick() {
    // The language list opens only if check_restart agrees; otherwise the tap ends here.
    if (ns_dungeon::check_restart()) popup_mgr::instance().show(popup_enum::index::LANG_SELECT);
}

void option_abstract::onNoticeClick() { ns_notice_game::notice_game_mgr::instance().show_manage(true, true); }

void option_abstract::onInquiryClick() { popup_mgr::instance().show(popup_enum::index::INQUIRY); }

void option_abstract::onCommunityClick() {
    lib_web_view::OpenUrlManager::OpenURLInBrowser(std::string(conf::URL_COMMUNITY));
}

}  // namespace ns_option

/*
 * Decides whether the review prompt may appear, and opens the store page. A mark in game_info_mgr
 * joins the two: show_review sets it, and check_show_request then neither opens nor queues the
 * prompt.
 */
#include "game/social/prompts/review_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/enums.h"
#include "game/device/web_view_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_review::review_mgr)

namespace ns_review {

bool review_mgr::check_show_request(bool in_is_direct) {
    if (game_info_mgr::instance().did_review_popup_confirm()) return false;
    if (in_is_direct) return show_request();
    return ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_review());
}

// Does not test the mark, so callers that must respect it go through check_show_request.
bool review_mgr::show_request() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::REVIEW_REQUEST);
}

bool review_mgr::show_review() {
    // Set before the page is opened, so it stays set even if the browser call returns false.
    game_info_mgr::instance().set_did_review_popup_confirm(true);
    return show_review_default();
}

bool review_mgr::show_review_default() {
    return lib_web_view::OpenUrlManager::OpenURLInBrowser(logic::enums::URL_GORSK());
}

bool review_mgr::show_review_play_store() { return game_event_mgr::instance().event_review_show.raise(); }

}  // namespace ns_review

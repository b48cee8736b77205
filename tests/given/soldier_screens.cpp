#include "game/meta/soldiers/party/party_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"

// lineup_popup picker|compact: opens the picker for the first slot, or the compact editor. No button of the
// game opens them.
GIVEN(lineup_popup) {
    using popup = ns_popup::popup_enum::index;
    auto& popups = ns_popup::popup_mgr::instance();
    if (in_words.has("compact")) return popups.show(popup::SOLDIER_PARTY_MANAGE);
    return in_words.has("picker") && ns_party::party_mgr::instance().set_info_deploy_slot(0) &&
           popups.show(popup::PARTY_SOLDIER_LIST);
}

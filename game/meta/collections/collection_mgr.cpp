/*
 * Chooses which collection tab to open from what is unlocked, and opens the page on it.
 */
#include "game/meta/collections/collection_mgr.h"

#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_collection::collection_mgr)

namespace ns_collection {

bool collection_mgr::show_page(page_type in_type) {
    const page_type other = in_type == page_type::TALENT ? page_type::BACKPACK_CARD : page_type::TALENT;
    // Switches only if the wanted tab is locked and the other is open. With both locked the wanted
    // one stays, so the notice below speaks of what was asked for. These checks pass false to stay
    // silent.
    const page_type shown =
        !is_contents_enable(in_type, false) && is_contents_enable(other, false) ? other : in_type;
    return is_contents_enable(shown, true) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::COLLECTION_PAGE, {shown});
}

bool collection_mgr::is_contents_enable(page_type in_type, bool in_need_notice) {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    return ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(
        in_type == page_type::TALENT ? content::COLLECTION_TALENT : content::COLLECTION_BACKPACK_CARD,
        in_need_notice);
}

}  // namespace ns_collection

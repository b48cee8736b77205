#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"

// item_catalogue: opens the list of all items, which no button of the game opens
GIVEN(item_catalogue) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::EQUIPMENT_VIEW);
}

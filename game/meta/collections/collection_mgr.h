#pragma once
#include "game/core/manager.h"

namespace ns_collection {

enum class page_type : int { BACKPACK_CARD, TALENT };

// The way into the collection page, whose two tabs unlock separately.
class collection_mgr : public manager<collection_mgr> {
  public:
    // Opens the other tab when only that one is unlocked, and shows the lock notice when neither is.
    bool show_page(page_type in_type);
    static bool is_contents_enable(page_type in_type, bool in_need_notice);
};

}  // namespace ns_collection

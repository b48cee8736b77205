#pragma once
#include "game/core/manager.h"

namespace ns_collection {

enum class page_type : int { BACKPACK_CARD, TALENT };

// Opens the collection page.
// to be built with game/meta/collections
class collection_mgr : public manager<collection_mgr> {
  public:
    bool show_page(page_type) { return false; }
};

}  // namespace ns_collection

#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"
#include "game/save/save_data_enum.h"

namespace ns_save_data {

class save_data_interface;

// Knows every store of the player's progress, writes each to its file, and keeps the server's copies up to
// date.
class save_data_mgr : public manager<save_data_mgr> {
  public:
    using type = save_data_enum::type;

    // Asks for a store's local file: now, or a moment later together with what else changes. False for a
    // store that is not the player's own, and while nothing may be written.
    bool save_local(save_data_interface& in_store, bool in_is_direct = false, bool in_is_force = false);
};

}  // namespace ns_save_data

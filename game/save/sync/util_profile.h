#pragma once
#include <memory>

#include "game/save/save_data_enum.h"

namespace ns_profile {
struct profile_user_data;
}

namespace ns_save_data::util_profile {

// Reads a profile card out of a player's save copies, without touching any store. Null without copies; a copy
// that cannot be read leaves its fields unset.
std::unique_ptr<ns_profile::profile_user_data> make_profile_data(const str_items& in_copies);

}  // namespace ns_save_data::util_profile

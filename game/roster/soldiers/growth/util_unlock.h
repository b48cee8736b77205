#pragma once

// Turns enough pieces of a soldier that the player doesn't own yet into the soldier.
namespace ns_unit::soldier::util_unlock {

bool do_unlock(int in_index);  // a refusal shows its notice and changes nothing
bool is_enable_unlock(int in_index);
bool is_enable_unlock_any();

}  // namespace ns_unit::soldier::util_unlock

#pragma once

namespace ns_party {

// Fills the current lineup with the player's best soldiers.
// to be built with game/meta/soldiers
class util_party_auto {
  public:
    bool do_equip() { return false; }
};

}  // namespace ns_party

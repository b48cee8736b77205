#pragma once
#include "game/core/manager.h"

namespace ns_iap {

// What the player has bought.
// to be built with game/commerce
class iap_info_mgr : public manager<iap_info_mgr> {
  public:
    bool has_pass_pvp() const;
    bool has_ad_free() const { return false; }
    void reset() {}
};

}  // namespace ns_iap

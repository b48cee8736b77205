#pragma once
#include "game/core/manager.h"
#include "game/liveops/pass/parade_enum.h"

namespace ns_parade {

struct parade_data {
    std::string dia_product_id;
};

// The stage reward track.
// to be built with game/liveops
class parade_mgr : public manager<parade_mgr> {
  public:
    const parade_data* get_data(parade_enum::type, int /*in_index*/) const { return nullptr; }
    bool do_buy_real(const parade_data&, bool /*in_is_dia*/) { return false; }
    bool refresh_global_buff(bool /*in_is_force*/) { return false; }
    bool do_buy(parade_enum::type, int /*in_index*/) { return false; }
};

}  // namespace ns_parade

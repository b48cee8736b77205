#pragma once
#include "game/commerce/iap_data.h"
#include "game/core/manager.h"

namespace ns_iap {

// Everything that is sold for money.
// to be built with game/commerce
class iap_mgr : public manager<iap_mgr> {
  public:
    folded_event<> event_package_show_state_refresh;

    const iap_data* get_data(
        std::string_view in_product_id) const;  // by the store's name for it; null for none
    bool show_package_effect(int in_iap_index);
    const iap_data* get_data(int /*in_list_index*/) const { return nullptr; }
    bool is_purchase_enable(const iap_data&, bool /*in_need_notice*/) { return false; }
    bool is_free(const iap_data&) const { return false; }
};

}  // namespace ns_iap

#pragma once
#include <map>

#include "game/core/manager.h"

namespace ns_iap {

// How often the player has bought each product in its current period. The server holds the counts, and every
// login fetches them; nothing is saved.
class iap_info_mgr : public manager<iap_info_mgr> {
  public:
    void reset() { items_.clear(); }
    bool add_item(std::string_view in_product_id, int in_buy_count);  // replaces its count; false if unknown
    bool add_buy_count(std::string_view in_product_id, int in_count);
    int get_buy_count(std::string_view in_product_id) const;
    bool is_purchased(std::string_view in_product_id) const { return get_buy_count(in_product_id) > 0; }

    // No product of the catalogue is one of these packages.
    bool has_ad_free() const { return false; }
    bool has_speed_buff() const { return false; }
    bool has_package_buff_30() const { return false; }
    bool has_pass_pvp() const { return false; }

  private:
    std::map<std::string, int, std::less<>> items_;
};

}  // namespace ns_iap

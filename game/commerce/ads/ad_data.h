#pragma once
#include "game/commerce/ad_enum.h"
#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_ad {

// One row of the table "ad": the limits of a placement.
struct ad_data {
    ad_enum::index index = ad_enum::index::NONE;
    int max_count = -1;  // watches a day
    int cooltime = -1;   // minutes
    int value = -1;      // the amount that the placement grants

    bool is_well_formed() const { return max_count >= 1 && cooltime >= 0 && value >= 1; }
    void fields(archive& a);
};

class local_data : public manager<local_data>, public local_json_data::local_data_abstract<ad_data> {
  public:
    local_data() : local_data_abstract("ad") {}
    const ad_data* get_data_using_ad_index(ad_enum::index in_index) const;  // null for none

  private:
    void load_complete() override;
};

}  // namespace ns_ad

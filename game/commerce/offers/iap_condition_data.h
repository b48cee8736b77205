#pragma once
#include "game/commerce/offers/iap_condition_enum.h"
#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_iap_condition {

// One milestone.
struct iap_condition_data {
    int index = -1;
    iap_condition_enum::type type = iap_condition_enum::type::NONE;
    int type_sub = -1;
    int index_sub = -1;
    int value = -1;
    void fields(archive& a);
};

// A milestone table, whose rows all belong to one family of offers. The boot loads none of them.
class local_data : public local_json_data::local_data_abstract<iap_condition_data> {
  public:
    const iap_condition_enum::condition_type condition_type;

  protected:
    local_data(std::string in_name, iap_condition_enum::condition_type in_type)
        : local_data_abstract(std::move(in_name)), condition_type(in_type) {}
};

struct local_data_stage : manager<local_data_stage>, local_data {
    local_data_stage() : local_data("data_iap_condition_stage", iap_condition_enum::condition_type::STAGE) {}
};

struct local_data_dungeon_day : manager<local_data_dungeon_day>, local_data {
    local_data_dungeon_day()
        : local_data("data_iap_condition_dungeon_day", iap_condition_enum::condition_type::DUNGEON_DAY) {}
};

// Has no family, so its rows open nothing.
struct local_data_soldier : manager<local_data_soldier>, local_data {
    local_data_soldier()
        : local_data("data_iap_condition_soldier", iap_condition_enum::condition_type::NONE) {}
};

}  // namespace ns_iap_condition

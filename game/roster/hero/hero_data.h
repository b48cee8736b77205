#pragma once
#include "game/battle/units/unit_local_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::hero {

struct json_data : unit_json_data {
    std::string j;
    void fields(archive& a);
};

// A row of "unit_hero". Its position in the table is the hero index.
struct hero_data : unit_local_data {
    std::string job_lang;

    explicit hero_data(const json_data& in_row);
    int hero_index() const { return index; }
    std::string job() const;
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<hero_data, json_data> {
  public:
    local_data() : local_data_abstract("unit_hero") {}
};

}  // namespace ns_unit::hero

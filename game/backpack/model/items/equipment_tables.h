#pragma once

#include <array>
#include <vector>

#include "game/backpack/model/items/equipment_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_equipment {

// The table "equipment", keyed by equipment index. Every search skips disabled rows.
class local_data : public manager<local_data>, public local_json_data::local_data_abstract<equipment_data> {
  public:
    using row_list = std::vector<const equipment_data*>;

    local_data() : local_data_abstract("equipment") {}

    const equipment_data* get_data(equipment_enum::type in_type, int in_generation, int in_tier) const;
    row_list get_data_list_using_tier(int in_generation, int in_tier) const;  // no runes; tier -1: all
    row_list get_data_list_using_type(equipment_enum::type in_type, int in_generation) const;  // NONE: all
    row_list get_data_list_using_rune(equipment_enum::rune_type in_rune) const;
    const equipment_data* random_data_using_tier(int in_generation, int in_tier) const;

  private:
    template <class Predicate>
    row_list select(Predicate in_predicate) const;
};

// The table "equipment_type": each item type's name and main type.
class local_data_type : public manager<local_data_type>,
                        public local_json_data::local_data_abstract<equipment_type_data> {
  public:
    local_data_type() : local_data_abstract("equipment_type") {}

    const equipment_type_data* get_data_using_type(equipment_enum::type in_type) const;
    void dispose() override;

  private:
    void load_complete() override;

    std::array<const equipment_type_data*, static_cast<int>(equipment_enum::type::END)> by_type_{};
};

}  // namespace ns_equipment

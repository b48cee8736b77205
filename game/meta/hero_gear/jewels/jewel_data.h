#pragma once
#include <array>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/meta/hero_gear/jewels/jewel_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_jewel {

using ns_equipment_hero::gear_part;

// A row of the "jewel" table as the file has it.
struct json_data {
    std::string id;
    ability_index ability = ns_ability::ability_enum::NONE;
    std::array<bool, std::size(ns_equipment_hero::equipment_hero_enum::PARTS)> fits_part{};
    std::array<float, jewel_enum::TIER_COUNT> ratios{};
    bool is_enable = false;
    std::string desc_lang;

    void fields(archive& a);
};

// One kind of jewel: the gear parts that it comes for, and its team-wide ability in each tier.
class jewel_data {
  public:
    static constexpr int ID_CATEGORY_MUL = 100;
    static int convert_id(std::string_view in_text);  // "A1" gives 101, "b5" 205; -1 for any other form

    explicit jewel_data(const json_data& in_row);

    int id() const { return id_; }
    bool is_valid() const { return id_ >= 0 && is_enable_; }
    bool is_enable_type(gear_part in_part) const;
    gear_part random_type() const;
    // Null: no such tier.
    const ns_ability::ability_stat_data* get_ability_stat_data(jewel_tier in_tier) const;

  private:
    int id_;
    bool is_enable_;
    std::vector<gear_part> enable_type_list_;
    std::array<std::optional<ns_ability::ability_stat_data>, jewel_enum::TIER_COUNT> ability_items_;
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<jewel_data, json_data> {
  public:
    local_data() : local_data_abstract("jewel") {}

    const jewel_data* get_data_using_id(int in_id) const;
    // One of the enabled kinds that exist in that tier and, unless it is NONE, for that part.
    const jewel_data* get_random_data_using_tier(jewel_tier in_tier, gear_part in_part) const;
    void dispose() override;

  private:
    std::optional<jewel_data> make_data(json_data& in_row) override;
    void load_complete() override;

    // Boxes are opened by the thousand, so neither lookup scans the table.
    std::unordered_map<int, const jewel_data*> rows_by_id_;
    std::array<std::vector<const jewel_data*>, jewel_enum::TIER_COUNT> valid_rows_by_tier_;
};

}  // namespace ns_jewel

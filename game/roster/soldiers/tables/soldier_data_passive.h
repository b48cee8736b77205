#pragma once
#include <array>
#include <optional>
#include <string>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/roster/soldiers/soldier_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::soldier {

// A row of "unit_soldier_have": an ability that acts for the team as long as the soldier is owned.
struct soldier_data_have {
    std::string id;
    std::string desc_lang;  // replaces the ability's own description; usually empty
    ns_ability::ability_enum::index ability_index = ns_ability::ability_enum::NONE;
    std::array<float, soldier_enum::LV_MAX_HAVE> ability_ratio{};  // by level; 5 is 5% for a percent ability
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const;
    float get_ability_ratio(int in_lv) const;  // 0 for a level that doesn't exist
    std::optional<ns_ability::ability_stat_data> get_ability_stat_data(int in_lv) const;
};

// A row of "unit_soldier_passive": an ability that acts while the soldier is in the lineup. The table writes
// 5% as 0.05; the loaded row holds 5.
struct soldier_data_passive : soldier_data_have {
    std::string name_lang;

    void fields(archive& a);
    std::string name() const;
    std::optional<ns_ability::ability_stat_data> get_ability_stat_data(int in_lv) const;
};

class local_data_have : public manager<local_data_have>,
                        public local_json_data::local_data_abstract<soldier_data_have> {
  public:
    local_data_have() : local_data_abstract("unit_soldier_have") {}
    const soldier_data_have* get_data(std::string_view in_id) const;  // valid rows only
};

class local_data_passive : public manager<local_data_passive>,
                           public local_json_data::local_data_abstract<soldier_data_passive> {
  public:
    local_data_passive() : local_data_abstract("unit_soldier_passive") {}
    const soldier_data_passive* get_data(std::string_view in_id) const;  // valid rows only

  private:
    std::optional<soldier_data_passive> make_data(soldier_data_passive& in_row) override;
};

}  // namespace ns_unit::soldier

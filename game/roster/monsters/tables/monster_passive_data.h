/*
 * Declares the raw and the converted form of a passive ability row and the table that finds them
 * by id.
 */
#pragma once
#include <optional>
#include <string>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

struct json_data_passive {
    // The duration is text because it may carry a unit, as in "1.5 sec".
    std::string mp_id, effect_type, duration;
    // Left at 0, it makes the converted row invalid.
    float value = 0;
    void fields(archive& a);
};

// A row of "unit_monster_skill_passive": an ability that monster classes name.
struct monster_passive_data {
    std::string mp_id;
    ns_ability::ability_enum::index ability_index;
    float value;     // a fraction
    float duration;  // seconds

    explicit monster_passive_data(const json_data_passive& in_row);
    // Can be false for a row that get_data() returns.
    bool is_valid() const;
    // Gives nullopt for an invalid row, so test the result or is_valid() before dereferencing.
    std::optional<ns_ability::ability_stat_data> make_ability_stat_data() const;
};

class local_data_passive
    : public manager<local_data_passive>,
      public local_json_data::local_data_abstract<monster_passive_data, json_data_passive> {
  public:
    local_data_passive() : local_data_abstract("unit_monster_skill_passive") {}
    const monster_passive_data* get_data(std::string_view in_mp_id) const;

  private:
    // Gives nullopt for an effect that has no ability.
    std::optional<monster_passive_data> make_data(json_data_passive& in_row) override;
};

}  // namespace ns_unit::monster

#pragma once
#include <array>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_talent {

struct talent_enum {
    enum class tier : int { NONE = -1, TIER_1, TIER_2, TIER_3, TIER_4, END };
    static constexpr int STAR_MAX_DEFAULT = 5;
};

// A row of the "talent" table: one team-wide ability, with its amount at each star.
struct talent_data {
    int id = -1;
    std::string name_lang, desc_lang;
    talent_enum::tier tier = talent_enum::tier::NONE;
    ability_index ability = ns_ability::ability_enum::NONE;
    std::array<float, talent_enum::STAR_MAX_DEFAULT> ratios{};  // from one star up
    bool is_enable = false;

    bool is_valid() const;
    const std::string& name() const;
    int star_max() const;                        // the highest star with an amount; -1 without an ability
    float get_ability_ratio(int in_star) const;  // 0 for a star without an amount
    std::optional<ns_ability::ability_stat_data> get_ability_stat_data(int in_star) const;
    void fields(archive& a);
};

class local_data : public manager<local_data>, public local_json_data::local_data_abstract<talent_data> {
  public:
    local_data() : local_data_abstract("talent") {}

    const talent_data* get_data(int in_id) const;        // the first row with that id, if it is valid
    std::vector<const talent_data*> valid_rows() const;  // in file order
};

}  // namespace ns_talent

#pragma once
#include <string>

#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

// The arena's strength tables. A row with a factor that is not above 0 is dropped.
namespace ns_pvp {

struct pvp_round_ratio_data {
    int round = 0;
    float atk_mul = 1, hp_mul = 1;
    std::string note;

    void fields(archive& a);
};

struct pvp_stage_ratio_data {
    float hero_atk = 1, hero_hp = 1;
    float backpack_weapon = 1, backpack_armor = 1, backpack_shield = 1, backpack_potion = 1;
    std::string note;

    void fields(archive& a);
};

class local_data_round_ratio : public manager<local_data_round_ratio>,
                               public local_json_data::local_data_abstract<pvp_round_ratio_data> {
  public:
    local_data_round_ratio() : local_data_abstract("pvp_round_ratio") {}

    // A round before the first row takes that row, any other round without a row the last. Null without rows.
    const pvp_round_ratio_data* get_data_using_round(int in_round) const;

  private:
    std::optional<pvp_round_ratio_data> make_data(pvp_round_ratio_data& in_row) override;
};

class local_data_stage_ratio : public manager<local_data_stage_ratio>,
                               public local_json_data::local_data_abstract<pvp_stage_ratio_data> {
  public:
    local_data_stage_ratio() : local_data_abstract("pvp_stage_ratio") {}

    const pvp_stage_ratio_data& data() const;  // the first row, or built-in values

  private:
    std::optional<pvp_stage_ratio_data> make_data(pvp_stage_ratio_data& in_row) override;
};

}  // namespace ns_pvp

#pragma once
#include <array>
#include <optional>

#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/ability_data.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_ability {

// The "ability" table. The row of kind p stands at position p.
class local_data : public manager<local_data>, public local_json_data::local_data_abstract<ability_data> {
  public:
    local_data() : local_data_abstract("ability") {}

    const ability_data* row(ability_index in_index) const {
        return static_cast<size_t>(in_index) < rows_.size() ? rows_[static_cast<size_t>(in_index)] : nullptr;
    }
    void dispose() override;

  private:
    std::optional<ability_data> make_data(ability_data& in_row) override;
    void load_complete() override;

    std::array<const ability_data*, ability_enum::CAPACITY> rows_{};  // every hit reads rows, so no hashing
};

// Queries about ability kinds. The rest of the ability system is plain functions, called directly:
//   util_operation (calc_operation_real ...)      util_str (str_ability ...)       util_use (do_use ...)
//   util_condition_state, util_condition          util_buff_heal (calc_buff)       util_levelup,
//   util_exception
class ability_mgr : public manager<ability_mgr> {
  public:
    const ability_data* get_data(ability_index in_index) const {
        return local_data::instance().row(in_index);
    }
    const ability_data* get_base_data(ability_index in_index) const;  // a variant's base row, else its own
    ability_index get_base_index(ability_index in_index) const;
    ability_enum::operation_type_part get_operation_type(ability_index in_index) const;
    // The side that the kind acts on, seen from its holder.
    ns_team::team_enum::team_type get_target_team(const ability_data* in_row) const;

    // All false for a kind without a row.
    bool is_percent_ratio(ability_index in_index) const;
    bool is_global_buff(ability_index in_index) const;
    bool is_buff_atk(ability_index in_index) const;
    bool is_only_type(ability_index in_index) const;
    bool is_prob_independant(ability_index in_index) const;
    bool is_stat_buff(ability_index in_index) const;
    bool is_effect_direct(const ability_stat_data& in_record) const;  // acts once, when it is gained

    // Kinds that give a lasting ability to one soldier, picked at random or by a rule.
    static bool is_target_random(ability_index in_index);
    static bool is_target_rule(ability_index in_index);
    static ability_enum::buff_stat_scene get_buff_stat_scene(ns_scene::scene_enum::index in_scene);

    // A COIN_ADD_DIRECT_USING_FORMULA record scaled to the coins of a floor; none for any other record.
    static std::optional<ability_stat_data> convert_data_coin_add_using_formula(
        const ability_stat_data& in_record, int in_floor);
};

}  // namespace ns_ability

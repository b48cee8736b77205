#pragma once
#include <array>
#include <optional>
#include <unordered_map>

#include "game/backpack/model/equipment_enum.h"
#include "game/battle/units/unit_local_data.h"
#include "game/roster/soldiers/tables/soldier_data_active.h"
#include "game/roster/soldiers/tables/soldier_data_passive.h"

namespace ns_unit::soldier {

struct json_data : unit_json_data {
    std::string j, tk, s_a;
    soldier_enum::grade g = soldier_enum::grade::NONE;
    unit_enum::faction ft = unit_enum::faction::NONE;
    unit_enum::role rl = unit_enum::role::NONE;
    ns_equipment::equipment_enum::type ep = ns_equipment::equipment_enum::type::NONE;
    int i_e = -1, p_e = -1;
    std::array<std::string, soldier_enum::ABILITY_COUNT_MAX_PASSIVE> s_p;
    std::array<std::string, soldier_enum::ABILITY_COUNT_MAX_HAVE> s_h;

    void fields(archive& a);
};

// A row of "unit_soldier", with its rows of the skill and ability tables already looked up.
struct soldier_data : unit_local_data {
    soldier_enum::grade grade;
    unit_enum::faction faction;
    unit_enum::role role;
    ns_equipment::equipment_enum::type equipment_type;  // the soldier's weapon
    ns_skill::skill_enum::index skill_index_active;
    bool is_enable;
    bool pick_enable_normal;  // can be summoned
    std::string job_lang, talk_lang, story_lang;
    std::string id_active;
    // Null where the id is empty or names no usable row.
    const soldier_data_active* active_data;
    std::array<const soldier_data_passive*, soldier_enum::ABILITY_COUNT_MAX_PASSIVE> passive_data{};
    std::array<const soldier_data_have*, soldier_enum::ABILITY_COUNT_MAX_HAVE> have_data{};

    explicit soldier_data(const json_data& in_row);

    int soldier_index() const { return index; }
    bool is_valid() const { return index != -1 && grade != soldier_enum::grade::NONE && is_enable; }
    std::string job() const;
    std::string talk() const;
    float skill_cooltime() const { return active_data ? active_data->cooltime : 0; }
    std::optional<ns_skill::skill_stat_data> skill_stat_data() const;  // at the table's base ratio
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<soldier_data, json_data> {
  public:
    local_data() : local_data_abstract("unit_soldier") {}

    const soldier_data* get_data_using_soldier_index(int in_index) const;
    // In table order. Grade NONE means every grade.
    std::vector<const soldier_data*> get_enable_data_list(
        soldier_enum::grade in_grade = soldier_enum::grade::NONE) const;
    std::vector<const soldier_data*> get_pick_enable_data_list(
        soldier_enum::grade in_grade = soldier_enum::grade::NONE) const;
    std::vector<int> get_pick_enable_index_list(
        soldier_enum::grade in_grade = soldier_enum::grade::NONE) const;

    void dispose() override;

  private:
    void load_complete() override;

    std::unordered_map<int, const soldier_data*> by_index_;  // every hit looks its soldier up
};

}  // namespace ns_unit::soldier

#pragma once
#include <array>
#include <optional>

#include "game/battle/abilities/formula/formula_enum.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_formula {

// The rule constants that the formula tables supply. Values are never negative, so -1 means that no table
// supplied the constant. The game loads only "formula_equipment": callers of any other constant must expect
// -1.
class formula_mgr : public manager<formula_mgr> {
  public:
    using index = formula_enum::index;

    // A negative value is refused, and the earlier one stays.
    bool add_item_int(index in_index, int in_value);
    bool add_item_float(index in_index, float in_value);
    bool add_item_infinity(index in_index, BBNumber in_value);

    int get_value_int(index in_index) const;
    float get_value_float(index in_index) const;
    BBNumber get_value_infinity(index in_index) const;
    std::optional<BBNumber> get_obj(index in_index) const;  // whichever of the three is stored

    // The backpack's damage offset is (its damage per second / c) ^ p.
    float equipment_atk_offset_c() const { return get_value_float(index::EQUIPMENT_ATK_OFFSET_C); }
    float equipment_atk_offset_p() const { return get_value_float(index::EQUIPMENT_ATK_OFFSET_P); }

    // Fixed, whatever the soldier table holds.
    static constexpr int soldier_sell_reward_normal() { return 1; }
    static constexpr int soldier_sell_reward_rare() { return 2; }
    static constexpr int soldier_sell_reward_epic() { return 3; }
    static constexpr int soldier_sell_reward_legend() { return 4; }
    static constexpr int soldier_stone_for_unlock() { return 50; }

  private:
    struct constant {
        int as_int = -1;
        float as_float = -1;
        BBNumber as_infinity = BBNumber::MinusOne;
    };

    constant* find(index in_index);
    constant get(index in_index) const;

    std::array<constant, static_cast<size_t>(index::END)> items_;
};

}  // namespace ns_formula

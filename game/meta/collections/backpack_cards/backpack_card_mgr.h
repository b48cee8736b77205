#pragma once

#include "engine/base/event.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/core/manager.h"

namespace ns_backpack_card {

struct backpack_card_enum {
    enum class graduate_bonus_type : int { NONE, COOLTIME_SUB, VALUE_ADD };

    static constexpr int STAR_MAX = 5;
    static constexpr float BUFF_RATIO_PER_STAR = 5;  // percent
};

// The player's backpack cards.
// to be built with game/meta/collections
class backpack_card_info_mgr : public manager<backpack_card_info_mgr> {
  public:
    bool add_count_using_reward_index(int /*in_index*/, int /*in_count*/, std::string_view /*in_reason*/) {
        return false;
    }
    int get_star(int /*in_generation*/, ns_equipment::equipment_enum::type, int /*in_tier*/) const {
        return 0;
    }
};

// Picks backpack cards and graduates their generations.
// to be built with game/meta/collections
class backpack_card_mgr : public manager<backpack_card_mgr> {
  public:
    event<> event_refresh;
    float calc_card_score() const { return 0; }
    bool is_graduated(int /*in_generation*/) const { return false; }
    float calc_graduate_bonus_ratio(backpack_card_enum::graduate_bonus_type) const { return 0; }  // percent
};

}  // namespace ns_backpack_card

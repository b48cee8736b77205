#pragma once

namespace ns_stage {

// The fixed numbers of a stage run.
struct stage_enum {
    enum class boss_type : int { NONE = -1, LAMPA, END };
    enum class tip_type : int { HERO };
    enum class minimap_show_type : int { HIDDEN, DID_MOVE, ABILITY };

    static constexpr int FLOOR_START = 1;
    static constexpr int FLOOR_TUTO_ROTATION = 2;  // of stage 1
    static constexpr int FLOOR_TUTO_COMPOSE = 3;

    static constexpr int FOOD_SUB_MOVE = 1;
    static constexpr int FOOD_SUB_ESCAPE = 3;
    static constexpr int FOOD_SUB_REST = 8;
    static constexpr int FOOD_ADD_HELP = 5;  // when the ad table gives no amount

    static constexpr int COIN_DEFAULT = 50;
    static constexpr int COIN_BASE_MONSTER_KILL = 3;
    static constexpr float COIN_PER_MONSTER_KILL = 1.5f;
    static constexpr int COIN_BASE_CHEST_ELITE = 15;
    static constexpr int COIN_BASE_CHEST_NORMAL_MIN = 8;
    static constexpr int COIN_BASE_CHEST_NORMAL_MAX = 12;
    static constexpr float COIN_BONUS_PER_FLOOR = 0.1f;

    static constexpr float HP_SUB_WHEN_FOOD_SHORTAGE = 0.1f;  // share of maximum HP per move
    static constexpr float HP_ADD_RATIO_REST = 0.5f;
    static constexpr int REST_COUNT_MAX = 2;  // per run; the second one also costs an ad

    static constexpr float PROB_ESCAPE = 0.7f;
    static constexpr float PROB_MIMIC = 0.2f;
    static constexpr int MONSTER_COUNT_MAX = 3;  // per battle
};

}  // namespace ns_stage

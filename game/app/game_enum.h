/*
 * Collects small enums and tuning values under one name. All values are compile-time constants, so
 * including this header brings no shared state and needs no source file.
 */
#pragma once
#include <string_view>

#include "engine/base/color.h"
#include "game/economy/goods/goods_enum.h"

// Constants that many features share.
struct game_enum {
    enum class state : int { INTRO, IDLE, BATTLE };
    enum class text_type : int { START, CLEAR, FAIL, VS_APPEAR, VS_START, WIN, LOSE };
    enum class server_type : int { KR };
    // Starts at -1 so that LEFT to DOWN are 0 to 3 and END, 4, is their count. NONE can't be used
    // as an array index.
    enum class dir : int { NONE = -1, LEFT, RIGHT, UP, DOWN, END };
    enum class touch_type : int { NONE, INGAME, UI };
    enum class wave_type : int { NONE, CLEAR, BOSS_BATTLE, REPEAT, NORMAL };
    enum class gauge_refresh_type : int { NONE, ADD, SUB };

    static constexpr float GAME_SPEED_1X = 1;
    static constexpr float GAME_SPEED_BATTLE_DEFAULT = 1.3f;
    static constexpr float GAME_SPEED_PVP_DEFAULT = 2;
    static constexpr float GAME_SPEED_PVP_PASS = 4;
    static constexpr float GAME_SPEED_MIN = 1;

    // Each gray has its level as a separate number, from which the color below is built, so
    // changing the number changes both.
    static constexpr float GRAY_VALUE = 0.57f;
    static constexpr color GRAY{GRAY_VALUE, GRAY_VALUE, GRAY_VALUE};
    static constexpr float GRAY_LITTLE_DEEP_VALUE = 0.35f;
    static constexpr color GRAY_LITTLE_DEEP{GRAY_LITTLE_DEEP_VALUE, GRAY_LITTLE_DEEP_VALUE,
                                            GRAY_LITTLE_DEEP_VALUE};
    static constexpr float GRAY_DEEP_VALUE = 0.2f;
    static constexpr color GRAY_DEEP{GRAY_DEEP_VALUE, GRAY_DEEP_VALUE, GRAY_DEEP_VALUE};
    // Separate from the grays above, which set no alpha.
    static constexpr float GRAY_ALPHA = 0.6f;
    // Red, green and blue as hexadecimal pairs: "#FFCC00" is 255, 204 and 0.
    static constexpr std::string_view STR_COLOR_STAT_UP = "#3D3C38";
    static constexpr std::string_view STR_COLOR_STAT_UP2 = "#FFCC00";
    static constexpr std::string_view STR_COLOR_STAT_DOWN = "#FF7070";
    static constexpr std::string_view STR_COLOR_STAT_EMPHASIS = "#FFF999";
    static constexpr std::string_view STR_COLOR_STAT_RED = "#FF0000";
    static constexpr std::string_view STR_COLOR_STAT_DPS_ONLY = "#76EEA4";

    static constexpr int RANKING_LOAD_COUNT_ONE_TIME = 20;
    // Counted in frames, so the time depends on the frame rate: 2 frames take about 33 ms at 60
    // per second, but 67 ms at 30.
    static constexpr int DISPATCH_DELAY_FRAME = 1;
    static constexpr int DISPATCH_DELAY_FRAME_LATE = 2;
    // Built from the bare number, so it must follow if the goods are renumbered; the compiler
    // wouldn't notice.
    static constexpr ns_goods::goods_enum::goods_type NICKNAME_CHANGE_COST_TYPE{1};  // RUBY
    static constexpr int NICKNAME_CHANGE_COST = 500;

    // Seconds.
    static constexpr float CLOSE_ENABLE_TIME = 1;
    static constexpr float CLOSE_ENABLE_TIME_SHORT = 0.7f;
    static constexpr float CLOSE_ENABLE_TIME_SHORT_X2 = 0.5f;
    static constexpr float CLOSE_ENABLE_TIME_RESULT = 1;
    static constexpr float SLEEP_MODE_SEC = 60;
    // Nothing ties it to the seconds above, so change both. As an int it can't express 90 seconds.
    static constexpr int SLEEP_MODE_MIN = 1;  // the same in minutes
    static constexpr float BATTLE_TIME_TEST = 5;
    // Nearly two frames at 60 per second.
    static constexpr float LEVELUP_MAX_CALC_TIME_LIMIT = 0.03f;
    static constexpr float INPUT_LOCK_DURATION = 0.3f;
    static constexpr float INPUT_REPEAT_DURATION = 0.3f;

    // How many levels a tap adds.
    static constexpr int LV_ADD_MULTI_TYPE_1 = 10;
    static constexpr int LV_ADD_MULTI_TYPE_2 = 100;
    static constexpr int LV_ADD_MAX = 100'000;
};

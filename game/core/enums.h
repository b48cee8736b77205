#pragma once
#include <string>
#include <string_view>

#include "engine/base/vec.h"

namespace logic {

// Result codes and other constants that all features share.
struct enums {
    enum class result : int {
        NONE = -1,
        FAIL_UNKNOWN,
        FAIL_GOLD_SHORTAGE,
        FAIL_STAR_STONE_SHORTAGE,
        FAIL_REBIRTH_POINT_SHORTAGE,
        FAIL_RUBY_SHORTAGE,
        FAIL_INVENTORY_FULL,
        FAIL_LEVEL_SHORTAGE,
        FAIL_ALREADY_BUY,
        FAIL_NOT_EXIST,
        FAIL_ENABLE_LEVEL,
        FAIL_CARD_SHORTAGE,
        FAIL_OFFLINE,
        FAIL_GOODS_SHORTAGE,
        FAIL_FREE_SHORTAGE,
        FAIL_CONDITION_SHORTAGE,
        FAIL_MATERIAL_SHORTAGE,
        SUCC
    };

    enum class VERSION_STATE : int { SAME, CLIENT_NEW, NEED_MAJOR_UPDATE, NEED_MINOR_UPDATE, INVALID };
    enum class SERVER_EXCEPTION_TYPE : int {
        NONE,
        MAINTENANCE,
        BAN,
        DUPLICATE,
        MACRO,
        USER_MAINTENANCE,
        RELOGIN
    };
    enum class LIKE_TYPE : int { NONE, LIKE, UNLIKE };

    enum class ANCHOR_PRESET : int {
        NONE = -1,
        LEFT_TOP,
        LEFT_MIDDLE,
        LEFT_BOTTOM,
        CENTER_TOP,
        CENTER_MIDDLE,
        CENTER_BOTTOM,
        RIGHT_TOP,
        RIGHT_MIDDLE,
        RIGHT_BOTTOM,
        END
    };
    // The anchor point, from (0, 0) at the lower left to (1, 1) at the upper right.
    static vec2 get_anchor_min(ANCHOR_PRESET in_preset);
    static vec2 get_anchor_max(ANCHOR_PRESET in_preset) { return get_anchor_min(in_preset); }
    static ANCHOR_PRESET get_anchor_preset(float in_x, float in_y);  // NONE for another point

    // The publisher's pages, in the player's language where available.
    static std::string URL_SERVICE_TERMS();
    static std::string URL_PERSONAL_INFO();
    static std::string URL_COMMUNITY();
    static std::string URL_GORSK();                                // the game's page in the store
    static constexpr std::string_view URL_SNS = "", URL_FAQ = "";  // there are none

    static constexpr float MAKE_RESERVED_UNIT_TIME = 0.5f;
    static constexpr int DELAY_FRAME_OFFSET = 5;
    static constexpr float BG_WIDTH_BASE = 720;
    static constexpr float BG_PIXELS_PER_UNIT = 100;
};

}  // namespace logic

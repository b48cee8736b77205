#pragma once

namespace ns_iap_condition {

// The vocabulary of milestone offers. Tables and saves hold the numbers.
struct iap_condition_enum {
    static constexpr int TIME_EXPIRE_DEFAULT = 3600;  // seconds for which an offer stays open
    static constexpr int TIER_MAX = 7;

    // What the player has reached.
    enum class type : int {
        NONE = -1,
        STAGE_CLEAR,
        TEAM_LV,
        PICK_LV_EQUIPMENT_HERO,
        PICK_COUNT_EQUIPMENT_HERO,
        PICK_SOLDIER,
        SOLDIER_PROMOTION,
        DUNGEON_DAY_CLEAR,
        DUNGEON_STAR_CLEAR,
        PVP_TIER,
        TOKEN_TAKE_EVENT_DUNGEON_DAY,
        TOKEN_TAKE_EVENT_PVP,
        FISHING_SPOT
    };
    // The family of an offer.
    enum class condition_type : int {
        NONE = -1,
        STAGE,
        DUNGEON_DAY,
        DUNGEON_STAR,
        PVP,
        EVENT_DUNGEON_DAY,
        EVENT_PVP,
        SOLDIER_ROSE,
        SOLDIER_DARK_AERON,
        SOLDIER_ELENA,
        SOLDIER_CARIB,
        SOLDIER_KOOM,
        SOLDIER_AKADI,
        SOLDIER_BILL,
        SOLDIER_GORSK,
        SOLDIER_LENA,
        SOLDIER_ROMI,
        SOLDIER_LENNON,
        SOLDIER_JOE,
        SOLDIER_JOY,
        SOLDIER_ENID,
        FISHING,
        END
    };
    using product_type = condition_type;  // the family that a catalogue product serves
    enum class story_type : int { NONE = -1, TYPE_1, END };
    enum class result_type : int { NONE, FREE, AD, IAP, IAP_PREMIUM };
};

}  // namespace ns_iap_condition

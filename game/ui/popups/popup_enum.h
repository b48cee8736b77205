#pragma once
#include <span>

#include "engine/base/names.h"

namespace ns_popup {

// The popup indices and layers. The numbers never change.
struct popup_enum {
    enum class index : int;  // its members are in popup_index.h
    static constexpr index NONE{-1};

    // Back to front, except that POPUP_REWARD is above POPUP_TOP. Popups use the layers between the first and
    // the last.
    enum class layer : int {
        NONE = -1,
        HUD,
        MENU,
        LOBBY,
        RESULT,
        POPUP_BTM,
        POPUP_FULL,
        POPUP,
        POPUP_REWARD,
        POPUP_TOP,
        POPUP_COMMON,
        NOTICE,
        SLEEP,
        END
    };
    // The tag of each layer's node in a scene template.
    static constexpr member_name<layer> LAYER_NAMES[] = {{layer::HUD, "hud"},
                                                         {layer::MENU, "menu"},
                                                         {layer::LOBBY, "lobby"},
                                                         {layer::RESULT, "result"},
                                                         {layer::POPUP_BTM, "popup_btm"},
                                                         {layer::POPUP_FULL, "popup_full"},
                                                         {layer::POPUP, "popup"},
                                                         {layer::POPUP_REWARD, "popup_reward"},
                                                         {layer::POPUP_TOP, "popup_top"},
                                                         {layer::POPUP_COMMON, "popup_common"},
                                                         {layer::NOTICE, "notice"},
                                                         {layer::SLEEP, "sleep"}};
    friend constexpr auto names_of(layer) { return std::span(LAYER_NAMES); }

    // The states of an open popup.
    enum class state : int { NONE = -1, SHOWING, NORMAL, HIDING };

    // The kinds of deferred lobby popups, and the delay before checking for one.
    enum class reserve_type : int {
        NONE,
        AD_STAMP,
        AD_STAMP_GET,
        CONTENTS_UNLOCK,
        NOTICE_GAME,
        REVIEW,
        IAP_CONDITION,
        PACKAGE_EFFECT,
        ATTENDANCE_NEWBIE,
        ATTENDANCE_DAILY,
        ATTENDANCE_EVENT,
        ATTENDANCE_SPECIAL,
        SURVEY,
        BETA_CLEAR_ALL,
        PVP_SEASON_RESULT,
        PVP_RESULT,
        PVP_CONTINUE,
        EVENT_SEASON_RESULT
    };
    enum class reserve_timer_type : int { DIRECT, FAST, NORMAL };
};

}  // namespace ns_popup

/*
 * Gives node tags one shared spelling, as compile-time constants that need no object and no
 * definition in a source file. A lookup finds a node only if the node carries the same tag, so a
 * value changed here must be changed on the nodes as well.
 */
#pragma once
#include <string_view>

// The node tags used with scenes::find_by_tag.
struct tag_enum {
    static constexpr std::string_view TUTORIAL = "tutorial";
    static constexpr std::string_view BG_ROOT = "bg_root";
    static constexpr std::string_view FIELD_ROOT = "field_root";
    static constexpr std::string_view CAMERA_PARENT = "camera_parent";
    static constexpr std::string_view CAMERA_PARENT_SHAKE = "camera_parent_shake";
    static constexpr std::string_view UI_TOP = "ui_top";
    static constexpr std::string_view RESULT = "result";
    static constexpr std::string_view POPUP_CHANGE = "popup_change";
    static constexpr std::string_view POPUP_BTM = "popup_btm";
    // Six other tags here begin with this text, such as "popup_top", so compare whole tags; a
    // prefix test would mix them up. The same goes for "contents" and "camera_parent", which each
    // begin one other tag.
    static constexpr std::string_view POPUP = "popup";
    static constexpr std::string_view POPUP_FULL = "popup_full";
    static constexpr std::string_view POPUP_TOP = "popup_top";
    static constexpr std::string_view POPUP_REWARD = "popup_reward";
    static constexpr std::string_view POPUP_COMMON = "popup_common";
    static constexpr std::string_view NOTICE = "notice";
    static constexpr std::string_view CONTENTS_FOREVER = "contents_forever";
    static constexpr std::string_view MONSTER = "monster";
    static constexpr std::string_view IMG_ROOT = "img_root";
    static constexpr std::string_view CONTENTS = "contents";
    static constexpr std::string_view ROOT = "root";
    static constexpr std::string_view MENU = "menu";
    static constexpr std::string_view LOBBY = "lobby";
    static constexpr std::string_view SLEEP = "sleep";
    static constexpr std::string_view TEAM_MY = "team_my";
    static constexpr std::string_view TEAM_ENEMY = "team_enemy";
    static constexpr std::string_view LOADING = "loading";
    static constexpr std::string_view REWARD_OBJ_CHEST = "reward_obj_chest";
};

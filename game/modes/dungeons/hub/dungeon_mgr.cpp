/*
 * Translates a side mode's scene index into what other systems need: its unlock content, its key
 * and the popup to open. The tables return NONE for scenes they don't know, and the callers build
 * on that. The question to the server is asynchronous, so its answer comes back through
 * event_enable and not as a return value.
 */
#include "game/modes/dungeons/hub/dungeon_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/net/http/data_list.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

CREATE_MANAGER(ns_dungeon::dungeon_mgr)

namespace ns_dungeon {

namespace {

// The three season texts differ just in their key. Brief mode replaces the key with an empty one
// and keeps the same number format.
std::string str_countdown(int in_remain_sec, bool in_is_brief, std::string_view in_key) {
    return ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, in_remain_sec,
                                       in_is_brief ? std::string_view() : in_key);
}

}  // namespace

bool dungeon_mgr::check_unlock(scene_index in_scene, bool in_need_notice) const {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    const content gate = content_index(in_scene);
    // A scene without unlock content counts as locked. The check stops before the unlock manager
    // then, so no notice appears even if one was asked for.
    return gate != content::NONE &&
           ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(gate, in_need_notice);
}

ns_contents_unlock::contents_unlock_enum::index dungeon_mgr::content_index(scene_index in_scene) {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    switch (in_scene) {
        case scene_index::PVP: return content::PVP;
        case scene_index::DUNGEON_MIMIC: return content::DUNGEON_MIMIC;
        case scene_index::DUNGEON_VELL: return content::DUNGEON_VELL;
        default: return content::NONE;
    }
}

ns_goods::goods_enum::goods_type dungeon_mgr::goods_type_key(scene_index in_scene) {
    using goods = ns_goods::goods_enum::goods_type;
    switch (in_scene) {
        case scene_index::PVP: return goods::KEY_PVP;
        case scene_index::DUNGEON_MIMIC: return goods::KEY_DUNGEON_MIMIC;
        // The tower ends up here together with unknown scenes. Callers should test for NONE before
        // they ask for an amount or a picture of the key.
        default: return goods::NONE;
    }
}

bool dungeon_mgr::check_enable(scene_index in_scene) {
    // Nothing is sent for NONE, so event_enable is not raised for it either.
    if (in_scene == scene_index::NONE) return false;
    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(in_scene));
    const auto onEnableAns = [this](const lib_network::response& in_response) {
        // is_ok() is tested first, so field 2 is read from a good response alone. A value other
        // than 1 means closed, and listeners hear about failures too.
        event_enable.raise(in_response.is_ok() && in_response.number(2) == 1);
    };
    // The result is that of sending the request and says nothing about whether the dungeon is
    // open.
    return lib_network::http_connect_mgr::instance().send(ns_network::packet_enum::DUNGEON_ENABLE_REQ, fields,
                                                          {this, onEnableAns},
                                                          {.unique = true, .resend = true});
}

bool dungeon_mgr::show_select() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::DUNGEON_SELECT);
}

bool dungeon_mgr::show_key_use_popup(scene_index in_scene) {
    // The scene travels as the popup's first argument. The popup checks it again and accepts just
    // the mimic dungeon.
    return in_scene != scene_index::NONE &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::DUNGEON_KEY_USE, {in_scene});
}

bool dungeon_mgr::show_maintenance_popup() {
    // The back button can't dismiss this popup, which leaves go_lobby() as the way on.
    return ns_popup::popup_mgr::instance().show_common_popup(
        *this, {.title = "@MAINTENANCE",
                .text = "@MAINTENANCE_DESC",
                .yes = [] { ns_battle::battle_mgr::instance().go_lobby(); },
                .is_hide_using_back_btn = false});
}

std::string dungeon_mgr::str_season_cooltime_start(int in_remain_sec, bool in_is_brief) {
    return str_countdown(in_remain_sec, in_is_brief, "SEASON_START_COOLTIME");
}

std::string dungeon_mgr::str_season_cooltime_end(int in_remain_sec, bool in_is_brief) {
    return str_countdown(in_remain_sec, in_is_brief, "SEASON_END_COOLTIME");
}

std::string dungeon_mgr::str_season_cooltime_reward(int in_remain_sec, bool in_is_brief) {
    return str_countdown(in_remain_sec, in_is_brief, "REWARD_TAKE_COOLTIME");
}

}  // namespace ns_dungeon

#pragma once
#include <string>

#include "engine/base/event.h"
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"
#include "game/economy/goods/goods_enum.h"
#include "game/liveops/unlock/contents_unlock_enum.h"

namespace ns_dungeon {

// The hub of the three side modes (arena, mimic dungeon, floor tower), each addressed by its scene index. It
// has no saved state. See docs/dungeons.md.
class dungeon_mgr : public manager<dungeon_mgr> {
  public:
    using scene_index = ns_scene::scene_enum::index;

    event<scene_index> event_new_obj_refresh;   // a dungeon's `is_new` mark changed
    event<scene_index, int> event_sweep_start;  // the player chose how many keys a sweep spends
    event<bool> event_enable;                   // the server's response to check_enable()

    bool check_unlock(scene_index in_scene, bool in_need_notice) const;
    static ns_contents_unlock::contents_unlock_enum::index content_index(scene_index in_scene);
    static ns_goods::goods_enum::goods_type goods_type_key(scene_index in_scene);  // NONE: it needs no key

    // Asks the server whether a dungeon is open. A failed request counts as closed.
    bool check_enable(scene_index in_scene);

    bool show_select();
    bool show_key_use_popup(scene_index in_scene);
    bool show_maintenance_popup();  // its only button leads to the lobby

    // Countdown texts: empty below one second, and the bare time when brief.
    static std::string str_season_cooltime_start(int in_remain_sec, bool in_is_brief);
    static std::string str_season_cooltime_end(int in_remain_sec, bool in_is_brief);
    static std::string str_season_cooltime_reward(int in_remain_sec, bool in_is_brief);
};

}  // namespace ns_dungeon

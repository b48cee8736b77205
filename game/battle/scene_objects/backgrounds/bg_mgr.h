#pragma once
#include <functional>

#include "engine/base/event.h"
#include "game/battle/scene_objects/backgrounds/bg_enum.h"
#include "game/core/manager.h"

class prefab;
struct sprite;

namespace ns_bg {

class bg_base;

// Loads battle backgrounds and knows the current one. Its events connect tutorials and boss objects with the
// chapter-boss background (bg_item_chapter_boss).
class bg_mgr : public manager<bg_mgr> {
  public:
    event<> event_reset;
    folded_event<> event_boss_effect_refresh;
    event<> event_boss_skill_start;  // raised by the boss object
    event<> event_boss_skill_stop;
    event<> event_boss_skill_hit;  // raised by the background
    event<> event_boss_skill_end;
    event<bool> event_boss_npc_visible;
    event<std::string_view> event_boss_npc_play;  // a clip of it

    // Calls back on a later frame unless the owner is gone. False when the index has no template. A chapter's
    // background comes in the mood of the current stage.
    bool load_bg(owner& in_owner, bg_enum::index in_index, std::function<void(const prefab&)> in_done);

    bg_base* bg_current() const;
    void set_bg_current(bg_base& in_bg);
    bool set_visible_current(bool in_is_visible);
    bool refresh_current_to_battle_info();     // and refits the camera
    const sprite* get_sprite_current() const;  // the back layer of the current item; null without one

    // True while the background plays a boss skill; the battle clock stands still meanwhile.
    bool is_boss_skill_playing() const { return is_boss_skill_playing_; }
    void set_is_boss_skill_playing(bool in_is) { is_boss_skill_playing_ = in_is; }

  private:
    ref<bg_base> bg_current_;
    bool is_boss_skill_playing_ = false;
};

}  // namespace ns_bg

#pragma once
#include "engine/base/ref.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/scene_objects/backgrounds/bg_enum.h"

class owner;
namespace ns_bg {
class bg_item;
}
namespace ns_unit {
class unit;
}

// What story scripts do to the battle scene around their dialogue. Without a scene these do nothing.
namespace ns_tutorial::util_common {

enum class change { ANIMATED, IMMEDIATE };

void hide_hud(change in_how = change::ANIMATED);
void show_hud();
void hide_backpack(change in_how = change::ANIMATED);
void show_party();  // the backpack and the soldier cards
void hide_action_button();
void restore_action_button();
void hide_units(ns_team::team_enum::team_type in_team);  // also a fallen boss; not the hero

inline constexpr float ZOOM_OUT_SEC = 0.6f;
void zoom_in_boss(const ns_unit::unit* in_boss);
void zoom_out_boss(float in_delay = 0);
void shake_boss_idle(float in_power);  // until stop_shakes()
void shake(float in_amount, float in_sec, int in_vibrato);
void stop_shakes();
void refresh_boss_effect();

void flash();                  // a short blackout
void fade_show(float in_sec);  // to black
void fade_hide(float in_sec);

// Loads a background and keeps it hidden in out_item, which must be a member of the owner.
void load_bg(owner& in_owner, ns_bg::bg_enum::index in_index, ref<ns_bg::bg_item>& out_item);
// Shows it in place of the current one; false if not loaded.
bool swap_bg(const ref<ns_bg::bg_item>& in_item);

}  // namespace ns_tutorial::util_common

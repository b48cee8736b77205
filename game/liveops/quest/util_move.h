#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/liveops/quest/quest_enum.h"

// The shortcuts of quests, missions and achievements. A shortcut to something locked shows the lock notice
// and still returns true, so that the caller adds no notice of its own.
namespace ns_quest::util_move {

bool is_move_enable();  // in the lobby, while no tutorial plays
bool move(quest_enum::target_screen in_target);
bool move_scene(ns_scene::scene_enum::index in_scene);  // the arena or a dungeon

}  // namespace ns_quest::util_move

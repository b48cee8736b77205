#pragma once
#include "game/app/scenes/scene_enum.h"

// What the rules of the two dungeons share.
namespace ns_dungeon {

// Empties that dungeon's backpack, closes its added cells and gives the starting sword.
void reset_backpack(ns_scene::scene_enum::index in_scene);

// Refuses, with a notice, whatever restarts the game while that would undo a dungeon's unsaved run or fight.
bool check_restart();

}  // namespace ns_dungeon

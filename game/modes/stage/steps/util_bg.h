#pragma once
#include "game/battle/scene_objects/backgrounds/bg_enum.h"

namespace ns_stage::util_bg {

// The background of a chapter; below 1, that of the run in progress.
ns_bg::bg_enum::index find_bg_index(int in_chapter = -1);

}  // namespace ns_stage::util_bg

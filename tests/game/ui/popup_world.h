#pragma once
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/world.h"

// A world whose scene has the popup layers.
struct popup_world : world {
    popup_world() { prefab::find("ui/popup_layers")->make(scenes::root()); }

    ns_popup::popup_mgr& popups = ns_popup::popup_mgr::instance();
};

#pragma once
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/world.h"

// A world whose scene has what popups open on.
struct popup_world : world {
    popup_world() { prefab::find("ui/popup_layers")->make(scenes::root()); }

    ns_popup::popup_mgr& popups = ns_popup::popup_mgr::instance();
};

/*
 * Registers ui_raycast_obj as a component; the marker has no behaviour of its own.
 */
#include "game/device/input/ui_raycast_obj.h"

#include "engine/scene/component_kind.h"

REGISTER_COMPONENT(ns_raycast::ui_raycast_obj);

/*
 * Registers a component whose set_info returns false for every soldier index.
 */
#include "game/meta/soldiers/screens/obj_mvp.h"

#include "engine/scene/binder.h"

REGISTER_COMPONENT(ns_unit_ui::obj_mvp);

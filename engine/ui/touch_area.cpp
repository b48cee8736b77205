/*
 * Registers touch_area as a component and, with a rectangle, an element.
 */
#include "engine/ui/touch_area.h"

#include "engine/scene/component_kind.h"

REGISTER_COMPONENT(touch_area);
REGISTER_ELEMENT("touch_area", "rectangle touch_area");

/*
 * Looks up the emblem for a faction and puts it into the picture found on the component's own
 * node, which is fetched anew on each call.
 */
#include "game/meta/soldiers/widgets/obj_faction.h"

#include "engine/render/picture.h"
#include "engine/scene/component_kind.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"

namespace ns_unit_ui {

REGISTER_COMPONENT(ns_unit_ui::obj_faction);

bool obj_faction::set_info(ns_unit::unit_enum::faction in_faction) {
    if (in_faction == ns_unit::unit_enum::faction::NONE) return false;
    set_img(body().get<picture>(), ns_unit::unit_mgr::get_pic_faction(in_faction));
    return true;
}

}  // namespace ns_unit_ui

/*
 * Adapts two kinds of scene event before they reach the listeners: gauge refreshes by the battle's
 * skip state, folded refreshes by the unit they concern.
 */
#include "game/battle/scene_objects/units/unit_obj_mgr.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/unit.h"

CREATE_MANAGER(ns_unit_obj::unit_obj_mgr)

namespace ns_unit_obj {

bool unit_obj_mgr::gauge_event::raise(ns_unit::unit& in_unit, gauge_refresh_type in_type) {
    if (in_type == gauge_refresh_type::ADD && ns_battle::battle_info_mgr::instance().is_battle_skip_ing())
        in_type = gauge_refresh_type::NONE;
    return event::raise(in_unit, in_type);
}

bool unit_obj_mgr::unit_folded_event::raise(ref<ns_unit::unit> in_unit) {
    if (!in_unit || !has_listeners()) return false;
    // The key joins team and id, so units of different teams that share an id are not folded into
    // one.
    return raise_as(format_text("{0}_{1}", in_unit->team(), in_unit->id()), in_unit);
}

}  // namespace ns_unit_obj

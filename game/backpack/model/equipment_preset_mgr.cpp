/*
 * Defines reset with an empty body, so calling it changes no state.
 */
#include "game/backpack/model/equipment_preset_mgr.h"

namespace ns_equipment_preset {

void equipment_preset_mgr::reset() {}

}  // namespace ns_equipment_preset

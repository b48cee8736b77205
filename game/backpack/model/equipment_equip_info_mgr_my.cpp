/*
 * Defines check_exception with an empty body, so calling it changes nothing.
 */
#include "game/backpack/model/equipment_equip_info_mgr_my.h"

namespace ns_equipment_equip {

void equipment_equip_info_mgr_my::check_exception() {}

}  // namespace ns_equipment_equip

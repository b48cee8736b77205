/*
 * Ties each kind of source to the refresher that its manager owns, so code that holds only a
 * main_type can reach the object that rebuilds that source's parts.
 */
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_global_buff {

// Null for a main_type without a case below, so callers have to test the result. The object stays
// with its manager and is only borrowed here.
lib_util_buff::util_buff_abstract* global_buff_mgr::get_util_buff(main_type in_source) {
    using namespace ns_maze_obj;
    switch (in_source) {
        // The soldier manager hands out a reference, hence the address-of; the other results are
        // returned as they come.
        case main_type::SOLDIER: return &ns_unit::soldier::soldier_mgr::instance().util_global_buff();
        case main_type::MAZE_OBJ_TRAP: return trap::trap_mgr::instance().util_global_buff();
        case main_type::MAZE_OBJ_ADVENTURE_ITEM:
            return adventure_item::adventure_item_mgr::instance().util_global_buff();
        case main_type::MAZE_OBJ_SHRINE: return shrine::shrine_mgr::instance().util_global_buff();
        case main_type::MAZE_OBJ_BLESSING: return blessing::blessing_mgr::instance().util_global_buff();
        case main_type::MAZE_OBJ_DESTINY: return destiny::destiny_mgr::instance().util_global_buff();
        case main_type::JEWEL: return ns_jewel::jewel_mgr::instance().util_global_buff();
        case main_type::TALENT: return ns_talent::talent_mgr::instance().util_global_buff();
        default: return nullptr;
    }
}

}  // namespace ns_global_buff

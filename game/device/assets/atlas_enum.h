/*
 * Lists the atlases and ties each to its name in text. atlas_mgr uses that name for the file, as
 * in art/trap.atlas, and as the first part of a sprite's path, so it must match the content.
 */
#pragma once
#include <span>

#include "engine/base/names.h"

// The atlases that tables and rules refer to, each a folder of content/art/.
namespace ns_atlas {

class atlas_enum {
  public:
    // NONE and END have no name below. A new atlas goes before END and needs a row in TYPE_NAMES.
    enum class type : int {
        NONE = -1,
        COMMON,
        EQUIPMENT,
        EQUIPMENT_HERO,
        SOLDIER_PIC,
        SOLDIER_SKILL,
        PROFILE,
        ADVENTURE_ITEM,
        SHRINE,
        TRAP,
        TALENT,
        END,
    };
    // A name can differ from its enumerator: SOLDIER_PIC is "soldier".
    static constexpr member_name<type> TYPE_NAMES[] = {{type::COMMON, "common"},
                                                       {type::EQUIPMENT, "equipment"},
                                                       {type::EQUIPMENT_HERO, "equipment_hero"},
                                                       {type::SOLDIER_PIC, "soldier"},
                                                       {type::SOLDIER_SKILL, "soldier_skill"},
                                                       {type::PROFILE, "profile"},
                                                       {type::ADVENTURE_ITEM, "adventure_item"},
                                                       {type::SHRINE, "shrine"},
                                                       {type::TRAP, "trap"},
                                                       {type::TALENT, "talent"}};
    // As a friend it is found through the enum argument alone; the argument's value is not used.
    friend constexpr auto names_of(type) { return std::span(TYPE_NAMES); }
};

}  // namespace ns_atlas

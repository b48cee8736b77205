/*
 * Puts the names that follow from an ability's kind into its description, in the ability colour.
 * Each of the two markers has a finder that asks the converters in a fixed order and takes the
 * first match.
 */
#include "engine/base/texts.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/units/stat_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/markup.h"

namespace ns_ability::util_str_base {

namespace {

// The item type, tier or faction that the kind serves.
std::string find_str_sub(ability_index in_index) {
    // The order decides when a kind matches more than one converter: item type comes before tier,
    // and faction is the last resort.
    if (const auto type = converter_ability_to_equipment::get_equipment_type(in_index);
        type != decltype(type)::NONE)
        return ns_equipment::util_str::str_type(type);
    // Tier 0 is a real tier, so a negative number stands for none.
    if (const int tier = converter_ability_equipment_tier::get_equipment_tier(in_index); tier >= 0)
        return ns_equipment::util_str::str_tier(tier, false);
    return ns_unit::unit_mgr::str_faction(converter_ability_to_faction::get_faction(in_index));
}

// The stat or effect that it changes.
std::string find_str_sub_2(ability_index in_index) {
    if (const auto stat = converter_ability_to_stat::get_stat(in_index); stat != decltype(stat)::NONE)
        return ns_unit::stat_mgr::str_name(stat);
    return ns_buff::buff_mgr::instance().str_name(converter_ability_to_buff::get_buff(in_index));
}

}  // namespace

std::string refresh_base(ability_index in_index, std::string in_desc) {
    const auto fill = [&](std::string_view in_marker, const std::string& in_name) {
        // Without a name the marker stays in the text, which lets str_ability put the sub-ratio
        // into {99} later.
        if (!in_name.empty())
            in_desc = replaced(in_desc, in_marker, str_color(in_name, ability_enum::STR_COLOR_ABILITY));
    };
    fill("{99}", find_str_sub(in_index));
    fill("{98}", find_str_sub_2(in_index));
    return in_desc;
}

}  // namespace ns_ability::util_str_base

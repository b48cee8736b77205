/*
 * Sprites are found by composing a name from the item's type, generation, tier and merge level and
 * asking an atlas for it. The get_pic overloads first turn their arguments into a table row and
 * then share one path, which gives null without a row. Item and projectile drawings come from the
 * equipment atlas, type icons and tier blocks from the common one.
 */
#include "game/backpack/model/items/util_pic.h"

#include "game/backpack/model/items/equipment_tables.h"
#include "game/device/assets/atlas_mgr.h"

namespace ns_equipment {

namespace {

using ns_atlas::atlas_enum;

const sprite* find_sprite(atlas_enum::type in_atlas, std::string_view in_name) {
    return ns_atlas::atlas_mgr::instance().get_sprite(in_atlas, in_name);
}

const sprite* find_item_sprite(std::string_view in_name, const equipment_data& in_row, int in_compose_lv) {
    // The level must be in range even for a rune, although a rune's sprite name does not contain
    // it.
    if (in_name.empty() || in_compose_lv < 0 || in_compose_lv > equipment_enum::COMPOSE_LV_MAX)
        return nullptr;
    if (in_row.is_rune()) return find_sprite(atlas_enum::type::EQUIPMENT, in_name);
    // The numbers go in as stored, counted from 0: "arrow" with generation 1, tier 2 and level 0
    // becomes "arrow_1_2_0".
    return find_sprite(atlas_enum::type::EQUIPMENT, format_text("{0}_{1}_{2}_{3}", in_name, in_row.generation,
                                                                in_row.tier, in_compose_lv));
}

}  // namespace

const sprite* util_pic::get_pic(const equipment_data* in_row, int in_compose_lv) {
    return in_row ? find_item_sprite(name_of(in_row->type), *in_row, in_compose_lv) : nullptr;
}

const sprite* util_pic::get_pic(int in_equipment_index, int in_compose_lv) {
    return get_pic(local_data::instance().get_data_using_list_index(in_equipment_index), in_compose_lv);
}

const sprite* util_pic::get_pic(equipment_enum::type in_type, int in_generation, int in_tier,
                                int in_compose_lv) {
    // This lookup skips disabled rows and gives null for them.
    return get_pic(local_data::instance().get_data(in_type, in_generation, in_tier), in_compose_lv);
}

// An item of one cell has a finer drawing for this.
const sprite* util_pic::get_pic_card(const equipment_data* in_row, int in_compose_lv) {
    // The card name gets the usual suffix, as in "potion_card_0_1_2". A null row falls through to
    // get_pic, which returns null.
    return in_row && in_row->type == equipment_enum::type::POTION
               ? find_item_sprite("potion_card", *in_row, in_compose_lv)
               : get_pic(in_row, in_compose_lv);
}

const sprite* util_pic::get_pic_bullet(int in_equipment_index, int in_compose_lv) {
    const equipment_data* row = local_data::instance().get_data_using_list_index(in_equipment_index);
    // The arrow takes the bow's own generation, tier and merge level, so each bow drawing has its
    // matching arrow name.
    return row && row->type == equipment_enum::type::BOW ? find_item_sprite("arrow", *row, in_compose_lv)
                                                         : nullptr;
}

const sprite* util_pic::get_pic_icon(equipment_enum::type in_type) {
    const bool is_rune = equipment_enum::get_rune_type(in_type) != equipment_enum::rune_type::NONE;
    if (is_rune || name_of(in_type).empty()) return nullptr;
    return find_sprite(atlas_enum::type::COMMON, format_text("equipment_type_{0}", name_of(in_type)));
}

const sprite* util_pic::get_pic_tier_slot(int in_tier, int in_compose_lv) {
    // The level has no upper bound here, because everything from the maximum upwards shares the
    // one "max" block.
    if (in_tier < 0 || in_tier > equipment_enum::TIER_MAX || in_compose_lv < 0) return nullptr;
    const bool is_max = in_compose_lv >= equipment_enum::COMPOSE_LV_MAX;
    // The name counts tiers from 1, so tier 0 below the maximum level gives
    // "bag_slot_slot_normal_1".
    return find_sprite(atlas_enum::type::COMMON,
                       format_text("bag_slot_slot_{0}_{1}", is_max ? "max" : "normal", in_tier + 1));
}

}  // namespace ns_equipment

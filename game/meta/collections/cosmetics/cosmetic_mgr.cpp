/*
 * Reads the rows of a cosmetics table, turns a row's ability into a stat record, and offers sprite
 * lookup and equipping for any kind; the derived managers supply the table, the sprite names and
 * the store.
 */
#include "game/meta/collections/cosmetics/cosmetic_mgr.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/meta/collections/cosmetics/cosmetic_store.h"

namespace ns_cosmetic {

void cosmetic_data::fields(archive& a) {
    a("i", index), a("ab_i", ability), a("ab_r", ability_ratio);
    table_flag(a, "en", is_enable);
}

std::optional<ns_ability::ability_stat_data> cosmetic_data::ability_stat_data() const {
    if (ability == ability_index::NONE) return std::nullopt;
    const ns_ability::ability_stat_data record(ability, ability_ratio,
                                               ns_skill::skill_enum::target_type::TEAM_MY);
    // A record that fails the check is treated like a row without an ability, so callers test just
    // one case.
    if (ns_ability::util_exception::check_exception(record)) return std::nullopt;
    return record;
}

const sprite* cosmetic_mgr::get_pic(int in_index) const {
    // Stops -1, the value for "no index", before a sprite name is built from it.
    if (in_index < 0) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::PROFILE,
                                                      sprite_name(in_index));
}

bool cosmetic_mgr::do_equip(int in_index) { return my_store().equip_set(in_index); }

}  // namespace ns_cosmetic

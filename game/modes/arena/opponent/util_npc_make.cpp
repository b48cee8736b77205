/*
 * Alters a template team after it has been loaded into the enemy stores. It collects the placed
 * arena items with their positions, empties the stores and puts a swapped item back at each
 * position. It then hands pvp_mgr the ratio that weakens the team. The opponent's display name is
 * drawn separately, from a fixed list.
 */
#include "game/modes/arena/opponent/util_npc_make.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/base/rng.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/core/numbers/random.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/pvp_mgr.h"

namespace ns_pvp {
namespace {

using ns_equipment::equipment_info;
using item_type = ns_equipment::equipment_enum::type;

constexpr std::string_view NPC_NAMES[] = {
    "Aldric", "Brenna", "Caelum",  "Dahlia", "Eowyn",  "Fenris",  "Gwyneth", "Hadrian", "Isolde", "Joran",
    "Kaelen", "Lyra",   "Magnus",  "Nadia",  "Orin",   "Phaedra", "Quill",   "Rowan",   "Sable",  "Theron",
    "Ulric",  "Vesper", "Wrenna",  "Xander", "Yseult", "Zephyr",  "Alaric",  "Beatrix", "Corvin", "Despina",
    "Edran",  "Faye",   "Galen",   "Helia",  "Ivo",    "Juno",    "Kestrel", "Lucan",   "Mira",   "Nyx",
    "Osric",  "Petra",  "Roderic", "Selene", "Tamsin", "Ursa",    "Varick",  "Wynn",    "Yara",   "Zora"};

// A row of the same generation and tier, or the item's own.
int calc_swap_equipment_index(const equipment_info& in_item) {
    // The item keeps its own row if its type has no family, or if the type drawn has no row for
    // this generation and tier. The draw can also return the type it already has.
    const auto candidates = util_npc_make::get_swap_candidates(in_item.type());
    if (candidates.empty()) return in_item.equipment_index();
    const item_type type = random_element(candidates);
    const auto* row = ns_equipment::equipment_mgr::instance().get_data(
        type, in_item.equipment_data()->generation, in_item.tier());
    return row ? row->index : in_item.equipment_index();
}

}  // namespace

void util_npc_make::make(bool in_is_tuto, int in_league) {
    transform_equipment();
    pvp_mgr::instance().set_npc_weak_ratio(calc_weaken_ratio(in_is_tuto, in_league));
}

void util_npc_make::transform_equipment() {
    constexpr int PRESET = ns_equipment_preset::equipment_preset_enum::PRESET_PVP;
    auto& items = ns_equipment::equipment_info_mgr_enemy::instance();
    auto& grids = ns_equipment_equip::equipment_equip_info_mgr_enemy::instance();

    // Holds copies, because the items and their positions are gone once the stores are reset
    // below.
    struct spec {
        equipment_info item;
        int base_slot_index, rot_index;
    };
    std::vector<spec> specs;
    for (const equipment_info* each : items.make_info_list_all(PRESET)) {
        const int index = each->inventory_index();
        if (each->is_rune() || !grids.is_equipped(PRESET, index)) continue;
        equipment_info swapped(calc_swap_equipment_index(*each), each->team(), PRESET, each->compose_lv());
        swapped.set_inventory_index(index);
        specs.push_back(
            {swapped, grids.get_base_slot_index(PRESET, index), grids.get_rot_index(PRESET, index)});
    }

    // The items and the grids of all saved presets are emptied before anything is placed, so no
    // grid still refers to a removed item and the old positions are free again.
    items.reset_items();
    for (const int preset : grids.make_save_data().items.index_list()) grids.get_item(preset)->reset(false);
    for (const spec& each : specs) {
        // Placement uses the index of the item as stored, with the old base slot and rotation. An
        // item that cannot be added is left out.
        if (const auto* added = items.add_item(each.item))
            grids.equip_set(PRESET, added->inventory_index(), each.base_slot_index, each.rot_index);
    }
}

std::span<const item_type> util_npc_make::get_swap_candidates(item_type in_type) {
    using enum ns_equipment::equipment_enum::type;
    // Static, because the returned span points into these arrays and is used after the call.
    static constexpr item_type SHORT[] = {SWORD_SHORT, AXE, WAND}, LONG[] = {SWORD, BOW, STAFF},
                               GUARDS[] = {SHIELD, ARMOR}, POTIONS[] = {POTION};
    using family = std::span<const item_type>;
    // The families do not overlap, so the first match is the only one. SWORD gives SWORD, BOW and
    // STAFF, and a type outside all four gives an empty span, which the caller takes as no swap.
    for (const family each : {family(SHORT), family(LONG), family(GUARDS), family(POTIONS)}) {
        if (std::ranges::count(each, in_type)) return each;
    }
    return {};
}

float util_npc_make::calc_weaken_ratio(bool in_is_tuto, int in_league) {
    // A fallback opponent keeps its full strength. In the tutorial a silver player's opponent with
    // 1000 HP is left with 650, and one for a player in any other league with 600.
    if (!in_is_tuto) return N_FALLBACK;
    return pvp_mgr::get_league_type(in_league) == pvp_enum::league_type::SILVER ? N_LEARN_SILVER
                                                                                : N_LEARN_BRONZE;
}

std::string util_npc_name::get_random() {
    // The upper bound has to be exclusive: 50 names give the indices 0 to 49.
    const std::string_view name = NPC_NAMES[cosmetic_rng::random_int(0, std::ssize(NPC_NAMES))];
    return format_text(lang_mgr::instance().get_text("PVP_NPC_NAME"), name);
}

}  // namespace ns_pvp

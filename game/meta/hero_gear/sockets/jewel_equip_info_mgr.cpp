/*
 * Keeps which jewel sits in which socket, for the player and for an opponent, by preset, gear part
 * and slot. A socket holds an index into the team's jewel inventory, with -1 for none, so reading
 * a jewel takes a second lookup there. Loading comes first, because it creates the presets that
 * the lookups and equip_set rely on. New jewels pass is_enable_equip before they are stored, and
 * check_exception puts the stored ones through the same test. Changes to the sockets also mark the
 * compose state as outdated.
 */
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"

#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"

CREATE_MANAGER(ns_jewel_equip::jewel_equip_info_mgr_my)
CREATE_MANAGER(ns_jewel_equip::jewel_equip_info_mgr_enemy)

namespace ns_jewel_equip {

using ns_equipment_hero::equipment_hero_enum;
using ns_equipment_hero::equipment_hero_mgr;
using ns_jewel_preset::jewel_preset_enum;

namespace {

// Creates an entry for each part and each possible slot, even those not open yet, so that a socket
// that opens later already has its -1.
jewel_equip_info_struct make_empty_preset(ns_team::team_enum::team_type in_team, int in_preset) {
    jewel_equip_info_struct preset{.team = in_team, .preset = in_preset};
    for (gear_part part : equipment_hero_enum::PARTS) {
        jewel_equip_info sockets{.team = in_team, .type = part};
        for (int slot = 0; slot < jewel_equip_info::SLOT_COUNT_MAX; ++slot) sockets.items.add(slot, -1);
        preset.items.add(part, std::move(sockets));
    }
    return preset;
}

}  // namespace

// The quoted names are the keys of the saved record. Changing one would leave the value in
// existing saves unread.
void jewel_equip_info::fields(archive& a) { a("team_", team), a("type_", type), a("items_", items); }
void jewel_equip_info_struct::fields(archive& a) {
    a("team_", team), a("preset_", preset), a("items_", items);
}
void jewel_equip_info_mgr::saved_data::fields(archive& a) { a("items", items); }

int jewel_equip_info::open_count() const { return equipment_hero_mgr::get_jewel_slot_count(team, type); }

// A slot that is not valid now reads as empty, even if an index is stored for it.
int jewel_equip_info::get_inventory_index(int in_slot) const {
    return items.has_item(in_slot) && is_valid_slot(in_slot) ? items.get_item(in_slot) : -1;
}

int jewel_equip_info::get_slot(int in_inventory_index) const {
    // Without this, a search for -1 would match the first empty socket and report it as the
    // jewel's place.
    if (in_inventory_index < 0) return -1;
    for (const auto& [slot, index] : items) {
        if (index == in_inventory_index && is_valid_slot(slot)) return slot;
    }
    return -1;
}

// The first open socket without a jewel, or -1 when all are taken. With three open sockets that
// hold 7, -1 and -1, the result is 1.
int jewel_equip_info::slot_empty() const {
    for (int slot = 0; slot < open_count(); ++slot) {
        if (get_inventory_index(slot) < 0) return slot;
    }
    return -1;
}

int jewel_equip_info::equip_count() const {
    int count = 0;
    for (int slot = 0; slot < open_count(); ++slot) count += get_inventory_index(slot) >= 0;
    return count;
}

// Takes over the record, then adds the presets it lacks as empty ones, so an old or blank save
// ends up with the full number. The teams are set last, to cover the added presets too.
bool jewel_equip_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    for (int preset = 0; preset < jewel_preset_enum::PRESET_COUNT_MAX; ++preset) {
        if (!data_.items.has_item(preset)) data_.items.add(preset, make_empty_preset(team(), preset));
    }
    // An opponent saved its sockets as its own. How many are open depends on the team's gear.
    for (auto& [preset, parts] : data_.items) {
        parts.team = team();
        for (auto& [part, sockets] : parts.items) sockets.team = team();
    }
    ns_jewel::jewel_mgr::instance().set_compose_dirty();
    return true;
}

// Null for a team other than these two.
jewel_equip_info_mgr* jewel_equip_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &jewel_equip_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &jewel_equip_info_mgr_enemy::instance();
    return nullptr;
}

int jewel_equip_info_mgr::current_preset() const {
    return ns_jewel_preset::jewel_preset_info_mgr::get_info_mgr(team())->get_current_preset();
}

// Null for a negative preset, or for a preset or part without an entry; the methods below build on
// this and pass the miss on as null, -1 or false.
const jewel_equip_info* jewel_equip_info_mgr::get_equip_info(int in_preset, gear_part in_part) const {
    const auto* preset = in_preset >= 0 ? data_.items.get_item(in_preset) : nullptr;
    return preset ? preset->items.get_item(in_part) : nullptr;
}

const jewel_info* jewel_equip_info_mgr::get_jewel(int in_preset, gear_part in_part, int in_slot) const {
    const auto* sockets = get_equip_info(in_preset, in_part);
    return sockets ? ns_jewel::jewel_info_mgr::get_item(team(), sockets->get_inventory_index(in_slot))
                   : nullptr;
}

std::vector<jewel_info> jewel_equip_info_mgr::make_equipped_list(int in_preset) const {
    std::vector<jewel_info> jewels;
    for (gear_part part : equipment_hero_enum::PARTS) {
        for (int slot = 0; slot < equipment_hero_mgr::JEWEL_SLOT_COUNT_MAX; ++slot) {
            const jewel_info* jewel = get_jewel(in_preset, part, slot);
            // An index can point to a jewel of another part when the records don't match, and such
            // a jewel is left out.
            if (jewel && jewel->type == part) jewels.push_back(*jewel);
        }
    }
    return jewels;
}

int jewel_equip_info_mgr::get_slot_empty(gear_part in_part) const {
    const auto* sockets = get_equip_info(current_preset(), in_part);
    return sockets ? sockets->slot_empty() : -1;
}

// Looks only at the sockets of the jewel's own part, as is_enable_equip lets it into no others.
int jewel_equip_info_mgr::get_slot(int in_preset, const jewel_info& in_jewel) const {
    const auto* sockets = get_equip_info(in_preset, in_jewel.type);
    return sockets ? sockets->get_slot(in_jewel.inventory_index) : -1;
}

// True when at least one preset holds the jewel; it need not be in all of them.
bool jewel_equip_info_mgr::is_equipped_all(const jewel_info& in_jewel) const {
    for (int preset = 0; preset < jewel_preset_enum::PRESET_COUNT_MAX; ++preset) {
        if (get_slot(preset, in_jewel) >= 0) return true;
    }
    return false;
}

// Compares ids only, so a jewel of the same id but another tier counts as the same.
const jewel_info* jewel_equip_info_mgr::get_equipped_same_id(int in_preset, gear_part in_part,
                                                             int in_id) const {
    for (int slot = 0; slot < equipment_hero_mgr::JEWEL_SLOT_COUNT_MAX; ++slot) {
        const jewel_info* jewel = get_jewel(in_preset, in_part, slot);
        if (jewel && jewel->id == in_id) return jewel;
    }
    return nullptr;
}

bool jewel_equip_info_mgr::is_enable_equip(int in_preset, gear_part in_part, int in_slot,
                                           int in_inventory_index) const {
    const auto* sockets = get_equip_info(in_preset, in_part);
    if (!sockets || !sockets->is_valid_slot(in_slot)) return false;
    // A negative index empties the socket, which is allowed in any valid slot.
    if (in_inventory_index < 0) return true;

    const jewel_info* jewel = ns_jewel::jewel_info_mgr::get_item(team(), in_inventory_index);
    if (!jewel || !jewel->is_valid() || jewel->type != in_part) return false;
    const jewel_info* same_id = get_equipped_same_id(in_preset, in_part, jewel->id);
    // A part holds each id once per preset. A second jewel of that id may only replace the first:
    // if slot 0 holds jewel 5 with id 3, jewel 9 with id 3 can go into slot 0 but not into slot 1.
    // Jewel 5 itself is refused in both, since it is already in place.
    return !same_id || (same_id != jewel && same_id == get_jewel(in_preset, in_part, in_slot));
}

bool jewel_equip_info_mgr::equip_set(int in_preset, gear_part in_part, int in_slot, int in_inventory_index) {
    if (!is_enable_equip(in_preset, in_part, in_slot, in_inventory_index)) return false;
    data_.items[in_preset].items[in_part].items.add(in_slot, in_inventory_index);
    ns_jewel::jewel_mgr::instance().set_compose_dirty();
    // For an opponent only the sockets change; the buffs, the save and the quests below concern
    // the player.
    if (!is_my_team()) return true;

    ns_global_buff::global_buff_mgr::instance().refresh(ns_global_buff::global_buff_enum::main_type::JEWEL);
    save();
    // Only putting a jewel in counts for the quest, not emptying a socket.
    if (in_inventory_index >= 0) {
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::GEM_EQUIP,
                                                       static_cast<int>(in_part), 1);
    }
    return true;
}

// A lost record of the jewels or of the gear may have come back older than this one.
bool jewel_equip_info_mgr::check_exception() {
    bool did_repair = false;
    for (auto& [preset, parts] : data_.items) {
        for (auto& [part, sockets] : parts.items) {
            for (auto& [slot, held] : sockets.items) {
                // The jewel is taken out before the test, because is_enable_equip would find it in
                // its own socket and refuse it. It returns only if it passes. When two jewels in
                // one part share an id, the one visited first is dropped, as the other is still
                // there, and the second then passes. An empty socket doesn't count as a repair,
                // whatever the test says.
                const int jewel = std::exchange(held, -1);
                if (is_enable_equip(preset, part, slot, jewel))
                    held = jewel;
                else
                    did_repair |= jewel >= 0;
            }
        }
    }
    // Without a repair the record is as before, so nothing is saved or marked.
    if (did_repair) {
        ns_jewel::jewel_mgr::instance().set_compose_dirty();
        save();
    }
    return did_repair;
}

}  // namespace ns_jewel_equip

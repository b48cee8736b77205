/*
 * Keeps one lineup per preset for each team, fills in the presets that a save lacks, and answers
 * lookups by preset, scene or slot. The static functions pick a team's store and forward to its
 * member functions, giving null, false or -1 for a team without one. Edits go through equip_set()
 * or set_lineup(), which end in after_change() to save the player's store and refresh the buff.
 * check_exception() tests lineups against the soldier store, so that store has to be loaded first.
 */
#include "game/meta/soldiers/party/party_info_mgr.h"

#include "game/meta/soldiers/party/party_preset_info_mgr.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

CREATE_MANAGER(ns_party::party_info_mgr_my)
CREATE_MANAGER(ns_party::party_info_mgr_enemy)

namespace ns_party {

using ns_party_preset::party_preset_enum;
using ns_party_preset::party_preset_info_mgr;

namespace {

// An opponent's lineup is another player's upload: only the four real slots count, and each soldier once.
party_info sanitized_lineup(int in_preset, const party_info& in_uploaded) {
    party_info lineup(in_preset);
    for (int slot = 0; slot < party_enum::SLOT_COUNT_MAX; ++slot) {
        const int soldier = in_uploaded.get_soldier_index(slot);
        // Index 0 means that the upload lacks the slot and -1 that it is empty, so both are
        // skipped. Of a soldier listed twice, the lowest slot wins: 7, 7, -1, 9 keeps 7 in slot 0
        // and 9 in slot 3.
        if (soldier > 0 && !lineup.is_equipped(soldier)) lineup.equip_set(slot, soldier);
    }
    return lineup;
}

}  // namespace

void party_info_mgr::saved_data::fields(archive& a) { a("items", items); }

void party_info_mgr::init() { load_from_save_data({}); }

// Replaces everything held before. init() passes an empty record, so a new store still ends up
// with a lineup for each preset.
bool party_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    add_missing_presets();
    if (!is_my_team()) {
        // The preset number comes from the map's key, not from the number inside the uploaded
        // lineup.
        for (auto& [preset, lineup] : data_.items) lineup = sanitized_lineup(preset, lineup);
    }
    return true;
}

void party_info_mgr::add_missing_presets() {
    for (int preset = 0; preset < party_preset_enum::PRESET_COUNT_MAX; ++preset) {
        // Adds only what is absent, so loaded lineups stay as they are and presets 0 to 3 can be
        // relied on afterwards.
        if (!data_.items.has_item(preset)) data_.items.add(preset, party_info(preset));
    }
}

party_info_mgr* party_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &party_info_mgr_my::instance();
    return in_team == team_type::ENEMY_TEAM ? &party_info_mgr_enemy::instance() : nullptr;
}

const party_info* party_info_mgr::get_item(team_type in_team) {
    auto* store = get_info_mgr(in_team);
    return store ? store->party_info_current() : nullptr;
}

const party_info* party_info_mgr::get_item(team_type in_team, int in_preset) {
    auto* store = get_info_mgr(in_team);
    return store ? store->get_item(in_preset) : nullptr;
}

const party_info* party_info_mgr::get_item(team_type in_team, scene_index in_scene) {
    auto* store = get_info_mgr(in_team);
    return store ? store->get_item(in_scene) : nullptr;
}

bool party_info_mgr::is_equipped(team_type in_team, int in_soldier) {
    auto* store = get_info_mgr(in_team);
    return store && store->is_equipped(in_soldier);
}

bool party_info_mgr::is_equipped(team_type in_team, int in_preset, int in_soldier) {
    auto* store = get_info_mgr(in_team);
    return store && store->is_equipped(in_preset, in_soldier);
}

int party_info_mgr::get_soldier_index(team_type in_team, int in_slot) {
    auto* store = get_info_mgr(in_team);
    return store ? store->get_soldier_index(in_slot) : -1;
}

int party_info_mgr::current_preset() const { return party_preset_info_mgr::get_current_preset(team_); }

const party_info* party_info_mgr::get_item(int in_preset) const {
    // A scene without lineups has preset -1. It becomes null here, which is_exist() and the
    // getters below turn into false, -1 or 0.
    return in_preset < 0 ? nullptr : data_.items.get_item(in_preset);
}

const party_info* party_info_mgr::get_item(scene_index in_scene) const {
    return get_item(party_preset_info_mgr::get_current_preset(team_, in_scene));
}

const party_info* party_info_mgr::party_info_current() const {
    return get_item(ns_party_preset::party_preset_mgr::instance().preset_real());
}

int party_info_mgr::get_soldier_index(int in_preset, int in_slot) const {
    auto* lineup = get_item(in_preset);
    // -1 covers both an empty slot and a missing lineup, while a slot that the lineup lacks gives
    // 0. Callers have to treat both values as no soldier.
    return lineup ? lineup->get_soldier_index(in_slot) : -1;
}

int party_info_mgr::get_slot(int in_preset, int in_soldier) const {
    auto* lineup = get_item(in_preset);
    return lineup ? lineup->get_slot(in_soldier) : -1;
}

int party_info_mgr::get_slot_empty(int in_preset) const {
    auto* lineup = get_item(in_preset);
    return lineup ? lineup->slot_empty() : -1;
}

int party_info_mgr::get_party_count(int in_preset) const {
    auto* lineup = get_item(in_preset);
    return lineup ? lineup->party_count() : 0;
}

bool party_info_mgr::is_enable_equip(int in_soldier) const {
    return in_soldier == -1 || ns_unit::soldier::soldier_info_mgr::get_info_mgr(team_)->is_alive(in_soldier);
}

bool party_info_mgr::equip_set(int in_preset, int in_slot, int in_soldier) {
    if (!is_exist(in_preset) || !is_enable_equip(in_soldier)) return false;
    // A slot that the lineup refuses returns before after_change(), so a failed equip neither
    // saves nor refreshes anything.
    if (!data_.items.get_item(in_preset)->equip_set(in_slot, in_soldier)) return false;
    after_change();
    return true;
}

bool party_info_mgr::set_lineup(int in_preset, const party_info& in_lineup) {
    // clone() empties its target first, so a source without slots is refused before that.
    if (!is_exist(in_preset) || in_lineup.items().empty()) return false;
    data_.items.get_item(in_preset)->clone(in_lineup);
    after_change();
    return true;
}

// A lost record of the soldiers may have come back older than this one.
bool party_info_mgr::check_exception() {
    bool did_repair = false;
    for (auto& [preset, lineup] : data_.items) {
        for (int slot : lineup.index_list()) {
            // -1 counts as equippable, so empty slots pass untouched. The results are gathered in
            // did_repair so that one save covers all repaired slots.
            if (!is_enable_equip(lineup.get_soldier_index(slot))) did_repair |= lineup.equip_set(slot, -1);
        }
    }
    if (did_repair) save();
    return did_repair;
}

void party_info_mgr::after_change() {
    // Changes to the opponent's store stay in memory and leave the global buff alone.
    if (!is_my_team()) return;
    save();
    ns_unit::soldier::soldier_mgr::instance().refresh_global_buff();
}

}  // namespace ns_party

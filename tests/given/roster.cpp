#include <cctype>

#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "tests/given/given.h"

namespace {

using ns_unit::soldier::soldier_info;
using ns_unit::soldier::soldier_info_mgr;
using ns_unit::soldier::soldier_mgr;

ns_team::team_enum::team_type roster_team_of(given_words& in_words) {
    return in_words.has("enemy") ? ns_team::team_enum::team_type::ENEMY_TEAM
                                 : ns_team::team_enum::team_type::MY_TEAM;
}

soldier_info* owned_soldier(soldier_info_mgr& inout_store, int in_index) {
    inout_store.add_item(in_index);
    return inout_store.is_alive(in_index) ? inout_store.get_item(in_index) : nullptr;
}

}  // namespace

// soldier INDEX [lv N] [transcendence N] [awakening N] [pieces N] [enemy]: owned, with what is named changed
GIVEN(soldier) {
    auto& store = *soldier_info_mgr::get_info_mgr(roster_team_of(in_words));
    soldier_info* info = owned_soldier(store, in_words.integer(0));
    if (!info) return false;
    info->set_lv(in_words.integer("lv", info->lv_base()));
    info->set_transcendence(in_words.integer("transcendence", info->transcendence()));
    info->set_awakening(in_words.integer("awakening", info->awakening()));
    info->set_count(in_words.integer("pieces", info->count()));
    store.save();
    soldier_mgr::instance().refresh_global_buff(true);
    return true;
}

// pieces INDEX COUNT: adds pieces, without unlocking the soldier
GIVEN(pieces) {
    return ns_unit::soldier::soldier_info_mgr_my::instance().add_piece(in_words.integer(0),
                                                                       in_words.integer(1));
}

// lineup INDEX... [preset N] [lv N] [enemy]: up to four soldiers in slot order (0 for a gap), unlocked if
// need be
GIVEN(lineup) {
    const auto team = roster_team_of(in_words);
    const int preset = in_words.integer("preset", 0), lv = in_words.integer("lv", -1);
    auto& store = *soldier_info_mgr::get_info_mgr(team);
    ns_party::party_info lineup(preset);
    for (int slot = 0; slot < std::min(in_words.count(), ns_party::party_enum::SLOT_COUNT_MAX); ++slot) {
        if (!std::isdigit(in_words.text(slot).front())) break;
        const int index = in_words.integer(slot);
        if (index == 0) continue;
        soldier_info* info = owned_soldier(store, index);
        if (!info || lineup.is_equipped(index)) return false;
        info->set_lv(lv);
        lineup.equip_set(slot, index);
    }
    store.save();
    if (!ns_party::party_info_mgr::get_info_mgr(team)->set_lineup(preset, lineup)) return false;
    soldier_mgr::instance().refresh_global_buff(true);
    return true;
}

/*
 * Builds an automatic lineup in three steps: collect and sort the soldiers that may be picked,
 * deal them out to the slots, and write the result through party_mgr. A derived class steers the
 * first step with is_pickable and compare_content; dealing and writing are the same for all.
 * Screens learn of the new lineup from party_mgr's events.
 */
#include "game/meta/soldiers/party/util_party_auto.h"

#include <algorithm>

#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_party {

using ns_unit::unit_enum;

bool util_party_auto_abstract::do_equip() const {
    const auto candidates = make_soldier_list();
    // Stops before anything is written, so a lineup isn't emptied when nobody could fill it.
    if (candidates.empty()) return ns_notice::refuse("EQUIP_AUTO_FAIL_EMPTY_SOLDIER");
    if (!apply_party(make_slot_list(candidates))) return ns_notice::refuse();
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("APPLY_NOTI"));
    return true;
}

std::vector<const ns_unit::soldier::soldier_info*> util_party_auto_abstract::make_soldier_list() const {
    std::vector<const soldier_info*> list;
    for (soldier_info* info : ns_unit::soldier::soldier_info_mgr_my::instance().alive_list()) {
        if (is_pickable(*info)) list.push_back(info);
    }
    std::ranges::sort(list, [this](auto* in_lhs, auto* in_rhs) { return is_better(*in_lhs, *in_rhs); });
    return list;
}

bool util_party_auto_abstract::is_better(const soldier_info& in_lhs, const soldier_info& in_rhs) const {
    // A result of 0 means no preference and leaves the choice to the rank below.
    if (const int preference = compare_content(in_lhs, in_rhs)) return preference < 0;
    // Tuples compare from left to right, and the greater one comes first. With equal grade and
    // equal transcendence_and_awakening, power 900 goes before power 800. The soldier index
    // settles what is still equal, so the order doesn't change from run to run.
    const auto rank = [](const soldier_info& in_info) {
        return std::tuple(in_info.grade(), in_info.transcendence_and_awakening(), in_info.power(),
                          in_info.soldier_index());
    };
    return rank(in_lhs) > rank(in_rhs);
}

bool util_party_auto_abstract::is_front_line(const soldier_info& in_info) {
    return in_info.role() == unit_enum::role::TANKER || in_info.role() == unit_enum::role::SUB_TANKER;
}

// The front slots choose first. A slot without a soldier of its own line takes the best that is left.
util_party_auto_abstract::slot_list util_party_auto_abstract::make_slot_list(
    std::vector<const soldier_info*> in_sorted) {
    slot_list slots;
    // With fewer soldiers than slots the last slots keep -1, which empties them when the lineup is
    // written.
    slots.fill(-1);
    for (size_t slot = 0; slot < slots.size() && !in_sorted.empty(); ++slot) {
        const bool is_front_slot = ns_unit::soldier::soldier_mgr::get_formation_type(
                                       static_cast<int>(slot)) != unit_enum::formation_type::BACK;
        // The list is sorted, so the first match is the best of its line. Given A (other), B
        // (tanker) and C (other) in that order, a front slot takes B although A ranks higher.
        auto pick = std::ranges::find(in_sorted, is_front_slot,
                                      [](const soldier_info* in_info) { return is_front_line(*in_info); });
        if (pick == in_sorted.end()) pick = in_sorted.begin();
        slots[slot] = (*pick)->soldier_index();
        // Keeps a soldier out of a second slot, and leaves the rest in their order.
        in_sorted.erase(pick);
    }
    return slots;
}

bool util_party_auto_abstract::apply_party(const slot_list& in_slots) {
    auto& party = party_mgr::instance();
    const int preset = party_info_mgr_my::instance().current_preset();
    if (preset < 0) return false;

    if (party.is_party_set_mode()) {
        // In edit mode only the copy changes, and the stored preset stays as it is.
        party_info* copy = party.party_info_temp();
        if (!copy) return false;
        for (int slot = 0; int soldier : in_slots) copy->equip_set(slot++, soldier);
    } else {
        // Emptied first, because a soldier who still stands in another slot is refused.
        for (int slot = 0; slot < party_enum::SLOT_COUNT_MAX; ++slot)
            party.equip_set(preset, slot, -1, {.dispatch = false});
        for (int slot = 0; int soldier : in_slots)
            party.equip_set(preset, slot++, soldier, {.dispatch = false});
    }
    // Raised once for the whole lineup, as the single writes to the preset are made with dispatch
    // off.
    party.event_refresh.raise(party_mgr::team_type::MY_TEAM, preset, -1);
    // Only a written preset counts as saved. The party_lineup popup closes on this event, so it
    // stays open in edit mode.
    if (!party.is_party_set_mode()) party.event_save_succ.raise(preset);
    return true;
}

}  // namespace ns_party

/*
 * Carries out the player's socketing actions on the socket record of the player's own team. Adding
 * and swapping check their own rules and then meet in put, while removal ends in the unequip
 * overload that takes a preset. Both paths write through equip_set of the record and raise their
 * event only once that write has succeeded, so listeners already read the new sockets.
 */
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"

#include "engine/base/format_text.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_jewel_equip::jewel_equip_mgr)

namespace ns_jewel_equip {

namespace {

using ns_notice::refuse;

void show_socketing_notice(std::string_view in_lang_key) {
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text(in_lang_key));
}

}  // namespace

bool jewel_equip_mgr::equip_set(const jewel_info& in_jewel, int in_slot) {
    if (!in_jewel.is_owned() || in_slot < 0) return refuse();
    // The record would refuse a second jewel of one id as well, but put could then only give the
    // general refusal. Asking here lets the player read the actual reason.
    if (jewel_equip_info_mgr_my::instance().get_equipped_same_id(in_jewel.type, in_jewel.id))
        return refuse("JEWEL_EQUIP_FAIL_SAME_ID_EXIST");
    return put(in_jewel, in_slot);
}

// Swaps within one part. With id 7 of tier 2 in socket 1, id 7 of tier 3 may replace it: the ids
// match, the tiers differ, and put overwrites socket 1.
bool jewel_equip_mgr::do_change(const jewel_info& in_equipped, const jewel_info& in_new) {
    if (!in_equipped.is_owned() || !in_new.is_owned() || in_equipped.type != in_new.type) return refuse();
    const bool is_same_id = in_equipped.id == in_new.id;
    if (is_same_id && in_equipped.tier == in_new.tier) return refuse("JEWEL_EQUIP_FAIL_SAME_ID");

    const auto& sockets = jewel_equip_info_mgr_my::instance();
    const int slot = sockets.get_slot(sockets.current_preset(), in_equipped);
    if (slot < 0) return refuse();
    // For an equal id this search would find the very jewel that is about to be replaced, so it
    // runs only when the id changes.
    if (!is_same_id && sockets.get_equipped_same_id(in_new.type, in_new.id))
        return refuse("JEWEL_EQUIP_FAIL_SAME_ID_EXIST");
    return put(in_new, slot);
}

bool jewel_equip_mgr::put(const jewel_info& in_jewel, int in_slot) {
    auto& sockets = jewel_equip_info_mgr_my::instance();
    const int preset = sockets.current_preset();
    const gear_part part = in_jewel.type;
    if (!sockets.equip_set(preset, part, in_slot, in_jewel.inventory_index)) return refuse();
    ns_sound::sound_helper::instance().play_effect_equip();
    event_equip_succ.raise(preset, part, in_slot);
    show_socketing_notice("EQUIP_COMMON_NOTICE");
    return true;
}

bool jewel_equip_mgr::show_unequip_confirm(const jewel_info& in_jewel) {
    using ns_jewel::jewel_mgr;
    if (!in_jewel.is_owned() || !in_jewel.is_valid() ||
        !jewel_equip_info_mgr_my::instance().is_equipped(in_jewel))
        return false;

    const auto& texts = lang_mgr::instance();
    const auto name = str_emphasis(jewel_mgr::str_title(in_jewel.type, in_jewel.tier));
    std::string question = format_text(texts.get_text("JEWEL_UNEQUIP_CONFIRM"), name);
    if (const auto ability = jewel_mgr::str_ability_with_condition(in_jewel); !ability.empty())
        question += "\n\n" + ability;
    const std::string& action = texts.get_text("UNEQUIP");
    // The callback keeps its own copy of the jewel, because the reference may be gone by the time
    // the player confirms. It calls unequip, which repeats the checks and looks the socket up
    // again in the preset that is current then.
    return ns_popup::popup_mgr::instance().show_common_confirm_popup(
        action, question, *this, [this, in_jewel] { unequip(in_jewel); }, action);
}

bool jewel_equip_mgr::unequip(const jewel_info& in_jewel) {
    auto& sockets = jewel_equip_info_mgr_my::instance();
    const int preset = sockets.current_preset();
    if (!in_jewel.is_owned() || !in_jewel.is_valid() || preset < 0) return refuse();
    const int slot = sockets.get_slot(preset, in_jewel);
    return slot >= 0 && unequip(preset, in_jewel.type, slot);
}

bool jewel_equip_mgr::unequip(int in_preset, gear_part in_part, int in_slot) {
    auto& sockets = jewel_equip_info_mgr_my::instance();
    const auto* part = sockets.get_equip_info(in_preset, in_part);
    if (!part || in_slot < 0) return refuse();
    // An empty socket has to be caught before the write, since emptying it again could pass for a
    // success and raise the event.
    if (part->get_inventory_index(in_slot) < 0) return false;
    if (!sockets.equip_set(in_preset, in_part, in_slot, -1)) return refuse();
    event_unequip_succ.raise(in_preset, in_part, in_slot);
    show_socketing_notice("UNEQUIP_COMMON_NOTICE");
    return true;
}

}  // namespace ns_jewel_equip

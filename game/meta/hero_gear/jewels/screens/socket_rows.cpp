/*
 * Lists a gear part's sockets as rows and words the hint for a locked one. init creates the
 * maximum number of rows once, and make_items switches each between filled, empty and locked. The
 * hint is worked out from the slot counts of the tiers, and the jewel overview uses the same
 * function for its selected socket.
 */
#include "game/meta/hero_gear/jewels/screens/socket_rows.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"

namespace ns_jewel {

using ns_equipment_hero::equipment_hero_mgr;

// Goes up from the lowest tier and returns the first with enough sockets. If tiers 1 to 4 had 1,
// 2, 4 and 5, a count of 3 would give TIER_3. A count that none of the four reaches gives TIER_5
// without asking for its number.
static ns_equipment_hero::gear_tier find_tier_min(int in_slot_count) {
    using enum ns_equipment_hero::gear_tier;
    for (auto tier : {TIER_1, TIER_2, TIER_3, TIER_4}) {
        if (equipment_hero_mgr::get_jewel_slot_count(tier) >= in_slot_count) return tier;
    }
    return TIER_5;
}

std::string str_socket_unlock(int in_slot) {
    // Slots count from 0, so slot 3 is the fourth socket and needs a tier with at least four.
    const auto tier = str_emphasis(equipment_hero_mgr::str_tier(find_tier_min(in_slot + 1)));
    return format_text(lang_mgr::instance().get_text("SLOT_UNLOCK_HELP"), tier);
}

// One row with three states, of which show_only leaves a single one visible.
class list_jewel_effect_slot : public component {
  public:
    void bind(binder& b) override {
        b.part("detail", game_obj_detail_);
        b.part("gem", gem_);
        b.part("txt_ability", txt_ability_);
        b.part("empty", game_obj_empty_);
        b.part("locked", game_obj_locked_);
        b.part("txt_locked", txt_locked_);
        b.action("onUnequipClick", &list_jewel_effect_slot::onUnequipClick);
    }

    void set_info(const jewel_info* in_jewel) {
        // A null pointer and an invalid jewel both count as an empty socket. The tile and the
        // ability text then keep their old content, hidden with the detail node.
        if (!in_jewel || !in_jewel->is_valid()) return show_only(game_obj_empty_);
        show_only(game_obj_detail_);
        gem_->set_info(*in_jewel);
        set_text(txt_ability_, jewel_mgr::str_ability_with_condition(*in_jewel));
    }

    void set_lock(int in_slot) {
        show_only(game_obj_locked_);
        set_text(txt_locked_, str_socket_unlock(in_slot));
    }

  private:
    // Compares node pointers, so the argument has to be one of the three state members; another
    // node would hide the whole row.
    void show_only(const ref<node>& in_state) {
        for (const auto& state : {game_obj_detail_, game_obj_empty_, game_obj_locked_})
            set_visible_obj(state, state.get() == in_state.get());
    }

    // Only asks for confirmation. The row itself changes when make_items is next called.
    void onUnequipClick() { ns_jewel_equip::jewel_equip_mgr::instance().show_unequip_confirm(gem_->jewel()); }

    ref<node> game_obj_detail_, game_obj_empty_, game_obj_locked_;
    ref<list_jewel> gem_;
    ref<label> txt_ability_, txt_locked_;
};
REGISTER_COMPONENT(ns_jewel::list_jewel_effect_slot);

void slot_jewel_list_type::bind(binder& b) { b.rows("row", row_); }

void slot_jewel_list_type::init() {
    for (int slot = 0; slot < equipment_hero_mgr::JEWEL_SLOT_COUNT_MAX; ++slot)
        items_.push_back(row_.make<list_jewel_effect_slot>());
}

void slot_jewel_list_type::make_items(gear_part in_part) {
    const int open_count = equipment_hero_mgr::get_jewel_slot_count(in_part);
    for (int slot = 0; slot < std::ssize(items_); ++slot) {
        // Jewels are looked up for open slots only. With 2 open sockets, slots 0 and 1 get their
        // jewel or the empty state, and slot 2 onwards the unlock hint.
        if (slot < open_count)
            items_[slot]->set_info(
                ns_jewel_equip::jewel_equip_info_mgr_my::instance().get_jewel(in_part, slot));
        else
            items_[slot]->set_lock(slot);
    }
}

REGISTER_COMPONENT(ns_jewel::slot_jewel_list_type);

}  // namespace ns_jewel

/*
 * Draws one of the player's gear parts and opens its popup on a click. Its events, its activation
 * and set_type lead to refresh, which reads the current record anew, so no caller passes in levels
 * or tiers. After drawing, refresh compares the total level with the one it showed last and plays
 * an effect for a gain. A remembered level of -1 means that nothing was shown yet, which keeps the
 * first drawing silent.
 */
#include "game/meta/hero_gear/screens/equipment_hero_slot_item.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_equipment_hero::workshop::equipment_hero_slot_item);

namespace ns_equipment_hero::workshop {

void equipment_hero_slot_item::bind(binder& b) {
    b.value("gear", type_);
    b.part("img_bg", img_bg_);
    b.part("img_pic", img_pic_);
    b.part("txt_lv", txt_lv_);
    b.parts("socketed", socket_dots_);
    b.part("effect_levelup", effect_levelup_);
    b.part("effect_upgrade", effect_upgrade_);
    b.action("onGearClick", &equipment_hero_slot_item::onClick);
}

void equipment_hero_slot_item::listen() {
    const auto refresh_on = [this](auto&... in_events) {
        (on(in_events, &equipment_hero_slot_item::refresh), ...);
    };
    auto& gear = equipment_hero_mgr::instance();
    auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();
    refresh_on(gear.event_levelup_succ, gear.event_upgrade_succ, sockets.event_equip_succ,
               sockets.event_unequip_succ, ns_jewel_preset::jewel_preset_mgr::instance().event_select);
}

void equipment_hero_slot_item::set_type(gear_part in_part) {
    // Another part starts without a remembered level. Otherwise a change from a part at level 10
    // to one at level 30 would look like a gain and play an effect.
    if (in_part != type_) shown_lv_total_ = -1;
    type_ = in_part;
    refresh();
}

void equipment_hero_slot_item::refresh() {
    const auto* gear = equipment_hero_info_mgr_my::instance().get_item(type_);
    if (!gear) return;
    set_color(img_bg_, equipment_hero_enum::tiers_above_first(gear->tier()));
    set_img(img_pic_, equipment_hero_mgr::get_pic(type_, gear->tier()));
    set_text(txt_lv_, ns_unit::unit_mgr::str_lv(gear->lv()));
    refresh_socket_dots();

    // A batch announces only its last part, so each item compares with what it showed.
    if (shown_lv_total_ >= 0 && gear->lv_total > shown_lv_total_) {
        // Within the same tier the level effect plays, and after a change of tier the upgrade
        // effect plays in its place.
        const auto& effect = gear->tier() == shown_tier_ ? effect_levelup_ : effect_upgrade_;
        // Hiding it first makes it start again when it is still visible from the last gain.
        set_visible_obj(effect, false);
        set_visible_obj(effect, true);
    }
    // Stored only after the comparison above, which needs the old values.
    shown_lv_total_ = gear->lv_total;
    shown_tier_ = gear->tier();
}

// Each dot is the jewel's picture inside its socket, which is the picture's parent.
void equipment_hero_slot_item::refresh_socket_dots() {
    const int open_count = equipment_hero_mgr::get_jewel_slot_count(type_);
    for (int slot = 0; slot < std::ssize(socket_dots_); ++slot) {
        const auto* jewel = ns_jewel_equip::jewel_equip_info_mgr_my::instance().get_jewel(type_, slot);
        // Hiding the parent takes the socket away together with its dot. With two open sockets,
        // slots 0 and 1 stay and the later ones disappear; an open but empty one stays without a
        // picture.
        socket_dots_[slot]->body().parent()->set_active(slot < open_count);
        set_img(socket_dots_[slot], jewel ? ns_jewel::jewel_mgr::get_pic(jewel->tier) : nullptr);
    }
}

void equipment_hero_slot_item::onClick() { equipment_hero_mgr::show_manage(type_); }

}  // namespace ns_equipment_hero::workshop

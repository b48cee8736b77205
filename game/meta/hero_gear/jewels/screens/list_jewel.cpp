/*
 * Fills a jewel's tile from a jewel_info and opens the brief overview on a tap. set_info keeps its
 * own copy of the jewel, and the tap and jewel() read that copy, so they follow whatever was shown
 * last.
 */
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_jewel::list_jewel);

namespace ns_jewel {

void list_jewel::bind(binder& b) {
    b.part("img_slot", img_slot_);
    b.part("img_glow", img_glow_);
    b.part("img_pic", img_pic_);
    b.part("img_kind", img_kind_);
    // These three may be absent from the template; set_info passes them to the node helpers
    // without a check of its own.
    b.optional_part("img_type", img_type_);
    b.optional_part("lock", game_obj_lock_);
    b.optional_part("txt_count", txt_count_);
    b.action("onClickForBrief", &list_jewel::onClickForBrief);
}

void list_jewel::set_info(const jewel_info& in_jewel, int in_count) {
    jewel_ = in_jewel;
    set_color(img_slot_, static_cast<int>(jewel_.tier));
    set_color(img_glow_, static_cast<int>(jewel_.tier));
    set_img(img_pic_, jewel_mgr::get_pic(jewel_.tier));
    // An id below 0 means that no kind is known. Setting nullptr also clears the emblem of a jewel
    // shown here before.
    set_img(img_kind_, jewel_.id >= 0 ? jewel_mgr::get_pic_kind(jewel_.id) : nullptr);
    set_img(img_type_, ns_equipment_hero::equipment_hero_mgr::get_pic_icon(jewel_.type));
    set_visible_obj(game_obj_lock_, jewel_.is_lock());
    set_visible_obj(txt_count_, in_count > 1);
    set_text(txt_count_, str_num(in_count));
}

// Lasts until the next set_info, which sets the emblem again.
void list_jewel::hide_kind() { set_img(img_kind_, nullptr); }

bool list_jewel::set_info_using_reward_index(int in_reward_index, int in_count) {
    const auto jewel = jewel_mgr::make_jewel_info_using_reward_index(in_reward_index);
    // An index that yields no jewel leaves the tile as it was, and the caller gets false.
    if (jewel) set_info(*jewel, in_count);
    return jewel.has_value();
}

void list_jewel::onClickForBrief() { jewel_mgr::show_overview_brief(jewel_, body().rect()); }

}  // namespace ns_jewel

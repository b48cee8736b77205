/*
 * Shows one card: picture, names, tier colour, stars and copy progress. set_info is the single way
 * in; it stores the card and derives everything shown from it and from the player's current count,
 * so it must be called again after a count changes. A tap opens the detail of the stored card.
 */
#include "game/meta/collections/backpack_cards/screens/list_backpack_card.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/items/util_str.h"
#include "game/backpack/screens/items/obj_equipment.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_backpack_card::list_backpack_card);

namespace ns_backpack_card {

void list_backpack_card::bind(binder& b) {
    b.part("img_pic", obj_equipment_);
    b.part("txt_name", txt_name_);
    b.part("txt_count", txt_count_);
    b.optional_part("txt_tier", txt_tier_);
    b.parts("star", stars_);
    b.part("cover", game_obj_cover_);
    b.part("face", animator_);
    b.value("dims_unowned", dims_unowned_);
    b.action("onClick", &list_backpack_card::onClick);
}

bool list_backpack_card::set_info(const backpack_card& in_card) {
    using ns_equipment::util_str;
    // This comes before card_ is written, so an invalid card leaves the previous one on show and
    // tappable.
    if (!in_card.is_valid()) return false;
    card_ = in_card;

    const auto* item =
        ns_equipment::equipment_mgr::instance().get_data(card_.type, card_.generation, card_.tier);
    // The null test must come first, since the item is dereferenced after it. The picture is
    // hidden both for a missing row and when the picture part refuses the item.
    set_visible_obj(obj_equipment_, item && obj_equipment_->set_info(*item, 0));
    for (auto* tinted : body().all_below<custom_color_img>()) tinted->set_color(card_.tier);
    set_text(txt_name_, util_str::str_type(card_.type));
    set_text(txt_tier_,
             str_color(util_str::str_tier(card_.tier, false), util_str::get_color_str_tier(card_.tier)));

    const level_data progress =
        util_star::make_star_data(backpack_card_info_mgr::instance().get_count(card_));
    set_text(txt_count_, backpack_card_mgr::str_count(progress));
    // Star i is lit while i is below the level: level 2 lights stars 0 and 1 and hides the rest.
    for (int i = 0; i < std::ssize(stars_); ++i) set_visible_obj(stars_[i], i < progress.lv);
    set_visible_obj(game_obj_cover_, dims_unowned_ && progress.lv == 0);
    return true;
}

void list_backpack_card::ani_levelup() { animator_->play("upgrade"); }

void list_backpack_card::onClick() { backpack_card_mgr::instance().show_detail(card_); }

}  // namespace ns_backpack_card

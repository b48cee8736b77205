/*
 * Turns a reward index into a tappable card that can glow. set_info fills the inner list card,
 * remembers the position and starts the idle animation; the screen then drives open, select and
 * not_select, and a tap raises event_pick_select_do with that position.
 */
#include "game/meta/collections/backpack_cards/screens/item_card_backpack_card_pick.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/backpack_cards/screens/list_backpack_card.h"

REGISTER_COMPONENT(ns_backpack_card::pick_select::item_card_backpack_card_pick);

namespace ns_backpack_card::pick_select {

void item_card_backpack_card_pick::bind(binder& b) {
    b.part("item", animator_);
    b.part("card", list_card_);
    b.part("tier_glow", game_obj_glow_);
    b.action("onClick", &item_card_backpack_card_pick::onClick);
}

bool item_card_backpack_card_pick::set_info(int in_reward_index, int in_list_index) {
    if (in_reward_index < 0 || in_list_index < 0) return false;
    const auto card = util_converter::make_backpack_card_info(in_reward_index);
    // Nothing has been changed yet when either check fails, so a rejected call keeps the former
    // card, position and glow.
    if (!card || !list_card_->set_info(*card)) return false;
    list_index_ = in_list_index;
    // Tiers count from 0, so tier 1 stays plain and tier 2 is the first to glow.
    set_visible_obj(game_obj_glow_, card->tier >= TIER_GLOW_MIN);
    ani_idle();
    return true;
}

void item_card_backpack_card_pick::ani_idle() { animator_->play("idle"); }
void item_card_backpack_card_pick::open() { animator_->play("open"); }
void item_card_backpack_card_pick::select() { animator_->play("selected"); }
void item_card_backpack_card_pick::not_select() { animator_->play("hide"); }

void item_card_backpack_card_pick::onClick() {
    backpack_card_mgr::instance().event_pick_select_do.raise(list_index_);
}

}  // namespace ns_backpack_card::pick_select

/*
 * Lays out the shop's offer cards, takes the drop that buys one and labels where the run stands.
 * The card row reads its offers from shop_equipment_mgr and is rebuilt whole by make_items, while
 * refresh_btn_buy only redraws the price buttons of the cards already there. The buy area doesn't
 * know the cards: a drag reaches it through the show, check and hide events of shop_equipment_mgr,
 * and a drop inside it ends in do_buy. The label reads the current scene and run in init only.
 */
#include "game/backpack/screens/shop/inven_shop_contents.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/screens/shop/obj_inven_shop.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

REGISTER_COMPONENT(ns_inventory::arrange_shop::inven_shop_contents);
REGISTER_COMPONENT(ns_inventory::arrange_shop::buy_rect);
REGISTER_COMPONENT(ns_inventory::arrange_shop::obj_game_info);

namespace ns_inventory::arrange_shop {

using ns_shop_equipment::shop_equipment_mgr;

namespace {

// The middle card pops in first, then the left and the right one.
int get_refresh_order(int in_position) {
    constexpr int REFRESH_ORDER[] = {1, 0, 2};
    return in_position < std::ssize(REFRESH_ORDER) ? REFRESH_ORDER[in_position] : in_position;
}

}  // namespace

void inven_shop_contents::bind(binder& b) {
    b.rows("offer_equipment", template_item_equipment_);
    b.rows("offer_slot_add", template_item_slot_add_);
    b.value("card_step", card_step_);
}

// Replaces the old cards with new ones for the current offers. An offer that stays is matched by
// its offer_ptr with the position its old card had, so the new card can start there and slide.
// With in_is_refresh_all nothing slides and the cards pop in instead. Without a goods list the row
// is left empty.
void inven_shop_contents::make_items(bool in_is_refresh_all) {
    // Read before the old cards are disposed of. A card that is still sliding gives the position
    // it has reached, not its goal.
    std::map<offer_ptr, vec2> positions_before;
    for (const auto& card : items_) {
        if (card) positions_before[card->goods_data()] = card->body().position();
    }
    dispose_game_obj_list(items_);
    const inven_shop_goods_list* offers = shop_equipment_mgr::instance().inven_shop_goods_list();
    if (!offers) return;

    for (int place = 0; place < offers->item_count(); ++place) {
        const offer_ptr& offer = offers->items()[place];
        const bool is_slot_add = offer->goods_type == inventory_enum::inven_shop_goods_type::SLOT_ADD;
        auto* card = (is_slot_add ? template_item_slot_add_ : template_item_equipment_)
                         .make<obj_inven_shop_abstract>();
        if (!card) return;
        items_.emplace_back(card);
        card->body().set_name(format_text("offer_{0}", place));
        card->set_info(offer);

        // Centres the row on x = 0. With a step of 100, three offers stand at -100, 0 and 100, and
        // two at -50 and 50, which is why the division is done in float.
        const vec2 home{(place - (offers->item_count() - 1) / 2.0f) * card_step_, 0};
        // Taking end() on a full refresh turns the slide off. The comparison with end() has to
        // stay first in the condition below, as before is dereferenced right after it.
        const auto before = in_is_refresh_all ? positions_before.end() : positions_before.find(offer);
        const bool slides = before != positions_before.end() &&
                            (before->second - home).length() >= inventory_enum::SHOP_MOVE_TWEEN_DIST_MIN;
        card->body().set_position(slides ? before->second : home);
        if (slides)
            tween::move(card->body(), home, inventory_enum::SHOP_MOVE_TWEEN_DURATION)
                .ease(ease::OUT_CUBIC)
                .real_time();
        // From left to right the three cards wait one, zero and two staggers.
        if (in_is_refresh_all)
            card->play_refresh_effect(get_refresh_order(place) * inventory_enum::SHOP_REFRESH_DELAY_STAGGER);
    }
}

void inven_shop_contents::refresh_btn_buy() {
    for (const auto& card : items_) {
        if (card) card->set_btn_buy();
    }
}

// ---- the buy area

void buy_rect::bind(binder& b) {
    b.part("img_cost", img_cost_);
    b.part("txt_cost", txt_cost_);
}

void buy_rect::listen() {
    // init() hides this node, so the show event has to reach it while it is inactive.
    listen_while_inactive();
    shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    on(shop.event_buy_rect_show, &buy_rect::show);
    on(shop.event_buy_rect_hide, &buy_rect::hide);
    on(shop.event_check_buy, &buy_rect::onShopEquipmentCheckBuy);
}

void buy_rect::show(const offer_ptr& in_offer) {
    const auto cost = in_offer ? in_offer->cost_data() : std::nullopt;
    body().set_active(cost.has_value());
    if (!cost) return;
    set_img(img_cost_, ns_reward::reward_mgr::instance().get_pic(*cost));
    set_text(txt_cost_, cost->value().ToString());
}

// in_world is where the finger lifted. A drop outside the area buys nothing, and the card brings
// its goods home in either case.
void buy_rect::onShopEquipmentCheckBuy(vec2 in_world, const offer_ptr& in_offer) {
    if (body().is_active() && in_offer && body().rect()->contains(in_world))
        shop_equipment_mgr::instance().do_buy(in_offer, in_world);
}

// ---- the floor label

void obj_game_info::bind(binder& b) {
    b.part("txt_place", txt_place_);
    b.part("txt_info", txt_info_);
}

void obj_game_info::init() {
    const ns_scene::scene_mgr& scenes = ns_scene::scene_mgr::instance();
    if (scenes.is_current_scene_game()) {
        const auto& run = ns_stage::stage_info_mgr::instance();
        set_text(txt_place_, ns_stage::stage_mgr::instance().str_chapter_stage_brief(run.current_stage()));
        set_text(txt_info_, ns_stage::stage_mgr::instance().str_floor(run.current_floor()));
        return;
    }
    set_text(txt_place_, ns_scene::scene_mgr::str_name(scenes.current_scene_index()));
    set_visible_obj(txt_info_, scenes.is_current_scene_pvp());  // an empty one would leave a gap
    if (scenes.is_current_scene_pvp())
        set_text(txt_info_, ns_pvp::pvp_mgr::str_round(ns_pvp::pvp_info_mgr::instance().round()));
}

}  // namespace ns_inventory::arrange_shop

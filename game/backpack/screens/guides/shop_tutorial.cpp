/*
 * Starts the tutorials that are due in the shop, and finds the node that each of their steps
 * points at. A state change from tutorial_mgr starts a search, which asks find_target repeatedly
 * until a node is accepted or the tries run out. When one of the two shop hints ends, a short
 * chain routine starts the next due tutorial. At most one search and one chain are kept, in
 * search_ and chain_, and the old one is stopped before its handle is replaced.
 */
#include "game/backpack/screens/guides/shop_tutorial.h"

#include "engine/scene/binder.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/screens/grid/action_areas.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/backpack/screens/shop/inven_arrange_shop.h"
#include "game/backpack/screens/shop/inven_shop_contents.h"
#include "game/backpack/screens/shop/obj_inven_shop.h"
#include "game/core/containers/args.h"
#include "game/device/ab_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_inventory::arrange_shop::shop_tutorial);

namespace ns_inventory::arrange_shop {

using ns_tutorial::tutorial_info_mgr;
using ns_tutorial::tutorial_mgr;

namespace {

enum class item_place { GRID, TABLE };

// Returns the first awake view, in list order, that lies in the wanted place and passes the
// predicate. TABLE means any view that the inventory doesn't count as inside it.
template <class Predicate>
node* find_item_node(const inven_arrange_shop& in_screen, item_place in_place, Predicate in_is_wanted) {
    for (const auto& view : in_screen.equipment_list()->items()) {
        if (view && view->is_awake() &&
            in_screen.inventory()->is_in_inven(*view) == (in_place == item_place::GRID) &&
            in_is_wanted(*view))
            return &view->body();
    }
    return nullptr;
}

// The predicate runs only on awake cards that offer equipment, so it may read goods_data without
// checking the type again.
template <class Predicate>
const obj_inven_shop_abstract* find_item_offer(const inven_arrange_shop& in_screen, Predicate in_is_wanted) {
    for (const auto& card : in_screen.shop()->items()) {
        if (card && card->is_awake() &&
            card->goods_data()->goods_type == inventory_enum::inven_shop_goods_type::EQUIPMENT &&
            in_is_wanted(*card))
            return card.get();
    }
    return nullptr;
}

// Prefers an item that looks different when it is turned, and among those a placed one.
node* find_item_to_turn(const inven_arrange_shop& in_screen) {
    // The first pass accepts only items that visibly turn, the second accepts any. An item on the
    // table that looks different when turned therefore beats a placed one that doesn't.
    for (const bool may_look_the_same : {false, true}) {
        const auto is_wanted = [&](const inven_equipment_obj_normal& view) {
            return may_look_the_same ||
                   !util_appear_data::ignores_rotation(view.equipment_data()->appearance_type);
        };
        for (const item_place place : {item_place::GRID, item_place::TABLE}) {
            if (node* found = find_item_node(in_screen, place, is_wanted)) return found;
        }
    }
    return nullptr;
}

// Of the first item offer, or of the first that a lesson gives away.
node* find_buy_button(const inven_arrange_shop& in_screen, bool in_is_free) {
    // A card without a visible buy button is passed over, so the step can't point at an offer that
    // has nothing to press.
    const auto* card = find_item_offer(in_screen, [&](const obj_inven_shop_abstract& each) {
        return each.shown_btn_buy() && (!in_is_free || each.goods_data()->is_free);
    });
    return card ? card->shown_btn_buy() : nullptr;
}

node* find_lock_guide_obj(const inven_arrange_shop& in_screen) {
    // Prefers an offer that is marked as fixed and falls back to the first item offer. Where the
    // card shows no lock, its general guide object is pointed at instead.
    const auto* card = find_item_offer(
        in_screen, [](const obj_inven_shop_abstract& each) { return each.goods_data()->is_fixed; });
    if (!card) card = find_item_offer(in_screen, [](const obj_inven_shop_abstract&) { return true; });
    if (!card) return nullptr;
    return card->shown_lock() ? card->shown_lock() : card->game_obj_for_guide();
}

// Needs a pair, or the twin that is given away: three locked offers leave no room for it.
bool can_teach_merging() {
    const auto merge = util_compose_guide::find_target_current();
    // No merge at all gives false and a ready pair gives true. Only a merge that still lacks its
    // twin goes on to look for a free offer.
    if (!merge || merge->is_pair_ready) return merge.has_value();
    const auto* offers = ns_shop_equipment::shop_equipment_mgr::instance().inven_shop_goods_list();
    return std::ranges::any_of(offers->items(), &inven_shop_goods_data::is_free);
}

bool is_shop_search(shop_tutorial::state in_state) {
    using enum shop_tutorial::state;
    // Depends on the order of the enum: a state added between these two counts as a shop search,
    // and needs a case in find_target, or its search finds nothing and ends the tutorial.
    return in_state >= FIND_INVEN_EQUIPMENT && in_state <= FIND_SHOP_BTN_REFRESH && in_state != FIND_HUD_FOOD;
}

}  // namespace

void shop_tutorial::listen() {
    on(tutorial_mgr::instance().event_state_change, &shop_tutorial::onTutoStateChange);
    on(tutorial_mgr::instance().event_end, &shop_tutorial::onTutoEnd);
}

// ---- starting and ending

std::vector<shop_tutorial::index> shop_tutorial::make_due_list() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return {};
    const ns_stage::stage_mgr& stage = ns_stage::stage_mgr::instance();
    const bool is_floor_2 = stage.is_stage_1_2f_current();
    const bool is_hands_on = ns_ab::ab_mgr::is_tuto_rotation_compose_enable();
    // The order is the order in which check_tuto_start_chain tries them, so an earlier entry wins
    // when several are possible.
    const std::pair<index, bool> candidates[] = {
        {index::SHOP_BUY_EQUIP, util_quest_guide::find_step_current() != util_quest_guide::guide_step::NONE},
        {index::HINT_SHOP_LOCK,
         is_floor_2 && ns_shop_equipment::shop_equipment_mgr::instance().inven_shop_goods_count() >= 1},
        {index::HINT_SHOP_REFRESH, is_floor_2},
        {index::EQUIPMENT_ROTATION,
         is_hands_on && is_floor_2 &&
             ns_equipment::equipment_mgr::instance().calc_count_all(team_type::MY_TEAM) >= 1},
        {index::EQUIPMENT_COMPOSE, is_hands_on && stage.is_stage_1_3f_current() && can_teach_merging()},
    };
    std::vector<index> due;
    for (const auto& [tutorial, is_possible] : candidates) {
        // Tutorials already recorded in tutorial_info_mgr are left out, which keeps them from
        // starting again on each visit.
        if (is_possible && !tutorial_info_mgr::instance().is_exist(tutorial)) due.push_back(tutorial);
    }
    return due;
}

bool shop_tutorial::check_tuto_start_chain() {
    for (const index tutorial : make_due_list()) {
        // A search left waiting from an ended tutorial checks only whether anything is playing.
        // Unless it is stopped here, it would take the new tutorial for its own and could advance
        // or end it.
        if (!tutorial_mgr::instance().is_playing_anything()) stop(search_);
        // A tutorial that is refused doesn't block the list; the next one is tried.
        if (tutorial_mgr::instance().start(tutorial, true)) return true;
    }
    return false;
}

void shop_tutorial::onTutoEnd(index in_index, bool) {
    // Only the two hints lead on to another lesson. The end of any other tutorial leaves the chain
    // alone.
    if (in_index != index::HINT_SHOP_LOCK && in_index != index::HINT_SHOP_REFRESH) return;
    stop(chain_);
    chain_ = start(start_chain_later());
}

// The shop takes no touches meanwhile: a quick tap on "Start" would skip the floor's other lessons.
routine shop_tutorial::start_chain_later() {
    // Leaves before the shop is blocked, so the player isn't held up when nothing would follow.
    if (make_due_list().empty()) co_return;
    auto& screen = *body().get<inven_arrange_shop>();
    screen.set_did_click(true);
    co_await real_seconds(TUTO_CHAIN_DELAY_SEC);
    screen.set_did_click(false);
    // Builds the due list afresh, since things may have changed during the wait. The list above
    // only decides whether to wait at all.
    check_tuto_start_chain();
}

void shop_tutorial::on_shop_closed() {
    tutorial_mgr& tutorials = tutorial_mgr::instance();
    // Comes before the food hint, because a tutorial that is still playing would hold the hint
    // back below.
    if (tutorials.is_playing_shop()) tutorials.end(false);

    const bool is_food_hint_due = ns_scene::scene_mgr::instance().is_current_scene_game() &&
                                  ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current() &&
                                  !tutorial_info_mgr::instance().is_exist(index::HINT_FOOD) &&
                                  ns_stage::stage_info_mgr::instance().is_current_pos_enter();
    if (is_food_hint_due && !tutorials.is_playing_anything())
        tutorials.start_after_delay(index::HINT_FOOD, true, HINT_FOOD_DELAY_SEC);
}

// ---- finding what a step points at

void shop_tutorial::onTutoStateChange(state in_state, const args& in_args) {
    // States that belong to other screens return before the stop, so they don't touch a search
    // that is running.
    if (!is_shop_search(in_state)) return;
    stop(search_);
    // The merge target is handed over by value, because the routine outlives this call and the
    // event's arguments.
    search_ = start(search(in_state, convert_to_type<util_compose_guide::target>(in_args, 0)));
}

// A target that stays missing ends the tutorial instead of blocking the player.
routine shop_tutorial::search(state in_state, util_compose_guide::target in_merge) {
    // The rotation button gets a single try. Other targets get one try and ten more, 0.3 seconds
    // apart, so the tutorial gives up after about 3 seconds.
    const int retry_max = in_state == state::FIND_BTN_INVEN_ROTATION ? 0 : TUTO_FIND_RETRY_MAX;
    for (int retries = 0;; ++retries) {
        node* target = find_target(in_state, in_merge);
        // A node that tutorial_mgr doesn't accept counts as missing and is tried again.
        if (target && tutorial_mgr::instance().next_step_using_obj(target)) co_return;
        if (retries == retry_max) {
            tutorial_mgr::instance().end(false);
            co_return;
        }
        co_await real_seconds(TUTO_FIND_RETRY_SEC);
        // If the tutorial ended during the wait there is nothing left to end, so the search just
        // stops.
        if (!tutorial_mgr::instance().is_playing_anything()) co_return;
    }
}

node* shop_tutorial::find_target(state in_state, const util_compose_guide::target& in_merge) {
    const auto* screen = body().get<inven_arrange_shop>();
    // A screen that isn't fully set up reads as a missing target, which lets the search try again.
    if (!screen || !screen->inventory() || !screen->equipment_list() || !screen->shop()) return nullptr;
    const auto any = [](const inven_equipment_obj_normal&) { return true; };
    const auto is_dest = [&](const inven_equipment_obj_normal& view) {
        return view.equipment_index() == in_merge.equipment_index &&
               view.inventory_index() == in_merge.inventory_index_dest;
    };
    // Leaves out the destination, which can have the same equipment index and merge level.
    // Otherwise the step could ask the player to merge an item with itself.
    const auto is_source = [&](const inven_equipment_obj_normal& view) {
        return view.equipment_index() == in_merge.equipment_index &&
               view.compose_lv() == in_merge.compose_lv && !is_dest(view);
    };

    switch (in_state) {
        case state::FIND_INVEN_EQUIPMENT:
            // Chosen once and then kept while the ref holds, even if a later search would prefer
            // another item.
            if (!item_to_turn_) item_to_turn_ = find_item_to_turn(*screen);
            return item_to_turn_.get();
        case state::FIND_INVEN_EQUIPMENT_COMPOSE_SRC: {
            // An unplaced copy is preferred to one that already lies on the grid.
            node* waiting = find_item_node(*screen, item_place::TABLE, is_source);
            return waiting ? waiting : find_item_node(*screen, item_place::GRID, is_source);
        }
        case state::FIND_BTN_INVEN_ROTATION: {
            const auto* rotate = body().find_below<action_rotation>();
            return rotate ? &rotate->body() : nullptr;
        }
        case state::FIND_INVEN_EQUIPMENT_NOT_PLACED: return find_item_node(*screen, item_place::TABLE, any);
        case state::FIND_INVEN_EQUIPMENT_COMPOSE_DEST:
            return find_item_node(*screen, item_place::GRID, is_dest);
        case state::FIND_SHOP_BUY_BTN: return find_buy_button(*screen, false);
        // This step accepts only a free offer, the twin that can_teach_merging counts on.
        case state::FIND_SHOP_BUY_BTN_COMPOSE: return find_buy_button(*screen, true);
        case state::FIND_SHOP_LOCK_TARGET: return find_lock_guide_obj(*screen);
        case state::FIND_SHOP_BTN_REFRESH: return screen->shown_btn_refresh();
        default: return nullptr;
    }
}

}  // namespace ns_inventory::arrange_shop

/*
 * Decides when the ad button and the two refresh buttons are available, fills in their texts and
 * handles their clicks. Each refresh() tests its conditions first and writes its text only if they
 * hold, so its result tells both that the button may be used and that it was drawn. Both refresh
 * buttons end in the same do_make call.
 */
#include "game/backpack/screens/shop/shop_buttons.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/buttons/btn_buy.h"

REGISTER_COMPONENT(ns_shop_equipment::btn_ad_coin);
REGISTER_COMPONENT(ns_shop_equipment::btn_refresh);
REGISTER_COMPONENT(ns_shop_equipment::btn_refresh_free);

namespace ns_shop_equipment {

namespace {

bool is_first_shop_lesson() {
    return ns_scene::scene_mgr::instance().is_current_scene_game() &&
           ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current();
}

// Serves the free and the paid button alike; do_make isn't told which of them was pressed.
void refresh_offers() {
    if (shop_equipment_mgr::instance().do_make({.is_refresh = true, .is_notice = true}))
        pointers::content_changed();  // a double tap doesn't pay for another refresh
}

}  // namespace

// All conditions must hold: a stage run outside the first shop lesson, known ad data, no shop ad
// watched yet in this run, and an ad that can be watched now. refresh() relies on the data test
// when it dereferences get_data().
bool btn_ad_coin::is_enable() {
    return ns_scene::scene_mgr::instance().is_current_scene_game() && !is_first_shop_lesson() &&
           ns_ad::ad_mgr::instance().get_data(AD_INDEX) &&
           !ns_stage::stage_info_mgr::instance().did_watch_shop_ad() &&
           ns_ad::ad_info_mgr::instance().is_watch_enable(AD_INDEX);
}

void btn_ad_coin::bind(binder& b) {
    b.part("txt_coins", txt_coins_);
    b.action("onClick", &btn_ad_coin::onClick);
}

bool btn_ad_coin::refresh() {
    return is_enable() &&
           set_text(txt_coins_, "+" + str_num(ns_ad::ad_mgr::instance().get_data(AD_INDEX)->value));
}

// Tested again, as the state may have changed since the button was last drawn.
void btn_ad_coin::onClick() {
    if (is_enable()) ns_ad::ad_mgr::instance().check_show_ad(AD_INDEX, -1, -1, false);
}

bool btn_refresh::is_enable() {
    return !is_first_shop_lesson() && !ns_tutorial::tutorial_mgr::instance().is_playing(
                                          {ns_tutorial::tutorial_enum::index::EQUIPMENT_COMPOSE});
}

void btn_refresh::bind(binder& b) { b.action("onClick", &btn_refresh::onClick); }

// No price is calculated while the button is disabled, and an empty price makes this return false.
// The same happens if the node carries no btn_buy.
bool btn_refresh::refresh() {
    const util_price::price price = is_enable() ? util_price::calc_refresh_cost() : std::nullopt;
    auto* shown = body().get<btn_buy>();
    return price && shown && shown->set_info(*price);
}

void btn_refresh::onClick() { refresh_offers(); }

void btn_refresh_free::bind(binder& b) {
    b.part("txt_count", txt_count_);
    b.action("onClick", &btn_refresh_free::onClick);
}

// Shows the free refreshes left out of the total, such as "1/3". Without a run store, or with none
// left, it returns false and leaves the text as it was.
bool btn_refresh_free::refresh() {
    const shop_run_store* run = shop_equipment_mgr::instance().store();
    return run && run->shop_refresh_count_free() > 0 &&
           set_text(txt_count_, format_text("{}/{}", run->shop_refresh_count_free(),
                                            run->calc_shop_refresh_count_free()));
}

void btn_refresh_free::onClick() { refresh_offers(); }

}  // namespace ns_shop_equipment

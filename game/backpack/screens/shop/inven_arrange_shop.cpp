/*
 * Runs the shop screen on top of the shared backpack screen. Opening it makes offers where needed,
 * builds their views, logs them, gives the tutorial a chance to start and updates the buttons.
 * While it is open, a shop event rebuilds the offers, whereas coin, inventory, ad and tutorial
 * events only refresh buttons. The start button closes it, with a confirmation first if a check on
 * the equipment fails, and on_hide then tells the listeners.
 */
#include "game/backpack/screens/shop/inven_arrange_shop.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/binder.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/screens/guides/shop_tutorial.h"
#include "game/backpack/screens/shop/inven_shop_contents.h"
#include "game/backpack/screens/shop/shop_buttons.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_inventory::arrange_shop::inven_arrange_shop);

namespace ns_inventory::arrange_shop {

using ns_scene::scene_mgr;
using ns_shop_equipment::shop_equipment_mgr;

namespace {

// The offers as the new-player log records them, such as "4x_s_24".
std::string str_offers_for_log(const inven_shop_goods_list& in_offers) {
    // In the example, "4x" is a fixed offer with sub_index 4, "s" a slot offer and "24" an
    // ordinary one. A free offer ends in "f", but "x" wins if it is fixed as well.
    std::string memo;
    for (const offer_ptr& offer : in_offers.items()) {
        if (!memo.empty()) memo += '_';
        if (offer->goods_type == inventory_enum::inven_shop_goods_type::SLOT_ADD)
            memo += 's';
        else
            memo += std::to_string(offer->sub_index) + (offer->is_fixed ? "x" : offer->is_free ? "f" : "");
    }
    return memo;
}

}  // namespace

void inven_arrange_shop::bind(binder& b) {
    inven_arrange_abstract::bind(b);
    b.part("offers", shop_);
    b.part("btn_refresh", btn_refresh_);
    b.part("btn_refresh_free", btn_refresh_free_);
    b.part("btn_ad_coin", btn_ad_coin_);
    b.part("keeper", keeper_);
    b.action("onStartClick", &inven_arrange_shop::onStartClick);
    b.action("onRateInfoClick", &inven_arrange_shop::onRateInfoClick);
}

void inven_arrange_shop::init() {
    inven_arrange_abstract::init();
    // Neither the back button nor a tap on the dark layer may close the screen, or the player
    // would leave without the checks in onStartClick.
    set_is_hide_using_back_btn(false);
    set_is_hide_when_click_dark_layer(false);
}

void inven_arrange_shop::listen() {
    inven_arrange_abstract::listen();
    on(shop_equipment_mgr::instance().event_refresh, &inven_arrange_shop::onShopEquipmentRefresh);
    on(shop_equipment_mgr::instance().event_coin_refresh, &inven_arrange_shop::onShopEquipmentCoinRefresh);
    on(inventory_mgr::instance().event_refresh, &inven_arrange_shop::refresh_btn_refresh);
    on(ns_ad::ad_mgr::instance().event_refresh, &inven_arrange_shop::refresh_btn_refresh);
    on(ns_tutorial::tutorial_mgr::instance().event_end, &inven_arrange_shop::refresh_btn_refresh);
    // The lambda drops the event's two arguments: the keeper cheers at any merge.
    on(inventory_mgr::instance().event_compose_succ, [this](int, int) {
        if (keeper_) keeper_->play("cheer");
    });
}

bool inven_arrange_shop::set_info(const args& in_args) {
    inven_arrange_abstract::set_info(in_args);
    if (scene_mgr::instance().is_current_scene_pvp()) {
        auto& arena = ns_pvp::pvp_info_mgr::instance();
        // The count goes up with each call of set_info in the arena, so a second call for the same
        // visit would count twice.
        arena.set_shop_show_count(arena.shop_show_count() + 1);
    }
    // The offers have to be made before make_shop builds their views and before the log below
    // reads them.
    check_shop_goods_make();
    make_shop(false);
    const shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    if (const inven_shop_goods_list* offers = shop.inven_shop_goods_list())
        ns_log::ftue_log_mgr::instance().shop_open(str_offers_for_log(*offers), shop.get_coin());
    // The tutorial is an optional component on the same node; a layout without it just skips this
    // step.
    if (auto* tutorial = body().get<shop_tutorial>()) tutorial->check_tuto_start_chain();
    refresh_btn_refresh();
    return true;
}

void inven_arrange_shop::check_shop_goods_make() {
    shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    const inven_shop_goods_list* offers = shop.inven_shop_goods_list();
    // A list that is already filled or full is left alone, so opening the screen again doesn't
    // replace what is on sale.
    if (!offers || offers->did_fill || offers->is_full()) return;
    // In this dungeon a used list isn't filled again either, even if it would pass the test above.
    if (scene_mgr::instance().is_current_scene_dungeon_vell() && offers->did_use) return;
    shop.do_make({});
}

// The arena and the tower mark their shop as used when their scene leaves its shop state.
void inven_arrange_shop::on_hide() {
    shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    const bool is_stage_run = scene_mgr::instance().is_current_scene_game();
    // Only these two scenes set the mark here, and it is set before the events below, so their
    // listeners already see the shop as used.
    if (is_stage_run || scene_mgr::instance().is_current_scene_dungeon_mimic())
        shop.store()->set_did_use_shop(true);
    if (is_stage_run) ns_sound::sound_helper::instance().play_voice_zaro("WEAPON_FAIRY_LEAVE");
    shop.event_shop_hide.raise();
    shop.event_buy_rect_hide.raise();  // an offer that is still held can't be dropped any more
    shop_tutorial::on_shop_closed();
}

bool inven_arrange_shop::is_hud_restored() const { return !scene_mgr::instance().is_current_scene_pvp(); }

inven_shop_contents* inven_arrange_shop::shop() const { return shop_.get(); }

node* inven_arrange_shop::shown_btn_refresh() const {
    // refresh_btn_refresh shows at most one of the two, so the order of the tests doesn't affect
    // the result.
    if (is_active(btn_refresh_)) return &btn_refresh_->body();
    return is_active(btn_refresh_free_) ? &btn_refresh_free_->body() : nullptr;
}

void inven_arrange_shop::make_shop(bool in_is_refresh_all) {
    if (shop_) shop_->make_items(in_is_refresh_all);
}

void inven_arrange_shop::refresh_btn_refresh() {
    // Each button's refresh also returns whether it should be visible. The null test comes first,
    // since a layout may lack the button.
    set_visible_obj(btn_ad_coin_, btn_ad_coin_ && btn_ad_coin_->refresh());
    const bool is_free = btn_refresh_free_ && btn_refresh_free_->refresh();
    set_visible_obj(btn_refresh_free_, is_free);
    // The free refresh takes precedence. While it is offered, the paid button is hidden and its
    // refresh isn't even called; it catches up on the first call after the free one is gone.
    set_visible_obj(btn_refresh_, !is_free && btn_refresh_ && btn_refresh_->refresh());
}

void inven_arrange_shop::onShopEquipmentRefresh(bool in_is_refresh_all) {
    make_shop(in_is_refresh_all);
    refresh_btn_refresh();
}

void inven_arrange_shop::onShopEquipmentCoinRefresh() {
    // Coins change what can be paid for, not what is on sale, so the offer views stay and only
    // their buy buttons are updated.
    if (shop_) shop_->refresh_btn_buy();
    refresh_btn_refresh();
}

void inven_arrange_shop::onStartClick() {
    if (did_click()) return;
    lang_mgr& lang = lang_mgr::instance();
    // Shared by both checks below. Confirming calls hide() directly, so a click brings up at most
    // one warning and the remaining check is skipped; declining leaves the shop open.
    const auto warn = [&](std::string_view in_text) {
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text("WARNING"), in_text, *this, [this] { hide(); }, lang.get_text("START2"));
    };
    const int preset = ns_equipment_preset::equipment_preset_mgr::instance().preset_real();
    // The first check that applies returns: a player with nothing equipped sees this warning
    // alone, even if the second check would apply too.
    if (!ns_equipment_equip::equipment_equip_info_mgr_my::instance().is_equipped_any(preset))
        return warn(lang.get_text("START_WARNING_WITHOUT_EQUIPMENT"));
    if (ns_equipment::equipment_mgr::instance().is_exist_inven(preset))
        return warn(lang.get_text("START_WARNING_INVEN_EXIST"));
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::SHOP_CLOSE);
    hide();
}

void inven_arrange_shop::onRateInfoClick() {
    if (!did_click()) shop_equipment_mgr::instance().show_rate_popup();
}

}  // namespace ns_inventory::arrange_shop

/*
 * Runs the shop of the run being played: it fills the offers, sells them to the player, pays for
 * items sold back and moves coins and slot tokens. The wallet and the offers sit in the mode's
 * store, which is looked up anew on each call; without one, the getters answer -1 and changes to
 * the wallet are refused. A purchase goes from do_buy to buy_equipment or buy_slot_add, then the
 * offer leaves the list and do_after_buy saves, tells the listeners and refills an empty shop.
 */
#include "game/backpack/model/shop/shop_equipment_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/util_make.h"
#include "game/backpack/model/shop/util_payment.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_shop_equipment::shop_equipment_mgr)

namespace ns_shop_equipment {

namespace {

using ns_equipment_preset::equipment_preset_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_scene::scene_mgr;

// The sum is made in 64 bits and cut to the int limit, so a huge amount stays at the top instead
// of overflowing: 2147483640 + 10 gives 2147483647. The callers have already refused counts of 0
// or less.
int add_saturating(int in_held, int in_count) {
    return static_cast<int>(std::min<int64_t>(int64_t{in_held} + in_count, std::numeric_limits<int>::max()));
}

}  // namespace

shop_run_store* shop_equipment_mgr::get_store(scene_enum::index in_scene) {
    switch (in_scene) {
        case scene_enum::index::GAME: return &ns_stage::stage_info_mgr::instance();
        case scene_enum::index::PVP: return &ns_pvp::pvp_info_mgr::instance();
        case scene_enum::index::DUNGEON_MIMIC: return &ns_dungeon_mimic::dungeon_mimic_info_mgr::instance();
        case scene_enum::index::DUNGEON_VELL: return &ns_dungeon_vell::dungeon_vell_info_mgr::instance();
        default: return nullptr;
    }
}

shop_run_store* shop_equipment_mgr::store() const {
    return get_store(equipment_preset_mgr::instance().scene_index_proper());
}

ns_inventory::inven_shop_goods_list* shop_equipment_mgr::inven_shop_goods_list() const {
    return store() ? &store()->inven_shop_goods_list() : nullptr;
}

int shop_equipment_mgr::inven_shop_goods_count() const {
    return store() ? store()->inven_shop_goods_count() : -1;
}

bool shop_equipment_mgr::do_make(const make_options& in_options) {
    // Counted before the fill, so code that runs during make_goods already sees the new number.
    // From 4, a refused refresh goes to 5 and back to 4, while a plain fill that fails stays at 5.
    ++make_generation_;
    const bool is_made = util_make::make_goods(scene_mgr::instance().current_scene_index(),
                                               in_options.is_refresh, in_options.is_notice);
    // A refused refresh changes no offer, so the last purchase can still be taken back.
    if (in_options.is_refresh && !is_made) --make_generation_;
    return is_made;
}

// The store is tested first because the list is reached through it. The result is also false for a
// null offer and for one that a screen still holds after it was sold or replaced, so callers may
// dereference the offer once this is true.
bool shop_equipment_mgr::is_on_offer(const offer_ptr& in_offer) const {
    return store() && inven_shop_goods_list()->index_of(in_offer) >= 0;
}

bool shop_equipment_mgr::set_lock(const offer_ptr& in_offer, bool in_is_lock) {
    if (!is_on_offer(in_offer)) return false;
    // The list shares this object, so writing through the pointer changes the list's own entry,
    // which is then saved before the listeners hear of it.
    in_offer->is_lock = in_is_lock;
    store()->save_shop();
    event_lock_change.raise(in_offer, in_is_lock);
    return true;
}

// The offer is taken by value so that this call owns a share of it: remove_item drops the list's
// share, and the caller may have passed that very entry. A purchase that fails leaves the offer in
// the list.
bool shop_equipment_mgr::do_buy(offer_ptr in_offer, vec2 in_pos_world) {
    const util_price::price price = is_on_offer(in_offer) ? in_offer->cost_data() : std::nullopt;
    if (!price) return ns_notice::refuse();
    if (!util_payment::can_pay(*price)) return false;

    const bool is_slot_add =
        in_offer->goods_type == ns_inventory::inventory_enum::inven_shop_goods_type::SLOT_ADD;
    if (!(is_slot_add ? buy_slot_add(*price) : buy_equipment(in_offer, *price, in_pos_world))) return false;
    inven_shop_goods_list()->remove_item(in_offer);
    do_after_buy();
    return true;
}

// The item is made first, because that is the step that can fail and the easier one to undo.
bool shop_equipment_mgr::buy_equipment(const offer_ptr& in_offer, const ns_reward::reward_data& in_price,
                                       vec2 in_pos_world) {
    const int preset = equipment_preset_mgr::instance().preset_proper();
    const auto* made = ns_equipment::equipment_mgr::instance().make_equipment(in_offer->sub_index, preset, 0);
    if (!made) return ns_notice::refuse();
    // Copied, so the calls below do not depend on the pointer that make_equipment returned.
    const ns_equipment::equipment_info item = *made;
    // When the payment fails, the item just made is taken out again; otherwise the player would
    // keep it for nothing.
    if (!util_payment::pay(in_price, "shop_buy")) {
        ns_equipment::equipment_info_mgr_my::instance().remove(item.inventory_index());
        return false;
    }

    ns_inventory::inventory_mgr::instance().set_buy_tween(item.inventory_index(), in_pos_world);
    // Must run while the offer is still in the list. do_buy removes it right after this method,
    // and index_of would then give -1 instead of its place.
    buy_cancel_.record(in_offer, inven_shop_goods_list()->index_of(in_offer), item);
    auto& funnel = ns_log::ftue_log_mgr::instance();
    funnel.step(ns_log::ftue_enum::step::SHOP_BUY, in_offer->sub_index);
    if (in_offer->is_fixed) funnel.fixed_slot_buy(in_offer->first_entry_row);
    return true;
}

// Paying first works here because do_buy has already found a store and SLOT_ADD_COUNT is above 0,
// the two things add_inven_slot asks for. Nothing is recorded in buy_cancel_ for slot tokens.
bool shop_equipment_mgr::buy_slot_add(const ns_reward::reward_data& in_price) {
    return util_payment::pay(in_price, "shop_buy") && add_inven_slot(shop_equipment_enum::SLOT_ADD_COUNT);
}

void shop_equipment_mgr::do_after_buy() {
    // Saved before the events, so listeners run when the sold offer is already gone from the
    // stored shop.
    store()->save_shop();
    event_refresh.raise(false);
    ns_inventory::inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
    const bool is_stage_run = scene_mgr::instance().is_current_scene_game();
    auto& sounds = ns_sound::sound_helper::instance();
    sounds.play_effect_equip();
    if (is_stage_run) sounds.play_voice_zaro("WEAPON_FAIRY_BUY");

    const bool is_first_lesson =
        is_stage_run && ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current();
    // Buying the last offer fills the shop again without counting as a refresh. A locked or fixed
    // offer that is left prevents this, as the list is then not empty. The second event is raised
    // only if the fill worked.
    if (inven_shop_goods_list()->is_empty() && !is_first_lesson && do_make({.is_notice = true}))
        event_refresh.raise(true);
}

// A purchase that can still be taken back goes to do_cancel and does not reach the sell price.
// Otherwise an item without a price, or a call without a store, is refused before anything is
// paid.
bool shop_equipment_mgr::do_sell(const ns_equipment::equipment_info& in_item) {
    if (buy_cancel_.is_cancelable(in_item)) return buy_cancel_.do_cancel(in_item);
    const util_price::price price = util_price::calc_sell_cost(in_item);
    if (!price || !store()) return ns_notice::refuse();
    return util_payment::grant(*price, "shop_equipment_sell");
}

int shop_equipment_mgr::get_coin() const { return store() ? store()->coin() : -1; }

// The -1 of a missing store is below every count accepted here, so it needs no check of its own. A
// count of 0 gives false even with a full wallet.
bool shop_equipment_mgr::has_coin(int in_count) const { return in_count > 0 && get_coin() >= in_count; }

bool shop_equipment_mgr::add_coin(int in_count) {
    if (!add_coin(equipment_preset_mgr::instance().scene_index_proper(), in_count)) return false;
    ns_sound::sound_helper::instance().play_effect_gold_pick();
    return true;
}

// Credits the wallet of the given scene's mode, which need not be the one being played. Saving and
// the coin event happen in set_coin.
bool shop_equipment_mgr::add_coin(scene_enum::index in_scene, int in_count) {
    shop_run_store* run = get_store(in_scene);
    if (!run || in_count <= 0) return false;
    run->set_coin(add_saturating(run->coin(), in_count));
    return true;
}

// has_coin ensures both that a store exists and that the result is not negative: 20 coins less 20
// leaves 0.
bool shop_equipment_mgr::sub_coin(int in_count) {
    if (!has_coin(in_count)) return false;
    store()->set_coin(get_coin() - in_count);
    return true;
}

bool shop_equipment_mgr::take_ad_coin(int in_count) {
    auto& run = ns_stage::stage_info_mgr::instance();
    if (in_count <= 0 || !scene_mgr::instance().is_current_scene_game() || run.did_watch_shop_ad())
        return false;
    // Set before the coins are added, so a listener of the coin event already finds the ad used.
    run.set_did_watch_shop_ad(true);
    return add_coin(in_count);
}

int shop_equipment_mgr::get_inven_slot() const { return store() ? store()->inven_slot() : -1; }

bool shop_equipment_mgr::add_inven_slot(int in_count) {
    if (!store() || in_count <= 0) return false;
    store()->set_inven_slot(add_saturating(get_inven_slot(), in_count));
    return true;
}

bool shop_equipment_mgr::sub_inven_slot(int in_count) {
    // This also guards the store calls below, since a missing store counts as -1 tokens.
    if (in_count <= 0 || get_inven_slot() < in_count) return false;
    store()->set_inven_slot(get_inven_slot() - in_count);
    return true;
}

// The mimic dungeon has no case of its own and shares the stage run's popup. The scene is asked on
// each call, so hide_shop and is_show_shop look for the popup of the present scene, not of the one
// in which show_shop ran.
popup_enum::index shop_equipment_mgr::get_popup_index_shop() const {
    if (scene_mgr::instance().is_current_scene_pvp()) return popup_enum::index::SHOP_EQUIPMENT_PVP;
    if (scene_mgr::instance().is_current_scene_dungeon_vell()) return popup_enum::index::SHOP_EQUIPMENT_VELL;
    return popup_enum::index::SHOP_EQUIPMENT;
}

bool shop_equipment_mgr::show_shop() { return popup_mgr::instance().show(get_popup_index_shop()); }

bool shop_equipment_mgr::hide_shop() { return popup_mgr::instance().hide(get_popup_index_shop()); }

bool shop_equipment_mgr::is_show_shop() const {
    return popup_mgr::instance().is_show(get_popup_index_shop());
}

bool shop_equipment_mgr::show_rate_popup() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_EQUIPMENT_RATE);
}

}  // namespace ns_shop_equipment

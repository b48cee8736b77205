/*
 * Runs the card of one offer: its price button, its lock, the tap for its detail and the drag of
 * its goods. A drag goes through begin_drag, drag and end_drag and shares is_dragging_, which
 * set_dragging changes together with the look of the card; update and became_inactive can end it
 * before the finger lifts. A drop doesn't buy by itself: the card raises an event on
 * shop_equipment_mgr and the buy area decides, while the price button calls do_buy directly. The
 * two kinds of card extend the base methods and still call them.
 */
#include "game/backpack/screens/shop/obj_inven_shop.h"

#include "engine/render/drawable.h"
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/sound/sound_helper.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/player_control.h"

REGISTER_COMPONENT(ns_inventory::obj_lock);
REGISTER_COMPONENT(ns_inventory::obj_inven_shop_equipment);
REGISTER_COMPONENT(ns_inventory::obj_inven_shop_slot_add);

namespace ns_inventory {

using ns_shop_equipment::shop_equipment_mgr;

namespace {
constexpr int DRAGGED_OFFER_DRAW_ORDER = 10;  // above the buy area
}

void obj_lock::bind(binder& b) {
    b.part("locked", game_obj_lock_);
    b.part("unlocked", game_obj_unlock_);
    b.action("onClick", &obj_lock::onClick);
}

// Doesn't raise event_lock_change, so a card that shows the stored lock of its offer doesn't write
// it back through onLockChange.
void obj_lock::set_is_lock(bool in_is_lock) {
    is_lock_ = in_is_lock;
    set_visible_obj(game_obj_lock_, is_lock_);
    set_visible_obj(game_obj_unlock_, !is_lock_);
}

void obj_lock::onClick() {
    set_is_lock(!is_lock_);
    pointers::screen_changed();  // a double tap doesn't take it back
    event_lock_change.raise(is_lock_);
}

// ---- the card

void obj_inven_shop_abstract::bind(binder& b) {
    b.part("btn_buy", btn_buy_);
    b.part("btn_lock", obj_lock_);
    b.part("goods", goods_);
    b.action("onBuyClick", &obj_inven_shop_abstract::onBuyClick);
}

void obj_inven_shop_abstract::init() {
    if (goods_) goods_home_ = goods_->position();
}

void obj_inven_shop_abstract::listen() {
    if (obj_lock_) on(obj_lock_->event_lock_change, &obj_inven_shop_abstract::onLockChange);
}

// A card that goes inactive in mid-drag takes the buy area down itself. Clearing the flag in the
// same step makes a later end_drag return early, so the hide event isn't raised twice.
void obj_inven_shop_abstract::became_inactive() {
    if (std::exchange(is_dragging_, false)) shop_equipment_mgr::instance().event_buy_rect_hide.raise();
}

// The offer must not be null, as its lock is read at once. It is stored before set_btn_buy, which
// takes the cost from goods_data_.
void obj_inven_shop_abstract::set_info(offer_ptr in_offer) {
    goods_data_ = std::move(in_offer);
    if (obj_lock_) obj_lock_->set_is_lock(goods_data_->is_lock);
    set_btn_buy();
}

// The button shows only if the offer has a cost, btn_buy accepts it and no drag is running. The
// drag is part of the test because refresh_btn_buy can call this in mid-drag, and the button must
// not come back then. The price is still redrawn in that case, since set_info runs before the flag
// is tested.
void obj_inven_shop_abstract::set_btn_buy() {
    const auto cost = goods_data_ ? goods_data_->cost_data() : std::nullopt;
    if (btn_buy_) set_visible_obj(btn_buy_, cost && btn_buy_->set_info(*cost) && !is_dragging_);
}

void obj_inven_shop_abstract::play_refresh_effect(float in_delay) {
    constexpr float SCALE_HIDDEN = 0.01f;  // not 0: the goods' position is still converted through this node
    // Hidden at once, because the tweens below start only after the delay and the card would stand
    // there at full size until then.
    body().set_scale(SCALE_HIDDEN);
    if (auto* fader = body().get<group>()) fader->set_alpha(0);
    tween::scale(body(), 1, inventory_enum::SHOP_REFRESH_SCALE_DURATION).delay(in_delay).real_time();
    tween::fade(body(), 1, inventory_enum::SHOP_REFRESH_FADE_DURATION).delay(in_delay).real_time();
}

node* obj_inven_shop_abstract::shown_btn_buy() const {
    return is_active(btn_buy_) ? &btn_buy_->body() : nullptr;
}
node* obj_inven_shop_abstract::shown_lock() const {
    return is_active(obj_lock_) ? &obj_lock_->body() : nullptr;
}

void obj_inven_shop_abstract::click(const pointer&) {
    if (is_player_in_control(*this) && !ns_tutorial::tutorial_mgr::instance().is_playing_shop())
        show_info_popup();
}

// A tap on the price that slips still buys.
float obj_inven_shop_abstract::drag_begins() const { return inven_equipment_obj_normal::LIFT_BEGINS; }

bool obj_inven_shop_abstract::begin_drag(const pointer& in_finger) {
    if (!goods_ || !goods_data_ || !is_player_in_control(*this)) return false;
    // A slide home left from an earlier drag would go on pulling the goods away from the finger.
    tweener_move_.stop();
    // Comes before drag(), which ignores the finger while is_dragging_ is false.
    set_dragging(true);
    ns_sound::sound_helper::instance().play_effect_hero_levelup();  // also for a lifted item
    shop_equipment_mgr::instance().event_buy_rect_show.raise(goods_data_);
    drag(in_finger);
    return true;
}

// Watches for the player losing control in mid-drag, for example to a popup. The drag then ends as
// canceled, so the goods go home without a purchase.
void obj_inven_shop_abstract::update() {
    if (is_dragging_ && !is_player_in_control(*this)) end_drag({.is_canceled = true});
}

void obj_inven_shop_abstract::drag(const pointer& in_finger) {
    if (is_dragging_) goods_->set_world_position(in_finger.place);
}

void obj_inven_shop_abstract::end_drag(const pointer& in_finger) {
    if (!is_dragging_) return;  // a popup has already ended it
    set_dragging(false);
    shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    // Raised before the hide event, because the buy area ignores a check once it is inactive.
    if (!in_finger.is_canceled && is_player_in_control(*this))
        shop.event_check_buy.raise(in_finger.place, goods_data_);
    shop.event_buy_rect_hide.raise();
    tweener_move_ = tween::move(goods_, goods_home_, inventory_enum::SHOP_MOVE_TWEEN_DURATION)
                        .ease(ease::OUT_CUBIC)
                        .real_time()
                        .on_end(*this, [this] {
                            if (auto* root = goods_->get<drawable>()) root->set_order(0);
                        });
}

// Needs goods_: begin_drag tests it, and end_drag gets here only after a drag that began. The draw
// order is raised on both calls, so the goods stay on top while they slide back; the on_end in
// end_drag sets it to 0.
void obj_inven_shop_abstract::set_dragging(bool in_is_dragging) {
    is_dragging_ = in_is_dragging;
    set_btn_buy();
    set_visible_obj(obj_lock_, !is_dragging_);
    if (auto* fader = goods_->get<group>()) fader->set_alpha(is_dragging_ ? DRAG_ALPHA : 1);
    if (auto* root = goods_->get<drawable>())
        root->set_order(DRAGGED_OFFER_DRAW_ORDER);  // until it is home again
}

// Passes the place of the goods to do_buy, where a drop passes the place of the finger.
void obj_inven_shop_abstract::onBuyClick() {
    if (goods_ && goods_data_ && shop_equipment_mgr::instance().do_buy(goods_data_, goods_->world_position()))
        pointers::content_changed();  // a double tap doesn't pay for the offer that moves under the finger
}

void obj_inven_shop_abstract::onLockChange(bool in_is_lock) {
    if (!goods_data_) return;
    ns_notice::notice_mgr::instance().show_noti_lock(in_is_lock);
    ns_log::ftue_log_mgr::instance().shop_lock(goods_data_->sub_index, in_is_lock);
    shop_equipment_mgr::instance().set_lock(goods_data_, in_is_lock);
}

// ---- its two kinds

void obj_inven_shop_equipment::bind(binder& b) {
    obj_inven_shop_abstract::bind(b);
    b.part("item", item_);
}

// The equipment row is looked up first, because in_offer is moved into the base call and must not
// be read after it. Without a row the item is hidden and its set_info is skipped.
void obj_inven_shop_equipment::set_info(offer_ptr in_offer) {
    const auto* row = ns_equipment::equipment_mgr::instance().get_data(in_offer->sub_index);
    obj_inven_shop_abstract::set_info(std::move(in_offer));
    if (item_) set_visible_obj(item_, row && item_->set_info(*row, 0, equipment_enum::ROT_INDEX_BASE));
}

void obj_inven_shop_equipment::show_info_popup() {
    if (item_ && item_->equipment_data())
        inventory_mgr::instance().show_detail(*item_->equipment_data(), nullptr, 0, &item_->body());
}

void obj_inven_shop_equipment::set_dragging(bool in_is_dragging) {
    obj_inven_shop_abstract::set_dragging(in_is_dragging);
    if (item_) item_->set_blocks_visible(!in_is_dragging);
}

void obj_inven_shop_slot_add::bind(binder& b) {
    obj_inven_shop_abstract::bind(b);
    b.part("txt_count", txt_count_);
}

// The base init has to run too: it records goods_home_, where the goods return after a drag. The
// count is a constant, so it is written only here.
void obj_inven_shop_slot_add::init() {
    obj_inven_shop_abstract::init();
    set_text(txt_count_, "+" + str_num(ns_shop_equipment::shop_equipment_enum::SLOT_ADD_COUNT));
}

}  // namespace ns_inventory

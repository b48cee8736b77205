/*
 * Shows the merchant's offers as three cards and turns taps into purchases. A tap on a card raises
 * event_select_do; the popup hears it, calls the manager, and plays the outcome when
 * event_select_result arrives. The cards are filled from the cell under the party, so offers drawn
 * earlier appear unchanged. The popup keeps one piece of state, whether something was bought,
 * which decides between the exit button and normal closing and whether hiding it counts as leaving
 * the merchant.
 */
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/merchant/merchant_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/ui/buttons/btn_buy.h"

namespace ns_maze_obj {

// One of the merchant's goods with its buy button. It stays in its place when it is bought.
class item_card_merchant : public item_card_ani_abstract {
  public:
    using merchant_mgr = merchant::merchant_mgr;
    using merchant_enum = merchant::merchant_enum;

    void bind(binder& b) override {
        item_card_ani_abstract::bind(b);
        b.part("bg_slot", bg_slot_);
        b.part("txt_type", txt_type_);
        b.part("btn_buy", btn_buy_);
        b.action("onBuyClick", &item_card_merchant::onBuyClick);
    }

    // Fills the card and tells whether there is something to sell. The price is fetched first, and
    // without one neither setter runs. The button appears only if the card was filled and the
    // button accepted the price; the chain of conditions also makes sure that cost is set before
    // it is read.
    bool set_info(const merchant_mgr::cell& in_cell, merchant_enum::item_type in_type) {
        item_type_ = in_type;
        const auto cost = merchant_mgr::calc_cost(in_cell, in_type);
        const bool is_filled = cost && (in_type == merchant_enum::item_type::SPECIAL_ITEM
                                            ? set_special_item(in_cell.special_item_index)
                                            : set_relic(merchant_mgr::get_relic_id(in_cell, in_type)));
        set_visible_obj(btn_buy_, is_filled && btn_buy_ && btn_buy_->set_info(*cost));
        return is_filled;
    }

    // The button goes first, so the bought card cannot be tapped again during its animation. With
    // is_fly off the card grows in its place instead of moving to the given center.
    void select(vec2 in_center) override {
        set_visible_obj(btn_buy_, false);
        play_select(in_center,
                    {.is_fly = false,
                     .fly_duration = 0.16f,
                     .fly_scale = 1.04f,
                     .pop_duration = 0.16f,
                     .pop_scale = 1.12f},
                    {});
    }

    // The cards that were not bought lose their buttons too, as the stall sells a single thing.
    void not_select(vec2 in_center) override {
        set_visible_obj(btn_buy_, false);
        item_card_ani_abstract::not_select(in_center);
    }

  private:
    static constexpr int BG_INDEX_RELIC = 0, BG_INDEX_NORMAL = 1;

    // An id without a table row, such as the -1 of an empty offer, leaves the card unfilled. The
    // ability can be read without a test because rows lacking one are dropped while the table
    // loads.
    bool set_relic(int in_id) {
        const auto& relics = adventure_item::adventure_item_mgr::instance();
        const auto* row = relics.get_data(in_id);
        if (!row) return false;
        set_bg(BG_INDEX_RELIC);
        set_frame_color(relics.get_color_tier(row->tier));
        set_img(bg_slot_, relics.get_pic_slot_tier(row->tier));
        set_text(txt_type_, "");
        // The preview form of the ability text is used, since the relic on the card is not held
        // yet.
        set_face(relics.get_pic(in_id), row->name(),
                 relics.str_ability_with_condition_preview(*row->ability_stat_data));
        return true;
    }

    // Food and revival have no tier, so the slot picture is hidden and the normal background is
    // used.
    bool set_special_item(int in_index) {
        const auto ability = merchant_mgr::make_ability_special_item(in_index);
        if (!ability) return false;
        const auto& lang = lang_mgr::instance();
        const bool is_direct = ns_ability::ability_mgr::instance().is_effect_direct(*ability);
        const bool is_revival = in_index == merchant_enum::SPECIAL_ID_REVIVAL;
        set_bg(BG_INDEX_NORMAL);
        set_visible_obj(bg_slot_, false);
        // Direct effects are marked in this separate label, which is why the ability text below is
        // built with is_append_direct off; otherwise the mark could show twice.
        set_text(txt_type_, is_direct ? lang.get_text("ABILITY_EFFECT_DIRECT") : "");
        set_face(merchant_mgr::make_pic_special_item(in_index),
                 lang.get_text(is_revival ? "STAGE_OBJ_MERCHANT_ITEM_1" : "STAGE_OBJ_MERCHANT_ITEM_2"),
                 ns_ability::util_str::str_ability(*ability, {.is_append_direct = false}));
        return true;
    }

    // The card buys nothing itself. It reports its type, and the popup decides whether a purchase
    // is still allowed.
    void onBuyClick() {
        punch_click();
        merchant_mgr::instance().event_select_do.raise(item_type_);
    }

    ref<picture> bg_slot_;
    ref<label> txt_type_;
    ref<btn_buy> btn_buy_;
    // Until set_info() has run this is NONE, which has no price, so the manager would refuse it.
    merchant_enum::item_type item_type_ = merchant_enum::item_type::NONE;
};

namespace merchant::select {

// The merchant's stall. The player buys one thing or leaves; either way the merchant is gone afterwards.
class merchant_select : public offer_popup {
  public:
    void bind(binder& b) override {
        offer_popup::bind(b);
        b.part("btn_exit", game_obj_btn_exit_);
    }

    // The manager's events are the sole link back from a purchase. This matters when a relic is
    // replaced, because that purchase finishes after do_select() has returned.
    void listen() override {
        auto& merchant = merchant_mgr::instance();
        on(merchant.event_make_succ, &merchant_select::make_list);
        on(merchant.event_select_do, &merchant_select::onSelectDo);
        on(merchant.event_select_result, &merchant_select::onSelectResult);
    }

    bool set_info(const args&) override {
        const auto* cell = find_open_cell<merchant_mgr::cell>();
        if (!cell) return false;

        // Offers are drawn only if the cell has no valid ones yet. Drawing on each opening would
        // let the player change them by reopening the popup.
        if (!cell->is_valid_obj()) merchant_mgr::instance().do_make();
        // Called in either case, since a cell that already has its offers raises no
        // event_make_succ.
        make_list();
        // Resets the state for this showing, so that closing it without a purchase counts as
        // leaving.
        set_did_select(false);
        lock_popup_input(*this);
        return true;
    }

    bool hide(bool in_use_tween, bool in_use_esc) override {
        // Closing without a purchase gives up the stall. After a purchase the cell has been
        // cleared by the manager already, and this step is skipped.
        if (!did_select_) merchant_mgr::instance().do_exit();
        return offer_popup::hide(in_use_tween, in_use_esc);
    }

  private:
    using item_type = merchant_enum::item_type;
    // A card's position in the row equals the index of its type here. onSelectResult() relies on
    // this to find the bought card.
    static constexpr item_type CARD_ORDER[] = {item_type::ADVENTURE_ITEM, item_type::ADVENTURE_ITEM_2,
                                               item_type::SPECIAL_ITEM};

    void make_list() {
        const auto* cell = find_open_cell<merchant_mgr::cell>();
        // The old cards go before the check, so without an open cell or valid offers the list ends
        // up empty instead of outdated.
        clear_cards();
        if (!cell || !cell->is_valid_obj()) return;
        for (const item_type type : CARD_ORDER) {
            // The result of set_info() is not used: a card that could not be filled keeps its
            // place, and the indexes of the others stay right.
            if (auto* card = add_card<item_card_merchant>()) card->set_info(*cell, type);
        }
    }

    // Normal closing and the exit button exclude each other: before a purchase there is the exit
    // button, afterwards the popup may be closed as usual.
    void set_did_select(bool in_did) {
        did_select_ = in_did;
        set_close_enable(in_did);
        set_visible_obj(game_obj_btn_exit_, !in_did);
    }

    void onSelectDo(item_type in_type) {
        // Once something was bought, further taps are ignored. A false result covers both a
        // refusal and an open question about the slot, so the player may tap again; in the second
        // case onSelectResult() sets the flag later.
        if (!did_select_) did_select_ = merchant_mgr::instance().do_select(in_type);
    }

    void onSelectResult(item_type in_type) {
        // The type is turned back into a card index, so ADVENTURE_ITEM_2 gives 1. The manager
        // raises this event just for types that had a price, which rules out NONE.
        play_result(static_cast<int>(std::ranges::find(CARD_ORDER, in_type) - CARD_ORDER));
        ns_sound::sound_helper::instance().play_effect_reward();
        set_did_select(true);
    }

    ref<node> game_obj_btn_exit_;
    bool did_select_ = false;
};

}  // namespace merchant::select

}  // namespace ns_maze_obj

REGISTER_COMPONENT(ns_maze_obj::item_card_merchant);
REGISTER_COMPONENT(ns_maze_obj::merchant::select::merchant_select);

// The small popups around one new relic: which held one it replaces, the two side by side, and its arrival.
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/containers/args.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/modes/maze_events/cards/take_popup.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/relics/screens/item_card.h"
#include "game/modes/maze_events/relics/screens/slot_list.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_maze_obj::adventure_item {

namespace replace {

// Opened with {new relic id, slot_callback}. It answers once: with the chosen slot, or with -1 when it closes
// in any other way.
class adventure_item_replace : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("card_new", item_card_new_);
        b.part("slot_list", slot_list_);
    }

    // Refuses to open without a callback, a card that accepts the new relic, or a slot list. Input
    // is locked only after all of these have passed, so a refused popup locks nothing.
    bool set_info(const args& in_args) override {
        item_id_new_ = convert_to_type(in_args, 0, -1);
        callback_confirm_ = convert_to_type<adventure_item_mgr::slot_callback>(in_args, 1);
        if (!callback_confirm_ || !item_card_new_ || !item_card_new_->set_info(item_id_new_)) return false;
        if (!slot_list_ || !slot_list_->make_items([this](int slot) { onSlotClick(slot); })) return false;
        slot_list_->set_replace_mode(true);
        lock_popup_input(*this);
        return true;
    }

    // Every way of closing ends here, which is what makes the single answer possible. Confirming
    // slot 2 stores 2 and hides, so the callback gets 2; closing by the escape key leaves -1 in
    // place, so it gets -1.
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        // Taken out before anything else, so a second hide, even one made from inside the
        // callback, finds it empty and does not answer again.
        const auto callback = std::exchange(callback_confirm_, {});
        const bool did_hide = popup::hide(in_use_tween, in_use_esc);
        // Called after the popup has been told to hide, so that what the callback opens or changes
        // comes after it. The exchange puts -1 back for the next opening.
        if (callback) callback(std::exchange(chosen_slot_, -1));
        return did_hide;
    }

  private:
    // Only opens the comparison. If the player leaves that without confirming, nothing is called
    // and this popup stays open for another slot. Once the answer has been given, taps do nothing.
    void onSlotClick(int in_slot) {
        if (!callback_confirm_) return;
        adventure_item_mgr::instance().show_compare_popup(
            item_id_new_, in_slot, [self = ref<adventure_item_replace>(this)](int slot) {
                // The comparison can outlast this popup, so the reference is tested before use.
                if (!self) return;
                // Must be stored before hide, which reads it for the answer.
                self->chosen_slot_ = slot;
                self->hide();
            });
    }

    ref<select::item_card> item_card_new_;
    ref<select::slot_list> slot_list_;
    adventure_item_mgr::slot_callback callback_confirm_;
    int item_id_new_ = -1;
    int chosen_slot_ = -1;
};

}  // namespace replace

namespace compare {

// Opened with {new relic id, slot of the held relic, slot_callback}. It calls back only on confirm.
class adventure_item_compare : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("card_old", card_old_);
        b.part("card_new", card_new_);
        b.part("txt_tier_old", txt_tier_old_);
        b.part("txt_tier_new", txt_tier_new_);
        b.action("onConfirmClick", &adventure_item_compare::onConfirmClick);
    }

    // Reads the held relic from the run by its slot, so the slot is checked against the number
    // held: with five relics, 0 to 4 pass.
    bool set_info(const args& in_args) override {
        const auto& held = ns_stage::stage_info_mgr::instance().items_adventure_item();
        slot_ = convert_to_type(in_args, 1, -1);
        callback_confirm_ = convert_to_type<adventure_item_mgr::slot_callback>(in_args, 2);
        if (slot_ < 0 || slot_ >= std::ssize(held) || !callback_confirm_) return false;
        // The card is first filled from the relic's id, then given the held relic itself, which
        // carries its own state. The new relic has no such state, so its side needs only the id.
        if (!set_side(card_old_, txt_tier_old_, held[slot_].id) || !card_old_->set_held(held[slot_]))
            return false;
        if (!set_side(card_new_, txt_tier_new_, convert_to_type(in_args, 0, -1))) return false;
        lock_popup_input(*this);
        return true;
    }

  private:
    // Fills one side and returns false if the card is missing or rejects the id. The row is read
    // only after the card has accepted the id. Tiers count from 0 and grades from 1, so tier 2 is
    // shown as grade 3.
    static bool set_side(const ref<select::item_card>& in_card, const ref<label>& in_txt_tier, int in_id) {
        if (!in_card || !in_card->set_info(in_id)) return false;
        const int grade = adventure_item_mgr::instance().get_data(in_id)->tier + 1;
        set_text(in_txt_tier, format_text("{0} {1}", lang_mgr::instance().get_text("GRADE"), grade));
        return true;
    }

    // Taking the callback out first means that a second tap during the closing tween does nothing.
    // The popup hides before it calls, because the callback may close the popup beneath or carry
    // out the swap. Closing in any other way never reaches this method, so the caller hears
    // nothing.
    void onConfirmClick() {
        const auto callback = std::exchange(callback_confirm_, {});
        if (!callback) return;
        hide();
        callback(slot_);
    }

    ref<select::item_card> card_old_, card_new_;
    ref<label> txt_tier_old_, txt_tier_new_;
    adventure_item_mgr::slot_callback callback_confirm_;
    int slot_ = -1;
};

}  // namespace compare

namespace take {

// Opened with {adventure_item_info}.
class adventure_item_take_popup : public take_popup {
  public:
    // A relic with no ability is refused, since the face needs its text. That text is the plain
    // one and does not say whether the condition is met.
    bool set_info(const args& in_args) override {
        const auto relic = convert_to_type<adventure_item_info>(in_args, 0);
        const auto ability = relic.ability_stat_data();
        if (!ability) return false;
        set_face(adventure_item_mgr::instance().get_pic(relic.id), relic.data()->name(),
                 ns_ability::util_str::str_ability(*ability));
        return true;
    }
};

}  // namespace take

}  // namespace ns_maze_obj::adventure_item

REGISTER_COMPONENT(ns_maze_obj::adventure_item::replace::adventure_item_replace);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::compare::adventure_item_compare);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::take::adventure_item_take_popup);

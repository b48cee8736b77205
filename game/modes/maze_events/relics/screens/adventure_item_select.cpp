/*
 * Shows the offered relics as cards above the held slots and passes the player's answer to the
 * manager. Taps only ask: a card, a confirmed swap or the skip button calls the manager, and its
 * result event then drives the ending here. With full slots a tapped card first waits in replace
 * mode until a slot is chosen and the comparison confirmed. A relic that was kept flies from its
 * card to its slot before the popup hides; after a skip it hides at once. From the result on, a
 * flag blocks further answers.
 */
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/relics/screens/item_card.h"
#include "game/modes/maze_events/relics/screens/slot_list.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/buttons/btn_buy.h"

namespace ns_maze_obj::adventure_item::select {

// The choice of relics after an exit chest or a mimic: take one, swap one in when the slots are full, or skip
// them for coins. Hidden without an answer, the choice stays pending.
class adventure_item_select : public card_popup {
  public:
    void bind(binder& b) override {
        card_popup::bind(b);
        b.part("slot_list", slot_list_);
        b.part("btn_skip", btn_skip_);
        b.part("replace_msg", game_obj_replace_msg_);
        b.part("btn_replace_cancel", game_obj_btn_replace_cancel_);
        b.part("txt_slot_full_notice", txt_slot_full_notice_);
        b.action("onSkipClick", &adventure_item_select::onSkipClick);
        b.action("onReplaceCancelClick", &adventure_item_select::onReplaceCancelClick);
    }

    // Taking, swapping and skipping all report through this event, so the return values of the
    // manager's calls are not needed here.
    void listen() override {
        on(adventure_item_mgr::instance().event_select_result, &adventure_item_select::onSelectResult);
    }

    bool is_hud_hide() const override { return true; }

    // Opens only while a choice is pending, and resets what an earlier opening left behind. The
    // slots are built before replace mode is set, because that mode is applied to them.
    bool set_info(const args&) override {
        const auto& relics = adventure_item_mgr::instance();
        if (!relics.is_select_pending() || !slot_list_) return false;

        did_select_ = false;
        clear_cards();
        make_slots();
        set_replace_mode(-1);
        for (const int id : relics.pending_select_id_list()) {
            // An offer whose row is unknown gets no card, and the others are still shown.
            if (auto* card = relics.get_data(id) ? add_card<item_card>() : nullptr)
                card->set_info(id, [this](int tapped) { onCardClick(tapped); });
        }
        set_btn_skip();
        set_close_enable(false);
        lock_popup_input(*this);
        // Raised last, so an opening that was refused above leaves the HUD as it was. hide brings
        // the HUD back.
        game_event_mgr::instance().event_hud_visible.raise(false, true);
        return true;
    }

    // The HUD returns and the event is raised only if the popup really hid, so a refused or
    // repeated hide has no side effects.
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        restore_hud();
        game_event_mgr::instance().event_reward_take_popup_hide_succ.raise();
        return true;
    }

  private:
    static constexpr float FLY_DURATION = 0.45f, ARRIVE_WAIT = 0.4f;  // real seconds
    static constexpr float FLY_BACK_STRENGTH = 1.1f;

    static bool is_slot_full() { return ns_stage::stage_info_mgr::instance().is_adventure_item_slot_full(); }

    // The button pays instead of costing, so it never looks unaffordable.
    void set_btn_skip() {
        const auto reward = adventure_item_mgr::instance().calc_skip_reward();
        // With no reward to pay, the button is hidden and left unfilled.
        if (!set_visible_obj(btn_skip_, reward.has_value()) || !reward) return;
        btn_skip_->set_info(*reward);
        // Set after set_info so that this text replaces the plain cost: a reward of 120 reads
        // "+120".
        btn_skip_->set_cost_text(format_text("+{0}", reward->value_int()));
        btn_skip_->set_interactable(true);
    }

    // Called on opening, and again after the flight so that the slots show the relic just taken.
    void make_slots() {
        slot_list_->make_items([this](int slot) { onSlotClick(slot); });
    }

    // Highlights the card of that relic and returns it; -1 makes all cards plain.
    item_card* highlight(int in_id) {
        item_card* found = nullptr;
        for (const auto& each : cards()) {
            // The cast holds because set_info adds no cards but item_card to this popup.
            auto* card = static_cast<item_card*>(each.get());
            if (!card) continue;
            // The second flag tells the card whether a choice is being shown at all. With offers
            // 4, 7 and 9, passing 7 gives card 7 true and true, and the other two false and true.
            card->set_select(card->item_id() == in_id, in_id >= 0);
            if (card->item_id() == in_id) found = card;
        }
        return found;
    }

    // in_id is the offer that waits for a slot; -1 ends the mode.
    void set_replace_mode(int in_id) {
        const bool is_on = in_id >= 0;
        replace_item_id_ = in_id;
        set_visible_obj(game_obj_replace_msg_, is_on);
        set_visible_obj(game_obj_btn_replace_cancel_, is_on);
        // The notice that the slots are full gives way to the replace message, so the two are
        // never shown together.
        set_visible_obj(txt_slot_full_notice_, !is_on && is_slot_full());
        slot_list_->set_replace_mode(is_on);
        highlight(in_id);
    }

    // With full slots nothing is taken yet. Tapping another card during replace mode simply makes
    // that one the waiting offer.
    void onCardClick(int in_id) {
        if (did_select_) return;
        if (is_slot_full())
            set_replace_mode(in_id);
        else
            adventure_item_mgr::instance().do_select(in_id);
    }

    // Slots react only while an offer waits for one.
    void onSlotClick(int in_slot) {
        if (did_select_ || replace_item_id_ < 0) return;
        // The id is copied into the callback, so the swap uses the relic that was compared even if
        // replace_item_id_ changes meanwhile. On confirm, the popup may be gone or the choice
        // already made, so both are tested.
        adventure_item_mgr::instance().show_compare_popup(
            replace_item_id_, in_slot,
            [self = ref<adventure_item_select>(this), id = replace_item_id_](int slot) {
                if (self && !self->did_select_) adventure_item_mgr::instance().do_select_replace(id, slot);
            });
    }

    void onSkipClick() {
        if (!did_select_) adventure_item_mgr::instance().do_skip();
    }

    void onReplaceCancelClick() {
        if (did_select_) return;
        set_replace_mode(-1);
        pointers::content_changed();  // the button that skips the relics moves to this one's place
    }

    // A relic that was kept is always the last one held.
    void onSelectResult(int in_id) {
        // Set before the animation, which keeps the popup open for about 0.85 seconds (0.45 of
        // flight and 0.4 of waiting) in which taps must not answer again.
        did_select_ = true;
        const auto& held = ns_stage::stage_info_mgr::instance().items_adventure_item();
        // After a skip in_id is -1, which is no relic's id, so nothing counts as kept and the
        // popup hides without a flight.
        const bool was_kept = !held.empty() && held.back().id == in_id;
        const item_card* card = was_kept ? highlight(in_id) : nullptr;
        slot_item* slot = slot_list_->get_item(static_cast<int>(held.size()) - 1);
        if (card && card->img_pic() && slot && slot->img_pic())
            start(play_select_ani(copy_picture(*card->img_pic()), slot));
        else
            hide();
    }

    // Makes a picture of the same size, sprite and place as the card's, as a child of the popup,
    // so that it can fly while the card stays put. It lets touches through to what lies beneath.
    node* copy_picture(const picture& in_source) {
        node* copy = body().add_child("flying_relic");
        copy->add<rectangle>().set_size(in_source.body().rect()->size());
        auto& image = copy->add<picture>();
        image.set_sprite(in_source.shown());
        image.set_takes_touches(false);
        copy->set_world_position(in_source.body().world_position());
        return copy;
    }

    // The references are taken by value so that they outlive the caller while the routine waits.
    routine play_select_ani(ref<node> in_copy, ref<slot_item> in_slot) {
        const node& target = in_slot->img_pic()->body();
        // Only the widths are compared: a picture 120 wide flying to a slot picture 60 wide
        // shrinks to 0.5.
        const float scale = target.rect()->size().x / in_copy->rect()->size().x;
        // Moving and shrinking run together, in real time, so a slowed or paused game does not
        // hold them up.
        co_await tween::sequence()
            .append(tween::move_world(in_copy, target.world_position(), FLY_DURATION)
                        .ease(ease::IN_BACK, FLY_BACK_STRENGTH))
            .join(tween::scale(in_copy, scale, FLY_DURATION).ease(ease::IN_QUAD))
            .real_time();

        // Removed before the slots are rebuilt, so the relic is not seen twice.
        dispose(in_copy);
        make_slots();
        // Tested again, since the slot may not have outlived the flight and the rebuilding.
        if (in_slot) in_slot->play_arrive();
        ns_sound::sound_helper::instance().play_effect_equip();
        // Leaves time to see the relic arrive before the popup goes.
        co_await real_seconds(ARRIVE_WAIT);
        hide();
    }

    ref<slot_list> slot_list_;
    ref<btn_buy> btn_skip_;
    ref<node> game_obj_replace_msg_, game_obj_btn_replace_cancel_, txt_slot_full_notice_;
    // The offer waiting for a slot, or -1 outside replace mode.
    int replace_item_id_ = -1;
    // True from the result until set_info opens the next choice.
    bool did_select_ = false;
};

}  // namespace ns_maze_obj::adventure_item::select

REGISTER_COMPONENT(ns_maze_obj::adventure_item::select::adventure_item_select);

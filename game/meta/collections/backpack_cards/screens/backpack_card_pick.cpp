/*
 * Plays the deal of the stored candidates, passes the choice to backpack_card_mgr and animates the
 * result. set_info starts co_open, which enables selection once the deal ends; taps and the
 * manager's event then meet in onPickSelectDo. After a grant, co_after_select flies the card and
 * closes the popup, with a watchdog running beside it. The flags is_select_enable_ and did_choose_
 * keep these stages apart.
 */
#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/motion/animator.h"
#include "engine/motion/timeline.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/backpack_cards/screens/list_backpack_card.h"
#include "game/meta/collections/screens/card_flight.h"
#include "game/ui/popups/popup.h"

namespace ns_backpack_card::pick_ver2 {

// Deals the three candidates of the paid pick, takes the player's choice and flies that card into the list.
// Only a choice closes it. It takes no arguments: the candidates are in the store.
class backpack_card_pick_ver2 : public ns_popup::popup {
  public:
    static constexpr float TIMELINE_WAIT_MARGIN = 1;  // seconds, all in real time
    static constexpr float FLY_DELAY = 0.6f, MERGE_DURATION = 0.4f;
    static constexpr float HIDE_WATCHDOG_SEC = 10;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("stage", timeline_);
        b.part("btn_skip", btn_skip_);
        b.part("txt_choose", txt_choose_);
        b.part("txt_help", txt_help_);
        b.parts("item", items_);
        b.parts("card", cards_);
        b.action("onSkipClick", &backpack_card_pick_ver2::onSkipClick);
        b.action("onCardClick", &backpack_card_pick_ver2::onCardClick);
        b.action("onCardFlip", &backpack_card_pick_ver2::onCardFlip);
    }

    void listen() override {
        on(backpack_card_mgr::instance().event_pick_select_do, &backpack_card_pick_ver2::onPickSelectDo);
    }

    bool set_info(const args&) override {
        const auto candidates = backpack_card_info_mgr::instance().pick_pending();
        // After a choice the popup can't be filled again, and it refuses more candidates than it
        // has places for.
        if (did_choose_ || candidates.empty() || candidates.size() > items_.size()) return false;
        for (size_t i = 0; i < items_.size(); ++i) {
            const auto card =
                i < candidates.size() ? util_converter::make_backpack_card_info(candidates[i]) : std::nullopt;
            // items_ and cards_ are matched by position. A place is hidden if it has no candidate,
            // its index doesn't decode or its card refuses.
            set_visible_obj(items_[i], card && cards_[i]->set_info(*card));
        }
        set_text(txt_help_, backpack_card_mgr::str_star_help());
        set_is_hide_when_click_dark_layer(false);
        set_is_hide_using_back_btn(false);
        // A repeated set_info must end the earlier co_open, or two routines would drive the same
        // timeline.
        stop_all();
        start(co_open());
        return true;
    }

  private:
    bool hide_internal() override {
        // Hiding releases the lock at once, so the next pick needn't wait for the timer.
        backpack_card_mgr::instance().reset_pick_ing();
        backpack_card_mgr::instance().event_pick_popup_hide.raise();
        return popup::hide_internal();
    }

    // The timeline stands still while the game is paused, so the wait for it has a limit.
    routine co_open() {
        set_select_enable(false);
        timeline_->set_time(0);
        timeline_->play();
        const double deadline = clocks::real_time() + timeline_->duration() + TIMELINE_WAIT_MARGIN;
        while (timeline_->is_playing() && clocks::real_time() <= deadline) co_await next_frame();
        // The end pose is set by hand because the loop may have left early, through a skip or the
        // deadline.
        timeline_->set_time(timeline_->duration());
        timeline_->stop(timeline::then::STAY);
        set_select_enable(true);
        backpack_card_mgr::instance().event_pick_popup_ready.raise();
    }

    void set_select_enable(bool in_is) {
        is_select_enable_ = in_is;
        set_visible_obj(txt_choose_, in_is);
        // Skip is offered only during the deal; without the did_choose_ test it would return after
        // the choice, when selection is switched off again.
        set_visible_obj(btn_skip_, !in_is && !did_choose_);
        if (in_is) pointers::content_changed();  // an impatient tap doesn't choose a card unread
    }

    // Stopping is enough: the loop in co_open sees that the timeline no longer plays, jumps to the
    // end and enables selection.
    void onSkipClick() { timeline_->stop(timeline::then::STAY); }

    void onCardFlip() {
        ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::CARD_FLIP);
    }

    void onCardClick(const action_call& in_call) {
        // If the sender is below no item, the position equals the number of items, which
        // do_pick_select refuses as out of range.
        const auto tapped = std::ranges::find_if(
            items_, [&](const auto& in_item) { return in_call.sender->is_below(in_item->body()); });
        onPickSelectDo(static_cast<int>(tapped - items_.begin()));
    }

    void onPickSelectDo(int in_position) {
        // This blocks choices during the deal and a second one after the first.
        if (!is_select_enable_) return;
        const auto card = backpack_card_mgr::instance().do_pick_select(in_position);
        // A refused grant leaves selection enabled, so the player can try again.
        if (!card) return;

        // Must be set before set_select_enable, which reads it to keep the skip button hidden.
        did_choose_ = true;
        set_select_enable(false);
        ns_sound::sound_helper::instance().play_effect_pick_base();
        for (const auto& item : items_) item->play(item == items_[in_position] ? "pick" : "hide");
        // The watchdog closes the popup after 10 seconds even if the flight never finishes. The
        // usual path takes 0.6 seconds, the flight and 0.4 seconds more.
        start(co_hide_watchdog());
        start(co_after_select(in_position, *card));
    }

    routine co_after_select(int in_position, backpack_card in_card) {
        co_await real_seconds(FLY_DELAY);
        auto& cards = backpack_card_mgr::instance();
        cards.event_pick_result_hide.raise(in_card);
        co_await next_frame();  // the list needs two frames to show the card's tier
        co_await next_frame();

        // Without a finder, or when it returns no place, the popup closes with no flight and no
        // merge event.
        if (rectangle* target =
                cards.func_find_card_transform ? cards.func_find_card_transform(in_card) : nullptr) {
            node& flying = cards_[in_position]->body();
            // The card moves under the popup's body and keeps its place in the world, so it can
            // fly while the stage fades.
            flying.set_parent(body(), node::keep::WORLD);
            tween::fade(timeline_, 0, TWEEN_DURATION).real_time();
            co_await ns_collection::fly_card(flying, *target);
            flying.set_active(false);
            cards.event_card_merge.raise(in_card.type);
            co_await real_seconds(MERGE_DURATION);
        }
        hide();
    }

    routine co_hide_watchdog() {
        co_await real_seconds(HIDE_WATCHDOG_SEC);
        hide(false);
    }

    ref<timeline> timeline_;
    ref<node> btn_skip_, txt_choose_;
    ref<label> txt_help_;
    std::vector<ref<animator>> items_;
    std::vector<ref<list_backpack_card>> cards_;
    bool is_select_enable_ = false;
    // Nothing in this class clears it: one popup object serves one choice.
    bool did_choose_ = false;
};

}  // namespace ns_backpack_card::pick_ver2

REGISTER_COMPONENT(ns_backpack_card::pick_ver2::backpack_card_pick_ver2);

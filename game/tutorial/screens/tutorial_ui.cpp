/*
 * Connects the events of tutorial_mgr to the widgets of the tutorial screen. A step typically
 * reaches it as separate events for mask, touch type, talk and guide, and each handler changes
 * only its own widgets, so what an earlier event set stays until another one or reset() changes
 * it. While the hole lies on the guide target, late_update() measures that target again and moves
 * hole and hand along with it. Taps take the opposite way: the mask raises the typing skip event,
 * and the answer from here decides whether the sequence goes on.
 */
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/core/node_helpers.h"
#include "game/tutorial/screens/talk.h"
#include "game/tutorial/screens/tutorial_mask.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial {

// The tutorial screen: turns the step machine's events into the mask, the pointing hand, the six talk boxes
// and the skip button.
class tutorial_ui : public component {
  public:
    void bind(binder& b) override {
        b.part("mask", mask_);
        b.part("hand", game_obj_arrow_);
        b.part("taps", game_obj_taps_);
        b.part("drags", game_obj_drags_);
        b.part("drops", game_obj_drops_);
        b.part("btn_skip", game_obj_btn_skip_);
        b.part("talk_simple_top", talk_simple_top_);
        b.part("talk_simple_shop", talk_simple_shop_);
        b.part("talk_simple_mid", talk_simple_mid_);
        b.part("talk_btm_left", talk_btm_left_);
        b.part("talk_btm_right", talk_btm_right_);
        b.part("talk_top", talk_top_);
        b.action("onSkipClick", &tutorial_ui::onSkipClick);
    }

    void init() override {
        tutorial_mgr::instance().set_guide_rect_reference(*mask_->body().rect());
        mask_->set_info({});
        // Starts with hand, boxes and skip button hidden, whatever the prefab has switched on.
        reset(false);
    }

    void listen() override {
        auto& tutorials = tutorial_mgr::instance();
        on(tutorials.event_tutorial_ui_reset, &tutorial_ui::reset);
        on(tutorials.event_mask_set, &tutorial_ui::onMaskSet);
        on(tutorials.event_mask_touch_enable, &tutorial_ui::onMaskTouchEnable);
        on(tutorials.event_talk_show, &tutorial_ui::onTalkShow);
        on(tutorials.event_talk_typing_skip, &tutorial_ui::onTalkTypingSkip);
        on(tutorials.event_guide_show, &tutorial_ui::onGuideShow);
        on(tutorials.event_focus_outline_enable, [this](bool in_is) { mask_->set_outline_enable(in_is); });
    }

    // After the layouts, so that the hole stays on a target that scrolls or animates.
    void late_update() override {
        // Without a followed hole the target is not measured at all.
        const guide_rect now =
            rect_mask_hole_ ? tutorial_mgr::instance().calc_guide_target_rect() : std::nullopt;
        // A target that has gone or has no area leaves hole and hand at their last place, and an
        // unchanged one spares the panels a new layout.
        if (!now || now->width <= 0 || now->height <= 0 || tutorial_mgr::is_same_rect(*now, *rect_mask_hole_))
            return;
        rect_mask_hole_ = now;
        mask_->set_pos(*now);
        game_obj_arrow_->set_anchored_position({now->center().x, -now->center().y});
    }

  private:
    // The boxes with a speaker are held as talk_simple too, and the virtual set_info() still fills
    // in name and figure. A new box must be added here, or it would miss the hiding, the marker
    // and the typing skip.
    std::array<ref<talk_simple>, 6> boxes() const {
        return {talk_simple_top_, talk_simple_shop_, talk_simple_mid_,
                talk_btm_left_,   talk_btm_right_,   talk_top_};
    }

    void reset(bool in_is_skip_enable) {
        onMaskTouchEnable(tutorial_enum::mask_touch_type::NONE);
        mask_->remove_hole();
        rect_mask_hole_.reset();
        set_visible_obj(game_obj_arrow_, false);
        for (const auto& box : boxes()) set_visible_obj(box, false);
        set_visible_obj(game_obj_btn_skip_, in_is_skip_enable);
    }

    void onMaskSet(const mask_request& in_request) {
        mask_->set_info(in_request);
        // The hand is hidden with each new mask, so a guide has to be shown after the mask it
        // belongs to.
        set_visible_obj(game_obj_arrow_, false);
        // Only a hole that matches the guide target is followed. One placed anywhere else stays
        // where the request put it.
        const bool is_followed =
            in_request.hole.width > 0 && tutorial_mgr::instance().is_guide_target_rect(in_request.hole);
        rect_mask_hole_ = is_followed ? guide_rect(in_request.hole) : std::nullopt;
    }

    void onMaskTouchEnable(tutorial_enum::mask_touch_type in_type) {
        // Hidden boxes get the flag as well, so a box that is shown later already knows whether
        // its text needs the marker.
        for (const auto& box : boxes())
            box->set_indicator_enable(in_type != tutorial_enum::mask_touch_type::NONE);
        mask_->set_touch_enable_type(in_type);
    }

    ref<talk_simple> find_box(const talk_line& in_line) const {
        using enum tutorial_enum::talk_dir;
        if (in_line.msg_type == tutorial_enum::msg_type::SIMPLE) {
            if (in_line.talk_dir == MID) return talk_simple_mid_;
            // A simple line that is not MID lands here whatever its direction; only the shop
            // decides between the two boxes.
            return tutorial_mgr::instance().is_playing_shop() ? talk_simple_shop_ : talk_simple_top_;
        }
        switch (in_line.talk_dir) {
            case TOP: return talk_top_;
            case BTM_LEFT: return talk_btm_left_;
            case BTM_RIGHT: return talk_btm_right_;
            default: return nullptr;
        }
    }

    void onTalkShow(const talk_line& in_line) {
        const ref<talk_simple> box = find_box(in_line);
        // The box is made visible before it gets its line, because talk_typing types only while
        // its owner is awake and would otherwise show the whole text at once.
        if (set_visible_obj(box, true)) box->set_info(in_line);
    }

    void onTalkTypingSkip(bool& out_did_skip) {
        for (const auto& box : boxes()) {
            // Left untouched when no box is typing, so the caller's false stands and the tap
            // counts as going on.
            if (box->is_typing()) out_did_skip = box->skip();
        }
    }

    // An item that lies in the backpack or on the table is dragged, and everything else is tapped.
    static bool is_drag_shown_at(vec2 in_pos) {
        return std::ranges::any_of(
            scenes::root().all_below<ns_inventory::inven_equipment_obj_normal>(), [&](const auto* each) {
                const guide_rect place = tutorial_mgr::instance().calc_rect_ui(&each->body());
                // The hand's position counts y upwards and the item's area downwards: a hand at
                // 100, -200 is tested as the point 100, 200.
                return each->is_awake() && place && place->contains({in_pos.x, -in_pos.y});
            });
    }

    void onGuideShow(vec2 in_pos) {
        // Exactly one of the three hints shows: drop while an item is held, drag when the hand
        // points at an item, and tap otherwise. Holding wins, so the search through the items is
        // skipped then.
        const bool is_held = ns_inventory::inventory_mgr::instance().drag.is_drag_ing();
        const bool is_drag = !is_held && is_drag_shown_at(in_pos);
        set_visible_obj(game_obj_taps_, !is_held && !is_drag);
        set_visible_obj(game_obj_drags_, is_drag);
        set_visible_obj(game_obj_drops_, is_held);
        game_obj_arrow_->set_anchored_position(in_pos);
        set_visible_obj(game_obj_arrow_, true);
        mask_->set_circle_enable(true);
    }

    void onSkipClick() { tutorial_mgr::instance().skip_confirm(); }

    ref<tutorial_mask> mask_;
    ref<rectangle> game_obj_arrow_;
    ref<node> game_obj_btn_skip_;
    ref<node> game_obj_taps_, game_obj_drags_, game_obj_drops_;  // what the hand tells the player to do
    ref<talk_simple> talk_simple_top_, talk_simple_shop_, talk_simple_mid_, talk_btm_left_, talk_btm_right_,
        talk_top_;
    guide_rect rect_mask_hole_;  // set while the hole follows the guide target
};

REGISTER_COMPONENT(ns_tutorial::tutorial_ui);

}  // namespace ns_tutorial

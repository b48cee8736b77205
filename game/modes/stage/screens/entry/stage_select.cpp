/*
 * Runs the popup between choosing to play and the run itself. set_info refreshes the lineup and
 * hides the lobby HUD, show plays the entrance, and hide puts the contents and, as a rule, the HUD
 * back. A click on start either starts the run at once or closes the popup and hands the start to
 * the lobby door animation as a callback. On that second path is_enter_ing_ keeps hide from
 * bringing the HUD back, so do_start restores it if the run fails to start.
 */
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/contents_lineup.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_stage::select {

// The last look at the lineup before a run. It always starts the last playable stage.
class stage_select : public ns_popup::popup {
  public:
    static constexpr float TUTO_FIND_BTN_DELAY = 0.3f;  // seconds; lets the show animation end

    void bind(binder& b) override {
        popup::bind(b);
        b.part("lineup", contents_lineup_);
        b.part("btn_start", game_obj_btn_start_);
        b.part("rect_contents", rect_contents_);
        b.value("show_ani_duration", show_ani_duration_);
        b.value("show_ani_scale_from", show_ani_scale_from_);
        b.value("show_ani_offset_y", show_ani_offset_y_);
        b.action("onStartClick", &stage_select::onStartClick);
    }

    // Taken before any animation has moved the contents; play_show_ani and reset_contents both
    // return to this position, so a later reading could store a shifted one.
    void init() override { pos_contents_default_ = rect_contents_->anchored_position(); }

    void listen() override {
        on(ns_party::party_mgr::instance().event_party_set_mode_refresh, &stage_select::refresh_start_btn);
        on(ns_tutorial::tutorial_mgr::instance().event_state_change,
           [this](ns_tutorial::tutorial_enum::state in_state, const args&) {
               if (in_state == ns_tutorial::tutorial_enum::state::FIND_BTN_START)
                   start(find_tuto_btn_start_after_delay());
           });
    }

    bool is_hud_hide() const override { return true; }

    // The lineup is refreshed first, so on false the HUD has not been touched and there is nothing
    // to undo.
    bool set_info(const args&) override {
        if (!contents_lineup_->refresh()) return false;
        refresh_start_btn();
        set_visible_lobby_hud(false);
        return true;
    }

    bool show(bool in_use_tween) override {
        if (!popup::show(in_use_tween)) return false;
        // Also clears what an interrupted entrance left behind, which matters when the popup is
        // shown without a tween.
        reset_contents();
        if (in_use_tween) play_show_ani();
        return true;
    }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        ns_party::party_mgr::instance().event_refresh.raise(ns_team::team_enum::team_type::MY_TEAM,
                                                            contents_lineup_->preset(), -1);
        reset_contents();
        // When a run is starting, the HUD is left to do_start. It also stays hidden while the
        // popup manager reports a popup that wants it so.
        if (!is_enter_ing_ && !ns_popup::popup_mgr::instance().is_show_hud_hide_popup(popup_index()))
            set_visible_lobby_hud(true);
        return popup::hide(in_use_tween, in_use_esc);
    }

  private:
    static void set_visible_lobby_hud(bool in_is_visible) {
        auto& events = game_event_mgr::instance();
        events.event_hud_visible.raise(in_is_visible, true);
        events.event_menu_visible.raise_forced(in_is_visible, true);
    }

    static void advance_lineup_tutorial() {
        ns_tutorial::tutorial_mgr::instance().next_step_if_playing(
            {ns_tutorial::tutorial_enum::index::PARTY_EQUIP});
    }

    // After the door animation this popup is gone already.
    static void do_start(int in_stage) {
        // Static, and given only the stage number, because the door may call it after the popup is
        // gone. A failed start gives the clicks back.
        if (util_start::do_start(in_stage)) return advance_lineup_tutorial();
        game_info_mgr::instance().set_is_btn_click_enable(true);
        const auto* open =
            ns_popup::popup_mgr::instance().get_item(ns_popup::popup_enum::index::STAGE_SELECT);
        // hide() skipped the HUD because of is_enter_ing_, so it is restored here once the popup
        // is gone or going. If the popup is still open, the HUD stays hidden until it closes.
        if (!open || open->state() == ns_popup::popup_enum::state::HIDING) set_visible_lobby_hud(true);
    }

    void onStartClick() {
        // An empty lineup stops here, before the tutorial moves on or anything closes.
        if (did_click() || !contents_lineup_->check_not_empty()) return;

        advance_lineup_tutorial();
        // The stage is read now and copied into the callback, so the start needs nothing from this
        // object later.
        const auto start_run = [stage = stage_mgr::instance().get_stage_last_playable()] { do_start(stage); };
        auto& door = game_event_mgr::instance().event_lobby_door_enter;
        // Without a listener nobody would ever call the callback, so the run starts directly, with
        // the popup still open and is_enter_ing_ still false.
        if (!door.has_listeners()) return start_run();
        // Must be set before hide(), which reads it.
        is_enter_ing_ = true;
        hide();
        door.raise(start_run);
    }

    void refresh_start_btn() {
        set_visible_obj(game_obj_btn_start_, !ns_party::party_mgr::instance().is_party_set_mode());
    }

    routine find_tuto_btn_start_after_delay() {
        co_await seconds(TUTO_FIND_BTN_DELAY);
        auto& tutorial = ns_tutorial::tutorial_mgr::instance();
        // If the step cannot use the button, the tutorial ends instead of staying in
        // FIND_BTN_START.
        if (!tutorial.next_step_using_obj(game_obj_btn_start_.get())) tutorial.end();
    }

    // With the default values the contents start at 92% size and 40 units off in y, and settle
    // after 0.25 s, just before the 0.3 s tutorial delay is over. OUT_BACK overshoots full size a
    // little before it settles.
    void play_show_ani() {
        rect_contents_->body().set_scale(show_ani_scale_from_);
        rect_contents_->set_anchored_position(pos_contents_default_ + vec2{0, show_ani_offset_y_});
        tween::scale(rect_contents_, 1, show_ani_duration_).ease(ease::OUT_BACK);
        tween::move_anchored(rect_contents_, pos_contents_default_, show_ani_duration_).ease(ease::OUT_CUBIC);
    }

    void reset_contents() {
        // The tweens stop first, or one still running would overwrite the values set below on its
        // next step.
        tween::stop(rect_contents_);
        rect_contents_->body().set_scale(1);
        rect_contents_->set_anchored_position(pos_contents_default_);
    }

    ref<ns_party::lineup::contents_lineup> contents_lineup_;
    ref<node> game_obj_btn_start_;
    ref<rectangle> rect_contents_;
    float show_ani_duration_ = 0.25f;
    float show_ani_scale_from_ = 0.92f;
    float show_ani_offset_y_ = -40;
    vec2 pos_contents_default_;
    bool is_enter_ing_ = false;  // the run is starting behind the door animation; the HUD stays hidden
};
REGISTER_COMPONENT(ns_stage::select::stage_select);

}  // namespace ns_stage::select

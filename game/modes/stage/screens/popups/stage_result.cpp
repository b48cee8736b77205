/*
 * Shows how a run ended and then leads out of the battle scene. set_info() stores the result,
 * fills in the texts, rewards, best soldier and the monster that won, and starts the sounds.
 * hide() is where the exit happens: it logs a cleared stage and goes on to a story or to the
 * lobby. Everything between reads data_result_, so it has to be stored before anything else is set
 * up.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj_chapter_boss.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/soldiers/widgets/obj_mvp.h"
#include "game/modes/stage/stage_data_result.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/timed_close_popup.h"

namespace ns_stage::result {

// Ends a run, won or lost; it is opened with a stage_data_result. Closing it leads to the lobby, or to the
// story that ends a chapter.
class stage_result : public ns_popup::timed_close_popup {
  public:
    stage_result() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_RESULT) {}

    void bind(binder& b) override {
        timed_close_popup::bind(b);
        b.part("txt_result", txt_result_);
        b.part("txt_stage", txt_stage_);
        b.part("txt_floor", txt_floor_);
        // A layout may lack the parts from here on, so reward_list_, obj_mvp_ and txt_victor_ are
        // tested before they are used.
        b.optional_part("reward_title", game_obj_reward_title_);
        b.optional_part("rewards", reward_list_);
        b.optional_part("mvp", obj_mvp_);
        b.optional_part("victor", txt_victor_);
        b.optional_part("hint", txt_hint_);
    }

    void listen() override {
        // The back key takes the same path as the close button.
        on(game_event_mgr::instance().event_touch_back_btn, &stage_result::onCloseClick);
    }

    bool set_info(const args& in_args) override {
        data_result_ = convert_to_type<stage_data_result>(in_args, 0);
        // Without an outcome there is nothing to show, so the popup is rejected before it changes
        // anything.
        if (data_result_.result == ns_battle::battle_enum::result::NONE) return false;
        game_info_mgr::instance().set_is_slow(false);

        const auto& stages = stage_mgr::instance();
        set_text(txt_result_, ns_battle::battle_mgr::str_result(data_result_.result));
        set_text(txt_stage_, stages.str_chapter_stage(data_result_.stage));
        set_text(txt_floor_, stages.str_floor(data_result_.floor));
        // make_items() both builds the list and tells whether the title above it is needed, so a
        // run without rewards shows no title.
        set_visible_obj(game_obj_reward_title_,
                        reward_list_ && reward_list_->make_items(data_result_.reward_data_list));
        // is_clear() is tested first, so after a loss obj_mvp_ is never filled and stays hidden.
        set_visible_obj(obj_mvp_,
                        is_clear() && obj_mvp_ && obj_mvp_->set_info(data_result_.soldier_index_mvp));
        show_victor();
        start(play_sounds());
        return true;
    }

    // The run is over, so every way of closing must also leave the scene.
    bool hide(bool in_use_tween, bool in_use_esc) override {
        // Read before popup::hide(), which can change the state. A repeated call during the
        // closing tween would otherwise log the result and leave the scene again.
        const bool is_first_close = state() != ns_popup::popup_enum::state::HIDING;
        // The outcome and stage are copied first, so that nothing after popup::hide() depends on
        // the popup's own data.
        const bool was_clear = is_clear();
        const int stage = data_result_.stage;
        const bool is_hidden = popup::hide(in_use_tween, in_use_esc);
        if (!is_first_close) return is_hidden;

        if (was_clear) ns_log::ftue_log_mgr::instance().result_close(stage);
        // check_tuto_story() also starts the story, so it must run only after a clear. The lobby
        // is the way out whenever no story takes over.
        if (!was_clear || !check_tuto_story(stage)) ns_battle::battle_mgr::instance().go_lobby();
        return is_hidden;
    }

  private:
    bool is_clear() const { return data_result_.result == ns_battle::battle_enum::result::CLEAR; }

    // Names who beat the party, and says what it does and what helps.
    void show_victor() {
        if (!txt_victor_) return;
        // The hint comes before the search for the victor, because it is also needed when no
        // monster is to blame, as after starving.
        set_text(txt_hint_, lang_mgr::instance().get_text(hint_key()));
        const auto* victor =
            ns_unit::monster::monster_mgr::instance().get_data(data_result_.monster_index_victor);
        // A null victor hides this line and leaves the hint in place.
        set_visible_obj(txt_victor_, victor);
        if (!victor) return;
        set_text(txt_victor_,
                 format_text(lang_mgr::instance().get_text("STAGE_RESULT_BEATEN_BY"), victor->name()) + "\n" +
                     victor->trick());
    }

    std::string_view hint_key() const {
        // Hunger is tested first, so it outranks the advice about soldiers even when a monster is
        // recorded too.
        if (data_result_.did_starve) return "STAGE_TIP_FOOD";
        // The other hints advise to level up soldiers, and promise idle rewards.
        using ns_contents_unlock::contents_unlock_mgr;
        auto& contents = contents_unlock_mgr::instance();
        if (!contents.check_use_enable(contents_unlock_mgr::index::MENU_SOLDIER, false))
            return "STAGE_TIP_BAG";
        // Losing again to the same victor changes the hint only when offline mode is unlocked;
        // until then the usual one is kept.
        return data_result_.did_victor_win_before && ns_offline_mode::offline_mode_mgr::instance().is_unlock()
                   ? "STAGE_RESULT_LOSE_HINT_AGAIN"
                   : "STAGE_RESULT_LOSE_HINT";
    }

    // A chapter's boss may still be falling. It lands before the fanfare starts.
    routine play_sounds() {
        auto& sounds = ns_sound::sound_helper::instance();
        // A loss plays its sounds at once and ends the routine here, so only a clear waits for the
        // boss.
        if (!is_clear()) {
            sounds.play_effect_stage_fail();
            sounds.play_effect_voice_result_fail();
            co_return;
        }
        co_await until(ns_unit_obj::monster_obj::monster_obj_chapter_boss::has_landed);
        sounds.play_effect_stage_success();
    }

    // Starts the story that follows the stage, and returns true only if a tutorial is then really
    // playing. A start that leaves nothing playing counts as false, so hide() still goes to the
    // lobby and the player is not stranded on a finished run.
    static bool check_tuto_story(int in_stage) {
        const auto story = stage_mgr::instance().find_tuto_index_story_after_result(in_stage);
        auto& tutorial = ns_tutorial::tutorial_mgr::instance();
        return story != ns_tutorial::tutorial_enum::index::NONE && tutorial.start(story, false) &&
               tutorial.is_playing_anything();
    }

    ref<label> txt_result_, txt_stage_, txt_floor_, txt_victor_, txt_hint_;
    ref<node> game_obj_reward_title_;
    ref<ns_unit_ui::obj_mvp> obj_mvp_;
    ref<ns_reward::reward_list> reward_list_;
    // Held by value, because hide() reads it long after the arguments of set_info() are gone.
    stage_data_result data_result_;
};
REGISTER_COMPONENT(ns_stage::result::stage_result);

}  // namespace ns_stage::result

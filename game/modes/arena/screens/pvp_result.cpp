// The results of a round, a run and a season. Only templates name these classes.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_data_result.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/modes/arena/ranking/ranking_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/modes/arena/screens/run_widgets.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/ui/popups/timed_close_popup.h"

namespace ns_pvp {
namespace {

// A result that came late shows in the lobby, where it leads nowhere.
void reload_arena_scene() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_pvp()) return;
    // Comes before the next battle is tried: when it returns true, nothing more is loaded here.
    if (pvp_mgr::instance().leave_after_season_end()) return;
    auto& battle = ns_battle::battle_mgr::instance();
    // The lobby is the way out when no next battle can be started, so the player does not stay in
    // a finished one.
    if (!battle.next_battle_scene(ns_scene::scene_enum::index::PVP)) battle.go_lobby();
}

}  // namespace

namespace result {

// Takes a pvp_data_result_battle. Its template's clip reveals it by calling the four onAni actions.
class pvp_result_battle : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("mark_win", game_obj_win_);
        b.part("mark_lose", game_obj_lose_);
        b.part("txt_round", txt_round_);
        b.part("hearts", heart_list_);
        b.part("trophy", obj_trophy_);
        b.part("coins", obj_coin_);
        // The clip calls these by name, so a name changed here has to change in the clip too, or
        // that part of the result never appears.
        b.action("onAniStep1", &pvp_result_battle::onAniStep1);
        b.action("onAniStep2", &pvp_result_battle::onAniStep2);
        b.action("onAniTrophy", &pvp_result_battle::onAniTrophy);
        b.action("onAniCoin", &pvp_result_battle::onAniCoin);
    }

    void init() override {
        // Leaving this popup must also decide where the game goes next, which onCloseClick does,
        // so these two ways of closing are off.
        set_is_hide_using_back_btn(false);
        set_is_hide_when_click_dark_layer(false);
    }

    bool set_info(const args& in_args) override {
        data_result_ = convert_to_type<pvp_data_result_battle>(in_args, 0);
        // Refused before the loading screen, the game speed or the damage meter is touched.
        if (data_result_.result == pvp_enum::result_battle::NONE) return false;
        ns_loading::loading_helper::instance().hide_when_ready();
        game_info_mgr::instance().set_is_slow(false);
        auto& meter = ns_damage_meter::damage_meter_mgr::instance();
        // The meter is given the round and its outcome here; whatever is not a win counts as FAIL.
        meter.set_round(data_result_.round);
        meter.set_result(data_result_.is_win() ? ns_battle::battle_enum::result::CLEAR
                                               : ns_battle::battle_enum::result::FAIL);

        set_text(txt_round_, pvp_mgr::str_round(data_result_.round));
        // Everything starts hidden, and the clip's actions bring the parts back one at a time.
        // Both marks are hidden because the template may have left either one visible.
        for (const auto& each : {game_obj_win_, game_obj_lose_}) set_visible_obj(each, false);
        set_visible_obj(heart_list_, false);
        set_visible_obj(obj_trophy_, false);
        set_visible_obj(obj_coin_, false);
        return true;
    }

    void onCloseClick() override {
        // Stands first, so that a click already taken cannot hide the popup or load a scene again.
        if (did_click()) return;
        hide();
        // While the run goes on, the next battle is loaded. Once it is over, pvp_end() is called
        // instead, and if that returns false the failure is handed to set_fail_ingame().
        if (!pvp_info_mgr::instance().is_over())
            reload_arena_scene();
        else if (!pvp_connect_mgr::instance().pvp_end())
            pvp_mgr::instance().set_fail_ingame();
    }

  private:
    void onAniStep1() {
        auto& sounds = ns_sound::sound_helper::instance();
        set_visible_obj(data_result_.is_win() ? game_obj_win_ : game_obj_lose_, true);
        data_result_.is_win() ? sounds.play_effect_result_win() : sounds.play_effect_result_lose();
    }
    void onAniStep2() {
        // Both counts are passed so that the list can break the heart this round cost. A drop from
        // 3 to 2 shows two whole hearts and then the third breaking.
        if (set_visible_obj(heart_list_, true))
            heart_list_->make_items(data_result_.heart_prev(), data_result_.heart);
    }
    void onAniTrophy() {
        // No set_visible_obj is needed here or in onAniCoin, since both widgets activate their own
        // node in set_info.
        if (obj_trophy_) obj_trophy_->set_info(data_result_.win(), data_result_.is_win());
    }
    void onAniCoin() {
        if (obj_coin_) obj_coin_->set_info(data_result_.coin_new, data_result_.coin_add);
    }

    ref<node> game_obj_win_, game_obj_lose_;
    ref<label> txt_round_;
    ref<heart_list> heart_list_;
    ref<obj_trophy> obj_trophy_;
    ref<obj_coin_add> obj_coin_;
    pvp_data_result_battle data_result_;
};

// Takes a pvp_data_result. The first tap opens its chest and the next one closes it. Only the gauge needs the
// league standards, so nothing else waits for them.
class pvp_result : public ns_popup::timed_close_popup {
  public:
    pvp_result() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_RESULT) {}

    void bind(binder& b) override {
        timed_close_popup::bind(b);
        b.part("trophy", obj_trophy_);
        b.part("tier_gauge", tier_gauge_);
        b.part("chest", obj_chest_);
        b.part("rewards", reward_list_);
    }

    void listen() override {
        auto& arena = pvp_mgr::instance();
        on(arena.event_result_reward_show, &pvp_result::onPvpResultRewardShow);
        // The standards may arrive after the popup has opened, so the gauge is refreshed again
        // then.
        on(arena.event_standard_refresh, &pvp_result::refresh_gauge);
    }

    bool set_info(const args& in_args) override {
        data_result_ = convert_to_type<pvp_data_result>(in_args, 0);
        // A negative score marks data without a result. The trophy and the chest are required
        // because they are used below without a check, while the gauge and the reward list may be
        // absent.
        if (data_result_.score_new < 0 || !obj_trophy_ || !obj_chest_) return false;
        ns_loading::loading_helper::instance().hide_when_ready();
        // Without a reward there is no chest to open, so the reward counts as shown and the first
        // tap closes the popup.
        did_show_reward_ = !data_result_.reward_data_list.is_valid();
        obj_trophy_->set_info(data_result_.win());
        obj_chest_->set_info();
        // Has to follow obj_chest_->set_info(), which activates the chest's node and would undo
        // the hiding.
        set_visible_obj(obj_chest_, !did_show_reward_);
        // Draws the gauge at once if the standards are already there; the request on the next line
        // brings it later through event_standard_refresh.
        refresh_gauge();
        pvp_connect_mgr::instance().standard_get();
        ns_sound::sound_helper::instance().play_effect_result_win();
        return true;
    }

    void onCloseClick() override {
        if (did_click() || !game_mgr::instance().btn_click()) return;
        // Until the reward is shown, each accepted tap goes to the chest and none closes the
        // popup. do_open ignores repeats, so tapping on while the chest opens changes nothing.
        if (!did_show_reward_) return obj_chest_->do_open();
        hide();
        reload_arena_scene();
    }

  private:
    void refresh_gauge() {
        const bool has_standards = pvp_standard_data_mgr::instance().is_exist();
        // has_standards is tested again so that set_info never runs without the standards,
        // whatever set_visible_obj returns.
        if (set_visible_obj(tier_gauge_, has_standards) && has_standards) tier_gauge_->set_info(data_result_);
    }

    void onPvpResultRewardShow() {
        // Set even when the template has no reward list, because onCloseClick closes the popup
        // only after this.
        did_show_reward_ = true;
        if (reward_list_) reward_list_->make_items(data_result_.reward_data_list);
        pointers::content_changed();  // the tap that opens the chest may be a double one
    }

    ref<obj_trophy> obj_trophy_;
    ref<tier_gauge> tier_gauge_;
    ref<obj_reward_chest> obj_chest_;
    ref<ns_reward::reward_list> reward_list_;
    pvp_data_result data_result_;
    bool did_show_reward_ = false;
};

}  // namespace result

namespace season_result {

// Takes a pvp_season_result_data.
class pvp_season_result : public ns_popup::timed_close_popup {
  public:
    pvp_season_result() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_RESULT) {}

    void bind(binder& b) override {
        timed_close_popup::bind(b);
        b.part("txt_title", txt_title_);
        b.part("txt_rank_score", txt_rank_score_);
        b.part("league", obj_league_);
        b.part("rewards", reward_list_);
    }

    bool set_info(const args& in_args) override {
        const auto result = convert_to_type<pvp_season_result_data>(in_args, 0);
        // The league and the reward list are used without a check below, so the popup is refused
        // if either is missing.
        if (!result.is_valid() || !obj_league_ || !reward_list_) return false;
        const auto& lang = lang_mgr::instance();
        // If the result names no season, it is taken to be the one before the current: with
        // season() at 5 the title says 4.
        const int finished_season = result.season > 0 ? result.season : pvp_mgr::instance().season() - 1;
        // A number below SEASON_MIN is no real season, so the title without a number is used.
        set_text(txt_title_, finished_season < pvp_enum::SEASON_MIN
                                 ? lang.get_text("MSG_PVP_REWARD_TITLE")
                                 : format_text(lang.get_text("SEASON_RESULT_TITLE"), finished_season));
        obj_league_->set_info(result.league);
        set_text(txt_rank_score_, str_emphasis(format_text(lang.get_text("RANK"), result.rank)) + "  " +
                                      ns_ranking::ranking_mgr::str_score(result.score, false));
        reward_list_->make_items(result.reward_data_list);
        return true;
    }

    void onCloseClick() override {
        // btn_click() is asked last, so it is not called for a tap that the first two tests
        // already turn down.
        if (!did_click() && is_hide_when_click_dark_layer() && game_mgr::instance().btn_click()) hide();
    }

  private:
    // Done here and not in onCloseClick, so that the count is also requested when something else
    // hides the popup through this method.
    bool hide_internal() override {
        ns_message_box::message_box_connect_mgr::instance().count_get_after_delay();
        return timed_close_popup::hide_internal();
    }

    ref<label> txt_title_, txt_rank_score_;
    ref<obj_league_with_text> obj_league_;
    ref<ns_reward::reward_list> reward_list_;
};

}  // namespace season_result

REGISTER_COMPONENT(ns_pvp::result::pvp_result_battle);
REGISTER_COMPONENT(ns_pvp::result::pvp_result);
REGISTER_COMPONENT(ns_pvp::season_result::pvp_season_result);

}  // namespace ns_pvp

/*
 * Runs the dungeon's lobby popup, from its labels and countdowns to the start of a run or a sweep.
 * A full refresh redraws everything, while goods and ad events redraw just the buttons. Sweeps
 * arrive in three ways, from a click with a single key, from the hub's sweep event and from a
 * finished ad, and all of them end in sweep, which hides the lobby on success. An ad's completion
 * event brings nothing but the ad's index, so ad_action_type_ remembers which button asked for it.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/day_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/screens/mimic_widgets.h"
#include "game/modes/dungeons/mimic/util_result.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/buttons/btn_buy.h"

namespace ns_dungeon_mimic::lobby {

// The floor, its rewards, and the buttons to enter and to sweep. Without a key, both offer an ad for one, but
// none to enter once every floor is cleared.
class dungeon_mimic_lobby : public ns_dungeon::lobby_abstract {
  public:
    dungeon_mimic_lobby() : lobby_abstract(dungeon_mimic_mgr::SCENE_INDEX) {}

    void bind(binder& b) override {
        lobby_abstract::bind(b);
        b.part("txt_floor", txt_stage_);
        b.part("txt_cooltime", txt_cooltime_);
        b.part("txt_cooltime_key", txt_cooltime_key_);
        b.part("reward_info", obj_reward_info_);
        b.part("btn_enter", btn_start_);
        b.part("btn_enter_ad", btn_start_ad_);
        b.part("btn_sweep", btn_sweep_);
        b.part("btn_sweep_ad", btn_sweep_ad_);
        b.action("onStartClick", &dungeon_mimic_lobby::onStartClick);
        b.action("onStartAdClick", &dungeon_mimic_lobby::onStartAdClick);
        b.action("onSweepClick", &dungeon_mimic_lobby::onSweepClick);
        b.action("onSweepAdClick", &dungeon_mimic_lobby::onSweepAdClick);
        b.action("onHelpClick", &dungeon_mimic_lobby::onHelpClick);
    }

    void listen() override {
        lobby_abstract::listen();
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &dungeon_mimic_lobby::refresh_buttons);
        on(ns_ad::ad_mgr::instance().event_refresh, &dungeon_mimic_lobby::refresh_buttons);
        on(ns_ad::ad_mgr::instance().event_watch_complete, &dungeon_mimic_lobby::onAdWatchComplete);
        // The event hands over the remaining seconds, so the two countdowns can be updated without
        // a full refresh.
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &dungeon_mimic_lobby::set_countdowns);
        on(ns_day::day_mgr::instance().event_day_refresh, &dungeon_mimic_lobby::refresh);
        // The event belongs to the hub and names the dungeon it is meant for, so other scenes are
        // filtered out. It answers the key popup opened in onSweepClick.
        on(ns_dungeon::dungeon_mgr::instance().event_sweep_start,
           [this](ns_scene::scene_enum::index in_scene, int in_keys) {
               if (in_scene == dungeon_mimic_mgr::SCENE_INDEX) sweep(in_keys);
           });
    }

  private:
    enum class ad_action_type { NORMAL, SWEEP };  // what follows the ad
    static constexpr auto AD_INDEX = ns_ad::ad_enum::index::KEY_DUNGEON_MIMIC;

    void refresh() override {
        // The capped floor is used because stage() lies one above the top once all is cleared:
        // with 4 floors it is 5, and the label still shows 4.
        const int stage = dungeon_mimic_info_mgr::instance().stage_using_max();
        set_text(txt_stage_, ns_stage::stage_mgr::instance().str_floor(stage));
        set_countdowns(reset_daily_cooltime_mgr::instance().cooltime_remain_sec());
        obj_reward_info_->refresh();
        refresh_buttons();
    }

    void set_countdowns(float in_remain_sec) {
        // Both labels count down the same remaining time and differ in their text alone.
        set_countdown(txt_cooltime_, in_remain_sec, "COOLTIME_RESET_DUNGEON_MIMIC");
        set_countdown(txt_cooltime_key_, in_remain_sec, "TICKET_COOLTIME");
    }

    void refresh_buttons() {
        const auto& dungeon = dungeon_mimic_mgr::instance();
        const auto& ads = ns_ad::ad_mgr::instance();
        // Needs both an empty key count and an ad that can start. With no key and no ad the normal
        // start button stays visible, but disabled.
        const bool offers_ad = !dungeon.has_key() && ads.can_start_watch(AD_INDEX);
        const bool can_sweep = util_sweep::is_sweep_enable(false);
        const bool is_all_cleared = dungeon_mimic_info_mgr::instance().is_stage_max();
        // At most one button of each pair is visible. With 0 keys, an ad ready, all floors cleared
        // and sweeping possible, the plain start button and the sweep ad button show, and the
        // other two are hidden.
        set_visible_obj(btn_start_, !offers_ad || is_all_cleared);
        set_visible_obj(btn_sweep_, !offers_ad && can_sweep);
        set_visible_obj(btn_start_ad_, offers_ad && !is_all_cleared);
        set_visible_obj(btn_sweep_ad_, offers_ad && can_sweep);

        // Reads as held over maximum, for example 3/5.
        btn_start_->set_cost_text(
            format_text("{}/{}", str_num(dungeon.key_count()), dungeon_mimic_mgr::key_count_max));
        btn_start_->set_interactable(dungeon.has_key());
        btn_sweep_->set_cost_text(str_num(dungeon.key_count()));
        btn_sweep_->set_interactable(dungeon.has_key());
        btn_start_ad_->set_cost_text(ads.str_count(AD_INDEX));
        btn_sweep_ad_->set_cost_text(ads.str_count(AD_INDEX));
        // The gray look marks that no floor is left. Whether the button is interactable still
        // depends on the key alone, because onStartClick opens the entry popup in this state too.
        if (is_all_cleared) btn_start_->body().get<button>()->set_gray(true);
    }

    void onStartClick() {
        if (!check_open()) return;
        auto& dungeon = dungeon_mimic_mgr::instance();
        const auto& progress = dungeon_mimic_info_mgr::instance();
        // The lineup also earns the bonus of sweeps, so it can still be changed once every floor is cleared.
        if (dungeon.is_play_enable(progress.stage(), true) || progress.is_stage_max()) dungeon.show_enter();
    }

    void onSweepClick() {
        // Asked without a notice, so a click while sweeping is not possible simply does nothing.
        if (!check_open() || !util_sweep::is_sweep_enable(false)) return;
        // With 3 keys the popup asks how many to use, with exactly 1 the sweep starts directly,
        // and with 0 has_goods is asked to give the notice and nothing is swept.
        if (dungeon_mimic_mgr::instance().key_count() > 1)
            ns_dungeon::dungeon_mgr::instance().show_key_use_popup(dungeon_mimic_mgr::SCENE_INDEX);
        else if (ns_goods::goods_mgr::instance().has_goods({dungeon_mimic_enum::GOODS_TYPE_KEY, 1}, true))
            sweep(1);
    }

    void onStartAdClick() { watch_ad(ad_action_type::NORMAL); }
    void onSweepAdClick() { watch_ad(ad_action_type::SWEEP); }
    void onHelpClick() { dungeon_mimic_mgr::instance().show_help(); }

    void watch_ad(ad_action_type in_action) {
        if (!check_open()) return;
        // Has to be set before the ad is shown, since onAdWatchComplete reads it to choose the
        // next step.
        ad_action_type_ = in_action;
        ns_ad::ad_mgr::instance().check_show_ad(AD_INDEX, -1, -1, false);
    }

    void onAdWatchComplete(ns_ad::ad_enum::index in_index) {
        // Completion is announced for other ads as well, and those must not start anything here.
        if (in_index != AD_INDEX) return;
        // A sweep goes ahead with one key and skips the key popup. A normal start goes through
        // onStartClick, so the usual checks run again.
        if (ad_action_type_ == ad_action_type::SWEEP)
            sweep(1);
        else
            onStartClick();
    }

    void sweep(int in_keys) {
        // A sweep that fails leaves the lobby open.
        if (util_sweep::do_sweep(in_keys)) hide();
    }

    ref<label> txt_stage_, txt_cooltime_, txt_cooltime_key_;
    ref<obj_reward_info> obj_reward_info_;
    ref<btn_buy> btn_start_, btn_start_ad_, btn_sweep_, btn_sweep_ad_;
    ad_action_type ad_action_type_ = ad_action_type::NORMAL;
};

REGISTER_COMPONENT(ns_dungeon_mimic::lobby::dungeon_mimic_lobby);

}  // namespace ns_dungeon_mimic::lobby

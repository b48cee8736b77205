/*
 * Draws the tower's lobby and turns its buttons into tries, sweeps and recoveries. Opening it
 * first takes used soldiers out of the lineup. refresh then redraws the whole popup from the saved
 * progress, while narrower events redraw just the recovery part or the countdowns. A click is
 * checked again before it acts, since the state may have moved on since the last redraw. The
 * recoveries themselves are carried out by util_recover, and the free and the paid one ask for
 * confirmation first.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_connect_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_recover.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_dungeon_vell::lobby {

// The floor, its rewards, the way in, and whichever of the three recoveries applies.
class dungeon_vell_lobby : public ns_dungeon::lobby_abstract {
  public:
    dungeon_vell_lobby() : lobby_abstract(dungeon_vell_mgr::SCENE_INDEX) {}

    void bind(binder& b) override {
        lobby_abstract::bind(b);
        b.part("txt_floor", txt_floor_);
        b.part("txt_cooltime", txt_cooltime_);
        b.part("txt_cooltime_recover", txt_cooltime_recover_);
        b.part("txt_resting", txt_resting_);
        b.part("reward_list", reward_list_);
        b.part("btn_enter", btn_start_);
        b.part("btn_recover_free", btn_recover_free_);
        b.part("btn_recover", btn_recover_);
        b.part("btn_recover_ad", btn_recover_ad_);
        b.part("txt_ad_amount", txt_ad_amount_);
        b.part("txt_ad_count", txt_ad_count_);
        // The action names are the link between the scene's buttons and these handlers, so a
        // rename has to be made on both sides.
        b.action("onStartClick", &dungeon_vell_lobby::onStartClick);
        b.action("onRecoverFreeClick", &dungeon_vell_lobby::onRecoverFreeClick);
        b.action("onRecoverClick", &dungeon_vell_lobby::onRecoverClick);
        b.action("onRecoverAdClick", &dungeon_vell_lobby::onRecoverAdClick);
        b.action("onHelpClick", &dungeon_vell_lobby::onHelpClick);
        b.action("onBagClick", &dungeon_vell_lobby::onBagClick);
    }

    void listen() override {
        lobby_abstract::listen();
        auto& tower = dungeon_vell_mgr::instance();
        // A new season changes floor, rewards and start button, so everything is redrawn. The
        // events below it touch only the recovery buttons, their texts and the countdowns.
        on(tower.event_floor_refresh, &dungeon_vell_lobby::refresh);
        on(tower.event_recover_refresh, &dungeon_vell_lobby::set_btn_recover);
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &dungeon_vell_lobby::set_btn_recover);
        on(ns_ad::ad_mgr::instance().event_watch_complete, &dungeon_vell_lobby::set_btn_recover);
        on(ns_ad::ad_mgr::instance().event_refresh, &dungeon_vell_lobby::set_btn_recover);
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &dungeon_vell_lobby::set_countdowns);
        on(reset_weekly_cooltime_mgr::instance().event_cooltime_refresh, &dungeon_vell_lobby::set_countdowns);
    }

    bool set_info(const args& in_args) override {
        // Has to run before the base class's set_info, so that whatever is drawn from the lineup
        // no longer holds soldiers who must rest.
        util_recover::remove_disabled_from_party();
        game_connect_mgr::instance().reset_weekly_refresh(false);
        return lobby_abstract::set_info(in_args);
    }

  private:
    void refresh() override {
        // Uses the capped floor, because the saved one lies above the top when all are cleared.
        // With 100 floors the saved value is then 101, while the label and the rewards show floor
        // 100.
        const int floor = dungeon_vell_info_mgr::instance().floor_using_max();
        set_text(txt_floor_, ns_stage::stage_mgr::instance().str_floor(floor));
        set_text(btn_start_,
                 lang_mgr::instance().get_text(util_sweep::is_sweep_mode() ? "SWEEP" : "CHALLENGE_DO"));
        reward_list_->make_items(dungeon_vell_mgr::make_reward(floor));
        set_btn_recover();
    }

    // The weekly timer counts down to the next season, the daily one to the next free recovery.
    void set_countdowns() {
        set_countdown(txt_cooltime_, reset_weekly_cooltime_mgr::instance().cooltime_remain_sec(),
                      "COOLTIME_RESET_DUNGEON_VELL");
        set_countdown(txt_cooltime_recover_, reset_daily_cooltime_mgr::instance().cooltime_remain_sec(),
                      "COOLTIME_RECOVER_FREE");
    }

    // Picks one recovery type and shows its button, hiding the other two. The ad texts, the number
    // of resting soldiers and the countdowns are brought up to date whichever type is offered.
    void set_btn_recover() {
        using enum dungeon_vell_enum::recover_type;
        const auto offered = util_recover::recover_type();
        set_visible_obj(btn_recover_free_, offered == FREE);
        set_visible_obj(btn_recover_, offered == GOODS);
        set_visible_obj(btn_recover_ad_, offered == AD);
        // The price is set even while this button is hidden, so it is already right when the offer
        // switches to goods.
        btn_recover_->set_info(util_recover::make_recover_cost(), true);
        // This button is a btn_buy, so its gray state is set on the button inside its body; the
        // free and ad buttons are plain buttons. All three follow is_recover_needed, the test that
        // check_recover repeats on a click.
        if (!util_recover::is_recover_needed()) btn_recover_->body().get<button>()->set_gray(true);
        for (const auto& each : {btn_recover_free_, btn_recover_ad_})
            each->set_gray(!util_recover::is_recover_needed());

        const auto& ads = ns_ad::ad_mgr::instance();
        const auto ad_rewards = ads.make_reward_list(dungeon_vell_enum::RECOVER_AD_INDEX, -1, -1);
        // The list may be invalid, and then the text is left empty instead of reading a first
        // item.
        set_text(txt_ad_amount_,
                 ad_rewards.is_valid() ? format_text("+{}", ad_rewards.items()[0].value_int()) : "");
        set_text(txt_ad_count_, ads.str_count(dungeon_vell_enum::RECOVER_AD_INDEX));
        set_text(txt_resting_, format_text(lang_mgr::instance().get_text("DUNGEON_VELL_RESTING"),
                                           dungeon_vell_info_mgr::instance().soldier_disable_list().size()));
        set_countdowns();
    }

    void onStartClick() {
        if (!check_open()) return;
        auto& tower = dungeon_vell_mgr::instance();
        // The two modes need different checks. In sweep mode the saved floor is past the top,
        // which is_play_enable refuses, so a sweep has its own test. Both are called with notices
        // on, so the player learns why nothing opens.
        const bool is_allowed = util_sweep::is_sweep_mode()
                                    ? util_sweep::is_sweep_enable(true)
                                    : tower.is_play_enable(dungeon_vell_info_mgr::instance().floor(), true);
        if (is_allowed) tower.show_enter();
    }

    void onRecoverFreeClick() {
        if (!check_recover()) return;
        confirm_recover(format_text(lang_mgr::instance().get_text("DUNGEON_VELL_RECOVER_CONFIRM_FREE"),
                                    str_recover_supply()),
                        [] { util_recover::do_recover_free(true); });
    }

    void onRecoverClick() {
        // The order decides which refusal the player sees: with nobody to recover, the price is
        // never looked at. The goods are tested here already, so a player who can't pay isn't
        // asked to confirm.
        if (!check_recover() ||
            !ns_goods::goods_mgr::instance().has_goods(util_recover::make_recover_cost(), true))
            return;
        confirm_recover(format_text(lang_mgr::instance().get_text("DUNGEON_VELL_RECOVER_CONFIRM_GOODS"),
                                    dungeon_vell_enum::RECOVER_GOODS_COST, str_recover_supply()),
                        [] {  // the day may have changed while the question was open
                            // is_recover_free_enable is asked at the moment of confirming, not
                            // when the popup opened. If a new day has brought the free recovery
                            // back, it is used and no goods are spent.
                            if (!util_recover::is_recover_free_enable())
                                util_recover::do_recover_goods(true);
                            else
                                util_recover::do_recover_free(true);
                        });
    }

    void onRecoverAdClick() {
        // Unlike the other two, this goes straight to the ad without a confirmation.
        if (check_recover()) util_recover::show_recover_ad();
    }

    void onHelpClick() { dungeon_vell_mgr::instance().show_help(); }
    void onBagClick() {
        // After the first call of a season this does nothing, so opening the bag again keeps its
        // contents.
        dungeon_vell_mgr::instance().begin_season();  // last season's items can't be sold for its coins
        ns_inventory::inventory_mgr::instance().show_inven();
    }

    bool check_recover() const {
        // refuse runs only when the tower is open but no soldier needs a recovery, and its result
        // makes the whole check fail.
        return check_open() && (util_recover::is_recover_needed() || ns_notice::refuse("RECOVER_FAIL_EMPTY"));
    }

    // Only stores the recovery in the popup; it runs later, on confirmation. A callback should
    // therefore read the current state itself and not rely on values from the time of the click.
    void confirm_recover(const std::string& in_text, std::function<void()> in_recover) {
        const std::string& title = lang_mgr::instance().get_text("DUNGEON_VELL_RECOVER");
        ns_popup::popup_mgr::instance().show_common_confirm_popup(title, in_text, *this,
                                                                  std::move(in_recover), title);
    }

    // The coins and shop level that come with a recovery, as text for the question. At the top
    // level the shop can't rise further, so the wording without a level is chosen.
    static std::string str_recover_supply() {
        const bool is_level_max = dungeon_vell_info_mgr::instance().is_shop_level_max();
        return format_text(lang_mgr::instance().get_text(is_level_max ? "DUNGEON_VELL_RECOVER_SUPPLY"
                                                                      : "DUNGEON_VELL_RECOVER_SUPPLY_LV"),
                           util_recover::calc_recover_coin());
    }

    ref<label> txt_floor_, txt_cooltime_, txt_cooltime_recover_, txt_resting_, txt_ad_amount_, txt_ad_count_;
    ref<ns_reward::reward_list> reward_list_;
    ref<button> btn_start_, btn_recover_free_, btn_recover_ad_;
    ref<btn_buy> btn_recover_;
};

REGISTER_COMPONENT(ns_dungeon_vell::lobby::dungeon_vell_lobby);

}  // namespace ns_dungeon_vell::lobby

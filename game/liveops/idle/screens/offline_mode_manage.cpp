/*
 * Shows the idle-reward popup, its rows of rates and the lobby button that opens it. Opening the
 * popup requests the elapsed time; the answer arrives through event_refresh and goes to set_sec,
 * which redraws all that depends on time. From then on update calls set_sec with one more second
 * each second. The local count serves the display and the checks before a claim, while the claim
 * itself starts with a new time request through offline_mode_connect_mgr. Until the first answer,
 * is_time_known_ stops the clock and refuses both claim buttons.
 */
#include <cmath>

#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/gauge.h"
#include "game/commerce/ads/ad_data.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/economy/rewards/screens/reward_tap_target.h"
#include "game/liveops/idle/offline_mode_connect_mgr.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/net/screens/waiting_popup.h"
#include "game/net/session/session.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_offline_mode {

// The lobby's idle-reward button.
class btn_offline_mode : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_offline_mode::onClick); }

  private:
    void onClick() {
        using namespace ns_contents_unlock;
        if (contents_unlock_mgr::instance().check_use_enable(contents_unlock_enum::index::OFFLINE_MODE, true))
            offline_mode_mgr::instance().show_manage();
    }
};

// The rate of one goods: "+1.33/m".
class list_offline_stat : public ns_reward::reward_tap_target {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("txt_value", txt_value_);
    }

    void set_info(const ns_reward::reward_data& in_rate) {
        // The tile stands for a single unit, because the rate is usually a fraction and appears in
        // the text instead.
        reward_ = {in_rate.type(), in_rate.index(), 1};
        set_img(img_pic_, ns_reward::reward_mgr::instance().get_pic(reward_));
        // Rounding to whole hundredths first lets integer division split the number: 1.333 becomes
        // 133, then 1 and 33. The padding matters for 1.05, whose remainder 5 must read 05. A rate
        // below 0.005 shows as 0.00.
        const int64_t hundredths = std::llround(static_cast<double>(in_rate.value()) * 100);
        const std::string amount = format_text("{0}.{1}", hundredths / 100, padded_text(hundredths % 100, 2));
        set_text(txt_value_, format_text("+{0}/m", util_lang::str_decimal_point(amount)));
    }

  private:
    ref<picture> img_pic_;
    ref<label> txt_value_;
};

namespace manage {

// The idle-reward popup. It counts the server's time on for display; a claim requests the time again.
class offline_mode_manage : public ns_network::waiting_popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_time", txt_time_);
        b.part("gauge_time", gauge_time_);
        b.part("reward_list", reward_list_);
        b.part("reward_empty", game_obj_reward_empty_);
        b.part("txt_empty", txt_empty_);
        b.part("btn_take", btn_take_);
        b.part("btn_ad", btn_ad_);
        b.part("txt_cooltime", txt_cooltime_);
        b.rows("stat", stat_rows_);
        b.action("onTakeClick", &offline_mode_manage::onTakeClick);
        b.action("onTakeAdClick", &offline_mode_manage::onTakeAdClick);
    }

    void listen() override {
        popup::listen();
        // The server's number replaces the local count, so any drift of that count ends here. The
        // loading display that onTakeClick put up is taken down as well.
        on(offline_mode_mgr::instance().event_refresh, [this](int64_t in_sec) {
            ns_network::session::instance().hide_loading();
            is_time_known_ = true;
            set_sec(in_sec);
        });
    }

    bool set_info(const args&) override {
        const auto& idle = offline_mode_mgr::instance();
        rates_ = idle.get_stage_reward_data_list();
        // Tested before the request below, so a popup that will not open asks the server for
        // nothing.
        if (rates_.empty() || !idle.is_unlock()) return false;
        // Refused while the lobby's own request is under way, whose response refreshes this popup, too.
        offline_mode_connect_mgr::instance().time_get(false);
        make_rate_rows();
        // Draws at once instead of waiting for the server. Before the first answer this shows the
        // loading text, an empty clock and a gray take button.
        set_sec(sec_);
        return true;
    }

    void update() override {
        if (!is_time_known_) return;
        since_tick_sec_ += clocks::real_frame_time();
        if (since_tick_sec_ < 1) return;
        // Subtracts a second instead of resetting to 0, so the excess is kept: 1.02 leaves 0.02
        // and the clock does not fall behind. After a stall of 5 seconds, the following frames
        // catch up by one second each.
        since_tick_sec_ -= 1;
        set_sec(sec_ + 1);
    }

  private:
    using goods = ns_goods::goods_enum::goods_type;
    static constexpr auto AD_INDEX_BONUS = ns_ad::ad_enum::index::OFFLINE_MODE_BONUS;
    static constexpr std::string_view CLAIM_CHECK = "offline_mode_take";

    // The same limit as in calc_minute_total, so the button turns active at 600 seconds, exactly
    // when a claim has minutes to pay. Before the server's answer sec_ is 0 and this is false.
    bool is_claimable() const { return sec_ >= offline_mode_mgr::TIME_MIN_SEC; }
    // A claim outlives the popup that began it.
    static bool is_claiming() {
        // Covers the connection check that onTakeClick starts under CLAIM_CHECK as well as the
        // time request of the claim. A claim after an ad has no such check and shows only in the
        // second test.
        return ns_network::session::instance().is_exception_type_ing(CLAIM_CHECK) ||
               offline_mode_connect_mgr::instance().is_claiming();
    }

    void make_rate_rows() {
        // Removes the rows of an earlier call, which would otherwise stay beside the new ones.
        dispose_game_obj_list(stat_items_);
        for (const ns_reward::reward_data& rate : rates_) {
            // These two get no row of their own, but they stay in rates_, so the preview still
            // shows their amounts.
            if (rate.is(goods::EQUIPMENT_HERO_LEVELUP_RANDOM) || rate.is(goods::JEWEL_BOX)) continue;
            stat_items_.push_back(stat_rows_.make<list_offline_stat>());
            stat_items_.back()->set_info(rate);
        }
    }

    // The single entry point for a new time, from the server or from the clock. sec_ must be set
    // first, because the refresh methods read it rather than take it as a parameter.
    void set_sec(int64_t in_sec) {
        sec_ = in_sec;
        set_text(txt_empty_,
                 lang_mgr::instance().get_text(is_time_known_ ? "OFFLINE_MODE_EMPTY" : "LOAD_INFO_ING"));
        refresh_time();
        refresh_preview();
        refresh_btn_ad();
        // onTakeClick tests the same condition again and tells the player the minimum time.
        btn_take_->set_gray(!is_claimable());
    }

    void refresh_time() {
        if (!is_time_known_) {
            set_text(txt_time_, "");
            return;
        }
        // The shown time stops at the cap while sec_ counts on; taking the smaller value first
        // also makes the cast to int fit. 3725 seconds read 01:02:05, and from 43200 on the clock
        // stays at 12:00:00 with the maximum mark.
        const int sec = static_cast<int>(std::min<int64_t>(sec_, offline_mode_mgr::TIME_MAX_SEC));
        std::string text = format_text("{0}:{1}:{2}", padded_text(sec / 3600, 2),
                                       padded_text(sec / 60 % 60, 2), padded_text(sec % 60, 2));
        if (sec == offline_mode_mgr::TIME_MAX_SEC)
            text += str_bracket(lang_mgr::instance().get_text("MAX_ENG"));
        set_text(txt_time_, text);
        gauge_time_->set_value(sec, offline_mode_mgr::TIME_MAX_SEC);
    }

    // The amounts change only with the minute; rebuilding the tiles more often would swallow taps on them.
    void refresh_preview() {
        const auto& idle = offline_mode_mgr::instance();
        const int minute = idle.calc_minute_total(sec_);
        // Stores the new minute and compares it with the old one in one step. The optional starts
        // empty and an empty one equals no number, so the first call builds the list even for -1.
        // Ad minutes are part of the total, so a change in them also triggers a rebuild.
        if (std::exchange(preview_minute_, minute) == minute) return;
        const bool has_rewards = reward_list_->make_items(idle.make_reward_list(sec_, rates_, false));
        set_visible_obj(reward_list_, has_rewards);
        set_visible_obj(game_obj_reward_empty_, !has_rewards);
    }

    void refresh_btn_ad() {
        const auto& ads = ns_ad::ad_mgr::instance();
        const ns_ad::ad_data* ad = ads.get_data(AD_INDEX_BONUS);
        set_visible_obj(btn_ad_, ad != nullptr);
        set_visible_obj(txt_cooltime_, ad != nullptr);
        // Without data for this ad, the button and its label are hidden and nothing below may read
        // ad.
        if (!ad) return;

        // The bonus is stored in minutes but shown in whole hours: 120 gives 2, 90 gives 1, and
        // less than an hour still shows 1.
        const int hours = std::max(ad->value / offline_mode_mgr::MINUTE_PER_HOUR, 1);
        const std::string cooltime = ads.str_cooltime_remain(AD_INDEX_BONUS, true);
        btn_ad_->set_title(format_text(lang_mgr::instance().get_text("OFFLINE_MODE_AD_BTN"), hours));
        btn_ad_->set_info(goods::AD, 1);
        btn_ad_->body().get<button>()->set_gray(!is_claimable() || !cooltime.empty() ||
                                                ads.get_count_remain(AD_INDEX_BONUS) < 1);
        // One label serves two purposes: the remaining cooldown while there is one, otherwise the
        // count of views.
        set_text(txt_cooltime_, cooltime.empty() ? ads.str_count(AD_INDEX_BONUS) : cooltime);
    }

    void onTakeClick() {
        if (!is_time_known_) {
            ns_notice::refuse("LOAD_INFO_ING");
            return;
        }
        if (!is_claimable()) {
            ns_notice::notice_mgr::instance().show_error_notice_using_str(
                format_text(lang_mgr::instance().get_text("OFFLINE_REWARD_FAIL_TIME"),
                            str_emphasis(offline_mode_mgr::TIME_MIN_MINUTE)));
            return;
        }
        auto& session = ns_network::session::instance();
        if (!session.is_online()) {
            ns_notice::refuse("DISCONNECT_DESC");
            return;
        }
        // Comes before the test for a running claim, so another tap during a claim brings the
        // loading display back without starting a second one.
        session.show_loading({.show_block = false});
        if (is_claiming()) return;
        auto& idle = offline_mode_connect_mgr::instance();
        // The callback refers to the manager and not to this popup, so it stays valid if the popup
        // is closed before it runs.
        session.check_exception(CLAIM_CHECK, {&idle, [&idle] { idle.time_get(true); }},
                                {.resend = true, .force = true});
    }

    void onTakeAdClick() {
        auto& ads = ns_ad::ad_mgr::instance();
        if (!is_time_known_ || is_claiming())  // right after a claim, that of the ad would fail
            ns_notice::refuse("LOAD_INFO_ING");
        else if (ads.get_count_remain(AD_INDEX_BONUS) > 0 &&
                 (!is_claimable() || ads.get_cooltime_remain(AD_INDEX_BONUS, true) > 0))
            ns_notice::notice_mgr::instance().show_error_notice("OFFLINE_MODE_DIRECT_COOLTIME");
        else
            ads.check_show_ad(AD_INDEX_BONUS, -1, -1, false);
    }

    offline_mode_mgr::rate_list rates_;
    bool is_time_known_ = false;  // from the server's response on
    // Not capped; refresh_time and calc_minute_total each apply the cap themselves.
    int64_t sec_ = 0;
    float since_tick_sec_ = 0;
    std::optional<int> preview_minute_;

    ref<label> txt_time_, txt_cooltime_, txt_empty_;
    ref<gauge> gauge_time_;
    ref<ns_reward::reward_list> reward_list_;
    ref<node> game_obj_reward_empty_;
    ref<button> btn_take_;
    ref<btn_buy> btn_ad_;
    row_maker stat_rows_;
    std::vector<ref<list_offline_stat>> stat_items_;
};

}  // namespace manage

}  // namespace ns_offline_mode

REGISTER_COMPONENT(ns_offline_mode::btn_offline_mode);
REGISTER_COMPONENT(ns_offline_mode::list_offline_stat);
REGISTER_COMPONENT(ns_offline_mode::manage::offline_mode_manage);

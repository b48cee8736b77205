// The screens before a run: the arena's lobby page, the lineup check and the help. Only templates name them.
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/modes/arena/ranking/ranking_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/modes/dungeons/hub/screens/dungeon_popups.h"
#include "game/net/screens/waiting_popup.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_pvp {
namespace {

// Both start buttons and the lineup check ask this, because a season can end while a screen stays
// open. It tells the player itself, so callers just return on false.
bool check_season_running() {
    if (pvp_mgr::instance().is_season_ing()) return true;
    const auto& lang = lang_mgr::instance();
    ns_popup::popup_mgr::instance().show_common_popup(lang.get_text("PVP"), lang.get_text("SEASON_END"));
    return false;
}

}  // namespace

namespace lobby {

// The player's league, score and battles of this season.
class record_brief : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_win", txt_win_);
        b.part("txt_lose", txt_lose_);
        b.part("txt_win_ratio", txt_win_ratio_);
        b.part("txt_score", txt_score_);
        b.part("league", obj_league_);
    }

    void set_info(const pvp_user_info& in_user) {
        const auto wins = static_cast<float>(in_user.win), defeats = static_cast<float>(in_user.lose);
        // Testing the wins first avoids 0 / 0 for a player without battles. With 3 wins and 1
        // defeat the ratio is 3 / 4 = 0.75.
        const float win_ratio = wins > 0 ? wins / (wins + defeats) : 0;
        set_text(txt_win_, str_num(in_user.win));
        set_text(txt_lose_, str_num(in_user.lose));
        set_text(txt_win_ratio_, str_percent_after_convert(win_ratio, {.decimals = 1}));
        set_text(txt_score_, ns_ranking::ranking_mgr::str_score(in_user.score, false));
        if (obj_league_) obj_league_->set_info(in_user.league);
    }

  private:
    ref<label> txt_win_, txt_lose_, txt_win_ratio_, txt_score_;
    ref<obj_league_with_text> obj_league_;
};

// The arena's front page. Opening it asks for the configuration; onPvpConfigGetSucc then asks for
// the record, the standards and the keys, and the events bound in listen() redraw the parts. Both
// start buttons lead through onStartClick to the lineup check, where the run begins.
class pvp_lobby : public ns_network::waiting_popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_season", txt_cooltime_season_);
        b.part("txt_keys", txt_cooltime_key_);
        b.parts("key", img_keys_);
        b.part("txt_master_cut", txt_master_cut_);
        b.part("record", record_brief_);
        b.part("btn_start", btn_start_);
        b.part("btn_start_ad", btn_start_ad_);
        b.action("onStartClick", &pvp_lobby::onStartClick);
        b.action("onStartAdClick", &pvp_lobby::onStartAdClick);
        b.action("onHelpClick", &pvp_lobby::onHelpClick);
        b.action("onRankingClick", &pvp_lobby::onRankingClick);
        b.action("onShopClick", &pvp_lobby::onShopClick);
    }

    void init() override { set_is_hide_when_click_dark_layer(false); }

    void listen() override {
        auto& arena = pvp_mgr::instance();
        on(arena.event_config_get_succ, &pvp_lobby::onPvpConfigGetSucc);
        on(arena.event_my_info_refresh, &pvp_lobby::refresh);
        on(arena.event_standard_refresh, &pvp_lobby::set_master_cut);
        on(arena.event_key_ad_end, &pvp_lobby::onKeyAdEnd);
        // The three cooltime events share one handler, so onSecond must bear being called more
        // than once for the same second.
        for (auto* tick : {&arena.event_cooltime_refresh_start, &arena.event_cooltime_refresh_end,
                           &arena.event_cooltime_refresh_shop})
            on(*tick, &pvp_lobby::onSecond);
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &pvp_lobby::refresh_keys);
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &pvp_lobby::refresh_keys);
        on(ns_ad::ad_mgr::instance().event_watch_complete, &pvp_lobby::onAdWatchComplete);
        on(game_event_mgr::instance().event_click_reset, [this] { set_did_click(false); });
    }

    // Each opening begins as not ready, even if an earlier one had its configuration. If
    // config_get accepts the request, the success event leads to onPvpConfigGetSucc; otherwise
    // that is called directly, so the page isn't left waiting.
    bool set_info(const args&) override {
        is_enable_using_server_ = false;
        game_connect_mgr::instance().reset_daily_refresh(false);
        game_connect_mgr::instance().reset_weekly_refresh(false);
        // When this is refused, a request is pending already.
        if (!pvp_connect_mgr::instance().config_get(pvp_enum::enable_send_type::REFRESH, true))
            onPvpConfigGetSucc();
        return true;
    }

    void onCloseClick() override {
        if (!did_click()) ns_battle::battle_mgr::instance().go_lobby();
    }

  private:
    static constexpr auto AD_INDEX = ns_ad::ad_enum::index::KEY_PVP;
    static constexpr float ALPHA_KEY_SPENT = 0.3f;

    // Two things are needed: the configuration of this opening and the league standards. Only the
    // first is reset by set_info, so the standards may still be there from before.
    bool is_ready() const { return is_enable_using_server_ && pvp_standard_data_mgr::instance().is_exist(); }

    // A refusal asks for the standards again, so a later click can succeed even if the first
    // response was lost. The configuration isn't asked for here.
    bool check_ready() const {
        if (is_ready()) return true;
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("LOAD_INFO_ING"));
        pvp_connect_mgr::instance().standard_get();
        return false;
    }

    void onPvpConfigGetSucc() {
        // Once both parts are there, a further success is ignored. While the standards are missing
        // it runs again and repeats the requests below.
        if (is_ready()) return;
        ns_loading::loading_helper::instance().hide_when_ready();
        is_enable_using_server_ = true;
        auto& server = pvp_connect_mgr::instance();
        server.user_record_get(game_info_mgr::instance().uid());
        server.standard_get();
        server.pvp_key_get();
        refresh();
    }

    // The record's request is not resent by itself. It is refused while one is under way.
    void onSecond() {
        set_cooltime_season();
        // A league below LEAGUE_MIN means that the record hasn't arrived; state_find_enemy makes
        // the same test before its search. The asking stops by itself once the league is known.
        if (pvp_mgr::instance().my_league() < pvp_enum::LEAGUE_MIN)
            pvp_connect_mgr::instance().user_record_get(game_info_mgr::instance().uid());
    }

    void refresh() {
        set_cooltime_season();
        if (record_brief_) record_brief_->set_info(pvp_mgr::instance().user_info_my);
        set_master_cut();
        refresh_keys();
    }

    void set_cooltime_season() { set_text(txt_cooltime_season_, pvp_mgr::str_season_cooltime(false)); }

    // The master score comes from the standards, so the label stays hidden until they are there.
    // event_standard_refresh then calls this again.
    void set_master_cut() {
        const auto* master = pvp_standard_data_mgr::instance().get_item(pvp_enum::LEAGUE_MASTER_MIN);
        set_visible_obj(txt_master_cut_, master != nullptr);
        if (master)
            set_text(txt_master_cut_, format_text(lang_mgr::instance().get_text("PVP_MASTER_CUT"),
                                                  str_emphasis(master->score)));
    }

    void refresh_keys() {
        using ns_time::time_mgr;
        const int64_t keys = ns_user::user_info_mgr::instance().key_pvp();
        const int refill_sec = static_cast<int>(reset_daily_cooltime_mgr::instance().cooltime_remain_sec());
        const std::string count =
            format_text(lang_mgr::instance().get_text("PVP_KEY_COUNT"), keys, pvp_mgr::key_count_refresh);
        const std::string refill =
            time_mgr::str_time(time_mgr::type::BRIEF_LV_1, refill_sec, "TICKET_COOLTIME");
        set_text(txt_cooltime_key_, refill.empty() ? count : count + " · " + refill);
        // With 2 keys and three pictures, the first two are opaque and the third gets alpha 0.3.
        // Keys beyond the number of pictures show only in the text.
        for (int64_t i = 0; const auto& key : img_keys_) set_alpha(key, i++ < keys ? 1 : ALPHA_KEY_SPENT);

        if (!btn_start_ || !btn_start_ad_) return;
        const auto& ads = ns_ad::ad_mgr::instance();
        // An ad is offered only when no key is left. With 0 keys and an ad available, the ad
        // button replaces the start button; with 0 keys and no ad, the start button stays, but
        // gray.
        const bool offers_ad = keys < 1 && ads.can_start_watch(AD_INDEX);
        btn_start_->set_info(pvp_mgr::make_cost_start(), true);
        btn_start_ad_->set_cost_text(ads.str_count(AD_INDEX));
        const bool is_season_over = pvp_cooltime_info_mgr::instance().is_settlement_ing();
        btn_start_->body().get<button>()->set_gray(is_season_over || keys < 1);
        btn_start_ad_->body().get<button>()->set_gray(is_season_over);
        set_visible_obj(btn_start_, !offers_ad);
        set_visible_obj(btn_start_ad_, offers_ad);
    }

    // The tests stop at the first refusal, so a click isn't answered by several messages at once.
    // The ad handlers below end here too, so a key earned by an ad passes the same tests as any
    // other.
    void onStartClick() {
        if (did_click() || !check_ready() || !check_season_running()) return;
        if (ns_goods::goods_mgr::instance().has_goods(pvp_mgr::make_cost_start(), true))
            pvp_mgr::instance().show_enter();
    }

    void onStartAdClick() {
        if (did_click() || !check_ready() || !check_season_running()) return;
        // Set before the ad opens, so the mark is already there when the ad ends and the key is
        // asked for.
        pvp_info_mgr::instance().set_ad_key_unanswered(true);
        ns_ad::ad_mgr::instance().check_show_ad(AD_INDEX, -1, -1, false);
    }

    // The index tells this ad from others that raise the same event. If pvp_key_ad() accepts the
    // request, the start waits for onKeyAdEnd, since the cost would otherwise be tested before the
    // server has answered. If it refuses, no answer will follow, so the start is tried at once.
    void onAdWatchComplete(ns_ad::ad_enum::index in_index) {
        if (in_index == AD_INDEX && !pvp_connect_mgr::instance().pvp_key_ad()) onStartClick();
    }

    // The answer can come late, when something else is in front of the lobby. The lineup check
    // must not open over that.
    void onKeyAdEnd() {
        if (pvp_mgr::instance().is_lobby_in_front()) onStartClick();
    }

    void onHelpClick() { pvp_mgr::instance().show_help(); }
    void onShopClick() { ns_shop::shop_mgr::instance().show_shop_all(ns_shop::shop_enum::category::PVP); }
    void onRankingClick() {
        auto& ranking = ns_ranking::ranking_mgr::instance();
        if (ranking.check_use_enable(true)) ranking.show_manage();
    }

    ref<label> txt_cooltime_season_, txt_cooltime_key_, txt_master_cut_;
    std::vector<ref<picture>> img_keys_;  // one for each key of a day
    ref<record_brief> record_brief_;
    ref<btn_buy> btn_start_, btn_start_ad_;
    bool is_enable_using_server_ = false;  // the configuration has arrived for this opening
};

}  // namespace lobby

namespace enter {

// Shows the arena's lineup for editing, and starts the run.
class pvp_enter : public ns_dungeon::enter_abstract {
    // The season is tested again because it may have ended while the lineup was edited. The flag
    // is set only after do_start() succeeds, so a failed start doesn't lock the button here.
    void onStartClick() override {
        if (did_click() || !check_party_not_empty() || !check_season_running()) return;
        if (pvp_mgr::instance().do_start()) set_did_click(true);  // until the scene leaves its lobby
    }
};

}  // namespace enter

namespace help {

// Seven paragraphs, each a heading and its lines: HELP_PVP_<paragraph>_<line>.
class pvp_help : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.action("onRewardInfoClick", &pvp_help::onRewardInfoClick);
    }

    bool set_info(const args&) override {
        // AD_KEYS is what remains between a refill and the maximum. With a maximum of 5 and a
        // refill of 3, it would be 2.
        constexpr int KEYS = pvp_mgr::key_count_refresh, AD_KEYS = pvp_mgr::key_count_max - KEYS;
        // Paragraphs 2 and 7 have placeholders of their own, which are filled before the
        // paragraphs go into the whole. The values must fit the placeholders in the texts of every
        // language.
        set_text(txt_desc_,
                 format_text(
                     "{0}\n\n{1}\n\n{2}\n\n{3}\n\n{4}\n\n{5}\n\n{6}", paragraph(1, 2),
                     format_text(paragraph(2, 3), str_emphasis(KEYS), str_emphasis(AD_KEYS),
                                 str_emphasis(pvp_enum::ROUND_LAST), str_emphasis(pvp_enum::HEART_DEFAULT)),
                     paragraph(3, 3), paragraph(4, 2), paragraph(5, 3), paragraph(6, 3),
                     format_text(paragraph(7, 5), str_emphasis(ns_ranking::ranking_enum::RANK_SHOW_MAX))));
        return true;
    }

  private:
    // The count includes the heading: paragraph(2, 3) gives HELP_PVP_2_1 in bold and colour, then
    // HELP_PVP_2_2 and HELP_PVP_2_3 on lines of their own. A line added to the texts shows only
    // when the count in set_info is raised too.
    static std::string paragraph(int in_number, int in_line_count) {
        const auto line = [&](int in_line) {
            return lang_mgr::instance().get_text(format_text("HELP_PVP_{}_{}", in_number, in_line));
        };
        constexpr std::string_view HEADING_COLOR = "#1D716B";
        std::string text = str_bold(str_color(line(1), HEADING_COLOR));
        for (int each = 2; each <= in_line_count; ++each) text += "\n" + line(each);
        return text;
    }

    void onRewardInfoClick() { ns_ranking::ranking_mgr::instance().show_reward_overview_pvp(); }

    ref<label> txt_desc_;
};

}  // namespace help

REGISTER_COMPONENT(ns_pvp::lobby::record_brief);
REGISTER_COMPONENT(ns_pvp::lobby::pvp_lobby);
REGISTER_COMPONENT(ns_pvp::enter::pvp_enter);
REGISTER_COMPONENT(ns_pvp::help::pvp_help);

}  // namespace ns_pvp

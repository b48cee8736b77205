// The ranking board. Only templates name these classes.
#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/tabs.h"
#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/ranking/ranking_connect_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_ranking {

// One row: of the list, or the player's own below it.
class list_rank_pvp : public ns_list_view::list_view_recycle_item<ranking_data_pvp> {
  public:
    void bind(binder& b) override {
        b.parts("medal", game_obj_medal_list_);
        b.part("txt_rank", txt_rank_);
        b.part("txt_name", txt_name_);
        b.part("txt_score", txt_score_);
        b.part("league", obj_league_);
        b.part("mine", game_obj_mine_);
        b.action("onRowClick", &list_rank_pvp::onClick);
    }

    // Fills the row from its data alone and sets each part's visibility both ways, so nothing of a
    // previously shown row remains when the item is reused.
    bool refresh(const ranking_data_pvp& in_row) override {
        list_view_recycle_item::refresh(in_row);
        // The counter starts at 1 and moves on with each medal, so rank 2 shows the second medal
        // only, and rank 4 or -1 shows none.
        for (int rank = 1; const auto& medal : game_obj_medal_list_)
            set_visible_obj(medal, in_row.rank == rank++);
        // The medal takes the number's place for the top ranks. An unknown rank counts as no
        // ranker, so its label stays visible and reads "-".
        set_visible_obj(txt_rank_, !ranking_mgr::is_ranker(in_row.rank));
        set_text(txt_rank_, ranking_mgr::str_rank(in_row.rank, true));
        set_text(txt_name_, ranking_mgr::str_name(in_row.name, in_row.uid));
        set_text(txt_score_, ranking_mgr::str_score(in_row.score, true));
        obj_league_->set_info(in_row.league);
        set_visible_obj(game_obj_mine_, game_info_mgr::instance().is_me(in_row.uid));
        return true;
    }

    // Only a master's own row shows a rank.
    void set_info(const ns_pvp::pvp_user_info& in_me) {
        const auto& game = game_info_mgr::instance();
        const bool is_master =
            ranking_mgr::get_league_group(in_me.league) == ranking_enum::LEAGUE_GROUP_MASTER;
        // The player's own row goes through the same refresh as the list's rows. Fields that
        // aren't named here keep their default of -1.
        refresh({.uid = game.uid(),
                 .name = game.nickname_view(),
                 .rank = is_master ? in_me.rank : -1,
                 .score = in_me.score,
                 .league = in_me.league});
        // Has to follow refresh, which makes the label visible again for a rank of -1.
        if (!is_master) set_visible_obj(txt_rank_, false);
    }

  private:
    void onClick() {
        // Computer players have a uid that starts with "cpu_". They get an explanation instead of
        // a profile popup.
        if (data().is_npc())
            ns_notice::notice_mgr::instance().show_tooltip(this,
                                                           lang_mgr::instance().get_text("RANKING_NPC_HELP"));
        else
            ns_profile::profile_mgr::instance().show_profile_popup(data().uid);
    }

    std::vector<ref<node>> game_obj_medal_list_;  // ranks 1 to 3
    ref<label> txt_rank_, txt_name_, txt_score_;
    ref<ns_pvp::obj_league_with_text> obj_league_;
    ref<node> game_obj_mine_;
};

namespace page {

// Gives the controller a plain name, under which it can be registered as a component and held by
// the page.
class list : public ns_list_view::list_view_recycle_controller_v<ranking_data_pvp> {};

// Two tabs, the player's league group and the masters, over a list that loads more as it is scrolled.
class ranking_page : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("tabs", tabs_);
        b.part("list", list_);
        b.part("my_rank", my_rank_);
        b.part("txt_empty", txt_empty_);
        b.part("txt_loading", txt_loading_);
        b.part("txt_settlement", txt_settlement_);
        b.action("onTabChange", &ranking_page::restart_list);
        b.action("onHelpClick", &ranking_page::onHelpClick);
    }

    void init() override { set_is_hide_when_click_dark_layer(false); }

    void listen() override {
        // Pages come back through this event and not as the result of a request, so a request's
        // return value only tells whether it was accepted.
        on(ranking_mgr::instance().event_pvp_ranking_refresh, &ranking_page::onPvpRankingRefresh);
        on(ns_pvp::pvp_mgr::instance().event_my_info_refresh, &ranking_page::set_my_rank);
        on(list_->scroll_rect()->event_moved, &ranking_page::onScrollValueChanged);
    }

    bool set_info(const args&) override {
        tabs_->show_current(TAB_NORMAL);
        // Read once on opening. The label doesn't follow a settlement that starts or ends while
        // the page is open.
        set_visible_obj(txt_settlement_, ns_pvp::pvp_cooltime_info_mgr::instance().is_settlement_ing());
        restart_list();
        return true;
    }

    // Drives the loading of the first page. need_first_page_ stays set, and the request is
    // repeated on each update, until a reset request is accepted. After that the second half asks
    // again at intervals until a page arrives, which covers a request that ended without an
    // answer.
    void update() override {
        // A new list is refused while a page of the old one is in flight, or the player's league is unknown.
        auto& server = ranking_connect_mgr::instance();
        if (need_first_page_) need_first_page_ = !server.ranking_pvp_get(0, true, league_group());
        if (did_get_first_page_ || clocks::real_time() < next_retry_) return;
        // The time is set before the request and whatever its result. With a try at second 10 and
        // no page, the next ones come at about 13 and 16.
        next_retry_ = clocks::real_time() + RETRY_SEC;
        server.ranking_pvp_get(0, false, league_group());  // refused while the first one is under way
    }

  private:
    static constexpr int TAB_NORMAL = 0, TAB_MASTER = 1;
    // The next page is requested once the vertical scroll position has fallen to this value or
    // below.
    static constexpr float SCROLL_LOAD_MORE_POS = 0.05f;
    static constexpr double RETRY_SEC = 3;

    // Evaluated anew for each request, because the player's league can become known after the page
    // has opened. Until then the normal tab yields no group and requests are refused.
    int league_group() const {
        if (tabs_->current() == TAB_MASTER) return ranking_enum::LEAGUE_GROUP_MASTER;
        return ranking_mgr::get_league_group(ns_pvp::pvp_mgr::instance().my_league());
    }

    // Empties the view and starts over for the current tab. Both flags must be set before update
    // is called, since it decides by them whether to send the request. Calling it directly saves
    // waiting for the next frame.
    void restart_list() {
        set_visible_obj(txt_empty_, false);
        set_visible_obj(txt_loading_, true);
        list_->reset();
        list_->scroll_to_top();
        set_my_rank();
        need_first_page_ = true;
        did_get_first_page_ = false;
        update();
    }

    void onScrollValueChanged(vec2 in_position) {
        // The check for an empty list protects back() below. It also leaves the first page to
        // update.
        if (in_position.y > SCROLL_LOAD_MORE_POS || list_->data_list().empty()) return;
        // Continues from the last row's position in the server's list, not from the number of
        // rows, because some rows are dropped on arrival. If positions 0 to 19 came and position 7
        // was dropped, 19 rows are held but the next start is 20. Scrolling fires this repeatedly;
        // extra calls are refused while a page is in flight or after the last one.
        ranking_connect_mgr::instance().ranking_pvp_get(list_->data_list().back().index + 1, false,
                                                        league_group());
    }

    // Appends the page to what is already listed. An empty page counts as an answer too: it ends
    // the retries for the first page.
    void onPvpRankingRefresh(const std::vector<ranking_data_pvp>& in_rows) {
        did_get_first_page_ = true;
        for (const auto& row : in_rows) list_->add_data(row);
        list_->refresh_view();
        // Tests the whole list and not the page, so the empty page that ends a filled list doesn't
        // bring up the message.
        set_visible_obj(txt_empty_, list_->data_list().empty());
        set_visible_obj(txt_loading_, false);
    }

    void set_my_rank() { my_rank_->set_info(ns_pvp::pvp_mgr::instance().user_info_my); }
    void onHelpClick() { ranking_mgr::instance().show_reward_overview_pvp(); }

    ref<tabs> tabs_;
    ref<list> list_;
    ref<list_rank_pvp> my_rank_;
    ref<label> txt_empty_, txt_loading_, txt_settlement_;
    // The first flag means that the reset request hasn't been accepted yet, the second that a
    // page, even an empty one, has arrived since the last restart.
    bool need_first_page_ = false, did_get_first_page_ = false;
    // On the clock of real_time. Starting at 0 lets the first update try at once; restart_list
    // leaves it alone.
    double next_retry_ = 0;
};

}  // namespace page

REGISTER_COMPONENT(ns_ranking::list_rank_pvp);
REGISTER_COMPONENT(ns_ranking::page::list);
REGISTER_COMPONENT(ns_ranking::page::ranking_page);

}  // namespace ns_ranking

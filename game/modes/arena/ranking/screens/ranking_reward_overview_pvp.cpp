// The list of all leagues with their rewards. Only templates name these classes.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/modes/arena/ranking/ranking_mgr.h"
#include "game/modes/arena/screens/league_badges.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "game/ui/popups/popup.h"

namespace ns_ranking {

// One league, by its number.
class list_rank_rewards_pvp : public ns_list_view::list_view_recycle_item<int> {
  public:
    void bind(binder& b) override {
        b.part("league", obj_league_);
        b.part("txt_title", txt_title_);
        b.part("txt_condition", txt_condition_);
        b.part("rewards_game", reward_list_game_);
        b.part("rewards_season", reward_list_season_);
        b.part("txt_season", txt_season_);
        b.part("mine", game_obj_mine_);
    }

    // Fills the row from the league's standard data. It gives up before changing any part if the
    // league has no data or a needed part is missing.
    bool refresh(const int& in_league) override {
        const auto* standard = ns_pvp::pvp_standard_data_mgr::instance().get_item(in_league);
        if (!standard || !obj_league_ || !reward_list_game_ || !reward_list_season_) return false;
        obj_league_->set_info(in_league);
        set_text(txt_title_, ns_pvp::pvp_mgr::str_league(in_league, false));
        set_text(txt_condition_,
                 format_text(lang_mgr::instance().get_text("SCORE_MORE"), str_num(standard->score)));
        reward_list_game_->make_items(standard->reward_data_list_game);
        reward_list_season_->make_items(standard->reward_data_list_season);
        set_text(txt_season_, str_season(*standard));
        set_visible_obj(game_obj_mine_, in_league == ns_pvp::pvp_mgr::instance().my_league());
        // The base class gets the league only after the row has been filled, and its result
        // becomes the row's.
        return list_view_recycle_item::refresh(in_league);
    }

  private:
    // What the next season starts with, and for a master league also its ranks.
    static std::string str_season(const ns_pvp::pvp_standard_data& in_standard) {
        const auto& lang = lang_mgr::instance();
        // The score is put into its own text first, then emphasized, and only then inserted into
        // the sentence about the next season.
        const std::string next =
            format_text(lang.get_text("PVP_SCORE_NEXT_HELP"),
                        str_emphasis(ranking_mgr::str_score(in_standard.score_next_season, false)));
        // Leagues below master have no rank condition, so the sentence about the score is their
        // whole text.
        if (ns_pvp::pvp_mgr::get_league_type(in_standard.league) != ns_pvp::pvp_enum::league_type::MASTER)
            return next;
        return format_text("{0} ({1})\n{2}", str_ranks(in_standard.ranks), lang.get_text("MASTER_PASS_HAVE"),
                           next);
    }

    // A range of 4 to 10 gives "4-10" and a range of 1 to 1 gives "1", each placed into the RANK
    // text. A range that was never filled in holds -1 at both ends, is invalid and gets the
    // general text instead.
    static std::string str_ranks(const rank_range& in_ranks) {
        const auto& lang = lang_mgr::instance();
        if (!in_ranks.is_valid()) return lang.get_text("TIER_ETC");
        // Binds by the order of declaration in rank_range, so swapping its two fields would swap
        // the ends here.
        const auto [first, last] = in_ranks;
        return format_text(lang.get_text("RANK"),
                           first == last ? str_num(first) : str_num(first) + "-" + str_num(last));
    }

    ref<ns_pvp::obj_league_with_text> obj_league_;
    ref<label> txt_title_, txt_condition_, txt_season_;
    ref<ns_reward::reward_list> reward_list_game_, reward_list_season_;
    ref<node> game_obj_mine_;
};

namespace reward_overview_pvp {

// Gives the controller of league numbers a plain name for registration. The rows fetch the details
// themselves by that number.
class list : public ns_list_view::list_view_recycle_controller_v<int> {};

// Shows the leagues at hand at once and requests fresh data in addition. When the standard data is
// refreshed, the list is rebuilt.
class ranking_reward_overview_pvp : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("list", list_);
    }

    void listen() override {
        on(ns_pvp::pvp_mgr::instance().event_standard_refresh, &ranking_reward_overview_pvp::make_list);
    }

    bool set_info(const args&) override {
        // Without its list the popup reports failure, and no request is sent.
        if (!list_) return false;
        // Drawn before the request, so that data from an earlier visit is visible while the answer
        // is awaited.
        make_list();
        ns_pvp::pvp_connect_mgr::instance().standard_get();
        return true;
    }

  private:
    // Opens on the league above the player's, so that the next goal is in view.
    void make_list() {
        std::vector<int> leagues;
        for (const auto& each : ns_pvp::pvp_standard_data_mgr::instance().items())
            leagues.push_back(each.league);
        // A player in league 3 gets the row of league 4. The search goes by league number, since a
        // league's place in the list needn't equal it. If there is no higher league, the list
        // opens at its top.
        const auto goal = std::ranges::find(leagues, ns_pvp::pvp_mgr::instance().my_league() + 1);
        // The index is worked out before the vector is moved away in the next step, because goal
        // and the end it is compared with belong to that vector.
        const int first_shown = goal == leagues.end() ? 0 : static_cast<int>(goal - leagues.begin());
        list_->set_data_list(std::move(leagues));
        // Scrolls after the data is set. As a refresh runs this too, it also takes the view back
        // to the goal.
        list_->scroll_to_index(first_shown);
    }

    ref<list> list_;
};

}  // namespace reward_overview_pvp

REGISTER_COMPONENT(ns_ranking::list_rank_rewards_pvp);
REGISTER_COMPONENT(ns_ranking::reward_overview_pvp::list);
REGISTER_COMPONENT(ns_ranking::reward_overview_pvp::ranking_reward_overview_pvp);

}  // namespace ns_ranking

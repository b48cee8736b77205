/*
 * Runs the popup with its two pages, daily missions and achievements. Each page turns its table
 * and the player's progress into a list of goals, and a shared base sorts them into reusable rows.
 * The popup opens a tab through one gated method, whether the request comes from its argument or
 * from a tab button. Claims made in a row return as manager events, which make the page rebuild
 * its goals.
 */
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "game/app/game_connect_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/achievement/achievement_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/liveops/mission/mission_mgr.h"
#include "game/liveops/mission/screens/list_quest_mission.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_mission::manage {

namespace {

using content = ns_contents_unlock::contents_unlock_enum::index;

// Whether a goal's shortcut leads to something that is still locked.
bool is_locked(content in_gate) {
    // Asked without a notice, because this only colours a button while the page is drawn.
    return !ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(in_gate, false);
}

bool is_move_locked(daily::mission_daily_enum::target_screen in_target) {
    using enum daily::mission_daily_enum::target_screen;
    switch (in_target) {
        case HERO_SUMMON: return is_locked(content::PICK_SOLDIER);
        case IDLE_REWARD: return is_locked(content::OFFLINE_MODE);
        case MIMIC_FOREST: return is_locked(content::DUNGEON_MIMIC);
        case BLOOD_ARENA: return is_locked(content::PVP);
        // Targets without a gate of their own, such as MAIN_DUNGEON or AD, count as open.
        default: return false;
    }
}

bool is_move_locked(ns_achievement::achievement_enum::condition in_condition) {
    using enum ns_achievement::achievement_enum::condition;
    switch (in_condition) {
        case BACKPACK_STAR_TOTAL: return is_locked(content::COLLECTION_BACKPACK_CARD);
        case TALENT_STAR_TOTAL: return is_locked(content::COLLECTION_TALENT);
        case HERO_PROMOTE_COUNT: return is_locked(content::MENU_SOLDIER);
        case GEM_FUSION_COUNT: return is_locked(content::MENU_WORKSHOP);
        case DUSKMIRE_FLOOR_MAX: return is_locked(content::DUNGEON_VELL);
        case ARENA_WIN_COUNT: return is_locked(content::PVP);
        case MIMIC_FOREST_CLEAR_COUNT: return is_locked(content::DUNGEON_MIMIC);
        // A condition that is not listed has no gate here, so its button isn't grey. A new
        // condition that leads to locked content needs a case above.
        default: return false;
    }
}

}  // namespace

// A tab page that lists goals: those with a waiting reward first, the finished ones last.
class part_goal_list : public part_abstract {
  public:
    void bind(binder& b) override { b.rows("row", rows_); }

  protected:
    using goal = list_quest_mission::contents;

    // Rows are made only while there are fewer than goals, and are reused on later calls. One pass
    // for each state then fills them, keeping the given order within a state: goals A in progress,
    // B complete, C received and D complete end up as B, D, A, C.
    void show_goals(const std::vector<goal>& in_goals) {
        using enum list_quest_mission::state;
        while (items_.size() < in_goals.size()) items_.push_back(rows_.make<list_quest_mission>());
        auto row = items_.begin();
        for (const auto look : {COMPLETE, ING, RECEIVED}) {
            for (const goal& each : in_goals) {
                // A goal has exactly one state, so the three passes together use one row for each
                // goal and the iterator stays within the rows made above.
                if (each.look() == look) (*row++)->set_info(each);
            }
        }
    }

  private:
    row_maker rows_;
    std::vector<ref<list_quest_mission>> items_;
};

// The daily page: its goals, a button that takes everything, and the time left until the reset.
// Claims and progress rebuild the whole page, while the clock event touches only the time.
class part_daily : public part_goal_list {
  public:
    void bind(binder& b) override {
        // The base binds the rows that show_goals needs.
        part_goal_list::bind(b);
        b.part("time", obj_time_);
        b.part("txt_time", txt_time_);
        b.part("btn_take_all", btn_take_all_);
        b.action("onTakeAllClick", &part_daily::onTakeAllClick);
    }

    void listen() override {
        auto& missions = daily::mission_daily_mgr::instance();
        on(missions.event_refresh, &part_daily::force_refresh);
        on(missions.event_refresh_total, &part_daily::force_refresh);
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &part_daily::refresh_time);
    }

  private:
    void refresh_contents(const args&) override {
        auto& missions = daily::mission_daily_mgr::instance();
        std::vector<goal> goals;
        for (const daily::mission_daily_data* mission : daily::local_data::instance().missions()) {
            const auto info = daily::mission_daily_info_mgr::instance().get_item(mission->id);
            // The callbacks hold the manager and a pointer to the table row, not the progress
            // copied into info, so a tap is judged on the state at that moment. The table rows
            // must stay in place for as long as the popup's rows keep these callbacks.
            goals.push_back({.id = mission->id,
                             .title = mission->name(),
                             .reward = &mission->reward_data,
                             .progress = info.progress_value,
                             .target = mission->complete_value,
                             .is_received = info.is_receive_reward,
                             .is_move_locked = is_move_locked(mission->target_screen),
                             .take = [&missions, mission] { missions.take_reward(*mission); }});
            // Left empty when there is no route, for instance for a bonus mission, and the row
            // then shows its in-progress mark instead of a button.
            if (missions.has_move_route(*mission))
                goals.back().move = [&missions, mission] { missions.move(*mission); };
        }
        show_goals(goals);
        // Grey follows the same test that the claims use, covering steps of the total gauge as
        // well as the missions listed here.
        btn_take_all_->set_gray(!missions.is_take_enable_any());
        refresh_time();
        // Tied to the first refresh, so that the refreshes which events bring later don't repeat
        // the request.
        if (is_first_refresh()) game_connect_mgr::instance().reset_daily_refresh(false);
    }

    void refresh_time() {
        const int remain_sec = reset_daily_cooltime_mgr::instance().cooltime_remain_sec_view();
        set_text(txt_time_,
                 ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, remain_sec, "RESET_COOLTIME"));
        // Zero or less hides the timer; the next cooltime event runs this again and can bring it
        // back.
        set_visible_obj(obj_time_, remain_sec > 0);  // not while the new day is asked for
    }

    void onTakeAllClick() { daily::mission_daily_mgr::instance().take_reward_all(); }

    ref<node> obj_time_;
    ref<label> txt_time_;
    ref<button> btn_take_all_;
};

// The achievement page: one goal for each achievement, showing the level the player is working on.
class part_achievement : public part_goal_list {
  public:
    void listen() override {
        on(ns_achievement::achievement_mgr::instance().event_refresh, &part_achievement::force_refresh);
    }

  private:
    void refresh_contents(const args&) override {
        using namespace ns_achievement;
        std::vector<goal> goals;
        for (const achievement_data& each : local_data::instance().achievements()) {
            const achievement_info info = achievement_info_mgr::instance().get_item(each.id);
            // When there is no current level, the last one supplies the title, reward and target,
            // so a finished achievement still has something to show. The callbacks below keep this
            // pointer, so it has to outlive this call.
            const achievement_detail_data* level =
                info.detail_data() ? info.detail_data() : &each.last_detail_data();
            // A move is given for each achievement, so an unfinished one shows the button, grey if
            // its place is locked, and not the in-progress mark. The claim goes by the level's id,
            // while the row is named after the achievement's.
            goals.push_back({.id = each.id,
                             .title = level->str_desc(),
                             .reward = &level->reward_data,
                             .progress = info.progress_value,
                             .target = level->complete_value,
                             .is_received = info.did_complete(),
                             .is_move_locked = is_move_locked(level->condition),
                             .take = [level] { achievement_mgr::instance().take_reward(level->id); },
                             .move = [level] { achievement_mgr::instance().move(level->condition); }});
        }
        show_goals(goals);
    }
};

// The popup of daily missions and achievements.
class mission_manage : public ns_popup::popup {
  public:
    using type = mission_enum::type;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("tab_list", tab_list_);
        b.part("pages", pages_);
    }

    void init() override {
        // The tab buttons call show_tab and don't switch pages themselves, so a tap passes the
        // same gate as opening the popup.
        parts_.add_tab(
            type::DAILY, tab_list_.get(), "tabDaily", *this, [this] { show_tab(type::DAILY); },
            "@MISSION_DAILY");
        parts_.add_tab(
            type::ACHIEVEMENT, tab_list_.get(), "tabAchievement", *this,
            [this] { show_tab(type::ACHIEVEMENT); }, "@ACHIEVEMENT");
        parts_.add_part(type::DAILY, pages_.get(), "partDaily");
        parts_.add_part(type::ACHIEVEMENT, pages_.get(), "partAchievement");
    }

    // Argument: the tab; NONE for the first that is open.
    bool set_info(const args& in_args) override {
        // With daily locked this falls back to achievements without checking them; show_tab does
        // that below and gives the notice if they are locked too.
        const type first_open =
            mission_mgr::check_unlock(type::DAILY, false) ? type::DAILY : type::ACHIEVEMENT;
        // A missing argument is treated like NONE.
        const type requested = convert_to_type(in_args, 0, type::NONE);
        return show_tab(requested == type::NONE ? first_open : requested);
    }

  private:
    bool show_tab(type in_type) {
        // The gate comes before set_type, so a refused tab leaves the current page as it was.
        if (!mission_mgr::check_unlock(in_type, true)) return false;
        parts_.set_type(in_type);
        // Runs even when the tab is already the current one, so asking for it again still brings
        // its contents up to date.
        parts_.refresh_current_part();
        return true;
    }

    ref<node> tab_list_, pages_;
    part_base<type> parts_;
};

}  // namespace ns_mission::manage

REGISTER_COMPONENT(ns_mission::manage::part_daily);
REGISTER_COMPONENT(ns_mission::manage::part_achievement);
REGISTER_COMPONENT(ns_mission::manage::mission_manage);

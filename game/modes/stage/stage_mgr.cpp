/*
 * Answers questions about stages and chapters by combining the static tables with the saved run in
 * stage_info_mgr, and opens the popups of the stage run. A stage number is first turned into its
 * row, and the row's id then leads to the maze floors. The tutorial, unlock and chapter checks
 * build on those lookups. The food offer is the main state kept here: a request flag waits until
 * the party is free, food is still missing and an ad is available.
 */
#include "game/modes/stage/stage_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_data_result.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/modes/stage/steps/util_chest.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_stage::stage_mgr)

namespace ns_stage {

namespace {

using content_index = ns_contents_unlock::contents_unlock_enum::index;
using popup_index = ns_popup::popup_enum::index;
using tutorial_index = ns_tutorial::tutorial_enum::index;

// A story left at NONE means that the chapter has none, as for the fifth entry below.
struct chapter_info {
    const char* title_key;
    tutorial_index boss_clear_story = tutorial_index::NONE;
    tutorial_index end_story = tutorial_index::NONE;
};

constexpr chapter_info CHAPTERS[] = {
    {"CHAPTER_TITLE_1", tutorial_index::STAGE_BOSS_KALLIOS_CLEAR, tutorial_index::CHAPTER_1_END_STORY},
    {"CHAPTER_TITLE_2", tutorial_index::STAGE_BOSS_MORG_CLEAR, tutorial_index::CHAPTER_2_END_STORY},
    {"CHAPTER_TITLE_3", tutorial_index::STAGE_BOSS_AS_CLEAR, tutorial_index::CHAPTER_3_END_STORY},
    {"CHAPTER_TITLE_4", tutorial_index::STAGE_BOSS_KARNOS_CLEAR, tutorial_index::CHAPTER_4_END_STORY},
    {"CHAPTER_TITLE_1"}};

// Chapters count from 1 and the array from 0, so chapter 2 reads entry 1. Chapter 0 or 6 gets an
// empty title key and no stories, which spares callers a range check.
chapter_info find_chapter_info(int in_chapter) {
    return in_chapter >= 1 && in_chapter <= std::ssize(CHAPTERS) ? CHAPTERS[in_chapter - 1]
                                                                 : chapter_info{""};
}

stage_info_mgr& run_record() { return stage_info_mgr::instance(); }

// The first stages double as a tutorial until they are cleared, except in a store review.
bool is_tutorial_stage_open(int in_stage) {
    // The comparison also holds for stages after the first uncleared one. With last_stage at 1
    // both stage 1 and stage 2 count as open; at 2 only stage 2 does, and at 3 neither.
    return !game_info_mgr::instance().is_judge_version() && run_record().last_stage() <= in_stage;
}

bool show_stage_popup(popup_index in_index, args in_args = {}) {
    return ns_popup::popup_mgr::instance().show(in_index, std::move(in_args));
}

}  // namespace

void stage_mgr::init() {
    // The victor belongs to the player who lost that run, so it must not carry over to the next
    // player.
    on(game_event_mgr::instance().event_player_change, [this] { monster_index_last_victor = -1; });
}

const stage_data* stage_mgr::get_data(int in_stage) const {
    return local_data::instance().get_data_using_stage(in_stage);
}

int stage_mgr::get_id(int in_stage) const {
    const stage_data* row = get_data(in_stage);
    return row ? row->id : -1;
}

const stage_data_maze* stage_mgr::get_maze_data(int in_stage, int in_floor) const {
    // An unknown stage has the id -1. The maze index takes only ids above 0, so the lookup then
    // ends in null without a check here.
    return local_data_maze::instance().get_data_using_id(get_id(in_stage), in_floor);
}

// The boss floor is the highest floor number listed for the stage's id. util_floor_list_make also
// uses it as the length of the stage.
int stage_mgr::find_floor_boss(int in_stage) const {
    const stage_data_maze* last = local_data_maze::instance().get_data_floor_last(get_id(in_stage));
    return last ? last->floor : -1;
}

// Floor 1 gives a factor of exactly 1 and floor 3 gives 1 plus twice COIN_BONUS_PER_FLOOR. A floor
// below 1 gives 0, which makes a chest there worth nothing.
float stage_mgr::calc_bonus_floor(int in_floor) {
    if (in_floor < 1) return 0;
    const float bonus = stage_enum::COIN_BONUS_PER_FLOOR * (in_floor - 1);
    return 1 + bonus;
}

const stage_data* stage_mgr::find_data_stage_last_in_chapter(int in_chapter) const {
    return local_data::instance().get_data_last_in_chapter(in_chapter);
}

bool stage_mgr::is_stage_last_in_chapter(int in_stage) const {
    const stage_data* row = get_data(in_stage);
    // Comparing pointers works because both indexes point into the same table and keep the first
    // of two equal stages in a chapter.
    return row && row == find_data_stage_last_in_chapter(row->chapter);
}

std::vector<int> stage_mgr::make_chapter_list() const { return local_data::instance().make_chapter_list(); }

// Looks at the chapter's highest stage alone, and an unknown chapter counts as not cleared.
bool stage_mgr::did_clear_chapter(int in_chapter) const {
    const stage_data* last = find_data_stage_last_in_chapter(in_chapter);
    return last && run_record().did_clear(last->stage);
}

bool stage_mgr::did_clear() const { return run_record().did_clear(get_stage_max()); }

int stage_mgr::get_stage_max() const { return local_data::instance().get_stage_max(); }

int stage_mgr::get_stage_last_playable() const { return clamp_stage_beta(run_record().last_stage()); }

// If chapter CHAPTER_MAX_BETA ended at stage 20, stage 23 would become 20 and stage 7 would stay.
// When the table has no such chapter, the number passes through unchanged.
int stage_mgr::clamp_stage_beta(int in_stage) const {
    const stage_data* last = find_data_stage_last_in_chapter(CHAPTER_MAX_BETA);
    return last ? std::min(in_stage, last->stage) : in_stage;
}

std::string stage_mgr::str_chapter_title(int in_chapter) const {
    return lang_mgr::instance().get_text(find_chapter_info(in_chapter).title_key);
}

std::string stage_mgr::str_floor(int in_floor) const {
    if (in_floor < 1) return {};
    return format_text(lang_mgr::instance().get_text("FLOOR_BRIEF"), str_num(in_floor));
}

std::string stage_mgr::str_chapter_stage_brief(int in_stage) const {
    const stage_data* row = get_data(in_stage);
    return row ? str_num(row->chapter) + "-" + str_num(row->stage_in_chapter) : "";
}

std::string stage_mgr::str_chapter_stage(int in_stage, int in_floor) const {
    const stage_data* row = get_data(in_stage);
    // The title and the number need a real chapter and a position in it, so a row without them
    // gives no text at all.
    if (!row || row->chapter < 1 || row->stage_in_chapter < 1) return {};
    const std::string text = str_chapter_title(row->chapter) + "-" + str_num(row->stage_in_chapter);
    return in_floor < 1 ? text : text + " " + str_floor(in_floor);
}

std::string stage_mgr::str_chapter_stage_lobby(int in_stage, int in_floor) const {
    const stage_data* row = get_data(in_stage);
    if (!row || row->chapter < 1 || row->stage_in_chapter < 1) return {};
    const std::string text = str_chapter_title(row->chapter) + "\n" + str_chapter_stage_brief(in_stage);
    return in_floor < 1 ? text : text + " " + str_floor(in_floor);
}

bool stage_mgr::is_stage_1_tuto_ing() const { return is_tutorial_stage_open(1); }

bool stage_mgr::is_stage_2_tuto_ing() const { return is_tutorial_stage_open(2); }

bool stage_mgr::is_stage_1_tuto_ing_current() const {
    return is_stage_1_tuto_ing_current(run_record().current_stage());
}

bool stage_mgr::is_stage_1_tuto_ing_current(int in_stage) const {
    return in_stage == 1 && is_stage_1_tuto_ing();
}

bool stage_mgr::is_stage_1_tuto_ing_1f_current() const {
    return is_stage_1_tuto_ing_1f_current(run_record().current_stage(), run_record().current_floor());
}

// The floor and stage are compared before the saved progress is read, so other positions are
// settled by the arguments alone.
bool stage_mgr::is_stage_1_tuto_ing_1f_current(int in_stage, int in_floor) const {
    return in_floor == stage_enum::FLOOR_START && is_stage_1_tuto_ing_current(in_stage);
}

bool stage_mgr::is_stage_1_2f_current() const {
    return run_record().current_stage() == 1 &&
           run_record().current_floor() == stage_enum::FLOOR_TUTO_ROTATION;
}

bool stage_mgr::is_stage_1_3f_current() const {
    return run_record().current_stage() == 1 &&
           run_record().current_floor() == stage_enum::FLOOR_TUTO_COMPOSE;
}

// Uses the position of the run in progress, so it has to be asked before the run moves on. A
// chapter without a boss story also gives NONE.
tutorial_index stage_mgr::find_tuto_index_stage_boss_clear() const {
    if (!run_record().is_current_pos_chapter_boss()) return tutorial_index::NONE;
    return find_chapter_info(run_record().current_chapter()).boss_clear_story;
}

tutorial_index stage_mgr::find_tuto_index_story_after_result(int in_stage) const {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game() || !is_stage_last_in_chapter(in_stage))
        return tutorial_index::NONE;
    // The row can be read unchecked: is_stage_last_in_chapter was true, and that needs an existing
    // row. Keep that check first.
    return find_chapter_info(get_data(in_stage)->chapter).end_story;
}

// One sign of progress is enough to end this state: a daily mission count above 0, a purchase, a
// first uncleared stage above 1, or a quest that is complete or past the first index.
bool stage_mgr::is_newbie() const {
    if (ns_mission::daily::mission_daily_info_mgr::instance().record_take_count() > 0) return false;
    if (ns_record::record_info_mgr::instance().did_buy_iap()) return false;
    const auto& quests = ns_quest::quest_info_mgr::instance();
    return run_record().last_stage() <= 1 && quests.current_index() < 1 &&
           quests.current_state() != ns_quest::quest_enum::state::COMPLETE;
}

// The common gate behind the object checks below. NONE and stages below 1 are turned down here,
// before the unlock manager is asked about the given stage.
bool stage_mgr::is_maze_obj_enable_gimmick(content_index in_index, int in_stage) const {
    if (in_index == content_index::NONE || in_stage < 1) return false;
    return ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(in_index, false, in_stage);
}

bool stage_mgr::is_maze_obj_enable_trap(int in_stage) const {
    return is_maze_obj_enable_gimmick(content_index::GIMMICK_TRAP, in_stage);
}

// The start floor stays free of mimics even when the unlock allows them.
bool stage_mgr::is_maze_obj_enable_mimic(int in_stage, int in_floor) const {
    return in_floor != stage_enum::FLOOR_START &&
           is_maze_obj_enable_gimmick(content_index::GIMMICK_MIMIC, in_stage);
}

bool stage_mgr::is_maze_obj_enable_shrine(int in_stage, int in_floor) const {
    // The last floor of stage 1 has its shrine regardless of the unlock. With 5 floors in stage 1,
    // floor 5 passes here while floors 1 to 4 depend on the unlock.
    const bool is_first_boss_floor = in_stage == 1 && in_floor == find_floor_boss(in_stage);
    return is_first_boss_floor || is_maze_obj_enable_gimmick(content_index::GIMMICK_SAGE, in_stage);
}

bool stage_mgr::is_maze_obj_enable_blessing(int in_stage) const {
    return is_maze_obj_enable_gimmick(content_index::GIMMICK_BLESSING, in_stage);
}

bool stage_mgr::is_maze_obj_enable_fate(int in_stage) const {
    return is_maze_obj_enable_gimmick(content_index::GIMMICK_FATE, in_stage);
}

bool stage_mgr::is_maze_obj_enable_merchant(int in_stage) const {
    return is_maze_obj_enable_gimmick(content_index::GIMMICK_MERCHANT, in_stage);
}

// Open stairs come before the chest, so the exit's reward is tried only while the next floor is
// closed. False means that neither was possible or that the chosen step failed.
bool stage_mgr::do_action_exit_after_battle() {
    if (run_record().is_next_floor_enable_anywhere()) return check_go_upstair();
    if (!run_record().is_current_pos_exit_reward_enable()) return false;
    return util_chest::do_take_using_exit(run_record().current_pos_maze_obj());
}

// True means that a popup was opened, not that the party has moved. With 3 objects unexplored the
// player is asked first and told the number; with 0 the stairs popup opens at once.
bool stage_mgr::check_go_upstair() {
    if (!run_record().is_next_floor_enable_anywhere()) return false;
    const int unexplored = run_record().count_unexplored_maze_obj();
    if (unexplored == 0) return show_go_upstair_popup();

    const auto& lang = lang_mgr::instance();
    return ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("NEXT_FLOOR"),
        format_text(lang.get_text("STAGE_GO_UPSTAIR_CONFIRM_DESC"), str_emphasis(unexplored)), *this,
        [this] { show_go_upstair_popup(); }, lang.get_text("STAGE_GO_UPSTAIR"));
}

// The ad's table value wins when it is at least 1. A missing row or a smaller value falls back to
// FOOD_ADD_HELP, so the result does not depend on the table being filled in.
int stage_mgr::calc_food_help_value() const {
    const ns_ad::ad_data* ad = ns_ad::ad_mgr::instance().get_data(ns_ad::ad_enum::index::STAGE_FOOD_HELP);
    return ad && ad->value >= 1 ? ad->value : stage_enum::FOOD_ADD_HELP;
}

bool stage_mgr::take_ad_food(int in_value) {
    // The did_use_food_help flag is both tested and set here, so a second call before it is reset
    // adds nothing. The amount is added to the food at hand and does not replace it.
    auto& run = run_record();
    if (in_value < 1 || !ns_scene::scene_mgr::instance().is_current_scene_game() || run.did_use_food_help())
        return false;

    run.set_did_use_food_help(true);
    run.set_food(run.food() + in_value);
    ns_popup::popup_mgr::instance().hide(popup_index::STAGE_FOOD_HELP);
    return true;
}

// The member flag only records that the offer was asked for. The run is checked again on each
// call, so food gained in the meantime, a finished run or a used offer cancels it.
bool stage_mgr::need_show_food_help_popup() const {
    const auto& run = run_record();
    return need_show_food_help_popup_ && run.has_stage_active() && run.food() == 0 &&
           !run.did_use_food_help();
}

bool stage_mgr::is_food_help_due() const {
    return need_show_food_help_popup() &&
           ns_ad::ad_mgr::instance().can_start_watch(ns_ad::ad_enum::index::STAGE_FOOD_HELP);
}

bool stage_mgr::check_show_food_help_popup() {
    // An event or a reward asks again when it ends.
    const auto& maze = ns_maze::maze_mgr::instance();
    // Returning here leaves the request flag as it was, so an offer blocked by a moving party, a
    // reward display or a pending relic choice is not lost.
    if (maze.party() != ns_maze::party_state::FREE || maze.is_reward_battle_showing() ||
        !run_record().is_current_pos_move_enable() ||
        ns_maze_obj::adventure_item::adventure_item_mgr::instance().is_select_pending())
        return false;
    // Must be computed before the next assignment, since is_food_help_due reads the flag that the
    // assignment changes.
    const bool is_due = is_food_help_due();
    // While no ad can be watched, the offer waits: the connection or the server's time may be back soon.
    need_show_food_help_popup_ = need_show_food_help_popup() && !is_due;
    return is_due && show_stage_popup(popup_index::STAGE_FOOD_HELP);
}

bool stage_mgr::show_select() { return show_stage_popup(popup_index::STAGE_SELECT); }

bool stage_mgr::show_escape_confirm() {
    // The battle check comes first, so during a battle no popup is opened and the caller gets
    // false.
    return !ns_battle::battle_info_mgr::instance().is_battle_ing() &&
           show_stage_popup(popup_index::STAGE_ESCAPE_CONFIRM);
}

bool stage_mgr::show_result(const stage_data_result& in_result) {
    // Every result other than CLEAR uses the losing popup. The result itself travels along as the
    // popup's argument.
    const bool is_clear = in_result.result == ns_battle::battle_enum::result::CLEAR;
    return show_stage_popup(is_clear ? popup_index::STAGE_RESULT : popup_index::STAGE_RESULT_LOSE,
                            {in_result});
}

bool stage_mgr::show_tip() { return show_stage_popup(popup_index::STAGE_TIP); }

bool stage_mgr::show_rest_confirm() { return show_stage_popup(popup_index::STAGE_REST_CONFIRM); }

bool stage_mgr::show_go_upstair_popup() { return show_stage_popup(popup_index::STAGE_GO_UPSTAIR); }

bool stage_mgr::show_story(int in_chapter) {
    return show_stage_popup(popup_index::STAGE_STORY, {in_chapter});
}

}  // namespace ns_stage

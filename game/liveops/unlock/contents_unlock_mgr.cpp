/*
 * Decides whether contents are open and announces those that have just opened. check_use_enable
 * finds the rule, tests its parents first, then compares progress with the needed value and, if
 * asked, explains the lock. The check_unlock_using_* calls run that same test twice for each rule
 * of their condition, with the value before and after a rise, and queue a popup where the answer
 * changed. Since nothing is stored, callers must pass the correct previous value.
 */
#include "game/liveops/unlock/contents_unlock_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_contents_unlock::contents_unlock_mgr)

namespace ns_contents_unlock {

namespace {

using condition = contents_unlock_enum::condition;

// Gives the live value that a condition is measured by. ALWAYS has none and gets 0, which
// is_condition_met ignores.
int find_progress(condition in_condition) {
    switch (in_condition) {
        case condition::STAGE_CLEAR:
        case condition::STAGE_REACH: return ns_stage::stage_info_mgr::instance().last_stage();
        case condition::QUEST: return ns_quest::quest_info_mgr::instance().current_index();
        case condition::SUMMON_COUNT:
            return ns_pick::pick_info_mgr::instance().get_pick_count_total(
                ns_pick::pick_enum::main_type::SOLDIER);
        default: return 0;
    }
}

bool is_condition_met(const contents_unlock_data& in_data, int in_progress) {
    if (in_data.condition == condition::ALWAYS) return true;
    // Clearing a stage means having gone past it: with a value of 10, progress 10 is still closed
    // and 11 opens. STAGE_REACH falls to the line below and opens at 10.
    if (in_data.condition == condition::STAGE_CLEAR) return in_progress > in_data.condition_value;
    return in_progress >= in_data.condition_value;
}

bool is_stage_condition(condition in_condition) {
    return in_condition == condition::STAGE_CLEAR || in_condition == condition::STAGE_REACH;
}

// Soldiers, maze objects and shop pools simply start to appear.
bool opens_silently(const contents_unlock_data& in_data) {
    using enum contents_unlock_enum::category;
    // check_unlock skips these categories, so they open through check_use_enable without a popup.
    return in_data.category == HERO || in_data.category == GIMMICK || in_data.category == DUNGEON_POOL;
}

std::string str_progress(condition in_condition, int in_value) {
    // Stage values appear in chapter and stage form, quest indices and draw counts as plain
    // numbers.
    return is_stage_condition(in_condition)
               ? ns_stage::stage_mgr::instance().str_chapter_stage_brief(in_value)
               : str_num(in_value);
}

// Fills a text's {0} with the value that is needed and its {1} with the current one.
std::string str_requirement(std::string_view in_key, const contents_unlock_data& in_data, int in_progress) {
    return format_text(lang_mgr::instance().get_text(in_key),
                       str_emphasis(str_progress(in_data.condition, in_data.condition_value)),
                       str_progress(in_data.condition, in_progress));
}

}  // namespace

const contents_unlock_data* contents_unlock_mgr::get_data(index in_index) const {
    return local_data::instance().get_data(in_index);
}

const contents_unlock_data* contents_unlock_mgr::get_data_using_list_index(int in_data_index) const {
    return local_data::instance().get_data_using_list_index(in_data_index);
}

bool contents_unlock_mgr::check_use_enable(index in_index, bool in_need_notice, int in_value_current) {
    return check_use_enable(get_data(in_index), in_need_notice, in_value_current, 0);
}

// Walks up the parents by recursion. A parent gets -1 and so is tested against live progress, even
// when the caller gave a value for the content itself. A closed parent ends the check and gives
// its own notice, so the player sees one reason, not two.
bool contents_unlock_mgr::check_use_enable(const contents_unlock_data* in_data, bool in_need_notice,
                                           int in_value_current, int in_depth) {
    const auto& game = game_info_mgr::instance();
    // Comes before every other test, so this mode also opens contents that are never open or have
    // no row.
    if (game.is_judge_version()) return true;
    if (game.is_error()) return false;
    // Without a usable row a silent check answers closed. When a notice is wanted, refuse()
    // supplies both the notice and the result.
    if (!in_data || !in_data->is_valid()) return in_need_notice && ns_notice::refuse();

    // A content that is never open skips its parents, so its notice says "COMING_SOON" rather than
    // naming a parent's condition that would not help. Parents are looked up at depths 0 to 3.
    if (!in_data->is_never_open && in_depth < contents_unlock_enum::PARENT_DEPTH_MAX) {
        const contents_unlock_data* parent = get_data(in_data->parent_index);
        if (parent && !check_use_enable(parent, in_need_notice, -1, in_depth + 1)) return false;
    }

    // 0 is a real value here; only a negative one asks for live progress.
    const int progress = in_value_current >= 0 ? in_value_current : find_progress(in_data->condition);
    if (!in_data->is_never_open && is_condition_met(*in_data, progress)) return true;
    if (in_need_notice) show_lock_notice(*in_data, progress);
    return false;
}

void contents_unlock_mgr::show_lock_notice(const contents_unlock_data& in_data, int in_value_current) const {
    // The order matters: never open wins over the kind of condition. The last key is left for
    // SUMMON_COUNT, as an ALWAYS rule that may open is met before a notice is needed.
    const char* key = in_data.is_never_open                   ? "COMING_SOON"
                      : is_stage_condition(in_data.condition) ? "ENTER_FAIL_STAGE_CLEAR2"
                      : in_data.condition == condition::QUEST ? "ENTER_FAIL_QUEST"
                                                              : "ENTER_FAIL_SUMMON_COUNT";
    ns_popup::popup_mgr::instance().show_common_popup(str_contents_name(in_data.index),
                                                      str_requirement(key, in_data, in_value_current));
}

std::string contents_unlock_mgr::str_condition(index in_index) const {
    const contents_unlock_data* data = get_data(in_index);
    if (!data) return {};
    if (data->is_never_open) return lang_mgr::instance().get_text("COMING_SOON");
    // Covers ALWAYS rules left at -1 and rows without a usable value, which have nothing to print.
    if (data->condition_value < 1) return {};

    const int progress = find_progress(data->condition);
    if (is_stage_condition(data->condition)) return str_requirement("LOCK_CONDITION_STAGE", *data, progress);
    if (data->condition == condition::SUMMON_COUNT)
        return str_requirement("ENTER_FAIL_SUMMON_COUNT", *data, progress);
    // A quest condition gets no lock label, though a tap with notice still explains it through
    // show_lock_notice.
    return {};
}

// A change of stage can satisfy both stage conditions, so both are checked in one pass.
bool contents_unlock_mgr::check_unlock_using_stage(int in_value, int in_value_prev) {
    return check_unlock({condition::STAGE_CLEAR, condition::STAGE_REACH}, in_value, in_value_prev);
}

bool contents_unlock_mgr::check_unlock_using_quest(int in_value, int in_value_prev) {
    return check_unlock({condition::QUEST}, in_value, in_value_prev);
}

bool contents_unlock_mgr::check_unlock_using_summon_count(int in_value, int in_value_prev) {
    return check_unlock({condition::SUMMON_COUNT}, in_value, in_value_prev);
}

bool contents_unlock_mgr::check_unlock(std::initializer_list<condition> in_conditions, int in_value,
                                       int in_value_prev) {
    bool did_queue = false;
    // The position is the row's place in the table. It travels with the queued popup, which finds
    // the rule again by get_data_using_list_index.
    for (int position : local_data::instance().index_list()) {
        const contents_unlock_data& data = *get_data_using_list_index(position);
        if (in_value < 1 || std::ranges::count(in_conditions, data.condition) == 0 || opens_silently(data))
            continue;
        // A previous value of -1 must become 0. Left negative, it would make the check use live
        // progress, which has already risen, and the content would seem to have been open before.
        if (!did_just_open(data, in_value, std::max(0, in_value_prev))) continue;
        // The call is on the right of |=, so it runs for each content that opened, even after one
        // was queued.
        did_queue |= ns_popup::popup_reserve_mgr::instance().add_data(
            ns_popup::reserve_data_contents_unlock(position));
    }
    event_unlock_succ.raise();
    return did_queue;
}

// A content that opens at the same moment as its parent does not count: the parent's popup stands for both.
bool contents_unlock_mgr::did_just_open(const contents_unlock_data& in_data, int in_value,
                                        int in_value_prev) {
    const contents_unlock_data* parent = get_data(in_data.parent_index);
    if (parent && parent->condition == in_data.condition &&
        parent->condition_value == in_data.condition_value)
        return false;
    // Closed before and open now. For STAGE_REACH with value 10, a rise from 9 to 10 counts; a
    // rise from 10 to 11 does not, since it was open at 10. The parents are tested against live
    // progress both times, so a parent that is still closed blocks the announcement.
    return !check_use_enable(&in_data, false, in_value_prev, 0) &&
           check_use_enable(&in_data, false, in_value, 0);
}

bool contents_unlock_mgr::show_unlock_popup(int in_data_index) {
    // A negative position is turned away before the popup manager is asked.
    return in_data_index >= 0 && ns_popup::popup_mgr::instance().show(
                                     ns_popup::popup_enum::index::CONTENTS_UNLOCK, {in_data_index});
}

}  // namespace ns_contents_unlock

/*
 * Holds the player's place in the quest chain as a row index and a count, and turns reports from
 * features into progress. add_count accepts a report only while the current quest is ING; once the
 * count is reached the quest is COMPLETE and takes nothing more until next_quest moves on. Each
 * step also asks quest_mgr whether the quest can be finished early, and that answer comes back
 * through add_count.
 */
#include "game/liveops/quest/quest_info_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/quest/quest_data.h"
#include "game/liveops/quest/quest_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/save/saved_counts.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_quest::quest_info_mgr)

namespace ns_quest {

void quest_info_mgr::saved_data::fields(archive& a) {
    a("current_index", current_index);
    a("current_count", current_count);
    a("current_id", current_id);
}

quest_info_mgr::saved_data quest_info_mgr::make_save_data() const {
    const quest_data* quest = current_data();
    return {index_, count_, quest ? quest->id : ""};
}

bool quest_info_mgr::load_from_save_data(saved_data in_data) {
    ns_save_data::limit_counts(in_data.current_index, in_data.current_count);
    const int index_of_id = local_data::instance().get_index(in_data.current_id);
    // If the quest was saved at index 4 and its id now stands at row 6, the player resumes at 6.
    // An id that isn't found leaves the saved index in use.
    index_ = index_of_id >= 0 ? index_of_id : in_data.current_index;
    count_ = in_data.current_count;
    if (index_ < 0) init();
    // The row may have no valid reward in the present table, even if the player had stopped on it.
    skip_pending();
    // Without the table there is no telling whether the chain has ended.
    if (!current_data() && local_data::instance().item_count() > 0) count_ = 0;
    return true;
}

const quest_data* quest_info_mgr::current_data() const {
    return local_data::instance().get_data_using_list_index(index_);
}

// Worked out on each call instead of saved, so a changed condition_value applies to a running
// quest: a saved count of 5 is COMPLETE once the goal is 5.
quest_enum::state quest_info_mgr::current_state() const {
    const quest_data* quest = current_data();
    if (!quest) return quest_enum::state::NONE;
    return count_ >= quest->count() ? quest_enum::state::COMPLETE : quest_enum::state::ING;
}

bool quest_info_mgr::add_count(quest_enum::condition in_condition, int in_sub_index, int in_count) {
    if (in_count < 1 || ns_scene::scene_mgr::instance().is_current_scene_story()) return false;
    const quest_data* quest = current_data();
    // The state is tested first because ING implies a quest, which the second half dereferences.
    if (current_state() != quest_enum::state::ING || in_condition != quest->hook_condition()) return false;

    refresh_quest();
    // For a goal of stage 30, a report of 29 is dropped and one of 31 counts. The refresh above
    // has been raised either way.
    if (quest->is_target_value() && in_sub_index < quest->sub_index()) return false;
    count_ += in_count;
    save(true);  // what the player paid for this step is on disk already

    if (current_state() == quest_enum::state::COMPLETE) {
        const auto& texts = lang_mgr::instance();
        ns_notice::notice_mgr::instance().show_notice_reward_succ(
            texts.get_text("QUEST"), format_text(texts.get_text("QUEST_COMPLETE_DESC"), quest->name()),
            quest->reward_data);
    } else {
        // This can re-enter add_count with all that is left of the count. That inner call ends as
        // COMPLETE, so it doesn't come back here.
        quest_mgr::instance().check_complete_already();  // this step may have used up what the next one costs
    }
    return true;
}

void quest_info_mgr::next_quest() {
    const int index_before = index_++;
    // Must precede the check below, which subtracts the current count from the new goal.
    count_ = 0;
    skip_pending();
    ns_contents_unlock::contents_unlock_mgr::instance().check_unlock_using_quest(index_, index_before);
    // If the new quest is met at once, add_count has already refreshed and saved.
    if (quest_mgr::instance().check_complete_already()) return;

    refresh_quest();
    game_event_mgr::instance().event_part_menu_select.raise_now(game_info_mgr::instance().current_menu_part(),
                                                                -1, -1);
    save(true);
}

void quest_info_mgr::refresh_quest() { quest_mgr::instance().event_refresh.raise(); }

// Stops at the first quest with a valid reward or past the end of the table. The count is cleared
// only when a row is skipped, so loading keeps the progress of an ordinary quest.
void quest_info_mgr::skip_pending() {
    while (current_data() && current_data()->is_pending()) {
        ++index_;
        count_ = 0;
    }
}

}  // namespace ns_quest

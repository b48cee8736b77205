/*
 * Records the player's progress on the day's missions and which rewards were taken. Features call
 * add_value, which hands each mission with the matching condition to add_progress. That method and
 * set_receive both end in store, which updates the record, saves, and only then raises
 * event_refresh, so listeners read the new state. Gauge steps are kept apart in total_info and
 * have their own event. No reward is granted here.
 */
#include "game/liveops/mission/mission_daily_info_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/liveops/mission/mission_mgr.h"
#include "game/save/saved_counts.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_mission::daily::mission_daily_info_mgr)

namespace ns_mission::daily {

// Maps the numbers of the old form to present ids: progress saved under 1 continues as D_S2.
constexpr std::pair<int, const char*> LEGACY_ID_MAP[] = {
    {1, "D_S2"}, {2, "D_S3"}, {3, "D_S4"}, {4, "D_S5"}, {5, "D_S6"}};

void mission_daily_info::fields(archive& a) {
    // These keys are what existing saves contain. A field can be renamed, but changing its key
    // would lose the stored value.
    a("id_", id);
    a("progress_value_e_", progress_value);
    a("is_receive_reward_e_", is_receive_reward);
}

void mission_total_info::fields(archive& a) { a("take_id_list_", take_id_list); }

void mission_daily_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("items_v2", items_v2);
    a("total_info", total_info);
    a("record_take_count", record_take_count);
}

bool mission_daily_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.record_take_count);
    for (auto& [key, each] : data_.items_v2) ns_save_data::limit_counts(each.progress_value);
    // Empties the old form whether or not it is used, so the next save no longer carries it. If
    // items_v2 has any record, the old one is ignored.
    const auto legacy = std::exchange(data_.items, {});
    if (!data_.items_v2.empty()) return true;
    for (const auto& [number, id] : LEGACY_ID_MAP) {
        if (const mission_daily_info* old = legacy.get_item(number))
            data_.items_v2.add(id, {id, std::max(old->progress_value, 0), old->is_receive_reward});
    }
    if (!data_.items_v2.empty()) save();
    return true;
}

bool mission_daily_info_mgr::add_value(mission_daily_enum::condition in_condition, int in_value) {
    if (in_value < 1 || ns_scene::scene_mgr::instance().is_current_scene_story() ||
        !mission_mgr::check_unlock(mission_enum::type::NONE, false))
        return false;
    bool did_change = false;
    for (const mission_daily_data* mission : local_data::instance().missions()) {
        // The call stands on the right of |=, so it runs for every matching mission. A
        // short-circuiting || would stop counting after the first success.
        if (mission->condition == in_condition) did_change |= add_progress(*mission, in_value);
    }
    return did_change;
}

void mission_daily_info_mgr::reset_items() {
    // Everything is cleared but this count, which runs on across days.
    data_ = {.record_take_count = data_.record_take_count};
    save();
}

// Returns a copy, so a change to it takes effect only through store.
mission_daily_info mission_daily_info_mgr::get_item(std::string_view in_id) const {
    const mission_daily_info* found = data_.items_v2.get_item(in_id);
    return found ? *found : mission_daily_info{std::string(in_id)};
}

bool mission_daily_info_mgr::is_total_take_id_exist(int in_step) const {
    return std::ranges::count(data_.total_info.take_id_list, in_step) > 0;
}

int mission_daily_info_mgr::reward_receive_count() const {
    return std::ranges::count_if(data_.items_v2,
                                 [](const auto& each) { return each.item.is_receive_reward; });
}

// Call once per granted reward: each call raises record_take_count, even if the mission was
// already marked.
void mission_daily_info_mgr::set_receive(std::string_view in_id) {
    mission_daily_info info = get_item(in_id);
    info.is_receive_reward = true;
    ++data_.record_take_count;
    store(info);
}

void mission_daily_info_mgr::add_total_take_id(int in_step) {
    data_.total_info.take_id_list.push_back(in_step);
    ++data_.record_take_count;
    save();
    mission_daily_mgr::instance().event_refresh_total.raise();
}

bool mission_daily_info_mgr::add_progress(const mission_daily_data& in_mission, int in_value) {
    mission_daily_info info = get_item(in_mission.id);
    // A mission that has reached its target takes no more progress, so the notice below can appear
    // only on the gain that reaches it. With a target of 10 and 8 done, a gain of 5 stores 13, and
    // the next gain returns false.
    if (info.is_receive_reward || info.progress_value >= in_mission.complete_value) return false;
    info.progress_value += in_value;
    store(info);

    // Progress counts before the daily tab opens, but nothing points the player to a locked tab.
    if (info.progress_value >= in_mission.complete_value &&
        mission_mgr::check_unlock(mission_enum::type::DAILY, false)) {
        ns_notice::notice_mgr::instance().show_notice_reward_succ(
            lang_mgr::instance().get_text("MISSION_DAILY_ONE"), in_mission.name(), in_mission.reward_data);
    }
    return true;
}

void mission_daily_info_mgr::store(const mission_daily_info& in_info) {
    data_.items_v2.add(in_info.id, in_info);
    save();
    mission_daily_mgr::instance().event_refresh.raise(in_info.id);
}

}  // namespace ns_mission::daily

/*
 * Checks, pays and routes the daily missions and the steps of their total gauge. Progress and the
 * record of what was taken live in mission_daily_info_mgr, and the goals and rewards come from the
 * local_data table. The public take methods share one path: the gate is asked with a notice,
 * claims add what they grant to one list, and that list decides between a result popup and a
 * refusal. The take-enable tests are the common rule, used both by the claims here and by the
 * screens to draw their state.
 */
#include "game/liveops/mission/mission_daily_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_event_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/mission/mission_mgr.h"
#include "game/liveops/quest/util_move.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_mission::daily::mission_daily_mgr)

namespace ns_mission::daily {

namespace {

using ns_reward::reward_data_list;

// Of the mission popup: daily missions or achievements.
bool is_any_tab_open(bool in_need_notice) {
    // NONE passes as soon as either tab is open, so this holds even when only achievements are
    // unlocked.
    return mission_mgr::check_unlock(mission_enum::type::NONE, in_need_notice);
}

int step_count() { return static_cast<int>(local_data::instance().total_list().size()); }

void claim_mission(const mission_daily_data& in_mission, reward_data_list& out_given) {
    // The test is repeated for each mission, so take_reward_all can hand over the whole table and
    // the rows that are not ready drop out.
    if (!mission_daily_mgr::instance().is_take_enable(in_mission)) return;
    // Marking the mission as received is handed to the claim as a callback instead of being done
    // here, which ties the mark to the grant.
    ns_reward::claim(in_mission.reward_data, "mission_daily_" + in_mission.id, out_given,
                     [&] { mission_daily_info_mgr::instance().set_receive(in_mission.id); });
}

void claim_step(int in_step, reward_data_list& out_given) {
    // This also fails for a step that has no table row, so the pointer read below is never null.
    if (!mission_daily_mgr::instance().is_take_enable_total(in_step)) return;
    ns_reward::claim(local_data::instance().get_data_total(in_step)->reward_data,
                     format_text("mission_daily_total_{0}", in_step), out_given,
                     [&] { mission_daily_info_mgr::instance().add_total_take_id(in_step); });
}

bool show_claimed(const reward_data_list& in_given, std::string_view in_fail_key = {}) {
    // An empty list means that no claim went through; the value of refuse then becomes the result
    // of the take method.
    if (!in_given.is_valid()) return ns_notice::refuse(in_fail_key);
    ns_reward::reward_mgr::instance().show_take_result_popup(in_given.merged());
    return true;
}

}  // namespace

bool mission_daily_mgr::is_take_enable(const mission_daily_data& in_mission) const {
    const mission_daily_info info = mission_daily_info_mgr::instance().get_item(in_mission.id);
    // The goal is inclusive: with a complete_value of 5, progress 5 can be taken and 4 can't. Once
    // received, further progress changes nothing.
    return !info.is_receive_reward && info.progress_value >= in_mission.complete_value &&
           is_any_tab_open(false);
}

bool mission_daily_mgr::is_take_enable_total(int in_step) const {
    const auto& progress = mission_daily_info_mgr::instance();
    const mission_daily_data* step = local_data::instance().get_data_total(in_step);
    // The null test must come first, as the later terms read the step. A step counts missions
    // whose reward was received, not those merely completed: a step at 3 stays closed with five
    // finished missions of which two were taken.
    return step && !progress.is_total_take_id_exist(in_step) &&
           progress.reward_receive_count() >= step->complete_value && is_any_tab_open(false);
}

bool mission_daily_mgr::is_take_enable_any() const {
    for (int step = 0; step < step_count(); ++step) {
        if (is_take_enable_total(step)) return true;
    }
    return std::ranges::any_of(local_data::instance().missions(),
                               [this](const auto* mission) { return is_take_enable(*mission); });
}

bool mission_daily_mgr::take_reward(const mission_daily_data& in_mission) {
    if (!is_any_tab_open(true)) return false;
    reward_data_list given;
    claim_mission(in_mission, given);
    return show_claimed(given);
}

bool mission_daily_mgr::take_reward_total(int in_step) {
    if (!is_any_tab_open(true)) return false;
    reward_data_list given;
    claim_step(in_step, given);
    return show_claimed(given);
}

bool mission_daily_mgr::take_reward_all() {
    if (!is_any_tab_open(true)) return false;
    reward_data_list given;
    // With a step at 3, two missions received and a third one waiting, this loop lifts the count
    // to 3, and the step loop below pays that step in the same tap.
    for (const mission_daily_data* mission : local_data::instance().missions())
        claim_mission(*mission, given);
    // Tested before the steps are added, so the effect is tied to missions; a tap that pays only
    // steps doesn't play it here.
    if (given.is_valid()) ns_sound::sound_helper::instance().play_effect_reward();
    for (int step = 0; step < step_count(); ++step) claim_step(step, given);
    return show_claimed(given, "REWARD_TAKE_NONE");
}

bool mission_daily_mgr::has_move_route(const mission_daily_data& in_mission) const {
    using enum mission_daily_enum::target_screen;
    if (in_mission.is_bonus() || in_mission.target_screen == NONE) return false;
    // The web shop can be switched off, and then this target has no route, so the row shows no
    // move button.
    return in_mission.target_screen != OSKELD || ns_shop::shop_mgr::instance().is_web_shop_enable();
}

bool mission_daily_mgr::move(const mission_daily_data& in_mission) {
    namespace routes = ns_quest::util_move;
    using screen = ns_quest::quest_enum::target_screen;
    using enum mission_daily_enum::target_screen;
    // Both tests come before the popup is hidden, so a move that can't be made leaves the player
    // where they were.
    if (!has_move_route(in_mission) || !routes::is_move_enable()) return false;

    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::MISSION_MANAGE);
    switch (in_mission.target_screen) {
        case MAIN_DUNGEON: return routes::move(screen::MAIN_DUNGEON);
        case HERO_SUMMON: return routes::move(screen::HERO_SUMMON);
        case AD:
            game_event_mgr::instance().event_part_menu_hide.raise();
            return ns_ad::ad_mgr::instance().show_stamp();
        case IDLE_REWARD: return routes::move(screen::IDLE_REWARD);
        // The call's outcome isn't looked at: reaching the shop counts as a successful move.
        case OSKELD: ns_shop::shop_mgr::instance().show_web_shop(); return true;
        case MIMIC_FOREST: return routes::move(screen::MIMIC_FOREST);
        case BLOOD_ARENA: return routes::move(screen::BLOOD_ARENA);
        default: return false;
    }
}

}  // namespace ns_mission::daily

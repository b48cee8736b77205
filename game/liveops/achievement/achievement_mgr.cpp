/*
 * Pays out achievement levels and routes the player to where a measure can grow. Both take methods
 * collect rewards through take_reached_levels, which raises the level in achievement_info_mgr from
 * the callback of each claim, and then hand the collected list to show_taken_levels, which ends in
 * one result popup or a refusal.
 */
#include "game/liveops/achievement/achievement_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/quest/util_move.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_achievement::achievement_mgr)

namespace ns_achievement {

namespace {

constexpr std::string_view GRANT_FAIL_KEY = "ACHIEVEMENT_TAKE_FAIL";

void take_reached_levels(const std::string& in_id, ns_reward::reward_data_list& out_given) {
    auto& progress = achievement_info_mgr::instance();
    // The record is read afresh on each pass, since get_item returns a copy and the claim's
    // callback raises the level. A failed claim ends the loop, and what earlier levels gave stays
    // in out_given.
    while (progress.get_item(in_id).is_take_enable()) {
        // The reference outlives the temporary record, because the reward belongs to the table's
        // row.
        const auto& reward = progress.get_item(in_id).detail_data()->reward_data;
        if (!ns_reward::claim(reward, "achievement", out_given, [&] { progress.level_up(in_id); })) return;
    }
}

bool show_taken_levels(const ns_reward::reward_data_list& in_given, std::string_view in_fail_key) {
    if (!in_given.is_valid()) return ns_notice::refuse(in_fail_key);
    ns_sound::sound_helper::instance().play_effect_reward();
    ns_reward::reward_mgr::instance().show_take_result_popup(in_given.merged());
    return true;
}

}  // namespace

bool achievement_mgr::take_reward(const std::string& in_id) {
    // Without this check an achievement with nothing to take would be refused with GRANT_FAIL_KEY;
    // behind it, that key is left for claims that gave nothing.
    if (!achievement_info_mgr::instance().get_item(in_id).is_take_enable()) return false;
    ns_reward::reward_data_list given;
    take_reached_levels(in_id, given);
    return show_taken_levels(given, GRANT_FAIL_KEY);
}

bool achievement_mgr::take_reward_all() {
    ns_reward::reward_data_list given;
    for (const achievement_data& each : local_data::instance().achievements())
        take_reached_levels(each.id, given);
    return show_taken_levels(given, "REWARD_TAKE_NONE");
}

bool achievement_mgr::move(achievement_enum::condition in_condition) {
    namespace routes = ns_quest::util_move;
    using screen = ns_quest::quest_enum::target_screen;
    using enum achievement_enum::condition;
    // Asked before the popup is hidden, so that a refused move leaves it open.
    if (!routes::is_move_enable()) return false;

    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::MISSION_MANAGE);
    switch (in_condition) {
        case STAGE_REACHED_MAX:
        case BACKPACK_MERGE_COUNT: return routes::move(screen::MAIN_DUNGEON);
        case BACKPACK_STAR_TOTAL: return routes::move(screen::COLLECTION_BACKPACK);
        case TALENT_STAR_TOTAL: return routes::move(screen::COLLECTION_TALENT);
        case HERO_PROMOTE_COUNT: return routes::move(screen::HERO_TRANSCEND);
        case GEM_FUSION_COUNT: return routes::move(screen::WORKSHOP_GEM);
        case DUSKMIRE_FLOOR_MAX: return routes::move_scene(ns_scene::scene_enum::index::DUNGEON_VELL);
        case ARENA_WIN_COUNT: return routes::move(screen::BLOOD_ARENA);
        case MIMIC_FOREST_CLEAR_COUNT: return routes::move(screen::MIMIC_FOREST);
        default: return false;
    }
}

}  // namespace ns_achievement

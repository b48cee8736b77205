/*
 * Sums up in two lines of text how far a player has grown. strength describes the stage lineup by
 * its power and mean levels, and paths lists the progress along the other ways to grow. Both read
 * the game's managers as they stand at the call, and paths also asks the server's database for the
 * arena score.
 */
#include "tests/bot/life/growth_report.h"

#include <cstdio>

#include "engine/base/format_text.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/user_power_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "server/service.h"
#include "tests/bot/life/errands.h"

namespace bot::growth_report {

namespace {

int achievement(std::string_view in_id) {
    return ns_achievement::achievement_info_mgr::instance().get_item(in_id).progress_value;
}

int mean_gear_level() {
    const auto& gear = ns_equipment_hero::equipment_hero_info_mgr_my::instance();
    int sum = 0, count = 0;
    // A whole-number mean, rounded down: levels 10 and 11 give 21 / 2 = 10. Without gear it is 0.
    for (const auto part : gear.index_list()) sum += gear.get_item(part)->lv_total, ++count;
    return count > 0 ? sum / count : 0;
}

// Of the grade S soldier who is nearest to an awakening: 15 steps of transcendence come before the first.
int highest_rank_of_grade_s() {
    int highest = 0;
    for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items()) {
        // A soldier who cannot be awakened at all is left out, however high the transcendence.
        if (entry.item->awakening_max() > 0)
            highest = std::max(highest, entry.item->transcendence_and_awakening());
    }
    return highest;
}

}  // namespace

std::string strength() {
    const auto lineup = stage_lineup();
    double level = 0, transcendence = 0;
    for (const auto* each : lineup) {
        // Dividing inside the loop means that an empty lineup gives 0 and never divides by zero.
        // Levels 10, 11, 11 and 12 add up to 11.0.
        level += static_cast<double>(each->lv_base()) / std::ssize(lineup);
        transcendence += static_cast<double>(each->transcendence()) / std::ssize(lineup);
    }
    const BBNumber power = ns_user::user_power_mgr::calc_team_power(ns_team::team_enum::team_type::MY_TEAM);
    char means[64];
    // Prints one decimal place, and cuts the text off rather than run past the buffer.
    std::snprintf(means, sizeof means, "level %.1f transcendence %.1f", level, transcendence);
    return format_text("power {} {}", static_cast<int64_t>(power), means);
}

std::string paths(server::service& inout_server) {
    // Takes the latest season that has a score. With no row yet, the report shows 0.
    const auto season =
        inout_server.data().query("SELECT score FROM arena_scores ORDER BY season DESC LIMIT 1");
    return format_text("grade_s_rank {} gear {} cards {} talents {} cellar {} tower {} arena {}",
                       highest_rank_of_grade_s(), mean_gear_level(), achievement("A02"), achievement("A03"),
                       ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().stage_cleared(),
                       achievement("A06"), season ? season.integer(0) : 0);
}

}  // namespace bot::growth_report

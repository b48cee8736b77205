/*
 * Turns the day into a faction and a lineup into the bonus it earns from that faction.
 * calc_faction maps the day, bonus_today picks which day counts, and is_bonus matches each soldier
 * against it. calc_bonus_ratio counts the matches and caps them, and calc_bonus_percent only
 * rounds that ratio for display.
 */
#include "game/modes/dungeons/mimic/util_attribute.h"

#include "engine/base/numbers.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/time/day_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_enum.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_dungeon_mimic::util_attribute {

faction calc_faction(ns_day::day_enum::day in_day) {
    constexpr faction FROM_MONDAY[] = {faction::ORDER,   faction::NEUTRAL, faction::CHAOS, faction::ORDER,
                                       faction::NEUTRAL, faction::CHAOS,   faction::ALL};
    const int day = static_cast<int>(in_day);
    // Both bounds are checked before the table is read: day 0 gives ORDER, day 6 gives ALL, and -1
    // or 7 gives NONE.
    return day >= 0 && day < std::ssize(FROM_MONDAY) ? FROM_MONDAY[day] : faction::NONE;
}

faction bonus_today() {
    const auto& run = dungeon_mimic_info_mgr::instance();
    // A maze marks a run in progress. Its stored day keeps the bonus steady when the date changes
    // during the run.
    return calc_faction(run.maze_info() ? run.day() : ns_day::day_mgr::instance().current_day());
}

bool is_bonus(faction in_today, faction in_unit) {
    // A unit without a faction earns nothing, even on the day of ALL. This test also keeps NONE
    // from matching NONE.
    return in_unit != faction::NONE && (in_today == faction::ALL || in_today == in_unit);
}

float calc_bonus_ratio(const std::optional<ns_party::party_info>& in_lineup) {
    constexpr auto SCENE = ns_scene::scene_enum::index::DUNGEON_MIMIC;
    // A lineup passed in wins over the saved one; with neither, the bonus is 0.
    const auto* lineup = in_lineup ? &*in_lineup : ns_party::party_info_mgr_my::instance().get_item(SCENE);
    if (!lineup) return 0;
    int count = 0;
    for (const auto* soldier : ns_unit::soldier::soldier_info_mgr_my::instance().alive_list(*lineup))
        count += is_bonus(bonus_today(), soldier->faction());
    count = std::min(count, dungeon_mimic_enum::BONUS_HERO_COUNT_MAX);
    // Two caps apply, first on the soldiers counted and then on the ratio, so the tighter one
    // decides.
    return std::min(count * dungeon_mimic_enum::BONUS_RATIO_PER_HERO, dungeon_mimic_enum::BONUS_RATIO_MAX);
}

int calc_bonus_percent(const std::optional<ns_party::party_info>& in_lineup) {
    // Rounded before the cast, because a float product such as 14.999999 would otherwise be cut to
    // 14.
    return static_cast<int>(rounded_even(calc_bonus_ratio(in_lineup) * 100));
}

}  // namespace ns_dungeon_mimic::util_attribute

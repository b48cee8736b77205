/*
 * Keeps what each league asks for and pays, and finds a league by number, by score or by score and
 * rank. Entries are merged by league, so a league occurs once in items_. The searches by score and
 * rank rely on the order of arrival, highest league first, as nothing here sorts. Frames are set
 * on leagues already added.
 */
#include "game/modes/arena/pvp_standard_data_mgr.h"

#include <algorithm>

#include "game/economy/rewards/reward_type.h"
#include "game/modes/arena/pvp_mgr.h"

CREATE_MANAGER(ns_pvp::pvp_standard_data_mgr)

namespace ns_pvp {

bool pvp_standard_data::frame_set(int in_frame_index) {
    // Index 0 is a real frame, so only a negative one means none. A second call would add another
    // frame to the season's rewards.
    if (in_frame_index < 0 || frame_index >= 0) return false;
    frame_index = in_frame_index;
    return reward_data_list_season.add_item(
        ns_reward::reward_data(ns_reward::reward_enum::type::PROFILE_FRAME, frame_index, 1), true);
}

bool pvp_standard_data_mgr::add_item(const pvp_standard_data& in_standard) {
    if (in_standard.score < 1 || in_standard.league < 0) return false;
    const auto held = std::ranges::find(items_, in_standard.league, &pvp_standard_data::league);
    if (held == items_.end()) {
        items_.push_back(in_standard);
    } else {
        // Score, ranks and frame stay those of the first entry.
        held->reward_data_list_game.add_item(in_standard.reward_data_list_game, true);
        held->reward_data_list_season.add_item(in_standard.reward_data_list_season, true);
    }
    return true;
}

bool pvp_standard_data_mgr::frame_set(int in_league, int in_frame_index) {
    const auto held = std::ranges::find(items_, in_league, &pvp_standard_data::league);
    return held != items_.end() && held->frame_set(in_frame_index);
}

// The pointer leads into items_, so it must not be kept across add_item or reset.
const pvp_standard_data* pvp_standard_data_mgr::get_item(int in_league) const {
    const auto held = std::ranges::find(items_, in_league, &pvp_standard_data::league);
    return held == items_.end() ? nullptr : &*held;
}

// Climbs from the lowest league and stops at the first one out of reach. With scores 200, 100 and
// 1 in the list, 150 passes 1 and 100, stops at 200 and returns the entry for 100.
const pvp_standard_data* pvp_standard_data_mgr::find_item(int in_score) const {
    const pvp_standard_data* reached = nullptr;
    for (auto each = items_.rbegin(); each != items_.rend() && each->score <= in_score; ++each)
        reached = &*each;
    return reached;
}

int pvp_standard_data_mgr::find_league(int in_score, int in_rank) const {
    const pvp_standard_data* by_score = find_item(in_score);
    if (!by_score) return -1;
    if (pvp_mgr::get_league_type(by_score->league) != pvp_enum::league_type::MASTER) return by_score->league;
    // From a master score on, the rank decides: the first range that holds it wins, thus the
    // highest such league. A rank outside all ranges leaves the league that the score gave.
    const auto by_rank =
        std::ranges::find_if(items_, [&](const auto& each) { return each.ranks.contains(in_rank); });
    return by_rank == items_.end() ? by_score->league : by_rank->league;
}

std::vector<int> pvp_standard_data_mgr::get_frame_index_list(int in_league) const {
    std::vector<int> frames;
    // Goes upwards, so a frame shared by several leagues is listed once, at the place of the
    // lowest.
    for (int league = pvp_enum::LEAGUE_MIN; league <= std::min(in_league, pvp_enum::LEAGUE_MAX); ++league) {
        const auto* standard = get_item(league);
        if (standard && standard->frame_index >= 0 && !std::ranges::count(frames, standard->frame_index))
            frames.push_back(standard->frame_index);
    }
    return frames;
}

}  // namespace ns_pvp

/*
 * Multiplies the lineup's score by one growth factor for each of gear, gems, cards, talents and
 * traits, then scales and rounds the product. Because the factors multiply, progress in one source
 * is worth more the further the others have come, and a lineup score of zero gives zero power.
 */
#include "game/meta/hero_gear/user_power_mgr.h"

#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"

namespace ns_user {

namespace {

// The score at which each source doubles the power.
constexpr float DOUBLING_GEAR = 400, DOUBLING_GEMS = 150, DOUBLING_CARDS = 1000, DOUBLING_TALENTS = 130,
                DOUBLING_TRAITS = 500;
constexpr int POWER_PER_SCORE = 10;

// Turns a score into a multiplier that grows in a straight line from 1. A gear score of 200 with a
// doubling of 400 gives 1.5, 400 gives 2, and a score of 0 leaves the power unchanged.
template <class Score>
BBNumber power_factor(Score in_score, float in_doubling) {
    return BBNumber(static_cast<float>(in_score) / in_doubling + 1);
}

}  // namespace

BBNumber user_power_mgr::calc_team_power(ns_team::team_enum::team_type in_team) {
    const auto* lineup = ns_party::party_info_mgr::get_item(in_team);
    return lineup ? calc_team_power(in_team, *lineup) : BBNumber::Zero;
}

BBNumber user_power_mgr::calc_team_power(ns_team::team_enum::team_type in_team,
                                         const ns_party::party_info& in_lineup) {
    namespace util_score = ns_unit::soldier::util_score;
    const BBNumber lineup = util_score::calc_party_score(in_team, in_lineup);
    const BBNumber gear = power_factor(
        ns_equipment_hero::equipment_hero_mgr::instance().calc_equip_score(in_team), DOUBLING_GEAR);
    const BBNumber gems =
        power_factor(ns_jewel::jewel_mgr::instance().calc_gem_score(in_team), DOUBLING_GEMS);
    const BBNumber cards =
        power_factor(ns_backpack_card::backpack_card_mgr::instance().calc_card_score(), DOUBLING_CARDS);
    const BBNumber talents =
        power_factor(ns_talent::talent_mgr::instance().calc_talent_score(in_team), DOUBLING_TALENTS);
    // The same formula as power_factor, but divided as BBNumber so that the trait score isn't
    // narrowed to float first.
    const BBNumber traits = 1 + util_score::calc_trait_score(in_team) / BBNumber(DOUBLING_TRAITS);
    // Rounding comes last, so fractions of the factors still count: 101 * 1.5 * 10 gives 1515.
    return BBNumber::Round(lineup * gear * gems * cards * talents * traits * POWER_PER_SCORE);
}

}  // namespace ns_user

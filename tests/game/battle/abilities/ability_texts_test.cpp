// Every ability kind does what its description shows. Each kind is granted in a real battle, the amount is
// read from its English text, and the number that the text speaks of must change by that amount: only then,
// and not while one of the text's conditions fails. A wrong column in the "ability" table fails here.
#include <gtest/gtest.h>

#include <map>
#include <regex>
#include <set>

#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/meta/collections/talents/talent_data.h"
#include "game/modes/maze_events/shrines/shrine_data.h"
#include "tests/game/battle/abilities/ability_promises.h"
#include "tests/game/battle/abilities/shipped_grants.h"

namespace ability_texts {

// No rule reads these, so no source may grant them. No soldier carries a potion.
const std::set WITHOUT_EFFECT = {SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_4,
                                 SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_5,
                                 ATK_ADD_OR_ATK_SUB_SOLDIER,
                                 SHIELD_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION,
                                 HEAL_RATIO_ADD_SOLDIER_USING_EQUIPMENT_POTION,
                                 HP_MAX_ADD_SOLDIER_USING_EQUIPMENT_POTION};

// Only a shrine can grant these, as two or more other kinds. Each effect takes one of the text's amounts.
struct combined_effect {
    probe number;
    relation change;
    // Index into the list that amounts_shown returns for the card's text. The shrine test reads it
    // with at(), so a text with too few amounts throws and fails the test.
    size_t amount_position = 0;
};
// Each kind maps to the separate changes its one text promises. For HP_MAX_ADD_AND_ATK_SUB_SOLDIER
// the first amount scales max_hp and the second, at position 1, scales soldier_damage. The
// direction isn't stored here: it comes from the minus sign in the text. ALL_STAT_ADD_SOLDIER
// reads position 0 four times, since one amount applies to four numbers.
const std::map<ability_index, std::vector<combined_effect>> COMBINED = {
    {ATK_ADD_AND_HP_MAX_SUB_SOLDIER, {{soldier_damage, SCALES}, {max_hp, SCALES, 1}}},
    {HP_MAX_ADD_AND_ATK_SUB_SOLDIER, {{max_hp, SCALES}, {soldier_damage, SCALES, 1}}},
    {ATK_ADD_AND_HEAL_BLOCK_SOLDIER,
     {{soldier_damage, SCALES}, {[](trial& t) { return t.subject().is_heal_blocked(); }, TURNS_ON}}},
    {ALL_STAT_ADD_SOLDIER,
     {{soldier_damage, SCALES}, {max_hp, SCALES}, {crit_chance, ADDS}, {dodge_chance, ADDS}}}};

std::map<ability_index, promise> promises_by_kind() {
    std::map<ability_index, promise> all;
    for (const auto& group : promise_groups()) {
        for (const promise& each : group.make()) {
            // emplace keeps the first promise for a kind, so a later one for the same kind is
            // ignored in this map. The parameterized test walks the groups itself and still tries
            // both.
            for (ability_index kind : each.kinds) all.emplace(kind, each);
        }
    }
    return all;
}

ability_stat_data record_of(const promise& in_promise, ability_index in_kind) {
    ability_stat_data record(in_kind, in_promise.amount, 1, -1, 4, ability_stat_data::target::TEAM_MY);
    // The shape runs last, so it can override the amount and the other defaults set in the
    // constructor.
    if (in_promise.shape) in_promise.shape(record);
    return record;
}

// An amount as the player reads it. Values are the coloured parts of a text.
struct shown_amount {
    double digits;
    double value;  // with its sign, and as a fraction behind a percent sign
};

// A minus sign counts when it is a coloured part of its own directly before the number.
// "<color=a>-</color><color=b>20%</color>" gives digits 20 and value -0.2; without the first part
// the value is 0.2, and without the percent sign 20. The order of the text is kept, because
// callers pick amounts by position.
std::vector<shown_amount> amounts_shown(const ability_stat_data& in_record) {
    static const std::regex VALUE(R"((>-</color><color=[^>]*)?>([\d.]+)(%?)</color>)");
    // Needs a name of its own: the regex iterators point into this string during the whole loop.
    const std::string text = in_record.ToString();
    std::vector<shown_amount> amounts;
    for (std::sregex_iterator found(text.begin(), text.end(), VALUE), end; found != end; ++found) {
        const double digits = std::stod((*found)[2]);
        amounts.push_back(
            {digits, digits * ((*found)[1].matched ? -1 : 1) * (found->length(3) > 0 ? 0.01 : 1)});
    }
    return amounts;
}

// Compares a measured number with the one that the relation predicts. With 50 before and SCALES by
// 0.2, 60 is expected and the change is 10.
void expect_change(relation in_change, double in_amount, double in_without, double in_with) {
    double expected = in_change == SCALES     ? in_without * (1 + in_amount)
                      : in_change == ADDS     ? in_without + in_amount
                      : in_change == TURNS_ON ? 1
                                              : in_amount;
    // With 0.9 before and 0.2 added, 1.1 is expected but 1 is accepted. The cap applies only when
    // the measured number is exactly 1, so a result of 0.95 is still compared with 1.1.
    if (in_change == ADDS && in_without < 1 && in_with == 1)
        expected = std::min(expected, 1.0);  // chances and HP shares stop at 100%
    // An ability that predicts no change would pass without proving anything, for example a
    // scaling of zero. The assertion leaves this helper only; the caller goes on with its next
    // number.
    ASSERT_NE(expected, in_without) << "nothing to measure";
    const double change = std::abs(expected - in_without);
    const bool is_whole = std::abs(in_with - std::round(in_with)) < 1e-6;
    // A whole result may have been rounded by the game, so it may be off by 1. For 50 to 60 that
    // replaces the 2% tolerance of 0.2. For a change of 2 or less, an allowance of 1 would cover
    // half of the effect or more, so the strict 2% stays.
    const bool is_rounded = in_change == SCALES && is_whole && change > 2;
    EXPECT_NEAR(in_with, expected, std::max(change * 0.02, is_rounded ? 1.0 : 0.0))
        << "without the ability: " << in_without;
}

std::string describe(const ability_stat_data& in_record) {
    return format_text("{0}: {1}", in_record.row()->desc_lang,
                       ns_ability::util_str::str_ability(in_record, {.color = {}}));
}

// in_unmet is the position of the need that is to fail, or -1.
scenario scenario_of(const promise& in_promise, int in_unmet) {
    scenario situation;
    for (const auto& each : in_promise.given) each(situation, true);
    // Counting starts at 0, so -1 matches no need and leaves them all met. Needs are applied after
    // the givens and thus have the last word on a field that both set.
    for (int i = 0; const auto& each : in_promise.needs) each(situation, i++ != in_unmet);
    return situation;
}

// A number without and with the ability.
std::pair<double, double> measure(trial& inout_trial, const scenario& in_situation,
                                  const ability_stat_data& in_record, const probe& in_number) {
    // Set before both plays, so that the one without the ability runs under the same kind.
    inout_trial.kind = in_record.index;
    inout_trial.play(in_situation, std::nullopt);
    // Read before the second play, because both plays use the same trial object.
    const double without = in_number(inout_trial);
    inout_trial.play(in_situation, in_record);
    return {without, in_number(inout_trial)};
}

// in_digits is the amount that the text must show, without its sign and percent sign.
void check_effect(trial& inout_trial, const promise& in_promise, const ability_stat_data& in_record,
                  float in_digits) {
    double amount = 1;
    if (in_promise.change != TURNS_ON) {
        const auto amounts = amounts_shown(in_record);
        // Signs are left out of the comparison, as in_digits has none. The tolerance absorbs the
        // difference between a float and the parsed decimal.
        const auto shown = std::ranges::find_if(amounts, [&](const shown_amount& in_each) {
            return std::abs(in_each.digits - in_digits) < 0.01;
        });
        ASSERT_TRUE(shown != amounts.end()) << "the text doesn't show the amount";
        // Stacks add up instead of compounding: three stacks of 20% make 0.6, so 100 becomes 160
        // and not 172.8.
        amount = shown->value * in_promise.times;
    }
    for (const probe& number : in_promise.numbers) {
        const auto [without, with] = measure(inout_trial, scenario_of(in_promise, -1), in_record, number);
        expect_change(in_promise.change, amount, without, with);
    }
}

// Fails one need at a time while the others hold, so a failure names the condition that is
// ignored. The first number stands for the rest, and it must stay exactly equal, without a
// tolerance.
void check_conditions(trial& inout_trial, const promise& in_promise, const ability_stat_data& in_record) {
    for (int unmet = 0; unmet < std::ssize(in_promise.needs); ++unmet) {
        const auto [without, with] =
            measure(inout_trial, scenario_of(in_promise, unmet), in_record, in_promise.numbers.front());
        EXPECT_EQ(with, without) << "it acts although condition " << unmet << " fails";
    }
}

// The parameter is an index into promise_groups(), which makes each group a test case of its own.
class ability_text : public testing::TestWithParam<size_t> {};

TEST_P(ability_text, shows_what_the_ability_does) {
    trial t;
    for (const promise& each : promise_groups()[GetParam()].make()) {
        for (ability_index kind : each.kinds) {
            const ability_stat_data record = record_of(each, kind);
            SCOPED_TRACE(describe(record));
            check_effect(t, each, record, each.amount);
            check_conditions(t, each, record);
        }
    }
}

// Range excludes its end, so the indices stop at the last group. GoogleTest needs unique names
// made of letters, digits and underscores, which binds the group names too.
INSTANTIATE_TEST_SUITE_P(kinds, ability_text, testing::Range(size_t{0}, promise_groups().size()),
                         [](const auto& in_case) { return promise_groups()[in_case.param].name; });

TEST(ability_table, every_kind_has_a_complete_text_and_is_measured) {
    trial t;
    const auto promises = promises_by_kind();
    EXPECT_FALSE(ns_ability::util_exception::check_exception_after_load());

    for (int position = 0; position < ns_ability::ABILITY_COUNT; ++position) {
        const ability_stat_data record = record_of({}, static_cast<ability_index>(position));
        // Stops the test on failure, since the lines below dereference the row.
        ASSERT_TRUE(record.row() && record.row()->index == record.index) << position;
        if (position >= 222 && position <= 225) continue;  // unused
        SCOPED_TRACE(record.row()->desc_lang);
        EXPECT_TRUE(promises.contains(record.index) || COMBINED.contains(record.index) ||
                    WITHOUT_EFFECT.contains(record.index));
        EXPECT_FALSE(ns_ability::util_exception::check_exception(record));
        EXPECT_FALSE(record.ToString().empty());
        // A brace left in the finished text is a placeholder that got no value.
        EXPECT_EQ(record.ToString().find('{'), std::string::npos);
    }
}

// Decides whether the way a source hands out an ability fits the place where it is applied. The
// order of the checks matters: an effect used at once needs the RUN_ITEM route even if it is also
// a global buff. Of the remaining kinds, a global buff accepts any route but MONSTER, and the
// others need a MONSTER or a SOLDIER as holder. SOLDIER doesn't count when the promise's scenario
// has the foe hold the ability.
bool reaches_its_rule(const shipped_grant& in_grant, const promise& in_promise) {
    using ns_ability::ability_mgr;
    const ability_stat_data& record = in_grant.record;
    const bool is_used_at_once = ability_mgr::instance().is_effect_direct(record) ||
                                 ability_mgr::is_target_random(record.index) ||
                                 ability_mgr::is_target_rule(record.index);
    if (is_used_at_once) return in_grant.way == shipped_grant::route::RUN_ITEM;
    if (record.is_global_buff()) return in_grant.way != shipped_grant::route::MONSTER;
    return in_grant.way == shipped_grant::route::MONSTER ||
           (in_grant.way == shipped_grant::route::SOLDIER && !scenario_of(in_promise, -1).is_held_by_foe);
}

// With the source's own amount, duration and text, so that a row which forgets one of them fails too.
TEST(shipped_sources, grant_only_abilities_that_do_what_their_text_shows) {
    trial t;
    const auto promises = promises_by_kind();
    std::set<std::string> measured;
    for (const shipped_grant& grant : shipped_grants()) {
        SCOPED_TRACE(grant.source);
        const ability_stat_data& record = grant.record;
        if (!promises.contains(record.index)) {
            ADD_FAILURE() << "no rule reads kind " << static_cast<int>(record.index);
            // Without a promise there is nothing to compare, and the at() below would throw and
            // end the loop for the remaining grants.
            continue;
        }
        const promise& expected = promises.at(record.index);
        SCOPED_TRACE(describe(record));
        EXPECT_TRUE(reaches_its_rule(grant, expected));

        if (expected.shape) {  // its trial is built around two fixed amounts, so only the form is compared
            const ability_stat_data tried = record_of(expected, record.index);
            EXPECT_EQ(record.ratio_sub > 0, tried.ratio_sub > 0);
            EXPECT_EQ(record.probability < 1, tried.probability < 1);
        } else if (measured.insert(describe(record)).second) {
            // Grants with the same description are measured once. The digits looked for come from
            // the record itself, so the text must show the source's own amount.
            check_effect(t, expected, record, record.ratio_float());
        }
    }
}

// Nothing is granted here: the battle has to find the talent in the player's collection.
TEST(shipped_sources, a_talent_with_all_its_stars_does_what_its_text_shows) {
    trial t;
    const auto promises = promises_by_kind();
    for (const ns_talent::talent_data* row : ns_talent::local_data::instance().valid_rows()) {
        // The expected amount is taken from the record for 5, while the battle gets 15 copies.
        // Both must stand for the same star level, or the comparison fails.
        const ability_stat_data record = row->get_ability_stat_data(5).value();
        SCOPED_TRACE(describe(record));
        const promise& expected = promises.at(record.index);
        // The two scenarios differ in nothing but the talent fields set below, and both plays pass
        // no ability, so a difference comes from the talent.
        scenario without = scenario_of(expected, -1), with = without;
        with.talent = row->id;
        with.talent_copies = 15;
        t.kind = record.index;
        for (const probe& number : expected.numbers) {
            t.play(without, std::nullopt);
            const double plain = number(t);
            t.play(with, std::nullopt);
            expect_change(expected.change, amounts_shown(record).at(0).value * expected.times, plain,
                          number(t));
        }
    }
}

TEST(shipped_sources, a_shrine_with_several_effects_grants_each_of_them) {
    trial t;
    const auto& shrines = ns_maze_obj::shrine::local_data::instance();
    // Collects kinds, not cards, so two shrines of the same kind count once. Only kinds from
    // COMBINED get in, hence equal sizes at the end mean that each of them was found on a shrine.
    std::set<ability_index> seen;
    for (int key : shrines.index_list()) {
        const auto& row = *shrines.get_data_using_list_index(key);
        const ability_stat_data& card = *row.ability_stat_data;
        if (!COMBINED.contains(card.index)) continue;
        seen.insert(card.index);
        SCOPED_TRACE(describe(card));
        for (const combined_effect& effect : COMBINED.at(card.index)) {
            t.play({}, std::nullopt);
            const double without = effect.number(t);
            t.play({.shrine = row.id}, std::nullopt);
            expect_change(effect.change, amounts_shown(card).at(effect.amount_position).value, without,
                          effect.number(t));
        }
    }
    EXPECT_EQ(seen.size(), COMBINED.size());
}

}  // namespace ability_texts

/*
 * Checks that the shipped soldier and monster data is complete and has an effect in play. The
 * first tests walk through the tables and follow their references to texts, skills, passives and
 * stages, so that a bad row is named in the failure. The later ones start headless battles or ask
 * for a shop or gear value, and compare it before and after a soldier acts or is owned. They share
 * singletons, so each builds its world before it reads or changes anything.
 */
#include <set>

#include "engine/base/rng.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_passive_data.h"
#include "game/roster/soldiers/util_skill.h"
#include "game/roster/soldiers/util_str.h"
#include "tests/game/roster/roster_fixture.h"

namespace {

// Checks the shipped soldier and monster tables against each other and against the texts.
class cast_content : public testing::Test {
  protected:
    // A brace that is left in a text means that a placeholder such as {0} was not filled. It
    // expects and does not assert, so one run lists all the bad texts.
    static void expect_finished_text(const std::string& in_text) {
        EXPECT_FALSE(in_text.empty());
        EXPECT_EQ(in_text.find('{'), std::string::npos) << in_text;
    }

    // Has to stand before the battle, which is constructed from it; members are built in the order
    // of their declaration.
    world w;
    headless_battle battle{w};
};

}  // namespace

TEST_F(cast_content, every_soldier_is_complete_at_every_transcendence) {
    using namespace ns_unit::soldier;
    const auto rows = local_data::instance().get_enable_data_list();
    // An empty table would let the loop pass without checking anything.
    ASSERT_FALSE(rows.empty());
    for (auto* row : rows) {
        SCOPED_TRACE(format_text("unit_soldier.json: {0}", row->index));
        for (auto& text : {row->name(), row->job(), row->talk(), util_str::str_story(*row)})
            expect_finished_text(text);
        ASSERT_TRUE(row->active_data);
        EXPECT_TRUE(row->skill_stat_data()->is_valid());
        EXPECT_GT(soldier_mgr::instance().get_soul_stone_count(row->index), 0);

        // Level 0 is the state before the first transcendence and needs no row in that table; each
        // level from 1 up to the maximum does.
        for (int transcendence = 0; transcendence <= soldier_enum::TRANSCENDENCE_LV_MAX; ++transcendence) {
            EXPECT_TRUE(transcendence == 0 ||
                        local_data_transcendence::instance().get_data(row->grade, transcendence));
            const auto skill = util_skill::make_data_skill(*row, transcendence);
            auto abilities = util_ability_passive::make_ability_list(*row, transcendence);
            // Five passives come from this list and two more from owning the soldier, which makes
            // the seven expected below. A missing ability would otherwise just not be looked at.
            EXPECT_EQ(abilities.size(), 5u);
            for (auto& have : util_ability_have::make_ability_list(*row, transcendence)) {
                EXPECT_TRUE(have.ability_stat_data.is_global_buff())
                    << have.id;  // any other kind would do nothing
                abilities.push_back(have);
            }
            EXPECT_EQ(abilities.size(), 7u);
            for (auto& text : {skill->name, skill->str_desc()}) expect_finished_text(text);
            for (auto& ability : abilities) {
                for (auto& text : {ability.name, ability.str_desc()}) expect_finished_text(text);
            }
        }
    }
}

TEST_F(cast_content, every_passive_of_a_soldier_in_the_lineup_takes_hold) {
    using namespace ns_unit::soldier;
    for (auto* row : local_data::instance().get_enable_data_list()) {
        // Level 15 is the one that the battle test below also uses to have all passives.
        set_up(
            {format_text("soldier {0} transcendence 15", row->index), format_text("lineup {0}", row->index)});
        soldier_info& info = *soldier_info_mgr_my::instance().get_item(row->index);
        info.refresh_stat(true);
        for (auto& passive : info.ability_list_passive()) {
            const auto& record = passive.ability_stat_data;
            // A global buff does not have to show up in the soldier's own container, so it is
            // accepted as it is. Any other passive must have left a ratio above 0 there, or it has
            // no effect.
            EXPECT_TRUE(record.is_global_buff() ||
                        info.ability_container().get_ratio(record.index, false) > 0)
                << passive.id;
        }
    }
}

TEST_F(cast_content, every_monster_has_a_name_a_class_and_working_passives) {
    using namespace ns_unit::monster;
    // Collects the different pairs of ability and ratio met on the monsters. At the end their
    // number has to equal that of the passive table, so a passive that no monster uses fails the
    // test. Two table rows with the same pair would count once and fail it too.
    std::set<std::pair<ability_index, double>> used;
    for (int index : local_data::instance().get_index_list(monster_enum::type::NONE)) {
        SCOPED_TRACE(format_text("unit_monster_v2.json: {0}", index));
        auto* row = monster_mgr::instance().get_data(index);
        ASSERT_TRUE(row->is_valid());
        expect_finished_text(row->name());
        int phases = 0;
        // Follows the chain of phases until there is no next class. Chapter bosses must have
        // exactly two phases and the others one.
        for (auto* kind = row->class_data; kind;
             kind = monster_mgr::instance().get_class_data(kind->next_phase_id)) {
            // Stops at a third phase, so that a class which leads back to itself cannot loop
            // forever.
            ASSERT_LT(++phases, 3);
            EXPECT_TRUE(kind->is_valid() && kind->is_attack_enable() && kind->base_stat.attack > 0);
            EXPECT_EQ(kind->active_data != nullptr, row->type == monster_enum::type::BOSS_CHAPTER);
            // A new container for each phase, so that a passive cannot pass thanks to one held by
            // another class.
            ns_ability::ability_container held;
            for (auto& passive : kind->ability_stat_data_passive_list) {
                held.refresh_ability(passive, false, ns_unit::stat_enum::buff_type::MYSELF,
                                     {team_type::ENEMY_TEAM, 1});
                EXPECT_GT(held.get_ratio(passive.index), 0);
                // Only passives with a limited time state a duration, so the others are not
                // compared.
                if (passive.duration > 0) EXPECT_EQ(held.get_duration(passive.index), passive.duration);
                used.emplace(passive.index, static_cast<double>(passive.ratio));
            }
        }
        EXPECT_EQ(phases, row->type == monster_enum::type::BOSS_CHAPTER ? 2 : 1);
    }
    EXPECT_EQ(std::ssize(used), local_data_passive::instance().item_count());  // a misspelt id would drop one
}

TEST_F(cast_content, every_stage_has_its_monsters_without_a_fallback) {
    using namespace ns_unit::monster;
    // Has to grow with the game: stages after it are not checked.
    constexpr int LAST_STAGE = 50;
    auto& table = local_data::instance();
    for (int stage = 1; stage <= LAST_STAGE; ++stage) {
        SCOPED_TRACE(format_text("stage {0}", stage));
        EXPECT_FALSE(table.get_list(monster_enum::type::ELITE, stage).empty());
        EXPECT_FALSE(table.get_list(monster_enum::type::BOSS, stage).empty());
        auto* pool = monster_mgr::instance().get_data_pool(stage);
        ASSERT_TRUE(pool);
        // Holds class ids, so a class that the pool lists twice counts once. Stage 1 needs one
        // melee class and later stages two.
        std::set<int> melee;
        for (int class_id : pool->class_list) {
            auto* row = table.random_data_using_class_id(class_id, stage);
            ASSERT_TRUE(row) << "class " << class_id;
            if (row->attack_range_type() == ns_unit::unit_enum::attack_range_type::MELEE)
                melee.insert(class_id);
        }
        EXPECT_GE(melee.size(), stage == 1 ? 1u : 2u);
        for (auto* set : local_data_stage_set::instance().get_list_using_stage(stage)) {
            // The row states how many monsters the set has; a difference means that an entry was
            // lost or not counted.
            EXPECT_EQ(std::ssize(set->item_list), set->count) << set->set_id;
            for (auto& item : set->item_list)
                EXPECT_TRUE(table.get_data(item.monster_index)->is_exist_stage(stage)) << set->set_id;
        }
    }
}

TEST(cast_battles, every_soldier_with_all_passives_beats_a_mixed_group) {
    // Each number is the first of four soldiers that follow each other in the table, whatever
    // their indices are. The groups together are meant to cover the cast, so a new soldier may
    // need a new start here.
    for (int first : {101, 105, 203, 207, 303}) {
        world w;
        headless_battle battle(w);
        const auto rows = ns_unit::soldier::local_data::instance().get_enable_data_list();
        auto row = std::ranges::find(rows, first, &ns_unit::soldier::soldier_data::index);
        for (int slot = 0; slot < 4 && row != rows.end(); ++slot, ++row)
            battle.add_soldier((*row)->index, 1, team_type::MY_TEAM, 15);
        // The 2 puts the third monster behind the front row, so the group has to deal with both
        // near and far enemies.
        battle.start({{1103, 15}, {2104, 15}, {1108, 15, 2}});
        EXPECT_EQ(battle.run(), headless_battle::outcome::CLEAR) << "the four soldiers from " << first;
    }
}

// Such a buff multiplies a rating that comes from the hero's gear, so it does nothing where that is 0.
TEST(cast_battles, defence_and_dodge_skills_work_with_a_new_players_gear) {
    constexpr int UMBER = 204, SOOT = 205, POT_SLIME = 1101;
    world w;
    headless_battle battle(w);
    for (int soldier : {UMBER, SOOT}) battle.add_soldier(soldier);
    battle.start({{POT_SLIME, 30}});
    // Copies of both values from before the skills, since stat() is read again afterwards.
    const BBNumber defense = battle.soldier(0).stat().defense(), dodge = battle.soldier(1).stat().dodge();
    for (int position : {0, 1}) ASSERT_TRUE(battle.soldier(position).attack_start());
    EXPECT_GT(battle.soldier(0).stat().defense(), defense);
    EXPECT_GT(battle.soldier(1).stat().dodge(), dodge);
}

// Most monsters have no defence that he could lower.
TEST(cast_battles, brogans_skill_lets_the_whole_front_row_take_more_damage) {
    constexpr int BROGAN = 102, POT_SLIME = 1101;
    world w;
    headless_battle battle(w);
    battle.add_soldier(BROGAN);
    battle.start({{POT_SLIME}, {POT_SLIME}, {POT_SLIME, 1, 2}});
    // Keeps the monsters alive through the hit, so that their values can still be read.
    battle.make_everybody_sturdy();
    rng::script([] { return 0.5; });  // no miss
    ASSERT_TRUE(battle.soldier(0).attack_start());
    // Gives the skill time to land; the two monsters in front then take 8% more damage, and the
    // one in the second row nothing.
    battle.seconds(0.5f);
    for (int enemy : {0, 1, 2})
        EXPECT_NEAR(battle.enemy(enemy).data().damage_add_ratio(), enemy < 2 ? 0.08f : 0, 0.001f) << enemy;
}

TEST_F(cast_content, some_soldiers_help_in_the_shop_and_with_the_heros_gear_while_owned) {
    constexpr std::pair<int, ability_index> GIVERS[] = {
        {207, ability_index::SHOP_EQUIPMENT_PICK_PROB_ADD_TIER_2},
        {301, ability_index::VALUE_ADD_CRITICAL_EQUIPMENT_HERO},
        {302, ability_index::SHOP_EQUIPMENT_SELL_COST_ADD},
        {303, ability_index::VALUE_ADD_HIT_EQUIPMENT_HERO},
        {304, ability_index::SHOP_EQUIPMENT_REFRESH_FREE_ADD},
        {305, ability_index::VALUE_ADD_DODGE_EQUIPMENT_HERO},
        {306, ability_index::VALUE_ADD_DEFENSE_EQUIPMENT_HERO}};
    for (const auto& [soldier, ability] : GIVERS) {
        // Sends 100 through the ability's calculation. The result is 100 while nobody gives the
        // ability and more once somebody does.
        const auto value = [ability = ability] {
            BBNumber amount(100);
            ns_ability::util_operation::calc_operation_real(ability, amount);
            return static_cast<double>(amount);
        };
        // The world is not rebuilt between the rows, so this also shows that no soldier given
        // earlier already supplies the ability.
        EXPECT_NEAR(value(), 100, 0.001) << soldier;
        given(format_text("soldier {} transcendence 3", soldier));
        // The margin is wider than the tolerance above, so rounding alone cannot pass as an
        // effect.
        EXPECT_GT(value(), 100.005) << soldier;
    }
}

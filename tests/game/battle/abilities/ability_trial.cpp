/*
 * Stages an ability in a real battle and measures what it changes. The constructor loads the
 * soldier table and takes over the random source; play() then rebuilds the party, the foes and the
 * grants, starts the battle and runs the scenario's steps. The probes, such as strike() and
 * take_blow(), work on the scenario, subject and foes that the last play() left behind, so play()
 * has to come first. Random draws come from one queue that steps and tests may fill.
 */
#include "tests/game/battle/abilities/ability_trial.h"

#include <gtest/gtest.h>

#include <fstream>
#include <regex>

#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/abilities/util_use.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/timer_helper.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

using namespace ns_unit;
using ns_ability::ability_stat_data;

namespace {

constexpr auto TRIAL_SCENE = ns_scene::scene_enum::index::GAME;
constexpr int TRIAL_SOLDIER_LV = 50, TRIAL_FOE_HP = 5'000'000;

void grant_to_team(ns_team::team_enum::team_type in_team, ns_global_buff::global_buff_enum::part in_part,
                   const ability_stat_data& in_record) {
    // A refused grant fails the test here, as otherwise the scenario would go on without the
    // ability and measure nothing.
    EXPECT_TRUE(ns_global_buff::global_buff_mgr::instance().add(TRIAL_SCENE, in_part, in_record, in_team));
}

// Large soldiers, and hit and dodge chances with room to move both ways.
void grant_trial_baseline() {
    using team = ns_team::team_enum::team_type;
    constexpr auto PART = ns_global_buff::global_buff_enum::part::BUFF;
    constexpr auto WHOLE_TEAM = ability_stat_data::target::TEAM_MY;
    // Without this, the foes' grants below would add up from play to play: 20 dodge in the first,
    // 40 in the second.
    ns_global_buff::global_buff_mgr::instance().reset(team::ENEMY_TEAM);  // only the arena rebuilds it
    grant_to_team(team::MY_TEAM, PART, {ability_index::ATK_ADD_SOLDIER, 9900.0f, WHOLE_TEAM});
    grant_to_team(team::MY_TEAM, PART, {ability_index::HP_MAX_ADD_SOLDIER, 9900.0f, WHOLE_TEAM});
    grant_to_team(team::ENEMY_TEAM, PART, {ability_index::DODGE_RATIO_ADD_ALL, 20.0f, WHOLE_TEAM});
    grant_to_team(team::ENEMY_TEAM, PART, {ability_index::HIT_SUB_ALL, 20.0f, WHOLE_TEAM});
}

// Runes are looked up by rune type and other items by their own type. The row is read without a
// check, so the tables must hold one for the type.
int trial_item_index(ns_equipment::equipment_enum::type in_type) {
    const auto& items = ns_equipment::equipment_mgr::instance();
    const auto* row = items.is_rune(in_type)
                          ? items.get_data_rune(ns_equipment::equipment_enum::rune_type::FORCE)
                          : items.get_data(in_type, 0, 2);
    return row->index;
}

// Counts the shield too, so a hit that is partly absorbed is measured in full: 100 HP and 30
// shield before, 80 and 0 after, gives 50.
double hp_and_shield_lost(const unit_hurt_data& in_hit) {
    const unit& target = *in_hit.unit_hurt;
    const BBNumber before = target.hp() + target.shield();
    util_hurt::hurt(in_hit);
    return static_cast<double>(before - target.hp() - target.shield());
}

}  // namespace

ability_trial::ability_trial() {
    std::ifstream file("content/tables/unit_soldier.json");
    const std::string soldiers{std::istreambuf_iterator<char>(file), {}};
    // Cuts the passives out of the JSON text before it is parsed. The leading comma belongs to the
    // match, so {"a": 1, "s_p_1": "x"} becomes {"a": 1} and stays valid.
    EXPECT_TRUE(soldier::local_data::instance().load_data(
        std::regex_replace(soldiers, std::regex(R"(, "s_[ph]_\d": "\w*")"), "")));
    // Queued draws are used up front first, one for each call, and then 0.45 is returned again.
    rng::script([this] {
        const double draw = draws.empty() ? 0.45 : draws.front();
        if (!draws.empty()) draws.pop_front();
        return draw;
    });
}

// The scripted function holds this object's pointer, so it has to go before the object does.
ability_trial::~ability_trial() { rng::script({}); }

// Calling this with and without in_ability gives two battles that differ in that one record. The
// party must exist before soldiers get records, and the foes before one of them can hold an
// ability.
void ability_trial::play(const ability_scenario& in_scenario,
                         const std::optional<ability_stat_data>& in_ability) {
    scenario = in_scenario;
    std::vector<ability_stat_data> records = scenario.also_granted;
    if (in_ability) records.push_back(*in_ability);

    // Draws left over from the last play would otherwise be used up by this one's setup.
    draws.clear();
    ns_timer::timer_helper::instance().reset();
    set_up_party();
    EXPECT_TRUE(battle.make_teams(scenario.foes));
    grant_trial_baseline();
    for (const auto& record : records) grant_before_battle(record);
    battle.my_team().util_team().reset_units();
    subject_ = unit_mgr::get_soldier(MY_TEAM, scenario.subject);
    ns_battle::battle_mgr::instance().set_battle_ready();
    ns_battle::battle_mgr::instance().battle_start();
    // Done after the start, for the foes standing then, so that they outlast the strong strikes of
    // the boosted soldiers.
    for (unit* each : battle.enemy_team().util_team().get_unit_list())
        each->play_stat().reset_hp(TRIAL_FOE_HP);

    // Steps run before one-shot records are used, so a step can first create the need, such as
    // lowering HP before a heal.
    for (const auto& step : scenario.steps) step(*this);
    for (const auto& record : records) {
        if (record.effect_type() == ns_ability::ability_enum::effect_type::ONCE)
            ns_ability::util_use::do_use(record);
    }
}

void ability_trial::set_up_party() {
    battle.clear_stores();
    battle.enter_cell(scenario.stage, scenario.floor, ns_maze::maze_enum::maze_obj_type::MONSTER);
    auto& run = ns_stage::stage_info_mgr::instance();
    // The run is a shared instance, so its coin and food are set to the same amounts for each
    // play.
    run.set_coin(1000);
    run.set_food(50);
    run.reset_items_buff();
    if (scenario.shrine >= 0) EXPECT_TRUE(run.add_item_shrine(scenario.shrine));
    ns_talent::talent_info_mgr_my::instance().init();
    ns_talent::talent_info_mgr_my::instance().add_count(scenario.talent, scenario.talent_copies);

    // The subject comes first, or third behind two added soldiers. With companions {305} the
    // lineup is {201, 305}, or {302, 306, 201, 305} for the back row.
    std::vector<int> lineup = scenario.companions;
    if (scenario.is_back_row) lineup.insert(lineup.begin(), {302, 306});
    lineup.insert(lineup.begin() + (scenario.is_back_row ? 2 : 0), scenario.subject);
    for (int index : lineup) battle.add_soldier(index, TRIAL_SOLDIER_LV);
    for (const auto& [type, merge_lv] : scenario.backpack)
        EXPECT_TRUE(battle.add_item(trial_item_index(type), merge_lv));
}

// Leaves one-shot records to the end of play(). The order of the checks matters: a team-wide
// record goes to the player's team store even if the scenario says that a foe holds it.
void ability_trial::grant_before_battle(const ability_stat_data& in_record) {
    if (in_record.effect_type() == ns_ability::ability_enum::effect_type::ONCE) return;
    if (in_record.is_global_buff())
        grant_to_team(MY_TEAM, ns_global_buff::global_buff_enum::part::MAZE_OBJ_SHRINE, in_record);
    else if (scenario.is_held_by_foe)
        foe().ability_container().refresh_ability(in_record, false, stat_enum::buff_type::MYSELF,
                                                  {foe().team(), foe().id()});
    else
        soldier::soldier_info_mgr::get_item(MY_TEAM, scenario.subject)->add_ability_backup(in_record);
}

unit& ability_trial::hero() const { return *unit_mgr::get_hero(MY_TEAM); }

// Throws if the scenario lists no companion.
unit& ability_trial::ally() const {
    return *unit_mgr::find_unit(MY_TEAM, unit_enum::unit_type::SOLDIER, scenario.companions.at(0));
}

ns_equipment::equipment_info ability_trial::item() const {
    return {trial_item_index(scenario.item.type), MY_TEAM, 0, scenario.item.merge_lv};
}

double ability_trial::strike(unit_hurt_data in_hit, int in_foe) {
    in_hit.unit_from = subject_;
    in_hit.unit_hurt = &foe(in_foe);
    in_hit.attack_type = unit_enum::attack_type::NORMAL;
    // A new group for each strike keeps effects that count once per attack from treating two
    // strikes as one.
    in_hit.attack_group_id = subject().data().make_attack_group_id();
    // A negative ratio counts as not given; 0 is kept.
    if (in_hit.skill_ratio < 0) in_hit.skill_ratio = 1;
    return hp_and_shield_lost(in_hit);
}

// Chosen so that the foe's attack times the ratio is 5% of the subject's maximum HP: 10'000 HP
// against 200 attack gives 500 / 200 = 2.5. It follows the foe's current attack, which therefore
// cancels out, and that attack must not be 0.
float ability_trial::blow_ratio() const {
    return static_cast<float>(subject().hp_max() * 0.05 / foe().stat().attack());
}

double ability_trial::take_blow() {
    return hp_and_shield_lost({.unit_hurt = subject_,
                               .unit_from = &foe(),
                               .attack_type = unit_enum::attack_type::NORMAL,
                               .skill_ratio = blow_ratio()});
}

// Nobody is hit. The ratio of 1 is the one strike() falls back to, so compare the two only if
// strike() got no other ratio.
double ability_trial::plain_strike() const {
    return static_cast<double>(util_damage::calc_damage_dps(subject(), foe(), 1));
}

double ability_trial::plain_blow() const {
    return static_cast<double>(util_damage::calc_damage_dps(foe(), subject(), blow_ratio()));
}

void ability_trial::cast() {
    util_ability_after_skill::use_ability(
        subject(),
        {.skill_index = ns_skill::skill_enum::index::SOLDIER_KARIN, .ratio = 1, .targets = {&foe()}});
}

void ability_trial::set_hp_share(unit& inout_unit, double in_share) {
    inout_unit.play_stat().set_hp(BBNumber::Floor(inout_unit.hp_max() * in_share));
}

// The draws are the middles of 100 equal steps, 0.005 to 0.995, so none falls on a whole percent
// and it doesn't matter whether the code under test compares with < or <=. Something that happens
// below 0.3 is counted 30 times and gives 0.3. The callback has to queue the draw itself.
double ability_trial::chance_of(const std::function<bool(double)>& in_happens) {
    constexpr int STEPS = 100;
    int count = 0;
    for (int i = 0; i < STEPS; ++i) count += in_happens((i + 0.5) / STEPS);
    return static_cast<double>(count) / STEPS;
}

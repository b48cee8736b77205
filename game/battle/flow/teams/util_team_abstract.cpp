/*
 * Answers questions about one side of the battle and carries out actions on all its units. The
 * team is looked up in battle_mgr on every call, so the helpers work across scenes, and without a
 * team the lists are empty and the single picks find nothing. Most queries filter units() in the
 * team's own order, which makes the first match the unit added earliest. The random and extreme
 * picks choose from such filtered lists, and battle_start ties several actions together in a fixed
 * order.
 */
#include "game/battle/flow/teams/util_team_abstract.h"

#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_mgr.h"

CREATE_MANAGER(ns_team::util_team_enemy)
CREATE_MANAGER(ns_team::util_team_my)

namespace ns_team {

namespace {

using ns_unit::unit;
using ns_unit::util_target::find_target_using_random;
using team_units = std::span<const std::unique_ptr<unit>>;

bool is_of_type(const unit& in_unit, ns_unit::unit_enum::unit_type in_type) {
    // NONE stands for any type, so a caller that passes it gets the hero as well.
    return in_type == ns_unit::unit_enum::unit_type::NONE || in_unit.unit_type() == in_type;
}

// The hero is left out, so it adds nothing to sum_hp and get_alive_unit does not return it.
bool is_living_fighter(const unit& in_unit) { return !in_unit.is_hero() && !in_unit.is_dead(); }

// The result holds plain pointers in team order. It stays usable when the team changes, but the
// units themselves still belong to the team.
template <class Test>
pooled_vector<unit*> units_where(team_units in_units, Test in_test) {
    pooled_vector<unit*> found;
    for (const auto& each : in_units) {
        if (std::invoke(in_test, *each)) found.push_back(each.get());
    }
    return found;
}

// Takes any range whose elements offer get(), so the team's owning pointers and the refs of the
// death list both fit. The test may be a lambda or a member function such as is_boss_all.
template <class Units, class Test>
unit* first_unit_where(Units in_units, Test in_test) {
    for (const auto& each : in_units) {
        if (std::invoke(in_test, *each)) return each.get();
    }
    return nullptr;
}

// The first of the highest.
template <class Value>
unit* unit_with_highest(const pooled_vector<unit*>& in_units, Value in_value) {
    const auto found = std::ranges::max_element(in_units, {}, in_value);
    // An empty list has no highest unit and gives null.
    return found != in_units.end() ? *found : nullptr;
}

}  // namespace

team_abstract* util_team_abstract::team() const {
    return ns_battle::battle_mgr::instance().get_team(team_type_);
}

// This is a view into the team's vector, and adding or removing a unit can make it invalid. Use it
// for tests that leave the team alone, and a copied list for calls that may change it.
team_units util_team_abstract::units() const {
    const auto* side = team();
    return side ? team_units(side->units()) : team_units();
}

// ---- lists

util_team_abstract::unit_list util_team_abstract::get_unit_list(const unit_list_options& in_options) const {
    unit_list found;
    get_unit_list_no_alloc(found, in_options);
    return found;
}

// Appends without clearing, so the caller empties a reused list first, or leaves it filled to
// gather units from several calls.
void util_team_abstract::get_unit_list_no_alloc(unit_list& inout_list,
                                                const unit_list_options& in_options) const {
    for (const auto& each : units()) {
        // The exception is matched by address; null excludes nobody.
        if (each.get() == in_options.except) continue;
        if ((in_options.include_dead || !each->is_dead()) && (in_options.include_hero || !each->is_hero()))
            inout_list.push_back(each.get());
    }
}

// Unlike the list without a type, this one has no hero option: asking for NONE returns the hero
// along with the rest.
util_team_abstract::unit_list util_team_abstract::get_unit_list(unit_type in_type,
                                                                const type_list_options& in_options) const {
    return units_where(units(), [&](const unit& each) {
        return is_of_type(each, in_type) && (in_options.include_dead || !each.is_dead()) &&
               !(in_options.hurt_only && each.is_hp_max());
    });
}

util_team_abstract::unit_list util_team_abstract::get_unit_list_except_boss(
    bool in_is_include_dead_unit) const {
    const auto& monsters = ns_unit::monster::monster_mgr::instance();
    return units_where(units(), [&](const unit& each) {
        // Unit indices are numbered per type, so the monster test has to come first. Without it a
        // soldier or hero whose index equals that of a boss would be dropped.
        return (in_is_include_dead_unit || !each.is_dead()) &&
               !(each.is_monster() && monsters.is_boss_all(each.unit_index()));
    });
}

util_team_abstract::unit_list util_team_abstract::get_attack_enable_unit_list(
    const unit& in_source, ns_unit::unit_enum::target_range in_range, const unit_list& in_exceptions) const {
    // The candidates are the units of this team, while in_source may stand on either side;
    // is_target_enable decides on each pair.
    return units_where(units(), [&](const unit& each) {
        return ns_unit::util_unit::is_target_enable(in_source, each, in_range, in_exceptions);
    });
}

// ---- counts and sums

int util_team_abstract::get_alive_unit_count() const {
    const auto* side = team();
    return side ? side->get_alive_unit_count() : 0;
}

int util_team_abstract::get_dead_unit_count(unit_type in_type) const {
    // Counts dead heroes too when the type is NONE, unlike get_dead_unit, which leaves them out.
    return static_cast<int>(std::ranges::count_if(
        units(), [&](const auto& each) { return each->is_dead() && is_of_type(*each, in_type); }));
}

BBNumber util_team_abstract::sum_hp() const {
    BBNumber sum;
    for (const auto& each : units()) {
        if (is_living_fighter(*each)) sum += each->hp();
    }
    return sum;
}

// ---- the first that fits

unit* util_team_abstract::get_alive_unit() const { return first_unit_where(units(), is_living_fighter); }

// Dead units are found as well, so check is_dead where it matters.
unit* util_team_abstract::get_unit_using_id(int in_id) const {
    const auto* side = team();
    return side ? side->get_unit(in_id) : nullptr;
}

unit* util_team_abstract::get_unit_using_type(unit_type in_type, int in_unit_index, bool in_is_force,
                                              bool in_is_find_from_start) const {
    const auto is_proper_unit = [&](const unit& each) {
        // Without force, a unit that cannot be hurt at the moment is passed over. Death is not
        // tested separately here.
        return each.unit_type() == in_type && each.unit_index() == in_unit_index &&
               (in_is_force || each.is_hurt_enable());
    };
    if (in_is_find_from_start) return first_unit_where(units(), is_proper_unit);
    const auto all = units();
    // Walks from the unit added last. The test compares before the decrement takes effect, so a
    // size of 3 visits 2, 1, 0, and an empty list ends at once although the counter is unsigned.
    for (size_t i = all.size(); i-- > 0;) {
        if (is_proper_unit(*all[i])) return all[i].get();
    }
    return nullptr;
}

unit* util_team_abstract::get_hero() const {
    return first_unit_where(units(), [](const unit& each) { return each.is_hero() && !each.is_dead(); });
}

unit* util_team_abstract::get_soldier(int in_soldier_index) const {
    return first_unit_where(units(), [&](const unit& each) {
        return each.is_soldier() && each.unit_index() == in_soldier_index && !each.is_dead();
    });
}

// There is no test for death, unlike in get_hero and get_soldier, so a fallen boss that is still
// in the team is returned too.
unit* util_team_abstract::get_boss() const { return first_unit_where(units(), &unit::is_boss_all); }

unit* util_team_abstract::get_boss_in_dead_ani_list() const {
    const auto* side = team();
    return side ? first_unit_where(std::span(side->dead_ani_unit_items()), &unit::is_boss_all) : nullptr;
}

// ---- random picks

unit* util_team_abstract::get_dead_unit() const {
    return find_target_using_random(
        units_where(units(), [](const unit& each) { return !each.is_hero() && each.is_dead(); }));
}

unit* util_team_abstract::get_agro_unit() const {
    return find_target_using_random(
        units_where(units(), [](const unit& each) { return is_living_fighter(each) && each.has_agro(); }));
}

unit* util_team_abstract::find_unit_random(unit_type in_type, const type_list_options& in_options) const {
    return find_target_using_random(get_unit_list(in_type, in_options));
}

// ---- extremes

unit* util_team_abstract::find_unit_min_hp_ratio(const unit_list& in_list) {
    unit* lowest = nullptr;
    for (unit* each : in_list) {
        // Null entries are skipped, and on a tie the later unit wins: ratios of 0.5, 0.3, 0.3 give
        // the third.
        if (each && (!lowest || each->hp_ratio() <= lowest->hp_ratio())) lowest = each;
    }
    return lowest;
}

unit* util_team_abstract::find_unit_min_hp_ratio() const { return find_unit_min_hp_ratio(get_unit_list()); }

unit* util_team_abstract::find_unit_max_attack(unit_type in_type) const {
    return unit_with_highest(get_unit_list(in_type), [](const unit* each) { return each->stat().attack(); });
}

unit* util_team_abstract::find_unit_max_hp_max(unit_type in_type) const {
    return unit_with_highest(get_unit_list(in_type), &unit::hp_max);
}

unit* util_team_abstract::find_soldier_for_heal_using_equipment() const {
    // Soldiers at full health are filtered out first, so the result is null when nobody needs
    // healing.
    return find_unit_min_hp_ratio(get_unit_list(unit_type::SOLDIER, {.hurt_only = true}));
}

// ---- team-wide actions. They walk copies of the list, because a unit's abilities may change the team.

void util_team_abstract::reset_team() {
    if (auto* side = team()) side->reset();
}

void util_team_abstract::reset_units() {
    // The team's single revival becomes available again together with its units.
    if (auto* side = team()) side->reset_revival_once_used();
    for (unit* each : all_units()) each->reset(true);
}

void util_team_abstract::reset_buff_units() {
    for (unit* each : all_units()) {
        each->reset_cooltime();
        each->reset_buff();
        // Raised after both resets, so that listeners read the cleared state.
        ns_unit_obj::unit_obj_mgr::instance().event_buff_refresh.raise(each);
    }
}

void util_team_abstract::reset_stat_units(bool in_is_force) {
    for (unit* each : get_unit_list({.include_hero = true})) each->reset_stat(in_is_force);
}

void util_team_abstract::reset_equipment_time() {
    if (auto* side = team()) side->reset_equipment_time();
}

void util_team_abstract::reset_basic_state(bool in_is_change_force) {
    for (unit* each : all_units()) each->reset_basic_state(in_is_change_force);
}

void util_team_abstract::set_state_idle() {
    for (unit* each : all_units()) each->set_state(ns_unit::unit_enum::state_type::IDLE);
}

void util_team_abstract::set_basic_state() {
    for (unit* each : all_units()) each->set_basic_state();
}

// The clock and the revival are reset even for a team without units, which then reports false.
// Otherwise all units start before one soldier gets the random bonus. Whether that bonus was given
// does not affect the result.
bool util_team_abstract::battle_start(bool in_is_force) {
    if (auto* side = team()) {
        side->reset_battle_elapsed_time();
        side->reset_revival_once_used();  // a party is made once a floor, and fights several battles there
    }
    if (units().empty()) return false;
    for (unit* each : all_units()) each->battle_start(in_is_force);
    set_atk_add_random_battle_start();
    return true;
}

bool util_team_abstract::set_atk_add_random_battle_start() {
    // The bonus of the previous battle goes first, even if no new one follows. Otherwise permanent
    // buffs would pile up over the battles of a floor. All units are asked, because the team does
    // not record who was chosen.
    for (unit* each : all_units()) each->cancel_atk_add_random_battle_start_buff();

    const BBNumber factor = ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
        ability_index::ATK_ADD_SOLDIER_RANDOM_WHEN_BATTLE_START, team_type_);
    // The factor multiplies attack, and zero or less means that the team has no such bonus. The
    // buff takes only the added part: a factor of 1.2 becomes a ratio of 0.2.
    unit* chosen = factor.IsZeroOrBelow() ? nullptr : find_unit_random(unit_type::SOLDIER);
    if (!chosen) return false;

    int buff_id = -1;
    const bool is_given = ns_unit::util_buff::do_buff({.buff_index = ns_buff::buff_enum::index::ATK_ADD,
                                                       .ratio = static_cast<float>(factor - 1),
                                                       .duration = ns_buff::buff_enum::DURATION_PERMANENT},
                                                      *chosen, chosen, &buff_id);
    // The id is kept on the chosen unit for the cancelling at the next start; -1 marks that no
    // buff was given.
    chosen->data().atk_add_random_battle_start_buff_id = is_given ? buff_id : -1;
    return is_given;
}

void util_team_abstract::reset_shield() {
    for (unit* each : all_units()) each->reset_shield();
}

void util_team_abstract::set_visible_units(bool in_is_visible) {
    for (unit* each : get_unit_list()) {
        // A unit may have no scene object, and is then left as it is.
        if (auto* shown = each->unit_obj()) in_is_visible ? shown->show() : shown->hide();
    }
}

bool util_team_abstract::init_equipment_battle_list() {
    auto* side = team();
    return side && side->init_equipment_battle_list();
}

bool util_team_abstract::heal_units(BBNumber in_ratio) {
    // True means that the ratio was positive and a team exists, even if no unit was there to heal.
    if (in_ratio.IsZeroOrBelow() || !team()) return false;
    for (unit* each : get_unit_list()) each->add_hp_ratio(in_ratio, false);
    return true;
}

bool util_team_abstract::heal_hp_soldier_using_equipment(unit& in_target, const equipment& in_item) {
    BBNumber healed;
    // The call fills in the amount healed, which the follow-up effect for the others needs. When
    // the heal is refused, that effect is left out too.
    if (!in_target.heal_hp_using_equipment(in_item, healed)) return false;
    ns_equipment::util_value::buff_heal_all_after_potion_use(in_target, in_item, healed);
    return true;
}

bool util_team_abstract::add_shield_soldier_using_equipment(const equipment& in_item) {
    const auto soldiers = get_unit_list(unit_type::SOLDIER);
    for (unit* each : soldiers) each->add_shield_using_equipment(in_item);
    // Tells whether there was a soldier to receive the shield, not how much was added.
    return !soldiers.empty();
}

void util_team_abstract::refresh_hp_max_soldier() {
    for (unit* each : get_soldier_all()) each->refresh_hp_max();
}

}  // namespace ns_team

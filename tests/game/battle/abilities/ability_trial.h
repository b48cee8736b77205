#pragma once
#include <functional>
#include <optional>

#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/unit.h"
#include "tests/support/headless_battle.h"

class ability_trial;

// The situation in which an ability is tried: a stage battle with the shipped soldiers, monsters and items.
struct ability_scenario {
    using item_type = ns_equipment::equipment_enum::type;
    struct backpack_item {
        item_type type;
        int merge_lv = 0;
    };

    int subject = 201;  // the soldier that is measured: an Order dealer with a sword
    bool is_back_row = false;
    std::vector<int> companions;
    std::vector<backpack_item> backpack;
    std::vector<headless_battle::monster> foes{{1101}};
    int stage = 1;
    int floor = 6;
    int shrine = -1;                     // the id of a shrine gift that the run has taken
    int talent = -1, talent_copies = 0;  // a talent that the player owns
    bool is_held_by_foe = false;         // for the kinds that only monsters read
    std::vector<ns_ability::ability_stat_data> also_granted;  // with and without the ability under test

    backpack_item item{
        item_type::SWORD};  // the item that item probes measure; it need not be in the backpack
    ns_unit::damage_input hit{.is_main = true};
    ns_scene::scene_enum::index damage_scene = ns_scene::scene_enum::index::GAME;

    std::vector<std::function<void(ability_trial&)>> steps;  // what happens once the battle has started
};

// Plays scenarios one after the other in one world. An ability arrives the way the game grants it: through
// the team store, a soldier's run backup or one-shot use. Soldiers have no passives here, and amounts are
// large so that rounding doesn't show. Unless a draw is queued, every hit lands and none is critical.
class ability_trial {
  public:
    using unit = ns_unit::unit;
    static constexpr auto MY_TEAM = ns_team::team_enum::team_type::MY_TEAM;

    ability_trial();
    ~ability_trial();

    void play(const ability_scenario& in_scenario,
              const std::optional<ns_ability::ability_stat_data>& in_ability);

    unit& subject() const { return *subject_; }
    unit& hero() const;
    unit& ally() const;  // the first companion
    unit& foe(int in_position = 0) const { return battle.enemy(in_position); }
    ns_equipment::equipment_info item() const;

    // Real hits. Both return the HP and shield that the target lost; a blow takes about 5% of the subject's
    // HP.
    double strike(ns_unit::unit_hurt_data in_hit = {}, int in_foe = 0);
    double take_blow();
    double plain_strike() const;  // the damage formula's results for those, without any one-shot bonus
    double plain_blow() const;
    void cast();  // the after-skill trigger for a skill on the first foe
    static void set_hp_share(unit& inout_unit, double in_share);
    // The share of evenly spread draws for which something happens.
    double chance_of(const std::function<bool(double in_draw)>& in_happens);

    world w;
    headless_battle battle{w};
    ability_scenario scenario;
    ability_index kind = ability_index::NONE;  // under test, also while it is left out
    std::deque<double> draws;

  private:
    void set_up_party();
    void grant_before_battle(const ns_ability::ability_stat_data& in_record);
    float blow_ratio() const;

    unit* subject_ = nullptr;
};

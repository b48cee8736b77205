/*
 * Runs one side of a battle, from queued line-up to removal. A subclass fills the queue in
 * make_line_up, make_reserved_batch turns its records into units over several frames, and update
 * then drives their brains in creation order. unit_items_ owns the units while the list of each
 * type holds their ids, so adding and removing must touch both. A removed unit is only parked in
 * removed_units_ and is freed when the next update begins, which lets code of that unit still on
 * the call stack finish.
 */
#include "game/battle/flow/teams/team_abstract.h"

#include "game/app/game_mgr.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/teams/lineups/util_make_reserved.h"
#include "game/battle/flow/teams/util_team_buff.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/roster/hero/hero_list.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/monsters/monster_list.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/battle/soldier_list.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_team {

team_abstract::team_abstract(team_type in_team)
    : team_(in_team),
      hero_list_(std::make_unique<ns_unit::hero::hero_list_abstract>(in_team)),
      monster_list_(std::make_unique<ns_unit::monster::monster_list_abstract>(in_team)),
      soldier_list_(std::make_unique<ns_unit::soldier::soldier_list_abstract>(in_team)),
      equipment_battle_list_(std::make_unique<ns_equipment::equipment_battle_list>(in_team)),
      cooltime_(std::make_unique<ns_cooltime::cooltime>()) {
    // Only a countdown that belongs to a buff matters here; any other type maps to NONE and ends
    // without effect.
    on(cooltime_->event_cooltime_end, [this](ns_cooltime::cooltime_enum::type in_type, int) {
        const auto buff = converter_cooltime_buff::get_buff_index(in_type);
        if (buff != ns_buff::buff_enum::index::NONE) util_team_buff_restore::status_restore(team_, buff);
    });
}

// Defined here because the header only declares the unit, list and countdown types, and unique_ptr
// needs the complete types to delete them.
team_abstract::~team_abstract() = default;

util_team_abstract& team_abstract::util_team() const {
    if (team_ == team_type::MY_TEAM) return util_team_my::instance();
    return util_team_enemy::instance();
}

// Each turn takes the last unit, so the erase shifts nothing and the list shrinks by one until it
// is empty. The type lists are reset afterwards, as remove_unit still takes ids out of them.
void team_abstract::reset() {
    while (!unit_items_.empty()) remove_unit(*unit_items_.back());
    for (auto type : {unit_type::HERO, unit_type::MONSTER, unit_type::SOLDIER})
        get_unit_list(type)->reset_init();
    reset_make_reserved_item();
    check_status_restore_time_ = 0;
    battle_elapsed_time_ = 0;
}

// ---- units

team_abstract::unit& team_abstract::add_unit(std::unique_ptr<unit> in_unit) {
    // Ids are unique within a team. The older unit is parked, not deleted, so a caller that still
    // holds it can go on until the next update.
    if (unit* older = get_unit(in_unit->id())) remove_unit(*older);
    unit& added = *unit_items_.emplace_back(std::move(in_unit));
    if (auto* list = get_unit_list(added.unit_type())) list->add_unit_id(added.id());
    // Raised last, so that listeners already find the unit in the team and in the list of its
    // type.
    ns_battle::battle_event_mgr::instance().event_unit_add.raise(added);
    return added;
}

void team_abstract::remove_unit(unit& in_unit) {
    // The search goes by address. A unit of the other team, or one already removed, is not found
    // and stays untouched.
    const auto found = std::ranges::find(unit_items_, &in_unit, &std::unique_ptr<unit>::get);
    if (found == unit_items_.end()) return;
    if (auto* list = get_unit_list(in_unit.unit_type())) list->remove_unit_id(in_unit.id());
    std::erase(dead_ani_unit_items_, &in_unit);
    // Ownership moves out before the erase, which then destroys an empty pointer. In the reverse
    // order the unit would be deleted here, and dispose below would run on freed memory.
    removed_units_.push_back(std::move(*found));
    unit_items_.erase(found);
    in_unit.dispose();
}

team_abstract::unit* team_abstract::get_unit(int in_id) const {
    const auto found = std::ranges::find(unit_items_, in_id, &unit::id);
    return found != unit_items_.end() ? found->get() : nullptr;
}

// The index is a position in creation order. It shifts down when an earlier unit leaves, so keep
// the id to refer to a unit for longer.
team_abstract::unit* team_abstract::get_unit_using_list_index(int in_index) const {
    return in_index >= 0 && in_index < unit_count() ? unit_items_[in_index].get() : nullptr;
}

bool team_abstract::is_exist_unit(const unit* in_unit) const {
    // Comparing the address as well as the id rejects a unit that was replaced by another with the
    // same id. The argument is read, so it must still be alive.
    return in_unit && get_unit(in_unit->id()) == in_unit;
}

int team_abstract::get_alive_unit_count() const {
    return static_cast<int>(std::ranges::count_if(
        unit_items_, [](const auto& each) { return !each->is_hero() && !each->is_dead(); }));
}

ns_unit::unit_list_abstract* team_abstract::get_unit_list(unit_type in_type) const {
    switch (in_type) {
        case unit_type::HERO: return hero_list_.get();
        case unit_type::MONSTER: return monster_list_.get();
        case unit_type::SOLDIER: return soldier_list_.get();
        default: return nullptr;
    }
}

bool team_abstract::add_dead_ani_unit_list(unit& in_unit) {
    if (is_exist_dead_ani_unit(&in_unit)) return false;
    dead_ani_unit_items_.emplace_back(&in_unit);
    return true;
}

bool team_abstract::is_exist_dead_ani_unit(const unit* in_unit) const {
    return std::ranges::find(dead_ani_unit_items_, in_unit, &ref<unit>::get) != dead_ani_unit_items_.end();
}

// ---- the queued line-up

bool team_abstract::make_reserved_items(bool in_need_reset) {
    // The reset also empties the queue, so it has to come before the line-up is added. Without it,
    // new records go behind those still waiting.
    if (in_need_reset) reset();
    return make_line_up();
}

bool team_abstract::add_make_reserved_item(std::unique_ptr<ns_unit::unit_make_data> in_data) {
    if (!in_data) return false;
    make_reserved_items_.push_back(std::move(in_data));
    return true;
}

team_abstract::unit* team_abstract::make_reserved_item(bool in_need_reset_detail) {
    while (!make_reserved_items_.empty()) {
        // The record leaves the queue before its unit is made, so one that fails is dropped and
        // not tried again.
        const auto data = std::move(make_reserved_items_.front());
        make_reserved_items_.pop_front();
        if (unit* made = make_unit(*data, in_need_reset_detail)) return made;
    }
    return nullptr;
}

team_abstract::unit* team_abstract::make_unit(const ns_unit::unit_make_data& in_data,
                                              bool in_need_reset_detail) {
    // A type without a list cannot be made and gives null, which make_reserved_item treats as a
    // record to skip.
    auto* list = get_unit_list(in_data.unit_type);
    unit* made = list ? list->make_item(in_data, in_need_reset_detail) : nullptr;
    if (!made) return nullptr;
    made->reset_state();
    return made;
}

bool team_abstract::make_reserved_batch(float in_time_elapsed) {
    constexpr float MAKE_UNIT_BUDGET = 0.5f;  // per frame; each unit counts as the last frame's duration
    // With a frame of 0.2 s the sum runs 0.2, 0.4, 0.6, and the batch stops after three units. A
    // frame longer than 0.5 s still makes one, so the queue always moves on, and a time of 0 makes
    // them all. When the last unit itself exceeds the budget, true follows one call later.
    for (float spent = 0; make_reserved_item(false);) {
        spent += in_time_elapsed;
        if (spent > MAKE_UNIT_BUDGET) return false;
    }
    return true;
}

void team_abstract::reset_make_reserved_item() { make_reserved_items_.clear(); }

// ---- time

void team_abstract::update(float in_time_elapsed, bool in_need_update_cooltime) {
    // Must come first: units removed during this update have to survive until the next one.
    removed_units_.clear();
    update_units(in_time_elapsed, in_need_update_cooltime);
    update_dead_ani_units(in_time_elapsed, in_need_update_cooltime);

    check_status_restore_time_ += game_mgr::instance().time_elapsed_origin();
    if (check_status_restore_time_ >= CHECK_STATUS_RESTORE_SEC) {
        // The surplus is dropped, not carried over: a sum of 3.1 s starts again at 0, not at 0.1.
        check_status_restore_time_ = 0;
        util_team_buff_restore::status_restore_all(team_, *cooltime_);
    }

    if (!in_need_update_cooltime) return;
    if (ns_battle::battle_info_mgr::instance().is_unit_update_enable()) update_cooltime(in_time_elapsed);
    update_equipment_cooltime(in_time_elapsed);  // also in a pause: an acting item's window keeps running
}

void team_abstract::update_units(float in_time_elapsed, bool in_need_update_cooltime) {
    // A brain may add or remove units. Those added get their first update in the next frame.
    pass_.clear();
    for (const auto& each : unit_items_) pass_.emplace_back(each.get());
    for (const auto& each : pass_) {
        unit* updated = each.get();
        // A dead unit keeps its updates while its death animation runs and gets none after that.
        if (updated && updated->did_init() && (!updated->is_dead() || updated->is_state_dead_ani())) {
            updated->update_brain(in_time_elapsed, in_need_update_cooltime);
        }
    }
}

void team_abstract::update_dead_ani_units(float in_time_elapsed, bool in_need_update_cooltime) {
    // A copy, because remove_unit erases from the original list. It shares pass_ with
    // update_units, so the two loops may run one after the other but not nested.
    pass_ = dead_ani_unit_items_;
    // With 12 finished units, ten leave in this frame and the other two stay listed for the next.
    int removed_count = 0;
    for (const auto& each : pass_) {
        if (!each || !each->did_init()) continue;
        if (each->is_state_dead_ani()) {
            each->update_brain(in_time_elapsed, in_need_update_cooltime);
        } else if (removed_count++ < DEAD_UNIT_REMOVE_COUNT_MAX) {
            remove_unit(*each);
        }
    }
}

void team_abstract::update_cooltime(float in_time_elapsed) {
    battle_elapsed_time_ += in_time_elapsed;
    cooltime_->update(in_time_elapsed);
}

void team_abstract::update_equipment_cooltime(float in_time_elapsed) {
    equipment_battle_list_->update_cooltime(in_time_elapsed, false);
}

// ---- backpack items

bool team_abstract::init_equipment_battle_list() { return equipment_battle_list_->init_items(); }

ns_equipment::equipment_battle_data* team_abstract::get_equipment_battle_data(int in_inventory_index) const {
    return equipment_battle_list_->get_item(in_inventory_index);
}

void team_abstract::reset_equipment_time() { equipment_battle_list_->reset_time(); }

// ---- the two sides

team_my::team_my() : team_abstract(team_type::MY_TEAM) {
    on(ns_unit::hero::hero_mgr::instance().event_stat_reset_ingame,
       [this](team_type in_team, bool in_is_for_unit) {
           // The hero event carries no index, so all hero units are refreshed.
           if (in_team == team() && in_is_for_unit) reset_stat_ingame(unit_type::HERO, -1);
       });
    on(ns_unit::soldier::soldier_mgr::instance().event_stat_reset_ingame,
       [this](team_type in_team, int in_soldier_index, bool in_is_for_unit) {
           if (in_team == team() && in_is_for_unit) reset_stat_ingame(unit_type::SOLDIER, in_soldier_index);
       });
}

bool team_my::make_line_up() { return util_make_reserved_my::make(*this); }

// Index -1 means every unit of the type.
void team_my::reset_stat_ingame(unit_type in_type, int in_unit_index) {
    // util_team finds the team through battle_mgr, so this reaches the side registered there. Dead
    // units stay in the team and are refreshed with the rest.
    for (unit* each : util_team().get_unit_list(in_type, {.include_dead = true})) {
        if (in_unit_index == -1 || each->unit_index() == in_unit_index) each->reset_stat(false);
    }
}

team_enemy::team_enemy() : team_abstract(team_type::ENEMY_TEAM) {}

void team_enemy::reset() {
    team_abstract::reset();
    // Raised after the base reset, so listeners find no units and an empty queue.
    ns_unit::monster::monster_mgr::instance().event_obj_reset.raise();
}

bool team_enemy::make_line_up() { return util_make_reserved_enemy::make(*this); }

}  // namespace ns_team

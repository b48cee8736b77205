/*
 * Produces units of a single kind for a single team and tracks them by id, while the unit objects
 * stay with the team. make_item passes the factory's result on to the team, then names and resets
 * it. Queries go back through units(), which turns the stored ids into pointers by asking the team
 * each time. An id is drawn with add_item_id before the make data is filled, but it enters the
 * list only through add_unit_id.
 */
#include "game/battle/units/unit_list_abstract.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"

namespace ns_unit {

namespace {

void set_instance_name(unit& inout_unit) {
    const auto* row = unit_mgr::get_unit_local_data(inout_unit.unit_type(), inout_unit.unit_index());
    // Without a table row there is no file name to build from, so the unit keeps the name it had.
    if (!row) return;
    const auto team_letter = ns_team::team_mgr::str_team_for_name(inout_unit.team());
    inout_unit.name_set(format_text("{0}_{1}_{2}", team_letter, row->filename, inout_unit.id()));
}

}  // namespace

unit_list_abstract::unit_list_abstract(team_type in_team, int in_item_default_id,
                                       unit_enum::unit_type in_unit_type,
                                       std::unique_ptr<unit_factory> in_factory)
    : factory_(std::move(in_factory)),
      team_(in_team),
      unit_type_(in_unit_type),
      item_default_id_(in_item_default_id),
      item_last_id_(in_item_default_id) {}

unit_list_abstract::~unit_list_abstract() = default;

int unit_list_abstract::add_item_id() {
    // The increment comes first, so a base of 100 gives 101 as the first id. The base itself comes
    // out only when the counter passes ITEM_ID_MAX and wraps.
    if (++item_last_id_ > ITEM_ID_MAX) item_last_id_ = item_default_id_;
    return item_last_id_;
}

unit* unit_list_abstract::make_item(const unit_make_data& in_make_data, bool in_need_reset_detail) {
    auto* team = ns_battle::battle_mgr::instance().get_team(team_);
    // The team is looked up first, so without one the factory is not run at all.
    auto made = team ? factory_->make(in_make_data) : nullptr;
    if (!made) return nullptr;
    // Ownership moves to the team here, and the pointer returned below is only borrowed from it.
    unit& added = team->add_unit(std::move(made));
    set_instance_name(added);
    added.reset(in_need_reset_detail);
    return &added;
}

bool unit_list_abstract::add_unit_id(int in_id) {
    if (in_id < 0) return false;
    unit_id_items_.push_back(in_id);
    return true;
}

bool unit_list_abstract::remove_unit_id(int in_id) {
    auto found = std::ranges::find(unit_id_items_, in_id);
    if (found == unit_id_items_.end()) return false;
    // Erasing keeps the order of the rest, so later positions for get_unit_id move down by one.
    unit_id_items_.erase(found);
    return true;
}

// Ids that kept rising over a long session would run into the range of the team's next list.
void unit_list_abstract::reset_init() {
    unit_id_items_.clear();
    item_last_id_ = item_default_id_;
}

bool unit_list_abstract::reset() {
    const auto all = units();
    for (unit* each : all) each->reset(true);
    // Also false when ids are stored but the team knows none of them.
    return !all.empty();
}

int unit_list_abstract::get_unit_id(int in_position) const {
    return in_position >= 0 && in_position < unit_count() ? unit_id_items_[in_position] : -1;
}

unit* unit_list_abstract::get_unit_using_index(int in_unit_index) const {
    if (in_unit_index < 0) return nullptr;
    for (unit* each : units()) {
        if (each->unit_index() == in_unit_index) return each;
    }
    return nullptr;
}

int unit_list_abstract::get_unit_count_using_maker_id(int in_maker_id, int in_unit_index,
                                                      unit_enum::make_type in_make_type) const {
    if (in_maker_id < 0) return 0;
    return static_cast<int>(std::ranges::count_if(units(), [&](const unit* each) {
        return each->maker_id() == in_maker_id && !each->is_dead() &&
               (in_unit_index < 0 || each->unit_index() == in_unit_index) &&
               (in_make_type == unit_enum::make_type::NONE || each->make_type() == in_make_type);
    }));
}

bool unit_list_abstract::remove_item_using_index_and_maker_id(int in_unit_index, int in_maker_id) {
    if (in_unit_index < 0 || in_maker_id < 0) return false;
    bool did_kill = false;
    // The loop walks the vector that units() built, so a death that leads to remove_unit_id does
    // not shift it.
    for (unit* each : units()) {
        if (each->unit_index() != in_unit_index || each->maker_id() != in_maker_id || each->is_dead())
            continue;
        each->dead({.is_direct = true});
        did_kill = true;
    }
    return did_kill;
}

std::vector<unit*> unit_list_abstract::units() const {
    std::vector<unit*> found;
    const auto* team = ns_battle::battle_mgr::instance().get_team(team_);
    if (!team) return found;
    for (int id : unit_id_items_) {
        // Ids unknown to the team are skipped, so the result can be shorter than unit_count().
        if (unit* each = team->get_unit(id)) found.push_back(each);
    }
    return found;
}

}  // namespace ns_unit

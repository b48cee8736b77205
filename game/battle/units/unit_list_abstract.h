#pragma once
#include <memory>
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/battle/units/unit_factory.h"

namespace ns_unit {

// Makes the units of one kind for one team, hands out their ids and remembers them. The team owns the units.
class unit_list_abstract {
  public:
    using team_type = ns_team::team_enum::team_type;
    static constexpr int ITEM_ID_MAX = 1'000'000;

    // in_item_default_id: one of unit_enum's ITEM_DEFAULT_ID_* constants.
    unit_list_abstract(team_type in_team, int in_item_default_id, unit_enum::unit_type in_unit_type,
                       std::unique_ptr<unit_factory> in_factory);
    virtual ~unit_list_abstract();

    team_type team() const { return team_; }
    unit_enum::unit_type unit_type() const { return unit_type_; }
    bool is_battle_enabled = true;

    int add_item_id();  // the id for the next make data
    // Makes a unit, adds it to the team, then names and resets it. Null when the factory refuses.
    unit* make_item(const unit_make_data& in_make_data, bool in_need_reset_detail);
    bool add_unit_id(int in_id);  // the team calls these three as it adds and disposes units
    bool remove_unit_id(int in_id);
    void reset_init();  // forgets all ids and counts from the base again
    bool reset();       // a detailed reset of every unit; false for an empty list

    int unit_count() const { return static_cast<int>(unit_id_items_.size()); }
    int get_unit_id(int in_position) const;  // -1 outside the list
    unit* get_unit_using_index(int in_unit_index) const;

    // Living summons of one maker. -1 and NONE match every table index and make type.
    int get_unit_count_using_maker_id(int in_maker_id, int in_unit_index = -1,
                                      unit_enum::make_type in_make_type = unit_enum::make_type::NONE) const;
    bool remove_item_using_index_and_maker_id(int in_unit_index, int in_maker_id);  // they die at once

  private:
    std::vector<unit*> units() const;

    std::vector<int> unit_id_items_;
    std::unique_ptr<unit_factory> factory_;
    team_type team_;
    unit_enum::unit_type unit_type_;
    int item_default_id_;
    int item_last_id_;
};

}  // namespace ns_unit

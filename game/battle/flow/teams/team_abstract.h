#pragma once
#include <deque>

#include "engine/base/owner.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"

namespace ns_cooltime {
class cooltime;
}
namespace ns_unit {
class unit;
class unit_list_abstract;
struct unit_make_data;
namespace hero {
class hero_list_abstract;
}
namespace monster {
class monster_list_abstract;
}
namespace soldier {
class soldier_list_abstract;
}
}  // namespace ns_unit
namespace ns_equipment {
class equipment_battle_data;
class equipment_battle_list;
}  // namespace ns_equipment

namespace ns_team {

class util_team_abstract;

// One side of a battle. It owns its units, makes them from a queued line-up and updates them once a frame in
// creation order. Dead units stay until the next line-up. Queries are in util_team_abstract.
class team_abstract : public owner {
  public:
    using team_type = team_enum::team_type;
    using unit = ns_unit::unit;
    using unit_type = ns_unit::unit_enum::unit_type;

    static constexpr float CHECK_STATUS_RESTORE_SEC = 3;   // real time
    static constexpr int DEAD_UNIT_REMOVE_COUNT_MAX = 10;  // per frame

    ~team_abstract() override;

    team_type team() const { return team_; }
    util_team_abstract& util_team() const;
    virtual void reset();  // removes all units and the queue; team countdowns and item timers stay

    // ---- units
    unit& add_unit(std::unique_ptr<unit> in_unit);  // replaces a unit of the same id; raises event_unit_add
    void remove_unit(unit& in_unit);
    const std::vector<std::unique_ptr<unit>>& units() const { return unit_items_; }  // the dead, too
    unit* get_unit(int in_id) const;
    unit* get_unit_using_list_index(int in_index) const;
    bool is_exist_unit(const unit* in_unit) const;
    int unit_count() const { return static_cast<int>(unit_items_.size()); }
    int get_alive_unit_count() const;  // without the hero
    ns_unit::unit_list_abstract* get_unit_list(unit_type in_type) const;
    ns_unit::hero::hero_list_abstract& hero_list() const { return *hero_list_; }
    ns_unit::monster::monster_list_abstract& monster_list() const { return *monster_list_; }
    ns_unit::soldier::soldier_list_abstract& soldier_list() const { return *soldier_list_; }

    // ---- the queued line-up
    bool make_reserved_items(bool in_need_reset);  // queues this scene's line-up; false when it has none
    bool add_make_reserved_item(std::unique_ptr<ns_unit::unit_make_data> in_data);
    // Makes the next queued unit, skipping records that cannot be made. Null only when the queue is empty.
    unit* make_reserved_item(bool in_need_reset_detail);
    bool make_reserved_batch(float in_time_elapsed);  // as many as fit one frame; true once none is left
    unit* make_unit(const ns_unit::unit_make_data& in_data, bool in_need_reset_detail);
    void reset_make_reserved_item();
    int make_reserved_count() const { return static_cast<int>(make_reserved_items_.size()); }
    int unit_count_total() const { return unit_count() + make_reserved_count(); }

    // ---- units that leave the team when their death animation is over. No rule lists any: the dead stay.
    bool add_dead_ani_unit_list(unit& in_unit);
    bool is_exist_dead_ani_unit(const unit* in_unit) const;
    const std::vector<ref<unit>>& dead_ani_unit_items() const { return dead_ani_unit_items_; }

    // ---- time
    void update(float in_time_elapsed, bool in_need_update_cooltime);
    void update_cooltime(
        float in_time_elapsed);  // the team's clock and countdowns, ignoring the action pause
    void update_equipment_cooltime(float in_time_elapsed);
    float battle_elapsed_time() const { return battle_elapsed_time_; }
    void reset_battle_elapsed_time() { battle_elapsed_time_ = 0; }
    ns_cooltime::cooltime& cooltime() const { return *cooltime_; }  // team-wide countdowns

    // ---- backpack items in battle
    ns_equipment::equipment_battle_list& equipment_battle_list() const { return *equipment_battle_list_; }
    bool init_equipment_battle_list();
    ns_equipment::equipment_battle_data* get_equipment_battle_data(int in_inventory_index) const;
    void reset_equipment_time();

    // ---- the revival that a team gets once per battle
    bool revival_once_used() const { return revival_once_used_; }
    void set_revival_once_used() { revival_once_used_ = true; }
    void reset_revival_once_used() { revival_once_used_ = false; }

  protected:
    explicit team_abstract(team_type in_team);

  private:
    virtual bool make_line_up() = 0;
    void update_units(float in_time_elapsed, bool in_need_update_cooltime);
    void update_dead_ani_units(float in_time_elapsed, bool in_need_update_cooltime);

    team_type team_;
    std::unique_ptr<ns_unit::hero::hero_list_abstract> hero_list_;
    std::unique_ptr<ns_unit::monster::monster_list_abstract> monster_list_;
    std::unique_ptr<ns_unit::soldier::soldier_list_abstract> soldier_list_;
    std::vector<std::unique_ptr<unit>> unit_items_;
    std::vector<std::unique_ptr<unit>> removed_units_;  // may still be on the call stack; freed next frame
    std::vector<ref<unit>> pass_;                       // the units of the running update; reused
    std::vector<ref<unit>> dead_ani_unit_items_;
    std::deque<std::unique_ptr<ns_unit::unit_make_data>> make_reserved_items_;
    std::unique_ptr<ns_equipment::equipment_battle_list> equipment_battle_list_;
    std::unique_ptr<ns_cooltime::cooltime> cooltime_;
    float check_status_restore_time_ = 0;
    float battle_elapsed_time_ = 0;
    bool revival_once_used_ = false;
};

// The player's side. Its units follow growth that happens during play.
class team_my : public team_abstract {
  public:
    team_my();

  private:
    bool make_line_up() override;
    void reset_stat_ingame(unit_type in_type, int in_unit_index);
};

// The monsters, or the arena opponent.
class team_enemy : public team_abstract {
  public:
    team_enemy();
    void reset() override;

  private:
    bool make_line_up() override;
};

}  // namespace ns_team

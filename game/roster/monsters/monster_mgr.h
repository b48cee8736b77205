#pragma once
#include "engine/base/event.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/monsters/tables/monster_data_pool.h"
#include "game/roster/monsters/tables/monster_data_stage_set.h"

namespace ns_unit {
class unit;
}

namespace ns_unit::monster {

// Monster rows, the choice of a stage's bosses and elites, and the events for the monsters' scene objects.
// Lookups give null, NONE, -1 or the empty text for none.
class monster_mgr : public manager<monster_mgr> {
  public:
    using type = monster_enum::type;
    using type_ingame = monster_enum::type_ingame;

    event<> event_obj_make;       // build the enemy monsters' scene objects
    event<> event_obj_make_succ;  // they exist
    event<> event_obj_reset;      // remove them

    // ---- rows
    const monster_data* get_data(int in_index) const;
    const monster_data* get_data_valid(int in_index) const;  // or its fallback
    const monster_class_data* get_class_data(int in_class_id) const;
    const monster_data_pool* get_data_pool(int in_stage) const;
    const monster_data_stage_set* get_stage_set(int in_stage, int in_floor) const;
    type get_type(int in_index) const;
    int get_name_sub_type(int in_index) const;
    std::string str_name(int in_index) const;
    unit_enum::attack_range_type get_attack_range_type(int in_class_id) const;

    // ---- picks
    const monster_data* find_data_boss_stage(int in_stage) const;  // always the same for one stage
    const monster_data* find_data_elite(int in_stage, int in_index_exclude) const;
    static int find_index_chapter_boss(int in_chapter);
    std::string str_name_chapter_boss(int in_chapter) const;

    // ---- kinds
    static type convert_type(std::string_view in_grade);  // "boss_stage"
    static type_ingame convert_type_ingame(type in_type);
    static bool is_boss_all(type in_type) { return convert_type_ingame(in_type) == type_ingame::BOSS; }
    static bool is_boss_all(type_ingame in_type) { return in_type == type_ingame::BOSS; }
    bool is_boss_all(int in_index) const { return is_boss_all(get_type(in_index)); }
    static std::string_view get_file_str_type(type in_type);  // the folder of its template
    std::string_view get_file_str_type(int in_index) const { return get_file_str_type(get_type(in_index)); }
    static std::string str_type_ingame(type_ingame in_type);
    static unit_enum::formation_type get_formation_type(int in_row);

    // ---- in battle
    static int get_monster_sub_type(const unit& in_unit);     // -1 for any other kind of unit
    unit* find_unit_using_pos(float in_x, float in_y) const;  // the smallest living enemy at a world position
    bool show_mini_info(unit& in_unit);                       // the popup takes a ref<unit>
};

}  // namespace ns_unit::monster

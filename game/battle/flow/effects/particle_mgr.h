#pragma once
#include "engine/base/vec.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/flow/effects/particle_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace ns_unit {
class unit;
}
namespace ns_unit_obj {
class unit_obj;
}

namespace ns_particle {

struct particle_request {
    particle_enum::type type = particle_enum::type::NONE;
    vec2 pos;  // in the parent's space; unused over a unit
    vec2 scale{1, 1};
    ns_unit_obj::unit_obj* unit_obj = nullptr;  // show it over this unit
    node* parent = nullptr;                     // null: the battle's contents
    bool use_parent = false;                    // follow the unit
};

// How game code asks for particles without touching the scene. Requests return false when nothing will show.
class particle_mgr : public manager<particle_mgr> {
  public:
    using type = particle_enum::type;

    event<const particle_request&> event_make;
    event<type, ns_unit::unit*> event_hide;  // null: on every unit
    event<int> event_reset;                  // of that unit id; -1: all

    // In the space of the battle's contents.
    bool show_particle(type in_type, vec2 in_position, vec2 in_scale, float in_delay_sec);
    bool show_particle_world(type in_type, vec2 in_position, vec2 in_scale, float in_delay_sec);
    bool show_particle(type in_type, ns_unit_obj::unit_obj& in_unit_obj, bool in_use_parent);
    bool show_particle(type in_type, node& in_parent, vec2 in_position);
    bool show_particle_buff(ns_unit::unit& in_unit, ns_buff::buff_enum::index in_buff, bool in_use_parent);
    bool hide_particle_buff(ns_unit::unit& in_unit, ns_buff::buff_enum::index in_buff);

    static type get_type(ns_buff::buff_enum::index in_buff, ns_team::team_enum::team_type in_team);
    static std::string get_filename(type in_type);  // under prefab/; empty for no type
    static particle_enum::pos_type get_pos_type(type in_type);

  private:
    bool is_shown(type in_type) const;
    bool dispatch_make(const particle_request& in_request);
};

}  // namespace ns_particle

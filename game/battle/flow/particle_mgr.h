#pragma once
#include "engine/base/vec.h"
#include "game/battle/flow/particle_enum.h"
#include "game/core/manager.h"

namespace ns_particle {

// Whom one asks for particles.
// to be built with game/battle/flow
class particle_mgr : public manager<particle_mgr> {
  public:
    // In the space of the battle's contents. False when none will show.
    bool show_particle(particle_enum::type in_type, vec2 in_position, vec2 in_scale, float in_delay_sec);
};

}  // namespace ns_particle

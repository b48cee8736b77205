/*
 * Answers each request for a particle with false, showing none.
 */
#include "game/battle/flow/particle_mgr.h"

namespace ns_particle {

bool particle_mgr::show_particle(particle_enum::type, vec2, vec2, float) { return false; }

}  // namespace ns_particle

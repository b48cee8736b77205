/*
 * Returns NONE for every damage type; the argument is not read.
 */
#include "game/battle/flow/converter_damage_sound_effect.h"

ns_sound::sound_enum::effect_type converter_damage_sound_effect::get_effect_type(
    ns_unit::unit_enum::damage_type) const {
    return ns_sound::sound_enum::effect_type::NONE;
}

/*
 * Returns NONE for every skill index; the argument is not read.
 */
#include "game/battle/flow/converter_skill_sound_efect.h"

ns_sound::sound_enum::effect_type converter_skill_sound_efect::get_effect_type(int) const {
    return ns_sound::sound_enum::effect_type::NONE;
}

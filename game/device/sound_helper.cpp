/*
 * Gives one fixed answer to each request for music, effects and voices: false from whatever
 * returns a value, and no action from stop_effect. Arguments are left unnamed because no body
 * reads them. No call here passes work on to another method or to a manager, so the order of calls
 * makes no difference to the result.
 */
#include "game/device/sound_helper.h"

namespace ns_sound {

// Chosen when the group comes first. The track in second place is the one to avoid, not the one to
// play.
bool sound_helper::play_bgm(sound_enum::bgm_group, sound_enum::bgm_type, float) { return false; }

// Chosen when the track comes first; the bool in third place is the force flag, not a volume.
bool sound_helper::play_bgm(sound_enum::bgm_type, sound_enum::bgm_group, bool, float) { return false; }

bool sound_helper::stop_bgm() { return false; }

// Notes nothing about the current music, so stop_bgm_story has no state from here to return to.
bool sound_helper::play_bgm_story() { return false; }

bool sound_helper::stop_bgm_story() { return false; }

bool sound_helper::play_effect(sound_enum::effect_type, float, bool) { return false; }

void sound_helper::stop_effect() {}

// A caller that asks this first will skip its battle effects, as the answer doesn't depend on any
// battle state.
bool sound_helper::is_battle_effect_enable() const { return false; }

// Like the other named effects below, this has a body of its own and does not go through
// play_effect. A change to play_effect therefore reaches none of them.
bool sound_helper::play_effect_btn_click() { return false; }

bool sound_helper::play_effect_levelup() { return false; }

bool sound_helper::play_effect_gold_pick() { return false; }

bool sound_helper::play_effect_alarm() { return false; }

bool sound_helper::play_effect_reward() { return false; }

bool sound_helper::play_effect_monster_kill() { return false; }

bool sound_helper::play_effect_hero_levelup() { return false; }

bool sound_helper::play_effect_constellation_levelup() { return false; }

bool sound_helper::play_effect_pick_base() { return false; }

bool sound_helper::play_effect_pick_a() { return false; }

bool sound_helper::play_effect_pick_s() { return false; }

bool sound_helper::play_effect_pick_chest_start() { return false; }

bool sound_helper::play_effect_pick_chest_hammer() { return false; }

bool sound_helper::play_effect_talk_click() { return false; }

bool sound_helper::play_effect_result_win() { return false; }

bool sound_helper::play_effect_result_lose() { return false; }

bool sound_helper::play_effect_equip() { return false; }

bool sound_helper::play_effect_equipment_rotation() { return false; }

bool sound_helper::play_effect_equipment_merge() { return false; }

bool sound_helper::play_effect_rest() { return false; }

bool sound_helper::play_effect_stage_success() { return false; }

bool sound_helper::play_effect_stage_fail() { return false; }

bool sound_helper::play_effect_select_relic() { return false; }

bool sound_helper::play_effect_chest_appear() { return false; }

bool sound_helper::play_effect_goblin_merchant_appear() { return false; }

// Takes no variant from the caller, so any choice among CAVE_DRIPPING_1 to CAVE_DRIPPING_5 would
// have to be made in this body.
bool sound_helper::play_effect_cave_dripping() { return false; }

bool sound_helper::play_effect_attack(sound_enum::effect_type) { return false; }

bool sound_helper::play_effect_attack_equipment_obj(ns_equipment::equipment_enum::type) { return false; }

// The three overloads are independent: neither the plain call nor the one by damage type ends in
// the one by effect.
bool sound_helper::play_effect_hurt() { return false; }

bool sound_helper::play_effect_hurt(sound_enum::effect_type) { return false; }

bool sound_helper::play_effect_hurt(ns_unit::unit_enum::damage_type) { return false; }

bool sound_helper::play_effect_skill(int) { return false; }

// Not consulted by the voice methods below; each returns false by itself.
bool sound_helper::is_voice_enable() const { return false; }

bool sound_helper::play_effect_voice(ns_unit::unit_enum::unit_type, int, sound_enum::voice_type, bool) {
    return false;
}

bool sound_helper::play_effect_voice_skill_use(ns_unit::unit_enum::unit_type, int) { return false; }

bool sound_helper::play_effect_voice_battle_start() { return false; }

bool sound_helper::play_effect_voice_result_fail() { return false; }

bool sound_helper::play_voice_talk(ns_unit::unit_enum::unit_type, int, int) { return false; }

bool sound_helper::play_voice_zaro(std::string_view) { return false; }

bool sound_helper::play_voice_kururu(std::string_view) { return false; }

bool sound_helper::play_voice_story(ns_unit::unit_enum::unit_type, int, std::string_view) { return false; }

bool sound_helper::play_voice_story_folder(std::string_view, std::string_view) { return false; }

// The preload calls also return false, so a caller must not wait for a true before it goes on.
bool sound_helper::preload_voice_ingame() { return false; }

bool sound_helper::preload_voice_story(ns_unit::unit_enum::unit_type, int, const std::vector<std::string>&) {
    return false;
}

bool sound_helper::preload_voice_story_folder(std::string_view, const std::vector<std::string>&) {
    return false;
}

// False here means that nothing was released, and repeated calls give the same answer.
bool sound_helper::unload_voice_story() { return false; }

bool sound_helper::stop_voice(bool) { return false; }

// The fade flag is ignored, so both values lead to the same immediate return.
bool sound_helper::stop_voice_story(bool) { return false; }

}  // namespace ns_sound

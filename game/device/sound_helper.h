/*
 * Declares the single entry point through which game code requests music, effects and voices.
 * Callers name a sound by enum value, unit or text key, and the shortcuts spare them even that.
 * The class has no data members of its own, so nothing is kept here between two calls. The bodies
 * are in the source file, so a changed signature has to be changed in both places.
 */
#pragma once
#include "game/backpack/model/equipment_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/device/sound_enum.h"

namespace ns_sound {

// Whom everybody asks for music, effects and voices.
// to be built with game/device
class sound_helper : public manager<sound_helper> {
  public:
    // ---- music. True when another track begins
    bool play_bgm(sound_enum::bgm_group in_group, sound_enum::bgm_type in_except = sound_enum::bgm_type::NONE,
                  float in_volume = -1);
    // The enums are scoped and don't convert into each other, so the order of the first two
    // arguments selects the overload. in_is_force has no default: play_bgm(type, group) does not
    // compile, while play_bgm(group, type) does. The default volume of -1 lies outside the range 0
    // to 1, which keeps it apart from a real volume, silence included.
    bool play_bgm(sound_enum::bgm_type in_type, sound_enum::bgm_group in_group, bool in_is_force,
                  float in_volume = -1);
    bool stop_bgm();
    bool play_bgm_story();  // what played before comes back at its end
    bool stop_bgm_story();

    // ---- effects
    bool play_effect(sound_enum::effect_type in_type, float in_volume = 1, bool in_is_force = false);
    // Returns nothing, unlike stop_bgm, so a caller can't learn whether an effect was playing.
    void stop_effect();  // counts none as playing any more
    bool is_battle_effect_enable() const;
    bool play_effect_btn_click();
    bool play_effect_levelup();
    bool play_effect_gold_pick();
    bool play_effect_alarm();
    bool play_effect_reward();
    bool play_effect_monster_kill();
    bool play_effect_hero_levelup();
    bool play_effect_constellation_levelup();
    bool play_effect_pick_base();
    bool play_effect_pick_a();
    bool play_effect_pick_s();
    bool play_effect_pick_chest_start();
    bool play_effect_pick_chest_hammer();
    bool play_effect_talk_click();
    bool play_effect_result_win();
    bool play_effect_result_lose();
    bool play_effect_equip();
    bool play_effect_equipment_rotation();
    bool play_effect_equipment_merge();
    bool play_effect_rest();
    bool play_effect_stage_success();
    bool play_effect_stage_fail();
    bool play_effect_select_relic();
    bool play_effect_chest_appear();
    bool play_effect_goblin_merchant_appear();
    bool play_effect_cave_dripping();
    // Takes an effect directly; the next method takes the type of equipment instead, so its caller
    // needs no effect number.
    bool play_effect_attack(sound_enum::effect_type in_type);
    bool play_effect_attack_equipment_obj(ns_equipment::equipment_enum::type in_type);
    bool play_effect_hurt();
    bool play_effect_hurt(sound_enum::effect_type in_type);
    bool play_effect_hurt(ns_unit::unit_enum::damage_type in_type);
    bool play_effect_skill(int in_skill_index);

    // ---- voices of units, of the shop's keepers, and of stories
    bool is_voice_enable() const;
    // in_is_force has no default, so each caller has to decide whether its voice may interrupt.
    bool play_effect_voice(ns_unit::unit_enum::unit_type in_type, int in_unit_index,
                           sound_enum::voice_type in_voice, bool in_is_force);
    // Has neither a voice type nor a force flag, as the name already settles the first.
    bool play_effect_voice_skill_use(ns_unit::unit_enum::unit_type in_type, int in_unit_index);
    bool play_effect_voice_battle_start();
    bool play_effect_voice_result_fail();
    bool play_voice_talk(ns_unit::unit_enum::unit_type in_type, int in_unit_index, int in_no);
    bool play_voice_zaro(std::string_view in_lang_index);
    bool play_voice_kururu(std::string_view in_lang_index);
    bool play_voice_story(ns_unit::unit_enum::unit_type in_type, int in_unit_index,
                          std::string_view in_lang_index);
    // For speakers given by folder rather than by unit type and index; otherwise it takes the same
    // text key as play_voice_story.
    bool play_voice_story_folder(std::string_view in_folder, std::string_view in_lang_index);
    bool preload_voice_ingame();
    // Takes a vector of owned strings, so a list of string views has to be converted first.
    bool preload_voice_story(ns_unit::unit_enum::unit_type in_type, int in_unit_index,
                             const std::vector<std::string>& in_lang_indices);
    bool preload_voice_story_folder(std::string_view in_folder,
                                    const std::vector<std::string>& in_lang_indices);
    bool unload_voice_story();
    // Without a default for the fade, each call has to spell out whether the voice is cut or
    // faded.
    bool stop_voice(bool in_use_fade);
    bool stop_voice_story(bool in_use_fade);
};

}  // namespace ns_sound

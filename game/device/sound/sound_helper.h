#pragma once
#include <span>

#include "game/backpack/model/equipment_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

namespace ns_sound {

// The facade for music, effects and voices. A call returns false if nothing plays.
class sound_helper : public manager<sound_helper> {
  public:
    using bgm_type = sound_enum::bgm_type;
    using bgm_group = sound_enum::bgm_group;
    using effect = sound_enum::effect_type;
    using voice_type = sound_enum::voice_type;
    using unit_type = ns_unit::unit_enum::unit_type;

    static constexpr float COOLTIME_VOICE_SKILL_USE = 6;
    static constexpr float BGM_STORY_RESTORE_DELAY = 0.5f;

    // ---- music. A playing group is never restarted. A random track is chosen, avoiding the excepted
    // one if there are others. During story music, true means that the request is queued.
    bool play_bgm(bgm_group in_group, bgm_type in_except = bgm_type::NONE, float in_volume = -1);
    bool play_bgm(bgm_type in_type, bgm_group in_group, bool in_is_force, float in_volume = -1);
    bool stop_bgm();
    bool play_bgm_story();
    bool stop_bgm_story();  // resumes the previous music

    // ---- effects
    bool play_effect(effect in_type, float in_volume = 1, bool in_is_force = false);
    void stop_effect();  // resets the effect counts

    bool play_effect_btn_click() { return play_effect(effect::BTN_CLICK); }
    bool play_effect_levelup() { return play_effect(effect::LEVELUP); }
    bool play_effect_refuse() { return play_effect(effect::REFUSE); }
    bool play_effect_alarm() { return play_effect(effect::ALARM); }
    bool play_effect_reward() { return play_effect(effect::REWARD); }
    bool play_effect_hero_levelup() { return play_effect(effect::HERO_LEVELUP); }
    bool play_effect_constellation_levelup() { return play_effect(effect::CONSTELLATION_LEVELUP); }
    bool play_effect_pick_base() { return play_effect(effect::PICK_BASE); }
    bool play_effect_pick_a() { return play_effect(effect::PICK_A); }
    bool play_effect_pick_s() { return play_effect(effect::PICK_S); }
    bool play_effect_pick_chest_start() { return play_effect(effect::PICK_CHEST_START); }
    bool play_effect_pick_chest_hammer() { return play_effect(effect::PICK_CHEST_HAMMER); }
    bool play_effect_talk_click() { return play_effect(effect::TALK_CLICK); }
    bool play_effect_equip() { return play_effect(effect::EQUIP); }
    bool play_effect_equipment_equip() { return play_effect(effect::EQUIP); }
    bool play_effect_equipment_rotation() { return play_effect(effect::EQUIPMENT_ROTATION); }
    bool play_effect_equipment_merge() { return play_effect(effect::EQUIPMENT_MERGE); }
    bool play_effect_rest() { return play_effect(effect::REST); }
    bool play_effect_select_relic() { return play_effect(effect::SELECT_RELIC); }
    bool play_effect_chest_appear() { return play_effect(effect::CHEST_APPEAR, 0.5f); }
    bool play_effect_goblin_merchant_appear() { return play_effect(effect::GOBLIN_MERCHANT_APPEAR); }
    bool play_effect_cave_dripping();  // picks a random variant

    // ---- battle effects, muted while the battle is covered
    bool is_battle_effect_enable() const;
    bool play_battle_effect(effect in_type, float in_volume = 1);
    bool play_effect_gold_pick() { return play_battle_effect(effect::GOLD_PICK); }
    bool play_effect_monster_kill() { return play_battle_effect(effect::MONSTER_KILL); }
    bool play_fanfare(effect in_type);  // in place of the previous one; the music rests until it has rung out
    bool play_effect_result_win() { return play_fanfare(effect::RESULT_WIN); }
    bool play_effect_result_lose() { return play_fanfare(effect::RESULT_LOSE); }
    bool play_effect_stage_success() { return play_fanfare(effect::STAGE_SUCCESS); }
    bool play_effect_stage_fail() { return play_fanfare(effect::STAGE_FAIL); }
    bool play_effect_fight_won() { return play_battle_effect(effect::FIGHT_WON); }
    bool play_effect_ally_fall() { return play_battle_effect(effect::ALLY_FALL); }
    bool play_effect_animation(effect in_type);  // named by a unit's animation
    // These are frequent, so each gets its own volume.
    bool play_effect_attack(effect in_type);
    bool play_effect_attack_equipment_obj(ns_equipment::equipment_enum::type in_type);
    bool play_effect_hurt();  // picks a random variant
    bool play_effect_hurt(effect in_type);
    bool play_effect_hurt(ns_unit::unit_enum::damage_type in_type);
    bool play_effect_skill(int in_skill_index);

    // ---- voices of units
    bool is_voice_enable() const;
    bool play_effect_voice(unit_type in_type, int in_unit_index, voice_type in_voice, bool in_is_force);
    bool play_effect_voice_skill_use(unit_type in_type, int in_unit_index);  // with a cooldown
    bool play_effect_voice_battle_start();                                   // one of the player's soldiers
    bool play_effect_voice_result_fail();
    bool play_voice_talk(unit_type in_type, int in_unit_index, int in_no);
    bool preload_voice(unit_type in_type, int in_unit_index, voice_type in_voice);
    bool preload_voice_talk(unit_type in_type, int in_unit_index, int in_no);
    bool preload_voice_ingame();  // all that a battle needs

    // ---- shopkeeper and story voices, by text key
    bool play_voice_npc(std::string_view in_folder, std::string_view in_name);
    bool play_voice_zaro(std::string_view in_lang_index);
    bool play_voice_kururu(std::string_view in_lang_index);
    bool preload_voice_npc(std::string_view in_folder, std::span<const std::string_view> in_names);
    bool play_voice_story(unit_type in_type, int in_unit_index, std::string_view in_lang_index);
    bool play_voice_story_folder(std::string_view in_folder, std::string_view in_lang_index);
    bool preload_voice_story(unit_type in_type, int in_unit_index,
                             const std::vector<std::string>& in_lang_indices);
    bool preload_voice_story_folder(std::string_view in_folder,
                                    const std::vector<std::string>& in_lang_indices);
    bool unload_voice_story();
    bool stop_voice(bool in_use_fade);
    bool stop_voice_story(bool in_use_fade);

  private:
    // The music to resume after a story.
    struct {
        bgm_group group = bgm_group::NONE;
        bgm_type type = bgm_type::NONE;
        float volume = -1;
    } before_story_;
    double time_voice_skill_use_next_ = 0;  // real time
};

}  // namespace ns_sound

/*
 * Lets the game ask for sounds in its own terms, such as a group of music, a damage type or a
 * unit, and turns them into calls to the managers of music, effects and voices. Battle sounds and
 * voices must first pass a check of the situation. before_story_ links the music calls:
 * play_bgm_story fills it, play_bgm may replace it during a story, and stop_bgm_story plays it.
 * Preloading builds paths with the same functions as playing, so both name the same file.
 */
#include "game/device/sound/sound_helper.h"

#include "engine/base/clocks.h"
#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/effect_converters.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/bgm_data_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/device/sound/sound_effect_mgr.h"
#include "game/device/sound/sound_voice_mgr.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_sound::sound_helper)

namespace ns_sound {

namespace {
// Multiplied by the player's setting in sound_effect_mgr: at a setting of 0.5 an attack is played
// at 0.05 to 0.25.
constexpr float VOLUME_ATTACK_MIN = 0.1f, VOLUME_ATTACK_MAX = 0.5f;
constexpr float VOLUME_HURT_MIN = 0.1f, VOLUME_HURT_MAX = 0.4f;
}  // namespace

// ---- music

bool sound_helper::play_bgm(bgm_group in_group, bgm_type in_except, float in_volume) {
    auto& bgm = sound_bgm_mgr::instance();
    if (in_group == bgm_group::NONE) return false;
    bool is_story = bgm.last_request_group_type() == bgm_group::STORY;
    // Story music isn't interrupted by a request for another group. The chosen track is stored in
    // before_story_ and true is returned, though nothing new is heard yet.
    bool is_for_afterwards = is_story && in_group != bgm_group::STORY;
    // With LOBBY playing and BATTLE still loading, a request for LOBBY just drops the BATTLE load.
    // The result is false because nothing new starts.
    if (in_group == bgm.current_group_type() && !is_for_afterwards) {
        if (!is_story) bgm.cancel_load();
        return false;
    }
    std::vector<bgm_type> found;
    for (auto& each : bgm_data_mgr::items()) {
        if (each.group == in_group) found.push_back(each.type);
    }
    // in_except gives way when it is the group's only track, so a group of one still plays.
    if (found.size() > 1) std::erase(found, in_except);
    if (found.empty()) return false;
    bgm_type type = found[static_cast<size_t>(cosmetic_rng::random_int(0, static_cast<int>(found.size())))];
    if (!is_for_afterwards) return bgm.play_bgm(type, in_group, false, in_volume);
    before_story_ = {in_group, type, in_volume};
    // The delayed restore was started with the old track, so storing a new one isn't enough;
    // stop_bgm_story schedules it again, and the delay starts over.
    if (bgm.is_delayed()) stop_bgm_story();  // that one is ending, so start this one
    return true;
}

// Unlike the overload for groups, this one doesn't look at the story and passes the request on at
// once.
bool sound_helper::play_bgm(bgm_type in_type, bgm_group in_group, bool in_is_force, float in_volume) {
    return sound_bgm_mgr::instance().play_bgm(in_type, in_group, in_is_force, in_volume);
}

bool sound_helper::stop_bgm() {
    return sound_bgm_mgr::instance().stop_bgm(sound_bgm_mgr::FADE_DURATION_STOP);
}

bool sound_helper::play_bgm_story() {
    auto& bgm = sound_bgm_mgr::instance();
    // If a story begins before the old music is back, the restore is called off and before_story_
    // stays as it is. Saving again would record the story track as the one to return to.
    if (bgm.last_request_group_type() == bgm_group::STORY) {
        bgm.cancel_delayed();
        return true;
    }
    // Must come before play_bgm, which replaces the last request. Taking the last request rather
    // than the current track also remembers one that is still loading.
    before_story_ = {bgm.last_request_group_type(), bgm.last_request_bgm_type(), bgm.last_request_volume()};
    return bgm.play_bgm(bgm_type::STORY_CONVERSATION, bgm_group::STORY, true, -1,
                        sound_bgm_mgr::FADE_DURATION_STORY);
}

bool sound_helper::stop_bgm_story() {
    auto& bgm = sound_bgm_mgr::instance();
    if (bgm.last_request_group_type() != bgm_group::STORY) return false;
    auto& [group, type, volume] = before_story_;
    // If the restore is refused, the story music still has to end, so the second call fades it out
    // after the same delay.
    return bgm.play_bgm_after_delay(type, group, true, volume, sound_bgm_mgr::FADE_DURATION_STORY,
                                    BGM_STORY_RESTORE_DELAY) ||
           bgm.stop_bgm_after_delay(sound_bgm_mgr::FADE_DURATION_STORY, BGM_STORY_RESTORE_DELAY);
}

// ---- effects

bool sound_helper::play_effect(effect in_type, float in_volume, bool in_is_force) {
    return sound_effect_mgr::instance().play_effect(in_type, in_volume, in_is_force);
}

// The rest begins only once the effect is accepted, so a refused fanfare doesn't silence the
// music. The music rests for whatever type is passed, but only the four types listed in
// sound_effect_mgr get its separate source.
bool sound_helper::play_fanfare(effect in_type) {
    auto& music = sound_bgm_mgr::instance();
    music.end_rest();  // also if the fanfare is muted
    if (!play_battle_effect(in_type)) return false;
    music.rest_for_fanfare(sound_effect_mgr::instance().length(in_type));
    return true;
}

void sound_helper::stop_effect() { sound_effect_mgr::instance().stop_effect(); }

namespace {
// Needs five consecutive numbers from in_first on: HURT_1 is 101, so an offset of 0 to 4 gives 101
// to 105.
sound_enum::effect_type sound_one_of_five(sound_enum::effect_type in_first) {
    return static_cast<sound_enum::effect_type>(static_cast<int>(in_first) + cosmetic_rng::random_int(0, 5));
}
}  // namespace

bool sound_helper::play_effect_cave_dripping() {
    return play_effect(sound_one_of_five(effect::CAVE_DRIPPING_1));
}

// play_effect doesn't ask this, so a sound that must be heard over a full menu or the reward popup
// has to go there directly.
bool sound_helper::is_battle_effect_enable() const {
    return !ns_battle::battle_mgr::instance().is_sleep_ing() &&
           !game_info_mgr::instance().is_full_menu_showing() &&
           !ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::layer::POPUP_REWARD);
}

bool sound_helper::play_battle_effect(effect in_type, float in_volume) {
    return is_battle_effect_enable() && play_effect(in_type, in_volume);
}

// A boss's roar and fall are heard once a fight, so they don't leave their volume to chance.
bool sound_helper::play_effect_animation(effect in_type) {
    constexpr float VOLUME_BOSS = 0.8f;
    const bool is_once = in_type == effect::BOSS_ROAR || in_type == effect::BOSS_FALL;
    return is_once ? play_battle_effect(in_type, VOLUME_BOSS) : play_effect_attack(in_type);
}

bool sound_helper::play_effect_attack(effect in_type) {
    return play_battle_effect(in_type, cosmetic_rng::random_float(VOLUME_ATTACK_MIN, VOLUME_ATTACK_MAX));
}

bool sound_helper::play_effect_attack_equipment_obj(ns_equipment::equipment_enum::type in_type) {
    using type = ns_equipment::equipment_enum::type;
    constexpr std::pair<type, effect> SOUNDS[] = {
        {type::SWORD_SHORT, effect::EQUIPMENT_OBJ_SWORD_SHORT},
        {type::SWORD, effect::EQUIPMENT_OBJ_SWORD},
        {type::AXE, effect::EQUIPMENT_OBJ_AXE},
        {type::BOW, effect::EQUIPMENT_OBJ_BOW},
        {type::WAND, effect::EQUIPMENT_OBJ_WAND},
        {type::STAFF, effect::EQUIPMENT_OBJ_STAFF},
        {type::SHIELD, effect::EQUIPMENT_OBJ_SHIELD},
        {type::POTION, effect::EQUIPMENT_OBJ_POTION},
    };
    // A type without an entry gives the end of the array; && then returns false before the pointer
    // is read.
    auto* found = std::ranges::find(SOUNDS, in_type, &std::pair<type, effect>::first);
    return found != std::end(SOUNDS) && play_effect_attack(found->second);
}

bool sound_helper::play_effect_hurt() { return play_effect_hurt(sound_one_of_five(effect::HURT_1)); }

bool sound_helper::play_effect_hurt(effect in_type) {
    return play_battle_effect(in_type, cosmetic_rng::random_float(VOLUME_HURT_MIN, VOLUME_HURT_MAX));
}

bool sound_helper::play_effect_hurt(ns_unit::unit_enum::damage_type in_type) {
    return play_effect_hurt(converter_damage_sound_effect.get_type2(in_type));
}

bool sound_helper::play_effect_skill(int in_skill_index) {
    return play_battle_effect(
        converter_skill_sound_efect.get_type2(static_cast<ns_skill::skill_enum::index>(in_skill_index)));
}

// ---- voices of units

namespace {

using unit_type = sound_helper::unit_type;

// Holds views only: dir refers to constants, filename to the text of the unit's data row, which
// must outlive the speaker.
struct speaker {
    std::string_view dir, filename;  // empty if it has no voice
};

speaker speaker_of(unit_type in_type, int in_unit_index) {
    auto named = [](std::string_view in_dir, const ns_unit::unit_local_data* in_row) {
        return in_row ? speaker{in_dir, in_row->filename} : speaker{};
    };
    if (in_type == unit_type::HERO)
        return named(sound_enum::VOICE_DIR_ALLY, ns_unit::hero::hero_mgr::instance().get_data(in_unit_index));
    if (in_type == unit_type::SOLDIER)
        return named(sound_enum::VOICE_DIR_ALLY,
                     ns_unit::soldier::soldier_mgr::instance().get_data(in_unit_index));
    if (in_type != unit_type::MONSTER) return {};
    auto* row = ns_unit::monster::monster_mgr::instance().get_data(in_unit_index);
    using monster = ns_unit::monster::monster_enum::type;
    // row may be null here. The test keeps its type from being read, and named then returns an
    // empty speaker.
    bool is_boss = row && (row->type == monster::BOSS || row->type == monster::BOSS_CHAPTER ||
                           row->type == monster::DUNGEON_BOSS);
    return named(is_boss ? sound_enum::VOICE_DIR_BOSS : sound_enum::VOICE_DIR_MONSTER, row);
}

std::string voice_path(unit_type in_type, int in_unit_index, sound_enum::voice_type in_voice) {
    auto [dir, filename] = speaker_of(in_type, in_unit_index);
    return sound_voice_mgr::get_path(dir, filename, in_voice);
}

std::string voice_path_talk(unit_type in_type, int in_unit_index, int in_no) {
    auto [dir, filename] = speaker_of(in_type, in_unit_index);
    return sound_voice_mgr::get_path_talk(dir, filename, in_no);
}

std::string voice_path_npc(std::string_view in_folder, std::string_view in_name) {
    return sound_voice_mgr::get_path_file(format_text("{}/{}", sound_enum::VOICE_DIR_NPC, in_folder),
                                          in_name);
}

// Story voices use a folder without ally, monster or boss in front. Soldiers 901 to 904 share one;
// any other unit uses its filename, which is empty if it has no data row.
std::string_view voice_folder_story(unit_type in_type, int in_unit_index) {
    bool is_legend = in_type == unit_type::SOLDIER && in_unit_index >= 901 && in_unit_index <= 904;
    return is_legend ? sound_enum::VOICE_FOLDER_STORY_LEGEND : speaker_of(in_type, in_unit_index).filename;
}

bool is_voice_scene_enable() {
    auto& scenes = ns_scene::scene_mgr::instance();
    return scenes.is_current_scene_game() || scenes.is_current_scene_dungeon();  // or the arena
}

const ns_unit::unit* sound_one_of(const pooled_vector<ns_unit::unit*>& in_units) {
    // An empty list has no index to draw, hence the null that callers must test for.
    return in_units.empty() ? nullptr
                            : in_units[static_cast<size_t>(
                                  cosmetic_rng::random_int(0, static_cast<int>(in_units.size())))];
}

}  // namespace

// Pausing the effects also keeps new voices from starting. Voices already playing are not touched
// here.
bool sound_helper::is_voice_enable() const {
    return !sound_effect_mgr::instance().is_pause() &&
           !ns_battle::battle_info_mgr::instance().is_battle_skip_ing() &&
           !ns_battle::battle_mgr::instance().is_sleep_ing();
}

bool sound_helper::play_effect_voice(unit_type in_type, int in_unit_index, voice_type in_voice,
                                     bool in_is_force) {
    return is_voice_enable() && sound_voice_mgr::instance().play_path(
                                    voice_path(in_type, in_unit_index, in_voice), 1, in_is_force);
}

// The cooldown is in real seconds and shared by all units. At twice the default battle speed it is
// twice as long; at half that speed the factor stays 1.
bool sound_helper::play_effect_voice_skill_use(unit_type in_type, int in_unit_index) {
    double now = clocks::real_time();
    // The cooldown starts only after a voice was accepted, so a refused one leaves the next unit
    // free to speak at once.
    if (now < time_voice_skill_use_next_ ||
        !play_effect_voice(in_type, in_unit_index, voice_type::SKILL_USE, false))
        return false;
    // A faster game uses skills more often, but shouldn't talk more.
    time_voice_skill_use_next_ =
        now + COOLTIME_VOICE_SKILL_USE *
                  std::max(1.0f, clocks::time_scale() / game_enum::GAME_SPEED_BATTLE_DEFAULT);
    return true;
}

bool sound_helper::play_effect_voice_battle_start() {
    if (!is_voice_scene_enable()) return false;
    auto* unit = sound_one_of(ns_team::util_team_my::instance().get_unit_list(unit_type::SOLDIER));
    return unit && play_effect_voice(unit_type::SOLDIER, unit->unit_index(), voice_type::SHOUT, false);
}

bool sound_helper::play_effect_voice_result_fail() {
    auto* unit = sound_one_of(ns_team::util_team_my::instance().get_soldier_all());
    return unit && play_effect_voice(unit_type::SOLDIER, unit->unit_index(), voice_type::FAIL, false);
}

bool sound_helper::play_voice_talk(unit_type in_type, int in_unit_index, int in_no) {
    return is_voice_enable() &&
           sound_voice_mgr::instance().play_path(voice_path_talk(in_type, in_unit_index, in_no), 1, false);
}

// Doesn't ask is_voice_enable, so a voice can be loaded while it may not be played.
bool sound_helper::preload_voice(unit_type in_type, int in_unit_index, voice_type in_voice) {
    return sound_voice_mgr::instance().preload_path(voice_path(in_type, in_unit_index, in_voice));
}

bool sound_helper::preload_voice_talk(unit_type in_type, int in_unit_index, int in_no) {
    return sound_voice_mgr::instance().preload_path(voice_path_talk(in_type, in_unit_index, in_no));
}

bool sound_helper::preload_voice_ingame() {
    if (!is_voice_scene_enable()) return false;
    // These must match the names later passed to play_voice_zaro, since the name is part of the
    // path.
    constexpr std::string_view ZARO[] = {"WEAPON_FAIRY_BUBBLE_1", "WEAPON_FAIRY_BUBBLE_2",
                                         "WEAPON_FAIRY_BUBBLE_3", "WEAPON_FAIRY_BUY", "WEAPON_FAIRY_LEAVE"};
    constexpr std::string_view KURURU[] = {"KURURU_APPEAR_1"};
    preload_voice_npc(sound_enum::VOICE_FOLDER_ZARO, ZARO);
    preload_voice_npc(sound_enum::VOICE_FOLDER_KURURU, KURURU);
    auto soldiers =
        ns_team::util_team_my::instance().get_unit_list(unit_type::SOLDIER, {.include_dead = true});
    for (auto* each : soldiers) {
        for (auto& [voice, name] : sound_enum::VOICE_NAMES) {
            // Six names less APPEAR make five voices for each soldier, so a team of four asks for
            // 20.
            if (voice != voice_type::APPEAR) preload_voice(unit_type::SOLDIER, each->unit_index(), voice);
        }
    }
    // False means that no soldiers were found; the lines of both shopkeepers have been requested
    // by then all the same.
    return !soldiers.empty();
}

// ---- shopkeeper and story voices

bool sound_helper::play_voice_npc(std::string_view in_folder, std::string_view in_name) {
    return is_voice_enable() &&
           sound_voice_mgr::instance().play_path(voice_path_npc(in_folder, in_name), 1, false);
}

bool sound_helper::play_voice_zaro(std::string_view in_lang_index) {
    return play_voice_npc(sound_enum::VOICE_FOLDER_ZARO, in_lang_index);
}

bool sound_helper::play_voice_kururu(std::string_view in_lang_index) {
    return play_voice_npc(sound_enum::VOICE_FOLDER_KURURU, in_lang_index);
}

bool sound_helper::preload_voice_npc(std::string_view in_folder, std::span<const std::string_view> in_names) {
    for (auto each : in_names) sound_voice_mgr::instance().preload_path(voice_path_npc(in_folder, each));
    return true;
}

bool sound_helper::play_voice_story(unit_type in_type, int in_unit_index, std::string_view in_lang_index) {
    return play_voice_story_folder(voice_folder_story(in_type, in_unit_index), in_lang_index);
}

bool sound_helper::play_voice_story_folder(std::string_view in_folder, std::string_view in_lang_index) {
    auto& voices = sound_voice_mgr::instance();
    // Forced, unlike the talk and shopkeeper lines. The path is built only if voices are enabled.
    return is_voice_enable() && voices.play_path(voices.get_path_story(in_folder, in_lang_index), 1, true);
}

bool sound_helper::preload_voice_story(unit_type in_type, int in_unit_index,
                                       const std::vector<std::string>& in_lang_indices) {
    return preload_voice_story_folder(voice_folder_story(in_type, in_unit_index), in_lang_indices);
}

bool sound_helper::preload_voice_story_folder(std::string_view in_folder,
                                              const std::vector<std::string>& in_lang_indices) {
    auto& voices = sound_voice_mgr::instance();
    for (auto& each : in_lang_indices) voices.preload_path(voices.get_path_story(in_folder, each));
    // Tells whether a folder was given, not whether the files were loaded.
    return !in_folder.empty();
}

bool sound_helper::unload_voice_story() { return sound_voice_mgr::instance().unload_story(); }

// Works whatever is_voice_enable says, so a voice that began earlier can still be stopped.
bool sound_helper::stop_voice(bool in_use_fade) { return sound_voice_mgr::instance().stop(in_use_fade); }

bool sound_helper::stop_voice_story(bool in_use_fade) {
    return sound_voice_mgr::instance().stop_story(in_use_fade);
}

}  // namespace ns_sound

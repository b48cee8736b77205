/*
 * Decides whether a requested sound effect may start, plays its clip and keeps the counts behind
 * the limits. add_effect must have stored a clip before play_effect can find it. Each accepted
 * request leaves an entry in playing_, which a later count drops once its time is up. Volume and
 * pause are checked before the limits, so a muted request takes no place.
 */
#include "game/device/sound/sound_effect_mgr.h"

#include "engine/base/clocks.h"
#include "engine/base/rng.h"
#include "game/battle/flow/battle_mgr.h"

CREATE_MANAGER(ns_sound::sound_effect_mgr)

namespace ns_sound {

namespace {

constexpr double SAME_MOMENT_SEC = 0.05;

// What is heard again and again varies a little, by half a semitone at most.
float pitch_of(sound_enum::effect_type in_type) {
    using enum sound_enum::effect_type;
    constexpr float SPREAD = 0.03f;
    // Both ranges rely on the enum's order: 401 to 404 takes in the bow but not the wand at 405.
    const bool is_blow = (in_type >= HURT_1 && in_type <= HURT_5) || in_type == EXPLOSION_FIREBALL ||
                         (in_type >= EQUIPMENT_OBJ_SWORD_SHORT && in_type <= EQUIPMENT_OBJ_BOW);
    const bool is_frequent = is_blow || in_type == BTN_CLICK || in_type == FOOTSTEP || in_type == GOLD_PICK ||
                             in_type == MONSTER_KILL || in_type == MONSTER_POOF;
    return is_frequent ? cosmetic_rng::random_float(1 - SPREAD, 1 + SPREAD) : 1;
}

}  // namespace

bool sound_effect_mgr::play_effect(effect_type in_type, float in_volume, bool in_is_force) {
    float volume = volume_ * in_volume;
    auto found = effect_items_.find(in_type);
    if (found == effect_items_.end() || volume <= 0 || is_pause_) return false;
    if (ns_battle::battle_mgr::instance().is_sleep_ing()) return false;

    int most = in_type == effect_type::GOLD_PICK ? MAX_SAME_EFFECT_COUNT / 2 : MAX_SAME_EFFECT_COUNT;
    // The total comes first because counting it also removes ended entries, so the count of one
    // type sees only live ones.
    bool is_too_much = total_playing_effect_count() >= MAX_TOTAL_EFFECT_COUNT ||
                       std::ranges::count(playing_, in_type, &playing::type) >= most;
    if (is_too_much && !in_is_force) return false;
    // Copies of one sound in the same moment only add up to distortion: they count, but the first is heard.
    const double now = clocks::real_time();
    // With requests at 0, 0.03 and 0.06 seconds the second is silent; the third is compared with
    // the first, not with the silent one, and is heard.
    const bool is_copy = !in_is_force && std::ranges::any_of(playing_, [&](auto& each) {
        return each.type == in_type && each.is_heard && now - each.began < SAME_MOMENT_SEC;
    });
    const double end = clocks::game_time() + found->second->length() + sound_enum::TIME_OFFSET;
    playing_.push_back({.type = in_type, .end = end, .began = now, .is_heard = !is_copy});
    // A silent copy still reports success, since its sound has just been started by another
    // request.
    if (is_copy) return true;
    using enum sound_enum::effect_type;
    const bool is_fanfare =
        in_type == RESULT_WIN || in_type == RESULT_LOSE || in_type == STAGE_SUCCESS || in_type == STAGE_FAIL;
    if (is_fanfare) fanfare_.stop();
    (is_fanfare ? fanfare_ : source_).play_once(found->second, volume, pitch_of(in_type));
    return true;
}

int sound_effect_mgr::total_playing_effect_count() {
    std::erase_if(playing_, [now = clocks::game_time()](auto& each) { return each.end <= now; });
    return static_cast<int>(playing_.size());
}

bool sound_effect_mgr::add_effect(effect_type in_type, sound_clip_ptr in_clip) {
    // A type that already has a clip keeps it, and the result is false. Refusing null clips lets
    // the other methods dereference a found clip without a check.
    return in_type != effect_type::NONE && in_clip &&
           effect_items_.emplace(in_type, std::move(in_clip)).second;
}

float sound_effect_mgr::length(effect_type in_type) const {
    auto found = effect_items_.find(in_type);
    return found == effect_items_.end() ? 0 : found->second->length();
}

void sound_effect_mgr::pause() {
    is_pause_ = true;
    source_.stop();
    fanfare_.stop();
}

void sound_effect_mgr::set_volume(float in_volume) {
    volume_ = std::clamp(in_volume, 0.0f, 1.0f);
    source_.set_volume(volume_);
    fanfare_.set_volume(volume_);
}

}  // namespace ns_sound

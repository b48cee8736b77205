/*
 * Starts voices and steers them later. A source keeps no list of its voices: it finds them in the
 * shared list by its own address, under the lock that the mixer also takes. Stopping only marks a
 * voice as leaving; the mixer fades it out and sound::update removes it.
 */
#include "engine/audio/sound_source.h"

#include <algorithm>

#include "engine/audio/sound_voice.h"

namespace {

constexpr long MOST_VOICES = 64;

// Holds the lock during in_call, which therefore must not lock again. Leaving voices are skipped,
// so a resume can't reach them, and a new source at the address of a destroyed one doesn't pick
// them up.
template <class Call>
void for_voices_of(const sound_source* in_source, Call in_call) {
    std::lock_guard guard(sound_voices::lock);
    for (auto& each : sound_voices::all) {
        if (each.source == in_source && !each.is_leaving && !each.is_over) in_call(each);
    }
}

bool add_voice(sound_voice in_voice) {
    // Before the lock, so that the audio thread doesn't wait for it.
    in_voice.stream = in_voice.clip->open_stream();
    std::lock_guard guard(sound_voices::lock);
    // Counts the voices of all sources, but only one-shots are refused.
    auto sounding = std::ranges::count(sound_voices::all, false, &sound_voice::is_over);
    if (in_voice.is_once && sounding >= MOST_VOICES) return false;
    sound_voices::all.push_back(std::move(in_voice));
    return true;
}

}  // namespace

void sound_source::set_clip(sound_clip_ptr in_clip) {
    stop_clip();
    clip_ = std::move(in_clip);
}

bool sound_source::play() {
    // The old voice fades out while the new one starts. As leaving voices are skipped, at most one
    // main voice answers to the source.
    stop_clip();
    return clip_ && add_voice({.source = this,
                               .clip = clip_,
                               .is_looping = is_looping_,
                               .volume = volume_,
                               .pitch = pitch_});
}

// own_volume and own_pitch are kept apart so that a later change of the source can be applied
// afresh: 0.5 at a source volume of 0.8 gives 0.4.
bool sound_source::play_once(sound_clip_ptr in_clip, float in_volume, float in_pitch) {
    return in_clip && add_voice({.source = this,
                                 .clip = std::move(in_clip),
                                 .is_once = true,
                                 .own_volume = in_volume,
                                 .volume = in_volume * volume_,
                                 .own_pitch = in_pitch,
                                 .pitch = in_pitch * pitch_});
}

void sound_source::stop_clip() {
    // For a one-shot this writes the false that is already there, as leaving voices are skipped.
    for_voices_of(this, [](sound_voice& each) { each.is_leaving = !each.is_once; });
}

void sound_source::stop() {
    for_voices_of(this, [](sound_voice& each) { each.is_leaving = true; });
}

void sound_source::set_paused(bool in_is_paused) {
    for_voices_of(this, [=](sound_voice& each) { each.is_paused = in_is_paused; });
}

bool sound_source::is_playing() const {
    bool is_playing = false;
    for_voices_of(this, [&](sound_voice& each) { is_playing |= !each.is_once && !each.is_paused; });
    return is_playing;
}

float sound_source::position() const {
    double seconds = 0;
    for_voices_of(this, [&](sound_voice& each) {
        if (!each.is_once) seconds = each.seconds();
    });
    return static_cast<float>(seconds);
}

void sound_source::set_volume(float in_volume) {
    volume_ = std::clamp(in_volume, 0.0f, 1.0f);
    for_voices_of(this, [this](sound_voice& each) { each.volume = each.own_volume * volume_; });
}

void sound_source::set_loop(bool in_is_looping) {
    is_looping_ = in_is_looping;
    for_voices_of(this, [=](sound_voice& each) { each.is_looping = in_is_looping && !each.is_once; });
}

void sound_source::set_pitch(float in_pitch) {
    // At 0 the voices would stand still and never reach their end.
    pitch_ = std::max(in_pitch, 0.01f);
    for_voices_of(this, [this](sound_voice& each) { each.pitch = each.own_pitch * pitch_; });
}

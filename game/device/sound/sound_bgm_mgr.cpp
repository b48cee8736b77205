/*
 * Plays one music track at a time over two sound sources, so that a new track can fade in while
 * the old one fades out. play_bgm records the request and loads its clip, start_after_rest holds
 * the clip back during a rest, and start_clip makes it the current track. last_request_ is what
 * was asked for and now_ is what plays; they differ while a clip loads or waits. Each request or
 * stop raises request_serial_, which makes older loads drop out. When a track ends,
 * play_next_at_end asks for the next.
 */
#include "game/device/sound/sound_bgm_mgr.h"

#include "engine/base/clocks.h"
#include "engine/base/rng.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/numbers/util_math.h"
#include "game/device/assets/resource_loader.h"
#include "game/device/sound/bgm_data_mgr.h"
#include "game/device/sound/sound_helper.h"

CREATE_MANAGER(ns_sound::sound_bgm_mgr)

namespace ns_sound {

// ---- requests

bool sound_bgm_mgr::play_bgm(bgm_type in_type, bgm_group in_group, bool in_is_force, float in_volume,
                             float in_fade_sec) {
    const bgm_data* row = bgm_data_mgr::find(in_type);
    if (!row || in_group == bgm_group::NONE || is_pause_ || volume_ <= 0) return false;
    if (ns_battle::battle_mgr::instance().is_sleep_ing()) return false;
    // This compares with the track that plays, not with one that is still loading.
    if (!in_is_force && in_type == now_.type) return false;
    cancel_delayed();
    // Moving to another group ends a rest early, but not the silence for a fanfare.
    if (in_group != last_request_.group) rest_end_ = 0;
    last_request_ = {in_type, in_group, in_volume, pick_take(*row)};
    return ns_loader::resource_loader::load_sound(
        *this, bgm_data_mgr::get_path(*row, last_request_.take),
        [this, asked = last_request_, in_fade_sec, serial = ++request_serial_](sound_clip_ptr in_clip) {
            start(start_after_rest(asked, std::move(in_clip), in_fade_sec, serial));
        });
}

// Another one than was heard last, unless that is fading out: then it comes back, but not after a rest.
int sound_bgm_mgr::pick_take(const bgm_data& in_track) const {
    const auto last = last_takes_.find(in_track.type);
    if (last == last_takes_.end()) return cosmetic_rng::random_int(0, in_track.takes);
    const bool comes_back = !is_resting() && std::ranges::any_of(sources_, [&](const sound_source& each) {
        return each.is_playing() && each.clip()->path() == bgm_data_mgr::get_path(in_track, last->second);
    });
    // Adding 1 or more and wrapping round avoids the last take: with 3 takes and take 1 heard
    // last, steps of 1 and 2 give 2 and 0.
    return comes_back ? last->second
                      : (last->second + cosmetic_rng::random_int(1, in_track.takes)) % in_track.takes;
}

void sound_bgm_mgr::rest(float in_sec) {
    // The end time has to be set before fall_silent, whose new request checks is_resting to pick
    // its take and to wait.
    rest_end_ = clocks::real_time() + in_sec;
    fall_silent();
}

void sound_bgm_mgr::rest_for_fanfare(float in_sec) {
    fanfare_end_ = clocks::real_time() + in_sec;
    fall_silent();
}

bool sound_bgm_mgr::is_resting() const { return clocks::real_time() < std::max(rest_end_, fanfare_end_); }

// The last requested track starts after the rest.
void sound_bgm_mgr::fall_silent() {
    if (is_pause_ || now_.type == bgm_type::NONE) return;
    stop(end_wait_);
    now_ = {};
    fade(false, FADE_DURATION_STOP);
    // A delayed request or stop takes precedence, as play_bgm would cancel it. Asking for the same
    // group keeps rest_end_ in force.
    if (!is_delayed()) play_bgm(last_request_.type, last_request_.group, true, last_request_.volume);
}

routine sound_bgm_mgr::start_after_rest(track in_track, sound_clip_ptr in_clip, float in_fade_sec,
                                        int in_serial) {
    // A newer request also ends the wait, hence the second check of the serial before starting.
    co_await until([this, in_serial] { return in_serial != request_serial_ || !is_resting(); });
    if (in_serial == request_serial_) start_clip(in_track, std::move(in_clip), in_fade_sec);
}

bool sound_bgm_mgr::stop_bgm(float in_fade_sec) {
    cancel_delayed();
    stop(end_wait_);
    // Makes a clip that is still loading or waiting out a rest drop out when its turn comes.
    ++request_serial_;
    last_request_ = {};
    // Has to come before now_ is cleared, since it depends on the group that is playing. A stop
    // without a fade stays immediate.
    if (in_fade_sec > 0 && now_.group == bgm_group::STORY)
        in_fade_sec = std::max(in_fade_sec, FADE_DURATION_STORY);
    now_ = {};
    in_fade_sec > 0 ? fade(false, in_fade_sec) : stop_at_once();
    return true;
}

bool sound_bgm_mgr::play_bgm_after_delay(bgm_type in_type, bgm_group in_group, bool in_is_force,
                                         float in_volume, float in_fade_sec, float in_delay_sec) {
    if (in_type == bgm_type::NONE || in_group == bgm_group::NONE) return false;
    cancel_delayed();
    delayed_ = start(play_later({in_type, in_group, in_volume}, in_is_force, in_fade_sec, in_delay_sec));
    return true;
}

bool sound_bgm_mgr::stop_bgm_after_delay(float in_fade_sec, float in_delay_sec) {
    cancel_delayed();
    delayed_ = start(stop_later(in_fade_sec, in_delay_sec));
    return true;
}

routine sound_bgm_mgr::play_later(track in_track, bool in_is_force, float in_fade_sec, float in_delay_sec) {
    co_await real_seconds(in_delay_sec);
    // The delay runs on during a pause, but play_bgm refuses while paused, so the request waits
    // for the resume.
    co_await until([this] { return !is_pause_; });
    play_bgm(in_track.type, in_track.group, in_is_force, in_track.volume, in_fade_sec);
}

routine sound_bgm_mgr::stop_later(float in_fade_sec, float in_delay_sec) {
    co_await real_seconds(in_delay_sec);
    stop_bgm(in_fade_sec);
}

bool sound_bgm_mgr::cancel_delayed() {
    bool was_running = delayed_.is_running();
    stop(delayed_);
    return was_running;
}

void sound_bgm_mgr::cancel_load() {
    if (is_waiting()) return;  // that one is the current track
    ++request_serial_;
    // Otherwise play_next_at_end would take the dropped request for one still loading and ask for
    // it again.
    last_request_ = now_;
}

// ---- playback

void sound_bgm_mgr::start_clip(const track& in_track, sound_clip_ptr in_clip, float in_fade_sec) {
    const bool is_story = in_track.group == bgm_group::STORY;
    // Going into or out of a story gets a fade even if none was asked for.
    if (in_fade_sec <= 0 && (is_story || now_.group == bgm_group::STORY)) in_fade_sec = FADE_DURATION_STORY;
    const bool is_fading = in_fade_sec > 0 && is_playing_anything();
    now_ = in_track;
    last_takes_[in_track.type] = in_track.take;
    fade_.stop();
    // Swaps the roles of the two sources: the old track becomes other() and fades out, and the new
    // one goes into source().
    if (is_fading) current_ = 1 - current_;
    // A track that is still fading out comes back.
    const bool comes_back = is_fading && source().clip() == in_clip && source().is_playing();
    // A returning track keeps its position and its present volume, from which the fade carries on.
    if (!comes_back) {
        source().set_clip(std::move(in_clip));
        source().set_volume(is_fading ? 0 : full_volume());
    }
    // Story music repeats until something replaces or stops it. The rest play once, and then
    // play_next_at_end takes over.
    source().set_loop(is_story);
    if (!is_fading) other().set_clip(nullptr);
    // The clip stays ready in its source, and resume_later starts it.
    if (is_pause_) return;
    if (!comes_back) source().play();
    if (is_fading) fade(true, in_fade_sec);
    stop(end_wait_);
    end_wait_ = start(play_next_at_end());
}

void sound_bgm_mgr::stop_at_once() {
    fade_.stop();
    for (auto& each : sources_) each.set_clip(nullptr);
}

// The current track fades in or out; the other always fades out.
void sound_bgm_mgr::fade(bool in_is_in, float in_sec) {
    fade_.stop();
    float from = source().volume(), other_from = other().volume();
    auto step = [=, this](float in_part) {
        // full_volume is read at each step, so a change of the volume option during the fade is
        // followed.
        source().set_volume(std::lerp(from, in_is_in ? full_volume() : 0, in_part));
        other().set_volume(other_from * (1 - in_part));
    };
    auto end = [=, this] { in_is_in ? other().set_clip(nullptr) : stop_at_once(); };
    fade_ = tween::number(this, 0, 1, in_sec, step).ease(ease::LINEAR).real_time().on_end(*this, end);
}

// Waits for the clip's real end. Game time would cut the music in a fast battle and leave silence in a pause.
routine sound_bgm_mgr::play_next_at_end() {
    co_await until([this] { return !source().is_playing(); });
    co_await real_seconds(sound_enum::TIME_OFFSET);
    // Both are copied first, because stop_bgm clears them.
    track ended = now_, asked = last_request_;
    stop_bgm(0);
    if (asked.type != ended.type)  // that one was still loading
        play_bgm(asked.type, asked.group, true, asked.volume);
    else
        sound_helper::instance().play_bgm(ended.group, ended.type, ended.volume);
}

// ---- ads and options

void sound_bgm_mgr::pause() {
    is_pause_ = true;
    stop(resuming_);
    // Must precede the source's stop below, which would otherwise look like the end of the track
    // and bring on the next one.
    stop(end_wait_);
    if (now_.type == bgm_type::NONE) return stop_at_once();  // already fading out
    fade_.stop();
    other().set_clip(nullptr);
    source().stop();
}

void sound_bgm_mgr::resume() {
    if (!is_pause_) return;
    stop(resuming_);
    resuming_ = start(resume_later());
}

routine sound_bgm_mgr::resume_later() {
    co_await next_frame();
    // Has to be cleared before fall_silent, which does nothing while paused.
    is_pause_ = false;
    if (is_resting()) co_return fall_silent();  // a fanfare began under the ad
    // The pause may have cut a fade short, leaving the source at a partial volume.
    source().set_volume(full_volume());
    if (source().play()) end_wait_ = start(play_next_at_end());
}

void sound_bgm_mgr::set_volume(float in_volume) {
    float volume = std::clamp(in_volume, 0.0f, 1.0f);
    if (util_math::approximately(volume, volume_)) return;
    bool was_silent = std::exchange(volume_, volume) <= 0;
    if (volume <= 0) {
        // This also forgets the last request, and play_bgm refuses at volume 0, so a track has to
        // be asked for anew once the volume is back up.
        stop_bgm(FADE_DURATION_STOP);
        return;
    }
    // A running fade is left alone, as it heads for the new volume by itself.
    if (!fade_.is_running()) source().set_volume(full_volume());
    if (was_silent) game_event_mgr::instance().event_bgm_set.raise();  // the scene picks a new track
}

}  // namespace ns_sound

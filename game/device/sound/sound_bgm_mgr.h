#pragma once
#include <map>

#include "engine/audio/sound_source.h"
#include "engine/motion/tween.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

namespace ns_sound {

struct bgm_data;

// Plays music. Only story music crossfades; any other track starts at once, since its first beat counts. Each
// start of a track plays another of its takes. A finished track is followed by another of its group; story
// music loops.
//
// The previous track plays on while the next is loading. The latest request wins.
class sound_bgm_mgr : public manager<sound_bgm_mgr> {
  public:
    using bgm_type = sound_enum::bgm_type;
    using bgm_group = sound_enum::bgm_group;

    static constexpr float FADE_DURATION_STORY = 1.5f, FADE_DURATION_STOP = 0.7f;  // seconds

    // Volumes are relative to the player's setting; 0 or less means full. The current track restarts only if
    // forced. Returns false if refused.
    bool play_bgm(bgm_type in_type, bgm_group in_group, bool in_is_force, float in_volume = -1,
                  float in_fade_sec = 0);
    bool stop_bgm(float in_fade_sec);
    // After a delay in real seconds, unless another request comes first.
    bool play_bgm_after_delay(bgm_type in_type, bgm_group in_group, bool in_is_force, float in_volume,
                              float in_fade_sec, float in_delay_sec);
    bool stop_bgm_after_delay(float in_fade_sec, float in_delay_sec);
    bool cancel_delayed();
    // Silence for some real seconds, after which the track starts again. Music of another group ends it
    // early.
    void rest(float in_sec);
    // The same, but whatever is requested meanwhile waits for the end.
    void rest_for_fanfare(float in_sec);
    void end_rest() { rest_end_ = fanfare_end_ = 0; }
    bool is_delayed() const { return delayed_.is_running(); }
    void cancel_load();  // cancels the pending track and keeps the current one

    void pause();   // while an ad is showing
    void resume();  // restarts the track
    bool is_pause() const { return is_pause_; }
    bool is_playing_anything() const { return sources_[0].is_playing() || sources_[1].is_playing(); }

    // NONE while it fades out. A track that waits for the end of a rest is the current one already.
    bgm_group current_group_type() const { return is_waiting() ? last_request_.group : now_.group; }
    bgm_type current_bgm_type() const { return is_waiting() ? last_request_.type : now_.type; }
    // These include a track that is still loading.
    bgm_group last_request_group_type() const { return last_request_.group; }
    bgm_type last_request_bgm_type() const { return last_request_.type; }
    float last_request_volume() const { return last_request_.volume; }

    float volume() const { return volume_; }  // the player's setting, 0 to 1
    void set_volume(float in_volume);

  private:
    struct track {
        bgm_type type = bgm_type::NONE;
        bgm_group group = bgm_group::NONE;
        float volume = -1;
        int take = 0;
    };

    int pick_take(const bgm_data& in_track) const;
    bool is_resting() const;
    bool is_waiting() const { return now_.type == bgm_type::NONE && is_resting(); }
    void fall_silent();
    routine start_after_rest(track in_track, sound_clip_ptr in_clip, float in_fade_sec, int in_serial);
    void start_clip(const track& in_track, sound_clip_ptr in_clip, float in_fade_sec);
    void stop_at_once();
    void fade(bool in_is_in, float in_sec);
    routine play_next_at_end();
    routine play_later(track in_track, bool in_is_force, float in_fade_sec, float in_delay_sec);
    routine stop_later(float in_fade_sec, float in_delay_sec);
    routine resume_later();

    sound_source& source() { return sources_[current_]; }
    sound_source& other() { return sources_[1 - current_]; }  // the one that fades out, or silent
    float full_volume() const { return volume_ * (now_.volume > 0 ? now_.volume : 1); }

    sound_source sources_[2];
    int current_ = 0;
    track now_, last_request_;
    int request_serial_ = 0;                 // loads of older requests are discarded
    std::map<bgm_type, int> last_takes_;     // that were heard
    double rest_end_ = 0, fanfare_end_ = 0;  // real time
    float volume_ = 1;
    bool is_pause_ = false;
    tween fade_;
    routine_handle end_wait_, delayed_, resuming_;
};

}  // namespace ns_sound

#pragma once
#include <map>
#include <set>

#include "engine/audio/sound_source.h"
#include "engine/motion/tween.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

namespace ns_sound {

// Plays one voice at a time, from files below content/sound/. A missing file is silent. A forced voice
// interrupts the current or pending one.
class sound_voice_mgr : public manager<sound_voice_mgr> {
  public:
    static constexpr float FADE_OUT_DURATION = 0.15f;
    static constexpr float VOLUME_RATIO = 0.8f;

    void init() override;

    // ---- voice paths; empty if there can be none
    static std::string get_path(std::string_view in_dir, std::string_view in_filename,
                                sound_enum::voice_type in_type);
    static std::string get_path_talk(std::string_view in_dir, std::string_view in_filename, int in_no);
    static std::string get_path_file(std::string_view in_folder, std::string_view in_name);
    std::string get_path_story(std::string_view in_folder, std::string_view in_lang_index) const;
    static bool is_story_path(std::string_view in_path);

    // ---- playback
    bool play_path(std::string_view in_path, float in_volume, bool in_is_force);
    bool preload_path(std::string_view in_path);  // false if already loaded
    bool stop(bool in_use_fade);                  // false if there was nothing to fade out
    bool stop_story(bool in_use_fade);
    bool unload_story();  // keeps the current and the pending line

    float volume() const { return volume_setting_ * VOLUME_RATIO; }
    float volume_setting() const { return volume_setting_; }  // the player's setting, 0 to 1
    void set_volume_setting(float in_setting) { volume_setting_ = std::clamp(in_setting, 0.0f, 1.0f); }

  private:
    struct line {
        std::string path;
        float volume = 0;
    };

    void play_pending();
    void fade_out();

    sound_source source_;
    std::map<std::string, sound_clip_ptr, std::less<>> clip_items_;  // null for a missing file
    std::set<std::string, std::less<>> loading_items_;
    std::map<std::string, std::string, std::less<>> story_name_items_;  // by text key; empty for no voice
    line pending_;                                                      // the next voice to play
    std::string path_current_;
    float volume_setting_ = 1;
    tween fade_;
};

}  // namespace ns_sound

#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/mapped_file.h"

class owner;
class sound_clip;
class vorbis_stream;
using sound_clip_ptr = std::shared_ptr<const sound_clip>;

// A mono or stereo sound from a 16-bit WAV file or an Ogg Vorbis file. It is mapped once, shared, and freed
// with its last reference. It takes memory only while it plays.
class sound_clip {
  public:
    // Maps content/sound/<path>.ogg, or else .wav. Null if it is missing or invalid.
    static sound_clip_ptr find(std::string_view in_path);
    // Calls back with it at the end of the frame's updates, unless the owner is destroyed.
    static void load(owner& in_owner, std::string in_path, std::function<void(sound_clip_ptr)> in_done);

    static bool exists(std::string_view in_path);  // for optional sounds
    static std::vector<sound_clip_ptr> all();      // those that somebody holds

    std::unique_ptr<vorbis_stream> open_stream() const;  // a decoder for one playback; null for a WAV file
    const std::string& path() const { return path_; }
    float length() const { return static_cast<float>(frames_) / static_cast<float>(rate_); }  // seconds

  private:
    friend class sound;
    friend struct sound_voice;

    static sound_clip_ptr held(std::string_view in_path);
    static void finish_loads();  // by sound::update

    void parse_wave();
    void parse_vorbis();

    std::string path_;
    mapped_file file_;
    const int16_t* samples_ = nullptr;  // interleaved, pointing into file_; null if it is compressed
    size_t frames_ = 0;
    int channels_ = 1;
    int rate_ = 0;
};

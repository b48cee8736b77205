#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class owner;
class sound_clip;
class vorbis_stream;
using sound_clip_ptr = std::shared_ptr<const sound_clip>;

// A mono or stereo sound from a 16-bit WAV file or an Ogg Vorbis file. It is loaded once, shared, and freed
// with its last reference.
class sound_clip {
  public:
    sound_clip();
    ~sound_clip();

    // Loads content/sound/<path>.wav or .ogg synchronously, for short sounds. Null if it is missing or
    // invalid.
    static sound_clip_ptr find(std::string_view in_path);
    // Loads over the next frames, for music and voices. Always calls back, unless the owner is destroyed.
    static void load(owner& in_owner, std::string in_path, std::function<void(sound_clip_ptr)> in_done);

    static bool exists(std::string_view in_path);  // for optional sounds

    float length() const { return static_cast<float>(frames_) / static_cast<float>(rate_); }  // seconds

  private:
    friend class sound;
    friend struct sound_voice;

    static std::string file_of(std::string_view in_path);
    static sound_clip_ptr held(std::string_view in_path);
    static sound_clip_ptr read(std::string_view in_path, std::string in_file);
    static void load_more();  // by sound::update

    void parse_wave();
    void open_vorbis();

    std::string file_;
    std::unique_ptr<vorbis_stream> stream_;  // of a compressed file; only the mixer advances it
    const int16_t* samples_ = nullptr;       // interleaved, pointing into file_ or stream_
    size_t frames_ = 0;
    int channels_ = 1;
    int rate_ = 0;
};

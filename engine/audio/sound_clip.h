#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class owner;
class sound_clip;
using sound_clip_ptr = std::shared_ptr<const sound_clip>;

// A recorded sound: a WAV file of 16-bit samples in one or two channels. It stays in memory for as long as
// somebody holds it, and is loaded once for all who do.
class sound_clip {
  public:
    // content/sound/<path>.wav, inside the call: for short sounds. Null when it is missing or broken.
    static sound_clip_ptr find(std::string_view in_path);
    // The same over the next frames, for music and voices. Calls back in any case, unless the asker is gone.
    static void load(owner& in_owner, std::string in_path, std::function<void(sound_clip_ptr)> in_done);

    static bool exists(std::string_view in_path);  // for who can do without

    float length() const { return static_cast<float>(frames_) / static_cast<float>(rate_); }  // seconds

  private:
    friend class sound;
    friend struct sound_voice;

    static std::string file_of(std::string_view in_path);
    static sound_clip_ptr held(std::string_view in_path);
    static sound_clip_ptr read(std::string_view in_path, std::string in_file);
    static void load_more();  // by sound::update

    std::string file_;
    const int16_t* samples_ = nullptr;  // in the file; left and right in turn
    size_t frames_ = 0;
    int channels_ = 1;
    int rate_ = 0;
};

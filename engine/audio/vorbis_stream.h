#pragma once
#include <cstdint>
#include <memory>
#include <string_view>

struct OggVorbis_File;

// Decodes an Ogg Vorbis file from memory as playback reaches it, so that starting a long track costs no
// frame.
class vorbis_stream {
  public:
    // Null if the bytes are not a Vorbis file. They must outlive the stream.
    static std::unique_ptr<vorbis_stream> open(std::string_view in_bytes);
    ~vorbis_stream();

    int channels() const { return channels_; }
    int rate() const { return rate_; }
    size_t frames() const { return frames_; }
    const int16_t* samples() const { return samples_.get(); }  // interleaved; silent where not yet decoded
    void decode_up_to(size_t in_frame);

  private:
    struct freer {
        void operator()(int16_t* in_samples) const { std::free(in_samples); }
    };

    vorbis_stream();

    std::string_view bytes_;
    size_t read_at_ = 0;
    std::unique_ptr<OggVorbis_File> file_;
    std::unique_ptr<int16_t, freer> samples_;  // from calloc, so that undecoded pages take no memory
    size_t frames_ = 0;
    size_t decoded_frames_ = 0;
    int channels_ = 0;
    int rate_ = 0;
};

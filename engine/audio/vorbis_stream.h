#pragma once
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

struct OggVorbis_File;

// Decodes an Ogg Vorbis file from memory as playback reaches it, and keeps only a short window of samples.
// The stream is endless: after the last frame the file starts again.
class vorbis_stream {
  public:
    // Null if the bytes are not a Vorbis file. They must outlive the stream.
    static std::unique_ptr<vorbis_stream> open(std::string_view in_bytes);
    ~vorbis_stream();

    int channels() const { return channels_; }
    int rate() const { return rate_; }
    size_t frames() const { return frames_; }  // of the file

    // Returns the interleaved samples of these frames. The first is at least -1, which is silent, and never
    // less than in the call before.
    const int16_t* window(int64_t in_first, int64_t in_count);

  private:
    vorbis_stream();
    int64_t window_frames() const { return std::ssize(window_) / channels_; }
    void decode_chunk();

    std::string_view bytes_;
    size_t read_at_ = 0;
    std::unique_ptr<OggVorbis_File> file_;
    std::vector<int16_t> window_;
    int64_t window_first_ = -1;
    size_t frames_ = 0;
    int channels_ = 0;
    int rate_ = 0;
};

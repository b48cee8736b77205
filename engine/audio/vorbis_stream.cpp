/*
 * Decodes a compressed sound from memory, piece by piece, into a window that slides forwards. open
 * lets the Vorbis library read through callbacks; window drops what lies before the requested
 * frame and calls decode_chunk until enough follows. Frames are counted across loops: at the end
 * the decoder starts over while the count goes on.
 */
#include "engine/audio/vorbis_stream.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>

vorbis_stream::vorbis_stream() : file_(std::make_unique<OggVorbis_File>()) {}
vorbis_stream::~vorbis_stream() { ov_clear(file_.get()); }

std::unique_ptr<vorbis_stream> vorbis_stream::open(std::string_view in_bytes) {
    const ov_callbacks from_memory{
        .read_func =
            [](void* out, size_t in_size, size_t in_count, void* in_stream) {
                auto& stream = *static_cast<vorbis_stream*>(in_stream);
                // copy throws if it starts beyond the end, so read_at_ must stay within the size,
                // as the seek's limit ensures. At the end it copies 0 bytes, which tells the
                // library that the data is over.
                size_t copied =
                    stream.bytes_.copy(static_cast<char*>(out), in_size * in_count, stream.read_at_);
                stream.read_at_ += copied;
                return copied / in_size;
            },
        .seek_func =
            [](void* in_stream, ogg_int64_t in_offset, int in_whence) {
                auto& stream = *static_cast<vorbis_stream*>(in_stream);
                const size_t size = stream.bytes_.size();
                const size_t origin = in_whence == SEEK_SET   ? 0
                                      : in_whence == SEEK_CUR ? stream.read_at_
                                                              : size;
                // A negative offset wraps around and the sum still comes out right: -10 from the
                // end of 100 bytes gives 90.
                stream.read_at_ = std::min(origin + static_cast<size_t>(in_offset), size);
                return 0;
            },
        .tell_func =
            [](void* in_stream) {
                return static_cast<long>(static_cast<vorbis_stream*>(in_stream)->read_at_);
            }};

    // The library keeps this object's address for its callbacks, so the stream must not move.
    std::unique_ptr<vorbis_stream> stream(new vorbis_stream);
    stream->bytes_ = in_bytes;
    OggVorbis_File* file = stream->file_.get();
    if (ov_open_callbacks(stream.get(), file, nullptr, 0, from_memory) != 0 || ov_streams(file) != 1)
        return nullptr;
    stream->channels_ = ov_info(file, 0)->channels;
    stream->rate_ = static_cast<int>(ov_info(file, 0)->rate);
    stream->frames_ = static_cast<size_t>(std::max<ogg_int64_t>(ov_pcm_total(file, 0), 0));
    // One silent frame, because the mixer's first window starts at frame -1.
    stream->window_.assign(static_cast<size_t>(stream->channels_), 0);
    return stream;
}

// in_first must not go back, as dropped frames are gone. The pointer is valid until the next call.
const int16_t* vorbis_stream::window(int64_t in_first, int64_t in_count) {
    // After hours without a sound device, decoding all that was skipped would take seconds.
    if (in_first - window_first_ > rate_ &&
        ov_pcm_seek(file_.get(), in_first % static_cast<int64_t>(frames_)) == 0) {
        // Reached after a skip of more than a second. The seek wraps the count into the clip:
        // frame 2500 of a 1000-frame clip is its frame 500, while window_first_ becomes 2500.
        window_.clear();
        window_first_ = in_first;
    }
    while (true) {
        // Drops no more than the window holds; the rest of a longer skip is decoded and dropped in
        // further rounds.
        const int64_t passed = std::min(in_first - window_first_, window_frames());
        window_.erase(window_.begin(), window_.begin() + passed * channels_);
        window_first_ += passed;
        if (window_first_ == in_first && window_frames() >= in_count) return window_.data();
        decode_chunk();
    }
}

void vorbis_stream::decode_chunk() {
    constexpr int LITTLE_ENDIAN_ORDER = 0, IS_SIGNED = 1;
    constexpr size_t CHUNK_FRAMES = 1024;
    const size_t before = window_.size(), samples = CHUNK_FRAMES * static_cast<size_t>(channels_);
    window_.resize(before + samples);
    auto read = [&] {
        return ov_read(file_.get(), reinterpret_cast<char*>(&window_[before]),
                       static_cast<int>(samples * sizeof(int16_t)), LITTLE_ENDIAN_ORDER, sizeof(int16_t),
                       IS_SIGNED, nullptr);
    };
    long bytes = read();
    // 0 is the end of the sound. Going on at its start lets loops run through without a gap; for a
    // clip that doesn't loop, the mixer puts silence in place of these frames.
    if (bytes == 0 && ov_pcm_seek(file_.get(), 0) == 0) bytes = read();
    // A damaged part stays a chunk of silence.
    if (bytes > 0) window_.resize(before + static_cast<size_t>(bytes) / sizeof(int16_t));
}

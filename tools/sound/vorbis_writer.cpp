/*
 * Encodes two channels as Vorbis packets, collects them in one Ogg stream and writes its pages to
 * a file. The order is fixed: begin() queues the three headers, a flush writes them, add() takes
 * the sound in chunks, and an add() of 0 frames ends it before the last flush. The audio pages
 * therefore gather in memory until the end.
 */
#include "tools/sound/vorbis_writer.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <fstream>

namespace {

constexpr float QUALITY = 0.5f;  // about 110 kbit/s
constexpr size_t CHUNK_FRAMES = 4096;

struct encoder {
    vorbis_info info;
    vorbis_comment comment;
    // Zeroed, because the destructor clears the state and the block even if begin() returned
    // before it set them up.
    vorbis_dsp_state state{};
    vorbis_block block{};
    ogg_stream_state stream;

    encoder() {
        vorbis_info_init(&info);
        vorbis_comment_init(&comment);
        ogg_stream_init(&stream, 1);
    }
    // Clears in the reverse order of the setup, as the block refers to the state and the state to
    // the info.
    ~encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    bool begin(int in_rate) {
        if (vorbis_encode_init_vbr(&info, 2, in_rate, QUALITY) != 0) return false;
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_packet headers[3];
        vorbis_analysis_headerout(&state, &comment, &headers[0], &headers[1], &headers[2]);
        for (auto& each : headers) ogg_stream_packetin(&stream, &each);
        return true;
    }

    // A count of 0 ends the stream.
    void add(const stereo& in_sound, size_t in_first, size_t in_count) {
        float** channels = vorbis_analysis_buffer(&state, CHUNK_FRAMES);
        for (size_t side = 0; side < 2; ++side)
            std::copy_n(in_sound[side].data() + in_first, in_count, channels[side]);
        vorbis_analysis_wrote(&state, static_cast<int>(in_count));
        // A chunk may complete no block or several, since the encoder keeps samples back until it
        // has enough.
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);)
                ogg_stream_packetin(&stream, &packet);
        }
    }

    void flush(std::ofstream& out) {
        for (ogg_page page; ogg_stream_flush(&stream, &page);) {
            out.write(reinterpret_cast<const char*>(page.header), page.header_len);
            out.write(reinterpret_cast<const char*>(page.body), page.body_len);
        }
    }
};

}  // namespace

bool write_vorbis(const std::string& in_file, const stereo& in_sound, int in_rate) {
    std::ofstream file(in_file, std::ios::binary);
    encoder vorbis;
    if (!vorbis.begin(in_rate)) return false;
    vorbis.flush(file);  // the audio must start on a page of its own
    // Both channels must have this many frames, as add() copies the same range from each.
    const size_t frames = in_sound[0].size();
    // 10000 frames go in as 4096, 4096 and 1808.
    for (size_t first = 0; first < frames; first += CHUNK_FRAMES)
        vorbis.add(in_sound, first, std::min(CHUNK_FRAMES, frames - first));
    vorbis.add(in_sound, 0, 0);
    vorbis.flush(file);
    // A file that didn't open or a failed write leaves the stream in an error state, which makes
    // this false.
    return bool(file.flush());
}

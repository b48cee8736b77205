/*
 * Finds, checks and shares the clips. find returns a clip that is still held, or maps its file and
 * parses just enough to learn the length, channels and rate. A WAV clip then plays straight from
 * the mapped samples, while a compressed one gives each playback its own decoder. load only queues
 * a request, which finish_loads later passes to find.
 */
#include "engine/audio/sound_clip.h"

#include <algorithm>
#include <cstring>
#include <map>
#include <vector>

#include "engine/audio/vorbis_stream.h"
#include "engine/base/log.h"
#include "engine/base/owner.h"

namespace {

struct clip_load {
    std::string path;
    ref<owner> caller;
    std::function<void(sound_clip_ptr)> done;
};
std::vector<clip_load>& clip_loads() {
    static auto& loads = *new std::vector<clip_load>;
    return loads;
}
// Weak, so the list keeps no clip alive. The entry of a freed clip stays until find replaces it.
std::map<std::string, std::weak_ptr<const sound_clip>, std::less<>>& held_clips() {
    static auto& clips = *new std::map<std::string, std::weak_ptr<const sound_clip>, std::less<>>;
    return clips;
}

// Gives 0 past the end. It copies because a number in the file may be unaligned.
template <class T>
T number_at(std::string_view in_bytes, size_t in_place) {
    T number{};
    if (in_place + sizeof(T) <= in_bytes.size()) std::memcpy(&number, in_bytes.data() + in_place, sizeof(T));
    return number;
}

std::optional<mapped_file> map_sound(std::string_view in_path) {
    auto compressed = mapped_file::open(format_text("sound/{}.ogg", in_path));
    return compressed ? compressed : mapped_file::open(format_text("sound/{}.wav", in_path));
}

}  // namespace

sound_clip_ptr sound_clip::held(std::string_view in_path) {
    auto found = held_clips().find(in_path);
    return found == held_clips().end() ? nullptr : found->second.lock();
}

// Doesn't parse the file, so find can still refuse it.
bool sound_clip::exists(std::string_view in_path) { return held(in_path) || map_sound(in_path); }

std::vector<sound_clip_ptr> sound_clip::all() {
    std::vector<sound_clip_ptr> clips;
    for (const auto& [path, held_clip] : held_clips()) {
        if (auto clip = held_clip.lock()) clips.push_back(std::move(clip));
    }
    return clips;
}

sound_clip_ptr sound_clip::find(std::string_view in_path) {
    if (auto clip = held(in_path)) return clip;
    auto file = map_sound(in_path);
    if (!file) return log_error("sound", "sound/{} is missing", in_path), nullptr;

    auto clip = std::make_shared<sound_clip>();
    clip->path_ = in_path;
    clip->file_ = std::move(*file);
    if (clip->file_.bytes.starts_with("OggS"))
        clip->parse_vorbis();
    else
        clip->parse_wave();
    // The parsers return no result of their own: on failure they leave frames_ at 0.
    if (clip->rate_ <= 0 || clip->frames_ == 0) {
        log_error("sound", "sound/{} is not a 16-bit mono or stereo WAV or Vorbis file", in_path);
        return nullptr;
    }
    clip->file_.release_memory();
    held_clips()[std::string(in_path)] = clip;
    return clip;
}

void sound_clip::parse_wave() {
    std::string_view bytes = file_.bytes;
    bool is_wave = bytes.starts_with("RIFF") && bytes.size() > 12 && bytes.substr(8, 4) == "WAVE";
    int bits = 0;
    for (size_t at = 12; is_wave && at + 8 <= bytes.size();) {
        auto name = bytes.substr(at, 4);
        size_t size = number_at<uint32_t>(bytes, at + 4);
        at += 8;
        if (name == "fmt ") {
            channels_ = number_at<uint16_t>(bytes, at + 2);
            rate_ = static_cast<int>(number_at<uint32_t>(bytes, at + 4));
            bits = number_at<uint16_t>(bytes, at + 14);
        } else if (name == "data") {
            // Also refuses data that comes before its format, as bits is still 0 then.
            if (bits != 16 || channels_ < 1 || channels_ > 2) break;
            samples_ = reinterpret_cast<const int16_t*>(bytes.data() + at);
            // A size beyond the file's end is cut. 4000 bytes of stereo are 4000 / 2 / 2 = 1000
            // frames.
            frames_ = std::min(size, bytes.size() - at) / sizeof(int16_t) / static_cast<size_t>(channels_);
            break;
        }
        // Chunks start at even places: one of 5 bytes takes 6.
        at += size + size % 2;
    }
}

void sound_clip::parse_vorbis() {
    // This decoder only tells the format. samples_ stays null, which is how open_stream knows
    // later that the clip is compressed.
    const auto stream = open_stream();
    if (!stream || stream->channels() > 2) return;
    frames_ = stream->frames();
    channels_ = stream->channels();
    rate_ = stream->rate();
}

std::unique_ptr<vorbis_stream> sound_clip::open_stream() const {
    return samples_ ? nullptr : vorbis_stream::open(file_.bytes);
}

void sound_clip::load(owner& in_owner, std::string in_path, std::function<void(sound_clip_ptr)> in_done) {
    clip_loads().push_back({std::move(in_path), &in_owner, std::move(in_done)});
}

void sound_clip::finish_loads() {
    for (auto& each : std::exchange(clip_loads(), {})) {  // a callback may start more loads
        // A clip whose caller is gone isn't even looked up. The other callers get null if find
        // fails.
        if (each.caller) each.done(find(each.path));
    }
}

#include "engine/audio/sound_clip.h"

#include <algorithm>
#include <cstring>
#include <fstream>
#include <map>
#include <vector>

#include "engine/assets/content.h"
#include "engine/audio/vorbis_stream.h"
#include "engine/base/log.h"
#include "engine/base/owner.h"

namespace {

constexpr size_t BYTES_A_FRAME = 1024 * 1024;

struct clip_load {
    struct asker {
        ref<owner> who;
        std::function<void(sound_clip_ptr)> done;
    };
    std::string path;
    std::vector<asker> askers;
    std::ifstream stream;
    std::string file;
    size_t size = 0;
};
std::vector<clip_load>& clip_loads() {
    static auto& loads = *new std::vector<clip_load>;
    return loads;
}
std::map<std::string, std::weak_ptr<const sound_clip>, std::less<>>& held_clips() {
    static auto& clips = *new std::map<std::string, std::weak_ptr<const sound_clip>, std::less<>>;
    return clips;
}

template <class T>
T number_at(std::string_view in_bytes, size_t in_place) {
    T number{};
    if (in_place + sizeof(T) <= in_bytes.size()) std::memcpy(&number, in_bytes.data() + in_place, sizeof(T));
    return number;
}

}  // namespace

sound_clip::sound_clip() = default;
sound_clip::~sound_clip() = default;

std::string sound_clip::file_of(std::string_view in_path) {
    const std::string stem = "sound/" + std::string(in_path);
    const bool is_compressed =
        !content::read_piece(stem + ".wav", 0, 0) && content::read_piece(stem + ".ogg", 0, 0);
    return stem + (is_compressed ? ".ogg" : ".wav");
}

sound_clip_ptr sound_clip::held(std::string_view in_path) {
    auto found = held_clips().find(in_path);
    return found == held_clips().end() ? nullptr : found->second.lock();
}

bool sound_clip::exists(std::string_view in_path) {
    return held(in_path) || content::read_piece(file_of(in_path), 0, 0);
}

sound_clip_ptr sound_clip::find(std::string_view in_path) {
    if (auto clip = held(in_path)) return clip;
    auto file = content::read(file_of(in_path));
    if (file) return read(in_path, std::move(*file));
    log_error("sound", "{} is missing", file_of(in_path));
    return nullptr;
}

void sound_clip::parse_wave() {
    std::string_view bytes = file_;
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
            if (bits != 16 || channels_ < 1 || channels_ > 2) break;
            samples_ = reinterpret_cast<const int16_t*>(bytes.data() + at);
            frames_ = std::min(size, bytes.size() - at) / sizeof(int16_t) / static_cast<size_t>(channels_);
            break;
        }
        at += size + size % 2;
    }
}

void sound_clip::open_vorbis() {
    stream_ = vorbis_stream::open(file_);
    if (!stream_ || stream_->channels() > 2) return;
    samples_ = stream_->samples();
    frames_ = stream_->frames();
    channels_ = stream_->channels();
    rate_ = stream_->rate();
}

sound_clip_ptr sound_clip::read(std::string_view in_path, std::string in_file) {
    auto clip = std::make_shared<sound_clip>();
    clip->file_ = std::move(in_file);
    if (clip->file_.starts_with("OggS"))
        clip->open_vorbis();
    else
        clip->parse_wave();
    if (clip->rate_ <= 0 || clip->frames_ == 0) {
        log_error("sound", "{} is not a 16-bit mono or stereo WAV or Vorbis file", file_of(in_path));
        return nullptr;
    }
    held_clips()[std::string(in_path)] = clip;
    return clip;
}

void sound_clip::load(owner& in_owner, std::string in_path, std::function<void(sound_clip_ptr)> in_done) {
    auto& loads = clip_loads();
    auto same = std::ranges::find(loads, in_path, &clip_load::path);
    if (same == loads.end()) same = loads.insert(loads.end(), clip_load{std::move(in_path)});
    same->askers.push_back({&in_owner, std::move(in_done)});
}

void sound_clip::load_more() {
    std::vector<std::pair<clip_load, sound_clip_ptr>> done;
    std::erase_if(clip_loads(), [&](clip_load& each) {
        auto clip = held(each.path);
        if (!clip) {
            if (!each.stream.is_open()) {
                std::string file = content::file(file_of(each.path));
                each.stream.open(file, std::ios::binary | std::ios::ate);
                each.size = each.stream ? static_cast<size_t>(each.stream.tellg()) : 0;
                each.stream.seekg(0);
                each.file.reserve(each.size);
            }
            if (each.size == 0) {  // not a file on disk, or missing
                clip = find(each.path);
            } else {
                size_t before = each.file.size();
                each.file.resize(std::min(each.size, before + BYTES_A_FRAME));
                each.stream.read(each.file.data() + before,
                                 static_cast<std::streamsize>(each.file.size() - before));
                if (each.file.size() < each.size) return false;
                clip = read(each.path, std::move(each.file));
            }
        }
        done.emplace_back(std::move(each), std::move(clip));
        return true;
    });
    for (auto& [load, clip] : done) {  // a callback may start more loads
        for (auto& each : load.askers) {
            if (each.who) each.done(clip);
        }
    }
}

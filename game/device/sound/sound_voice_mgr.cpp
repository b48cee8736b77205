/*
 * Builds the paths of voice files, caches their clips and plays them through a single source. A
 * request goes from play_path into pending_, and play_pending starts it once its clip is cached
 * and the source is neither playing nor fading. A finished load and a finished fade both call
 * play_pending again, so whichever comes last starts the voice. init has to run before story paths
 * are requested, because get_path_story looks keys up in the table it fills.
 */
#include "game/device/sound/sound_voice_mgr.h"

#include "engine/assets/content.h"
#include "engine/base/archive.h"
#include "engine/base/texts.h"

CREATE_MANAGER(ns_sound::sound_voice_mgr)

namespace ns_sound {

// ---- voice paths

namespace {

// Shared by get_path_story and is_story_path, so stop_story and unload_story know a story voice by
// this prefix alone.
constexpr std::string_view VOICE_STORY_FOLDER = "voice/story/";

// Maps a story text key to its voice file; by default the key's own name, "-" for none.
struct voice_story_rows {
    struct row {
        std::string i, s;
        void fields(archive& a) {
            a("i", i);
            a("s", s);
        }
    };
    std::vector<row> infos;
    void fields(archive& a) { a("infos", infos); }
};

}  // namespace

void sound_voice_mgr::init() {
    auto text = content::read("sound/voice/story/voice_story.json");
    voice_story_rows table;
    std::string error;
    if (text && !read_json(*text, table, &error)) log_error("sound", "voice_story.json: {}", error);
    for (auto& each : table.infos) {
        auto name = trimmed(each.s);
        // "*" stores the key itself, "-" an empty name, for which get_path_story returns no path.
        // A row without a key is skipped, and the later of two rows with the same key wins.
        if (!each.i.empty()) story_name_items_[each.i] = name == "*" ? each.i : name == "-" ? "" : name;
    }
}

std::string sound_voice_mgr::get_path(std::string_view in_dir, std::string_view in_filename,
                                      sound_enum::voice_type in_type) {
    auto type = name_of(in_type);
    if (in_dir.empty() || in_filename.empty() || type.empty()) return {};
    return format_text("voice/{}/{}/{}_{}_{}", in_dir, in_filename, in_filename, in_type, type);
}

// Numbers start at 1: "npc", "zaro" and 3 give "voice/npc/zaro/zaro_3", while 0 gives an empty
// path.
std::string sound_voice_mgr::get_path_talk(std::string_view in_dir, std::string_view in_filename, int in_no) {
    if (in_dir.empty() || in_filename.empty() || in_no < 1) return {};
    return format_text("voice/{}/{}/{}_{}", in_dir, in_filename, in_filename, in_no);
}

std::string sound_voice_mgr::get_path_file(std::string_view in_folder, std::string_view in_name) {
    return in_folder.empty() || in_name.empty() ? std::string()
                                                : format_text("voice/{}/{}", in_folder, in_name);
}

std::string sound_voice_mgr::get_path_story(std::string_view in_folder,
                                            std::string_view in_lang_index) const {
    // A key without a row names its own file: folder "morg" and key "k1" give
    // "voice/story/morg/k1".
    auto found = story_name_items_.find(in_lang_index);
    std::string_view name = found == story_name_items_.end() ? in_lang_index : found->second;
    return in_folder.empty() || name.empty() ? std::string()
                                             : format_text("{}{}/{}", VOICE_STORY_FOLDER, in_folder, name);
}

bool sound_voice_mgr::is_story_path(std::string_view in_path) {
    return in_path.starts_with(VOICE_STORY_FOLDER);
}

// ---- playback

bool sound_voice_mgr::play_path(std::string_view in_path, float in_volume, bool in_is_force) {
    float volume = this->volume() * in_volume;
    if (in_path.empty() || volume <= 0) return false;
    auto known = clip_items_.find(in_path);
    // A null clip marks a file already found missing. Leaving here spares the current voice from
    // being faded out for nothing.
    if (known != clip_items_.end() && !known->second) return false;
    // During a fade the old voice is already on its way out, so even an unforced request may then
    // replace the pending one.
    bool is_busy = !fade_.is_running() && (source_.is_playing() || !pending_.path.empty());
    if (is_busy && !in_is_force) return false;
    if (source_.is_playing()) fade_out();
    // Set before preload_path, since the load callback ends in play_pending, which looks here for
    // what to play.
    pending_ = {std::string(in_path), volume};
    preload_path(in_path);
    play_pending();
    return true;
}

// Plays once the previous voice has faded and the file has loaded.
void sound_voice_mgr::play_pending() {
    auto found = clip_items_.find(pending_.path);
    if (found == clip_items_.end() || source_.is_playing() || fade_.is_running()) return;
    // Emptied even when the clip is null: a path left here would count as busy and turn unforced
    // requests away.
    line next = std::exchange(pending_, {});
    if (!found->second) return;
    source_.set_clip(found->second);
    source_.set_volume(next.volume);
    source_.play();
    path_current_ = std::move(next.path);
}

bool sound_voice_mgr::preload_path(std::string_view in_path) {
    std::string path(in_path);
    if (path.empty() || clip_items_.contains(path)) return false;
    if (!sound_clip::exists(path)) return clip_items_[path] = nullptr, true;
    // One load per path; a second request meanwhile only waits for the first one's callback.
    if (!loading_items_.insert(path).second) return false;
    sound_clip::load(*this, path, [this, path](sound_clip_ptr in_clip) {
        loading_items_.erase(path);
        clip_items_[path] = std::move(in_clip);
        play_pending();
    });
    return true;
}

void sound_voice_mgr::fade_out() {
    if (fade_.is_running()) return;
    auto step = [this](float in_volume) { source_.set_volume(in_volume); };
    auto end = [this] {
        // The fade is cleared and the source stopped before play_pending, which returns early
        // while either is still active.
        fade_ = {};
        source_.stop();
        play_pending();
    };
    fade_ = tween::number(this, source_.volume(), 0, FADE_OUT_DURATION, step).real_time().on_end(*this, end);
}

bool sound_voice_mgr::stop(bool in_use_fade) {
    // Dropped first, or the end of the fade would start it.
    pending_ = {};
    bool was_playing = source_.is_playing();
    if (was_playing && in_use_fade) {
        fade_out();
    } else {
        fade_.stop();
        source_.stop();
    }
    return was_playing || !in_use_fade;
}

bool sound_voice_mgr::stop_story(bool in_use_fade) {
    if (is_story_path(pending_.path)) pending_ = {};
    if (!source_.is_playing() || !is_story_path(path_current_)) return false;
    if (!in_use_fade) return stop(false);
    fade_out();
    return true;
}

bool sound_voice_mgr::unload_story() {
    return std::erase_if(clip_items_, [this](auto& each) {
               auto& [path, clip] = each;
               // Testing clip first lets the null entries of missing files go even if the source
               // has no clip; such files are looked up again on the next request.
               return is_story_path(path) && path != pending_.path && !(clip && clip == source_.clip());
           }) > 0;
}

}  // namespace ns_sound

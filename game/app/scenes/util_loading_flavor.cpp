/*
 * Picks the text and the boss picture for a loading cover by chapter number, using the common
 * entry where a chapter has none of its own.
 */
#include "game/app/scenes/util_loading_flavor.h"

#include "engine/base/format_text.h"
#include "engine/base/rng.h"
#include "engine/render/sprite.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_loading {

const std::string& util_loading_flavor::make_text(int in_chapter) {
    auto& texts = lang_mgr::instance();
    std::vector<std::string> found, fresh;
    for (int i = 1; in_chapter > 0 && i <= COUNT_PER_CHAPTER; ++i) {
        auto& text = texts.get_text(format_text("LOADING_FLAVOR_CH{}_{}", in_chapter, i));
        if (!text.empty()) found.push_back(text);
        if (!text.empty() && text != str_prev_) fresh.push_back(text);
    }
    if (found.empty()) found.push_back(texts.get_text("LOADING_FLAVOR_COMMON"));
    // If A was shown last and the chapter has A and B, only B is fresh and gets picked. If A is
    // its only text, nothing is fresh and A repeats.
    str_prev_ = fresh.empty() ? found[0] : fresh[cosmetic_rng::random_int(0, static_cast<int>(fresh.size()))];
    return str_prev_;
}

const sprite* util_loading_flavor::find_silhouette(int in_chapter) {
    std::string path = format_text("loading/boss_silhouette_{}", in_chapter);
    bool has_boss = in_chapter > 0 && sprite::exists(path);
    return sprite::find(has_boss ? path : "loading/boss_silhouette_common");
}

}  // namespace ns_loading

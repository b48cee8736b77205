/*
 * Creates the loading covers from one prefab and passes each request on to the cover meant for a
 * scene. init() collects the covers in items_ and keeps the two other nodes, and the remaining
 * methods work on these references. Without the prefab items_ stays empty, and requests for a
 * cover return false. The covers do their own fading; this class chooses among them and combines
 * their states.
 */
#include "game/app/scenes/loading_helper.h"

#include <algorithm>

#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/scenes/loading.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_loading::loading_helper)

namespace ns_loading {

void loading_helper::init() {
    auto* covers = prefab::find("loading/covers");
    node* made = covers ? covers->make(scenes::forever()) : nullptr;
    if (!made) return;
    // The order matters: the first cover found here becomes the fallback in get_item().
    for (loading* each : made->all_below<loading>()) items_.emplace_back(each);
    indicator_ = made->child("indicator");
    transition_ = made->child("transition");
}

bool loading_helper::show_indicator() { return set_visible_obj(indicator_, true); }
bool loading_helper::hide_indicator() { return set_visible_obj(indicator_, false); }
bool loading_helper::show_transition() { return set_visible_obj(transition_, true); }
bool loading_helper::hide_transition() { return set_visible_obj(transition_, false); }

loading* loading_helper::get_item(index in_scene) const {
    loading* found = nullptr;
    for (auto& each : items_) {
        // The first live cover is taken whatever its scene, and a later match replaces it. With
        // covers for NONE, GAME and LOBBY, asking for GAME gives the second and asking for PVP
        // gives the first. The result is null only if no cover is alive.
        if (each && (!found || each->scene_index() == in_scene)) found = each.get();
    }
    return found;
}

bool loading_helper::show_loading_tween(index in_scene_next, float in_duration, float in_tween_time,
                                        color in_color) {
    loading* cover = get_item(in_scene_next);
    if (!cover || !cover->show_tween(in_scene_next, in_duration, in_tween_time, in_color)) return false;
    // Reached only when the cover really starts to show, so a repeated request doesn't call this
    // again.
    ns_notice::notice_mgr::instance().make_way();
    return true;
}

bool loading_helper::hide_loading_tween(index in_scene, float in_tween_time) {
    loading* cover = get_item(in_scene);
    return cover && cover->hide_tween(in_tween_time);
}

bool loading_helper::hide_loading(index in_scene) {
    loading* cover = get_item(in_scene);
    if (cover) cover->hide();
    // True means that a cover was found, whether or not it was showing.
    return cover;
}

bool loading_helper::is_loading_visible(index in_scene) const {
    loading* cover = get_item(in_scene);
    return cover && cover->is_visible();
}

bool loading_helper::is_any_visible() const {
    return std::ranges::any_of(items_, [](auto& each) { return each && each->is_visible(); });
}

bool loading_helper::is_covering() const {
    return std::ranges::any_of(items_, [](auto& each) { return each && each->is_covering(); });
}

void loading_helper::hide_all() {
    hide_indicator();
    hide_transition();
    for (auto& each : items_) {
        if (each) each->hide();
    }
}

void loading_helper::hide_when_ready() {
    if (ns_scene::scene_mgr::instance().is_changing()) return;  // the old scene calls
    // A request that replaced an earlier one can leave the covers of two scenes up, so each is
    // asked to fade; those already hidden or fading out ignore it.
    for (auto& each : items_) {
        if (each) each->hide_tween(0.5f);
    }
    hide_indicator();
    hide_transition();
}

}  // namespace ns_loading

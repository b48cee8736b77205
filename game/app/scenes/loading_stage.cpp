/*
 * Extends the basic cover with a flavour text and a silhouette, both chosen by the current
 * chapter. bind() adds the two parts to those of the base class, and show_tween() fills them once
 * the base has accepted the request.
 */
#include "game/app/scenes/loading_stage.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_loading {

REGISTER_COMPONENT(ns_loading::loading_stage);

void loading_stage::bind(binder& b) {
    loading::bind(b);
    b.part("txt_flavor", txt_flavor_);
    b.part("img_silhouette", img_silhouette_);
}

bool loading_stage::show_tween(index in_scene_next, float in_duration, float in_tween_time, color in_color) {
    // A refused request ends here, so the text doesn't change on a cover that is already up.
    if (!loading::show_tween(in_scene_next, in_duration, in_tween_time, in_color)) return false;
    int chapter = ns_stage::stage_info_mgr::instance().current_chapter();
    set_text(txt_flavor_, flavor_.make_text(chapter));
    set_img(img_silhouette_, util_loading_flavor::find_silhouette(chapter));
    return true;
}

}  // namespace ns_loading

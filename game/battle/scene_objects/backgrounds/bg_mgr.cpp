/*
 * Turns a background's index into a template path, adds the stage's mood to it and hands it to the
 * loader. It also keeps a reference to the background last passed to set_bg_current() and answers
 * questions about the current room through that background's current item. Either may be absent,
 * and the queries then return false or null.
 */
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"

#include "engine/scene/prefab.h"
#include "game/battle/scene_objects/backgrounds/bg_base.h"
#include "game/battle/scene_objects/backgrounds/bg_data_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/resource_loader.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

CREATE_MANAGER(ns_bg::bg_mgr)

namespace ns_bg {

namespace {

// Stages take turns in their chapter's moods, templates with the same rooms in another light: its first half
// in two of them, its second half in the other two.
std::string str_path_in_mood(bg_enum::index in_index) {
    // The row is the half of the chapter, the column the turn within it.
    constexpr std::string_view MOODS[][2] = {{"", "_night"}, {"_dawn", "_wisps"}};
    std::string path = bg_data_mgr::str_path(in_index);
    const auto* stage = ns_stage::stage_info_mgr::instance().current_data();
    if (stage && in_index >= bg_enum::index::STAGE_CH_1 && in_index <= bg_enum::index::STAGE_CH_4) {
        const auto* last = ns_stage::stage_mgr::instance().find_data_stage_last_in_chapter(stage->chapter);
        // In a chapter of five stages, stages 1 and 2 get "" and "_night". Stage 3 already counts
        // as second half, since 6 > 5, so 3, 4 and 5 get "_dawn", "_wisps" and "_dawn".
        const bool is_second_half = stage->stage_in_chapter * 2 > last->stage_in_chapter;
        path += MOODS[is_second_half][(stage->stage_in_chapter - 1) % 2];
    }
    return path;
}

}  // namespace

bool bg_mgr::load_bg(owner& in_owner, bg_enum::index in_index, std::function<void(const prefab&)> in_done) {
    std::string path = str_path_in_mood(in_index);
    // Checked now, because a failed load never calls back.
    if (path.empty() || !prefab::find(path)) return false;
    return ns_loader::resource_loader::load(in_owner, std::move(path), std::move(in_done));
}

bg_base* bg_mgr::bg_current() const { return bg_current_.get(); }

void bg_mgr::set_bg_current(bg_base& in_bg) { bg_current_ = &in_bg; }

bool bg_mgr::set_visible_current(bool in_is_visible) { return set_visible_obj(bg_current_, in_is_visible); }

// False means that there was no current item and the battle state kept its old geometry.
bool bg_mgr::refresh_current_to_battle_info() {
    bg_item* item = bg_current_ ? bg_current_->item_current() : nullptr;
    if (item) item->set_to_battle_info();
    return item;
}

const sprite* bg_mgr::get_sprite_current() const {
    const bg_item* item = bg_current_ ? bg_current_->item_current() : nullptr;
    return item ? item->sprite_back() : nullptr;
}

}  // namespace ns_bg

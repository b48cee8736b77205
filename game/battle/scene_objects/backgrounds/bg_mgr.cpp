#include "game/battle/scene_objects/backgrounds/bg_mgr.h"

#include "engine/scene/prefab.h"
#include "game/battle/scene_objects/backgrounds/bg_base.h"
#include "game/battle/scene_objects/backgrounds/bg_data_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/resource_loader.h"
#include "game/modes/stage/stage_info_mgr.h"

CREATE_MANAGER(ns_bg::bg_mgr)

namespace ns_bg {

namespace {

// The stages of a chapter take turns in its moods: templates with the same rooms in another light.
std::string str_path_in_mood(bg_enum::index in_index) {
    constexpr std::string_view MOODS[] = {"", "_night", "_dawn"};
    std::string path = bg_data_mgr::str_path(in_index);
    const auto* stage = ns_stage::stage_info_mgr::instance().current_data();
    if (stage && in_index >= bg_enum::index::STAGE_CH_1 && in_index <= bg_enum::index::STAGE_CH_4)
        path += MOODS[static_cast<size_t>(stage->stage_in_chapter - 1) % std::size(MOODS)];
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

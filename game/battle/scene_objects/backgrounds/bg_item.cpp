/*
 * Describes one room of a background: it hands its measures to the battle info and camera, and
 * plays the move out of the room. ani_move starts at LEAVING, then onMapChange and onMoveEnd carry
 * the move on and raise its events. update ends a move whose clip has stopped, so a clip that
 * lacks these calls cannot leave it hanging.
 */
#include "game/battle/scene_objects/backgrounds/bg_item.h"

#include "engine/motion/animator.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/core/node_helpers.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_bg::bg_item);

namespace ns_bg {

void bg_item::bind(binder& b) {
    b.optional_part("back", sprite_renderer_back_);
    b.optional_part("shut", shut_);
    b.value("area", area_size_);
    b.value("area_center", pos_center_);
    b.value("camera_width", camera_width_);
    b.action("onMapChange", &bg_item::onMapChange);
    b.action("onMoveEnd", &bg_item::onMoveEnd);
}

void bg_item::init() {
    animator_ = body().get<animator>();
    if (!sprite_renderer_back_) return;
    const node& back = sprite_renderer_back_->body();
    const area art = sprite_renderer_back_->painted_area();
    const vec2 low = body().to_local(back.to_world(art.low())),
               high = body().to_local(back.to_world(art.high()));
    // A flipped picture can swap the corners, hence abs. Corners (-4, 3) and (6, -3) give a size
    // of 10 by 6 around (1, 0).
    art_size_ = {std::abs(high.x - low.x), std::abs(high.y - low.y)};
    art_center_ = (low + high) / 2;
}

void bg_item::set_to_battle_info() {
    auto& bg = ns_battle::battle_info_mgr::instance().bg;
    bg.bg_width = area_size_.x;
    bg.bg_height = area_size_.y;
    // An area twice as wide as camera_width_ gives twice the standard pixel width.
    bg.bg_width_pixel = area_size_.x * ns_camera::camera_mgr::STANDARD_WIDTH_PIXEL / camera_width_;
    bg.bg_pos_center = pos_center_;
    bg.bg_art_size = art_size_;
    bg.bg_art_pos_center = body().to_world(art_center_);
    ns_camera::camera_mgr::instance().set_camera_using_bg_size();
}

const sprite* bg_item::sprite_back() const {
    return sprite_renderer_back_ ? sprite_renderer_back_->shown() : nullptr;
}

void bg_item::set_way_ahead(bool in_is_open) { set_visible_obj(shut_, !in_is_open); }

void bg_item::ani_idle() { util_ani::ani_play(animator_, "idle"); }

void bg_item::ani_move(game_enum::dir in_dir) {
    constexpr std::string_view CLIPS[] = {"moveL", "moveR", "moveT", "moveD"};  // by direction
    const auto position = static_cast<size_t>(in_dir);
    // A negative direction becomes a huge size_t and is rejected here too, before any state
    // changes.
    if (position >= std::size(CLIPS)) return;
    dir_move_ = in_dir;
    move_step_ = move_step::LEAVING;
    // Without a clip both events are raised at once, within this call.
    if (!util_ani::ani_play(animator_, CLIPS[position])) onMoveEnd();
}

// Uses the direction of this item's last accepted ani_move.
void bg_item::ani_appear() {
    const bool is_sideways = dir_move_ == game_enum::dir::LEFT || dir_move_ == game_enum::dir::RIGHT;
    if (!util_ani::ani_play(animator_, is_sideways ? "appear_side" : "appear")) ani_idle();
}

void bg_item::update() {
    if (move_step_ != move_step::NONE && !(animator_ && animator_->is_playing())) onMoveEnd();
}

// A move cut off by hiding the item ends without events.
void bg_item::became_inactive() { move_step_ = move_step::NONE; }

void bg_item::onMapChange() {
    // Lets the event through once per move.
    if (move_step_ != move_step::LEAVING) return;
    move_step_ = move_step::MAP_CHANGED;
    event_map_change.raise();
}

void bg_item::onMoveEnd() {
    // Makes sure the map change comes before the end. The step is cleared before the end event, so
    // a listener can start a new move.
    onMapChange();
    if (std::exchange(move_step_, move_step::NONE) != move_step::NONE) event_ani_move_end.raise(*this);
}

}  // namespace ns_bg

/*
 * Fits the main camera to the battle background, reports the area it shows and runs the attack
 * zoom. A fit runs from calc_size through calc_fit to set_camera_using_bg, which also records the
 * base size that the scale is measured against. A zoom stores the framing it leaves in
 * origin_attack_zoom_ and start_zoom tweens size and position together; zooming out or resetting
 * returns to the stored framing. The background's measures come from battle_info_mgr and must be
 * filled in before a fit can succeed.
 */
#include "game/battle/scene_objects/camera/camera_mgr.h"

#include "engine/render/camera.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/core/tag_enum.h"

using ns_battle::battle_info_mgr;

CREATE_MANAGER(ns_camera::camera_mgr)

namespace ns_camera {

namespace {

// Width over height. calc_size divides by at most this, so a wider window keeps the height of a
// 9:16 one.
constexpr float WIDEST_FIT_ASPECT = 9.0f / 16;
constexpr float ZOOM_SIZE_MIN = 0.1f;
constexpr float ZOOM_DURATION_MIN_SEC = 0.02f;

// A size is half the height, so size 6.4 at 9:16 reaches 3.6 to each side and shows 7.2 by 12.8.
area view_around(vec2 in_center, float in_size) {
    const vec2 half{in_size * ::camera::aspect(), in_size};
    return area::from_corners(in_center - half, in_center + half);
}

}  // namespace

::camera* camera_mgr::camera() const { return ::camera::main(); }

void camera_mgr::re_init() {
    reset();
    set_camera_parent();
}

// stop_tween recentres the parents, so they are dropped after it. A base size of 0 makes the scale
// 1 until the next fit.
void camera_mgr::reset() {
    stop_tween();
    orthographic_size_base_ = 0;
    obj_camera_parent_ = obj_camera_parent_shake_ = nullptr;
}

void camera_mgr::set_camera_parent() {
    obj_camera_parent_ = scenes::find_by_tag(tag_enum::CAMERA_PARENT);
    obj_camera_parent_shake_ = scenes::find_by_tag(tag_enum::CAMERA_PARENT_SHAKE);
}

void camera_mgr::stop_tween() {
    // The zoom is undone, not frozen: the next one would take a half-finished zoom as its origin.
    reset_attack_zoom();
    // Shakes end before the parents are moved to zero below, or a running one could shift them
    // again.
    camera_shake_mgr::instance().stop_shake_all();
    if (auto* view = camera()) {
        tween::stop(view->body());
        view->body().set_position({0, view->body().position().y});
    }
    if (obj_camera_parent_) obj_camera_parent_->set_position({});
    if (obj_camera_parent_shake_) obj_camera_parent_shake_->set_position({});
}

// ---- fit

float camera_mgr::calc_size(float in_width) {
    // A width of 7.2 gives 7.2 / 0.5625 / 2 = 6.4 at 9:16 or wider, and 7.2 on a narrower 1:2
    // screen. Widths below 1 give 0, which calc_fit takes as no fit.
    return in_width < 1 ? 0 : in_width / std::min(::camera::aspect(), WIDEST_FIT_ASPECT) / 2;
}

std::optional<camera_mgr::framing> camera_mgr::calc_fit(float in_width_ratio, game_enum::dir in_dir,
                                                        float in_y_offset) {
    const auto& bg = battle_info_mgr::instance().bg;
    const float size = calc_size(bg.bg_width * in_width_ratio);
    if (size <= 0 || bg.bg_height < 1) return std::nullopt;
    // Height 16 and size 6.4 leave 1.6: DOWN puts the camera 1.6 below the centre, so its lower
    // edge lies 8 below, on the background's own.
    const float slack = bg.bg_height / 2 - size;
    const float y = bg.bg_pos_center.y + (in_dir == game_enum::dir::DOWN ? -slack : slack) + in_y_offset;
    return framing{size, {0, y}};
}

bool camera_mgr::set_camera_using_bg(float in_width_ratio, game_enum::dir in_dir, float in_y_offset) {
    auto* view = camera();
    const auto fit = calc_fit(in_width_ratio, in_dir, in_y_offset);
    if (!view || !fit) return false;
    // Drops the zoom's origin first; a later reset would otherwise bring back the framing from
    // before this fit.
    reset_attack_zoom();
    set_orthographic_size(fit->size);
    orthographic_size_base_ = fit->size;
    view->body().set_position({view->body().position().x, fit->pos.y});
    return true;
}

bool camera_mgr::set_camera_using_bg_size(float in_width_pixel, game_enum::dir in_dir, float in_y_offset) {
    const float bg_width_pixel = battle_info_mgr::instance().bg.bg_width_pixel;
    if (in_width_pixel < 1 || bg_width_pixel < 1) return false;
    return set_camera_using_bg(in_width_pixel / bg_width_pixel, in_dir, in_y_offset);
}

float camera_mgr::orthographic_size() const { return camera() ? camera()->size() : 0; }

void camera_mgr::set_orthographic_size(float in_size) {
    if (!camera()) return;
    camera()->set_size(in_size);
    did_set_orthographic_size_ = true;
}

float camera_mgr::orthographic_size_scale() const {
    const float size = orthographic_size();
    return size > 0 && orthographic_size_base_ > 0 ? size / orthographic_size_base_ : 1;
}

// ---- geometry

area camera_mgr::camera_rect() const {
    auto* view = camera();
    return view ? view_around(view->body().position(), view->size()) : area{};
}

area camera_mgr::camera_rect_using_bg() const {
    const auto fit = calc_fit(1, game_enum::dir::DOWN, 0);
    // The fit is computed afresh, not read from the camera. Without a usable background the
    // current view stands in.
    return fit && camera() ? view_around(fit->pos, fit->size) : camera_rect();
}

vec2 camera_mgr::calc_size_ui(const rectangle& in_rect) const {
    const area seen = camera_rect();
    const vec2 size = in_rect.body().to_local(seen.high()) - in_rect.body().to_local(seen.low());
    return {std::abs(size.x), std::abs(size.y)};
}

float camera_mgr::calc_width_ui(const rectangle& in_rect) const { return calc_size_ui(in_rect).x; }

float camera_mgr::calc_height_ui(const rectangle& in_rect) const { return calc_size_ui(in_rect).y; }

// The largest size whose view stays within the art both ways: art of 10 by 18 at aspect 0.5 allows
// min(20, 18) / 2 = 9. Without art there is no cap.
float camera_mgr::clamp_size_with_bg_art(float in_size) {
    const vec2 art = battle_info_mgr::instance().bg.bg_art_size;
    const float size_max = std::min(art.x / ::camera::aspect(), art.y) / 2;
    return size_max > 0 ? std::min(in_size, size_max) : in_size;
}

vec2 camera_mgr::clamp_camera_pos(vec2 in_pos, float in_size, vec2 in_bounds_center, vec2 in_bounds_size) {
    if (in_bounds_size.x <= 0 || in_bounds_size.y <= 0) return in_pos;
    // How far the centre may stray on each axis: bounds 10 wide and a view 7.2 wide leave 1.4
    // either way. A view larger than the bounds has no room and is centred on them.
    const vec2 slack = in_bounds_size / 2 - vec2{in_size * ::camera::aspect(), in_size};
    auto clamp_axis = [](float in_value, float in_center, float in_slack) {
        return in_slack > 0 ? std::clamp(in_value, in_center - in_slack, in_center + in_slack) : in_center;
    };
    return {clamp_axis(in_pos.x, in_bounds_center.x, slack.x),
            clamp_axis(in_pos.y, in_bounds_center.y, slack.y)};
}

// ---- attack zoom

bool camera_mgr::zoom_in_attack(const node* in_focus, float in_amount, float in_duration, float in_delay,
                                float in_y_offset) {
    const auto& battle = battle_info_mgr::instance();
    auto* view = camera();
    if (in_amount <= 0 || battle.is_battle_skip_ing() || !view) return false;

    // A zoom that starts while another is held takes the zoomed framing as its origin.
    const framing origin{view->size(), view->body().position()};
    // The art caps how far the view widens, but never narrows a view that a wide window already has.
    const float wanted = std::max(origin.size * in_amount, ZOOM_SIZE_MIN);
    // From size 6, a factor of 1.5 wants 9: art that allows 8 gives 8, art that allows 5 leaves 6.
    framing goal{std::max(clamp_size_with_bg_art(wanted), std::min(wanted, origin.size)), origin.pos};
    const auto& bg = battle.bg;
    if (in_focus) {
        const vec2 focus = in_focus->world_position() + vec2{0, in_y_offset};
        goal.pos = clamp_camera_pos(focus, goal.size, bg.bg_pos_center, {bg.bg_width, bg.bg_height});
    }
    // Applies without a focus too, since widening near an edge could show past the art.
    goal.pos = clamp_camera_pos(goal.pos, goal.size, bg.bg_art_pos_center, bg.bg_art_size);
    origin_attack_zoom_ = origin;
    start_zoom(goal, in_duration, in_delay, ease::OUT_QUAD);
    return true;
}

bool camera_mgr::zoom_out_attack(float in_duration, float in_delay) {
    auto* view = camera();
    if (battle_info_mgr::instance().is_battle_skip_ing() || !view) return false;
    start_zoom(origin_attack_zoom_.value_or(framing{view->size(), view->body().position()}), in_duration,
               in_delay, ease::IN_OUT_SINE);
    // The origin is kept until the tween ends, so a reset on the way still lands on it.
    attack_zoom_.on_end(*this, [this] { origin_attack_zoom_.reset(); });
    return true;
}

// Callers must have checked that there is a camera. The starting framing is read here, before the
// delay, so a zoom that replaces another goes on from where that one stopped.
void camera_mgr::start_zoom(framing in_to, float in_duration, float in_delay, ease in_ease) {
    stop_attack_zoom();
    zoom_from_ = {camera()->size(), camera()->body().position()};
    zoom_to_ = in_to;
    auto step = [this](float in_part) {
        auto* view = camera();
        if (!view) return;
        view->set_size(std::lerp(zoom_from_.size, zoom_to_.size, in_part));
        view->body().set_position(zoom_from_.pos * (1 - in_part) + zoom_to_.pos * in_part);
    };
    attack_zoom_ = tween::number(camera(), 0, 1, std::max(in_duration, ZOOM_DURATION_MIN_SEC), step)
                       .ease(in_ease)
                       .delay(std::max(in_delay, 0.0f));
}

// Taking the origin out leaves a second call nothing to restore. The result tells whether there is
// a camera, not whether a zoom was undone.
bool camera_mgr::reset_attack_zoom() {
    stop_attack_zoom();
    const auto origin = std::exchange(origin_attack_zoom_, std::nullopt);
    auto* view = camera();
    if (view && origin) {
        view->set_size(origin->size);
        view->body().set_position(origin->pos);
    }
    return view;
}

// Keeps the origin, so zoom_out_attack can still return to it.
bool camera_mgr::stop_attack_zoom() {
    const bool was_running = attack_zoom_.is_running();
    attack_zoom_.stop();
    return was_running;
}

}  // namespace ns_camera

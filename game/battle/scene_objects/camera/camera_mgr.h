#pragma once
#include <optional>

#include "engine/base/area.h"
#include "engine/motion/tween.h"
#include "game/app/game_enum.h"
#include "game/app/guarded_event.h"
#include "game/battle/scene_objects/camera/camera_data_boss.h"
#include "game/core/manager.h"

class camera;
class rectangle;

namespace ns_camera {

// The main camera of a battle scene: fits it to the background, reports its edges and runs the attack zoom.
// Fit and zoom move the camera itself; shakes move its two parents (camera_shake_mgr). Lengths are world
// units, and a size is half the visible height. Without a main camera every query returns 0 or false, but for
// the scale, which is 1.
class camera_mgr : public manager<camera_mgr> {
  public:
    static constexpr float STANDARD_WIDTH_PIXEL = 720;

    // Requests for a scrolling camera. No scene has one, so nothing raises or handles them.
    struct move_request {
        float move_elapsed = 0, duration = 0, delay = 0;
        ::ease ease = ::ease::LINEAR;
        bool is_scroll_auto_after_complete = true, is_boss_enter = false;
    };
    guarded_event<const move_request&> event_move{
        [](const move_request& in_move) { return in_move.move_elapsed != 0; }};
    // The distance, and the seconds there, of the stay, and back.
    guarded_event<float, float, float, float> event_move_yoyo{
        [](float in_distance, float, float, float) { return in_distance != 0; }};
    event<const camera_data_boss&> event_boss_setting;
    event<> event_boss_attack, event_boss_skill;

    void init() override { set_camera_parent(); }
    void re_init();     // after a scene has started
    void reset();       // when a battle scene ends
    void stop_tween();  // ends every move, zoom and shake, and recentres the camera

    ::camera* camera() const;
    node* obj_camera_parent() const { return obj_camera_parent_.get(); }
    node* obj_camera_parent_shake() const { return obj_camera_parent_shake_.get(); }

    // ---- fit
    // The size that shows this width across the screen. Screens wider than 9:16 show more at the sides.
    static float calc_size(float in_width);
    // Shows this share of the background's width. DOWN aligns the bottom edges, anything else the top edges.
    bool set_camera_using_bg(float in_width_ratio, game_enum::dir in_dir, float in_y_offset);
    bool set_camera_using_bg_size(float in_width_pixel = STANDARD_WIDTH_PIXEL,
                                  game_enum::dir in_dir = game_enum::dir::DOWN, float in_y_offset = 0);
    float orthographic_size() const;
    void set_orthographic_size(float in_size);
    float orthographic_size_base() const { return orthographic_size_base_; }  // of the last fit
    float orthographic_size_scale() const;                                    // current size / base size
    // Set once somebody chose the size; the resolution adjuster then leaves the camera alone.
    bool did_set_orthographic_size() const { return did_set_orthographic_size_; }
    void set_did_set_orthographic_size(bool in_did) { did_set_orthographic_size_ = in_did; }
    float orthographic_size_default() const { return orthographic_size_default_; }
    void set_orthographic_size_default(float in_size) { orthographic_size_default_ = in_size; }

    // ---- geometry, without the shake
    area camera_rect() const;
    float camera_left() const { return camera_rect().x; }
    float camera_right() const { return camera_rect().right(); }
    float camera_top() const { return camera_rect().top(); }
    float camera_bottom() const { return camera_rect().y; }
    float camera_center_x() const { return camera_rect().center().x; }
    float camera_center_y() const { return camera_rect().center().y; }
    float camera_width() const { return camera_rect().width; }
    float camera_height() const { return camera_rect().height; }
    // What the standard fit shows, whatever zoom is running.
    area camera_rect_using_bg() const;
    float camera_top_using_bg() const { return camera_rect_using_bg().top(); }
    float camera_bottom_using_bg() const { return camera_rect_using_bg().y; }
    float camera_center_y_using_bg() const { return camera_rect_using_bg().center().y; }
    // The screen's size in the local units of a UI rectangle.
    float calc_width_ui(const rectangle& in_rect) const;
    float calc_height_ui(const rectangle& in_rect) const;

    // ---- attack zoom; refused during a fast skip
    // Multiplies the size by in_amount and, with a focus, moves onto it without leaving the background.
    bool zoom_in_attack(const node* in_focus, float in_amount, float in_duration, float in_delay = 0,
                        float in_y_offset = 0);
    bool zoom_out_attack(float in_duration, float in_delay = 0);
    bool reset_attack_zoom();  // back to the size and position before the zoom, at once
    bool stop_attack_zoom();   // where it is

  private:
    struct framing {
        float size = 0;
        vec2 pos;
    };

    void set_camera_parent();
    static std::optional<framing> calc_fit(float in_width_ratio, game_enum::dir in_dir, float in_y_offset);
    static float clamp_size_with_bg_art(float in_size);
    static vec2 clamp_camera_pos(vec2 in_pos, float in_size, vec2 in_bounds_center, vec2 in_bounds_size);
    vec2 calc_size_ui(const rectangle& in_rect) const;
    void start_zoom(framing in_to, float in_duration, float in_delay, ease in_ease);

    ref<node> obj_camera_parent_, obj_camera_parent_shake_;
    tween attack_zoom_;
    framing zoom_from_, zoom_to_;
    std::optional<framing> origin_attack_zoom_;  // set while zoomed
    bool did_set_orthographic_size_ = false;
    float orthographic_size_default_ = 0;
    float orthographic_size_base_ = 0;
};

}  // namespace ns_camera

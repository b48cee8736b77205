/*
 * Lays dark panels around a hole and turns taps and the enter key into progress of the tutorial.
 * Changes to the hole or the circle end in place_items(), which derives all the geometry from the
 * hole and the mask's current size. Taps and the key meet in advance(), which first completes a
 * text that is still being typed and only otherwise asks tutorial_mgr for the next step. The
 * opacity runs apart from this through a tween, so moving the hole leaves a fade alone.
 */
#include "game/tutorial/screens/tutorial_mask.h"

#include "engine/base/clocks.h"
#include "engine/input/input.h"
#include "engine/render/canvas.h"
#include "engine/render/drawable.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_tutorial {

REGISTER_COMPONENT(ns_tutorial::tutorial_mask);

using touch_type = tutorial_enum::mask_touch_type;

namespace {

constexpr float OUTLINE_PADDING = 6;  // canvas units around the hole
constexpr float OUTLINE_ALPHA_MIN = 0.2f, OUTLINE_ALPHA_MAX = 1;
constexpr float OUTLINE_SPEED = 4;  // radians a real second

// Items hang on the mask's top left corner. One without an area is hidden.
void place_mask_item(const ref<drawable>& in_item, const area& in_rect) {
    if (!set_visible_obj(in_item, in_rect.width > 0 && in_rect.height > 0)) return;
    // Areas count y downwards from the top, anchored positions upwards, hence the sign.
    in_item->body().rect()->set_anchored_position({in_rect.x, -in_rect.y});
    in_item->body().rect()->set_size(in_rect.size());
}

// Panels that meet inside a pixel would both be antialiased there, and leave a light line across the screen.
area snap_rows_to_pixels(const area& in_rect) {
    // Both edges are rounded, not the height, so neighbouring panels get the very same edge. At 2
    // pixels per unit, a hole from 10.3 to 15.3 becomes 10.5 to 15.5.
    const float scale = canvas::pixels_per_unit();
    const float top = std::round(in_rect.y * scale) / scale;
    const float bottom = std::round((in_rect.y + in_rect.height) * scale) / scale;
    return {in_rect.x, top, in_rect.width, bottom - top};
}

}  // namespace

void tutorial_mask::bind(binder& b) {
    b.part("item_left", item_left_);
    b.part("item_top", item_top_);
    b.part("item_right", item_right_);
    b.part("item_bottom", item_bottom_);
    b.part("item_circle", item_circle_);
    b.part("focus_outline", outline_);
}

void tutorial_mask::update() {
    // Maps the sine from -1..1 to 0..1. At 4 radians a second one pulse takes about 1.57 seconds,
    // and real time keeps it going in a pause.
    const float wave = (std::sin(static_cast<float>(clocks::real_time()) * OUTLINE_SPEED) + 1) / 2;
    if (is_active(outline_)) outline_->set_alpha(std::lerp(OUTLINE_ALPHA_MIN, OUTLINE_ALPHA_MAX, wave));
    // In a pause the key belongs to the skip question, and otherwise to a message above the mask.
    if (touch_enable_type_ == touch_type::ALL && input::is_released("enter") &&
        !game_info_mgr::instance().is_pause() &&
        !ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::layer::POPUP_COMMON))
        advance();
}

void tutorial_mask::click(const pointer& in_finger) {
    const bool is_on_circle = item_circle_ && in_finger.pressed == &item_circle_->body();
    // CENTER needs a press on the circle and ALL a press elsewhere on the mask, while NONE matches
    // neither.
    if (touch_enable_type_ == (is_on_circle ? touch_type::CENTER : touch_type::ALL)) advance();
}

void tutorial_mask::advance() {
    // A listener sets this through the reference when it completed a text. The touch type then
    // stays as it is, so the next tap can go on.
    bool did_skip_typing = false;
    tutorial_mgr::instance().event_talk_typing_skip.raise(did_skip_typing);
    if (did_skip_typing) {
        ns_sound::sound_helper::instance().play_effect_btn_click();
        return;
    }
    // Closed before the delayed step is requested, so that further taps during the delay cannot
    // advance the sequence twice.
    set_touch_enable_type(touch_type::NONE);
    ns_sound::sound_helper::instance().play_effect_talk_click();
    tutorial_mgr::instance().next_step(tutorial_mgr::NEXT_STEP_DELAY_SEC);
}

void tutorial_mask::set_info(const mask_request& in_request) {
    if (in_request.hole.width > 0 && in_request.hole.height > 0)
        set_pos(in_request.hole);
    else
        remove_hole();

    // An old fade would keep writing its own alpha over the new one.
    fade_.stop();
    // A start of 0 or less means the current alpha, while a target of 0 is a real value and only a
    // negative one means the current alpha. With alpha_ at 0.6, a request from 0 to 0 with a
    // duration therefore fades from 0.6 to 0.
    const float from = in_request.from_alpha > 0 ? std::min(in_request.from_alpha, 1.0f) : alpha_;
    const float to = in_request.to_alpha >= 0 ? std::min(in_request.to_alpha, 1.0f) : alpha_;
    const bool is_fading = in_request.duration > 0 && from != to;
    set_alpha(is_fading ? from : to);
    if (is_fading)
        fade_ = tween::number(this, from, to, in_request.duration,
                              [this](float in_alpha) { set_alpha(in_alpha); });
}

void tutorial_mask::remove_hole() {
    hole_.reset();
    set_touch_enable_type(touch_type::NONE);
    is_circle_enable_ = false;
    place_items();
}

void tutorial_mask::set_pos(const area& in_hole) {
    hole_ = in_hole;
    place_items();
}

void tutorial_mask::set_touch_enable_type(touch_type in_type) {
    touch_enable_type_ = in_type;
    if (item_circle_) item_circle_->set_takes_touches(in_type == touch_type::CENTER);
}

void tutorial_mask::set_circle_enable(bool in_is) {
    is_circle_enable_ = in_is;
    place_items();
}

void tutorial_mask::set_outline_enable(bool in_is) {
    is_outline_enable_ = in_is;
    if (!in_is) set_visible_obj(outline_, false);
}

void tutorial_mask::place_items() {
    const vec2 size = body().rect()->size();
    // Without a hole the top panel covers everything.
    const area hole = hole_ ? snap_rows_to_pixels(*hole_) : area{0, size.y, 0, 0};
    // On a mask of 1920 x 1080 with a hole at 100, 200 of 300 x 50, the top panel is 200 high, the
    // left one 100 wide, the right one starts at 400 and is 1520 wide, and the bottom one starts
    // at 250 and is 830 high. Left and right span only the rows of the hole, so no two panels
    // overlap and darken twice.
    const float hole_bottom = hole.y + hole.height;
    place_mask_item(item_top_, {0, 0, size.x, hole.y});
    place_mask_item(item_left_, {0, hole.y, hole.x, hole.height});
    place_mask_item(item_right_, {hole.right(), hole.y, size.x - hole.right(), hole.height});
    place_mask_item(item_bottom_, {0, hole_bottom, size.x, size.y - hole_bottom});
    const area frame = hole_ ? hole.grown(OUTLINE_PADDING) : area{};
    place_mask_item(item_circle_, is_circle_enable_ ? frame : area{});
    place_mask_item(outline_, is_outline_enable_ ? frame : area{});
}

void tutorial_mask::set_alpha(float in_alpha) {
    alpha_ = in_alpha;
    // The circle and the outline are left out, since the outline has its own pulse. The free
    // function needs the :: because this method hides its name.
    for (const auto& each : {item_left_, item_top_, item_right_, item_bottom_}) ::set_alpha(each, in_alpha);
}

}  // namespace ns_tutorial

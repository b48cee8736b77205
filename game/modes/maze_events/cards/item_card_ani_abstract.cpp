/*
 * Animates an offer card as it appears, is chosen, or makes way for the chosen one. Movement,
 * scale and rotation mostly play on pos_ani_, the fade of the whole card on its body, and the
 * three overlays have their own alpha tweens. Appearing and being chosen start from reset_ani,
 * which restores the rest pose, while not_select continues from wherever the card is. init has to
 * come before any of them, because it stores the rest position.
 */
#include "game/modes/maze_events/cards/item_card_ani_abstract.h"

#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"

namespace ns_maze_obj {

namespace {

// Times are seconds, angles degrees, lengths canvas units.
constexpr float APPEAR_DURATION = 0.3f, APPEAR_SCALE_FROM = 0.6f, APPEAR_ROTATION_FROM = -10;
constexpr float APPEAR_FADE_DURATION = 0.12f, APPEAR_WHITEN_ALPHA = 0.45f, APPEAR_WHITEN_DURATION = 0.22f;
// Negated where it is used, so the card dips instead of growing.
constexpr float PUNCH_DURATION_CLICK = 0.12f, PUNCH_SCALE_CLICK = 0.06f;
constexpr float SELECT_PUNCH_DURATION = 0.3f, SELECT_PUNCH_SCALE = 0.1f;
constexpr float SELECT_WHITEN_ALPHA = 0.55f, SELECT_WHITEN_DURATION = 0.24f;
constexpr float SELECT_OVERLAY_ALPHA = 0.45f, SELECT_OVERLAY_DURATION = 0.12f;
constexpr float SELECT_GLOW_ALPHA = 0.25f, SELECT_GLOW_DURATION_IN = 0.06f, SELECT_GLOW_DURATION_OUT = 0.28f;
constexpr float IDLE_POS_Y = 9, IDLE_OVERLAY_ALPHA = 0.22f;
constexpr float NOT_SELECT_DURATION = 0.3f, NOT_SELECT_SCALE = 0.8f;
// X stays positive because it takes the sign of the card's side; Y is used as it is, and negative
// means down.
constexpr float NOT_SELECT_PUSH_X = 230, NOT_SELECT_PUSH_Y = -190;
constexpr float CENTERED_WITHIN = 0.01f;  // world units

}  // namespace

void item_card_ani_abstract::bind(binder& b) {
    b.part("posAni", pos_ani_);
    b.part("Whiten", graphic_whiten_);
    b.part("glow", graphic_glow_);
    b.part("selected", graphic_selected_);
    b.part("img_frame", img_frame_);
    b.part("img_bg", img_bg_);
    b.part("img_pic", img_pic_);
    b.part("txt_title", txt_title_);
    b.part("txt_desc", txt_desc_);
    b.value("bg_colors", bg_colors_);
    // onClick is virtual, so the pointer to the base member still reaches a derived card's
    // override.
    b.action("onClick", &item_card_ani_abstract::onClick);
}

void item_card_ani_abstract::init() {
    // Without a posAni part the whole card is moved instead.
    if (!pos_ani_) pos_ani_ = &body();
    // Has to be read before any tween moves the card, since reset_ani returns to this position.
    pos_ani_base_ = pos_ani_->rect()->anchored_position();
    reset_ani();
}

// ---- what it shows

void item_card_ani_abstract::set_face(const sprite* in_pic, std::string_view in_title,
                                      std::string_view in_desc) {
    set_img(img_pic_, in_pic);
    set_text(txt_title_, in_title);
    set_text(txt_desc_, in_desc);
}

void item_card_ani_abstract::set_bg(int in_index) {
    // An index without a colour leaves the fill as it was; with two colours, index 2 changes
    // nothing.
    if (img_bg_ && in_index >= 0 && in_index < std::ssize(bg_colors_))
        img_bg_->set_fill(bg_colors_[in_index]);
}

void item_card_ani_abstract::set_frame_color(color in_color) {
    if (img_frame_) img_frame_->set_fill(in_color);
}

// ---- its three sequences

void item_card_ani_abstract::appear(float in_delay_sec) {
    body().set_active(true);
    reset_ani();
    // The starting pose is set at once and only the tweens wait. With a delay of 0.2 the card is
    // invisible until 0.2 s, opaque at 0.32 s and at full size at 0.5 s.
    pos_ani_->set_scale(APPEAR_SCALE_FROM);
    pos_ani_->set_angle(APPEAR_ROTATION_FROM);
    group::of(body()).set_alpha(0);
    tween::scale(pos_ani_, 1, APPEAR_DURATION).ease(ease::OUT_BACK).delay(in_delay_sec);
    tween::turn(pos_ani_, 0, APPEAR_DURATION).ease(ease::OUT_BACK).delay(in_delay_sec);
    tween::fade(body(), 1, APPEAR_FADE_DURATION).delay(in_delay_sec);
    fade_out(graphic_whiten_, APPEAR_WHITEN_ALPHA, APPEAR_WHITEN_DURATION, in_delay_sec);
}

void item_card_ani_abstract::select(vec2 in_center) { play_select(in_center, {}, {}); }

// Slides away from the centre; a card that stands there sinks instead.
void item_card_ani_abstract::not_select(vec2 in_center) {
    // Stops the tweens without resetting the pose, so the card leaves from where it stands and
    // does not jump.
    kill_tween();
    const float offset = body().world_position().x - in_center.x;
    // A card 3 units left of the centre has offset -3 and slides by -230 in x. One within 0.01 of
    // it has no clear side, so it moves by -190 in y.
    const vec2 slide = std::abs(offset) < CENTERED_WITHIN ? vec2{0, NOT_SELECT_PUSH_Y}
                                                          : vec2{std::copysign(NOT_SELECT_PUSH_X, offset), 0};
    tween::scale(pos_ani_, NOT_SELECT_SCALE, NOT_SELECT_DURATION).ease(ease::IN_QUAD);
    tween::move_anchored(pos_ani_, pos_ani_->rect()->anchored_position() + slide, NOT_SELECT_DURATION)
        .ease(ease::IN_BACK);
    tween::fade(body(), 0, NOT_SELECT_DURATION);
}

// ---- building blocks

void item_card_ani_abstract::reset_ani() {
    // Comes first, or a running tween would overwrite the values set below.
    kill_tween();
    body().set_scale(1);
    pos_ani_->set_scale(1);
    pos_ani_->set_angles({});
    pos_ani_->rect()->set_anchored_position(pos_ani_base_);
    group::of(body()).set_alpha(1);
    if (graphic_selected_) graphic_selected_->body().set_scale(1);
    for (const auto& graphic : {graphic_whiten_, graphic_glow_, graphic_selected_}) set_alpha(graphic, 0);
}

void item_card_ani_abstract::kill_tween() {
    tween::stop(body());
    tween::stop(pos_ani_);
    // The overlays are tweened separately, so stopping the card's body would not stop them. Each
    // of them may be missing.
    for (const auto& graphic : {graphic_whiten_, graphic_glow_, graphic_selected_}) {
        if (graphic) tween::stop(graphic->body());
    }
}

void item_card_ani_abstract::punch_click() {
    // Dips to about 0.94 of the size and comes back.
    tween::punch(pos_ani_, -PUNCH_SCALE_CLICK, PUNCH_DURATION_CLICK).vibrato(1).elasticity(0);
}

// Without in_on_pop the card flashes white and lights up as it pops.
void item_card_ani_abstract::play_select(vec2 in_center, const select_motion& in_motion,
                                         std::function<void()> in_on_pop) {
    // A callback given by the caller replaces both steps, so it has to call light_up itself if the
    // card should still light up.
    const auto do_confirm = [this] {
        fade_out(graphic_whiten_, SELECT_WHITEN_ALPHA, SELECT_WHITEN_DURATION);
        light_up();
    };
    reset_ani();
    // The steps run in this order: fly scale, pause, confirmation, pop, punch, idle. The idle
    // swing comes last because it takes the card's position at that moment as its base.
    tween::sequence()
        .append(tween::scale(pos_ani_, in_motion.fly_scale, in_motion.fly_duration).ease(ease::OUT_BACK))
        .wait(in_motion.pop_delay)
        .call(*this, in_on_pop ? std::move(in_on_pop) : do_confirm)
        .append(tween::scale(pos_ani_, in_motion.pop_scale, in_motion.pop_duration).ease(ease::OUT_BACK))
        .append(tween::punch(pos_ani_, SELECT_PUNCH_SCALE, SELECT_PUNCH_DURATION).vibrato(1).elasticity(0.5f))
        .call(*this, [this] { start_idle_select(); });
    // Runs beside the sequence for the same time as its first step, so the card arrives as its fly
    // scale is reached. Without is_fly the centre is not used.
    if (in_motion.is_fly) fly_to(in_center, in_motion.fly_tilt, in_motion.fly_duration);
}

void item_card_ani_abstract::fly_to(vec2 in_center, float in_tilt, float in_seconds) {
    // The tilt is set at once and turned back to 0 during the flight, so the card lands upright.
    pos_ani_->set_angle(in_tilt);
    tween::move_world(pos_ani_, in_center, in_seconds).ease(ease::OUT_BACK);
    tween::turn(pos_ani_, 0, in_seconds).ease(ease::OUT_BACK);
}

void item_card_ani_abstract::flip(float in_seconds) {
    // The target is the current angle plus 360, a full turn that ends on the same face. Limiting
    // it to Y leaves the tilt to other tweens.
    tween::turn(pos_ani_, vec3{0, pos_ani_->angles().y + 360, 0}, in_seconds)
        .only(tween::Y)
        .ease(ease::OUT_CUBIC);
}

void item_card_ani_abstract::light_up() {
    // The overlay climbs from 0 to 0.45 and stays lit, while the glow rises to 0.25 and fades out
    // again.
    set_alpha(graphic_selected_, 0);
    tween::alpha(graphic_selected_, SELECT_OVERLAY_ALPHA, SELECT_OVERLAY_DURATION);
    flash(graphic_glow_, SELECT_GLOW_ALPHA, SELECT_GLOW_DURATION_IN, SELECT_GLOW_DURATION_OUT);
}

void item_card_ani_abstract::start_idle_select() {
    // Measured from the current position and not from pos_ani_base_, so a card that flew to the
    // centre floats there.
    const vec2 raised = pos_ani_->rect()->anchored_position() + vec2{0, IDLE_POS_Y};
    swing(tween::move_anchored(pos_ani_, raised, IDLE_DURATION));
    if (!graphic_selected_) return;
    // Ends any alpha tween left from light_up, so that two tweens do not drive the same overlay.
    tween::stop(graphic_selected_->body());
    graphic_selected_->body().set_scale(1);
    swing(tween::alpha(graphic_selected_, IDLE_OVERLAY_ALPHA, IDLE_DURATION));
}

void item_card_ani_abstract::fade_out(const ref<drawable>& in_graphic, float in_alpha, float in_seconds,
                                      float in_delay) {
    // With no time to fade in, the graphic jumps to its alpha after the delay and then fades.
    flash(in_graphic, in_alpha, 0, in_seconds, in_delay);
}

void item_card_ani_abstract::flash(const ref<drawable>& in_graphic, float in_alpha, float in_seconds_in,
                                   float in_seconds_out, float in_delay) {
    // Also hides the graphic while the delay runs. False means there is nothing to animate, so no
    // sequence is built.
    if (!set_alpha(in_graphic, 0)) return;
    tween::sequence()
        .wait(in_delay)
        .append(tween::alpha(in_graphic, in_alpha, in_seconds_in))
        .append(tween::alpha(in_graphic, 0, in_seconds_out));
}

}  // namespace ns_maze_obj

/*
 * Shows one side of a destiny card and plays its part once the roll is known. set_info fixes the
 * side in is_succ_, wait_result shakes the card in the meantime, and select resets the card and
 * branches on that side. Each branch is a tween sequence whose callbacks start the next phase,
 * while the movement runs beside it on its own tweens. What a phase leaves behind has to be undone
 * in reset_ani, as the next animation starts from there.
 */
#include "game/modes/maze_events/destiny/screens/item_card_destiny.h"

#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"

namespace ns_maze_obj {

REGISTER_COMPONENT(ns_maze_obj::item_card_destiny);

namespace {

constexpr int BG_INDEX_SUCC = 0, BG_INDEX_FAIL = 1;

// Times are seconds, angles degrees, lengths canvas units.
constexpr float WAIT_DURATION = 0.45f, WAIT_SHAKE = 6, WAIT_VIBRATO = 14, SHAKE_RANDOMNESS = 90;

constexpr float SUCC_FLY_DURATION = 0.34f, SUCC_FLY_SCALE = 1.1f, SUCC_FLY_TILT = -16,
                SUCC_FLIP_DURATION = 0.26f;
constexpr float SUCC_BURST_SCALE = 1.34f, SUCC_BURST_DURATION = 0.2f;
constexpr float SUCC_SETTLE_SCALE = 1.18f, SUCC_SETTLE_DURATION = 0.22f;
constexpr float SUCC_WHITEN_ALPHA = 0.75f, SUCC_WHITEN_DURATION = 0.28f;
constexpr float SUCC_SHAKE_DURATION = 0.3f, SUCC_SHAKE_POWER = 14, SUCC_SHAKE_VIBRATO = 14;
constexpr float SUCC_WOBBLE_DURATION = 0.35f, IDLE_GLOW_ALPHA = 0.35f;
constexpr float WAVE_SCALE = 1.18f, WAVE_ALPHA = 0.85f, WAVE_DURATION = 0.22f;
constexpr color COLOR_GLOW_WOBBLE{1, 0.72f, 0.28f, 0.85f};

constexpr float FAIL_DROP_Y = -26, FAIL_DROP_DURATION = 0.12f, FAIL_TILT = 5;
constexpr float FAIL_HIT_SCALE = 1.16f, FAIL_HIT_DURATION = 0.07f;
constexpr float FAIL_SETTLE_SCALE = 1.04f, FAIL_SETTLE_DURATION = 0.18f;
constexpr float FAIL_SHAKE_DURATION = 0.55f, FAIL_SHAKE_POWER = 26, FAIL_SHAKE_VIBRATO = 26;
constexpr float FAIL_FLASH_ALPHA = 0.8f, FAIL_FLASH_DURATION = 0.45f, FAIL_DIM_DURATION = 0.3f;
constexpr color COLOR_FAIL_FLASH{1, 0.25f, 0.25f, 1}, COLOR_FAIL_DIM{0.55f, 0.5f, 0.55f, 1};

}  // namespace

void item_card_destiny::bind(binder& b) {
    item_card_ani_abstract::bind(b);
    b.part("posVFX", game_obj_vfx_);
    b.part("glowWobble", glow_wobble_);
}

bool item_card_destiny::set_info(const destiny::destiny_data& in_row, bool in_is_succ) {
    const auto ability = in_row.get_ability(in_is_succ);
    // Nothing on the card changes if this side has no ability.
    if (!ability) return false;

    is_succ_ = in_is_succ;
    const std::string& side = lang_mgr::instance().get_text(in_is_succ ? "SUCC" : "FAIL");
    // With a prob of 0.7 the success card shows 0.7 and the failure card 0.3, both as percentages.
    const std::string chance = str_percent_after_convert(in_row.calc_prob(in_is_succ), {.decimals = 2});
    set_bg(in_is_succ ? BG_INDEX_SUCC : BG_INDEX_FAIL);
    set_face(destiny::destiny_mgr::instance().get_pic_situation(in_row, in_is_succ),
             side + " " + str_bracket(chance), ns_ability::util_str::str_ability(*ability));
    return true;
}

void item_card_destiny::reset_ani() {
    item_card_ani_abstract::reset_ani();
    // The tints are stopped before the colours are set, or a running one would dim the card again.
    // graphic_whiten_ gets its colour back as well, since a failure paints it red.
    tween::stop(img_bg_);
    tween::stop(img_pic_);
    set_color_material(graphic_whiten_, color{}.with_alpha(0));
    set_color_material(img_bg_, color{});
    set_color_material(img_pic_, color{});
    set_visible_obj(game_obj_vfx_, false);
    set_visible_obj(glow_wobble_, false);
}

void item_card_destiny::wait_result() {
    // The entrance may still be moving posAni. It is stopped and put at rest first, so that the
    // shake swings around the rest position.
    tween::stop(pos_ani_);
    pos_ani_->rect()->set_anchored_position(pos_ani_base_);
    tween::shake(pos_ani_, WAIT_SHAKE, WAIT_DURATION)
        .vibrato(WAIT_VIBRATO)
        .randomness(SHAKE_RANDOMNESS)
        .steady()
        .repeat();
}

void item_card_destiny::select(vec2 in_center) {
    reset_ani();
    if (is_succ_)
        select_succ(in_center);
    else
        select_fail();
}

// ---- success

void item_card_destiny::select_succ(vec2 in_center) {
    // The sequence scales the card while fly_to moves it, both for 0.34 seconds in the first leg.
    // The flip then starts at 0.34, the burst at 0.54 and the idle at 0.76.
    tween::sequence()
        .append(tween::scale(pos_ani_, SUCC_FLY_SCALE, SUCC_FLY_DURATION).ease(ease::OUT_BACK))
        .call(*this, [this] { flip(SUCC_FLIP_DURATION); })
        .append(tween::scale(pos_ani_, SUCC_BURST_SCALE, SUCC_BURST_DURATION).ease(ease::OUT_BACK))
        .call(*this, [this] { do_burst_succ(); })
        .append(tween::scale(pos_ani_, SUCC_SETTLE_SCALE, SUCC_SETTLE_DURATION))
        .call(*this, [this] { start_idle_succ(); });
    fly_to(in_center, SUCC_FLY_TILT, SUCC_FLY_DURATION);
}

void item_card_destiny::do_burst_succ() {
    fade_out(graphic_whiten_, SUCC_WHITEN_ALPHA, SUCC_WHITEN_DURATION);

    // A wave of light: the overlay grows to 1.18 while it fades from 0.85 to nothing in the same
    // 0.22 seconds.
    set_alpha(graphic_selected_, WAVE_ALPHA);
    tween::scale(graphic_selected_, WAVE_SCALE, WAVE_DURATION).ease(ease::OUT_CUBIC);
    tween::alpha(graphic_selected_, 0, WAVE_DURATION);

    set_visible_obj(game_obj_vfx_, true);
    set_visible_obj(glow_wobble_, true);
    // The tint goes in with alpha 0, so that the glow rises to the tint's own 0.85 instead of
    // popping in.
    set_color_material(glow_wobble_, COLOR_GLOW_WOBBLE.with_alpha(0));
    tween::alpha(glow_wobble_, COLOR_GLOW_WOBBLE.a, SUCC_WOBBLE_DURATION);

    tween::shake(pos_ani_, SUCC_SHAKE_POWER, SUCC_SHAKE_DURATION)
        .vibrato(SUCC_SHAKE_VIBRATO)
        .randomness(SHAKE_RANDOMNESS);
}

void item_card_destiny::start_idle_succ() {
    set_alpha(graphic_selected_, 0);
    start_idle_select();
    // Comes after start_idle_select so that this card's own glow stands: from 0 to 0.35 and back,
    // 1.1 seconds each way.
    set_alpha(graphic_glow_, 0);
    swing(tween::alpha(graphic_glow_, IDLE_GLOW_ALPHA, IDLE_DURATION));
}

// ---- failure

void item_card_destiny::select_fail() {
    // The squash is on the card's root, 1.16 wide and 0.84 high, while drop and tilt are on
    // posAni; so do_impact_fail can stop those two without ending this sequence.
    tween::sequence()
        .append(tween::scale(body(), vec2{FAIL_HIT_SCALE, 2 - FAIL_HIT_SCALE}, FAIL_HIT_DURATION))
        .call(*this, [this] { do_impact_fail(); })
        .append(tween::scale(body(), FAIL_SETTLE_SCALE, FAIL_SETTLE_DURATION).ease(ease::OUT_BACK))
        .call(*this, [this] { start_idle_fail(); });
    tween::move_anchored(pos_ani_, pos_ani_base_ + vec2{0, FAIL_DROP_Y}, FAIL_DROP_DURATION)
        .ease(ease::IN_QUAD);
    tween::turn(pos_ani_, FAIL_TILT, FAIL_DROP_DURATION);
}

void item_card_destiny::do_impact_fail() {
    set_color_material(graphic_whiten_, COLOR_FAIL_FLASH);
    fade_out(graphic_whiten_, FAIL_FLASH_ALPHA, FAIL_FLASH_DURATION);
    // The hit comes after 0.07 seconds, when the drop of 0.12 is still running. It has to end
    // here, or it would pull against the shake and the turn back to 0.
    tween::stop(pos_ani_);
    tween::shake(pos_ani_, FAIL_SHAKE_POWER, FAIL_SHAKE_DURATION)
        .vibrato(FAIL_SHAKE_VIBRATO)
        .randomness(SHAKE_RANDOMNESS);
    tween::turn(pos_ani_, 0, FAIL_SHAKE_DURATION);
}

void item_card_destiny::start_idle_fail() {
    // RGB leaves the alpha of both pictures as it is.
    tween::tint(img_bg_, COLOR_FAIL_DIM, FAIL_DIM_DURATION).only(tween::RGB);
    tween::tint(img_pic_, COLOR_FAIL_DIM, FAIL_DIM_DURATION).only(tween::RGB);
}

}  // namespace ns_maze_obj

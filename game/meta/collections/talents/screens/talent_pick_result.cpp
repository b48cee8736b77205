/*
 * Plays the reveal of a picked talent and then sends its card into the list. set_info checks the
 * reward, picks the effects for the tier and starts play_ani, a sequence that calls do_burst at
 * its peak and ends by allowing the popup to close. If the new copy completes a star, the
 * play_star_up routine takes over the card a moment later. Skipping and the closing flight can cut
 * in at different moments, so both stop the tweens and set the final pose before going on.
 */
#include <cmath>

#include "engine/render/drawable.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/screens/card_flight.h"
#include "game/meta/collections/talents/screens/list_ability_card.h"
#include "game/meta/collections/talents/talent_data.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/ui/custom_color_img.h"
#include "game/ui/popups/popup.h"

namespace ns_talent::pick_result {

namespace {

using sound_effect = ns_sound::sound_enum::effect_type;

// How strong the reveal of a tier is. Times are seconds; a scale of 0 leaves that effect out.
struct ani_spec {
    // flip_angle is the final angle in degrees, so a multiple of 360 leaves the card facing front.
    // hold is the wait between the rise and the flip.
    float hold, flip_angle, flip_duration;
    // The card jumps to burst_scale, stays there for freeze, and then settles back to
    // CARD_SCALE_TO.
    float burst_scale, freeze, shake;
    // wave_scale is the size that the white layer grows to while it fades out.
    float wave_scale, vfx_scale;
    color glow;
    sound_effect sound;
};

// The tier's number is the index, so the rows must keep the order of the tier enum.
constexpr ani_spec SPEC_BY_TIER[] = {
    {0, 0, 0.16f, 1.6f, 0.03f, 8, 0, 0, {0, 0, 0, 0}, sound_effect::PICK_BASE},
    {0, 0, 0.16f, 1.6f, 0.03f, 8, 0, 0, {0.35f, 1, 0.55f, 0.8f}, sound_effect::PICK_BASE},
    {0.18f, 360, 0.26f, 1.95f, 0.08f, 22, 2, 1, {0.4f, 0.75f, 1, 0.9f}, sound_effect::PICK_A},
    {0.4f, 720, 0.45f, 2.25f, 0.12f, 36, 2.6f, 1.3f, {0.8f, 0.5f, 1, 1}, sound_effect::PICK_S},
};

constexpr vec2 CARD_POS_FROM{0, -842}, CARD_POS_TO{0, 65};
constexpr float CARD_SCALE_FROM = 1.1f, CARD_SCALE_TO = 1.3f;
constexpr float CARD_TILT_FROM = 30, CARD_FLIP_ANGLE_HIDE = 90;  // degrees
constexpr float DURATION_RISE = 0.22f, DURATION_FLASH_IN = 0.05f, DURATION_BURST_OUT = 0.2f;
constexpr float DURATION_SHAKE = 0.3f, VIBRATO_SHAKE = 22, DURATION_WAVE = 0.35f, DURATION_BG_FADE = 0.15f;
constexpr float RATIO_VFX_KEEP = 0.5f;  // the share of the card's burst that the effect follows
constexpr float DELAY_AMOUNT_FILL = 0.25f, DELAY_STAR_UP = 0.35f, INTERVAL_STAR_APPEAR = 0.12f;
constexpr float STAR_UP_HIT_SCALE = 1.6f, STAR_UP_FREEZE = 0.05f, STAR_UP_HIT_OUT = 0.18f, STAR_UP_SHAKE = 16;
constexpr float STAR_UP_SHINE_ALPHA = 0.6f, STAR_UP_SHINE_IN = 0.06f, STAR_UP_SHINE_OUT = 0.4f;
constexpr float DURATION_STAR_UP_SHINE = 0.9f;

}  // namespace

// Reveals a picked talent: the card rises, flips, bursts and takes its new copy. Closing flies it into the
// talent list. Opened with the granted reward and the copies that the player had before.
class talent_pick_result : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("bg", bg_);
        b.part("vfx", torch_);
        b.part("moving_card", card_);
        b.part("card", list_card_);
        b.part("white", white_);
        b.part("posVFX", vfx_);
        b.part("glowWobble", glow_);
        b.part("Ring", ring_);
        b.part("close_msg", close_msg_);
        b.part("ability", ability_);
        b.part("txt_ability", txt_ability_);
        b.part("btn_skip", btn_skip_);
        b.action("onSkipClick", &talent_pick_result::skip_ani);
    }

    bool set_info(const args& in_args) override {
        const auto reward = convert_to_type<ns_reward::reward_data>(in_args, 0);
        if (reward.type() != ns_reward::reward_enum::type::TALENT) return false;
        data_ = local_data::instance().get_data(reward.index());
        if (!data_) return false;

        const auto tier = static_cast<size_t>(data_->tier);
        // A tier past the end of the table falls back to the first row.
        spec_ = SPEC_BY_TIER[tier < std::size(SPEC_BY_TIER) ? tier : 0];
        // The reveal builds the card with this older count; set_card_end later replaces it with
        // what the player owns.
        count_prev_ = convert_to_type(in_args, 1, 0);
        const talent_info* owned = talent_info_mgr_my::instance().get_item(data_->id);
        const auto ability = owned ? owned->ability_stat_data() : std::nullopt;
        set_text(txt_ability_, ability ? ns_ability::util_str::str_ability(*ability) : std::string());
        list_card_->set_info(*data_);
        white_->get<custom_color_img>()->set_color(static_cast<int>(tier));
        play_ani();
        return true;
    }

    void onCloseClick() override {
        // play_fly marks the click, so more taps during the flight do nothing. When no flight is
        // possible, the popup hides directly.
        if (!did_click() && !play_fly()) hide();
    }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        kill_ani();
        const int id = list_card_->id();
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        // Raised after a successful hide, and also after a flight, since that ends in hide() as
        // well.
        if (id >= 0) talent_mgr::instance().event_pick_result_hide.raise(id);
        return true;
    }

  private:
    // Resets the pose, the effects and the sound flag first, so a new reveal takes over nothing
    // from the last one.
    void play_ani() {
        kill_ani();
        did_play_sound_ = false;
        set_card_pose(CARD_POS_FROM, CARD_SCALE_FROM, CARD_TILT_FROM);
        set_visible_obj(vfx_, false);
        set_visible_obj(glow_, false);
        // set_info has just refreshed the card, which may have turned up the owned face, so it has
        // to be covered again.
        list_card_->show_cover();
        set_revealing(true);

        // The face changes while the card stands edge-on, and both halves of the flip turn at one speed.
        const float first_half =
            CARD_FLIP_ANGLE_HIDE / (std::abs(spec_.flip_angle - CARD_FLIP_ANGLE_HIDE) + CARD_FLIP_ANGLE_HIDE);
        // For a flip of 360, first_half is 90 / (270 + 90) = 0.25: of 0.26 seconds, 0.065 go to
        // the first 90 degrees and 0.195 to the other 270. A flip of 0 gives 0.5, so the card
        // turns edge-on and back in equal times.
        tween::sequence()
            .append(tween::move(card_, CARD_POS_TO, DURATION_RISE).ease(ease::OUT_CUBIC))
            .join(tween::scale(card_, CARD_SCALE_TO, DURATION_RISE).ease(ease::OUT_BACK))
            .join(tween::turn(card_, 0, DURATION_RISE).ease(ease::OUT_CUBIC))
            .wait(spec_.hold)
            .call(*this, [] { ns_sound::sound_helper::instance().play_effect(sound_effect::CARD_FLIP); })
            .append(tween::alpha(white_, 1, DURATION_FLASH_IN))
            .append(tween::turn(card_, {0, CARD_FLIP_ANGLE_HIDE, 0}, first_half * spec_.flip_duration)
                        .ease(ease::IN_QUAD))
            .call(*this, [this] { list_card_->show_normal(count_prev_); })
            .append(tween::turn(card_, {0, spec_.flip_angle, 0}, (1 - first_half) * spec_.flip_duration))
            .call(*this, [this] { do_burst(); })
            .wait(spec_.freeze)
            .append(tween::scale(card_, CARD_SCALE_TO, DURATION_BURST_OUT).ease(ease::OUT_BACK))
            .call(*this, [this] { set_revealing(false); });
    }

    void do_burst() {
        show_tier_effects();
        // The effect takes half of the card's growth: a burst of 1.95 over 1.3 is 1.5, which gives
        // 1.25. show_tier_effects has to run before the tween, because it sets the scale that the
        // tween starts from.
        const float vfx_growth = (spec_.burst_scale / CARD_SCALE_TO - 1) * RATIO_VFX_KEEP + 1;
        tween::scale(vfx_, vfx_growth * spec_.vfx_scale, DURATION_BURST_OUT)
            .ease(ease::OUT_BACK)
            .delay(spec_.freeze);

        // The number of copies already in the gauge is the index of the first empty slot: with 1
        // there, slot 1 is filled. The slots are the ones that show_normal made from the same
        // count.
        if (const auto gauge = util_star::make_star_data(count_prev_, data_->star_max()))
            list_card_->play_amount_fill(static_cast<int>(gauge->current_exp_from_current_lv()),
                                         DELAY_AMOUNT_FILL);
        // Only a copy that raises the star count starts the star effect.
        if (util_star::calc_star(count_prev_ + 1) > util_star::calc_star(count_prev_)) start(play_star_up());

        // With a wave, the white layer starts opaque at scale 1, then grows and fades. Without
        // one, the flash is cleared at once.
        reset_white(spec_.wave_scale > 0 ? 1 : 0);
        if (spec_.wave_scale > 0) {
            tween::scale(white_, spec_.wave_scale, DURATION_WAVE).ease(ease::OUT_CUBIC);
            tween::alpha(white_, 0, DURATION_WAVE);
        }
        hit_card(spec_.burst_scale, spec_.shake);
    }

    routine play_star_up() {
        // The new copy starts to fill its slot at 0.25 seconds, so that is seen briefly before the
        // card is rebuilt with its new star at 0.35.
        co_await real_seconds(DELAY_STAR_UP);
        // The shake, the scaling or the wave may still be running and would overwrite the pose
        // that set_card_end sets.
        tween::stop(card_);
        tween::stop(white_);
        // A slow frame may have cut the reveal's last step short.
        if (btn_skip_->is_active()) set_revealing(false);
        set_card_end();
        // Stars count from 0, so the old star count is the index of the first new star: from 2
        // stars to 3, only star 2 pops in. It needs the stars that the refresh in set_card_end has
        // just made.
        list_card_->play_star_appear(util_star::calc_star(count_prev_), INTERVAL_STAR_APPEAR);
        list_card_->play_shine_once(DURATION_STAR_UP_SHINE);
        ns_sound::sound_helper::instance().play_effect_levelup();
        // set_card_end hides the ring, so it can be shown only after that call.
        set_visible_obj(ring_, true);
        tween::sequence()
            .append(tween::alpha(white_, STAR_UP_SHINE_ALPHA, STAR_UP_SHINE_IN))
            .append(tween::alpha(white_, 0, STAR_UP_SHINE_OUT).ease(ease::IN_QUAD));
        hit_card(STAR_UP_HIT_SCALE, STAR_UP_SHAKE);
        // hit_card leaves the card at 1.6; it stays so for 0.05 seconds and then returns to 1.3.
        tween::scale(card_, CARD_SCALE_TO, STAR_UP_HIT_OUT).ease(ease::OUT_BACK).delay(STAR_UP_FREEZE);
    }

    // Goes straight to the final state. The tier effects are shown here too, because a skip can
    // come before the burst that would have shown them.
    void skip_ani() {
        kill_ani();
        set_card_end();
        show_tier_effects();
        set_revealing(false);
    }

    // False when the talent list is not there to take the card.
    bool play_fly() {
        const auto& find_card = talent_mgr::instance().func_find_card_transform;
        if (!data_ || !find_card || game_info_mgr::instance().is_pause()) return false;
        // This call also makes the talent list scroll to the card.
        rectangle* target = find_card(data_->id);
        if (!target) return false;

        set_did_click(true);
        kill_ani();
        // The flight has to start from the final pose and the current copies, even if the star
        // effect was still playing.
        set_card_end();
        for (const auto& part : {torch_, vfx_, glow_, close_msg_, ability_, btn_skip_})
            set_visible_obj(part, false);
        tween::fade(bg_, 0, DURATION_BG_FADE);
        // The flown card is hidden before the merge event, so the list's own card plays its effect
        // uncovered. hide() comes last, as it ends the popup.
        ns_collection::fly_card(*card_, *target).on_end(*this, [this] {
            set_visible_obj(card_, false);
            talent_mgr::instance().event_card_merge.raise(data_->id);
            hide();
        });
        return true;
    }

    // Can run twice in one reveal, at the burst and at a later skip. did_play_sound_ lets the
    // sound through the first time only.
    void show_tier_effects() {
        set_visible_obj(vfx_, spec_.vfx_scale > 0);
        vfx_->set_scale(spec_.vfx_scale);
        set_visible_obj(glow_, spec_.glow.a > 0);
        glow_->get<drawable>()->set_tint(spec_.glow);
        if (!std::exchange(did_play_sound_, true))
            ns_sound::sound_helper::instance().play_effect(spec_.sound);
    }

    // The scale is set at once, without a tween, and the caller has to bring the card back to
    // CARD_SCALE_TO.
    void hit_card(float in_scale, float in_shake) {
        card_->set_scale(in_scale);
        tween::shake(card_, in_shake, DURATION_SHAKE).vibrato(VIBRATO_SHAKE).randomness(90);
    }

    void set_card_end() {
        set_card_pose(CARD_POS_TO, CARD_SCALE_TO, 0);
        list_card_->refresh();
    }

    // Writes all three angles, so a flip that was cut off halfway leaves no turn behind.
    void set_card_pose(vec2 in_position, float in_scale, float in_tilt) {
        card_->set_position(in_position);
        card_->set_scale(in_scale);
        card_->set_angles({0, 0, in_tilt});
        reset_white(0);
        set_visible_obj(ring_, false);
    }

    void reset_white(float in_alpha) {
        white_->set_scale(1);
        set_alpha(white_->get<drawable>(), in_alpha);
    }

    // During the reveal, the skip button takes the place of the closing message and the ability.
    // Its visibility also tells play_star_up whether the reveal is still on, so it must change
    // together with the rest.
    void set_revealing(bool in_is) {
        set_is_hide_when_click_dark_layer(!in_is);
        set_visible_obj(close_msg_, !in_is);
        set_visible_obj(ability_, !in_is);
        set_visible_obj(btn_skip_, in_is);
        if (!in_is) pointers::content_changed();  // it shows the result now, and any tap closes it
    }

    void kill_ani() {
        stop_all();
        // These are the nodes that the reveal moves by tweens. Another node animated there has to
        // be added, or its tween would run on after a skip.
        for (const auto& part : {card_, vfx_, white_}) tween::stop(part);
    }

    ref<list_ability_card> list_card_;
    ref<node> bg_, torch_, card_, white_, vfx_, glow_, ring_, close_msg_, ability_, btn_skip_;
    ref<label> txt_ability_;
    const talent_data* data_ = nullptr;
    ani_spec spec_ = SPEC_BY_TIER[0];
    int count_prev_ = 0;
    bool did_play_sound_ = false;
};

}  // namespace ns_talent::pick_result

REGISTER_COMPONENT(ns_talent::pick_result::talent_pick_result);

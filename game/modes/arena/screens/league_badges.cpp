/*
 * Shows a league as a badge and animates the way from one league to the next after a run.
 * tier_gauge::set_info draws the old score, then a tween calls apply_score with the scores on the
 * way to the new one; apply_score looks up the league in the standards and moves the badges
 * through show_league. These calls share league_displayed_, so show_league must come before the
 * first apply_score.
 */
#include "game/modes/arena/screens/league_badges.h"

#include <cmath>

#include "engine/motion/animator.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/text/util_convert.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/arena/pvp_data_result.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/ui/effects/tween_mgr.h"
#include "game/ui/effects/util_ani.h"

namespace ns_pvp {

REGISTER_COMPONENT(ns_pvp::obj_league_with_text);
REGISTER_COMPONENT(ns_pvp::tier_gauge);

void obj_league_with_text::bind(binder& b) {
    b.part("img_league", img_icon_);
    b.optional_part("txt_league", txt_league_);
}

void obj_league_with_text::set_info(int in_league) {
    // The result of set_img decides whether the badge is active, so a league without a picture
    // hides it.
    body().set_active(set_img(img_icon_, pvp_mgr::get_pic_league(in_league)));
    set_text(txt_league_, pvp_mgr::str_league(in_league, true));
}

void tier_gauge::bind(binder& b) {
    b.part("league_current", obj_league_current_);
    b.part("league_next", obj_league_next_);
    b.part("gauge", gauge_);
    b.part("txt_score_add", txt_value_add_);
}

void tier_gauge::set_info(const pvp_data_result& in_result) {
    show_league(in_result.league_prev());
    apply_score(in_result.score_prev);
    set_visible_obj(txt_value_add_, false);
    const int gain = in_result.score_add();
    // The sign is put in front by hand, so str_num gets the absolute value: -15 becomes "-" and
    // "15".
    set_text(txt_value_add_, (gain < 0 ? "-" : "+") + str_num(std::abs(gain)));
    ns_tween_lib::tween_mgr::value_tween(
        *this, in_result.score_prev, in_result.score_new, TWEEN_DURATION,
        [this](float in_score) { apply_score(static_cast<int>(convert_to_long(in_score))); })
        .ease(ease::LINEAR)
        .on_end(*this, [this] { set_visible_obj(txt_value_add_, true); });
}

void tier_gauge::show_league(int in_league) {
    league_displayed_ = in_league;
    if (obj_league_current_) obj_league_current_->set_info(in_league);
    if (obj_league_next_) obj_league_next_->set_info(in_league + 1);
}

void tier_gauge::apply_score(int in_score) {
    const auto& standards = pvp_standard_data_mgr::instance();
    const auto* reached = standards.find_item(in_score);
    const int league = reached ? reached->league : league_displayed_;
    // show_league raises league_displayed_ to the new league, so the clip and the sound start once
    // for a rise and not at every later step of the tween.
    if (league > league_displayed_) {
        show_league(league);
        for (const auto& badge : {obj_league_current_, obj_league_next_}) {
            if (badge) util_ani::ani_play(badge->body().get<animator>(), "Up");
        }
        ns_sound::sound_helper::instance().play_effect_levelup();
    }

    const auto *current = standards.get_item(league), *next = standards.get_item(league + 1);
    const int base = current ? current->score : 0;
    // This also keeps the divisor above 0. With standards at 1000 and 1200, a score of 1050 gives
    // 50 / 200, a quarter of the gauge.
    if (next && next->score > base) {
        const int gained = in_score - base, needed = next->score - base;
        set_value(gauge_, static_cast<float>(gained) / static_cast<float>(needed));
        // The badges only move up, so after a fall the gauge names the league.
        set_text(gauge_, league < league_displayed_ ? pvp_mgr::str_league(league, false)
                                                    : str_num(gained) + " / " + str_num(needed));
    } else {
        // Without a higher standard there is nothing to measure against, so the gauge is full and
        // shows the score itself.
        set_value(gauge_, 1);
        set_text(gauge_, str_num(in_score));
    }
}

}  // namespace ns_pvp

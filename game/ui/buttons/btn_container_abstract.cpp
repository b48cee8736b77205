/*
 * Runs the level-up button and the strip of larger steps that opens after a level-up. A click goes
 * through do_levelup() to the subclass, which calls set_btn_levelup() to show the new level, and
 * that opens the strip and starts its timer. The timer and the flag live in container_data(),
 * which several buttons may share; is_mine() tells whether this one currently owns them.
 */
#include "game/ui/buttons/btn_container_abstract.h"

#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "game/battle/abilities/records/level_add_data.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"

void btn_container_abstract::bind(binder& b) {
    b.part("btn_levelup", btn_levelup_);
    b.part("btn_levelup_10", btn_levelup_10_);
    b.part("btn_levelup_100", btn_levelup_100_);
    b.part("btn_levelup_max", btn_levelup_max_);
    b.part("strip", strip_);
    b.action("onLevelupClick", &btn_container_abstract::onLevelupClick);
    b.action("onLevelup10Click", &btn_container_abstract::onLevelup10Click);
    b.action("onLevelup100Click", &btn_container_abstract::onLevelup100Click);
    b.action("onLevelupMaxClick", &btn_container_abstract::onLevelupMaxClick);
}

bool btn_container_abstract::set_btn_levelup(int in_lv, bool in_is_hide_multi) {
    lv_add_max_ = -1;
    if (!btn_levelup_ || !btn_levelup_->set_info(calc_levelup_cost(in_lv, 1))) {
        hide_btn_levelup();
        return false;
    }
    set_visible_obj(btn_levelup_, true);

    levelup_container_data& shared = container_data();
    // Only a level-up of this button's own restarts the timer. Any other refresh inside the time
    // window updates the offers below and leaves the remaining time alone.
    if (is_mine() && shared.did_levelup_prev) {
        if (refresh_levelup_multi()) shared.levelup_multi_hide_time = BTN_LEVELUP_MULTI_HIDE_TIME;
        shared.did_levelup_prev = false;
        shared.check_reset();
    } else if (in_is_hide_multi || !is_mine() || shared.levelup_multi_hide_time <= 0) {
        hide_btn_multi();
    } else {
        refresh_levelup_multi();
    }
    return true;
}

void btn_container_abstract::hide_btn_levelup() {
    set_visible_obj(btn_levelup_, false);
    hide_btn_multi();
}

// ---- several levels at once

bool btn_container_abstract::refresh_levelup_multi() {
    level_add_data offer = calc_levelup_add_data();
    lv_add_max_ = offer.lv_add_max;
    if (lv_add_max_ < 1) {
        hide_btn_multi();
        return false;
    }
    // The comparison is strict so that the fixed steps don't repeat the maximum: at 10 affordable
    // levels only "+10" on the maximum button can show, while 57 allows the 10 step and "+57".
    bool has_10 = lv_add_max_ > 10 && offer.cost_add_1.is_valid();
    bool has_100 = lv_add_max_ > 100 && offer.cost_add_2.is_valid();
    bool has_max = btn_levelup_max_ && btn_levelup_max_->set_info(offer.cost_max);
    if (has_max) btn_levelup_max_->set_title("+" + str_num(lv_add_max_));
    set_visible_obj(btn_levelup_10_, has_10);
    set_visible_obj(btn_levelup_100_, has_100);
    set_visible_obj(btn_levelup_max_, has_max);
    set_visible_obj(strip_, has_10 || has_100 || has_max);
    return true;
}

void btn_container_abstract::hide_btn_multi() {
    lv_add_max_ = -1;
    set_visible_obj(strip_, false);
    // A button that doesn't own the shared state must not clear it, or hiding one row would close
    // the strip of another.
    if (is_mine()) container_data().reset();
}

void btn_container_abstract::update() {
    if (!is_mine() || container_data().levelup_multi_hide_time <= 0) return;
    container_data().levelup_multi_hide_time -= clocks::real_frame_time();
    if (container_data().levelup_multi_hide_time <= 0) hide_btn_multi();
}

void btn_container_abstract::onLevelupMaxClick() {
    // The maximum is -1 after the strip was hidden, so it is worked out first; if no level is
    // affordable, the click does nothing.
    if (lv_add_max_ < 1) refresh_levelup_multi();
    if (lv_add_max_ > 0) do_levelup(lv_add_max_, true);
}

void btn_container_abstract::do_levelup(int in_lv_add, bool in_is_max) {
    if (!is_mine()) container_data() = {.levelup_multi_index = index()};
    // Must be set before do_levelup_internal(), because set_btn_levelup() reads it during that
    // call.
    container_data().did_levelup_prev = true;  // while the new level is being shown
    // The level-up may destroy this component, so self is tested before any member is used again.
    // On failure the flag is withdrawn, or a later refresh would open the strip.
    ref<btn_container_abstract> self = this;
    if (do_levelup_internal(in_lv_add, in_is_max) || !self || !is_mine()) return;
    container_data().did_levelup_prev = false;
    container_data().check_reset();
}

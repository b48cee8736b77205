/*
 * Shows a stat before and after a level-up, both formatted by the same rule, and plays the success
 * animation when the host asks for it.
 */
#include "game/meta/soldiers/widgets/skills/list_stat_levelup.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/text/number_texts.h"
#include "game/ui/effects/util_ani.h"

namespace ns_soldier_ui {

REGISTER_COMPONENT(ns_soldier_ui::list_stat_levelup);

void list_stat_levelup::bind(binder& b) {
    b.part("before", txt_value_before_);
    b.part("after", txt_value_after_);
}

void list_stat_levelup::set_info(BBNumber in_before, BBNumber in_after, bool in_is_percent) {
    constexpr int PERCENT_DECIMALS = 2;
    // Shared by both labels, so they can't differ in format. Percent values pass through a float
    // and get two decimals; others keep the text of BBNumber.
    const auto str_value = [&](BBNumber in_value) {
        return in_is_percent
                   ? str_percent_after_convert(static_cast<float>(in_value), {.decimals = PERCENT_DECIMALS})
                   : in_value.ToString();
    };
    set_text(txt_value_before_, str_value(in_before));
    set_text(txt_value_after_, str_value(in_after));
}

void list_stat_levelup::ani_succ() { util_ani::ani_play_origin(body().get<animator>(), "success"); }

}  // namespace ns_soldier_ui

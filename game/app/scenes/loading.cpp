/*
 * Fades a full-screen cover in and out and holds back touches while it is up. target_alpha_
 * records which way the cover is heading, so show_tween() and hide_tween() can refuse a request
 * that is already under way and can turn a fade round halfway. Both go through fade_to(), which
 * replaces the running fade, and hide() deactivates the body once a fade out has ended. The gauge
 * runs in a routine of its own and follows elapsed real time, not the actual progress of a load.
 */
#include "game/app/scenes/loading.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/render/drawable.h"
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/ui/gauge.h"
#include "engine/ui/pointers.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"

namespace ns_loading {

REGISTER_COMPONENT(ns_loading::loading);

void loading::bind(binder& b) {
    b.value("scene", scene_index_);
    b.value("tween_time", tween_time_origin_);
    b.part("bg", bg_);
    b.part("contents", contents_);
    b.part("gauge", gauge_);
}

void loading::init() {
    group::of(body()).set_whole(true);
    hide();
}

bool loading::show_tween(index in_scene_next, float in_duration, float in_tween_time, color in_color) {
    // Visible with a target of 0 means that a fade out is running. That case is let through and
    // becomes a fade in.
    if (is_visible() && target_alpha_ == 1) return false;
    body().set_active(true);
    set_color(bg_, in_color);
    // The login scene shows its own title.
    set_visible_obj(contents_, in_scene_next != index::LOGIN);
    set_visible_obj(gauge_, in_duration > 0);
    // An earlier gauge run would otherwise go on writing its own values into the same gauge.
    stop(filling_);
    if (in_duration > 0) filling_ = start(run_gauge(in_duration));
    fade_to(1, in_tween_time);
    return true;
}

bool loading::hide_tween(float in_tween_time) {
    if (!is_visible() || target_alpha_ == 0) return false;
    pointers::screen_changed();
    fade_to(0, in_tween_time);
    // This has to follow fade_to(), which puts a new tween into fading_; attached earlier, the
    // handler would sit on the tween being replaced.
    fading_.on_end(*this, [this] { hide(); });
    uncovering_ = start(uncover());
    return true;
}

// A tap on the picture, as it begins to fade, isn't meant for what is below.
routine loading::uncover() {
    constexpr float SEE_THROUGH_ALPHA = 0.3f;
    co_await until([this] { return body().get<group>()->alpha() < SEE_THROUGH_ALPHA; });
    pointers::screen_changed();
    body().get<group>()->set_takes_touches(false);
}

void loading::hide() {
    // Tested before target_alpha_ is cleared: at the end of a fade out the target is already 0, so
    // the pointers aren't told a further time.
    if (is_covering()) pointers::screen_changed();
    fading_.stop();
    target_alpha_ = 0;
    body().get<group>()->set_alpha(0);
    body().set_active(false);
}

void loading::fade_to(float in_alpha, float in_seconds) {
    // With the default setting, -1 becomes 0.5 s. An explicit 0 stays 0 and sets the alpha at once
    // below.
    if (in_seconds < 0) in_seconds = tween_time_origin_;
    target_alpha_ = in_alpha;
    // If a fade in interrupts a fade out, a waiting uncover() could still switch touches off on
    // the returning cover.
    stop(uncovering_);
    body().get<group>()->set_takes_touches(true);
    if (in_seconds <= 0) body().get<group>()->set_alpha(in_alpha);
    fading_.stop();
    fading_ = tween::fade(this, in_alpha, in_seconds).real_time();
}

routine loading::run_gauge(float in_duration) {
    for (float passed = 0; passed < in_duration;) {
        passed += clocks::real_frame_time();
        // With a duration of 0.5 s, 0.3 s passed gives 0.6; a slow frame that brings it to 0.7 s
        // is capped at 1, so the gauge ends exactly full.
        float part = std::min(passed / in_duration, 1.0f);
        set_value(gauge_, part);
        set_text(gauge_, str_percent_after_convert(part, {.decimals = 0}));
        co_await next_frame();
    }
}

}  // namespace ns_loading

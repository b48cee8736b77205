/*
 * Each cover subscribes to the events of its own kind and turns their arguments into a fade for
 * play(). It must listen while inactive, because init() and the end of most flashes deactivate the
 * node, and play() activates it again.
 */
#include "game/ui/effects/screen_cover.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"

REGISTER_COMPONENT(screen_cover);

void screen_cover::bind(binder& b) { b.value("plays", plays_); }

void screen_cover::listen() {
    auto& events = game_event_mgr::instance();
    switch (plays_) {
        case kind::BLINKS:
            on(events.event_blink, [this](color in_color, float in_seconds, float in_from, float in_to) {
                play({in_color, in_seconds, in_from, in_to});
            });
            // Runs one way and keeps the end alpha, unlike the blink above, which returns and
            // hides through the defaults of fade.
            on(events.event_fade_bright,
               [this](color in_color, float in_seconds, float in_from, float in_to) {
                   play({in_color, in_seconds, in_from, in_to, 0, false, false});
               });
            break;
        case kind::FADES:
            on(events.event_fade, [this](color in_color, float in_seconds, float in_from, float in_to,
                                         bool in_hides_after, bool in_comes_back) {
                play({in_color, in_seconds, in_from, in_to, 0, in_hides_after, in_comes_back});
            });
            break;
        case kind::CHAPTER_BLINKS:
            on(events.event_blink_chapter,
               [this](color in_color, float in_seconds, float in_delay, float in_from, float in_to) {
                   // Not cut short by the next one, so that fast taps through a story don't make it flicker.
                   if (!fade_.is_running()) play({in_color, in_seconds, in_from, in_to, in_delay});
               });
    }
}

void screen_cover::play(const fade& in_fade) {
    auto* cover = body().get<shape>();
    if (!cover) return;
    fade_.stop();
    body().set_active(true);
    // The fill is made opaque because the drawable's alpha alone carries the fade.
    cover->set_fill(in_fade.what.with_alpha(1));
    cover->set_alpha(in_fade.from);
    // A round trip takes two passes, so each gets half the time: 1 second becomes 0.5 out and 0.5
    // back.
    fade_ = tween::alpha(this, in_fade.to, in_fade.seconds / (in_fade.comes_back ? 2.0f : 1.0f))
                .ease(ease::LINEAR)
                .delay(in_fade.delay);
    if (in_fade.comes_back) fade_.back_and_forth().repeat(2);
    // A cover that ends at alpha 0 is deactivated even if hides_after is false: a fade from 1 to 0
    // hides it, one from 0 to 1 stays.
    bool is_seen_after = !in_fade.hides_after && (in_fade.comes_back ? in_fade.from : in_fade.to) > 0;
    if (!is_seen_after) fade_.on_end(*this, [this] { body().set_active(false); });
}

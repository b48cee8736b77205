/*
 * Plays the light behind the lobby's door and the door's opening. ambient() fades the light in
 * random steps from the moment the door becomes active. A request to start a run goes to enter(),
 * which stops those steps, opens the door and then calls the function that came with the request.
 * If the lobby is still there afterwards, enter() closes the door and starts ambient() again.
 */
#include "engine/base/rng.h"
#include "engine/motion/tween.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"

namespace ns_scene_lobby {

// The tower's door. Light leaks from it at random while the lobby is idle, and it opens before a run starts.
// The light's intensity is the glow of its picture. Times are in seconds; pairs are ranges.
class door_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("door_leaves", door_);
        b.part("light_leak", light_leak_);
        b.part("img_light_leak", image_light_leak_);
        b.value("alpha_max", alpha_max_);
        b.value("fade_duration", fade_duration_);
        b.value("hold", hold_);
        b.value("hold_dark", hold_dark_);
        b.value("dark_chance", dark_chance_);
        b.value("enter_delay", enter_delay_);
        b.value("enter_fade_duration", enter_fade_duration_);
        b.value("enter_wait", enter_wait_);
        b.value("enter_intensity_add", enter_intensity_add_);
    }

    void init() override {
        // Read before a tween can change the glow: enter() brightens from this value and later
        // returns to it.
        if (image_light_leak_) intensity_base_ = image_light_leak_->look().glow;
        if (light_leak_) light_leak_->set_alpha(0);
    }

    void listen() override {
        // A request has to be answered even while the door is inactive, or its run would not
        // start.
        listen_while_inactive();
        on(game_event_mgr::instance().event_lobby_door_enter, &door_lobby::onLobbyDoorEnter);
    }

    void became_active() override { ambient_ = start(ambient()); }

  private:
    static constexpr float ALPHA_DARK = 0.02f;

    static float draw(vec2 in_range) { return cosmetic_rng::random_float(in_range.x, in_range.y); }

    routine ambient() {
        while (true) {
            // With the default chance of 0.35, a first draw of 0.2 gives darkness, while 0.6 leads
            // to a second draw between 0 and 0.5. A negative maximum counts as 0 and keeps the
            // range in order.
            const float alpha = draw({0, 1}) < dark_chance_ ? 0 : draw({0, std::max(alpha_max_, 0.0f)});
            const float duration = draw(fade_duration_);
            tween::fade(light_leak_, alpha, duration).ease(ease::IN_OUT_SINE);
            // The wait covers the fade and the pause after it, so the next fade does not cut this
            // one short. An alpha of 0.01 counts as dark: after a fade of 3 seconds it rests for
            // another 1.5 to 6.
            co_await seconds(duration + draw(alpha <= ALPHA_DARK ? hold_dark_ : hold_));
        }
    }

    void onLobbyDoorEnter(std::function<void()> in_start_run) {
        // Nobody would see the door open, so the run starts without the animation.
        if (!is_awake()) return in_start_run();
        // A second request during the opening is dropped together with its function, so one
        // opening starts one run.
        if (!enter_.is_running()) enter_ = start(enter(std::move(in_start_run)));
    }

    routine enter(std::function<void()> in_start_run) {
        game_info_mgr::instance().set_is_btn_click_enable(false);
        stop(ambient_);
        // Stopping the routine does not end a fade it has already begun, which would work against
        // the one below.
        tween::stop(light_leak_);
        co_await seconds(enter_delay_);
        tween::fade(door_, 0, enter_fade_duration_);
        tween::fade(light_leak_, 1, enter_fade_duration_);
        tween_intensity(intensity_base_ + enter_intensity_add_, enter_fade_duration_ + enter_wait_);
        // As long as the glow's rise, so the run starts at its peak: by default 0.6 + 0.8 + 0.5 =
        // 1.9 seconds after the request.
        co_await seconds(enter_fade_duration_ + enter_wait_);
        in_start_run();

        const auto& changes = ns_scene::scene_mgr::instance();
        // The lobby can still be the current scene while a change is under way, so both conditions
        // are needed.
        co_await until([&changes] { return changes.is_current_scene_lobby() && !changes.is_changing(); });
        // The run did not start: close again, ready for the next try.
        tween::fade(door_, 1, enter_fade_duration_);
        tween_intensity(intensity_base_, enter_fade_duration_);
        // The light needs no fade of its own here: the first step of ambient() takes it down from
        // full.
        ambient_ = start(ambient());
    }

    void tween_intensity(float in_glow, float in_seconds) {
        tween::value(image_light_leak_, "glow", in_glow, in_seconds).ease(ease::IN_OUT_SINE);
    }

    ref<group> door_, light_leak_;
    ref<picture> image_light_leak_;
    float alpha_max_ = 0.5f;
    vec2 fade_duration_{2.5f, 6}, hold_{0.2f, 1.5f}, hold_dark_{1.5f, 6};
    float dark_chance_ = 0.35f;
    float enter_delay_ = 0.6f, enter_fade_duration_ = 0.8f, enter_wait_ = 0.5f;
    float enter_intensity_add_ = 0.3f;
    float intensity_base_ = 0;
    routine_handle ambient_, enter_;
};
REGISTER_COMPONENT(ns_scene_lobby::door_lobby);

}  // namespace ns_scene_lobby

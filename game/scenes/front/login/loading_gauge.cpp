/*
 * Shows the boot's progress as a bar and as a word with moving dots and a percentage. Progress
 * events and the dot routine each change one number, and both then rebuild the same text. Other
 * events switch the whole gauge off and on as the login buttons and the start label come and go.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_scene_login {

// The boot's progress bar. It gives way to the login buttons and to the tap-to-start label.
class loading_gauge : public component {
  public:
    void bind(binder& b) override {
        b.part("bar", bar_);
        b.part("txt_progress", txt_);
    }

    void listen() override {
        // The gauge switches itself off, so it has to hear the event that brings it back while it
        // is inactive.
        listen_while_inactive();
        auto& hub = game_event_mgr::instance();
        on(hub.event_loading_progress, &loading_gauge::set_percent);
        on(hub.event_touch_img_visible, [this](bool in_is_visible) {
            if (in_is_visible) body().set_active(false);
        });
        on(hub.event_platform_login_select_show, [this] { body().set_active(false); });
        on(hub.event_platform_login_controller_hide, [this] { body().set_active(true); });
    }

    void became_active() override {
        // Starts from 0 at every activation, also after the login buttons; the next step's report
        // moves it on.
        set_percent(0);
        start(pulse_dots());
    }

  private:
    static constexpr int DOT_COUNT_MAX = 5;
    static constexpr float DOT_STEP_SEC = 0.7f;

    routine pulse_dots() {
        dot_count_ = 0;
        for (int direction = 1;; co_await seconds(DOT_STEP_SEC)) {
            dot_count_ += direction;
            // Turns round at both ends, so the dots run 1 to 5, back down to 0 and up again.
            if (dot_count_ == 0 || dot_count_ == DOT_COUNT_MAX) direction = -direction;
            refresh_text();
        }
    }

    void set_percent(int in_percent) {
        percent_ = std::clamp(in_percent, 0, 100);
        if (bar_) bar_->set_value(static_cast<float>(percent_), 100);
        refresh_text();
    }

    void refresh_text() {
        const std::string& word = lang_mgr::instance().get_text("LOADING_ENG");
        // Without the word the whole label is hidden, percentage included, while the bar goes on.
        set_visible_obj(txt_, !word.empty());
        if (word.empty()) return;
        set_text(txt_, format_text("{0}{1}{2}", word, std::string(static_cast<size_t>(dot_count_), '.'),
                                   str_percent_symbol(std::to_string(percent_))));
    }

    ref<gauge> bar_;
    ref<label> txt_;
    int dot_count_ = 0;
    int percent_ = 0;
};
REGISTER_COMPONENT(ns_scene_login::loading_gauge);

}  // namespace ns_scene_login

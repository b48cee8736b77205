// The news strip's view. Only templates name these classes.
#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_refresh_mgr.h"

namespace ns_lobby_strip {

// Scrolls one line through its rectangle, from right to left, in real time. The label hangs on the left edge.
class strip_marquee : public component {
  public:
    // txt_ may stay empty if the part is missing, so play tests it before use.
    void bind(binder& b) override { b.part("txt_strip", txt_); }

    // Runs as a routine that ends when the line has left on the left side, so show_slots can await
    // a whole pass. Without a label it ends at once.
    routine play(std::string in_text, float in_speed) {
        if (!txt_) co_return;
        rectangle& line = *txt_->body().rect();
        const vec2 window = body().rect()->size();
        txt_->set_text(in_text);
        // Measured after set_text, because the width depends on the new text.
        const float width = txt_->preferred_width();
        line.set_size({width, window.y});
        // With a window of 400, a text of 200 and a speed of 70, x runs from 400 to -200: 600
        // units, or about 8.6 seconds. The step is taken after the await, with the frame time of
        // the frame that is then current.
        for (float x = window.x; x > -width; x -= in_speed * clocks::real_frame_time()) {
            line.set_anchored_position({x, 0});
            co_await next_frame();
        }
        clear();
    }

    void clear() { set_text(txt_, ""); }

  private:
    ref<label> txt_;
};
REGISTER_COMPONENT(ns_lobby_strip::strip_marquee);

// Shows one item of lobby_strip_mgr after the other, and keeps the data fresh while it is visible.
class lobby_strip : public component {
  public:
    void bind(binder& b) override {
        b.part("marquee", marquee_);
        b.part("bg", img_bg_);
    }
    void listen() override {
        on(lobby_strip_mgr::instance().event_config_refresh, &lobby_strip::onConfigRefresh);
    }

    void became_active() override {
        lobby_strip_refresh_mgr::instance().request_if_needed(*this);
        restart();
    }

  private:
    static constexpr float SLOT_EMPTY_RETRY_SEC = 5;

    // Lets an item that is scrolling finish, since the loop fetches from the new cycle afterwards
    // anyway. A pause or an empty wait is cut short by the restart, and switching the strip off
    // ends even a scrolling item.
    void onConfigRefresh() {
        if (!is_slot_ing_ || !lobby_strip_mgr::instance().config().enabled) restart();
    }

    void restart() {
        const bool is_enabled = lobby_strip_mgr::instance().config().enabled;
        set_visible_obj(img_bg_, is_enabled);
        stop_all();
        // A stopped show_slots never reaches its own line that clears the flag. Left true, it
        // would make onConfigRefresh wait for an item that no longer runs.
        is_slot_ing_ = false;
        if (!marquee_) return;
        marquee_->clear();
        if (is_enabled) start(show_slots());
    }

    routine show_slots() {
        auto& slots = lobby_strip_mgr::instance();
        while (true) {
            std::string text = slots.next_slot();
            if (text.empty()) {
                co_await real_seconds(SLOT_EMPTY_RETRY_SEC);
                continue;
            }
            const double slot_start_time = clocks::real_time();
            is_slot_ing_ = true;
            co_await marquee_->play(std::move(text), slots.config().marquee_speed);
            is_slot_ing_ = false;
            const double shown_sec = clocks::real_time() - slot_start_time;
            // Only the rest of the minimum time is waited. If the minimum is 4 and the pass took 3
            // seconds, 1 remains; after a longer pass the value is negative.
            co_await real_seconds(slots.config().slot_time_min - static_cast<float>(shown_sec));
        }
    }

    ref<strip_marquee> marquee_;
    ref<node> img_bg_;
    bool is_slot_ing_ = false;  // an item is scrolling
};
REGISTER_COMPONENT(ns_lobby_strip::lobby_strip);

}  // namespace ns_lobby_strip

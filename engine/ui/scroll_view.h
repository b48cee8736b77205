#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/render/drawable.h"
#include "engine/scene/measured.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/drag_target.h"

// A scroll view, moved by drags, the wheel or code.
//
//     <scroll size="620 700">                              horizontal="true" vertical="false" as it is needed
//         <column part="content" anchor="top_edge"/>
//     </scroll>
//
// In a layout, `max_height="560"` makes it as high as its content, up to that.
//
// It scrolls only along an axis on which the content doesn't fit, and passes other drags up. It is an
// invisible drawable, so that touches between the rows hit it too.
class scroll_view : public drawable, public drag_target, public measured {
  public:
    void bind(binder& b) override;
    void paint(painter&) override {}
    void late_update() override;
    void became_inactive() override;
    float preferred_width() const override { return 0; }
    float preferred_height(float in_width) const override;

    rectangle* content() const { return content_.get(); }
    rectangle* viewport() const;  // the content's parent

    bool is_horizontal() const { return is_horizontal_; }
    bool is_vertical() const { return is_vertical_; }

    // Normalised: x from 0 (left) to 1, y from 0 (bottom) to 1, and beyond during overscroll. Content that
    // fits is at (0, 1).
    vec2 position() const;
    void set_position(vec2 in_position);
    void set_position_x(float in_x) { set_position({in_x, position().y}); }
    void set_position_y(float in_y) { set_position({position().x, in_y}); }
    // Raised with the new position after any move. A handler may move or resize the content without raising
    // it again.
    event<vec2> event_moved;

    void stop() { velocity_ = {}; }

    // Whether any scroll view is being dragged; taps are refused meanwhile.
    static bool is_any_dragged() { return dragged_count_ > 0; }

    void potential_drag(const pointer& in_pointer) override;
    bool begin_drag(const pointer& in_pointer) override;
    void drag(const pointer& in_pointer) override;
    void end_drag(const pointer& in_pointer) override;
    bool turn_wheel(float in_notches) override;

  private:
    using axis = float vec2::*;
    struct step {  // by the finger, in one frame
        double time;
        vec2 speed;  // what it adds
    };

    vec2 hidden() const;    // how much larger the content is than its view; below 0 where it fits
    vec2 scrolled() const;  // from the upper left end, to the right and down
    float beyond_end(axis in_axis, float in_scrolled) const;
    bool scrolls(axis in_axis) const;
    void scroll_to(vec2 in_scrolled);
    void glide(axis in_axis, float in_seconds, float& inout_scrolled);
    void notify_moved();

    ref<rectangle> content_;
    bool is_horizontal_ = false, is_vertical_ = true;
    float max_height_ = 0;
    bool is_dragged_ = false;
    std::vector<step> steps_;  // of the current drag
    vec2 velocity_;            // units a second, to the right and down
    float friction_ = 1;       // of the current scroll: a wheel's steps end sooner than a flick
    vec2 reported_{0, 1};

    static inline int dragged_count_ = 0;
};

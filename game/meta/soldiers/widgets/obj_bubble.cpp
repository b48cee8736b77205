/*
 * Shows a text or an icon for a while and keeps it on the screen. set_info and set_icon both end
 * in show, which activates the node and replaces the running routine; that routine waits for the
 * end of the frame, calls clamp_in_screen and, for a positive time, hides the bubble afterwards.
 */
#include "game/meta/soldiers/widgets/obj_bubble.h"

#include "engine/render/canvas.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_unit_ui::obj_bubble);

namespace ns_unit_ui {

namespace {
constexpr std::string_view STR_ICON = "...";
constexpr float CLAMP_MARGIN = 10;  // canvas units
}  // namespace

void obj_bubble::bind(binder& b) {
    b.part("bubble_contents", contents_);
    b.part("txt_bubble", txt_);
    b.optional_part("bubble_icon", game_obj_icon_);
    b.action("onBubbleClick", &obj_bubble::hide);
}

bool obj_bubble::set_info(std::string_view in_text, float in_auto_hide_sec) {
    if (in_text.empty() || !set_text(txt_, in_text)) return false;
    set_visible_obj(game_obj_icon_, false);
    set_visible_obj(txt_, true);
    show(in_auto_hide_sec);
    return true;
}

void obj_bubble::set_icon(float in_auto_hide_sec) {
    set_text(txt_, STR_ICON);
    // The icon is an optional part: the dots show only when set_visible_obj returns false for it.
    set_visible_obj(txt_, !set_visible_obj(game_obj_icon_, true));
    show(in_auto_hide_sec);
}

void obj_bubble::show(float in_auto_hide_sec) {
    body().set_active(true);
    // The timer of an earlier message would otherwise hide the new one too soon.
    stop(showing_);
    showing_ = start(run(in_auto_hide_sec));
}

routine obj_bubble::run(float in_auto_hide_sec) {
    co_await frame_end();  // the layout has measured the new text by then
    clamp_in_screen();
    if (in_auto_hide_sec <= 0) co_return;
    co_await real_seconds(in_auto_hide_sec);
    hide();
}

void obj_bubble::clamp_in_screen() {
    const auto* screen = body().find_above<canvas>();
    rectangle* box = contents_ ? contents_->rect() : nullptr;
    if (!screen || !box) return;
    // Undoes the sideways shift of the last call, so that shifts don't add up.
    box->set_anchored_position({0, box->anchored_position().y});

    const node& root = screen->body();
    const area limits = root.rect()->local_area().grown(-CLAMP_MARGIN);
    const auto corners = box->world_corners();
    const auto [left, right] = std::minmax({root.to_local(corners[0]).x, root.to_local(corners[2]).x});
    // The left edge wins when the bubble is wider than the screen.
    const float offset = std::max(std::min(limits.right() - right, 0.0f), limits.x - left);
    // With limits from -350 to 350 and a bubble from 300 to 400, the offset is max(min(-50, 0),
    // -650) = -50.
    contents_->set_world_position(
        root.to_world(root.to_local(contents_->world_position()) + vec2{offset, 0}));
}

}  // namespace ns_unit_ui

/*
 * Opens a list of options over the canvas and reports the one tapped. open covers the canvas with
 * a catcher, moves the list there, makes rows from the options and leaves size and side to
 * place_list. A tapped row goes through choose, which closes the list, shows the choice and
 * notifies. A press outside the list, a changed screen or deactivation closes it without a choice.
 * The dropdowns share last_opened_, through which close_open_list finds the open one.
 */
#include "engine/ui/dropdown.h"

#include "engine/base/texts.h"
#include "engine/render/canvas.h"
#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/layouts.h"
#include "engine/ui/pointers.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/touch_area.h"

REGISTER_COMPONENT(dropdown);

namespace {
constexpr float LIST_GAP = 4, LIST_EDGE = 12;  // to the dropdown, and to the edge of the screen
}

void dropdown::bind(binder& b) {
    std::string options;
    if (b.value("options", options)) options_ = split(options, "|");
    b.value("chosen", chosen_);
    change_.bind(b, "change");
    b.part("caption", caption_);
    b.part("list", list_);
    b.rows("option", option_);
}

void dropdown::init() {
    if (list_) list_->set_active(false);
    if (list_ && list_->rect()) tallest_ = list_->rect()->size().y;
    show_chosen(chosen_);
}

void dropdown::listen() {
    if (auto* tapped = body().get<button>()) on(tapped->event_click, &dropdown::open);
    on(pointers::event_press, &dropdown::onPress);
}

std::string dropdown::readable_text() const { return caption_ ? caption_->readable_text() : ""; }

// ---- the choice

void dropdown::set_options(std::vector<std::string> in_options) {
    close();
    options_ = std::move(in_options);
    // Index 5 among three new options becomes 2, -1 becomes 0, and no options at all give -1.
    show_chosen(std::min(std::max(chosen_, 0), static_cast<int>(options_.size()) - 1));
}

void dropdown::show_chosen(int in_option) {
    bool is_one = in_option >= 0 && in_option < static_cast<int>(options_.size());
    chosen_ = is_one ? in_option : -1;
    set_text(caption_, is_one ? options_[static_cast<size_t>(in_option)] : "");
}

void dropdown::choose(int in_option) {
    // Closing first lets a listener find the list shut and open it anew.
    close();
    show_chosen(in_option);
    notify();
}

void dropdown::notify() {
    ref<dropdown> self = this;
    event_change.raise(chosen_);
    action_call call;
    call.number = static_cast<float>(chosen_);
    if (self) change_.call(body(), call);
}

// ---- the list

void dropdown::open() {
    auto* sheet = body().find_above<canvas>();
    if (is_open_ || !sheet || !list_ || !list_->rect()) return;
    is_open_ = true;
    opened_on_ = renderer::screen();
    last_opened_ = this;
    pointers::screen_changed();

    node* catcher = sheet->body().add_child("around_list");
    catcher_ = catcher;
    auto& all = catcher->add<rectangle>();
    all.set_anchors({0, 0}, {1, 1});
    all.set_offsets({0, 0}, {0, 0});
    catcher->add<touch_area>();

    list_->set_parent(sheet->body());
    list_->set_active(true);
    for (int i = 0; i < static_cast<int>(options_.size()); ++i) {
        node* row = option_.make();
        auto* tapped = row ? row->get<button>() : nullptr;
        if (!tapped) break;
        rows_.emplace_back(row);
        tapped->set_text(options_[static_cast<size_t>(i)]);
        tapped->set_selected(i == chosen_);
        on(tapped->event_click, [this, i](button&) { choose(i); });
    }
    place_list(sheet->body());
}

// As wide as the dropdown, as high as its options, and on the side where they fit.
void dropdown::place_list(node& in_sheet) {
    rectangle& list = *list_->rect();
    area screen = in_sheet.rect()->local_area().grown(-LIST_EDGE);
    auto corners = body().rect()->world_corners();
    vec2 low = in_sheet.to_local(corners[0]), high = in_sheet.to_local(corners[2]);
    float below = low.y - LIST_GAP - screen.y, above = screen.top() - high.y - LIST_GAP;

    list.set_width(high.x - low.x);
    layouts::rebuild(*list_);
    // An explicit height may still be the one fitted at the last opening, so the template's is
    // used.
    float height = list.has_own_height() ? tallest_ : list.size().y;
    auto* inside = list_->find_below<scroll_view>();
    // The list's frame plus its content: a list of 300 with a viewport of 280 and content of 120
    // needs 140.
    if (inside && inside->content())
        height = std::min(height, list.size().y - inside->viewport()->size().y + inside->content()->size().y);
    // Needing 200, with 120 below and 300 above, it opens above; with 90 above it stays below, cut
    // to 120.
    bool is_below = below >= height || below >= above;
    height = std::min(height, is_below ? below : above);
    list.fit({list.size().x, height});
    float floor = is_below ? low.y - LIST_GAP - height : high.y + LIST_GAP;
    // `floor` is the bottom edge, while the position is that of the pivot.
    list_->set_position(vec2{low.x, floor} + list.size() * list.pivot());

    // With a single option `last` would be 0, and the division below would fail.
    if (!inside || options_.size() < 2) return;
    layouts::rebuild(*list_);
    float last = static_cast<float>(options_.size() - 1);
    // 1 is the top: of five options, index 2 gives 0.5, and no choice counts as the first.
    inside->set_position_y(1 - static_cast<float>(std::max(chosen_, 0)) / last);
}

bool dropdown::close_open_list() {
    if (!last_opened_ || !last_opened_->is_open_) return false;
    last_opened_->close();
    return true;
}

// The list would stay where it was.
void dropdown::update() {
    if (is_open_ && renderer::screen() != opened_on_) close();
}

void dropdown::close() {
    if (!is_open_) return;
    // Cleared first, so that a nested call returns at once.
    is_open_ = false;
    pointers::screen_changed();
    if (catcher_) catcher_->destroy();
    for (auto& each : std::exchange(rows_, {})) {
        if (each) each->destroy();
    }
    if (!list_) return;
    list_->set_active(false);
    list_->set_parent(body());  // so that it is destroyed with the dropdown
}

void dropdown::onPress(const pointer& in_finger) {
    // A press inside must leave the list open, or the row would be destroyed before its click. A
    // press on nothing counts as outside.
    bool is_in_list = list_ && in_finger.pressed && in_finger.pressed->is_below(*list_);
    if (is_open_ && !is_in_list) close();
}

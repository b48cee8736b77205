/*
 * Shows a long list with a small set of rows that are reused while it scrolls. refresh_view() is
 * the full pass: it reads the record count, takes the cell size from the first row made, measures,
 * limits the scroll, adds rows and fills them. Scrolling goes through onScrollPosChanged(), which
 * refills just the rows whose record changed. Record i is held by row i % item_count(), so a
 * record that stays in range keeps its row.
 */
#include "game/ui/lists/list_view.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/line_layout.h"
#include "engine/ui/scroll_view.h"

namespace ns_list_view {

// Member pointers let the same arithmetic serve both directions: along_ is the scroll axis and
// across_ the other one.
list_view::list_view(way in_way, line in_line)
    : along_(in_way == way::DOWN ? &vec2::y : &vec2::x),
      across_(in_way == way::DOWN ? &vec2::x : &vec2::y),
      line_(in_line) {}

void list_view::bind(binder& b) { b.rows("row", row_); }

void list_view::init() {
    scroll_ = body().get<scroll_view>();
    content_ = scroll_ ? scroll_->content() : nullptr;
    if (!content_) return;
    on(scroll_->event_moved, &list_view::onScrollPosChanged);
    pos_across_ = scroll_->position().*across_;
    for (component* each : content_->body().components()) {
        if (dynamic_cast<arranger*>(each)) each->set_enabled(false);  // the list positions the rows itself
    }
}

// ---- measuring

layout* list_view::rules() const { return content_ ? content_->body().get<layout>() : nullptr; }

void list_view::measure() {
    const layout* content_layout = rules();
    edges padding = content_layout ? content_layout->padding() : edges();
    vec2 spacing = content_layout ? content_layout->spacing() : vec2();
    vec2 room = content_->size() - vec2{padding.horizontal(), padding.vertical()};

    if (auto* in_line = dynamic_cast<const line_layout*>(content_layout)) {
        auto across = along_ == &vec2::y ? line_layout::stretching::WIDTH : line_layout::stretching::HEIGHT;
        if (in_line->stretch() == across || in_line->stretch() == line_layout::stretching::BOTH)
            cell_.*across_ = room.*across_;
    }
    step_ = cell_ + spacing;

    // A line of n cells has n - 1 gaps, so one spacing is added to the room before dividing. Room
    // 320, cell 100 and spacing 10 give 330 / 110 = 3; the small extra keeps a rounding error from
    // making that 2.
    constexpr float EXACT_FIT = 0.001f;
    per_line_ = 1;
    if (line_ == line::AS_MANY_AS_FIT && step_.*across_ > 0)
        per_line_ =
            std::max(1, static_cast<int>((room.*across_ + spacing.*across_ + EXACT_FIT) / (step_.*across_)));

    // An incomplete first line follows the alignment.
    auto used = static_cast<float>(std::min(per_line_, count_)) * step_.*across_ - spacing.*across_;
    vec2 before = content_layout ? space_before(content_layout->align()) : vec2();
    start_ = {padding.left, padding.top};
    start_.*across_ += (room.*across_ - used) * before.*across_;

    // Rounds up, so 7 records at 3 per line take 3 lines. With a step of 110 and a spacing of 10
    // they are 320 long, as no gap follows the last.
    int lines = (count_ + per_line_ - 1) / per_line_;
    float length = along_ == &vec2::y ? padding.vertical() : padding.horizontal();
    if (lines > 0) length += static_cast<float>(lines) * step_.*along_ - spacing.*along_;
    along_ == &vec2::y ? content_->set_height(length) : content_->set_width(length);
}

vec2 list_view::place_of(int in_index) const {
    vec2 at;
    at.*along_ = static_cast<float>(in_index / per_line_);
    at.*across_ = static_cast<float>(in_index % per_line_);
    return start_ + at * step_;
}

// ---- scrolling

float list_view::scrolled() const {
    // The content moves up (y grows) or left (x falls), so the sign is turned to make the distance
    // grow towards the end of the list in both directions.
    vec2 at = content_->anchored_position();
    return along_ == &vec2::y ? at.y : -at.x;
}

void list_view::scroll_to(float in_scrolled) {
    vec2 at = content_->anchored_position();
    at.*along_ = along_ == &vec2::y ? in_scrolled : -in_scrolled;
    content_->set_anchored_position(at);
}

bool list_view::scroll_to_top() {
    if (!content_) return false;
    scroll_->stop();
    content_->set_anchored_position({});
    return refresh_view();
}

bool list_view::scroll_to_index(int in_index) {
    // The count is tested first, because an empty list would give std::clamp the bounds 0 and -1.
    if (count_ == 0 || !content_) return false;
    scroll_->stop();
    scroll_to(place_of(std::clamp(in_index, 0, count_ - 1)).*along_);
    return refresh_view();
}

bool list_view::scroll_into_view(int in_index) {
    if (count_ == 0 || !content_) return false;
    float first = place_of(std::clamp(in_index, 0, count_ - 1)).*along_;
    float last = first + cell_.*along_ - view_.*along_;  // from here on the end is visible
    float at = scrolled();
    // A cell of 100 at 220 in a view of 300 is whole at any scroll from 20 to 220. Outside that
    // range the list moves to the nearer end.
    if (at <= first && at >= last) return true;
    scroll_->stop();
    scroll_to(at > first ? first : last);
    return refresh_view();
}

bool list_view::set_pos_x(float in_x) {
    if (!scroll_) return false;
    // Keeps onScrollPosChanged() from raising the sideways scroll event for a position set by
    // code.
    is_set_by_code_ = true;
    scroll_->set_position_x(in_x);
    is_set_by_code_ = false;
    return true;
}

bool list_view::set_pos_y(float in_y) {
    if (!scroll_) return false;
    is_set_by_code_ = true;
    scroll_->set_position_y(in_y);
    is_set_by_code_ = false;
    return refresh_view();
}

alignment list_view::child_alignment() const {
    const layout* content_layout = rules();
    return content_layout ? content_layout->align() : alignment::TOP_LEFT;
}

void list_view::set_child_alignment(alignment in_align) {
    layout* content_layout = rules();
    if (!content_layout || content_layout->align() == in_align) return;
    content_layout->set_align(in_align);
    refresh_view();
}

// ---- its rows

void list_view::arrange() {
    if (content_ && scroll_->viewport()->size() != view_) refresh_view();
}

bool list_view::add_row() {
    node* made = row_.make();
    if (!made) return false;
    list_view_row* row = as_row(*made);
    rectangle* rect = made->rect();
    // The first row decides the cell size for the whole list, so later rows are not measured.
    if (rows_.empty() && rect) cell_ = {rect->preferred_width(), rect->preferred_height(rect->size().x)};
    if (!row || !rect || cell_.*along_ <= 0) {
        log_error("list_view", "'{}' is not a valid row for '{}', or has no size", made->name(),
                  body().name());
        made->destroy();
        return false;
    }
    rows_.push_back(row);
    return true;
}

bool list_view::refresh_view() {
    if (!content_) return false;
    view_ = scroll_->viewport()->size();
    count_ = data_count();
    // One row must exist before measure(), which needs its cell size.
    if (rows_.empty() && count_ > 0 && !add_row()) {
        count_ = 0;
        return false;
    }

    measure();
    float length = content_->size().*along_;
    // Pulls the list back after it has shrunk: a length of 320 in a view of 300 allows at most 20,
    // and shorter content stays at 0.
    scroll_to(std::clamp(scrolled(), 0.0f, std::max(length - view_.*along_, 0.0f)));
    if (count_ > 0) {
        // The visible lines, a spare one at each end, and one for partly visible lines.
        int lines = static_cast<int>((view_.*along_ + 2 * cell_.*along_) / step_.*along_) + 2;
        // View 300, cell 100 and step 110 give 4 + 2 = 6 lines. Rows are added but not removed
        // here, and a failed add_row() ends the loop.
        while (item_count() < std::min(count_, lines * per_line_) && add_row()) {
        }
    }
    first_ = first_to_show();
    // Forced, because records may have changed under the same index, and a new row count changes
    // which row holds which record.
    show_rows(true);
    return true;
}

int list_view::first_to_show() const {
    if (count_ == 0) return 0;
    float from = scrolled() - start_.*along_ - cell_.*along_;
    int line = std::max(static_cast<int>(from / step_.*along_), 0);
    // At the end of the list, spare rows show earlier records.
    int last_line = std::max(count_ - item_count() + per_line_ - 1, 0) / per_line_;
    // Returns the first index of a line. For 20 records, 8 rows and 3 per line, last_line is (20 -
    // 8 + 2) / 3 = 4, so the rows cover 12 to 19 at the end.
    return std::min(line, last_line) * per_line_;
}

void list_view::show_rows(bool in_is_forced) {
    for (int i = 0; i < item_count(); ++i) {
        int index = first_ + i;
        // With 6 rows, moving first_ from 3 to 4 changes one row: record 9 takes over the row of
        // record 3.
        ref<list_view_row> row = rows_[static_cast<size_t>(index % item_count())];
        if (!row || (row->index_ == index && !in_is_forced)) continue;
        row->index_ = index;
        // The data is counted again, since it may have shrunk after count_ was stored; rows past
        // its end are hidden.
        bool is_shown = index < std::min(count_, data_count());
        if (is_shown) {
            vec2 at = place_of(index);
            row->body().rect()->lay({at.x, -at.y}, cell_);
            fill_row(*row, index);
        }
        // The reference is tested again because fill_row() may have destroyed the row.
        if (row) row->body().set_active(is_shown);
    }
}

void list_view::onScrollPosChanged(vec2 in_position) {
    if (in_position.*across_ != pos_across_) {
        pos_across_ = in_position.*across_;
        auto& changed = along_ == &vec2::y ? event_scroll_x_changed : event_scroll_y_changed;
        if (!is_set_by_code_) changed.raise(pos_across_);
    }
    int first = first_to_show(), before = first_;
    // Movement within the same first line needs no new rows, so most small scroll steps end here.
    if (first == before) return;
    first_ = first;
    show_rows(false);
    event_first_item_changed.raise(first_, last_index(), first < before);
}

// Gives -1 for an empty list, so row_of() rejects every index before its modulo could divide by
// zero, and the loop in rows() doesn't run.
int list_view::last_index() const { return std::min(first_ + item_count(), count_) - 1; }

list_view_row* list_view::row_of(int in_index) const {
    if (in_index < first_ || in_index > last_index()) return nullptr;
    return rows_[static_cast<size_t>(in_index % item_count())].get();
}

// Includes the spare rows outside the view, in record order.
std::vector<list_view_row*> list_view::rows() const {
    std::vector<list_view_row*> found;
    for (int index = first_; index <= last_index(); ++index) {
        if (list_view_row* row = row_of(index)) found.push_back(row);
    }
    return found;
}

}  // namespace ns_list_view

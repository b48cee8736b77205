#pragma once
#include <vector>

#include "engine/base/alignment.h"
#include "engine/base/event.h"
#include "engine/scene/rows.h"
#include "engine/ui/arranger.h"

class layout;
class scroll_view;

namespace ns_list_view {

// A recycled row or cell of a list.
class list_view_row : public component {
  public:
    int index() const { return index_; }  // of its record; -1 until it has one

  private:
    friend class list_view;
    int index_ = -1;
};

// A recycling list of any length. It has only the visible rows plus one line at each end, and reuses a row
// that scrolls out for the next record.
//
//     <scroll component="ns_mail::list" size="620 700">
//         <column part="content" anchor="top_edge" spacing="8" stretch="width">
//             <rows part="row"><use template="mail/row"/></rows>
//         </column>
//     </scroll>
//
// The content's layout supplies only padding, spacing, alignment and stretching. All rows have the size of
// the first. Screens derive from a class in list_view_recycle_controller.h.
class list_view : public arranger {
  public:
    enum class way : int { DOWN, RIGHTWARDS };
    enum class line : int { ONE, AS_MANY_AS_FIT };  // records in a line across

    void bind(binder& b) override;
    void init() override;
    void measure_changed() override {}  // a row's content doesn't change its size
    void children_changed() override {}

    // Call after the records have changed: resizes the content and refreshes the visible rows. False without
    // a content or rows part.
    bool refresh_view();

    virtual int data_count() const = 0;
    int item_count() const { return static_cast<int>(rows_.size()); }  // rows created so far
    // The range of records that have a row; -1 for none. The first may be one line above the view.
    int first_index() const { return count_ > 0 ? first_ : -1; }
    int last_index() const;

    // Raised only by scrolling: that range, and whether it moved towards the first record.
    event<int, int, bool> event_first_item_changed;
    // Raised for the cross axis, and not by the setters below.
    event<float> event_scroll_x_changed, event_scroll_y_changed;

    bool scroll_to_top();
    bool scroll_to_index(int in_index);   // scrolls its line to the top, as far as the end allows
    bool scroll_into_view(int in_index);  // scrolls just enough to show all of it
    bool set_pos_x(float in_x);           // as the scroll view counts: 0 left, 1 right
    bool set_pos_y(float in_y);           // 0 at the bottom, 1 at the top

    alignment child_alignment() const;
    void set_child_alignment(alignment in_align);
    scroll_view* scroll_rect() const { return scroll_.get(); }

  protected:
    list_view(way in_way, line in_line);

    virtual list_view_row* as_row(node& in_made) const = 0;  // null for a node of another type
    virtual void fill_row(list_view_row& in_row, int in_index) = 0;
    list_view_row* row_of(int in_index) const;  // null if it has no row now
    std::vector<list_view_row*> rows() const;   // the rows in use, in record order

  private:
    using axis = float vec2::*;

    void arrange() override;
    bool add_row();
    layout* rules() const;
    void measure();
    vec2 place_of(int in_index) const;  // of its upper left corner, downwards
    float scrolled() const;
    void scroll_to(float in_scrolled);
    int first_to_show() const;
    void show_rows(bool in_is_forced);
    void onScrollPosChanged(vec2 in_position);

    const axis along_, across_;
    const line line_;
    row_maker row_;
    ref<scroll_view> scroll_;
    ref<rectangle> content_;

    // As of the last refresh.
    int count_ = 0;
    vec2 view_, cell_, step_, start_;
    int per_line_ = 1;

    // A record always uses the row at its index modulo the row count.
    std::vector<ref<list_view_row>> rows_;
    int first_ = 0;
    float pos_across_ = 0;
    bool is_set_by_code_ = false;
};

}  // namespace ns_list_view

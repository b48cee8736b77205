#pragma once
#include "game/ui/lists/list_view_recycle_item.h"

namespace ns_list_view {

// A list_view that holds its records. Changes to them show after refresh_view().
template <class T>
class list_view_recycle_controller_abstract : public list_view {
  public:
    using item = list_view_recycle_item<T>;

    bool set_data_list(std::vector<T> in_list) {
        data_list_ = std::move(in_list);
        return refresh_view();
    }
    void reset() { reset_data(), refresh_view(); }
    void reset_data() { data_list_.clear(); }
    void add_data(T in_data) { data_list_.push_back(std::move(in_data)); }

    int data_count() const final { return static_cast<int>(data_list_.size()); }
    const std::vector<T>& data_list() const { return data_list_; }
    // Returns an empty record for an invalid index.
    const T& get_data(int in_index) const {
        static const T NONE{};
        return in_index >= 0 && in_index < data_count() ? data_list_[static_cast<size_t>(in_index)] : NONE;
    }

    // Null for a record that isn't shown.
    item* get_item_using_index(int in_index) const { return static_cast<item*>(row_of(in_index)); }
    std::vector<item*> items() const {
        std::vector<item*> found;
        for (list_view_row* each : rows()) found.push_back(static_cast<item*>(each));
        return found;
    }
    bool refresh_data(int in_index) {
        item* shows = get_item_using_index(in_index);
        return shows && shows->refresh(get_data(in_index));
    }
    void refresh_items() {  // refreshes every row
        for (item* each : items()) each->refresh();
    }

  protected:
    using list_view::list_view;

  private:
    list_view_row* as_row(node& in_made) const final { return in_made.get<item>(); }
    void fill_row(list_view_row& in_row, int in_index) final {
        static_cast<item&>(in_row).refresh(get_data(in_index));
    }

    std::vector<T> data_list_;
};

// The four kinds of lists. Screens derive from one of them:
//     class list : public ns_list_view::list_view_recycle_controller_v<const mail_data*> {};
template <class T, list_view::way WAY, list_view::line LINE>
class list_view_recycle_controller : public list_view_recycle_controller_abstract<T> {
  protected:
    list_view_recycle_controller() : list_view_recycle_controller_abstract<T>(WAY, LINE) {}
};
template <class T>  // vertical
using list_view_recycle_controller_v =
    list_view_recycle_controller<T, list_view::way::DOWN, list_view::line::ONE>;
template <class T>  // horizontal
using list_view_recycle_controller_h =
    list_view_recycle_controller<T, list_view::way::RIGHTWARDS, list_view::line::ONE>;
template <class T>  // a grid that scrolls down
using list_view_recycle_controller_hv =
    list_view_recycle_controller<T, list_view::way::DOWN, list_view::line::AS_MANY_AS_FIT>;
template <class T>  // a grid that scrolls sideways
using list_view_recycle_controller_vh =
    list_view_recycle_controller<T, list_view::way::RIGHTWARDS, list_view::line::AS_MANY_AS_FIT>;

}  // namespace ns_list_view

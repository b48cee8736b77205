/*
 * Turns a list controller into a test list: list_view_test_of derives from the class it is given
 * and adds three reload actions, and list_view_test is the row for one entry. The count is kept
 * between reloads, so each halving or doubling starts from the last result.
 */
#pragma once
#include "engine/text/label.h"
#include "game/ui/lists/list_view_recycle_controller.h"

namespace ns_list_view {

// Test lists with numbered rows, whose count a tap halves or doubles.
struct list_view_test_data {
    int index = 0;
    std::string name;
};

class list_view_test : public list_view_recycle_item<list_view_test_data> {
  public:
    void bind(binder& b) override;
    bool refresh(const list_view_test_data& in_data) override;

  private:
    void onClick();

    ref<label> nIndex_, txtName_;
};

template <class LIST>
class list_view_test_of : public LIST {
  public:
    void bind(binder& b) override;
    void init() override;
    bool LoadData(int in_count);

  private:
    void reload_same() { LoadData(data_count_); }
    // Division rounds down: 101, 50, 25, 12, 6, 3, 1. The floor of one matters, because doubling
    // zero would stay at zero.
    void reload_half() { LoadData(data_count_ = std::max(data_count_ / 2, 1)); }
    // Does not undo a halving of an odd count: 101 becomes 50, then 100.
    void reload_double() { LoadData(data_count_ *= 2); }

    int data_count_ = 101;
};

using list_view_test_controller = list_view_test_of<list_view_recycle_controller_v<list_view_test_data>>;
using list_view_test_controller_h = list_view_test_of<list_view_recycle_controller_h<list_view_test_data>>;
using list_view_test_controller_hv = list_view_test_of<list_view_recycle_controller_hv<list_view_test_data>>;
using list_view_test_controller_vh = list_view_test_of<list_view_recycle_controller_vh<list_view_test_data>>;

}  // namespace ns_list_view

#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"

class label;

// A count and its capacity, red once it is reached ("10/10"), with a button to expand it while that is
// possible.
//
//     <row component="count_limit"><text part="count"/><button part="plus" click="onPlusClick"/></row>
class count_limit : public component {
  public:
    event<> event_click;

    void bind(binder& b) override;
    void set_info(int in_count, int in_inventory_count, int in_max_count);

    int current_count() const { return current_count_; }
    int inventory_count() const { return inventory_count_; }
    int max_count() const { return max_count_; }
    bool is_inventory_max() const { return inventory_count_ >= max_count_; }

  private:
    void onPlusClick();

    int current_count_ = -1, inventory_count_ = -1, max_count_ = -1;
    ref<label> txt_;
    ref<node> btn_plus_;
};

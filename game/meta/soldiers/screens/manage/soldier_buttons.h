#pragma once
#include "engine/scene/component.h"
#include "game/core/containers/sort_mgr.h"

namespace ns_unit::soldier {
class soldier_info;
}

namespace ns_soldier_ui {

// Base of the buttons that act on one soldier. Each shows itself only for a soldier that it applies to, and
// points the red dots on it at that soldier. The rules are in game/roster/soldiers/growth.
class btn_soldier : public component {
  public:
    void bind(binder& b) override;
    void set_info(int in_soldier_index);

  protected:
    int soldier_index() const { return soldier_index_; }
    ns_unit::soldier::soldier_info* owned() const;  // null unless the soldier is unlocked

  private:
    virtual bool is_offered() const = 0;
    virtual void show_cost() {}
    virtual void onClick() = 0;

    int soldier_index_ = -1;
};

// Switches the soldier grid between its two orders, and names the one in force.
class btn_sort : public component {
  public:
    using sort_type = ns_sort::sort_enum::type;

    void bind(binder& b) override;
    void init() override { set_type(sort_type::HAVE); }
    void set_type(sort_type in_type);  // raises nothing

  private:
    void onClick();

    sort_type type_ = sort_type::NONE;
};

}  // namespace ns_soldier_ui

#pragma once
#include "engine/scene/component.h"

namespace ns_op_tool::user {

// On a text field: keeps it read-only unless the operator holds the account's lock.
class obj_working_check : public component {
  public:
    void listen() override;
    void became_active() override { refresh(); }
    void set_is_editable(bool in_is);  // false: read-only even with the lock

  private:
    void refresh();

    bool is_editable_ = true;
};

}  // namespace ns_op_tool::user

#pragma once
#include "engine/scene/component.h"
#include "engine/scene/rows.h"

namespace ns_party::lineup {

// The lineup editor. So far it only shows the current lineup.
// to be built with game/meta/soldiers
class contents_lineup : public component {
  public:
    void bind(binder& b) override;

    bool refresh();  // false without a current lineup
    int preset() const;
    void set_mode_edit() {}

  private:
    row_maker slot_row_;
    std::vector<ref<node>> slots_;
};

}  // namespace ns_party::lineup

#pragma once
#include <vector>

#include "engine/scene/component.h"

namespace ns_bg {

class bg_item;

// The root of a background template: holds its items (rooms) and shows one of them. The kinds, which choose
// the item, are in bg_kinds.cpp. It refits the camera when the window changes its shape.
class bg_base : public component {
  public:
    void init() override;  // registers it with bg_mgr, then calls init_internal()
    void update() override;

    bg_item* item_current() const;

  protected:
    virtual void init_internal() = 0;

    // Makes the item current and draws it over the others. Without an item nothing changes.
    bool show_item(bg_item* in_item, bool in_is_hide_others);
    void fit_camera_to(bg_item* in_item);  // without making it current
    const std::vector<ref<bg_item>>& items_all() const { return items_all_; }

  private:
    std::vector<ref<bg_item>> items_all_;
    ref<bg_item> item_current_, item_fitted_;
    float aspect_fitted_ = 0;
};

}  // namespace ns_bg

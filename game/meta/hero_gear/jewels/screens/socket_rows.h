#pragma once
#include <functional>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"

namespace ns_jewel {

class list_jewel_effect_slot;

// The seven sockets of one gear part in the current preset, a row each: the open ones with their jewels and
// abilities, then the locked ones with the tier that opens them. Its template is jewel/socket_rows.
class slot_jewel_list_type : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    void make_items(gear_part in_part);  // hides the replace buttons
    // On the socketed jewels that the caller accepts. A tap raises jewel_mgr::event_replace_select.
    void show_replace_btn(const std::function<bool(const jewel_info&)>& in_is_replaceable);

  private:
    row_maker row_;
    std::vector<ref<list_jewel_effect_slot>> items_;
};

}  // namespace ns_jewel

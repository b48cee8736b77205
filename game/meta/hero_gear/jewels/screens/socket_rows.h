#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"

namespace ns_jewel {

class list_jewel_effect_slot;

std::string str_socket_unlock(int in_slot);  // names the tier that opens the socket

// The seven sockets of one gear part in the current preset, a row each: the open ones with their jewels and
// abilities, then the locked ones with the tier that opens them. Its template is jewel/socket_rows.
class slot_jewel_list_type : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    void make_items(gear_part in_part);

  private:
    row_maker row_;
    std::vector<ref<list_jewel_effect_slot>> items_;
};

}  // namespace ns_jewel

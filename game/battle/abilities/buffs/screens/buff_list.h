#pragma once
#include "game/battle/abilities/buffs/screens/buff_item.h"
#include "game/core/containers/data_struct.h"
#include "game/core/containers/factory.h"

namespace ns_buff {

// The buff icons of one holder, at most one per kind. An icon comes from buff_pool or, a frame later, from
// the template "prefab/buff/<file name>". Reserved: units and boss gauges show their buffs in a
// unit_ability_list, and no scene makes one of these.
class buff_list : public owner {
  public:
    explicit buff_list(node& in_parent);

    // False for a kind without an icon, or one that is still loading.
    bool show_buff(buff_enum::index in_index);
    bool hide_buff(buff_enum::index in_index);  // false when it is not shown
    void reset();                               // hides all without raising their events
    buff_item* get_buff(buff_enum::index in_index) const { return items_.get_item(in_index); }

  private:
    void add_buff(buff_item& in_item);
    void onHide(buff_item& in_item);
    void push(buff_item& in_item);

    ref<node> parent_;
    data_struct<buff_enum::index, ref<buff_item>> items_;
    ns_factory::factory<buff_item> buff_factory_{[this](buff_item& in_made) { add_buff(in_made); }};
};

}  // namespace ns_buff

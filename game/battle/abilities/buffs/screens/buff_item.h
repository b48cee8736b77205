#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "game/battle/abilities/buffs/buff_data.h"
#include "game/core/containers/pool.h"
#include "game/core/manager.h"

namespace ns_buff {

// One buff icon over a unit. Its template gives the size of its "area", in which the row's anchor places it.
class buff_item : public component {
  public:
    void bind(binder& b) override;

    void set_info(const buff_data& in_row);
    void show();
    void hide(bool in_is_dispatch);

    buff_enum::index buff_index() const { return buff_data_ ? buff_data_->index : buff_enum::index::NONE; }
    bool is_same_index(int in_index) const { return static_cast<int>(buff_index()) == in_index; }

    event<buff_item&> event_hide;

  private:
    const buff_data* buff_data_ = nullptr;
    vec2 area_size_;
};

// Hidden icons that wait to be shown again. A battle scene disposes it when it ends.
class buff_pool : public manager<buff_pool>, public ns_pool::pool<buff_item> {};

}  // namespace ns_buff

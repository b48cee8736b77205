#pragma once
#include "game/core/containers/data_struct.h"
#include "game/core/manager.h"
#include "game/liveops/event_season/event_routine_enum.h"
#include "game/modes/arena/ranking/ranking_standard_data.h"

namespace ns_event_routine {

// The reward tiers of each routine's ranking. Nothing fills them while the seasons are dormant.
class standard_data_event_mgr : public manager<standard_data_event_mgr> {
  public:
    using type = event_routine_enum::type;
    using group = ns_ranking::ranking_standard_data_group;

    void init() override;
    void reset() { items_.reset(); }
    group* add_item(type in_type) { return in_type == type::NONE ? nullptr : &items_[in_type]; }
    const group* get_item(type in_type) const { return items_.get_item(in_type); }  // null for none

  private:
    data_struct<type, group> items_;
};

}  // namespace ns_event_routine

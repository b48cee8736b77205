#pragma once
#include <memory>

#include "game/battle/abilities/cooltime/cooltime_item.h"
#include "game/core/containers/data_struct.h"
#include "game/core/manager.h"
#include "game/liveops/event_season/event_routine_enum.h"

namespace ns_event_routine {

// The current season of one routine, with its three countdowns. When one ends, the configuration is requested
// again.
class event_routine_info : public owner {
  public:
    explicit event_routine_info(event_routine_enum::type in_type);

    bool is_enabled = false;
    int season = -1;
    int shop_show_type = -1;
    ns_cooltime::cooltime_item cooltime_start, cooltime_end, cooltime_shop;

    // Before the season's start, its end is not counted down.
    void set_info_cooltime(int in_start_sec, int in_end_sec, int in_shop_sec);
    void stop_all();

    bool is_playing() const { return !cooltime_start.is_playing() && cooltime_end.is_playing(); }
    bool is_shop_ing() const { return !cooltime_start.is_playing() && cooltime_shop.is_playing(); }
};

// The seasons as the server last reported them. A routine without a record is not running.
class event_routine_info_mgr : public manager<event_routine_info_mgr> {
  public:
    using type = event_routine_enum::type;

    void reset();  // stops the countdowns and drops the records
    void stop_all();

    event_routine_info* add_item(type in_type);  // the existing record, or a new one; null for no routine
    event_routine_info* get_item(type in_type) const { return items_.get_item(in_type); }

    bool is_playing(type in_type) const;
    bool is_shop_ing(type in_type) const;
    int get_season(type in_type) const;          // -1 without a record
    int get_shop_show_type(type in_type) const;  // the same

  private:
    data_struct<type, std::unique_ptr<event_routine_info>> items_;
};

}  // namespace ns_event_routine

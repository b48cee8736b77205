#pragma once
#include <string>

#include "engine/base/event.h"
#include "game/core/manager.h"

namespace ns_maintenance {

struct maintenance_enum {
    enum class type : int {
        NONE = 0,
        MAINTENANCE = 1,         // closed to all players
        MAINTENANCE_NOTICE = 2,  // announced; play continues
    };
};

// The maintenance state from the gate and the game server. A master device can play during maintenance.
class maintenance_mgr : public manager<maintenance_mgr> {
  public:
    using kind = maintenance_enum::type;

    event<> event_refesh;  // the state may have changed

    kind type() const;  // as it applies to this device
    void set_type(kind in_type) { type_ = in_type; }
    bool is_master() const { return is_master_; }
    void set_is_master(bool in_is_master) { is_master_ = in_is_master; }
    bool is_maintenance_using_gate_info() const { return !is_master_ && is_maintenance_using_gate_info_; }
    void set_is_maintenance_using_gate_info(bool in_flag) { is_maintenance_using_gate_info_ = in_flag; }

    void do_process();  // raises the event, and stops the game if necessary

    // The gate's own untranslated texts; if empty, the game's are used.
    std::string str_stop_title, str_stop_message, str_notice_title, str_notice_message, url;

  private:
    kind type_ = kind::NONE;
    bool is_master_ = false;
    bool is_maintenance_using_gate_info_ = false;
};

}  // namespace ns_maintenance

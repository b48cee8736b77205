#pragma once
#include "engine/base/event.h"
#include "game/commerce/ad_enum.h"
#include "game/liveops/pass/parade_data.h"

namespace ns_parade {

// How far a player is on a pass.
struct pass_progress {
    bool is_show_enable = false;
    int value_current = -1;  // compared with the rows' targets
};

// The stage pass: a track of rewards, claimed in order. It is dormant: progress() keeps it closed, so every
// claim is refused.
class parade_mgr : public manager<parade_mgr> {
  public:
    using type = parade_enum::type;

    folded_event<type> event_refresh;

    const parade_data* get_data(type in_type, int in_index) const;  // null for none
    pass_progress progress(type in_type) const;

    static ns_ad::ad_enum::index get_ad_index(type in_type);  // the placement that pays for its ad rows

    // ---- texts; empty for another type
    static std::string str_title(type in_type);
    static std::string str_desc(type in_type);          // what the targets ask for
    static std::string str_target_title(type in_type);  // above a target's number
    std::string str_value_current(type in_type) const;

    bool check_buy_enable(type in_type, int in_index, pass_progress in_progress, bool in_need_notice) const;
    bool is_buy_enable_any(type in_type) const;

    // Claims a row, or starts its purchase. Shows why if it can't.
    bool do_buy(type in_type, int in_index);
    // Grants a row that has passed the check or has been paid. A failed grant leaves it unclaimed.
    bool do_buy_real(const parade_data& in_row, bool in_is_msg_box);

    bool refresh_global_buff(bool /*in_is_direct*/) { return false; }  // the pass adds no team-wide ability
};

}  // namespace ns_parade

#pragma once
#include <deque>
#include <set>
#include <string>
#include <vector>

#include "game/core/manager.h"

namespace ns_lobby_strip {

// The strip's settings, which the server may override by these names.
struct lobby_strip_config {
    bool enabled = true;
    float marquee_speed = 70;                                     // units a second
    float slot_time_min = 4;                                      // seconds that an item occupies the band
    int feed_slot_count = 2, tip_slot_count = 1, notice_max = 2;  // per cycle
    float feed_refresh_sec = 60, text_refresh_sec = 300;
    int pool_max = 30;  // these two describe the server; the client only stores them
    float feed_limit_sec = 60;

    bool set(std::string_view in_key,
             int in_value);  // false for an unknown key; ignores a value out of range
};

// Decides what the news strip shows next: in each cycle notices, then other players' feats, then tips.
class lobby_strip_mgr : public manager<lobby_strip_mgr> {
  public:
    event<> event_config_refresh;

    const lobby_strip_config& config() const { return config_; }
    void reset();
    void on_text_refresh(const lobby_strip_config& in_config);  // the next item starts a new cycle
    std::string next_slot();  // as markup; empty when there is nothing to show

  private:
    void build_cycle();
    bool add_feed_slot();
    void add_tip_slot(const std::vector<int>& in_tips, std::set<int>& inout_used);

    lobby_strip_config config_;
    std::deque<std::string> cycle_;
    size_t tip_cursor_ = 0;
};

}  // namespace ns_lobby_strip

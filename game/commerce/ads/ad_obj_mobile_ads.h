#pragma once
#include "engine/base/event.h"

class rewarded_ads;
struct ad_report;

namespace ns_ad {

class ad_watch_mgr;

// The state machine over the device's ads service. It keeps one ad loaded or loading, retries failed loads,
// pauses the music during an ad, and tells the watch flow when to grant or end the watch. The service may
// report from any thread; rewarded_ads queues its reports for the main thread.
class ad_obj_mobile_ads : public owner {
  public:
    enum class state : int {
        IDLE,
        RESERVED,  // a show waits for the service to start, or for an ad to load
        PLAYING,
        REWARD_RESERVED,  // earned; the grant waits until the game has the focus again
        AD_CLOSED,        // the next frame ends the watch and loads the next ad
        FAIL              // until the next show request
    };

    static constexpr int LOAD_FAIL_COUNT_MAX = 3;
    static constexpr float LOAD_RETRY_SEC = 2, SHOW_DELAY_SEC = 0.1f;

    ad_obj_mobile_ads(ad_watch_mgr& in_watch, rewarded_ads& in_service);
    bool show_rewarded_ad();  // true when the show is scheduled or reserved

  private:
    void onReport(const ad_report& in_report);
    void make_rewarded_ad();
    void set_state_reserved();
    void set_load_fail();
    void set_fail();
    void finish(state in_state);
    routine retry_load();
    routine show_after_delay();
    routine grant_and_close();

    ad_watch_mgr& watch_;
    rewarded_ads& service_;
    state state_ = state::IDLE;
    bool did_init_ad_ = false;
    int load_ = -1;  // the latest load; results of earlier ones are stale
    int load_fail_count_ = 0;
    routine_handle retry_, show_;
};

}  // namespace ns_ad

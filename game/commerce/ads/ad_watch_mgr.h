#pragma once
#include "game/commerce/ad_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_ad {

class ad_obj_mobile_ads;

// What one watch is for.
struct ad_watch {
    ad_enum::index index = ad_enum::index::NONE;
    ns_reward::reward_data_list rewards;
    int msg_no = -1;  // a mail that the watch pays for, which then brings the rewards

    bool is_valid() const { return index != ad_enum::index::NONE && rewards.is_valid(); }
};

struct ad_start_options {
    bool is_show_error = true;
    bool is_direct = false;  // without the confirmation
};

// Runs one watch at a time, from its checks to the granted reward. The player is not punished for a broken
// ads service: a watch that it refuses, or leaves unanswered for 15 seconds, is granted without an ad.
class ad_watch_mgr : public manager<ad_watch_mgr> {
  public:
    static constexpr float AD_COMPLETE_FORCE_TIME = 15;  // real seconds

    ad_watch_mgr();
    ~ad_watch_mgr() override;
    void init() override;
    void init_ads();  // starts the ads service, once

    bool ad_watch_start(ad_watch in_watch, ad_start_options in_options = {});
    // After the confirmation. The check repeats those that were made before it.
    bool ad_watch_start_real(ad_watch in_watch, bool in_is_check_exception);
    bool is_watch_enable(const ad_watch& in_watch, bool in_is_show_error) const;

    bool is_playing() const { return watch_.index != ad_enum::index::NONE; }
    bool is_ad_view_on_screen() const;
    ad_enum::index showing_ad_index() const { return watch_.index; }

    // ---- for the ad object
    bool ad_watch_complete();  // grants the running watch; false without one
    void ad_watch_end(bool in_is_hide_notice);
    void show_loading();
    void hide_loading();

  private:
    bool check_start(const ad_watch& in_watch, bool in_is_show_error);
    static bool is_cooltime_ok(ad_enum::index in_index, bool in_is_show_error);
    static bool grant(const ad_watch& in_watch);
    void count_watch(ad_enum::index in_index);
    routine force_complete();

    ad_watch watch_;
    std::unique_ptr<ad_obj_mobile_ads> ad_obj_;
    routine_handle complete_timer_;
    bool is_loading_shown_ = false;
};

}  // namespace ns_ad

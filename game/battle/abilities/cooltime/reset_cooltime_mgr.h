#pragma once
#include <string_view>

#include "game/battle/abilities/cooltime/cooltime_abstract.h"
#include "game/core/manager.h"

// Counts down to one of the server's resets. The server decides when a day, week or month ends: when the
// countdown runs out, this waits a few random seconds, has the session check for server exceptions and then
// requests the reset. The response restarts the countdown; any failure restarts it at one minute.
class reset_cooltime_abstract : public ns_cooltime::cooltime_abstract {
  public:
    event<float> event_cooltime_refresh;  // the seconds left, once a second; -1 when it stops

  protected:
    reset_cooltime_abstract(ns_timer::timer_enum::type in_timer_type, std::string_view in_delay_id,
                            std::string_view in_check_label);

    virtual void request_reset() = 0;

  private:
    struct chain_owner : owner {};

    void onComplete() override;
    void onUpdateSec() override;
    void onCheckException();
    void onRefresh();

    std::string_view delay_id_, check_label_;
    chain_owner chain_;  // owns the delay and the pending check
};

class reset_daily_cooltime_mgr : public manager<reset_daily_cooltime_mgr>, public reset_cooltime_abstract {
  public:
    reset_daily_cooltime_mgr();

  private:
    void request_reset() override;
};

class reset_weekly_cooltime_mgr : public manager<reset_weekly_cooltime_mgr>, public reset_cooltime_abstract {
  public:
    reset_weekly_cooltime_mgr();

  private:
    void request_reset() override;
};

class reset_monthly_cooltime_mgr : public manager<reset_monthly_cooltime_mgr>,
                                   public reset_cooltime_abstract {
  public:
    reset_monthly_cooltime_mgr();

  private:
    void request_reset() override;
};

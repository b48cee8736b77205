#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/commerce/platform_enum.h"
#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/save/logs/ftue_enum.h"

namespace ns_log {

// Records the first-session funnel, from the first start to the end of the second stage, and sends it in
// batches. Unsent rows survive a restart.
class ftue_log_mgr : public manager<ftue_log_mgr> {
  public:
    using step_type = ftue_enum::step;

    void init() override;

    void boot();
    void step(step_type in_step, int in_value = 0, std::string_view in_memo = {});
    void ab_arm(int in_arm);
    void ab_arm_intro(int in_arm);
    void on_server_data_loaded();
    void on_scene_enter(int in_scene, int in_scene_before);
    void on_app_pause(bool in_is_pause);

    void tuto_start(int in_index);
    void tuto_step(int in_index, int in_step);
    void tuto_end(int in_index, bool in_is_skip);
    void tuto_abort(int in_index);
    void tuto_fail(int in_index, ftue_enum::tuto_fail_reason in_reason);
    void tuto_blocked(int in_index, int in_step, int in_popup_index);
    static int make_tuto_val(int in_index, int in_sub) { return in_index * 100 + in_sub; }

    void run_start();
    void floor_enter(int in_floor);
    void battle_meet();
    void battle_start();
    void battle_win(float in_seconds);
    void stage_clear(int in_stage);
    void result_close(int in_stage);
    void set_fail_reason(ftue_enum::fail_reason in_reason, bool in_is_overwrite);
    void run_fail();

    // The offers are joined by "_": "s" for a cell, "12x" for a fixed item, "12f" for a free one.
    void shop_open(std::string_view in_offers, int in_coin);
    void shop_lock(int in_equipment_index, bool in_is_lock);
    void shop_refresh(int in_cost);
    void fixed_slot_show(int in_row);
    void fixed_slot_buy(int in_row);
    void quest_clear(int in_log_index);
    static ftue_enum::login_tap_type to_login_tap_type(ns_platform::platform_enum::login_type in_type);

    enum class gate : int { UNKNOWN, ACTIVE, TAIL, OFF };  // OFF: this player is not tracked
    gate state() const { return gate_; }
    void flush();

    static constexpr float FLUSH_DELAY_SEC = 10;
    static constexpr int FLUSH_COUNT = 30;  // this many waiting rows are sent without the delay
    static constexpr int SEND_ROW_MAX = 50;
    static constexpr int BUFFER_MAX = 200;
    static constexpr int SEND_FAIL_MAX = 3;
    static constexpr double SEND_TIMEOUT_SEC = 30;
    static constexpr size_t MEMO_MAX = 48;

  private:
    bool is_recording(step_type in_step);
    std::string make_row(step_type in_step, int in_value, std::string_view in_memo);
    void reserve_flush();
    void persist();
    void set_done();
    void set_off();
    void disable_by_server();
    void remove_front(int in_count);
    void onFtueLogAns(const lib_network::response& in_response);
    void fail_sending();
    bool is_send_enable() const;

    gate gate_ = gate::UNKNOWN;
    bool is_record_before_gate_ = false;
    bool is_disabled_by_server_ = false;
    std::vector<std::string> pending_;  // rows, the oldest first
    bool is_persisted_ = false;
    int dropped_count_ = 0;
    int launch_ = 0;
    int seq_ = 0;
    bool did_boot_ = false;
    bool did_perm_done_ = false;
    step_type last_step_ = step_type::NONE;

    int sending_count_ = 0;  // rows in flight
    double sending_since_ = 0;
    int send_fail_count_ = 0;

    int last_floor_entered_ = -1;
    ftue_enum::fail_reason fail_reason_ = ftue_enum::fail_reason::NONE;
    std::map<int, int> tuto_last_step_;
    int64_t pause_time_utc_ = -1;
};

}  // namespace ns_log

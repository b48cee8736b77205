#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"
#include "game/net/answer.h"
#include "game/save/ftue_enum.h"

namespace ns_log {

// Writes down how a new player gets on, from the first start to the end of the second stage, and sends it in
// batches: where players give up is where the game has to become better. Rows outlive the process.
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

    void shop_open(std::string_view in_offers,
                   int in_coin);  // "s" for a cell, "12x" fixed, "12f" free, with "_"
    void shop_lock(int in_equipment_index, bool in_is_lock);
    void shop_refresh(int in_cost);
    void fixed_slot_show(int in_row);
    void fixed_slot_buy(int in_row);
    void quest_clear(int in_log_index);
    static ftue_enum::login_tap_type to_login_tap_type(int in_login_type);

    void flush();
};

}  // namespace ns_log

/*
 * Turns game events into text rows and delivers them in batches. The event methods end in step(),
 * which asks the gate whether to record, appends a row to pending_, and then stores, sends or
 * schedules it. flush() sends rows from the front of pending_ but leaves them there until the
 * answer confirms them, so a lost request loses nothing. init() has to run first, because it sets
 * the launch number and brings back stored rows; on_server_data_loaded() then opens or closes the
 * gate, and until that moment rows are only stored.
 */
#include "game/save/logs/ftue_log_mgr.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/base/texts.h"
#include "engine/storage/preferences.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/time/timer_helper.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/tutorial/tutorial_enum.h"

using ns_stage::stage_info_mgr;

CREATE_MANAGER(ns_log::ftue_log_mgr)

namespace ns_log {

namespace {

using step = ftue_enum::step;
using tutorial = ns_tutorial::tutorial_enum::index;

constexpr std::string_view PREFS_KEY_LAUNCH = "ftue_launch";
constexpr std::string_view PREFS_KEY_PENDING = "ftue_pending";
constexpr std::string_view PREFS_KEY_OFF = "ftue_off";
constexpr auto FLUSH_TIMER = ns_timer::timer_enum::type::LOG_FTUE_FLUSH;

// The steps of the first two stages have the same order. Returns NONE for other stages.
step stage_step(int in_stage, int in_offset) {
    // Base 0 marks a stage outside the funnel, and step() ignores the resulting NONE. Offsets are
    // added to the enum's number, so both stages must keep the same spacing: floor 3 is base + 30
    // and its elite win base + 38.
    int base = in_stage == ftue_enum::STAGE     ? static_cast<int>(step::RUN_START)
               : in_stage == ftue_enum::STAGE_2 ? static_cast<int>(step::S2_RUN_START)
                                                : 0;
    return base == 0 ? step::NONE : static_cast<step>(base + in_offset);
}
constexpr int FLOOR = 10, ELITE_WIN = 8;
constexpr int BOSS_START = 74, BOSS_WIN = 76, STAGE_CLEAR = 80, RESULT_CLOSE = 82;

bool is_stage_scene() { return ns_scene::scene_mgr::instance().is_current_scene_game(); }
// The scene is tested first, so a run that is active while another scene shows counts as not
// running, and the stage and floor below read 0.
bool is_running() { return is_stage_scene() && stage_info_mgr::instance().has_stage_active(); }
int current_stage() { return is_running() ? stage_info_mgr::instance().current_stage() : 0; }
int current_floor() { return is_running() ? stage_info_mgr::instance().current_floor() : 0; }

ftue_enum::battle_type current_battle_type() {
    auto& run = stage_info_mgr::instance();
    // The boss test comes first, so a position that is both boss and exit counts as BOSS.
    if (run.is_current_pos_boss()) return ftue_enum::battle_type::BOSS;
    return run.is_current_pos_exit() ? ftue_enum::battle_type::ELITE : ftue_enum::battle_type::NORMAL;
}

// "," and "|" are separators, so only letters and digits are kept.
std::string memo_of(std::string_view in_text) {
    // A run of other characters becomes one "_", and none is kept at either end: " 12x, s|"
    // becomes "12x_s". Bytes of non-ASCII text count as other characters too.
    std::string memo;
    for (char each : in_text) {
        bool is_plain =
            (each >= '0' && each <= '9') || (each >= 'a' && each <= 'z') || (each >= 'A' && each <= 'Z');
        if (is_plain)
            memo += each;
        else if (!memo.empty() && memo.back() != '_')
            memo += '_';
        // The cut can fall right after a "_", which is then removed below, so a cut memo has 47 or
        // 48 characters.
        if (memo.size() == ftue_log_mgr::MEMO_MAX) break;
    }
    if (memo.ends_with('_')) memo.pop_back();
    return memo;
}

// Flushes at once at the steps where players tend to leave.
bool is_flushed_now(step in_step) {
    constexpr step AT_ONCE[] = {
        step::AB_ARM,          step::AB_ARM_INTRO, step::ENTER_GAME, step::INTRO_DONE,   step::RUN_START,
        step::STAGE_CLEAR,     step::RESULT_CLOSE, step::FTUE_DONE,  step::S2_RUN_START, step::S2_STAGE_CLEAR,
        step::S2_RESULT_CLOSE, step::FTUE_DONE_S2, step::APP_PAUSE};
    // This is a range over enum order: a step inserted between DISCONNECT and APP_PAUSE is flushed
    // at once without being listed above.
    bool is_trouble = in_step >= step::DISCONNECT && in_step < step::APP_PAUSE;
    return is_trouble || std::ranges::count(AT_ONCE, in_step) > 0;
}

}  // namespace

void ftue_log_mgr::init() {
    // The count is raised and stored on every start. Since seq_ begins again at 0 in each process,
    // launch and sequence number together tell rows apart.
    launch_ = preferences::integer(PREFS_KEY_LAUNCH) + 1;
    preferences::set(PREFS_KEY_LAUNCH, launch_);
    // The flag is 1 once a player was found to be done, so later launches record nothing until the
    // server data says otherwise.
    is_record_before_gate_ = preferences::integer(PREFS_KEY_OFF) != 1;
    std::string kept = preferences::text(PREFS_KEY_PENDING);
    // Remembers that the key exists, so that persist() knows to remove it once the list is empty.
    is_persisted_ = !kept.empty();
    for (auto& row : split(kept, ",")) {
        if (!row.empty()) pending_.push_back(std::move(row));
    }
    // Keeps the newest BUFFER_MAX rows; 230 stored rows lose their first 30.
    if (pending_.size() > BUFFER_MAX) pending_.erase(pending_.begin(), pending_.end() - BUFFER_MAX);
    preferences::flush_later();
}

// ---- recording

bool ftue_log_mgr::is_recording(step_type in_step) {
    // Before the server data arrives the stored flag decides. TAIL lets through just the steps
    // that can still follow the second stage's clear, and OFF refuses everything.
    switch (gate_) {
        case gate::UNKNOWN: return is_record_before_gate_;
        case gate::ACTIVE: return true;
        case gate::TAIL:
            return in_step == step_type::JOY_JOIN_END || in_step == step_type::S2_RESULT_CLOSE ||
                   in_step == step_type::FTUE_DONE_S2;
        default: return false;
    }
}

std::string ftue_log_mgr::make_row(step_type in_step, int in_value, std::string_view in_memo) {
    // Eight fields: launch, sequence, step, value, floor, time, memo, stage. The row that flush()
    // writes for dropped rows must keep the same order.
    return format_text("{}|{}|{}|{}|{}|{}|{}|{}", launch_, ++seq_, static_cast<int>(in_step), in_value,
                       current_floor(), static_cast<int>(clocks::real_time()), memo_of(in_memo),
                       current_stage());
}

void ftue_log_mgr::step(step_type in_step, int in_value, std::string_view in_memo) {
    // The gate is asked before the once-only flags are set, so a refused BOOT or PERM_DONE doesn't
    // use up its one chance.
    if (in_step == step_type::NONE || !is_recording(in_step)) return;
    if (in_step == step_type::BOOT && std::exchange(did_boot_, true)) return;
    if (in_step == step_type::PERM_DONE && std::exchange(did_perm_done_, true)) return;

    pending_.push_back(make_row(in_step, in_value, in_memo));
    while (pending_.size() > BUFFER_MAX) {
        // Rows in flight sit at the front and are later removed by count, so the oldest row behind
        // them goes instead. With 50 in flight and 201 pending, index 50 is erased.
        pending_.erase(pending_.begin() + sending_count_);
        ++dropped_count_;
    }
    // APP_PAUSE and the steps after it in the enum don't count as progress, so a pause leaves
    // last_step_ as it was.
    if (in_step < step_type::APP_PAUSE) last_step_ = in_step;
    // The gate changes only after the row is in the list, so the closing step is itself recorded.
    if (in_step == step_type::FTUE_DONE_S2) set_done();
    if (in_step == step_type::S2_STAGE_CLEAR) gate_ = gate::TAIL;

    // flush() would return at once here, so the row is just stored and waits for the gate.
    if (gate_ == gate::UNKNOWN) return persist();
    if (is_flushed_now(in_step)) {
        // Stored before sending, since flush() may send nothing, for example when offline, and the
        // player may not come back.
        persist();
        flush();
    } else if (pending_.size() >= FLUSH_COUNT) {
        flush();
    } else {
        reserve_flush();
    }
}

void ftue_log_mgr::boot() { step(step_type::BOOT, launch_); }
void ftue_log_mgr::ab_arm(int in_arm) {
    if (in_arm >= 0) step(step_type::AB_ARM, in_arm);
}
void ftue_log_mgr::ab_arm_intro(int in_arm) {
    if (in_arm >= 0) step(step_type::AB_ARM_INTRO, in_arm);
}

void ftue_log_mgr::on_server_data_loaded() {
    // A refusal by the server holds until the process ends; without this line a second load would
    // open the gate again.
    if (is_disabled_by_server_) return;
    if (stage_info_mgr::instance().did_clear(ftue_enum::STAGE_END)) return set_off();
    gate_ = gate::ACTIVE;
    // The stored flag is taken back for a player who hasn't cleared STAGE_END, or the next launch
    // would again skip the steps before the gate.
    if (!std::exchange(is_record_before_gate_, true)) preferences::set(PREFS_KEY_OFF, 0);
    step(step_type::SERVER_DATA_OK);
    ab_arm(game_info_mgr::instance().ab_arm());
    ab_arm_intro(game_info_mgr::instance().ab_arm_intro());
}

void ftue_log_mgr::on_scene_enter(int in_scene, int in_scene_before) {
    using scene = ns_scene::scene_enum::index;
    switch (static_cast<scene>(in_scene)) {
        case scene::LOBBY:
            // FTUE_DONE_S2 switches the gate to OFF, so a LOBBY_ENTER after it would be refused
            // anyway.
            if (gate_ == gate::TAIL) {
                step(step_type::FTUE_DONE_S2);
                break;
            }
            // Has to be tested before LOBBY_ENTER is recorded, because step() may replace
            // last_step_.
            if (last_step_ == step_type::RESULT_CLOSE) step(step_type::FTUE_DONE);
            step(step_type::LOBBY_ENTER, in_scene_before);
            break;
        case scene::INTRO: step(step_type::INTRO_ENTER); break;
        case scene::INTRO_BATTLE: step(step_type::INTRO_BATTLE_ENTER); break;
        default: break;
    }
    persist();
    flush();
}

void ftue_log_mgr::on_app_pause(bool in_is_pause) {
    if (in_is_pause) {
        pause_time_utc_ = clocks::utc_seconds();
        // The value is the last step reached before the pause. In TAIL step() refuses this row, so
        // the two calls below still store and send what is waiting.
        step(step_type::APP_PAUSE, static_cast<int>(last_step_));
        persist();
        flush();
    } else if (pause_time_utc_ >= 0) {
        // Putting -1 back makes a second resume without a pause record nothing. The value is the
        // time away in seconds.
        step(step_type::APP_RESUME,
             static_cast<int>(clocks::utc_seconds() - std::exchange(pause_time_utc_, -1)));
    }
}

// ---- tutorials

void ftue_log_mgr::tuto_start(int in_index) {
    tuto_last_step_[in_index] = -1;
    step(step_type::TUTO_START, in_index);
}
void ftue_log_mgr::tuto_step(int in_index, int in_step) {
    tuto_last_step_[in_index] = in_step;
    // Index and step share one number: tutorial 12, step 3 gives 1203. The second part must stay
    // below 100, as 12 with 100 would read as tutorial 13, step 0.
    step(step_type::TUTO_STEP, make_tuto_val(in_index, in_step));
}
void ftue_log_mgr::tuto_end(int in_index, bool in_is_skip) {
    step(step_type::TUTO_END, make_tuto_val(in_index, in_is_skip));
    auto last = tuto_last_step_.find(in_index);
    int last_step = last == tuto_last_step_.end() ? -1 : last->second;
    // Some tutorials are also funnel steps and get a second row. The first four carry the skip
    // flag, the other three the last step reached, or -1 if there was none. In TAIL the TUTO_END
    // row is refused, but JOY_JOIN_END still passes.
    switch (static_cast<tutorial>(in_index)) {
        case tutorial::INTRO_TITLE: return step(step_type::INTRO_TITLE_END, in_is_skip);
        case tutorial::SHOP_INVEN: return step(step_type::F1_STORY_END, in_is_skip);
        case tutorial::SOLDIER_TAKE_1: return step(step_type::TIRA_JOIN_END, in_is_skip);
        case tutorial::SOLDIER_TAKE_2: return step(step_type::JOY_JOIN_END, in_is_skip);
        case tutorial::EQUIPMENT_ROTATION: return step(step_type::F2_ROTATION_TUTO_END, last_step);
        case tutorial::SHOP_BUY_EQUIP: return step(step_type::F1_BUY_TUTO_END, last_step);
        case tutorial::EQUIPMENT_COMPOSE: return step(step_type::F3_COMPOSE_TUTO_END, last_step);
        default: return;
    }
}
void ftue_log_mgr::tuto_abort(int in_index) {
    if (in_index != -1) step(step_type::TUTO_ABORT, in_index);
}
void ftue_log_mgr::tuto_fail(int in_index, ftue_enum::tuto_fail_reason in_reason) {
    if (in_index != -1) step(step_type::TUTO_FAIL, make_tuto_val(in_index, static_cast<int>(in_reason)));
}
void ftue_log_mgr::tuto_blocked(int in_index, int in_step, int in_popup_index) {
    if (in_index != -1)
        step(step_type::TUTO_BLOCKED, make_tuto_val(in_index, in_step), std::to_string(in_popup_index));
}

// ---- runs

void ftue_log_mgr::run_start() {
    // Forgetting the floor lets the next run record the same floor again.
    last_floor_entered_ = -1;
    fail_reason_ = ftue_enum::fail_reason::NONE;
    step(stage_step(stage_info_mgr::instance().current_stage(), 0));  // its scene isn't shown yet
}
void ftue_log_mgr::floor_enter(int in_floor) {
    // Floor 0 would give offset 0, which is the run start itself, so the range has to be checked
    // before the multiplication.
    if (in_floor < 1 || in_floor > ftue_enum::FLOOR_MAX) return;
    if (std::exchange(last_floor_entered_, in_floor) != in_floor)
        step(stage_step(current_stage(), FLOOR * in_floor));
}
void ftue_log_mgr::battle_meet() { step(step_type::MEET, static_cast<int>(current_battle_type())); }
void ftue_log_mgr::battle_start() {
    auto type = current_battle_type();
    step(step_type::BATTLE_START, static_cast<int>(type));
    // A boss fight gets two rows, the general one and the funnel step of its stage.
    if (type == ftue_enum::battle_type::BOSS) step(stage_step(current_stage(), BOSS_START));
}
void ftue_log_mgr::battle_win(float in_seconds) {
    // The fraction is cut off: 12.9 seconds are logged as 12. Type and floor are read from the
    // current position, so this must be called before the run moves on.
    auto seconds = static_cast<int>(in_seconds);
    step(step_type::BATTLE_WIN, seconds);
    int floor = current_floor();
    if (current_battle_type() == ftue_enum::battle_type::BOSS)
        step(stage_step(current_stage(), BOSS_WIN), seconds);
    else if (current_battle_type() == ftue_enum::battle_type::ELITE && floor >= 1 &&
             floor < ftue_enum::FLOOR_MAX)
        step(stage_step(current_stage(), FLOOR * floor + ELITE_WIN), seconds);
}
void ftue_log_mgr::stage_clear(int in_stage) { step(stage_step(in_stage, STAGE_CLEAR)); }
void ftue_log_mgr::result_close(int in_stage) { step(stage_step(in_stage, RESULT_CLOSE)); }

void ftue_log_mgr::set_fail_reason(ftue_enum::fail_reason in_reason, bool in_is_overwrite) {
    // The first reason stays unless the caller overwrites it, so a later general cause can't hide
    // the earlier one.
    if (in_is_overwrite || fail_reason_ == ftue_enum::fail_reason::NONE) fail_reason_ = in_reason;
}
void ftue_log_mgr::run_fail() {
    // Taking the reason out resets it, so the next failure doesn't inherit it.
    step(step_type::RUN_FAIL, static_cast<int>(std::exchange(fail_reason_, ftue_enum::fail_reason::NONE)));
}

void ftue_log_mgr::shop_open(std::string_view in_offers, int in_coin) {
    if (is_stage_scene()) step(step_type::SHOP_OPEN, in_coin, in_offers);
}
void ftue_log_mgr::shop_lock(int in_equipment_index, bool in_is_lock) {
    if (is_stage_scene()) step(step_type::SHOP_LOCK, in_is_lock, std::to_string(in_equipment_index));
}
void ftue_log_mgr::shop_refresh(int in_cost) {
    if (is_stage_scene()) step(step_type::SHOP_REFRESH, in_cost);
}
void ftue_log_mgr::fixed_slot_show(int in_row) { step(step_type::FIXED_SLOT_SHOW, in_row); }
void ftue_log_mgr::fixed_slot_buy(int in_row) { step(step_type::FIXED_SLOT_BUY, in_row); }
void ftue_log_mgr::quest_clear(int in_log_index) {
    if (in_log_index >= 0) step(step_type::QUEST_CLEAR, in_log_index);
}

ftue_enum::login_tap_type ftue_log_mgr::to_login_tap_type(ns_platform::platform_enum::login_type in_type) {
    using login_type = ns_platform::platform_enum::login_type;
    // Anything other than Apple and Google counts as GUEST.
    if (in_type == login_type::APPLE) return ftue_enum::login_tap_type::APPLE;
    return in_type == login_type::GOOGLE ? ftue_enum::login_tap_type::GOOGLE
                                         : ftue_enum::login_tap_type::GUEST;
}

// ---- storing and sending

void ftue_log_mgr::persist() {
    // Rows in flight are stored as well. If the process ends before the answer, they are sent
    // again with the same launch and sequence number. Joining by "," is reversible because
    // memo_of() keeps commas out of rows.
    if (!pending_.empty())
        preferences::set(PREFS_KEY_PENDING, joined(pending_, ","));
    else if (is_persisted_)
        preferences::remove(PREFS_KEY_PENDING);
    else
        return;
    is_persisted_ = !pending_.empty();
    preferences::flush_later();
}

void ftue_log_mgr::reserve_flush() {
    auto& timers = ns_timer::timer_helper::instance();
    // A waiting timer is left alone, so a steady stream of rows can't keep pushing the flush back.
    if (!timers.is_exist(FLUSH_TIMER))
        timers.start_using_sec(FLUSH_TIMER, FLUSH_DELAY_SEC, true, *this, [this] { flush(); });
}

bool ftue_log_mgr::is_send_enable() const {
    auto& session = ns_network::session::instance();
    return !game_info_mgr::instance().uid().empty() && !game_info_mgr::instance().is_error() &&
           session.has_access_token() && session.is_online();
}

void ftue_log_mgr::flush() {
    if (gate_ == gate::UNKNOWN) return;
    // One batch is in flight at a time. After SEND_TIMEOUT_SEC without an answer it counts as
    // failed, and this same call goes on to try again.
    if (sending_count_ > 0) {
        if (clocks::real_time() - sending_since_ < SEND_TIMEOUT_SEC) return;
        fail_sending();
    }
    // An empty list still goes on when rows were dropped, so that their number gets reported.
    if ((pending_.empty() && dropped_count_ == 0) || !is_send_enable()) return;
    ns_timer::timer_helper::instance().remove_items(FLUSH_TIMER);
    // The count becomes an ordinary row at the front, so it survives a failed send like any other.
    // Nothing is in flight here, so inserting at the front doesn't shift a batch.
    if (int dropped = std::exchange(dropped_count_, 0); dropped > 0)
        pending_.insert(pending_.begin(), format_text("{}|{}|{}|{}|0|{}||0", launch_, ++seq_,
                                                      static_cast<int>(step_type::LOG_DROPPED), dropped,
                                                      static_cast<int>(clocks::real_time())));
    int count = std::min(SEND_ROW_MAX, static_cast<int>(pending_.size()));
    std::vector<std::string> rows(pending_.begin(), pending_.begin() + count);
    double now = clocks::real_time();
    auto on_response = [this, now](const lib_network::response& in_response) {
        // The start time identifies the batch. A late answer would otherwise remove rows belonging
        // to a newer one.
        if (now == sending_since_) onFtueLogAns(in_response);  // otherwise it was already dropped
    };
    // On refusal sending_count_ stays 0 and the rows stay in the list for the next flush.
    if (!log_connect_mgr::instance().ftue_log(joined(rows, ","), {this, on_response})) return;
    sending_count_ = count;
    sending_since_ = now;
}

void ftue_log_mgr::remove_front(int in_count) {
    pending_.erase(pending_.begin(),
                   pending_.begin() + std::min(in_count, static_cast<int>(pending_.size())));
}

void ftue_log_mgr::onFtueLogAns(const lib_network::response& in_response) {
    constexpr int RESULT_DISABLED = 2;
    // The batch was already given up by a timeout or a shutdown, so there is nothing to confirm.
    if (sending_count_ == 0) return;
    if (in_response.number(1) == RESULT_DISABLED) return disable_by_server();
    if (!in_response.is_ok()) return fail_sending();
    send_fail_count_ = 0;
    remove_front(std::exchange(sending_count_, 0));
    // The stored copy still holds the delivered rows; without this they would be sent again after
    // a restart.
    if (is_persisted_) persist();
    if (!pending_.empty()) reserve_flush();
}

// Rows that fail repeatedly are dropped, and their count is reported.
void ftue_log_mgr::fail_sending() {
    int count = std::exchange(sending_count_, 0);
    // Counts failures in a row, as a success sets it back to 0. The third one drops the batch of
    // that attempt, which can include rows that joined after the first: tries of 10, 35 and 50
    // rows drop 50.
    if (++send_fail_count_ >= SEND_FAIL_MAX) {
        send_fail_count_ = 0;
        remove_front(count);
        dropped_count_ += count;
    }
    persist();
}

void ftue_log_mgr::set_done() {
    // Only recording stops. Rows already in the list can still go out, because flush() holds back
    // just for UNKNOWN.
    gate_ = gate::OFF;
    is_record_before_gate_ = false;
    preferences::set(PREFS_KEY_OFF, 1);
    preferences::flush_later();
}

// For a player who is already past the funnel. Rows of earlier launches are still sent.
void ftue_log_mgr::set_off() {
    // The "|" keeps launch 1 from matching rows of launch 12. This launch's rows are at the back,
    // so popping stops at the first older row or at those in flight.
    std::string launch = std::to_string(launch_) + "|";
    while (static_cast<int>(pending_.size()) > sending_count_ && pending_.back().starts_with(launch))
        pending_.pop_back();
    // Has to come before flush(), which does nothing while the gate is UNKNOWN.
    set_done();
    persist();
    flush();
}

void ftue_log_mgr::disable_by_server() {
    gate_ = gate::OFF;
    // Not written to the preferences, so the next launch records and asks the server again.
    is_disabled_by_server_ = true;
    ns_timer::timer_helper::instance().remove_items(FLUSH_TIMER);
    pending_.clear();
    sending_count_ = dropped_count_ = send_fail_count_ = 0;
    // With the list empty, this removes the stored rows too.
    persist();
}

}  // namespace ns_log

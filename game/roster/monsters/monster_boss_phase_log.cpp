/*
 * Keeps the running counts of one boss phase and turns them into a single debug line when the
 * phase ends. Starting a phase closes the open one, clears the counters and notes both the battle
 * clock and the real clock. The gauge time, attacks and skills added after that are read back by
 * make_log_line.
 */
#include "game/roster/monsters/monster_boss_phase_log.h"

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"

namespace ns_unit::monster {

namespace {

// Indexed by the value of end_reason, so the order here must match that enum.
constexpr std::string_view END_REASON_NAMES[] = {"NONE", "PHASE_CHANGE", "DEAD", "BATTLE_END"};

}  // namespace

void monster_boss_phase_log::phase_start(phase_info in_info, float in_clock) {
    // Must run before the reset below, since the old phase's line is built from the fields that
    // the reset clears.
    phase_end(end_reason::BATTLE_END, in_clock);
    *this = {};
    info_ = std::move(in_info);
    is_open_ = true;
    clock_start_ = in_clock;
    real_start_ = clocks::real_time();
}

void monster_boss_phase_log::phase_end(end_reason in_reason, float in_clock) {
    // The exchange comes first, so the phase closes even when debug lines are not written, and a
    // second call logs nothing.
    if (std::exchange(is_open_, false) && logger::is_written(log_level::DEBUG))
        log_debug("monster_boss_chapter", "{0}", make_log_line(in_reason, in_clock));
}

void monster_boss_phase_log::count_skill() {
    // The post-increment lets only the first skill store the gauge time; later ones just raise the
    // count.
    if (skill_count_++ == 0) time_gauge_first_skill_ = time_gauge_;
}

std::string monster_boss_phase_log::make_log_line(end_reason in_reason, float in_clock) const {
    // With a cooldown of 8 the criteria is 12 s: a gauge time of 11.5 gives SHORT, and 12 gives
    // OK. A cooldown of 0 gives no criteria, and the verdict is left out of the line.
    const float criteria_sec = info_.cooldown * CRITERIA_COOLDOWN_MUL;
    const std::string first_skill =
        skill_count_ == 0 ? "none" : format_text("gauge {0}s", decimal_text(time_gauge_first_skill_, 2));
    const std::string_view verdict = time_gauge_ >= criteria_sec ? "OK" : "SHORT";
    const std::string criteria = criteria_sec <= 0
                                     ? "criteria none(no active)"
                                     : format_text("criteria cool x{0} = {1}s -> {2}", CRITERIA_COOLDOWN_MUL,
                                                   decimal_text(criteria_sec, 1), verdict);
    return format_text("[BOSS PHASE LOG] ch{0} {1} P{2} (class {3}, {4} cool {5}) end={6}", info_.chapter,
                       info_.unit_name, info_.phase, info_.class_id,
                       info_.ma_id.empty() ? "no active" : info_.ma_id, decimal_text(info_.cooldown, 1),
                       END_REASON_NAMES[static_cast<int>(in_reason)]) +
           format_text(" | gauge {0}s / clock {1}s / real {2}s", decimal_text(time_gauge_, 2),
                       decimal_text(in_clock - clock_start_, 2),
                       decimal_text(static_cast<float>(clocks::real_time() - real_start_), 2)) +
           format_text(" | skill {0} (first @ {1}) / attack {2} | {3}", skill_count_, first_skill,
                       attack_count_, criteria);
}

}  // namespace ns_unit::monster

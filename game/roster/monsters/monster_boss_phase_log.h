#pragma once
#include <string>

namespace ns_unit::monster {

// Measures one phase of a chapter boss and logs a summary line, so that a designer can see whether the phase
// lasted long enough for its skill to matter. Times are in seconds.
class monster_boss_phase_log {
  public:
    enum class end_reason : int { NONE, PHASE_CHANGE, DEAD, BATTLE_END };
    static constexpr float CRITERIA_COOLDOWN_MUL = 1.5f;

    struct phase_info {
        int chapter = -1;
        std::string unit_name;
        int phase = 0;
        int class_id = -1;
        std::string ma_id;
        float cooldown = 0;
    };

    void phase_start(phase_info in_info, float in_clock);  // ends an open phase first
    void phase_end(end_reason in_reason, float in_clock);  // does nothing without an open phase
    bool is_open() const { return is_open_; }

    void add_gauge_time(float in_sec) { time_gauge_ += in_sec; }
    void count_attack() { ++attack_count_; }
    void count_skill();
    std::string make_log_line(end_reason in_reason, float in_clock) const;

  private:
    phase_info info_;
    bool is_open_ = false;
    float clock_start_ = 0;
    double real_start_ = 0;
    float time_gauge_ = 0;  // during which the gauge could fill
    float time_gauge_first_skill_ = -1;
    int skill_count_ = 0;
    int attack_count_ = 0;
};

}  // namespace ns_unit::monster

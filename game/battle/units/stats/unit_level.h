#pragma once
#include <cstdint>
#include <optional>

namespace ns_unit {

// A point on an experience curve.
struct unit_level_data {
    int lv = 1;
    int64_t start_exp = 0;  // at which this level starts
    int64_t next_exp = 0;   // at which the next one starts
    int64_t current_exp = 0;

    int64_t next_exp_from_current_lv() const { return next_exp - start_exp; }
    int64_t current_exp_from_current_lv() const { return current_exp - start_exp; }
    int64_t remain_exp() const { return next_exp - current_exp; }
    float progress_ratio() const;
};

// An experience curve: the step from level n to n + 1 costs base + inc * n * (n - 1) / 2. There is no curve
// unless both are at least 1; the results are then empty or -1.
namespace unit_level_mgr {
std::optional<unit_level_data> make_data(int64_t in_base, int64_t in_inc, int64_t in_exp);
std::optional<unit_level_data> make_data_using_lv(int64_t in_base, int64_t in_inc, int in_lv);
int get_level(int64_t in_base, int64_t in_inc, int64_t in_exp);
int64_t get_exp(int64_t in_base, int64_t in_inc, int in_lv);  // at which the level starts
}  // namespace unit_level_mgr

// A unit's experience on a curve with a level cap.
class unit_level_info {
  public:
    unit_level_info(int64_t in_exp_base, int64_t in_exp_inc, int in_lv_max)
        : exp_base_(in_exp_base), exp_inc_(in_exp_inc), lv_max_(in_lv_max) {}

    int64_t exp() const { return exp_; }
    int64_t prev_exp() const { return prev_exp_; }  // before the last change
    void set_exp(int64_t in_exp);                   // ignores a negative value; capped at the start of lv_max
    void reset_prev_exp() { prev_exp_ = exp_; }
    int lv_max() const { return lv_max_; }
    bool check_exception();  // applies the cap; true when that lowered the experience

    int lv() const;
    int prev_lv() const;
    bool did_level_up() const;
    bool is_lv_max() const { return lv() >= lv_max_; }
    std::optional<unit_level_data> level_data() const;

  private:
    int64_t exp_base_;
    int64_t exp_inc_;
    int64_t exp_ = 0;
    int64_t prev_exp_ = 0;
    int lv_max_;
};

// A level-up offer.
struct unit_level_up_data {
    int type = -1;
    int index = -1;
    int lv = -1;
    int lv_max = -1;
    int star = -1;
    float cost = 0;

    bool is_lv_max() const { return lv >= lv_max; }
};

}  // namespace ns_unit

/*
 * Does the arithmetic on live HP, its maximum and the shield. Changes to HP go through set_hp,
 * which also records the previous value, while the resets set both alike so that no change shows.
 * Shield changes go through set_shield, which maintains the shield's maximum. Amounts are checked
 * and limited before they reach these setters.
 */
#include "game/battle/units/stats/unit_play_stat.h"

#include "engine/base/archive.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {

// A unit without a maximum counts as full.
bool unit_play_stat::is_hp_max() const { return hp_max_.IsZeroOrBelow() || hp_ >= hp_max_; }

void unit_play_stat::set_hp(BBNumber in_value) {
    hp_prev_ = hp_;
    // Rounding up keeps a fraction alive: 10 HP less 9.5 leaves 0.5, stored as 1.
    hp_ = BBNumber::Ceiling(in_value);
}

void unit_play_stat::set_hp_max(BBNumber in_value) { hp_max_ = BBNumber::Ceiling(in_value); }

void unit_play_stat::clone(const unit_play_stat& in_source) {
    *this = in_source;
    // The assignment above has copied the shield as well, so it must be cleared afterwards.
    reset_shield();
}

void unit_play_stat::reset() {
    reset_hp(hp_max_, hp_max_);
    reset_shield();
}

void unit_play_stat::reset_hp(BBNumber in_value) {
    const BBNumber full = in_value < unit_enum::HP_MIN ? hp_max_ : in_value;
    reset_hp(full, full);
}

void unit_play_stat::reset_hp(BBNumber in_value, BBNumber in_value_max) {
    hp_ = hp_prev_ = BBNumber::Ceiling(in_value);
    set_hp_max(in_value_max);
}

void unit_play_stat::reset_shield() { shield_ = shield_max_ = BBNumber::Zero; }

// At full HP this still returns true, and the previous HP becomes equal to the current one.
bool unit_play_stat::add_hp(BBNumber in_value) {
    if (in_value.IsZeroOrBelow()) return false;
    set_hp(BBNumber::Min(hp_ + in_value, hp_max_));
    return true;
}

// The ratio refers to the maximum, not the current HP: 0.25 of 200 heals 50.
bool unit_play_stat::add_hp_ratio(BBNumber in_ratio) { return add_hp(hp_max_ * in_ratio); }

bool unit_play_stat::sub_hp(BBNumber in_value) {
    if (in_value.IsZeroOrBelow()) return false;
    set_hp(BBNumber::Max(hp_ - in_value, BBNumber::Zero));
    return true;
}

bool unit_play_stat::sub_hp_ratio(BBNumber in_ratio) { return sub_hp(hp_max_ * in_ratio); }

bool unit_play_stat::add_hp_max(BBNumber in_value) {
    if (in_value.IsZeroOrBelow()) return false;
    set_hp_max(hp_max_ + in_value);
    return true;
}

bool unit_play_stat::mul_hp_max(BBNumber in_ratio) {
    if (in_ratio < BBNumber::Zero) return false;
    limit_hp_to_max(hp_max_ * in_ratio);
    return true;
}

bool unit_play_stat::sub_hp_max(BBNumber in_value) {
    if (in_value.IsZeroOrBelow()) return false;
    limit_hp_to_max(BBNumber::Max(hp_max_ - in_value, BBNumber::Zero));
    return true;
}

bool unit_play_stat::add_shield(BBNumber in_value) {
    if (in_value.IsZeroOrBelow()) return false;
    // Without an HP maximum there is nothing to derive a cap from, so the shield grows freely.
    if (hp_max_.IsZeroOrBelow()) {
        set_shield(shield_ + in_value);
        return true;
    }
    const BBNumber cap = hp_max_ * unit_enum::SHIELD_CAP_HP_MAX_RATIO;
    if (shield_ >= cap) return false;
    // The cap can be passed by rounding: half of 101 is 50.5, stored as 51, and the next call then
    // returns false.
    set_shield(BBNumber::Min(shield_ + in_value, cap));
    return true;
}

bool unit_play_stat::sub_shield(BBNumber in_value) {
    if (in_value.IsZeroOrBelow() || !is_shield_exist()) return false;
    set_shield(shield_ - in_value);
    return true;
}

// A shield that is used up exactly keeps its maximum; one that is overdrawn loses it.
void unit_play_stat::set_shield(BBNumber in_value) {
    // Rounding comes before the sign test, so an overdraw of 0.5 becomes 0 and still counts as
    // used up exactly.
    shield_ = BBNumber::Ceiling(in_value);
    if (shield_ < BBNumber::Zero) reset_shield();
    shield_max_ = BBNumber::Max(shield_max_, shield_);
}

void unit_play_stat::limit_hp_to_max(BBNumber in_hp_max) {
    set_hp_max(in_hp_max);
    // HP within the new maximum is not written again, which leaves the previous HP intact.
    if (hp_ > hp_max_) set_hp(hp_max_);
}

// Unlike clone, this carries the shield and its maximum along.
void unit_play_stat::fields(archive& a) {
    a("hp_", hp_);
    a("hp_prev_", hp_prev_);
    a("hp_max_", hp_max_);
    a("shield_", shield_);
    a("shield_max_", shield_max_);
}

}  // namespace ns_unit

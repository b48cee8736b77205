#pragma once
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {

// A unit's live HP and shield. Every value is rounded up to a whole number when it is stored. This is only
// the arithmetic: in battle, change HP and shield through the unit, which adds the rules and the events.
// The operations return false for an amount that is not above zero.
class unit_play_stat {
  public:
    BBNumber hp() const { return hp_; }
    BBNumber hp_prev() const { return hp_prev_; }  // before the last change, for the gauge
    BBNumber hp_max() const { return hp_max_; }
    BBNumber shield() const { return shield_; }
    BBNumber shield_max() const { return shield_max_; }  // the largest since the shield was last cleared
    bool is_hp_max() const;
    bool is_shield_exist() const { return !shield_.IsZeroOrBelow(); }

    void set_hp(BBNumber in_value);               // not clamped
    void set_hp_max(BBNumber in_value);           // leaves the HP as it is
    void clone(const unit_play_stat& in_source);  // copies the HP values; a shield is never carried over
    void reset();                                 // full HP, no shield
    void reset_hp(BBNumber in_value);             // HP and its maximum; below HP_MIN it refills instead
    void reset_hp(BBNumber in_value, BBNumber in_value_max);
    void reset_shield();

    bool add_hp(BBNumber in_value);
    bool add_hp_ratio(BBNumber in_ratio);  // of HP max
    bool sub_hp(BBNumber in_value);
    bool sub_hp_ratio(BBNumber in_ratio);
    bool add_hp_max(BBNumber in_value);
    bool mul_hp_max(BBNumber in_ratio);  // accepts 0
    bool sub_hp_max(BBNumber in_value);
    bool add_shield(BBNumber in_value);  // up to half of HP max; false when it is there already
    bool sub_shield(BBNumber in_value);

    void fields(archive& a);  // for a soldier's run backup

  private:
    void set_shield(BBNumber in_value);
    void limit_hp_to_max(BBNumber in_hp_max);  // sets the maximum and cuts the HP down to it

    BBNumber hp_, hp_prev_, hp_max_, shield_, shield_max_;
};

}  // namespace ns_unit

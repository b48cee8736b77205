#pragma once
#include "game/app/state_helper.h"

// The ten states of a unit's brain; docs/battle_units.md has the transitions. A state that waits for an
// animation also has a time limit, so a scene object that never reports back cannot stall the battle.
namespace ns_unit {

class unit;

// Counts the scaled seconds spent in a state.
class state_timer {
  public:
    void restart() { *this = {}; }
    bool passes(float in_limit_sec, float in_time_elapsed);  // true once, when the limit is reached

  private:
    float time_ = 0;
    bool is_time_up_ = false;
};

// Outside a fight: nothing runs.
class state_idle : public state<unit> {};

// The basic state of a unit that never attacks by itself, such as the hero: only its countdowns run.
class state_idle_cooltime : public state<unit> {
  public:
    void execute(unit& s, float in_time_elapsed) override;
};

// The basic state of an attacker: waits for the attack interval, then looks for a target.
class state_ready : public state<unit> {
  public:
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;
};

// Wants to attack, and waits until no other action plays.
class state_attack : public state<unit> {
  public:
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;
};

// Plays the attack, holding the action pause. The next interval starts when it is over.
class state_attack_ing : public state<unit> {
  public:
    static constexpr float MAX_DURATION = 5;  // seconds
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;
    void exit(unit& s) override;

  private:
    state_timer timer_;
};

// Flinches after a hit.
class state_hurt : public state<unit> {
  public:
    static constexpr float TIME_MAX = 0.5f;  // seconds
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;
    void exit(unit& s) override;

  private:
    state_timer timer_;
};

// Loses its attack interval; only its buffs keep running.
class state_stun : public state<unit> {
  public:
    static constexpr float TIME_CHECK_EXCEPTION_TOTAL = 1;  // seconds between checks whether the stun is over
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;
    void exit(unit& s) override;

  private:
    state_timer timer_;
};

// A monster's entrance, during which it cannot be hit. Other kinds pass straight through.
class state_appear : public state<unit> {
  public:
    static constexpr float TIME_MAX = 0.2f;  // seconds
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;

  private:
    state_timer timer_;
};

// Plays the death animation.
class state_dead_ani : public state<unit> {
  public:
    static constexpr float MAX_DURATION = 5;  // seconds
    void enter(unit& s) override;
    void execute(unit& s, float in_time_elapsed) override;

  private:
    state_timer timer_;
};

// Drops its buffs and countdowns and reports the death to the battle.
class state_dead : public state<unit> {
  public:
    void enter(unit& s) override;
};

}  // namespace ns_unit

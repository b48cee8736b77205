#pragma once
#include "game/tutorial/scripts/tuto_type_abstract.h"

namespace ns_unit {
class unit;
}
namespace ns_unit_obj {
class unit_obj;
}

namespace ns_tutorial {

// The base of the three scenes around each chapter boss. Without a boss the dialogue still runs.
class tuto_boss : public tuto_type_abstract {
  protected:
    static constexpr float START_SEC = 0.5f;

    using tuto_type_abstract::tuto_type_abstract;

    static ns_unit::unit* unit_boss();
    static ns_unit_obj::unit_obj* unit_obj_boss();
    static bool show_boss();         // fades it in
    static void hide_boss();         // makes it fall, unless it has
    static void show_boss_beaten();  // out of breath, until it falls
    static void do_action_start();
    static void do_action_end();
    static void play_voice_boss_appear();
    static void play_voice_boss_talk(int in_no);
};

// When the party meets the boss. Its end starts the battle.
class tuto_boss_enter : public tuto_boss {
  public:
    void end(bool in_is_skip) override;

  protected:
    using tuto_boss::tuto_boss;
    void add_start_enter(float in_shake_power = 1);
};

// When the boss enters its second phase.
class tuto_boss_ing : public tuto_boss {
  public:
    void end(bool in_is_skip) override;

  protected:
    // Before the camera leaves the boss, or the screen flickers if the lines are tapped away at once.
    static constexpr float ZOOM_HOLD_SEC = 0.5f;

    explicit tuto_boss_ing(index in_index);  // adds the first step
    virtual bool is_zoom_enable() const { return true; }
};

// When the boss is beaten. Its end releases the stage clear.
class tuto_boss_clear : public tuto_boss {
  public:
    void end(bool in_is_skip) override;

  protected:
    static constexpr float DURATION_HIDE = 1.5f;

    tuto_boss_clear(index in_index, float in_start_sec);  // adds the first step
};

}  // namespace ns_tutorial

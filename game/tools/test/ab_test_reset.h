#pragma once
#include "game/device/ab_mgr.h"

// Lets a developer replay the two A/B-tested sequences. No button calls these in a shipped build.
namespace ns_test::manage::etc {

struct item_intro_ab {
    static int reset_record();  // returns how many finished tutorials were forgotten
    static bool do_enter_intro(ns_ab::ab_enum::arm in_arm);
};

struct item_tuto_ab {
    static constexpr int STAGE_TUTO = 1;
    static int reset_record();  // the same; also takes the player back to the first stage
    static bool do_enter_stage();
};

}  // namespace ns_test::manage::etc

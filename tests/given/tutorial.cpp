#include <set>

#include "engine/host/live_path.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/device/ab_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "tests/given/given.h"

using ns_tutorial::tutorial_info_mgr;
using ns_tutorial::tutorial_mgr;

// tutorials_off: no tutorial or story starts, not even a boss scene, until the next restart
GIVEN(tutorials_off) {
    tutorial_mgr::instance().set_enabled(false);
    return true;
}

// tutorials_done: the same, and all of them are recorded as finished
GIVEN(tutorials_done) {
    for (int i = 0; i < static_cast<int>(tutorial_mgr::index::END); ++i)
        tutorial_info_mgr::instance().push_data(static_cast<tutorial_mgr::index>(i));
    return given("tutorials_off") && given("notice_board seen");
}

// tutorials_on [INDEX...]: undoes tutorials_off, and marks these sequences as not yet seen
GIVEN(tutorials_on) {
    tutorial_mgr::instance().set_enabled(true);
    for (int i = 0; i < in_words.count(); ++i)
        tutorial_info_mgr::instance().remove_data(static_cast<tutorial_mgr::index>(in_words.integer(i)));
    return true;
}

// ab_arm A|B: the player's arm in both tests, that of the shop lessons and that of the intro battle
GIVEN(ab_arm) {
    const auto arm = in_words.is_first_of(0, "A", "B") ? ns_ab::ab_enum::arm::A : ns_ab::ab_enum::arm::B;
    game_info_mgr::instance().set_ab_arm(static_cast<int>(arm));
    game_info_mgr::instance().set_ab_arm_intro(static_cast<int>(arm));
    return true;
}

namespace {
std::set<std::pair<tutorial_mgr::index, int>> marked_steps;  // outlives restarts
}

// tutorial_marks: changes nothing in the game. It adds the node "new_sequence" or "new_step" when this is the
// first look at the sequence or the step that plays, also across restarts.
GIVEN(tutorial_marks) {
    const auto& tutorials = tutorial_mgr::instance();
    for (const auto& [name, step] : {std::pair{"new_sequence", -1}, {"new_step", tutorials.current_step()}}) {
        if (node* old = live_path::first(name)) old->destroy();
        if (tutorials.is_playing_anything() && marked_steps.emplace(tutorials.current_index(), step).second)
            scenes::root().add_child(name);
    }
    return true;
}

// tutorial_marked INDEX [STEP]: fails unless tutorial_marks has seen that sequence, or that step of it
GIVEN(tutorial_marked) {
    return marked_steps.contains({static_cast<tutorial_mgr::index>(in_words.integer(0)),
                                  in_words.count() > 1 ? in_words.integer(1) : -1});
}

// granted_once INDEX: fails unless the soldier is owned, without the pieces that a second copy would add
GIVEN(granted_once) {
    const auto* soldier = ns_unit::soldier::soldier_info_mgr_my::instance().get_item(in_words.integer(0));
    return soldier && soldier->is_alive() && soldier->count() == 0;
}

/*
 * Forgets the saved tutorials behind two A/B-tested sequences, and enters the scene or stage that
 * plays them. Both resets go through one helper, which removes a fixed list of tutorials and adds
 * up the results. Entering does not call the reset, so a replay takes the reset first and the
 * entry second.
 */
#include "game/tools/test/ab_test_reset.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/tools/edit_record.h"
#include "game/tutorial/tutorial_info_mgr.h"

namespace ns_test::manage::etc {

namespace {

using enum ns_tutorial::tutorial_enum::index;

int forget_tutorials(std::initializer_list<ns_tutorial::tutorial_enum::index> in_indexes) {
    auto& store = ns_tutorial::tutorial_info_mgr::instance();
    int count = 0;
    for (const auto each : in_indexes) count += store.remove_data(each, false);
    // One save after the loop covers the whole list.
    store.save();
    return count;
}

}  // namespace

int item_intro_ab::reset_record() {
    return forget_tutorials({INTRO_BATTLE_START, INTRO_BATTLE_ING, INTRO_BATTLE_ING_2, INTRO_BATTLE_END,
                             INTRO_START, INTRO_END, INTRO_TITLE});
}

bool item_intro_ab::do_enter_intro(ns_ab::ab_enum::arm in_arm) {
    using scene = ns_scene::scene_enum::index;
    // The scene follows the arm passed in, not the player's own, so either intro can be played.
    const bool has_battle = ns_ab::ab_mgr::is_intro_battle_enable_using_arm(in_arm);
    return ns_scene::scene_mgr::instance().change_scene(has_battle ? scene::INTRO_BATTLE : scene::INTRO);
}

int item_tuto_ab::reset_record() {
    auto& stages = ns_stage::stage_info_mgr::instance();
    stages.reset_first_entry_slot_done();
    // std::min only ever lowers the record: last_stage 12 becomes 1, while 0 stays 0.
    edit_record(stages, [](auto& inout) { inout.last_stage = std::min(inout.last_stage, STAGE_TUTO); });
    return forget_tutorials({SHOP_BUY_EQUIP, EQUIPMENT_ROTATION, EQUIPMENT_COMPOSE, HINT_FOOD, HINT_SHOP_LOCK,
                             HINT_SHOP_REFRESH});
}

bool item_tuto_ab::do_enter_stage() { return ns_stage::util_start::do_start(STAGE_TUTO); }

}  // namespace ns_test::manage::etc

/*
 * Gives every stage test a battle to add soldiers to and short names for the two stage managers.
 * Those managers are shared instances, so tests bring them into a known state through given lines.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "tests/given/given.h"
#include "tests/support/test_battle.h"

// The stage scene's rules between battles, with the shipped tables and without any view.
struct stage_fixture : testing::Test, owner {
    using obj_type = ns_maze::maze_enum::maze_obj_type;

    stage_fixture() {
        // Clears any scripted rolls that an earlier test left behind.
        rng::script({});
        ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::NONE);
    }

    // A refused line stops only this helper, not the calling test.
    static void set_up(std::initializer_list<std::string_view> in_lines) {
        for (std::string_view line : in_lines) ASSERT_TRUE(given(line)) << line;
    }
    void grant(ability_index in_index, float in_ratio) {
        battle.grant(test_battle::team_type::MY_TEAM, in_index, in_ratio);
    }

    test_battle battle;
    ns_stage::stage_info_mgr& run = ns_stage::stage_info_mgr::instance();
    ns_stage::stage_mgr& stages = ns_stage::stage_mgr::instance();
};

#pragma once
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

// A logged-in player on the title screen, where no popup opens by itself.
struct liveops_fixture : testing::Test, embedded_server {
    using goods = ns_goods::goods_enum::goods_type;

    void SetUp() override { ASSERT_TRUE(game.reach_title()); }

    static int owned(goods in_goods) {
        return static_cast<int>(ns_goods::goods_mgr::instance().get_value_infinity(
            ns_reward::reward_enum::type::GOODS, static_cast<int>(in_goods)));
    }

    // Runs a call during which every grant is refused.
    static bool with_failing_grants(const std::function<bool()>& in_call) {
        game_info_mgr::instance().set_is_error(true);
        const bool result = in_call();
        game_info_mgr::instance().set_is_error(false);
        return result;
    }

    launched_game game{server};
};

/*
 * Checks that a sprite lookup gives null until the sprite's atlas has been loaded, and that a load
 * reports whether it worked.
 */
#include <gtest/gtest.h>

#include "game/device/assets/atlas_mgr.h"
#include "game/device/assets/sprite_name_common.h"
#include "tests/world.h"

using ns_atlas::atlas_enum;
using ns_atlas::sprite_name_common;

TEST(pictures, are_available_once_their_atlas_has_loaded) {
    world w;
    auto& atlases = ns_atlas::atlas_mgr::instance();
    EXPECT_EQ(atlases.get_sprite(atlas_enum::type::COMMON, sprite_name_common::GOODS_GOLD), nullptr);
    EXPECT_TRUE(atlases.load(atlas_enum::type::COMMON));
    EXPECT_NE(atlases.get_sprite(atlas_enum::type::COMMON, sprite_name_common::GOODS_GOLD), nullptr);
    EXPECT_EQ(atlases.get_sprite(atlas_enum::type::COMMON, ""), nullptr);
    // The test loads just the common atlas, so a lookup in this one must still fail.
    EXPECT_EQ(atlases.get_sprite(atlas_enum::type::EQUIPMENT, "sword_0_0_0"), nullptr);
    EXPECT_FALSE(atlases.load(atlas_enum::type::END));
}

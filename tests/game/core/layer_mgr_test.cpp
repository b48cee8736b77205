/*
 * Checks that layer names and the renderer's sorting layers agree. Values without a layer give an
 * empty name.
 */
#include "game/core/layer_mgr.h"

#include <gtest/gtest.h>

#include "engine/render/sorting_layers.h"
#include "tests/world.h"

TEST(layer_mgr, names_the_layers_that_the_renderer_sorts_by) {
    using popup_layer = ns_popup::popup_enum::layer;
    world w;
    // The position found must equal the enumeration value, so reordering only one of the two lists
    // fails here.
    for (int i = 0; i < static_cast<int>(layer_enum::index::END); ++i)
        EXPECT_EQ(sorting_layers::find(layer_mgr::get_layer_name(static_cast<layer_enum::index>(i))), i);
    EXPECT_EQ(layer_mgr::get_layer_name(popup_layer::POPUP_TOP), "popup_top");
    EXPECT_EQ(layer_mgr::get_layer_name(static_cast<popup_layer>(12)), "");
    EXPECT_EQ(layer_mgr::get_layer_name(layer_enum::index::END), "");
    EXPECT_EQ(layer_mgr::get_layer_name(layer_enum::index::NONE), "");
}

// Goals: 10,000 jewel boxes open in under 100 ms with one refresh, and with 5,000 jewels owned a frame of the
// scrolling workshop list takes under 1 ms.
#include <benchmark/benchmark.h>

#include "engine/scene/node.h"
#include "engine/ui/scroll_view.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_jewel;

// Two costs of a large jewel store are measured for a logged-in player: granting 10,000 boxes
// through the reward manager, and running frames while the workshop list scrolls. The first
// benchmark calls init() on the store in each iteration, because the count checked at the end must
// come from the last grant alone. The second fills the store before the popup opens and then moves
// the list once per frame.
void opening_10000_jewel_boxes(benchmark::State& state) {
    logged_in_player player({"cleared 4"});
    struct : owner {
    } listener;
    double refreshes = 0;
    listener.on(jewel_mgr::instance().event_refresh, [&](int) { ++refreshes; });
    for (auto _ : state) {
        jewel_info_mgr_my::instance().init();
        ns_reward::reward_data_list granted;
        ns_reward::reward_mgr::instance().take({ns_goods::goods_enum::goods_type::JEWEL_BOX, 10'000}, "bench",
                                               false, granted);
    }
    if (jewel_info_mgr_my::instance().count() != 10'000) state.SkipWithError("some boxes gave nothing");
    // The counter divides the total by the iterations, so a single refresh per grant reads as 1.
    state.counters["refreshes"] = {refreshes, benchmark::Counter::kAvgIterations};
}
BENCHMARK(opening_10000_jewel_boxes)->Unit(benchmark::kMillisecond);

void scrolling_the_workshop_with_5000_jewels(benchmark::State& state) {
    constexpr float SCROLL_PER_FRAME = 0.005f;  // of the whole list: about 30 units
    logged_in_player player({"cleared 4"});
    for (int i = 0; i < 5000; ++i) {
        // The remainder cycles through the tiers, so the 5,000 jewels are spread evenly over them.
        const auto jewel = jewel_mgr::make_jewel_random(static_cast<jewel_tier>(i % jewel_enum::TIER_COUNT));
        jewel_info_mgr_my::instance().add_item_using_reward_index(jewel->index(), 1);
    }
    player.tap_when_ready("btnEquips");
    if (!player.wait_for("jewel")) return state.SkipWithError("the workshop lists no jewel");
    // These two seconds keep the frames right after the popup opens out of the measurement.
    player.w.seconds(2);

    node& page =
        ns_popup::popup_mgr::instance().get_item(ns_popup::popup_enum::index::WORKSHOP_MANAGE)->body();
    scroll_view& list = *page.find_below<scroll_view>();
    float position = 1;
    for (auto _ : state) {
        // The position runs from 1 down towards 0 in steps of 0.005, about 200 frames for a pass,
        // and then starts again at 1. It therefore stays above 0 however many iterations run.
        position = position > SCROLL_PER_FRAME ? position - SCROLL_PER_FRAME : 1;
        list.set_position_y(position);
        player.w.frame();
    }
}
BENCHMARK(scrolling_the_workshop_with_5000_jewels)->Unit(benchmark::kMicrosecond);

}  // namespace

#include "game/commerce/shops/shop_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "tests/given/given.h"

using namespace ns_pick;

// summons N: N more soldiers were drawn, and what that unlocked is not announced
GIVEN(summons) {
    const bool did_add =
        pick_info_mgr::instance().add_pick_count(pick_enum::main_type::SOLDIER, in_words.integer(0));
    ns_popup::popup_reserve_mgr::instance().reset();
    return did_add;
}

// draw_page: opens the shop on its draw page
GIVEN(draw_page) { return ns_shop::shop_mgr::instance().show_shop_page(ns_shop::shop_enum::page_type::PICK); }

// reveal soldiers|jewels INDEX...: shows the reveal of exactly these results, and grants nothing
GIVEN(reveal) {
    using type = ns_reward::reward_enum::type;
    const bool is_jewel = in_words.is_first_of(0, "jewels", "soldiers");
    pick_draw draw{{is_jewel ? pick_enum::index::JEWEL_NORMAL : pick_enum::index::SOLDIER_NORMAL,
                    pick_enum::count_type::COUNT_1},
                   {}};
    for (int i = 1; i < in_words.count(); ++i)
        draw.results.add_item({is_jewel ? type::JEWEL : type::SOLDIER, in_words.integer(i), 1});
    return pick_mgr::instance().check_reward_list_exception_soldier_alive(draw.results) &&
           pick_mgr::instance().show_pick_ani(draw);
}
// focus_soldiers INDEX... [auto]: presents these soldiers one after another
GIVEN(focus_soldiers) {
    std::vector<const pick_mgr::soldier_data*> rows;
    const bool is_auto = in_words.has("auto");
    for (int i = 0; i < in_words.count() - is_auto; ++i) {
        if (const auto* row = ns_unit::soldier::soldier_mgr::instance().get_data(in_words.integer(i)))
            rows.push_back(row);
    }
    return pick_mgr::instance().show_focus_soldier(rows, is_auto);
}

// draw_question PAGE [ad INDEX]: asks how many to draw there, or whether to watch that ad for one draw
GIVEN(draw_question) {
    const auto page = static_cast<pick_enum::index>(in_words.integer(0));
    const int ad = in_words.integer("ad", -1);
    auto& draws = pick_mgr::instance();
    return ad < 0 ? draws.show_select_amount_popup(page)
                  : draws.show_pick_ad_confirm_popup(page, static_cast<ns_ad::ad_enum::index>(ad), 1);
}

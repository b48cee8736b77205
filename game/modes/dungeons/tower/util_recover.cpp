/*
 * Keeps the tower's used-up soldiers and the recovery that frees them. The shared state is the
 * disabled list in dungeon_vell_info_mgr: finished tries add to it, and a recovery clears it. Free
 * and paid recoveries both run through do_recover and differ only in the payment callback they
 * hand it. Asking for an ad recovers nothing by itself.
 */
#include "game/modes/dungeons/tower/util_recover.h"

#include "game/commerce/ads/ad_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/party_preset_enum.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_dungeon_vell::util_recover {

namespace {

bool is_recover_ad_enable() {
    return ns_ad::ad_mgr::instance().get_count_remain(dungeon_vell_enum::RECOVER_AD_INDEX) > 0;
}

// The payment and the recovery reach the disk together.
bool do_recover(const std::function<bool()>& in_pay) {
    // Set inside the callback and read after it, so this relies on write_together running the
    // callback before it returns.
    bool is_paid = false;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        is_paid = in_pay();
        // A refused payment leaves before any progress is touched.
        if (!is_paid) return;
        auto& progress = dungeon_vell_info_mgr::instance();
        progress.clear_soldier_disable();
        // The coins are worked out before the count below goes up, so a shop level that follows
        // the count cannot change this payout.
        progress.set_coin(progress.coin() + calc_recover_coin());
        progress.set_recover_count(progress.recover_count() + 1);
        progress.reset_use_shop(true);
    });
    if (!is_paid) return false;

    auto& tower = dungeon_vell_mgr::instance();
    // Raised only after the write, so listeners read the recovered state.
    tower.event_recover_refresh.raise();
    tower.event_shop_gauge_refresh.raise();
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("RECOVER_SUCC_NOTI"));
    return true;
}

}  // namespace

void do_disable_party(const std::vector<int>& in_soldiers) {
    // Nothing is filtered here, so the caller has to strip empty slots first, as do_result does.
    for (const int soldier : in_soldiers) dungeon_vell_info_mgr::instance().add_soldier_disable(soldier);
    dungeon_vell_mgr::instance().event_recover_refresh.raise();
}

bool remove_disabled_from_party() {
    constexpr int PRESET = ns_party_preset::party_preset_enum::PRESET_DUNGEON_VELL;
    bool did_remove = false;
    for (const int soldier : dungeon_vell_info_mgr::instance().soldier_disable_list()) {
        // A negative slot means the soldier is not in this lineup. Equipping -1 empties the slot,
        // and |= still runs equip_set after an earlier success.
        if (const int slot = ns_party::party_info_mgr_my::instance().get_slot(PRESET, soldier); slot >= 0)
            did_remove |= ns_party::party_mgr::instance().equip_set(PRESET, slot, -1);
    }
    return did_remove;
}

bool is_recover_needed() { return !dungeon_vell_info_mgr::instance().soldier_disable_list().empty(); }

bool is_recover_free_enable() { return !dungeon_vell_info_mgr::instance().did_recover_free(); }

dungeon_vell_enum::recover_type recover_type() {
    using enum dungeon_vell_enum::recover_type;
    // Free wins over everything. The ad is offered only when the goods fall short and a view
    // remains; with neither, the answer is GOODS even though it cannot be paid.
    if (is_recover_free_enable()) return FREE;
    const bool can_pay = ns_goods::goods_mgr::instance().has_goods(make_recover_cost(), false);
    return !can_pay && is_recover_ad_enable() ? AD : GOODS;
}

ns_reward::reward_data make_recover_cost() {
    return {dungeon_vell_enum::RECOVER_GOODS_TYPE, dungeon_vell_enum::RECOVER_GOODS_COST};
}

int calc_recover_coin() {
    // At SHOP_LEVEL_MIN this is 0 and only the base is paid; two levels above it, the base plus
    // twice RECOVER_COIN_ADD.
    const int levels_gained =
        dungeon_vell_info_mgr::instance().shop_level() - dungeon_vell_enum::SHOP_LEVEL_MIN;
    return dungeon_vell_enum::RECOVER_COIN_BASE + dungeon_vell_enum::RECOVER_COIN_ADD * levels_gained;
}

bool do_recover_free(bool in_need_notice) {
    if (!is_recover_free_enable() || !is_recover_needed()) return in_need_notice && ns_notice::refuse();
    return do_recover([] {
        // Marked inside the same write as the recovery, so the free use and its effect are stored
        // together.
        dungeon_vell_info_mgr::instance().set_did_recover_free(true);
        return true;
    });
}

bool do_recover_goods(bool in_need_notice) {
    if (!is_recover_needed()) return in_need_notice && ns_notice::refuse();
    // The affordability check is left to sub_goods, whose false cancels the whole recovery.
    return do_recover([in_need_notice] {
        return ns_goods::goods_mgr::instance().sub_goods(make_recover_cost(), "dungeon_vell_recover",
                                                         in_need_notice);
    });
}

bool show_recover_ad() {
    if (!is_recover_ad_enable()) return ns_notice::refuse();
    return ns_ad::ad_mgr::instance().check_show_ad(dungeon_vell_enum::RECOVER_AD_INDEX, -1, -1, false);
}

}  // namespace ns_dungeon_vell::util_recover

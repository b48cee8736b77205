/*
 * Spends a fixed number of pieces to give a piece-only record its starting level, which is what
 * makes the soldier owned. do_unlock refuses, pays, sets the level, then saves and refreshes;
 * is_enable_unlock tests the same conditions without paying.
 */
#include "game/roster/soldiers/growth/util_unlock.h"

#include <algorithm>

#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_unit::soldier::util_unlock {

namespace {

constexpr int PIECES_FOR_UNLOCK = ns_formula::formula_mgr::soldier_stone_for_unlock();

}  // namespace

bool do_unlock(int in_index) {
    auto& store = soldier_info_mgr_my::instance();
    soldier_info* info = store.get_item(in_index);
    if (info && !info->is_valid()) return growth_action::refuse();
    if (info && info->is_alive()) return growth_action::refuse("HAVE_ALREADY");
    // The last check is also the payment, so nothing after it may refuse. A soldier without a
    // record gets past the two checks above and is refused here; once this succeeds, info is not
    // null.
    if (!store.sub_count(in_index, PIECES_FOR_UNLOCK)) return growth_action::refuse("SOLDIER_PIECE_SHORTAGE");
    info->set_lv(util_levelup::find_lv_start());
    // sub_count has already saved the lower count; this saves the level.
    store.save();

    ns_save_data::save_data_mgr::instance().save_auto();
    soldier_mgr::instance().refresh_global_buff();
    soldier_mgr::instance().refresh_soldier(in_index);
    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::SOLDIER_DETAIL);
    growth_action::show_notice("TAKE_COMPLETE");
    return true;
}

bool is_enable_unlock(int in_index) {
    auto* info = soldier_info_mgr_my::instance().get_item(in_index);
    return info && info->is_valid() && !info->is_alive() && info->count() >= PIECES_FOR_UNLOCK;
}

bool is_enable_unlock_any() {
    return std::ranges::any_of(soldier_info_mgr_my::instance().index_list(), is_enable_unlock);
}

}  // namespace ns_unit::soldier::util_unlock

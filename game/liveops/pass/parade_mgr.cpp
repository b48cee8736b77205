/*
 * Decides whether a row of the pass can be claimed, and carries the claim out. do_buy runs
 * check_buy_enable, then either grants the row at once through do_buy_real or hands a DIA purchase
 * the track and index of the row. Which rows are claimed is kept in parade_info_mgr_stage: the
 * check and the grant both read it, and do_buy_real records the new claim there. A track other
 * than STAGE has no row, no texts and no open progress, so its claims end at the first check.
 */
#include "game/liveops/pass/parade_mgr.h"

#include "engine/base/format_text.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/pass/parade_info_mgr_stage.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_parade::parade_mgr)

namespace ns_parade {

namespace {

// The same text is the detail of a DIA purchase and the reason of a direct claim, whichever way
// the row is paid.
std::string str_buy_reason(const parade_data& in_row) {
    return format_text("parade_buy_{0}_{1}", in_row.type, in_row.index);
}

bool has_ability_reward(const parade_data& in_row) {
    return std::ranges::any_of(in_row.reward_data_list().items(), [](const ns_reward::reward_data& reward) {
        return reward.type() == ns_reward::reward_enum::type::ABILITY;
    });
}

}  // namespace

const parade_data* parade_mgr::get_data(type in_type, int in_index) const {
    return in_type == type::STAGE ? local_data_stage::instance().get_data_using_list_index(in_index)
                                  : nullptr;
}

pass_progress parade_mgr::progress(type in_type) const {
    // Only the flag is set. value_current keeps its default of -1, so a row with a target of 0 or
    // more is refused at the last check even when the flag is true.
    return {.is_show_enable = in_type == type::STAGE && ns_iap::iap_info_mgr::instance().has_ad_free()};
}

ns_ad::ad_enum::index parade_mgr::get_ad_index(type in_type) {
    return in_type == type::STAGE ? ns_ad::ad_enum::index::PARADE_STAGE : ns_ad::ad_enum::index::NONE;
}

std::string parade_mgr::str_title(type in_type) {
    return in_type == type::STAGE ? lang_mgr::instance().get_text("PARADE_STAGE") : std::string();
}
std::string parade_mgr::str_desc(type in_type) {
    return in_type == type::STAGE ? lang_mgr::instance().get_text("PASS_STAGE_DESC") : std::string();
}
std::string parade_mgr::str_target_title(type in_type) {
    return in_type == type::STAGE ? lang_mgr::instance().get_text("PASS_STAGE_TARGET") : std::string();
}
std::string parade_mgr::str_value_current(type in_type) const {
    return in_type == type::STAGE ? str_num(progress(in_type).value_current) : std::string();
}

bool parade_mgr::check_buy_enable(type in_type, int in_index, pass_progress in_progress,
                                  bool in_need_notice) const {
    const auto& texts = lang_mgr::instance();
    // Returns false in both modes, so each check below can end the method in one statement; the
    // flag only decides whether the player sees why.
    const auto refuse = [&](std::string_view in_text) {
        if (in_need_notice) ns_notice::notice_mgr::instance().show_error_notice_using_str(in_text);
        return false;
    };
    const auto& claims = parade_info_mgr_stage::instance();
    const parade_data* row = get_data(in_type, in_index);
    // Comes first because the later checks read the row, which is null for an unknown index or
    // another track.
    if (!in_progress.is_show_enable || !row || !row->is_valid()) return refuse(texts.get_text("ERROR_NONE"));
    if (claims.is_lock(in_index)) return refuse(texts.get_text("IAP_BUY_ERROR_PREV"));
    if (claims.did_receive_reward(in_index)) return refuse(texts.get_text("BUY_ERROR_ALREADY"));
    // With a target of 30 and a current value of 12, the notice shows the description and, below
    // it, (12/30).
    if (in_progress.value_current < row->target) {
        return refuse(
            format_text("{0}\n({1}/{2})", str_desc(in_type), in_progress.value_current, row->target));
    }
    return true;
}

bool parade_mgr::is_buy_enable_any(type in_type) const {
    // Notices are off, since this tries row after row and most refusals along the way are of no
    // interest to the player.
    return std::ranges::any_of(local_data_stage::instance().index_list(), [&](int index) {
        return check_buy_enable(in_type, index, progress(in_type), false);
    });
}

bool parade_mgr::do_buy(type in_type, int in_index) {
    if (!check_buy_enable(in_type, in_index, progress(in_type), true)) return false;
    // Dereferenced without a test because check_buy_enable has just refused a null row.
    const parade_data& row = *get_data(in_type, in_index);
    if (!row.is_cost_dia()) return do_buy_real(row, false);
    // The type and index go along because they are what get_data needs to find the row again.
    return ns_iap::iap_connect_mgr::instance().purchase_using_dia({.product_id = row.dia_product_id,
                                                                   .detail = str_buy_reason(row),
                                                                   .parade_type = in_type,
                                                                   .parade_index = in_index},
                                                                  false);
}

bool parade_mgr::do_buy_real(const parade_data& in_row, bool in_is_msg_box) {
    auto& claims = parade_info_mgr_stage::instance();
    // Handed to claim() for a row without a DIA cost, and called directly further down for one
    // with it.
    const auto record_claim = [&] { claims.set_receive(in_row.index); };
    // Filled by claim() alone, so it stays empty for a row that costs DIA. The test for an earlier
    // claim is repeated below because this method can be entered without check_buy_enable, and it
    // stands first so that a repeated call doesn't reach claim().
    ns_reward::reward_data_list given;
    // The rewards of a row that costs DIA arrive through its purchase.
    if (claims.did_receive_reward(in_row.index) ||
        (!in_row.is_cost_dia() &&
         !ns_reward::claim(in_row.reward_data_list(), str_buy_reason(in_row), given, record_claim)))
        return ns_notice::refuse();
    // claim() was skipped for this row, so nothing has marked it as received yet.
    if (in_row.is_cost_dia()) record_claim();
    ns_save_data::save_data_mgr::instance().save_auto();
    // Raised after the claim is recorded, so a listener that asks did_receive_reward or is_lock
    // gets the new answer.
    event_refresh.raise(in_row.type);

    if (has_ability_reward(in_row))
        ns_popup::popup_mgr::instance().show_common_popup("@PARADE", "@BUY_NOTICE_BRIEF");
    else
        ns_reward::reward_mgr::instance().show_take_result_popup(given, {.is_from_mailbox = in_is_msg_box});
    return true;
}

}  // namespace ns_parade

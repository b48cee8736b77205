/*
 * Spends two kinds of tickets on grade S soldiers: one lets the player choose the soldier, the
 * other draws at random, several at a time. do_select and do_summon both build their list of picks
 * first and then hand it to use_ticket, which pays, grants and shows the result. Nothing is paid
 * before the picks are complete. A failure inside use_ticket ends the session, while the earlier
 * checks only refuse or show a popup.
 */
#include "game/roster/soldiers/growth/util_select_ticket.h"

#include <algorithm>
#include <climits>

#include "engine/base/format_text.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/payment.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_unit::soldier::util_select_ticket {

namespace {

using ns_pick::pick_enum;
using ns_reward::reward_data;
using ns_reward::reward_data_list;
using reward_type = ns_reward::reward_enum::type;

constexpr goods_type SELECT_TICKET = goods_type::PICK_KEY_SOLDIER_S_SELECT;
constexpr goods_type SUMMON_TICKET = goods_type::PICK_KEY_SOLDIER_S;
constexpr soldier_enum::grade TICKET_GRADE = soldier_enum::grade::S;

// Shows the shortage popup when the player holds too few.
bool check_tickets(goods_type in_ticket, int in_count) {
    if (ns_user::user_info_mgr::instance().has_goods(in_ticket, in_count)) return true;
    ns_goods::goods_mgr::instance().show_shortage_popup(reward_type::GOODS, static_cast<int>(in_ticket), 1);
    return false;
}

// Returns false in every case, so that use_ticket can disconnect and report failure in one
// statement. The step tells the failures apart.
bool end_session(std::string_view in_tag, std::string_view in_step) {
    ns_network::session::instance().disconnect(format_text("{0} {1}", in_tag, in_step));
    return false;
}

void show_picks(const reward_data_list& in_picks, const reward_data_list& in_merged, int in_count) {
    // Captures by value, since the animation may call it after this function has returned and its
    // arguments are gone.
    auto show_result = [in_merged, in_count] {
        ns_pick::pick_mgr::instance().show_result(pick_enum::index::SOLDIER_NORMAL,
                                                  pick_enum::count_type::COUNT_1, in_merged, in_count);
    };
    // The animation gets the single picks, the result the merged list. If no animation starts, the
    // result is shown at once.
    if (!ns_pick::pick_mgr::instance().show_ani_soldier_external(in_picks, show_result)) show_result();
}

bool use_ticket(goods_type in_ticket, const reward_data_list& in_picks, int in_count,
                std::string_view in_tag) {
    const reward_data_list merged = in_picks.merged();
    // Tested before buying, so tickets aren't spent on an empty list.
    if (merged.count() == 0) return end_session(in_tag, "overlap");

    const std::string reason = format_text("{0}{1}", in_tag, in_ticket);
    reward_data_list given;
    // Payment and rewards go through one call, and the summon mileage and the pick total rise by
    // the number of tickets, not by the number of merged rewards.
    const auto bought = ns_goods::buy({in_ticket, in_count}, merged, reason, given, [&] {
        ns_user::user_info_mgr::instance().add_goods(goods_type::MILEAGE_SUMMON, in_count, reason);
        ns_pick::pick_info_mgr::instance().add_pick_count_total(pick_enum::main_type::SOLDIER, in_count);
    });
    if (bought == ns_goods::buy_result::NOT_PAID) return end_session(in_tag, "sub_goods");
    if (bought == ns_goods::buy_result::NOT_GRANTED) return end_session(in_tag, "take");
    show_picks(in_picks, merged, in_count);
    return true;
}

}  // namespace

bool show_popup(goods_type in_ticket) {
    // The order of the tests matters: a wrong ticket type shows nothing, and too few tickets bring
    // up the shortage popup instead of the selection.
    return in_ticket == SELECT_TICKET && check_tickets(in_ticket, 1) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::PICK_KEY_SOLDIER_S_SELECT,
                                                {in_ticket});
}

std::vector<const soldier_data*> make_soldier_list(goods_type in_ticket) {
    if (in_ticket != SELECT_TICKET) return {};
    return local_data::instance().get_enable_data_list(TICKET_GRADE);
}

// Gives the soldier itself if it isn't owned yet and otherwise its pieces, at least 1 even when
// the soul stone count is 0.
std::optional<reward_data> make_reward(goods_type in_ticket, int in_index) {
    auto& soldiers = soldier_mgr::instance();
    auto* row = soldiers.get_data(in_index);
    // Applies the same limits as the list from make_soldier_list, because the index comes from the
    // caller and need not be from that list.
    if (in_ticket != SELECT_TICKET || !row || !row->is_enable || row->grade != TICKET_GRADE)
        return std::nullopt;
    if (!soldier_info_mgr_my::instance().is_alive(in_index))
        return reward_data(reward_type::SOLDIER, in_index, 1);
    return reward_data(reward_type::SOLDIER_PIECE, in_index,
                       std::max(soldiers.get_soul_stone_count(in_index), 1));
}

bool do_select(goods_type in_ticket, int in_index) {
    if (in_ticket == goods_type::NONE || in_index == -1) return growth_action::refuse();
    // The reward is worked out before the tickets are checked, so an invalid choice is refused as
    // such and doesn't bring up the shortage popup.
    const auto reward = make_reward(in_ticket, in_index);
    if (!reward) return growth_action::refuse("SOLDIER_PIECE_SELECT_EMPTY");
    if (!check_tickets(in_ticket, 1)) return false;
    reward_data_list picks;
    picks.add_item(*reward);
    return use_ticket(in_ticket, picks, 1, "select_ticket");
}

bool show_summon_popup(goods_type in_ticket) {
    return in_ticket == SUMMON_TICKET && check_tickets(in_ticket, 1) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SUMMON_TICKET_AMOUNT,
                                                {in_ticket});
}

int get_summon_count_max(goods_type in_ticket) {
    if (in_ticket != SUMMON_TICKET) return 0;
    // Clamped in 64 bits before the cast: a holding of 3000000000 becomes 2147483647 instead of
    // wrapping to a negative count.
    return static_cast<int>(
        std::clamp<int64_t>(ns_user::user_info_mgr::instance().get_goods(in_ticket), 0, INT_MAX));
}

bool do_summon(goods_type in_ticket, int in_count) {
    if (in_ticket != SUMMON_TICKET || in_count < 1) return growth_action::refuse();
    if (!check_tickets(in_ticket, in_count)) return false;

    auto& gacha = ns_pick::pick_mgr::instance();
    reward_data_list picks;
    // All draws come before payment. If one finds no soldier, the whole summon is refused and the
    // tickets stay.
    for (int i = 0; i < in_count; ++i) {
        const int index = gacha.make_random_index_soldier(TICKET_GRADE, pick_enum::index::SOLDIER_NORMAL);
        if (index == -1) return growth_action::refuse("SOLDIER_PIECE_SELECT_EMPTY");
        picks.add_item(reward_data(reward_type::SOLDIER, index, 1), false);
    }
    // The loop adds each draw as a plain soldier without asking whether it is owned. The complete
    // list passes through here once, before use_ticket merges and grants it.
    gacha.check_reward_list_exception_soldier_alive(picks);
    return use_ticket(in_ticket, picks, in_count, "summon_ticket");
}

}  // namespace ns_unit::soldier::util_select_ticket

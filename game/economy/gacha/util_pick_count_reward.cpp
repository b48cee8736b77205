/*
 * Pays a bonus once enough draws have been counted, for the normal soldier page and for each
 * pickup page. take_reward checks the page and the counter, grant_claim builds the bonus and
 * lowers the counter within the claim, and the save, the refresh event and the popups follow when
 * that succeeded. The thresholds and the normal page's bonus come from the formula table, while a
 * pickup page gives its banner's soldier.
 */
#include "game/economy/gacha/util_pick_count_reward.h"

#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_roll.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_pick::util_pick_count_reward {

using ns_reward::reward_data_list;
using ns_reward::reward_enum;
using formula = ns_formula::formula_enum::index;

namespace {

struct claim {
    reward_data_list bonus;
    int draws = 0;  // taken off the counter
};

int constant(formula in_index) { return ns_formula::formula_mgr::instance().get_value_int(in_index); }

// Any value below 1 becomes -1, which means that the bonus is off. Callers have to test for a
// positive threshold before they compare or divide by it.
int threshold(formula in_index) { return constant(in_index) < 1 ? -1 : constant(in_index); }

// The normal page pays for every threshold that was reached, in one claim.
claim make_claim_soldier() {
    // The integer division drops the unfinished part. With a threshold of 50 and 120 draws, times
    // is 2: the bonus is paid twice over, 100 draws come off and 20 stay. is_take_enable must have
    // passed, or the divisor could be -1.
    const int times =
        pick_info_mgr::instance().get_pick_count(pick_enum::main_type::SOLDIER) / get_count_max_soldier();
    claim made{{}, times * get_count_max_soldier()};
    made.bonus.add_item({static_cast<reward_enum::type>(constant(formula::PICK_COUNT_REWARD_TYPE_SOLDIER)),
                         constant(formula::PICK_COUNT_REWARD_INDEX_SOLDIER),
                         int64_t{times} * constant(formula::PICK_COUNT_REWARD_VALUE_SOLDIER)});
    return made;
}

claim make_claim_pickup(pick_enum::index in_page) {
    // Pays a single threshold per claim, unlike the normal page. A counter at twice the threshold
    // needs two claims.
    claim made{{}, get_count_max_pickup_soldier()};
    made.bonus.add_item(
        {reward_enum::type::SOLDIER, pickup_soldier_mgr::instance().get_soldier_index(in_page), 1});
    // Has to run before the claim, because the player may already own the banner's soldier.
    util_roll::convert_duplicates(made.bonus);
    return made;
}

// The counter is only lowered once the bonus is granted, in the same write.
bool grant_claim(pick_enum::index in_page, reward_data_list& out_granted) {
    const bool is_pickup = is_pickup_page(in_page);
    // Built once, before the claim, so the bonus that is granted and the draws that are taken off
    // come from the same reading of the counter.
    const claim wanted = is_pickup ? make_claim_pickup(in_page) : make_claim_soldier();
    const std::string_view reason = is_pickup ? "pick_count_pickup_reward" : "pick_count_reward";
    return ns_reward::claim(wanted.bonus, reason, out_granted, [&] {
        if (is_pickup)
            pick_info_mgr::instance().sub_pick_count_pickup_soldier(in_page, wanted.draws);
        else
            pick_info_mgr::instance().sub_pick_count(pick_enum::main_type::SOLDIER, wanted.draws);
    });
}

}  // namespace

int get_count_max_soldier() { return threshold(formula::PICK_COUNT_MAX_SOLDIER); }

int get_count_max_pickup_soldier() { return threshold(formula::PICK_COUNT_MAX_SOLDIER_PICKUP); }

// Exactly the threshold is enough. Pages other than the pickup pages and the normal soldier page
// have no counter here and give false.
bool is_take_enable(pick_enum::index in_page) {
    const auto& record = pick_info_mgr::instance();
    if (is_pickup_page(in_page))
        return get_count_max_pickup_soldier() > 0 &&
               record.get_pick_count_pickup_soldier(in_page) >= get_count_max_pickup_soldier();
    return in_page == pick_enum::index::SOLDIER_NORMAL && get_count_max_soldier() > 0 &&
           record.get_pick_count(pick_enum::main_type::SOLDIER) >= get_count_max_soldier();
}

bool take_reward(pick_enum::index in_page, notices in_notices) {
    // Without on_failure this gives false and shows no notice, so a caller can try a claim
    // quietly.
    const auto fail = [&](std::string_view in_key) {
        return in_notices.on_failure && ns_notice::refuse(in_key);
    };
    // A pickup bonus that is switched off ends without a notice, even when on_failure is set.
    if (is_pickup_page(in_page) && get_count_max_pickup_soldier() < 1) return false;
    // Every page but the normal one needs a banner entry. This comes before the counter check, so
    // a page without one isn't refused for a shortage of draws.
    if (in_page != pick_enum::index::SOLDIER_NORMAL && !pickup_soldier_mgr::instance().get_item(in_page))
        return fail({});
    if (!is_take_enable(in_page)) return fail("PICK_COUNT_REWARD_SHORTAGE");

    reward_data_list granted;
    // A failed claim leaves through here before the save and the event, and the counter is lowered
    // in the claim's own callback rather than here.
    if (!grant_claim(in_page, granted)) return fail({});
    ns_save_data::save_data_mgr::instance().save_auto();
    pick_mgr::instance().event_refresh.raise(in_page);
    // Shows what was really granted, which can differ from the planned soldier after duplicates
    // were converted.
    ns_reward::reward_mgr::instance().show_take_result_popup(granted);
    if (in_notices.on_success) {
        const auto& lang = lang_mgr::instance();
        ns_popup::popup_mgr::instance().show_common_popup(lang.get_text("PICK"),
                                                          lang.get_text("PICK_EVENT_COUNT_REWARD_TAKE"));
    }
    return true;
}

}  // namespace ns_pick::util_pick_count_reward

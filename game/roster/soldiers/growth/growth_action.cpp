/*
 * Puts one rule in front of the payment calls, that an empty cost list is refused, and shows
 * notices by language key.
 */
#include "game/roster/soldiers/growth/growth_action.h"

#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/payment.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_unit::soldier::growth_action {

bool has_cost(const ns_reward::reward_data_list& in_cost, bool in_show_shortage) {
    // The count is tested first, so an empty list never reaches can_pay, whatever in_show_shortage
    // says.
    return in_cost.count() > 0 && ns_goods::can_pay(in_cost, in_show_shortage);
}

bool sub_cost(const ns_reward::reward_data_list& in_cost, std::string_view in_reason,
              const std::function<void()>& in_grow) {
    return in_cost.count() > 0 && ns_goods::pay(in_cost, in_reason, in_grow);
}

void show_notice(std::string_view in_lang_key) {
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text(in_lang_key));
}

}  // namespace ns_unit::soldier::growth_action

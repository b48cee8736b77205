#include "game/roster/soldiers/growth/growth_action.h"

#include <algorithm>

#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_unit::soldier::growth_action {

ns_reward::reward_data make_goods(ns_goods::goods_enum::goods_type in_goods, BBNumber in_amount) {
    return {ns_reward::reward_enum::type::GOODS, static_cast<int>(in_goods), in_amount};
}

bool has_cost(const ns_reward::reward_data_list& in_cost, bool in_show_shortage) {
    return in_cost.count() > 0 && std::ranges::all_of(in_cost.items(), [&](auto& in_entry) {
               return ns_goods::goods_mgr::instance().has_goods(in_entry, in_show_shortage);
           });
}

bool sub_cost(const ns_reward::reward_data_list& in_cost, std::string_view in_reason) {
    return has_cost(in_cost, true) && std::ranges::all_of(in_cost.items(), [&](auto& in_entry) {
               return ns_goods::goods_mgr::instance().sub_goods(in_entry, true, true, in_reason);
           });
}

bool refuse(std::string_view in_lang_key) {
    ns_notice::notice_mgr::instance().show_error_notice(in_lang_key);
    return false;
}

void show_notice(std::string_view in_lang_key) {
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text(in_lang_key));
}

}  // namespace ns_unit::soldier::growth_action

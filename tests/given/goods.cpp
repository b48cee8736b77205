#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"

using ns_goods::goods_enum;

// goods NAME AMOUNT: the player owns exactly that much, as in `goods RUBY 3000`. DIA is only set on the
// client.
GIVEN(goods) {
    auto goods = goods_enum::goods_type::NONE;
    if (!read_name(in_words.text(0), goods)) return false;
    auto& user = ns_user::user_info_mgr::instance();
    const int amount = in_words.integer(1);
    if (goods == goods_enum::goods_type::DIA)
        user.dia_set(amount);
    else
        user.set_goods(goods, amount, "given");
    return user.get_goods(goods) == amount || user.get_goods_infinity(goods) == amount;
}

// rewards NAME AMOUNT [NAME AMOUNT]...: grants those goods and opens the result popup
GIVEN(rewards) {
    ns_reward::reward_data_list rewards, granted;
    for (int i = 0; i < in_words.count(); i += 2) {
        auto goods = goods_enum::goods_type::NONE;
        if (!read_name(in_words.text(i), goods)) return false;
        rewards.add_item({goods, in_words.integer(i + 1)});
    }
    auto& service = ns_reward::reward_mgr::instance();
    return service.take(rewards, "given", false, granted) && service.show_take_result_popup(granted);
}

// goods_popup overview|key_help: opens the list of all goods, or the message for too few summon keys
GIVEN(goods_popup) {
    auto& goods = ns_goods::goods_mgr::instance();
    if (in_words.has("overview")) return goods.show_overview();
    return in_words.has("key_help") &&
           !goods.has_goods({goods_enum::goods_type::PICK_KEY_SOLDIER, 1'000'000}, true);
}

// Grants: each reward type goes to the store or service that owns it.
#include "game/app/game_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "game/liveops/pass/parade_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_rest.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"

namespace ns_reward {

namespace {

using ns_goods::goods_enum;

// Opens in_count boxes and lists the jewels that came out, not the boxes. A count of 0 or less
// skips the loop and returns false.
bool take_jewel_box(int in_count, reward_data_list& out_given) {
    auto& jewels = ns_jewel::jewel_mgr::instance();
    bool is_any_given = false;
    // The begin and end calls bracket the whole loop, so all boxes form one batch; a return added
    // between them would leave the batch open.
    jewels.batch_begin();
    for (int i = 0; i < in_count; ++i) {
        // A box that yields nothing adds no entry and the loop goes on: 3 boxes with one empty
        // result offer 2 jewels to the list.
        if (const auto jewel = jewels.take_jewel_box()) is_any_given |= out_given.add_item(*jewel);
    }
    jewels.batch_end();
    return is_any_given;
}

bool take_goods(const reward_data& in_reward, std::string_view in_reason, bool in_is_check_max,
                reward_data_list& out_given) {
    // The index is a goods_type number, which convert_goods_type may map to another type. The
    // later steps use the converted type, including the entry in out_given.
    const auto goods =
        ns_goods::goods_mgr::convert_goods_type(static_cast<goods_enum::goods_type>(in_reward.index()));
    const BBNumber amount = in_reward.value();
    if (goods == goods_enum::goods_type::JEWEL_BOX)
        return take_jewel_box(static_cast<int>(amount), out_given);

    // The server holds DIA; it is only listed here, so that the result popup shows it.
    auto& user = ns_user::user_info_mgr::instance();
    // The DIA test short-circuits, so 50 DIA leave the local store untouched and still count as
    // given. For other goods, in_is_check_max chooses the capped call.
    const bool is_given = goods == goods_enum::goods_type::DIA ||
                          (in_is_check_max ? user.add_goods_using_max(goods, amount, in_reason)
                                           : user.add_goods(goods, amount, in_reason));
    return is_given && out_given.add_item(reward_data(goods, amount));
}

// Performs the action that a watched ad paid for.
bool take_ad_reward(reward_enum::type in_type, int in_index, int in_count) {
    using enum reward_enum::type;
    using ns_roulette::roulette_enum;
    switch (in_type) {
        case AD_SHRINE_SELECT_REFRESH:
            return ns_maze_obj::shrine::shrine_mgr::instance().do_make(
                ns_maze_obj::shrine::shrine_enum::refresh_type::AD);
        case AD_SHOP_TRADING: {
            auto& shops = ns_shop::shop_mgr::instance();
            // in_index finds the offer in the TRADING category, and one is bought whatever
            // in_count says.
            return shops.buy(shops.get_data(ns_shop::shop_enum::category::TRADING, in_index), 1);
        }
        case AD_PICK_SOLDIER:
        case AD_PICK_JEWEL:
            return ns_pick::pick_mgr::instance().do_pick_after_ad(
                static_cast<ns_pick::pick_enum::index>(in_index), in_count);
        case AD_ROULETTE_1:
        case AD_ROULETTE_2:
            return ns_roulette::roulette_mgr::instance().do_spin(
                in_type == AD_ROULETTE_1 ? roulette_enum::type::TYPE_1 : roulette_enum::type::TYPE_2,
                roulette_enum::cost_type::AD);
        case AD_PARADE_STAGE:
            return ns_parade::parade_mgr::instance().do_buy(ns_parade::parade_enum::type::STAGE, in_index);
        case AD_OFFLINE_MODE:
            return ns_offline_mode::offline_mode_mgr::instance().do_process_after_ad(in_count);
        case AD_INVEN_SHOP_COIN:
            return ns_shop_equipment::shop_equipment_mgr::instance().take_ad_coin(in_count);
        case AD_STAGE_REST: return ns_stage::util_rest::do_rest(true);
        case AD_STAGE_FOOD_HELP: return ns_stage::stage_mgr::instance().take_ad_food(in_count);
        // Types with no case in take_item or here, such as EQUIPMENT or PICK_KEY, end with false,
        // so take lists nothing for them.
        default: return false;
    }
}

// Hands one reward to the store that owns it and returns that store's answer. take deals with
// GOODS before this, so there is no case for it.
bool take_item(reward_enum::type in_type, int in_index, int in_count, std::string_view in_reason) {
    using enum reward_enum::type;
    using ns_stage::stage_info_mgr;
    using ns_unit::soldier::soldier_info_mgr_my;
    switch (in_type) {
        case SOLDIER: return soldier_info_mgr_my::instance().add_item(in_index, in_count);
        case SOLDIER_PIECE: return soldier_info_mgr_my::instance().add_piece(in_index, in_count);
        case BACKPACK_CARD:
            return ns_backpack_card::backpack_card_info_mgr::instance().add_count_using_reward_index(
                in_index, in_count);
        case TALENT: return ns_talent::talent_info_mgr_my::instance().add_count(in_index, in_count);
        case JEWEL:
            return ns_jewel::jewel_info_mgr_my::instance().add_item_using_reward_index(in_index, in_count);
        case PROFILE: return ns_profile::profile_info_mgr_my::instance().add_item(in_index);
        case PROFILE_FRAME: return ns_profile_frame::profile_frame_info_mgr_my::instance().add_item(in_index);
        case SKIN: return ns_skin::skin_info_mgr_my::instance().add_item(in_index);
        case GOODS_ETC:
            return ns_goods::goods_mgr::instance().add_goods_etc(
                static_cast<goods_enum::goods_type_etc>(in_index), in_count, in_reason);
        case ADVENTURE_ITEM: return stage_info_mgr::instance().add_item_adventure_item(in_index);
        case TRAP: return stage_info_mgr::instance().add_item_trap(in_index);
        case SHRINE: return stage_info_mgr::instance().add_item_shrine(in_index);
        default: return take_ad_reward(in_type, in_index, in_count);
    }
}

}  // namespace

bool reward_mgr::take(const reward_data& in_reward, std::string_view in_reason, bool in_is_check_max,
                      reward_data_list& out_given) {
    // is_process_enable is asked for each reward, not once per list, so a list stops being granted
    // part way if the answer turns false.
    if (!in_reward.is_valid() || !game_info_mgr::instance().is_process_enable()) return false;
    if (in_reward.type() == type::GOODS) return take_goods(in_reward, in_reason, in_is_check_max, out_given);
    // The store runs first, and a refusal skips add_item, so a refused reward never reaches
    // out_given. The amount becomes an int here, while take_goods receives the BBNumber.
    return take_item(in_reward.type(), in_reward.index(), static_cast<int>(in_reward.value()), in_reason) &&
           out_given.add_item(in_reward);
}

bool reward_mgr::take(const reward_data_list& in_rewards, std::string_view in_reason, bool in_is_check_max,
                      reward_data_list& out_given) {
    // Checks the list as a whole, then wraps its items in a span to select the overload that makes
    // no such check.
    return in_rewards.is_valid() &&
           take(std::span(in_rewards.items()), in_reason, in_is_check_max, out_given);
}

bool reward_mgr::take(std::span<const reward_data> in_rewards, std::string_view in_reason,
                      bool in_is_check_max, reward_data_list& out_given) {
    bool is_any_given = false;
    // The |= calls take for every entry; a short-circuiting || would stop at the first success and
    // leave the rest ungranted.
    for (const reward_data& reward : in_rewards)
        is_any_given |= take(reward, in_reason, in_is_check_max, out_given);
    return is_any_given;
}

bool reward_mgr::take_after_check_exception(const reward_data_list& in_rewards, bool in_is_show_result,
                                            std::string_view in_reason, bool in_is_check_max) {
    if (!in_rewards.is_valid()) return false;
    // The callback may run after this function has returned, so it owns its data: [=] copies the
    // list that in_rewards refers to, and reason copies the text because a string_view would not
    // keep it alive.
    auto grant = [=, this, reason = std::string(in_reason)] {
        reward_data_list given;
        // Repeats the checks at the time of the grant; when nothing was given there is nothing to
        // save or show.
        if (!take(in_rewards, reason, in_is_check_max, given)) return;
        ns_save_data::save_data_mgr::instance().save_auto({.resend = false, .direct = true, .force = true});
        // Shows given rather than in_rewards, so a jewel box appears as the jewels that came out
        // of it. The save is requested before the player sees the result.
        if (in_is_show_result) show_take_result_popup(given);
    };
    return ns_network::session::instance().check_exception("reward_take", {this, grant});
}

}  // namespace ns_reward

/*
 * Computes what chests and mimics pay. The floor's table gives a base for one cell, which is
 * multiplied by the count and passed to make_goods for the boss, goods and bonus factors. The
 * one-cell preview and the booked rewards share this path.
 */
#include "game/modes/dungeons/mimic/util_reward.h"

#include "game/economy/goods/goods_type.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/stage/stage_data.h"

namespace ns_dungeon_mimic::util_reward {

namespace {

using goods_type = ns_goods::goods_enum::goods_type;

// Takes the first entry of that goods type. A floor without a row or entry gives 0, which
// make_goods turns into an empty reward.
BBNumber find_reward_value(int in_stage, goods_type in_goods) {
    if (const auto* row = dungeon_mimic_mgr::instance().get_stage_data(in_stage)) {
        for (const auto& reward : row->reward_list_default()) {
            if (reward.is(in_goods)) return reward.value();
        }
    }
    return 0;
}

reward_with_bonus make_goods(goods_type in_goods, BBNumber in_base, float in_ratio, bool in_is_boss) {
    if (in_base.IsZeroOrBelow()) return {};
    const int boss_factor = in_is_boss ? dungeon_mimic_enum::BOSS_REWARD_MULTIPLIER : 1;
    const double goods_factor = in_goods == goods_type::GOLD ? dungeon_mimic_enum::GOLD_OFFSET : 1;
    const double bonus_factor = 1 + in_ratio;  // summed in single precision: 10% on 500 rounds up to 551

    const BBNumber plain = BBNumber::RoundUp(in_base * boss_factor * goods_factor);
    const BBNumber total = BBNumber::RoundUp(in_base * bonus_factor * boss_factor * goods_factor);
    // The reward already contains the bonus, so the two must not be added up. With base 500, ratio
    // 0.1 and the other factors at 1, plain is 500, total 551 and bonus 51.
    return {{in_goods, total}, BBNumber::Max(total - plain, 0)};
}

}  // namespace

reward_with_bonus make_reward_gold(int in_stage, int in_count, float in_ratio, bool in_is_boss) {
    constexpr auto GOODS = goods_type::GOLD;
    return make_goods(GOODS, find_reward_value(in_stage, GOODS) * in_count, in_ratio, in_is_boss);
}

reward_with_bonus make_reward_blueprint(int in_stage, int in_count, float in_ratio, bool in_is_boss) {
    constexpr auto GOODS = goods_type::EQUIPMENT_HERO_LEVELUP_RANDOM;
    // The count goes in before the rounding: three cells of 10.4 pay 32, not three times 11.
    return make_goods(GOODS, find_reward_value(in_stage, GOODS) * in_count, in_ratio, in_is_boss);
}

// Each of the four parts is rounded up by itself before merging, so 10.2 and 20.4 of the same
// goods give 11 + 21 = 32, not 31.
ns_reward::reward_data_list make_reward(int in_stage, float in_ratio, const take_counts& in_counts) {
    ns_reward::reward_data_list rewards;
    rewards.add_item(make_reward_gold(in_stage, in_counts.chest, in_ratio, false).reward, true);
    rewards.add_item(make_reward_blueprint(in_stage, in_counts.mimic, in_ratio, false).reward, true);
    rewards.add_item(make_reward_blueprint(in_stage, in_counts.mimic_boss, in_ratio, true).reward, true);
    rewards.add_item(make_reward_gold(in_stage, in_counts.chest_boss, in_ratio, true).reward, true);
    return rewards;
}

}  // namespace ns_dungeon_mimic::util_reward

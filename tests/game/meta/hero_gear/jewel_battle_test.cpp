// Every shipped jewel and gear part must change a real fight. Each case replays one seeded fight with and
// without the upgrade.
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

namespace {

struct fight_result {
    double foe_hp = 0;
    double party_hp = 0;  // with shields

    bool operator==(const fight_result&) const = default;
};

enum class luck { SEEDED, FIXED };

// The backpack meets every jewel's condition, the glove makes critical hits common, and the boss hits the
// whole party. Nobody falls in this time.
fight_result fight(std::string_view in_upgrade, luck in_luck = luck::SEEDED) {
    constexpr int FOG_WYRM = 104, FIGHT_SEC = 16;
    world w;
    headless_battle battle(w);
    for (auto line : {"cleared 4", "gear all 20", "gear glove 50"}) EXPECT_TRUE(given(line));
    for (int soldier : {102, 103, 105, 208}) battle.add_soldier(soldier, 60);
    constexpr int SHORT_SWORD = 0, SWORD = 4, BOW = 12, SHIELD = 24, POTION = 32;
    for (int item : {BOW, BOW, SHIELD, SWORD, SHORT_SWORD, POTION}) EXPECT_TRUE(battle.add_item(item));
    if (!in_upgrade.empty()) EXPECT_TRUE(given(in_upgrade));

    rng::seed(7);
    if (in_luck == luck::FIXED) rng::script([] { return 0.5; });
    battle.start({{.index = FOG_WYRM, .lv = 45, .type = headless_battle::monster_type::BOSS}});
    battle.enemy(0).add_hp_max(1'000'000);
    battle.enemy(0).add_hp(1'000'000);
    battle.seconds(FIGHT_SEC);
    rng::script({});

    fight_result result{.foe_hp = static_cast<double>(battle.enemy(0).hp())};
    for (int slot = 0; slot < 4; ++slot) {
        EXPECT_FALSE(battle.soldier(slot).is_dead());
        result.party_hp += static_cast<double>(battle.soldier(slot).hp() + battle.soldier(slot).shield());
    }
    return result;
}

TEST(jewel_battle, offensive_upgrades_deal_more_damage) {
    const fight_result plain = fight("");
    ASSERT_EQ(fight("jewel A1 weapon 6"), plain);  // not socketed
    for (char kind : {'1', '3', '4', '5', '6', '7'})
        EXPECT_LT(fight(std::string("jewel A") + kind + " weapon 6 socketed").foe_hp, plain.foe_hp) << kind;
    EXPECT_LT(fight("gear weapon 30").foe_hp, plain.foe_hp);
}

// Faster attacks reorder the random draws, and luck outweighs the gain. So every draw is fixed.
TEST(jewel_battle, the_attack_speed_jewel_deals_more_damage) {
    EXPECT_LT(fight("jewel A2 weapon 6 socketed", luck::FIXED).foe_hp, fight("", luck::FIXED).foe_hp);
}

TEST(jewel_battle, defensive_upgrades_leave_more_hp) {
    const fight_result plain = fight("");
    for (char kind = '1'; kind <= '7'; ++kind)
        EXPECT_GT(fight(std::string("jewel B") + kind + " armor 6 socketed").party_hp, plain.party_hp)
            << kind;
    for (auto upgrade : {"gear armor 30", "gear necklace 50"})
        EXPECT_GT(fight(upgrade).party_hp, plain.party_hp) << upgrade;
}

}  // namespace

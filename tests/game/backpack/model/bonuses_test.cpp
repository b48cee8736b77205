/*
 * Checks what an item gains from its place in the backpack and how that turns into the strength
 * shown to the player. Backpacks are drawn as rows of letters, which drawn_backpack turns into
 * placed items; the calculations then read them from the managers. The first groups are tables
 * that run through expect_ratios, while the later ones draw a single bag and apply bonuses or add
 * up power. The expected figures rest on the item tables, so a change of balance there can alter
 * them.
 */
#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/backpack/model/bonuses/util_power.h"
#include "game/backpack/model/bonuses/util_rune.h"
#include "game/battle/abilities/ability_index.h"
#include "tests/game/backpack/model/backpack_test.h"

namespace {

using ns_inventory::util_power;
using power_type = equipment_enum::power_type;

class bonuses_test : public backpack_test {
  protected:
    // The item under test is 'X'. Digits are runes; the other letters are unrotated unless a case names them.
    struct drawn_case {
        const char* name;
        // Item index, quarter turns, then level: {SWORD_SHORT, 0, 2} is an unturned short sword of
        // level 2. A higher tier is added to the index, as in SWORD + 2.
        drawn_backpack::item x;
        drawn_backpack::drawing rows;
        // Shares on top of 1, so 0.15 means 15 percent more and 0 means no bonus.
        float value_ratio, cooltime_ratio;
        drawn_backpack::legend others = {};
    };

    void expect_ratios(const std::vector<drawn_case>& in_cases) {
        // Taken by copy, because the legend of each case is extended below while the table stays
        // const.
        for (drawn_case each : in_cases) {
            SCOPED_TRACE(each.name);
            // insert keeps a letter that is already there, so an item named by the case wins over
            // the default given here.
            each.others.insert({{'X', each.x},
                                {'1', {FORCE}},
                                {'2', {FORCE}},
                                {'3', {SPEED}},
                                {'4', {SPEED}},
                                {'5', {RESONANCE}},
                                {'6', {TWINS}},
                                {'d', {SWORD_SHORT}},
                                {'s', {SWORD}},
                                {'w', {WAND}},
                                {'p', {POTION}},
                                {'S', {SHIELD}}});
            // The bag has to be drawn before the layout is built, since the layout is given only
            // the team and the preset and finds the items by itself.
            const drawn_backpack bag(each.rows, each.others);
            const backpack_layout layout(MY_TEAM, 0);
            const placed_item& x = *layout.find(bag.index('X'));
            // Both ratios are compared in each case, so a rune that works on the value is also
            // shown to leave the cooldown alone, and the other way round.
            EXPECT_FLOAT_EQ(util_placement_bonus::calc_value_ratio(layout, x), each.value_ratio);
            EXPECT_FLOAT_EQ(util_placement_bonus::calc_cooltime_ratio(layout, x), each.cooltime_ratio);
        }
    }
};

// clang-format off
TEST_F(bonuses_test, runes_strengthen_the_items_on_their_sides) {
    // A force rune adds 0.15 to the value of a weapon it touches, so two give 0.3; a speed rune
    // adds 0.1 on the cooldown side. Resonance gives 0.2 when three kinds of weapon touch the
    // rune: sword, short sword and wand do, but two swords, a short sword and a potion make only
    // two kinds. Twins give 0.4 when the rune touches two items of the same index, whatever their
    // levels.
    expect_ratios({
        {"two force runes", {SWORD}, {"X1",
                                      "X.",
                                      "X2"}, 0.3f, 0},
        {"force, sword turned", {SWORD, 1}, {"XXX1"}, 0.15f, 0},
        {"force in an axe's corner counts once", {AXE}, {"XX",
                                                         "X1"}, 0.15f, 0},
        {"force on a diagonal", {WAND, 1}, {"XX.",
                                            "..1"}, 0, 0},
        {"force is for weapons only", {POTION}, {"X1"}, 0, 0},
        {"the bottom row doesn't touch the next column's top", {WAND}, {".1",
                                                                        "..",
                                                                        "X.",
                                                                        "X."}, 0, 0},
        {"speed on a shield", {SHIELD}, {"XX3",
                                         "XX4"}, 0, 0.2f},
        {"speed, wand turned", {WAND, 3}, {"XX",
                                           "3."}, 0, 0.1f},
        {"speed needs a cooldown", {ARMOR}, {"XX3",
                                             "XX."}, 0, 0},
        {"resonance, three kinds", {SWORD}, {"X.d",
                                             "X5d",
                                             "Xw.",
                                             ".w."}, 0.2f, 0},
        {"resonance, sword turned", {SWORD, 1}, {"XXX",
                                                 "d5w",
                                                 "d.w"}, 0.2f, 0},
        {"resonance, two kinds and a potion", {SWORD}, {"Xps",
                                                        "X5s",
                                                        "Xds",
                                                        ".d."}, 0, 0},
        {"twins of different levels", {SWORD_SHORT, 0, 2}, {"X6d",
                                                            "X.d"}, 0, 0.4f},
        {"twins, one turned", {SWORD_SHORT, 1}, {"XX6d",
                                                 "...d"}, 0, 0.4f},
        {"twins of different tiers", {SWORD_SHORT + 1}, {"X6d",
                                                         "X.d"}, 0, 0},
        {"the twin touches the item but not the rune", {SWORD_SHORT}, {"6Xd",
                                                                       ".Xd"}, 0, 0},
        {"an item is not its own twin", {AXE}, {"XX",
                                                "X6"}, 0, 0},
    });
}

TEST_F(bonuses_test, each_royal_weapon_has_its_placement_condition) {
    // Turns run counter-clockwise: a wand points up at 0, left at 1, down at 2 and right at 3,
    // while a bow starts out facing right. A fulfilled condition gives 0.2, on the value for
    // sword, axe and bow and on the cooldown for short sword, wand and staff. Runes are added to
    // it: a sword with a potion at its side and a force rune has 0.2 + 0.15 = 0.35.
    expect_ratios({
        {"short sword, another at its tip", {SWORD_SHORT + ROYAL}, {"d", "d", "X", "X"}, 0, 0.2f},
        {"short sword turned, another at its pommel", {SWORD_SHORT + ROYAL, 1}, {"XXd",
                                                                                 "..d"}, 0, 0.2f},
        {"short sword, another beside it", {SWORD_SHORT + ROYAL}, {"Xd",
                                                                   "Xd"}, 0, 0},
        {"sword beside a shield", {SWORD + ROYAL}, {"X..",
                                                    "XSS",
                                                    "XSS"}, 0.2f, 0},
        {"sword turned, with a potion and a rune", {SWORD + ROYAL, 3}, {"..p.",
                                                                        "XXX1"}, 0.35f, 0},
        {"sword, potion at its tip", {SWORD + ROYAL, 1}, {"pXXX"}, 0, 0},
        {"a lower tier has no condition", {SWORD + 2, 1}, {"p..",
                                                           "XXX"}, 0, 0},
        {"axe, weapon in its corner", {AXE + ROYAL}, {"XX",
                                                      "Xw",
                                                      ".w"}, 0.2f, 0},
        {"axe turned twice", {AXE + ROYAL, 2}, {"w.",
                                                "wX",
                                                "XX"}, 0.2f, 0},
        {"axe, potion in its corner", {AXE + ROYAL, 1}, {"Xpw",
                                                         "XXw"}, 0, 0},
        {"bow, clear to the right", {BOW + ROYAL}, {"pX..",
                                                    "XX..",
                                                    ".X.."}, 0.2f, 0},
        {"bow, one line blocked far away", {BOW + ROYAL}, {".X...",
                                                           "XX...",
                                                           ".X..p"}, 0, 0},
        {"bow, a closed cell ends the line", {BOW + ROYAL}, {".X...",
                                                             "XX. p",
                                                             ".X..."}, 0.2f, 0},
        {"bow shooting up", {BOW + ROYAL, 1}, {"...p",
                                               "XXX.",
                                               ".X.."}, 0.2f, 0},
        {"bow shooting left, blocked", {BOW + ROYAL, 2}, {"p.X.",
                                                          "..XX",
                                                          "..X."}, 0, 0},
        {"bow shooting down, blocked", {BOW + ROYAL, 3}, {".X.",
                                                          "XXX",
                                                          ".p."}, 0, 0},
        {"the slim bow's line starts next to it", {36 + BOW + ROYAL}, {"X.",
                                                                       "Xp",
                                                                       "X."}, 0, 0},
        {"wand, rune at its tip", {WAND + ROYAL}, {"6", "X", "X"}, 0, 0.2f},
        {"wand pointing right", {WAND + ROYAL, 3}, {"XX3"}, 0, 0.3f},
        {"wand, rune at its tail", {WAND + ROYAL, 1}, {"XX6"}, 0, 0},
        {"staff, runes on both sides of its head", {STAFF + ROYAL}, {"5X6",
                                                                     ".X.",
                                                                     ".X."}, 0, 0.2f},
        {"staff pointing right", {STAFF + ROYAL, 3}, {"..5",
                                                      "XXX",
                                                      "..6"}, 0, 0.2f},
        {"staff upside down, one rune at its head", {STAFF + ROYAL, 2}, {".X5",
                                                                         ".X.",
                                                                         "6X."}, 0, 0},
    });
}

TEST_F(bonuses_test, runes_can_be_applied_by_kind_and_without_the_royal_bonus) {
    using ns_equipment::util_rune;
    // The wand points right with a force rune at its tip, so its royal condition is met. The
    // second force rune and the speed rune lie below it.
    const drawn_backpack bag({"wwF", "SG."},
                             {{'w', {WAND + ROYAL, 3}}, {'F', {FORCE}}, {'G', {FORCE}}, {'S', {SPEED}}});
    BBNumber value = 100, cooltime = 11;
    // No twins rune is in the bag, so this returns false and must leave the cooldown at 11 for the
    // calls below.
    EXPECT_FALSE(util_rune::apply_ratio(util_rune::rune_type::TWINS, bag['w'], cooltime));
    EXPECT_TRUE(util_rune::apply_bonus_value_total(bag['w'], value));
    EXPECT_TRUE(util_rune::apply_bonus_cooltime_total(bag['w'], cooltime));
    // Two force runes make 100 * (1 + 0.15 + 0.15) = 130.
    EXPECT_FLOAT_EQ(static_cast<float>(value), 130);
    // A cooldown is divided by its ratio: 11 / 1.1 = 10 from the speed rune alone. With the royal
    // 0.2 it would be 11 / 1.3, about 8.5.
    EXPECT_FLOAT_EQ(static_cast<float>(cooltime), 10);
}

TEST_F(bonuses_test, the_rune_ability_raises_each_rune) {
    // Raises each speed rune from 0.1 to 0.15, so the two in the drawing give 0.3 instead of 0.2.
    // It has to be granted before the ratios are calculated.
    battle.grant(MY_TEAM, ability_index::RUNE_RATIO_ADD_IF_RUNE_EXIST, 5);
    expect_ratios({{"two speed runes", {POTION}, {"3X4"}, 0, 0.3f}});
}
// clang-format on

TEST_F(bonuses_test, strength_is_value_per_second_and_plain_health_for_armour) {
    // The force rune touches both the sword and the top of the wand, and the speed rune touches
    // the shield but meets the wand only at a corner. The potion stands apart from the runes.
    const drawn_backpack bag({"sf3SSAA", "sw.SSAA", "sw....p"}, {{'s', {SWORD}},
                                                                 {'w', {WAND}},
                                                                 {'f', {FORCE}},
                                                                 {'3', {SPEED}},
                                                                 {'S', {SHIELD}},
                                                                 {'A', {ARMOR}},
                                                                 {'p', {POTION}}});
    // The sword gives about 19.7 and the wand 12.65 per second, 32.4 together, and the fraction is
    // counted up to 33.
    EXPECT_EQ(util_power::calc_power(MY_TEAM, -1, power_type::ATK), 33);    // 69 / 3.5 + 50.6 / 4
    EXPECT_EQ(util_power::calc_power(MY_TEAM, -1, power_type::SHIELD), 6);  // 20 * 1.1 / 4
    // Armour has no cooldown to divide by, so its health counts as it is.
    EXPECT_EQ(util_power::calc_power(MY_TEAM, -1, power_type::ARMOR), 120);
    EXPECT_EQ(util_power::calc_power(MY_TEAM, -1, power_type::POTION), 7);
}

TEST_F(bonuses_test, previews_predict_the_drop_and_leave_the_saved_texts_unchanged) {
    const drawn_backpack bag({" wfX", " w.X", " .pX"},
                             {{'w', {WAND}}, {'f', {FORCE}}, {'p', {POTION}}, {'X', {SWORD + ROYAL}}});
    // The previews take the dragged item from here, so it is set before the item leaves the grid.
    hub.drag.set_inventory_index_drag(bag.index('X'));
    ASSERT_TRUE(placer.take_out(0, bag.index('X')));
    // Taken after the sword has left its place, so the comparison further down covers the previews
    // alone and not the taking out.
    const std::string before = items.save_to_str() + grids.save_to_str();
    EXPECT_FALSE(util_power::calc_power_preview(MY_TEAM, 0, power_type::ATK)) << "no drop place yet";
    // The base still counts the sword at the place it was dragged from, though it has been taken
    // out. There it touches the force rune and the potion, which makes 1 + 0.15 + 0.2 = 1.35.
    EXPECT_EQ(util_power::calc_power_drag_base(MY_TEAM, 0, power_type::ATK),
              106);  // 240 * 1.35 / 3.5 + 50.6 / 4

    hub.drag.set_drag_compose_target(bag.index('w'));
    // The composed wand keeps its place under the force rune and the sword no longer counts. 96.6
    // / 4 is 24.15, which is counted up to 25.
    EXPECT_EQ(util_power::calc_power_preview_compose(MY_TEAM, 0, power_type::ATK), 25);  // 84 * 1.15 / 4

    // Slot 4 puts the sword into the second column, over the wand, which is listed as replaced and
    // so adds nothing. The force rune and the potion are then on the sword's right side.
    hub.drag.set_drag_power_preview({.preset = 0,
                                     .base_slot_index = 4,
                                     .rot_index = 0,
                                     .replace_list = {bag.index('w')},
                                     .is_enable = true});
    EXPECT_EQ(util_power::calc_power_preview(MY_TEAM, 0, power_type::ATK), 93);  // 240 * 1.35 / 3.5
    const auto cells = util_power::calc_t4_condition_cell_state_preview(MY_TEAM, 0);
    ASSERT_TRUE(cells && cells->is_condition_ok);
    // Six cells are looked at, three along each long side of the sword. Only the last one, beside
    // its lower end, holds something that fulfils the condition: the potion.
    EXPECT_EQ(cells->cell_on, (std::vector{false, false, false, false, false, true}));
    EXPECT_EQ(cells->cells.back(), row_col_data(2, 2));
    // The previews work out a grid that doesn't exist yet, and none of that may reach the texts
    // that are saved.
    EXPECT_EQ(items.save_to_str() + grids.save_to_str(), before);

    // Carries out the same drop with the same slot and rotation, taking the wand out first to make
    // room. The real power must then equal the 93 that was predicted.
    ASSERT_TRUE(placer.take_out(0, bag.index('w')) && placer.equip_set(0, bag.index('X'), 4, 0));
    EXPECT_EQ(util_power::calc_power(MY_TEAM, 0, power_type::ATK), 93);
}

}  // namespace

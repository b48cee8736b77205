/*
 * Checks random draws, shuffling and amount arithmetic at their boundary values. The draws fixture
 * can replace the generator's output with a constant, 0 for the low end and 1 for the high end,
 * which makes the expectations exact. The shuffle test and the last test seed the generator
 * instead, because they need a real but repeatable sequence.
 */
#include "game/core/numbers/random.h"

#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/core/numbers/amounts.h"

namespace {
struct draws : testing::Test {
    static void draw(double in_at) {
        rng::script([in_at] { return in_at; });
    }
    // The generator is shared, so a script left in place would feed its constant to later tests.
    ~draws() override { rng::seed(1); }
};
}  // namespace

TEST_F(draws, stay_within_their_ranges) {
    // Too large for 32 bits, so a draw narrowed to int would miss the range.
    constexpr int64_t FAR = 5'000'000'000;
    draw(0);
    EXPECT_EQ(random_value(3, 7), 3);
    EXPECT_EQ(random_value(FAR, FAR + 2, true), FAR);
    EXPECT_FALSE(is_random_prob_ok(0));
    EXPECT_EQ(random_value(BBNumber(2000), BBNumber(5e6)), 2000);
    EXPECT_EQ(select_random_index({0, 0, 5}), 0);
    draw(1);
    // The upper bound is left out unless the third argument is true: a draw of 1 gives 6 here and
    // 7 below.
    EXPECT_EQ(random_value(3, 7), 6);
    EXPECT_EQ(random_value(3, 7, true), 7);
    EXPECT_EQ(random_value(FAR, FAR + 2, true), FAR + 2) << "never above the bound";
    EXPECT_EQ(random_value(0.5f, 2.0f), 2.0f);
    EXPECT_TRUE(is_random_prob_ok(1));
    EXPECT_FALSE(is_random_prob_ok(0.99f));
    EXPECT_EQ(random_value(BBNumber(2000), BBNumber(5e6)), 5e6);
    EXPECT_EQ(random_value(BBNumber(2000), BBNumber(1e6)), 1e6);
    EXPECT_EQ(select_random_index({1, 3, 0}), 1);
    EXPECT_EQ(select_random_index({0, 0}), -1);
}

TEST_F(draws, shuffle_uniformly) {
    rng::seed(7);
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i) {
        std::vector<int> list = {1, 2, 3};
        shuffle(list);
        ++orders[list];
    }
    EXPECT_EQ(orders.size(), 6u);
    // Three elements have six orders, so 6000 shuffles give about 1000 each; 150 is roughly five
    // standard deviations.
    for (auto& [order, count] : orders) EXPECT_NEAR(count, 1000, 150);
}

TEST(amounts, are_clamped_to_their_limits) {
    EXPECT_EQ(calc_count_add(8, 5, 10), 2);
    EXPECT_EQ(calc_count_add(10, 1, 10), 0);
    EXPECT_EQ(calc_count_add(3, 0, 10), -1);
    // There is room for 5; adding first and clamping afterwards would overflow.
    EXPECT_EQ(calc_count_add(5, std::numeric_limits<int64_t>::max(), 10), 5);
    EXPECT_EQ(find_new_index({3, 1, 0}), 2);
    EXPECT_EQ(find_new_index({-1, 0}), 1);
    EXPECT_EQ(make_level_data(2, 10, 100, 200, 150)->progress_ratio(), 0.5f);
    EXPECT_FALSE(make_level_data(2, 10, 100, 200, 99));
    EXPECT_EQ(calc_ratio_gauge(5, 10), 0.5f);
    EXPECT_EQ(calc_ratio_gauge(BBNumber(15), 10), 1);

    BBNumber buff;
    EXPECT_TRUE(multiply_buff(BBNumber(1.5), buff) && multiply_buff(2, buff));
    // A zero factor is refused and leaves the product at 1.5 * 2 = 3.
    EXPECT_FALSE(multiply_buff(BBNumber(0), buff));
    EXPECT_EQ(buff, 3);
    EXPECT_EQ(convert_to_multiply_value(BBNumber(25), true), 1.25);
    EXPECT_EQ(convert_to_multiply_value(0.0f, true), 0);
}

TEST(cosmetic_rng, leaves_the_gameplay_sequence_alone) {
    rng::seed(7);
    const int undisturbed = rng::random_int(0, 1 << 30);
    rng::seed(7);
    cosmetic_rng::random_int(0, 100);
    cosmetic_rng::random_float(0, 1);
    EXPECT_EQ(rng::random_int(0, 1 << 30), undisturbed);
}

#include "game/save/saved.h"

#include <gtest/gtest.h>

#include "game/save/encrypt_mgr.h"
#include "tests/world.h"

namespace {

class story_store : public ns_save_data::saved_mgr<story_store> {
  public:
    struct saved_data {
        int chapter = 1;
        std::vector<int> seen;
        void fields(archive& a) { a("chapter", chapter), a("seen", seen); }
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data) { return data_ = std::move(in_data), data_.chapter > 0; }

    saved_data data_;
};

// The player and the opponent have one each, and it wants to know where a record comes from.
class skin_store : public ns_save_data::saved<skin_store> {
  public:
    struct saved_data {
        int skin = 0;
        void fields(archive& a) { a("skin", skin); }
    };
    void init() override { skin = 3; }
    saved_data make_save_data() const { return {skin}; }
    bool load_from_save_data(const saved_data& in_data, bool in_is_from_server) {
        skin = in_is_from_server ? in_data.skin : -1;
        return true;
    }
    int skin = 0;
};
class skin_store_my : public ns_save_data::team_store<skin_store_my, skin_store> {};
class skin_store_enemy : public ns_save_data::team_store<skin_store_enemy, skin_store> {};

}  // namespace

TEST(saved, a_record_goes_out_and_comes_back_in_both_forms) {
    world w;
    auto& store = story_store::instance();
    store.data_ = {4, {1, 2}};
    std::string text = store.save_to_str(), bytes = store.save_to_data();
    EXPECT_EQ(text, R"({"chapter":4,"seen":[1,2]})");
    EXPECT_EQ(store.load_save_data_from_str(text)->chapter, 4);

    store.init();
    EXPECT_TRUE(store.load_from_str(text));
    EXPECT_EQ(store.data_.seen.size(), 2u);
    store.init();
    EXPECT_TRUE(store.load_from_data(bytes));
    EXPECT_EQ(store.data_.seen.size(), 2u);

    auto change = store.read_str(R"({"chapter":9})", false);
    EXPECT_EQ(store.data_.chapter, 4);  // until the change is called
    EXPECT_TRUE(change());
    EXPECT_EQ(store.data_.chapter, 9);
}

TEST(saved, what_is_no_such_record_changes_nothing) {
    world w;
    auto& store = story_store::instance();
    store.data_.chapter = 4;
    EXPECT_FALSE(store.load_from_str(""));
    EXPECT_FALSE(store.load_from_data(""));
    EXPECT_TRUE(w.errors.empty());
    EXPECT_FALSE(store.load_from_str(R"({"chapter":"one"})"));
    EXPECT_FALSE(store.load_from_data(skin_store_my::instance().save_to_data()));
    EXPECT_EQ(w.errors.size(), 2u);
    w.errors.clear();
    EXPECT_EQ(store.data_.chapter, 4);
}

TEST(saved, the_player_and_the_opponent_have_a_store_each) {
    world w;
    EXPECT_EQ(skin_store_enemy::instance().skin, 3);
    EXPECT_TRUE(skin_store_enemy::instance().load_from_str(R"({"skin":7})", true));
    EXPECT_EQ(skin_store_enemy::instance().skin, 7);
    EXPECT_EQ(skin_store_my::instance().skin, 3);
}

TEST(encrypt, needs_a_key) {
    world w;
    auto& secret = lib_encrypt::encrypt_mgr::instance();
    EXPECT_EQ(secret.encrypt("gold"), "");
    EXPECT_FALSE(secret.set_keys("short", "0123456789abcdef"));
    EXPECT_TRUE(secret.set_keys("0123456789abcdef", "fedcba9876543210"));
    std::string hidden = secret.encrypt("seventeen letters");
    EXPECT_EQ(secret.decrypt(hidden), "seventeen letters");
    secret.set_keys("0123456789abcdeX", "fedcba9876543210");
    EXPECT_NE(secret.decrypt(hidden), "seventeen letters");
}

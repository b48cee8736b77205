/*
 * Checks how stores turn their data into a record and back, both as JSON text and as packed bytes.
 * Two small stores defined here stand for the general cases: one with a list and a validity rule,
 * one that exists once per team. The tests fill a store, save it, reset it with init() and load
 * the result, so that what is found afterwards must come from the record. Two embedded files then
 * check that real stores still read old data, and the last test covers the encryption keys.
 */
#include "game/save/saved.h"

#include <gtest/gtest.h>

#include "engine/base/packing.h"
#include "game/app/game_info_mgr.h"
#include "game/save/files/encrypt_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/world.h"

namespace {

class story_store : public ns_save_data::saved_mgr<story_store> {
  public:
    struct saved_data {
        int chapter = 1;
        std::vector<int> seen;
        // The comma runs the two calls from left to right, and the saved text lists the fields in
        // that same order.
        void fields(archive& a) { a("chapter", chapter), a("seen", seen); }
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    // The data is stored first and judged after, so the check has to read data_: in_data has been
    // moved from by then.
    bool load_from_save_data(saved_data in_data) { return data_ = std::move(in_data), data_.chapter > 0; }

    saved_data data_;
};

// The player and the opponent have one each, and it records where its data was loaded from.
class skin_store : public ns_save_data::saved<skin_store> {
  public:
    struct saved_data {
        int skin = 0;
        void fields(archive& a) { a("skin", skin); }
    };
    // The 3 differs from the member's own default of 0, so finding 3 proves that init() ran.
    void init() override { skin = 3; }
    saved_data make_save_data() const { return {skin}; }
    bool load_from_save_data(const saved_data& in_data, bool in_is_from_server) {
        // A load that isn't from the server leaves -1, whatever the record says. Finding the
        // record's 7 therefore also proves that the flag was passed on.
        skin = in_is_from_server ? in_data.skin : -1;
        return true;
    }
    int skin = 0;
};
// A class per team gives each its own instance(), while the code and the record layout stay in
// skin_store.
class skin_store_my : public ns_save_data::team_store<skin_store_my, skin_store> {};
class skin_store_enemy : public ns_save_data::team_store<skin_store_enemy, skin_store> {};

}  // namespace

CREATE_MANAGER(story_store)
CREATE_MANAGER(skin_store_my)
CREATE_MANAGER(skin_store_enemy)

TEST(saved, a_record_round_trips_in_both_formats) {
    world w;
    auto& store = story_store::instance();
    // Both values differ from the defaults (chapter 1, nothing seen), so a load that did nothing
    // after init() would be noticed.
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

    // Reading and applying are separate steps: read_str() returns a callable, and the store keeps
    // chapter 4 until that is called.
    auto change = store.read_str(R"({"chapter":9})", false);
    EXPECT_EQ(store.data_.chapter, 4);  // until the change is applied
    EXPECT_TRUE(change());
    EXPECT_EQ(store.data_.chapter, 9);
}

TEST(saved, invalid_data_changes_nothing) {
    world w;
    auto& store = story_store::instance();
    store.data_.chapter = 4;
    // Empty input counts as having no record: the load fails, but no error is reported.
    EXPECT_FALSE(store.load_from_str(""));
    EXPECT_FALSE(store.load_from_data(""));
    EXPECT_TRUE(w.errors.empty());
    // A word where a number belongs, and then the bytes of another store's record. Each is refused
    // with one error, which makes the two counted below.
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

// Two files as the first version wrote them.
constexpr std::string_view GAME_FILE =
    "H4sIAAAAAAAEA2VQy3LbMAyUnNqKZcWWnKZ1+ko/oWn69CXtl2AgEpI5pkgOCSmTW8/9kP5jb6XkU6YXkNjFYgF4Erd/f+5/X7fY"
    "ESjTWOhav98HHEiCRMZletYrmZW3H+8+ff7y9dv3D6ffbOU0cmN9B5FOzoq2p8AQSHjibBHuxvfZSttWGRC2N7ybnxsljiY6Zcmi"
    "DBGTMFjdR+e67eZJ8us+u3wCU9OQ4Ik53z5hBqsETcQy7wPBqXKWT4nEDluarYqR0fYBgiORFusxDZrIQWclpRcTjxKMag+crnfT"
    "EWJtXL1GZk1g4n6o503z535z9T/tBhdnSH6US42mBX50VFWFOCBDDMaQrrY7qSR4GhQ9gLOud/EaplG+Sy9LVg4aVBoGFVStafZ8"
    "rcIoZTgoKcmkV3kEzCgd3OzFduyljGKggQyPYPoyjzHeHYM15e7C9T7q46KsyFfXpUNxjMeAwMgEKKtXm5OW8RjRozLp63xsG3o/"
    "0GP6ZvIQmtADag01MaZvN7GnY/Igeu+jc/muGMgHZQ1oDJwlNwusAX1Xvi9Onzgme1sm/wAnLHmlYgIAAA==";
constexpr std::string_view USER_FILE =
    "H4sIAAAAAAAEAy3Qy07CUBAG4AM/tPxtYlIg3G8x4bKStioG9jyDy5Nqj+QkUgwtJDyZz+ObOAqb+f6Z1cwczXv0/fMW3Ge5PuXm"
    "uNn8VW2zj4Pe76TNk7NJdZoUCUvV3eGQ5iw7tjD7XHt1wv8f6eLyZXS9UjsnnyejjX5VDaJRCVSTaAotoiW0ibbQITpCl+gKPaIn"
    "9Im+MCAGwpAYCiNiJIyJsTAhJsKCWAhLYimERChERCTERCysibXgq+rddUE5yGa2uLDsBUTgONdNXS96iB+fnlcv25WaElPHRbgN"
    "1YyY3eKcmN+ir9xaalP5ji1K6hcDetLGOwEAAA==";

// Renaming a record or a field would make existing players look new.
TEST(saved, files_of_the_first_version_still_load) {
    world w;
    auto& info = game_info_mgr::instance();
    // The constant is base64 text around gzip data, so it is unwrapped in that order before the
    // store sees the bytes.
    EXPECT_TRUE(info.load_from_data(*gunzip(*from_base64(GAME_FILE))));
    // Joining the two strings lets one comparison check both fields.
    EXPECT_EQ(info.uid() + info.guest_secret(), "1234567890123456s3cret");
    EXPECT_EQ(info.login_count(), 7);
    auto& user = ns_user::user_info_mgr::instance();
    EXPECT_TRUE(user.load_from_data(*gunzip(*from_base64(USER_FILE))));
    EXPECT_EQ(user.star(), 70);
    EXPECT_EQ(user.gold(), BBNumber(1234567));
}

TEST(encrypt, needs_a_key) {
    world w;
    auto& secret = lib_encrypt::encrypt_mgr::instance();
    EXPECT_EQ(secret.encrypt("gold"), "");
    // The first key has 5 characters and is refused, although the second has 16. The pair accepted
    // below has 16 in both.
    EXPECT_FALSE(secret.set_keys("short", "0123456789abcdef"));
    EXPECT_TRUE(secret.set_keys("0123456789abcdef", "fedcba9876543210"));
    // The text has 17 characters, one more than a key, so its length is not a multiple of 16.
    std::string hidden = secret.encrypt("seventeen letters");
    EXPECT_EQ(secret.decrypt(hidden), "seventeen letters");
    // Just the last character of the first key changes, which must be enough to make the old text
    // unreadable.
    secret.set_keys("0123456789abcdeX", "fedcba9876543210");
    EXPECT_NE(secret.decrypt(hidden), "seventeen letters");
}

/*
 * Runs the save manager through simulated process lifetimes on the files of a world that outlives
 * them. Two purses stand in for the HERO and SOLDIER stores and begin with 100 coins each. As
 * give() only moves coins, a sum other than 200 after a restart means that files from different
 * moments were mixed. Tests make writes fail through is_refused and pass the save delay with
 * w.seconds().
 */
#include "game/save/save_data_mgr.h"

#include <gtest/gtest.h>

#include "engine/host/window.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/saved.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "tests/world.h"

using ns_save_data::save_data_info_mgr;
using ns_save_data::save_data_mgr;
using type = ns_save_data::save_data_enum::type;

namespace {

// Two stores that must stay consistent: coins move from one to the other.
template <int PLACE>
class purse : public ns_save_data::saved_mgr<purse<PLACE>> {
  public:
    struct saved_data {
        int coins = 100;
        void fields(archive& a) { a("coins", coins); }
    };
    void init() override { data = {}; }
    // Counts how often the state is fetched for writing, so that a test can tell one write from
    // several.
    const saved_data& make_save_data() const { return ++written, data; }
    // The value is stored before it is judged. With -7 coins the function returns false, yet data
    // already holds the -7.
    bool load_from_save_data(saved_data in_data) { return data = in_data, data.coins >= 0; }

    saved_data data;
    mutable int written = 0;
};
using left_purse = purse<0>;
using right_purse = purse<1>;

// One process lifetime, on the files that the previous one left.
struct process {
    process() {
        // A scene in which files are read and a failed write doesn't end the session.
        ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::LOGIN);
        // The purses must be in place before load_all(), which reads the files into whatever
        // stores are registered.
        auto& saves = save_data_mgr::instance();
        saves.replace_item(type::HERO, left_purse::instance());
        saves.replace_item(type::SOLDIER, right_purse::instance());
        had_files = saves.load_all();
    }
    // The stores are singletons, so one process has to be gone before the next is made.
    ~process() { process_lifetime::end(); }

    // Requests a save after each half of the move. Between the two requests the sum isn't 200, so
    // a write must not catch the purses there.
    void give(int in_coins) {
        left().coins -= in_coins;
        left_purse::instance().save();
        right().coins += in_coins;
        right_purse::instance().save();
    }
    left_purse::saved_data& left() { return left_purse::instance().data; }
    right_purse::saved_data& right() { return right_purse::instance().data; }
    bool is_proper() { return save_data_info_mgr::instance().did_save_properly(); }

    bool had_files;
};

}  // namespace

CREATE_MANAGER(left_purse)
CREATE_MANAGER(right_purse)

TEST(save_data_mgr, a_first_start_writes_a_new_player_that_the_next_start_loads) {
    world w;
    {
        process first;
        EXPECT_FALSE(first.had_files);
        first.give(30);
        // The pause has to write what is still waiting for its delay. Otherwise the move of 30
        // coins would be lost with the process.
        window::event_pause.raise();  // a moment before it would be written
    }
    EXPECT_TRUE(w.files.files.contains("save_data_hero.dat"));
    process next;
    EXPECT_TRUE(next.had_files);
    EXPECT_EQ(next.left().coins, 70);
    EXPECT_EQ(next.right().coins, 130);
}

TEST(save_data_mgr, many_save_requests_cause_one_write) {
    world w;
    process p;
    auto& store = left_purse::instance();
    // Whatever the start itself wrote doesn't count.
    store.written = 0;
    int count = save_data_mgr::instance().save_count(type::HERO);
    p.give(1);
    w.seconds(0.05f);
    // The second request comes while the first still waits. Nothing is written 0.13 seconds after
    // the first, and 0.1 seconds later a single write covers both, although save_count rises by 2.
    // The save(true) below writes without any time passing.
    p.give(1);
    w.seconds(0.08f);
    EXPECT_EQ(store.written, 0);
    w.seconds(0.1f);
    EXPECT_EQ(store.written, 1);
    EXPECT_EQ(save_data_mgr::instance().save_count(type::HERO), count + 2);
    store.save(true);
    EXPECT_EQ(store.written, 2);
}

TEST(save_data_mgr, a_killed_process_leaves_the_old_or_the_new_state) {
    world w;
    int left = 0;
    // step is the number of writes that still succeed during the second give(). At 0 none does and
    // the next process finds 80 and 120; the loop goes on until all of them get through and it
    // finds 50 and 150. The limit of 20 stops the test if that never happens.
    for (int step = 0; left != 50; ++step) {
        w.files.files.clear();
        {
            process first;
            first.give(20);
            w.seconds(0.2f);
            w.files.is_refused = [step, count = 0](auto) mutable { return count++ >= step; };
            first.give(30);
            w.seconds(0.2f);
        }
        w.files.is_refused = {};
        process next;
        left = next.left().coins;
        EXPECT_TRUE(left == 80 || left == 50) << left << " at step " << step;
        EXPECT_EQ(left + next.right().coins, 200);
        EXPECT_TRUE(next.is_proper());
        ASSERT_LT(step, 20);
    }
}

TEST(save_data_mgr, the_server_copy_replaces_a_broken_file) {
    world w;
    auto end_of_first = [&] {
        process first;
        first.give(20);
        w.seconds(0.2f);
    };
    end_of_first();
    auto intact = w.files.files;
    // The loop runs over a copy because the world's own files are replaced and changed in every
    // round.
    for (auto& [name, bytes] : intact) {
        w.files.files = intact;
        w.files.files[name].resize(bytes.size() / 2);
        // Damage to these two files is reported like any other, but it doesn't make the save count
        // as improper.
        bool is_progress = name != "save_data_log_reserve.dat" && name != "save_data_offline_mode.dat";
        // Also if the next process dies at any point during recovery.
        for (int step : {0, 1, 2, 3, 100}) {
            // Refusal covers only the constructor, and so load_all(). The first step writes get
            // through and the later ones fail; it is lifted again before the process ends.
            w.files.is_refused = [step, count = 0](auto) mutable { return count++ >= step; };
            process next;
            w.files.is_refused = {};
        }
        process last;
        EXPECT_EQ(last.is_proper(), !is_progress) << name;
        EXPECT_FALSE(w.errors.empty()) << name;
        w.errors.clear();
        // The unreadable file is put aside under another name, and its own name stays free until a
        // copy is chosen. The info file is exempt from this check.
        if (is_progress && name != "save_data_save_data_info.dat") {
            EXPECT_TRUE(w.files.files.contains("broken_" + name)) << name;
            EXPECT_FALSE(w.files.files.contains(name)) << name;
        }
        // Nothing may be overwritten until it is decided which copy wins.
        if (is_progress) EXPECT_FALSE(save_data_mgr::instance().save_all());
        // Choosing the device's state settles the question, after which the save counts as proper
        // again.
        EXPECT_TRUE(save_data_mgr::instance().keep_state());
        EXPECT_TRUE(last.is_proper());

        // The file breaks a second time while the state in memory is the one just written. If
        // unchanged content were skipped here, the file would stay missing.
        w.files.files[name].resize(bytes.size() / 2);
        save_data_mgr::instance().load_all();  // as a relogin does
        save_data_mgr::instance().keep_state();
        EXPECT_TRUE(w.files.files.contains(name)) << "the unchanged state wasn't written again";
        w.errors.clear();
    }
}

TEST(save_data_mgr, an_unread_file_is_not_overwritten) {
    world w;
    {
        // The temporary process lives until the end of the whole expression, so the 0.2 seconds
        // pass while it still exists and its files get written.
        process(), w.seconds(0.2f);
    }
    auto before = w.files.files;
    // The store is registered but nothing has been loaded. Neither the immediate save of 0 coins
    // nor the change to another record may then touch the files.
    save_data_mgr::instance().replace_item(type::HERO, left_purse::instance());
    left_purse::instance().data.coins = 0;
    left_purse::instance().save(true);
    game_info_mgr::instance().set_chapter_current(3);
    w.seconds(0.2f);
    EXPECT_EQ(w.files.files, before);
    left_purse::instance().reset();  // unless the player starts over
    EXPECT_TRUE(save_data_mgr::instance().load(type::HERO));
}

TEST(save_data_mgr, a_full_disk_ends_the_session_if_it_stays_full) {
    world w;
    process p;
    w.show("ui/popup_layers");
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    // The process starts in the login scene, where a failed write is tolerated, so the test has to
    // move to the lobby.
    ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::LOBBY);
    auto& info = game_info_mgr::instance();
    // Moves 5 coins, lets the write be tried and returns whether the session is still running.
    auto give = [&](bool in_is_full) {
        w.files.is_refused = [=](auto) { return in_is_full; };
        p.give(5);
        w.seconds(0.2f);
        return !info.is_error();
    };
    EXPECT_TRUE(give(true));
    EXPECT_FALSE(save_data_mgr::instance().save_all());
    // A write that succeeds makes up for the failure before it. Only the two failures in a row
    // that follow end the session.
    EXPECT_TRUE(give(false));
    EXPECT_TRUE(give(true));
    EXPECT_FALSE(give(true));
    EXPECT_FALSE(save_data_mgr::instance().save_all());
    EXPECT_EQ(w.readable_text("disconnect/message"), lang_mgr::instance().get_text("SAVE_DISK_FAIL"));

    // A new login continues with all of it.
    info.set_is_error(false);
    ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::LOGIN);
    // The disk still refuses writes at this point. All four moves of 5 coins must survive
    // nevertheless, which gives 80 and 120.
    save_data_mgr::instance().load_all();
    EXPECT_EQ(p.left().coins, 80);
    EXPECT_EQ(p.right().coins, 120);
    EXPECT_TRUE(p.is_proper());
}

TEST(save_data_mgr, server_records_are_applied_atomically) {
    world w;
    process p;
    auto& saves = save_data_mgr::instance();
    auto load = [&](std::string_view in_left, std::string_view in_right) {
        ns_save_data::str_items texts;
        texts.add(type::HERO, std::string(in_left));
        texts.add(type::SOLDIER, std::string(in_right));
        return saves.load_using_server_str(ns_team::team_enum::team_type::MY_TEAM, texts);
    };
    // The right text can't be parsed, so the valid 7 for the left purse must not be applied
    // either.
    EXPECT_FALSE(load(R"({"coins":7})", "{"));
    w.errors.clear();
    EXPECT_FALSE(load(R"({"coins":7})", R"({"coins":-7})"));  // parsed, then rejected by its store
    EXPECT_EQ(p.left().coins, 100);
    EXPECT_TRUE(load(R"({"coins":7})", R"({"coins":8})"));
    EXPECT_EQ(p.left().coins, 7);
}

TEST(save_data_mgr, names_and_locations_come_from_the_table) {
    world w;
    process p;
    auto& saves = save_data_mgr::instance();
    EXPECT_EQ(saves.get_type("hero"), type::HERO);
    EXPECT_EQ(saves.get_type(""), type::NONE);
    // This name has a file, as the broken file test shows, but it can't be looked up as a record
    // type.
    EXPECT_EQ(saves.get_type("log_reserve"), type::NONE);
    EXPECT_FALSE(saves.is_server_save_enable_type(type::SAVE_DATA_INFO));
    EXPECT_EQ(saves.get_item(type::PICK_KEY), nullptr);
    // Unlike replace_item, init_item refuses a place that is taken and leaves the first store
    // there.
    EXPECT_FALSE(saves.init_item(type::HERO, right_purse::instance()));
    EXPECT_EQ(saves.get_item(type::HERO), &left_purse::instance());
    auto list = saves.index_list();
    EXPECT_EQ(list.front(), type::SAVE_DATA_INFO);
    EXPECT_LT(std::ranges::find(list, type::USER), std::ranges::find(list, type::HERO));
    EXPECT_LT(std::ranges::find(list, type::SOLDIER), std::ranges::find(list, type::RECORD));
}

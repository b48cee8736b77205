/*
 * Checks what the server guarantees whatever the packet: who is served, that a repeated request is
 * applied once, and that data outlives damage, a full disk and a change of device. The tests act
 * through a client that signs its requests, and some alter its last request before sending it
 * again. Those that need a database file use a folder of their own and collect the log lines,
 * since a recovery has to be reported as well as done. They close one service before they damage
 * its file and open the next.
 */
#include "server/service.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "tests/server/test_client.h"
#include "tests/support/full_disk.h"

namespace {

struct service_test : testing::Test {
    service_test() { clocks::use(&clock); }
    ~service_test() override { clocks::use(nullptr); }
    manual_clock clock;
    server::service service;
    test_client player{service};
};

// The process id in the folder's name keeps test processes that run at the same time apart. The
// path is built from the folder, so the folder has to be declared first.
struct service_on_disk_test : service_test {
    service_on_disk_test() {
        std::filesystem::create_directories(folder);
        logger::set_reader([this](log_level, std::string_view in_line) { errors.emplace_back(in_line); });
    }
    ~service_on_disk_test() override {
        // The reader writes to a member of this fixture, so it is taken out before the members are
        // destroyed.
        logger::set_reader({});
        std::filesystem::remove_all(folder);
    }
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("service_test_" + std::to_string(getpid()));
    std::string path = folder / "server.db";
    std::vector<std::string> errors;
};

std::string bytes_of(const std::filesystem::path& in_path) {
    // A file that can't be opened reads as an empty string, so a missing file and an empty one
    // look the same here.
    std::ifstream file(in_path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

}  // namespace

TEST_F(service_test, serves_only_authenticated_requests) {
    player.sign_up();
    test_client other(service);
    other.sign_up();
    auto clock_text = std::to_string(clocks::utc_seconds());
    struct {
        const char* what;
        std::function<void()> change;
        std::string response;
    } const CASES[] = {
        {"a valid request", [] {}, "1|1|2022-09-29 07:13|0|end"},
        {"a clock that is a little off", [&] { player.clock_error = -290; }, "1|1|2022-09-29 07:13|0|end"},
        {"a clock that is far off", [&] { player.clock_error = 310; }, "-402|" + clock_text},
        {"another's account", [&] { player.uid = other.uid; }, "-401"},
        {"an unknown token", [&] { player.token = other.secret; }, "-401"},
        {"no token", [&] { player.token.clear(); }, "0"},
        {"a deleted account", [&] { player.send("account_delete_req"); }, "0"},
    };
    // This save has no sections, but it gives the later loads a time to report; without any save
    // they would show "-" there. The time is 22:13 UTC, which "utc" 9 turns into 07:13 of the next
    // day.
    player.send("data_save_req", {{"db_idx", "0"}});
    auto valid = player;
    for (auto& each : CASES) {
        // Undoes the change of the previous case. A deletion can't be undone this way, so that
        // case has to be the last.
        player.uid = valid.uid, player.token = valid.token, player.clock_error = 0;
        each.change();
        EXPECT_EQ(player.send("data_load_req", {{"utc", "9"}}), each.response) << each.what;
    }
    player.uid = valid.uid, player.token = valid.token;
    player.send("data_load_req", {{"utc", "9"}});
    // The field changes after the request was signed. The account is deleted by now and would get
    // 0, so the answer -402 shows that the signature is judged before the account.
    player.last.fields[1].second = "8";
    EXPECT_EQ(player.resend(), "-402|" + clock_text) << "tampered with in transit";
}

TEST_F(service_test, a_repeated_request_is_applied_once) {
    player.sign_up();
    // The answer carries a new uid and secret, so getting the same answer again shows that no
    // second reset was made.
    auto response = player.send("account_reset_req", {{"version", "1.0.0"}});
    EXPECT_EQ(player.resend(), response);
    // A retry has a new signature.
    auto nonce = player.last.fields[4].second;
    EXPECT_EQ(player.last.fields[4].first, "nonce");
    // Strips what signing added and keeps the request's own field, so that it can be signed anew
    // at a later time with the old nonce. The shorter cut below also loses the version, which
    // makes it another request.
    player.last.fields.resize(2);
    clock.pass(30);
    player.sign("account_reset_req", nonce);
    EXPECT_EQ(player.resend(), response);
    player.last.fields.resize(1);
    player.sign("account_reset_req", nonce);
    EXPECT_EQ(player.resend(), "-403") << "a different request with the same nonce";
}

// The response may be lost, and another device may log in before the new account does.
TEST_F(service_test, keeps_a_reset_account_until_its_replacement_logs_in) {
    player.sign_up();
    service.data().change("UPDATE accounts SET dia = 700");
    test_client old = player;
    // Each call resets the old account and returns a client for the replacement, which has the new
    // uid and secret but still has to log in.
    const auto reset = [&] {
        const auto response = split(old.send("account_reset_req"), "|");
        test_client renewed = player;
        renewed.uid = response.at(1);
        renewed.secret = response.at(2);
        return renewed;
    };
    test_client unused = reset();
    // The old account logs in before its replacement does, and this cancels its removal. In the
    // second round the replacement comes first, so the old account is gone and its 700 DIA have
    // moved.
    EXPECT_EQ(old.log_in(), "1");
    EXPECT_EQ(unused.log_in(), "1");
    EXPECT_EQ(old.log_in(), "1") << "it was played after its reset";
    test_client renewed = reset();
    EXPECT_EQ(renewed.log_in(), "1");
    EXPECT_TRUE(renewed.send("basic_info_get_req").ends_with("|700|end"));
    EXPECT_EQ(old.log_in(), "0");
}

TEST_F(service_on_disk_test, refuses_an_unknown_packet_and_logs_it) {
    player.sign_up();
    EXPECT_EQ(player.send("no_such_req"), "0");
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("no handler for the packet no_such_req"), std::string::npos);
}

TEST_F(service_on_disk_test, stores_no_secret_in_the_clear) {
    {
        server::service on_disk(path);
        test_client written(on_disk);
        written.sign_up();
        auto reset = split(written.send("account_reset_req"), "|");
        auto ticket = split(written.send("platform_auth_req",
                                         {{"type", "2"}, {"code", on_disk.issue_sign_in_code("ann")}}),
                            "|")
                          .at(2);
        // Recent changes may still be only in the write-ahead log, so both files are searched
        // while the service is open. Finding the new uid proves that the search would see stored
        // text; without that, the missing secrets would prove nothing.
        auto file = bytes_of(path) + bytes_of(path + "-wal");
        EXPECT_NE(file.find(reset.at(1)), file.npos);
        for (auto& each : {written.secret, written.token, reset.at(2), ticket})
            EXPECT_EQ(file.find(each), file.npos);
    }
    EXPECT_EQ(std::filesystem::status(path).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}

TEST_F(service_on_disk_test, sets_a_damaged_database_aside_and_continues) {
    constexpr size_t SIZE = 50'000;
    // With 0 the whole file is garbage. With 4096 the SQLite header at its start survives, so the
    // damage shows only further in.
    for (size_t intact_size : {0, 4096}) {
        std::string uid;
        {
            server::service first(path);
            test_client player(first);
            player.sign_up();
            uid = player.uid;
        }
        auto bytes = bytes_of(path).substr(0, intact_size);
        std::ofstream(path, std::ios::binary) << bytes.append(SIZE - intact_size, 'x');
        server::service again(path);
        test_client(again).send("account_register_req");  // may still fail
        test_client(again).sign_up();
        EXPECT_EQ(again.data().query("SELECT count(*) FROM accounts WHERE uid = ?", uid).integer(0), 1)
            << "from the backup";
        // Emptied for the next round, which has to log its own error.
        EXPECT_FALSE(std::exchange(errors, {}).empty());
        EXPECT_EQ(bytes_of(path + ".damaged").size(), SIZE);
        // A file left here would let the next round pass its size check without setting anything
        // aside.
        std::filesystem::remove(path + ".damaged");
    }
}

TEST_F(service_on_disk_test, an_empty_or_missing_database_comes_back_from_its_backup) {
    const auto write = [](const std::string& in_path, std::string_view in_bytes) {
        std::ofstream(in_path, std::ios::binary) << in_bytes;
    };
    // Changes bytes in place and keeps the file's size. If a searched text isn't found, the
    // position lies past the end and replace() throws, so no case can pass with an undamaged file.
    const auto overwrite = [&](size_t in_at, std::string_view in_bytes) {
        write(path, bytes_of(path).replace(in_at, in_bytes.size(), in_bytes));
    };
    const struct {
        const char* what;
        std::function<void()> damage;
        int accounts;
        size_t damaged_files;
    } CASES[] = {
        {"empty", [&] { write(path, ""); }, 1, 0},
        {"missing", [&] { std::filesystem::remove(path); }, 1, 0},
        {"killed during a recovery", [&] { std::filesystem::rename(path, path + ".damaged"); }, 1, 1},
        {"missing, with the log of the lost file",
         [&] {
             std::filesystem::remove(path);
             write(path + "-wal", std::string(5000, 'x'));
         },
         1, 0},
        {"without the account's row, which a copy doesn't notice",
         [&] {
             // The position is rounded down to the start of its sector: a uid at byte 12900 gives
             // 12900 / 512 * 512 = 12800, and bytes 12800 to 13311 become zero.
             constexpr size_t SECTOR = 512;
             overwrite(bytes_of(path).find(player.uid) / SECTOR * SECTOR, std::string(SECTOR, '\0'));
         },
         1, 1},
        {"damaged in its header", [&] { overwrite(47, "x"); }, 1, 1},
        {"damaged in its text encoding", [&] { overwrite(59, "\x04"); }, 1, 1},
        {"with a column of another name", [&] { overwrite(bytes_of(path).find("login_count INTEGER"), "m"); },
         1, 1},
        {"read-only, without a backup",
         [&] {
             // SQLite opens a file with a write version it doesn't know as read-only. As the
             // backup is removed too, the one account that is expected can come only from this
             // file.
             overwrite(18, "\x03");
             std::filesystem::remove(path + ".backup");
         },
         1, 1},
        {"damaged, and so is the backup",
         [&] {
             // Nothing is left to restore, so the server starts without accounts but keeps both
             // files.
             write(path, std::string(5000, 'x'));
             write(path + ".backup", std::string(6000, 'y'));
         },
         0, 2},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.what);
        {
            server::service first(path);
            test_client owner(first);
            owner.sign_up();
            // The damage functions search the file for the uid of the fixture's player, so it
            // takes over the uid of the account just stored.
            player.uid = owner.uid;
        }
        each.damage();
        {
            server::service again(path);
            test_client(again).send("time_get_req");  // a recovery takes a request
            EXPECT_EQ(again.data().query("SELECT count(*) FROM accounts").integer(0), each.accounts);
        }
        size_t damaged_files = 0;
        for (const auto& file : std::filesystem::directory_iterator(folder))
            damaged_files += file.path().string().find(".damaged") != std::string::npos;
        EXPECT_EQ(damaged_files, each.damaged_files) << "kept for repair";
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
    }
}

TEST_F(service_on_disk_test, goes_on_in_memory_and_leaves_its_file_alone) {
    server::service forking(path);
    test_client player(forking);
    player.sign_up();
    forking.leave_disk();
    // Read after the service has left the disk, so any later write to the file would show. The
    // login below also proves that the account made before came along.
    const std::string file = bytes_of(path);
    test_client(forking).sign_up();
    EXPECT_EQ(player.log_in({{"secret", player.secret}}), "1");
    EXPECT_EQ(bytes_of(path), file);
    EXPECT_TRUE(errors.empty());
}

TEST_F(service_on_disk_test, a_schema_update_that_failed_is_tried_again) {
    {
        server::database old(path);
        // Without its table and with version 0, the saves look as if their update had never run.
        // The save at the end succeeds only if a later request makes the table after the first
        // attempt failed.
        old.change("DROP TABLE saves");
        old.change("UPDATE schema_versions SET version = 0 WHERE subject = 'saves'");
    }
    server::service again(path);
    test_client player(again);
    {
        const full_disk full(0);
        EXPECT_EQ(player.send("account_register_req"), "status 503");
    }
    player.sign_up();
    EXPECT_EQ(player.send("data_save_req", {{"db_idx", "0"}, {"game", "A"}}), "1");
}

TEST_F(service_on_disk_test, refuses_a_request_that_cannot_be_committed) {
    server::service on_disk(path);
    test_client player(on_disk);
    player.sign_up();
    EXPECT_EQ(player.send("data_save_req", {{"db_idx", "0"}, {"game", "A"}}), "1");

    // Held in an optional so that the shortage can end in the middle of the test.
    std::optional<full_disk> full(std::filesystem::file_size(path + "-wal"));
    EXPECT_EQ(player.send("data_save_req", {{"db_idx", "0"}, {"game", "B"}}), "status 503");
    // Kept because the load below replaces the client's last request. The very same request must
    // succeed later, so a failure may not be stored as its answer.
    auto save = player.last;
    EXPECT_EQ(player.send("data_load_req"), "1|1|2022-09-28 22:13|0|game|A|end");
    full.reset();
    EXPECT_EQ(player.response_to(save), "1") << "disk space is free again";
    EXPECT_EQ(player.send("data_load_req"), "1|1|2022-09-28 22:13|0|game|B|end");

    // A path that can't be opened doesn't make the constructor throw; the request gets the error.
    server::service nowhere("/no/such/folder/server.db");
    EXPECT_EQ(test_client(nowhere).send("time_get_req"), "status 503");
}

// ---- consistency

TEST_F(service_test, stores_a_save_as_one_snapshot) {
    player.sign_up();
    EXPECT_EQ(player.send("data_load_req", {{"utc", "9"}}), "1|1|-|0|end");
    player.send("data_save_req", {{"db_idx", "0"}, {"game", "A"}, {"hero", "B"}});
    // Sends only one section: "hero" is replaced, and "game" stays from the save before.
    player.send("data_save_req", {{"db_idx", "0"}, {"hero", "C"}});
    EXPECT_EQ(player.send("data_load_req", {{"utc", "9"}}), "1|1|2022-09-29 07:13|0|game|A|hero|C|end");

    // A superseded device can't overwrite it, and learns why on its next request.
    test_client other = player;
    other.log_in();
    EXPECT_FALSE(service.data().query("SELECT 1 FROM answers")) << "the cached responses are dropped";
    EXPECT_EQ(player.send("data_save_req", {{"hero", "old"}}), "0");
    // The two devices' answers differ in a single element, which is 2 for the superseded device
    // and 1 for the current one.
    EXPECT_EQ(player.send("exception_info_get_req"),
              "1||0|end|-999|0|0|end|2|0|end|0|end|0|end|-999|0|0|end");
    EXPECT_EQ(other.send("exception_info_get_req"), "1||0|end|-999|0|0|end|1|0|end|0|end|0|end|-999|0|0|end");
    EXPECT_EQ(other.send("data_load_req", {{"utc", "0"}}), "1|1|2022-09-28 22:13|0|game|A|hero|C|end");
}

/*
 * Registers a small subject of its own, with a table and three packets, and sends those packets
 * through test clients to a fresh in-process service. The echo packets show which account a
 * request is taken to act for, and the mail packet sets up paid and unpaid goods for the reset
 * test. Other tests call the support code directly: reply formatting, device secrets, schema
 * upgrades, week arithmetic and content tables. The log reader and the content overrides outlive a
 * call, so the table test puts both back at its end.
 */
#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "server/accounts.h"
#include "server/content_table.h"
#include "server/game_day.h"
#include "server/mail.h"
#include "server/subject.h"
#include "tests/server/test_client.h"

namespace handler_support {

using namespace server;

reply echo_account(request& in) { return reply(1, in.account); }

reply send_two_mails(request& in) {
    // The two mails differ in type and in is_paid, so the reset test can tell by type which one
    // survived.
    mail{.type = 1}.send(in, in.account);
    mail{.type = 2, .is_paid = true}.send(in, in.account);
    in.data.change("INSERT INTO receipts VALUES ('order', ?, 'gems', 0)", in.account);
    // C++ leaves the order of the two calls open, but the answer is 1|0 either way. From a balance
    // of 0, adding 10 works before or after the refused -11, and 10 remain.
    return reply(accounts::add_dia(in.data, in.account, 10), accounts::add_dia(in.data, in.account, -11));
}

// The position of a schema step is its version: after the CREATE alone a file is at version 1. The
// upgrade test rewinds to that point, so a step put in front would break it.
const subject test_subject{
    "handler_support_test",
    {"CREATE TABLE test_notes (text TEXT)", "ALTER TABLE test_notes ADD COLUMN stars INTEGER DEFAULT 5"},
    {{"test_about_req", echo_account, access::ABOUT_PLAYER},
     {"test_mail_req", send_two_mails},
     {"op/test_req", echo_account, access::OPERATOR}}};

TEST(handler_support, no_text_can_close_or_split_a_list) {
    // A text equal to the closing word gets a trailing space, and a bar inside a text becomes a
    // space, so neither can be taken for the list's own marks.
    EXPECT_EQ(reply(1, "end", "a|b", 0.25f).end().text(), "0|1|end |a b|0.25|end");
}

TEST(handler_support, access_classes_admit_the_right_senders) {
    service server;
    test_client ann(server), bob(server), nobody(server);
    ann.sign_up();
    bob.sign_up();
    // Ann keeps her own session but now claims Bob's uid, while the third client has his uid and
    // no session. The expected 1 is the account number of Ann, who signed up first.
    ann.uid = nobody.uid = bob.uid;
    EXPECT_EQ(ann.send("test_about_req"), "1|1") << "it stays Ann's packet";
    EXPECT_EQ(nobody.send("test_about_req"), "0");

    const http_request operator_request{.url = "https://here/tavi_server/op/test_req.php"};
    EXPECT_EQ(nobody.response_to(operator_request), "0");
    server.is_operator_enabled = true;
    // The request names no player, so the handler sees account 0.
    EXPECT_EQ(nobody.response_to(operator_request), "1|0");
}

TEST(handler_support, only_an_issued_code_signs_in_and_only_once) {
    service server;
    test_client client(server);
    auto sign_in = [&](std::string in_code) {
        // Five characters keep "1|ann" and cut off the rest of a successful answer, which varies.
        // A refusal is just "0" and passes through whole.
        return client.send("platform_auth_req", {{"type", "2"}, {"code", in_code}}).substr(0, 5);
    };
    std::string code = server.issue_sign_in_code("ann");
    EXPECT_EQ(sign_in("ann"), "0");
    EXPECT_EQ(sign_in(code), "1|ann");
    EXPECT_EQ(sign_in(code), "0");
}

TEST(handler_support, an_eleventh_device_shuts_out_the_oldest_one) {
    service server;
    test_client player(server);
    player.sign_up();
    const std::string oldest = player.secret;
    // Signing up made the first secret, so ten more bring the count to eleven.
    for (int device = 2; device <= 11; ++device)
        player.secret = accounts::make_secret(server.data(), accounts::find(server.data(), player.uid));
    EXPECT_EQ(player.log_in(), "1");
    EXPECT_EQ(player.log_in({{"secret", oldest}}), "-401");
}

TEST(handler_support, an_account_reset_keeps_what_was_paid_for) {
    service server;
    test_client player(server);
    player.sign_up();
    EXPECT_EQ(player.send("test_mail_req"), "1|0") << "DIA never goes below zero";
    player.send("nickname_set_req", {{"nickname", "Ann"}});
    auto reset = split(player.send("account_reset_req"), "|");
    // The reply to a reset carries the uid and secret to go on with. The checks below look up the
    // account by this uid, not by the one from sign_up.
    player.uid = reset.at(1), player.secret = reset.at(2);
    player.log_in();

    auto& data = server.data();
    int64_t account = accounts::find(data, player.uid);
    EXPECT_EQ(
        data.query("SELECT group_concat(type) FROM mails WHERE account = ? AND type <= 2", account).text(0),
        "2");
    EXPECT_EQ(data.query("SELECT account FROM receipts").integer(0), account);
    EXPECT_EQ(accounts::dia(data, account), 10);
    EXPECT_EQ(data.query("SELECT nickname FROM accounts WHERE id = ?", account).text(0), "Ann");
}

TEST(handler_support, an_older_file_runs_only_the_missing_schema_steps) {
    const std::string path = testing::TempDir() + random_guid();
    {
        // Opening a new file runs both schema steps. The block then undoes the second one by hand,
        // and its end closes the database before the file is opened again. The one-value INSERT
        // fits only after the column is dropped.
        database old(path);
        old.change("ALTER TABLE test_notes DROP COLUMN stars");
        old.change("INSERT INTO test_notes VALUES ('kept')");
        old.change("UPDATE schema_versions SET version = 1 WHERE subject = 'handler_support_test'");
    }
    // "kept" shows that the table was not made anew, and 5 is the default that the repeated second
    // step gives to a row already there.
    EXPECT_EQ(database(path).query("SELECT text || stars FROM test_notes").text(0), "kept5");
    std::remove(path.c_str());
    std::remove((path + ".backup").c_str());
}

TEST(handler_support, the_week_turns_on_monday_at_midnight_in_utc_plus_9) {
    constexpr int64_t MONDAY = 1'704'034'800;  // 2023-12-31 15:00 UTC
    // Weekdays count from Sunday as 1, so Monday is 2.
    EXPECT_EQ(game_day::weekday(MONDAY), 2);
    EXPECT_EQ(game_day::week_number(MONDAY), game_day::week_number(MONDAY - 1) + 1);
    // The end of a period is its first second outside: from Sunday 23:59:59 the week ends at
    // Monday 0:00.
    EXPECT_EQ(game_day::end_of(game_day::period::WEEK, MONDAY - 1), MONDAY);
}

TEST(handler_support, the_server_reads_the_columns_it_needs_of_a_client_table) {
    struct row {
        int price = 0;
        void fields(archive& a) { a("p", price); }
    };
    content::put("tables/test.json", R"({"infos":[{"icon":"a","p":7}]})");
    // The row type declares no icon, and a normal read skips such a column. The strict read below
    // reports it.
    EXPECT_EQ(read_table<row>("test").at(0).price, 7);

    std::vector<std::string> errors;
    // The line is only a view, so it is copied into a string to last beyond the callback.
    logger::set_reader([&](log_level, std::string_view in_line) { errors.emplace_back(in_line); });
    read_table<row>("test", read_mode::STRICT);
    content::put("tables/test.json", R"({"infos":[]})");
    read_table<row>("test");
    // The reader refers to the local vector, so it must be gone before the test returns.
    logger::set_reader({});
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_NE(errors[0].find("test.json: infos[0].icon"), std::string::npos) << errors[0];
    EXPECT_NE(errors[1].find("test.json: has no rows"), std::string::npos) << errors[1];
    content::clear_overrides();
}

TEST(handler_support, a_second_handler_for_a_packet_stops_the_program) {
    // The death test runs the statement in a child process, so the clash does not end this
    // program.
    EXPECT_DEATH(subject("again", {}, {{"login_req", echo_account}}), "two handlers for login_req");
}

}  // namespace handler_support

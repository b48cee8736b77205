// No request reads or changes another account's private data. The packets, their fields and the tables all
// come from the server itself, so a new one is covered without a change here.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "engine/base/format_text.h"
#include "engine/base/packing.h"
#include "engine/base/rng.h"
#include "server/subject.h"
#include "tests/server/test_client.h"

namespace {

constexpr int VICTIM = 1, ATTACKER = 2;  // account numbers
const std::string VICTIM_UID = "1111222233334444", VICTIM_NAME = "Vic";

// What other players are meant to see. Of the saves, an arena opponent gets those of the team.
const std::set<std::string> PUBLIC_TABLES = {"arena_scores", "arena_snapshots", "chat_messages",
                                             "strip_feed"};

// Every field that a handler reads, and whether it is read as a number.
std::map<std::string, bool> fields_read_by_handlers() {
    const std::regex read(R"re((text|number)\("(\w+)")re");
    std::map<std::string, bool> fields;
    for (const auto& each : std::filesystem::recursive_directory_iterator("server")) {
        std::ifstream file(each.path());
        for (std::string line; each.is_regular_file() && std::getline(file, line);) {
            if (line.find("(\"") == line.npos) continue;
            for (std::sregex_iterator found(line.begin(), line.end(), read), end; found != end; ++found)
                fields[(*found)[2]] |= (*found)[1] == "number";
        }
    }
    for (const char* each : {"uid", "tk", "ts", "nonce", "sig", "secret", "ticket"}) fields.erase(each);
    return fields;
}

// Tokens and secrets are random.
std::string without_long_ids(const std::string& in_response) {
    constexpr size_t ID_LENGTH_MIN = 16;
    std::string kept, id;
    for (const char each : in_response + '|') {
        if (std::isxdigit(static_cast<unsigned char>(each)) || each == '-') {
            id += each;
            continue;
        }
        kept += (id.size() < ID_LENGTH_MIN ? id : "#") + each;
        id.clear();
    }
    return kept;
}

// Packed saves in a response may hold random ids too.
std::string with_unpacked_saves(const std::string& in_response) {
    constexpr size_t LONGEST = 10000;
    auto elements = split(in_response, "|");
    for (auto& each : elements) each = unpack_text(each, LONGEST).value_or(each);
    return joined(elements, "|");
}

// A server with a victim who has a row in every table, and an attacker whose arena opponent the victim is.
class two_accounts {
  public:
    two_accounts() {
        test_client victim(server_);
        victim.sign_up();
        victim.send("data_save_req", {{"user", "private"}, {"game", "private"}, {"talent", "public"}});
        attacker_.sign_up();
        const auto code = server_.issue_sign_in_code("attacker");
        ticket_ = split(attacker_.send("platform_auth_req", {{"type", "1"}, {"code", code}}), "|").at(2);
        run(format_text(
            "UPDATE accounts SET uid = '{}', nickname = '{}', terms = 0, dia = 777, purchase_value = 55, "
            "version = 'private' WHERE id = {}",
            VICTIM_UID, VICTIM_NAME, VICTIM));
        for (const auto& table : account_tables()) fill(table);
        run(format_text("INSERT INTO arena_runs VALUES ({}, 4, 3, 0, {}, 1, 0, '', 0, 0, 0, 0, 0, 0)",
                        ATTACKER, VICTIM));
    }

    void erase_private_data() {
        for (const auto& table : account_tables()) {
            if (!PUBLIC_TABLES.contains(table) && table != "saves")
                run(format_text("DELETE FROM {} WHERE account = {}", table, VICTIM));
        }
        run(format_text("DELETE FROM saves WHERE account = {} AND text != 'public'", VICTIM));
        run(format_text(
            "UPDATE accounts SET terms = 1, dia = 0, purchase_value = 0, version = '', login_count = 9, "
            "made = 0 WHERE id = {}",
            VICTIM));
    }

    std::vector<std::string> victims_rows() {
        std::vector<std::string> rows = rows_of("accounts", "id");
        for (const auto& table : account_tables())
            std::ranges::copy(rows_of(table, "account"), back_inserter(rows));
        return rows;
    }

    // As the attacker, in the victim's name with the attacker's proofs, and in that name without a session.
    std::string attack(std::string_view in_packet, test_client::fields in_fields) {
        in_fields.insert(in_fields.end(), {{"secret", attacker_.secret}, {"ticket", ticket_}});
        test_client forger = attacker_;
        forger.uid = VICTIM_UID;
        test_client stranger = forger;
        stranger.token.clear();
        rng::seed(1);
        std::string responses;
        for (test_client* each : {&forger, &stranger, &attacker_})
            responses += with_unpacked_saves(each->send(std::string(in_packet), in_fields)) + "\n";
        return without_long_ids(responses);
    }

  private:
    // The first column of each row. The database caches statements by their address.
    std::vector<std::string> run(const std::string& in_sql) {
        server::sql statement("");
        statement.text = statements_.insert(in_sql).first->c_str();
        std::vector<std::string> values;
        server_.data().begin();
        for (auto row = server_.data().query(statement); row; row.next()) values.push_back(row.text(0));
        EXPECT_TRUE(server_.data().commit()) << in_sql;
        return values;
    }

    std::vector<std::string> account_tables() {
        return run(
            "SELECT t.name FROM sqlite_schema t, pragma_table_info(t.name) c "
            "WHERE t.type = 'table' AND c.name = 'account'");
    }

    // Every number in the row is 1, which is also the victim's account.
    void fill(const std::string& in_table) {
        const auto values = run(format_text(
            "SELECT iif(type = 'TEXT', '''private''', 1) FROM pragma_table_info('{}')", in_table));
        run(format_text("INSERT OR IGNORE INTO {} VALUES ({})", in_table, joined(values, ", ")));
        EXPECT_FALSE(rows_of(in_table, "account").empty()) << in_table;
    }

    std::vector<std::string> rows_of(const std::string& in_table, std::string_view in_owner) {
        const auto columns =
            run(format_text("SELECT 'quote(' || name || ')' FROM pragma_table_info('{}')", in_table));
        return run(format_text("SELECT '{0}: ' || {1} FROM {0} WHERE {2} = {3}", in_table,
                               joined(columns, " || ',' || "), in_owner, VICTIM));
    }

    std::set<std::string> statements_;
    server::service server_;
    test_client attacker_{server_};
    std::string ticket_;
};

// A packet reads nothing private if it responds alike when all of that is erased.
TEST(privacy, no_packet_reads_or_changes_another_accounts_private_data) {
    manual_clock clock;
    clocks::use(&clock);
    const auto fields = fields_read_by_handlers();
    ASSERT_TRUE(fields.contains("msg_list") && fields.contains("enemy_uid"));

    for (const server::packet* packet : server::subject::packets()) {
        if (packet->name.starts_with("test_")) continue;  // registered by other tests of this program
        two_accounts with_data, without_data;
        without_data.erase_private_data();
        const auto rows_before = with_data.victims_rows();
        for (const std::string& text : {VICTIM_UID, VICTIM_NAME, std::string("private"), std::string("1")}) {
            for (const char* number : {"0", "1"}) {
                test_client::fields values;
                for (const auto& [name, is_number] : fields)
                    values.emplace_back(name, is_number ? number : text);
                EXPECT_EQ(with_data.attack(packet->name, values), without_data.attack(packet->name, values))
                    << packet->name << " with " << text << " and " << number;
            }
        }
        EXPECT_EQ(with_data.victims_rows(), rows_before) << packet->name;
    }
    clocks::use(nullptr);
}

}  // namespace

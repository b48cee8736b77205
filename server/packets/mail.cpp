// The mailbox's packets. The client grants a mail's reward itself once a take succeeds; only DIA is added
// here.
#include "server/mail.h"

#include <set>

#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "server/accounts.h"
#include "server/content_table.h"
#include "server/game_day.h"
#include "server/subject.h"
#include "server/texts.h"

namespace server {

namespace {

constexpr size_t MAIL_LIST_MAX = 100;  // numbers or types in one request
constexpr int MAIL_REWARD_GOODS = 0, MAIL_GOODS_DIA = 2;
// Of taken and of expired mails, each. A client that was killed during a take looks that take up in the
// history, so it has to hold at least one full request.
constexpr int MAIL_HISTORY_MAX = 200;

// Empty if the list is malformed or too long.
std::set<int64_t> parse_mail_list(const request& in) {
    constexpr size_t LONGEST_NUMBER = 20;
    std::set<int64_t> numbers;
    if (in.text("msg_list").size() > MAIL_LIST_MAX * LONGEST_NUMBER) return numbers;
    for (const std::string& each : split(in.text("msg_list"), ",")) {
        int64_t number = -1;
        read_number(each, number);
        numbers.insert(number);
        if (number < 0 || numbers.size() > MAIL_LIST_MAX) return {};
    }
    return numbers;
}

reply get_mail_count(request& in) { return reply(1, mail::open_count(in)).end(); }

reply get_open_mails(request& in) {
    reply list(1);
    for (auto row = in.data.query(
             "SELECT no, type, reward_type, reward_index, amount, is_new, expires, text_1, text_2, text_3 "
             "FROM mails WHERE account = ? AND taken = 0 AND (expires = 0 OR expires > ?) "
             "ORDER BY sent DESC, no",
             in.account, in.now);
         row; row.next()) {
        const int64_t expires = row.integer(6);
        list.add(row.integer(0), row.integer(1), row.integer(2), row.integer(3), row.integer(4),
                 row.integer(5), expires != 0, expires ? expires - in.now : -1, row.text(7), row.text(8),
                 row.text(9));
    }
    return list.end();
}

// Taken mails are picked in the order of their takes, which a change of the clock doesn't disturb.
reply get_mail_history(request& in) {
    reply list(1);
    for (auto row = in.data.query(
             "SELECT no, type, reward_type, reward_index, amount, taken, expires, text_1, text_2, text_3 "
             "FROM mails WHERE no IN "
             "(SELECT no FROM mails WHERE account = ?1 AND taken != 0 ORDER BY take_order DESC LIMIT ?3) "
             "OR no IN (SELECT no FROM mails WHERE account = ?1 AND taken = 0 AND expires BETWEEN 1 AND ?2 "
             "ORDER BY expires DESC LIMIT ?3)",
             in.account, in.now, MAIL_HISTORY_MAX);
         row; row.next()) {
        const bool is_taken = row.integer(5) != 0;
        const int64_t time = row.integer(is_taken ? 5 : 6);
        list.add(row.integer(0), game_day::time_text(time, in.number("utc", 0)), row.integer(1),
                 row.integer(2), row.integer(3), row.integer(4), is_taken, in.now - time, row.text(7),
                 row.text(8), row.text(9));
    }
    return list.end();
}

reply get_mail_texts(request& in) {
    const int64_t language = in.number("lang_type");
    reply texts(1);
    for (const int64_t type : parse_mail_list(in)) {
        const auto& title = localized_text(language, format_text("SERVER_MAIL_{}_TITLE", type));
        if (!title.empty())
            texts.add(type, title, localized_text(language, format_text("SERVER_MAIL_{}_DESC", type)));
    }
    return texts.end();
}

// Takes all of the mails or none, except that those that expired in an open mailbox are left out. The
// response lists what was taken.
reply take_mails(request& in) {
    const auto numbers = parse_mail_list(in);
    if (numbers.empty()) return reply(0);
    std::vector<int64_t> taken;
    int64_t dia = 0;
    for (const int64_t no : numbers) {
        const auto row = in.data.query(
            "SELECT reward_type, reward_index, amount, expires BETWEEN 1 AND ? FROM mails "
            "WHERE no = ? AND account = ? AND taken = 0",
            in.now, no, in.account);
        if (!row) return reply(0);
        if (row.integer(3)) continue;
        taken.push_back(no);
        if (row.integer(0) == MAIL_REWARD_GOODS && row.integer(1) == MAIL_GOODS_DIA) dia += row.integer(2);
    }
    const int64_t order =
        in.data.query("SELECT max(take_order) FROM mails WHERE account = ?", in.account).integer(0) + 1;
    for (const int64_t no : taken)
        in.data.change("UPDATE mails SET taken = ?, take_order = ? WHERE no = ?", in.now, order, no);
    if (dia > 0) accounts::add_dia(in.data, in.account, dia);
    reply response(1, accounts::dia(in.data, in.account));
    for (const int64_t no : taken) response.add(no);
    return response.end();
}

reply read_mail(request& in) {
    in.data.change("UPDATE mails SET is_new = 0 WHERE no = ? AND account = ?", in.number("no"), in.account);
    return reply(1);
}

struct milestone_row {
    int index = -1;
    void fields(archive& a) { a("i", index); }
};

// "0_3": a family of milestone offers, and the row of its table.
bool is_milestone_offer(const std::string& in_offer) {
    static const auto offers = [] {
        constexpr const char* TABLES[] = {"data_iap_condition_stage", "data_iap_condition_dungeon_day"};
        std::set<std::string> all;
        for (int family = 0; family < std::ssize(TABLES); ++family) {
            for (const auto& row : read_table<milestone_row>(TABLES[family]))
                all.insert(format_text("{}_{}", family, row.index));
        }
        return all;
    }();
    return offers.contains(in_offer);
}

// Every milestone offer pays one reward, whether that is taken for free or for an ad.
reply add_requested_mail(request& in) {
    constexpr int64_t MILESTONE_OFFER = 10074;
    const int64_t type = in.number("type");
    const auto gift = format_text("request_{}_{}", type, in.number("sub_type"));
    std::string occasion;
    if (type == MILESTONE_OFFER) {
        const std::string offer(in.text("offer"));
        if (!is_milestone_offer(offer)) return reply(0);
        occasion = "offer_" + offer;
    }
    return mail::send_gift(in, in.account, gift, occasion) ? reply(1, type) : reply(0);
}

// What the player has paid for is never removed.
reply remove_mails(request& in) {
    in.data.change(
        "DELETE FROM mails WHERE account = ? AND reward_type = ? AND reward_index = ? AND taken = 0 "
        "AND NOT is_paid",
        in.account, in.number("type"), in.number("idx"));
    return reply(1);
}

reply add_coupon(request& in) {
    return reply(mail::send_gift(in, in.account, format_text("coupon_{}", in.number("type"))) ? 1 : 0);
}

// Every feature here sends its mail at once, so nothing is ever waiting to be delivered.
reply refresh_events(request&) { return reply(1); }

const subject mailbox_subject{"mailbox",
                              {},
                              {{"message_box_count_get_req", get_mail_count},
                               {"message_box_get_req", get_open_mails},
                               {"message_box_record_get_req", get_mail_history},
                               {"message_box_text_get_req", get_mail_texts, access::ANYBODY},
                               {"message_box_take_req", take_mails},
                               {"message_box_read_req", read_mail},
                               {"message_box_add_req", add_requested_mail},
                               {"message_box_remove_req", remove_mails},
                               {"coupon_cross_add_req", add_coupon},
                               {"event_refresh_req", refresh_events}}};

}  // namespace

}  // namespace server

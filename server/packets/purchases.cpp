// The purchase catalogue, the pay server and the shops' rotation. Prices, limits and contents come from the
// tables, never from a request, and every purchase is delivered as mail.
#include <cmath>

#include "engine/device/stand_in_receipt.h"
#include "server/accounts.h"
#include "server/content_table.h"
#include "server/database.h"
#include "server/game_day.h"
#include "server/mail.h"
#include "server/reply.h"
#include "server/request.h"
#include "server/subject.h"

namespace server {

namespace {

constexpr int PURCHASE_MAIL = 10001;
constexpr int CATEGORY_FREE = 2, CATEGORY_PARADE = 3;
constexpr int ALREADY_PROVIDED = 999;
constexpr int64_t PURCHASE_COUNT_MAX = 1000;  // in one request

// The columns of "iap" that the server needs.
struct listing_row {
    std::string id;
    int category = -1, tier = -1, enabled = -1;
    double money_price = 0;
    void fields(archive& a) {
        a("id", id);
        a("ct", category);
        a("ti", tier);
        a("b_e", enabled);
        a("c_v", money_price);
    }
};

struct product_content {
    int type = -1, index = -1;
    int64_t amount = 0;
    void fields(archive& a) {
        a.required("type", type);
        a.required("index", index);
        a.required("amount", amount);
    }
};

struct product_row {
    std::string id;
    int limit = 0, reset = 0, dia = 0;
    std::vector<product_content> contents;
    listing_row listing;

    bool is_free() const { return listing.category == CATEGORY_FREE || listing.tier < 1; }
    void fields(archive& a) {
        a.required("id", id);
        a.required("limit", limit);
        a.required("reset", reset);
        a.required("dia", dia);
        a.required("contents", contents);
    }
};

const std::vector<product_row>& products() {
    static const auto all = [] {
        auto rows = read_table<product_row>("iap_product", read_mode::STRICT);
        for (const auto& listing : read_table<listing_row>("iap")) {
            const auto row = std::ranges::find(rows, listing.id, &product_row::id);
            if (row == rows.end())
                log_error("server", "iap_product.json has no row for {}", listing.id);
            else
                row->listing = listing;
        }
        return rows;
    }();
    return all;
}

const product_row* requested_product(const request& in) {
    const auto found = std::ranges::find(products(), in.text("product_id"), &product_row::id);
    return found == products().end() ? nullptr : &*found;
}

// When a count that starts now returns to zero.
int64_t count_expiry(const product_row& in_product, int64_t in_now) {
    using enum game_day::period;
    constexpr game_day::period RESET_PERIODS[] = {DAY, WEEK, MONTH};  // reset types 1 to 3
    const bool is_periodic = in_product.reset >= 1 && in_product.reset <= std::ssize(RESET_PERIODS);
    return is_periodic ? game_day::end_of(RESET_PERIODS[in_product.reset - 1], in_now) : INT64_MAX;
}

// A count that was made while the clock was ahead would block its product until that date.
bool is_count_valid(const product_row& in_product, int64_t in_expires, int64_t in_now) {
    return in_expires > in_now &&
           !game_day::is_from_wrong_clock(in_expires, count_expiry(in_product, in_now));
}

int64_t bought_count(request& in, const product_row& in_product) {
    const auto row =
        in.data.query("SELECT count, expires FROM purchase_counts WHERE account = ? AND product = ?",
                      in.account, in_product.id);
    return is_count_valid(in_product, row.integer(1), in.now) ? row.integer(0) : 0;
}

bool may_buy(request& in, const product_row* in_product, int64_t in_count) {
    return in_product && in_product->listing.enabled == 1 && in_count >= 1 &&
           in_count <= PURCHASE_COUNT_MAX &&
           (in_product->limit < 1 || bought_count(in, *in_product) + in_count <= in_product->limit);
}

void deliver_purchase(request& in, const product_row& in_product, int64_t in_count) {
    in.data.change(
        "INSERT OR REPLACE INTO purchase_counts (account, product, count, expires) VALUES (?, ?, ?, ?)",
        in.account, in_product.id, bought_count(in, in_product) + in_count, count_expiry(in_product, in.now));
    if (in_product.listing.category == CATEGORY_PARADE)
        return;  // the client grants a reward-track row itself
    for (const auto& each : in_product.contents) {
        mail{.type = PURCHASE_MAIL,
             .reward_type = each.type,
             .reward_index = each.index,
             .amount = each.amount * in_count,
             .texts = {in_product.id},
             .is_paid = !in_product.is_free()}
            .send(in, in.account);
    }
}

// ---- the catalogue

reply get_buy_counts(request& in) {
    reply counts(1);
    for (auto row = in.data.query("SELECT product, count, expires FROM purchase_counts WHERE account = ?",
                                  in.account);
         row; row.next()) {
        const auto product = std::ranges::find(products(), row.text(0), &product_row::id);
        if (product != products().end() && is_count_valid(*product, row.integer(2), in.now))
            counts.add(product->id, row.integer(1));
    }
    return counts.end();
}

// A product that is not named stays on sale.
reply get_sale_periods(request&) {
    reply periods(1);
    for (const auto& each : products()) {
        if (each.listing.enabled != 1) periods.add(each.id, 0);
    }
    return periods.end();
}

reply get_product_definitions(request&) {
    reply definitions(1);
    for (const auto& each : products()) definitions.add(each.id, each.limit, each.reset, each.dia);
    definitions.end();
    for (const auto& each : products()) {
        for (const auto& content : each.contents)
            definitions.add(each.id, content.type, content.index, content.amount);
    }
    return definitions.end();
}

// ---- purchases

// The force flag only skips the client's own check.
reply purchase_free(request& in) {
    const product_row* product = requested_product(in);
    if (!may_buy(in, product, 1) || !product->is_free()) return reply(0);
    deliver_purchase(in, *product, 1);
    return reply(1, product->id, in.number("is_force", 0));
}

reply purchase_using_dia(request& in) {
    const product_row* product = requested_product(in);
    const int64_t count = in.number("cnt");
    if (!may_buy(in, product, count) || product->dia < 1 ||
        !accounts::add_dia(in.data, in.account, -product->dia * count))
        return reply(0);
    deliver_purchase(in, *product, count);
    return reply(1, product->id, count, accounts::dia(in.data, in.account), in.number("category"),
                 in.number("shop_idx"), in.number("parade_type"), in.number("parade_idx"));
}

reply check_store_purchase(request& in) {
    const product_row* product = requested_product(in);
    return may_buy(in, product, 1) && product->listing.money_price > 0 ? reply(1, product->id) : reply(0);
}

// The store has been paid, so the order is delivered even if the product has reached its limit since.
reply verify_order(request& in, std::string_view in_receipt) {
    const product_row* product = requested_product(in);
    const auto order = stand_in_receipt::verify(in_receipt);
    if (!product || !order || order->product != product->id || product->listing.money_price <= 0)
        return reply(0);
    if (in.data.change(
            "INSERT OR IGNORE INTO receipts (order_id, account, product, time) VALUES (?, ?, ?, ?)",
            order->id, in.account, product->id, in.now) == 0)
        return reply(ALREADY_PROVIDED, product->id);
    in.data.change("UPDATE accounts SET purchase_value = purchase_value + ? WHERE id = ?",
                   static_cast<int64_t>(std::ceil(product->listing.money_price)), in.account);
    deliver_purchase(in, *product, 1);
    return reply(1, product->id);
}

reply verify_play_store(request& in) { return verify_order(in, in.text("receipt")); }
reply verify_app_store(request& in) { return verify_order(in, in.text("jws")); }

// ---- the shops

struct shop_show_row {
    int show_type = -1;
    void fields(archive& a) { a("t", show_type); }
};

// The soldier shop shows one of its table's show types each week, in turn.
reply get_shop_config(request& in) {
    constexpr int SOLDIER_SHOP = 1;
    static const int type_count = [] {
        int highest = -1;
        for (const auto& row : read_table<shop_show_row>("shop_soldier"))
            highest = std::max(highest, row.show_type);
        return highest + 1;
    }();
    reply config(1);
    if (type_count > 0) config.add(SOLDIER_SHOP, game_day::week_number(in.now) % type_count);
    return config.end();
}

const subject purchases_subject{
    "purchases",
    {"CREATE TABLE purchase_counts (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "product TEXT NOT NULL, count INTEGER NOT NULL, expires INTEGER NOT NULL, PRIMARY KEY (account, "
     "product)) "
     "WITHOUT ROWID"},
    {{"purchase_info_get_req", get_buy_counts},
     {"purchase_info_period_get_req", get_sale_periods, access::ANYBODY},
     {"purchase_reward_get_req", get_product_definitions, access::ANYBODY},
     {"purchase_free_req", purchase_free},
     {"purchase_using_dia_req", purchase_using_dia},
     {"purchase_enable_req", check_store_purchase},
     {"play_store_verify", verify_play_store},
     {"app_store_verify", verify_app_store},
     {"shop_config_get_req", get_shop_config, access::ANYBODY}}};

}  // namespace

}  // namespace server

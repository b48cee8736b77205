/*
 * Exchanges catalogue data and storeless purchases with the server and writes the answers into the
 * local tables. The answer with the buy counts triggers the request for sale periods, while
 * contents are fetched separately until iap_mgr's flag says they are set. Purchases put up the
 * loading screen, and their answer handlers take it down before anything else. Balances and counts
 * change on the server's answer, not when a request is sent. A failed answer ends the session,
 * except for the contents request and the test check.
 */
#include "game/commerce/purchases/iap_connect_mgr.h"

#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/liveops/pass/parade_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_iap::iap_connect_mgr)

namespace ns_iap {

using lib_network::data_list;
using lib_network::http_connect_mgr;
using ns_network::session;
namespace packet_enum = ns_network::packet_enum;

namespace {

// Input stays blocked until the response arrives.
bool send_purchase(std::string_view in_packet, const data_list& in_fields,
                   lib_network::callback_with_obj in_callback) {
    // The loading screen goes up only after the request was accepted. A rejected one gets no
    // answer, so no handler would take the screen down again.
    if (!http_connect_mgr::instance().send(in_packet, in_fields, std::move(in_callback), {.unique = true}))
        return false;
    session::instance().show_loading();
    return true;
}

void end_session(std::string_view in_reason) { session::instance().disconnect(in_reason); }

// A row that was bought with DIA must exist, and name the product that the server has charged for.
template <class Row>
bool check_bought_row(const Row* in_row, const iap_data& in_product, std::string_view in_table,
                      std::string_view in_place) {
    // Either failure ends the session and returns false, so the caller can stop before it touches
    // the balance or the buy counts.
    if (!in_row)
        end_session(format_text("onPurchaseUsingDiaAns. {0} null. {1}", in_table, in_place));
    else if (in_row->dia_product_id != in_product.product_id)
        end_session(format_text("onPurchaseUsingDiaAns. product_id {0} != {1} id {2}", in_product.product_id,
                                in_table, in_row->dia_product_id));
    return in_row && in_row->dia_product_id == in_product.product_id;
}

}  // namespace

// ---- the catalogue

bool iap_connect_mgr::purchase_info_get(bool in_is_force) {
    if (!session::instance().has_access_token()) return false;
    const double now = clocks::real_time();
    // The first call passes because no time is stored yet. After a request at 100.0 s, an unforced
    // call at 109.9 s is dropped and one at 110.0 s goes out, since 10 < 10 is false.
    if (!in_is_force && purchase_info_get_time_ &&
        now - *purchase_info_get_time_ < PURCHASE_INFO_GET_TIME_MAX)
        return false;
    // Every reset requests them in the background.
    if (!http_connect_mgr::instance().send(
            packet_enum::PURCHASE_INFO_GET_REQ, session::instance().make_fields(),
            {this, &iap_connect_mgr::onPurchaseInfoGetAns}, {.unique = true, .resend = true}))
        return false;
    // Counted only once the request is queued, and paired with receive_basic_info in
    // onPurchaseInfoGetAns. Counting a rejected request would leave the login waiting for an
    // answer that never comes.
    session::instance().send_basic_info();  // the login waits for every request that is counted
    // Stored after a successful send, so a failed attempt does not hold back the next one.
    purchase_info_get_time_ = now;
    return true;
}

bool iap_connect_mgr::purchase_info_get_after_delay() {
    using ns_delay_timer::delay_timer_helper;
    // Forced: the reset has changed the counts, however recently they were fetched.
    return delay_timer_helper::instance().start_using_sec("purchase_info_get",
                                                          delay_timer_helper::delay_random(), true, *this,
                                                          [this] { purchase_info_get(true); });
}

void iap_connect_mgr::onPurchaseInfoGetAns(const response& in_response) {
    // Comes before the result check, so that a failed answer also settles the count raised by
    // purchase_info_get.
    session::instance().receive_basic_info();
    if (!in_response.is_ok()) return end_session("onPurchaseInfoGetAns");
    auto& counts = iap_info_mgr::instance();
    // Old counts go first: a product that the answer leaves out must not keep its earlier count.
    // Each row holds a product id and its count.
    counts.reset();
    int cursor = 1;
    for (const response& row : util_network::retrieve_packet(in_response, 2, cursor))
        counts.add_item(row.text(0), row.number(1));
    iap_mgr::instance().event_refresh.raise();
    // The periods are requested after the counts are in place. Listeners therefore refresh twice,
    // now with the new counts and again when the periods arrive.
    http_connect_mgr::instance().send(packet_enum::PURCHASE_INFO_PERIOD_GET_REQ, {},
                                      {this, &iap_connect_mgr::onProductInfoPeriodGetAns},
                                      {.unique = true, .resend = true});
}

void iap_connect_mgr::onProductInfoPeriodGetAns(const response& in_response) {
    if (!in_response.is_ok()) return end_session("onPurchaseInfoPeriodGetAns");
    auto& table = local_iap_data::instance();
    // Clears the earlier periods, so that a product missing from the answer does not keep an
    // outdated remaining time. Ids unknown to the table are skipped.
    table.reset_period();
    int cursor = 1;
    for (const response& row : util_network::retrieve_packet(in_response, 2, cursor)) {
        if (const iap_data* product = table.get_data(row.text(0)))
            table.terms(*product).time_remain = row.number(1);
    }
    iap_mgr::instance().event_refresh.raise();
}

bool iap_connect_mgr::purchase_reward_get() {
    // The flag is set by a successful answer alone, so a failed request can be repeated by the
    // next call.
    if (iap_mgr::instance().did_reward_set()) return false;
    data_list fields;
    fields.add_item("db_idx", session::instance().str_db_index());
    return http_connect_mgr::instance().send(packet_enum::PURCHASE_REWARD_GET_REQ, fields,
                                             {this, &iap_connect_mgr::onPurchaseRewardGetAns},
                                             {.unique = true, .resend = true});
}

void iap_connect_mgr::onPurchaseRewardGetAns(const response& in_response) {
    if (!in_response.is_ok()) {
        ns_log::log_connect_mgr::instance().debug_log("onPurchaseRewardGetAns. result fail");
        return;
    }
    auto& table = local_iap_data::instance();
    // The answer holds two blocks of four-field rows, first the terms and then the rewards. Both
    // loops share this cursor, so the second starts where the first ended; their order must not
    // change.
    int cursor = 1;
    for (const response& row : util_network::retrieve_packet(in_response, 4, cursor)) {
        const iap_data* product = table.get_data(row.text(0));
        if (!product) continue;
        iap_terms& terms = table.terms(*product);
        terms.buy_count_limit = row.number(1);
        // The server's number is cast directly, so the values of reset_type must agree with the
        // numbers that the server sends.
        terms.reset_type = static_cast<ns_shop::shop_enum::reset_type>(row.number(2));
        terms.cost_dia = row.number(3);
    }
    // Rewards are added to a list, and one product may have several rows. Without this reset, a
    // second answer would add them on top of the first.
    table.reset_reward();
    for (const response& row : util_network::retrieve_packet(in_response, 4, cursor)) {
        const auto type = static_cast<ns_reward::reward_enum::type>(row.number(1));
        if (const iap_data* product = table.get_data(row.text(0)))
            table.terms(*product).reward_list.add_item({type, row.number(2), row.long_number(3)}, true);
    }
    // The flag is set before the event, so that listeners which check it already find the contents
    // ready.
    iap_mgr::instance().set_did_reward_set(true);
    iap_mgr::instance().event_reward_get_succ.raise();
    ns_parade::parade_mgr::instance().refresh_global_buff(false);
}

// ---- the pay server

bool iap_connect_mgr::send_to_pay_server(std::string_view in_packet, const data_list& in_fields,
                                         lib_network::callback_with_obj in_callback) {
    // The packet's name is also the name of the script in the URL, so changing a packet constant
    // changes the address that is called.
    const std::string url =
        format_text("{0}/iap/{1}.php", lib_network::ip_info_mgr::instance().pay_ip(), in_packet);
    return http_connect_mgr::instance().send_with_url_direct(in_packet, url, in_fields,
                                                             std::move(in_callback));
}

bool iap_connect_mgr::check_buy_for_test_buy(std::string_view in_product_id) {
    data_list fields = session::instance().make_fields();
    fields.add_item("product_id", in_product_id);
    const auto report_refusal = [](const response& in_response) {
        // A positive result with an empty product id counts as a refusal too. An accepted check
        // shows nothing.
        if (!in_response.is_ok() || in_response.text(2).empty())
            ns_notice::notice_mgr::instance().show_error_notice();
    };
    return send_to_pay_server(packet_enum::PURCHASE_ENABLE_REQ, fields, {this, report_refusal});
}

// ---- free purchases

bool iap_connect_mgr::purchase_free(std::string_view in_product_id, bool in_is_force) {
    const iap_data* product = iap_mgr::instance().get_data(in_product_id);
    // Unforced, the product must be in the catalogue and free. Forcing skips both checks, and the
    // server learns of it through is_force.
    if (!in_is_force && !(product && product->is_free())) return false;
    data_list fields = session::instance().make_fields();
    fields.add_item("product_id", in_product_id);
    fields.add_item("is_force", in_is_force ? 1 : 0);
    return send_purchase(packet_enum::PURCHASE_FREE_REQ, fields, {this, &iap_connect_mgr::onPurchaseFreeAns});
}

void iap_connect_mgr::onPurchaseFreeAns(const response& in_response) {
    session::instance().hide_loading();
    if (!in_response.is_ok()) return end_session("onPurchaseFreeAns");
    const iap_data* product = iap_mgr::instance().get_data(in_response.text(2));
    const bool is_forced = in_response.number(3) == 1;
    // Repeats the check of purchase_free on the product that the answer names. A forced answer may
    // name a product unknown to the catalogue; then nothing is completed here and the session goes
    // on.
    if (!is_forced && !(product && product->is_free()))
        return end_session("onPurchaseFreeAns. not free id : " + in_response.text(2));
    if (product) iap_mgr::instance().buy_complete(*product, 1, false);
}

// ---- DIA purchases

bool iap_connect_mgr::purchase_using_dia(const dia_purchase& in_purchase, bool in_is_show_confirm) {
    if (in_purchase.product_id.empty() || in_purchase.count < 1) return false;
    const iap_data* product = iap_mgr::instance().get_data(in_purchase.product_id);
    if (!product) return ns_notice::refuse();
    const int cost_dia = product->terms().cost_dia;
    // A price below 1 means that the product is not sold for DIA. The call ends without a notice,
    // unlike the unknown product above.
    if (cost_dia < 1) return false;
    if (!in_is_show_confirm) return send_purchase_using_dia(in_purchase, cost_dia);

    const auto& lang = lang_mgr::instance();
    // The lambda copies the purchase and the price, because the caller's object may be gone when
    // the player confirms. The balance is compared on confirmation, not when the popup opens.
    return ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("BUY"), format_text(lang.get_text("BUY_CONFIRM"), str_emphasis(product->title())),
        *this, [=, this] { send_purchase_using_dia(in_purchase, cost_dia); }, lang.get_text("BUY"));
}

bool iap_connect_mgr::send_purchase_using_dia(const dia_purchase& in_purchase, int in_cost_dia) {
    // The product is computed in 64 bits: 50,000 DIA times 100,000 pieces is 5,000,000,000, more
    // than a 32-bit int holds. The balance is not lowered here; the answer brings the new one.
    if (ns_user::user_info_mgr::instance().dia() < int64_t{in_cost_dia} * in_purchase.count) {
        ns_goods::goods_mgr::instance().show_shortage_popup_dia();
        return false;
    }
    data_list fields = session::instance().make_fields();
    fields.add_item("product_id", in_purchase.product_id);
    fields.add_item("cnt", in_purchase.count);
    fields.add_item("detail", in_purchase.detail.empty() ? in_purchase.product_id : in_purchase.detail);
    // The server returns these four values, and onPurchaseUsingDiaAns finds the bought row through
    // them. An index of -1 means that the purchase belongs to no such row.
    fields.add_item("category", static_cast<int>(in_purchase.shop_category));
    fields.add_item("shop_idx", in_purchase.shop_index);
    fields.add_item("parade_type", static_cast<int>(in_purchase.parade_type));
    fields.add_item("parade_idx", in_purchase.parade_index);
    return send_purchase(packet_enum::PURCHASE_USING_DIA_REQ, fields,
                         {this, &iap_connect_mgr::onPurchaseUsingDiaAns});
}

void iap_connect_mgr::onPurchaseUsingDiaAns(const response& in_response) {
    session::instance().hide_loading();
    if (!in_response.is_ok()) return end_session("onPurchaseUsingDiaAns");
    const std::string& product_id = in_response.text(2);
    const int count = in_response.number(3, 0);
    // This is the whole balance after the purchase, not the amount spent, so it replaces the local
    // value.
    const int64_t dia = in_response.long_number(4, 0);
    const int category = in_response.number(5, 0), shop_index = in_response.number(6, 0);
    const int parade_type = in_response.number(7, 0), parade_index = in_response.number(8, 0);

    const iap_data* product = iap_mgr::instance().get_data(product_id);
    if (!product) return end_session("onPurchaseUsingDiaAns. iap_data null. product_id " + product_id);

    // Shared by the three branches below. It runs only after a branch has checked its row, so a
    // mismatch leaves the balance and the purchase untouched.
    const auto complete = [&] {
        ns_user::user_info_mgr::instance().dia_set(dia);
        iap_mgr::instance().buy_complete(*product, count, false);
    };
    // The shop row takes precedence when both indices are set, and 0 is a valid index. With shop
    // index -1 and parade index 3 the parade branch runs; with -1 for both, the product alone is
    // completed.
    if (shop_index >= 0) {
        auto& shops = ns_shop::shop_mgr::instance();
        const auto* row = shops.get_data(static_cast<ns_shop::shop_enum::category>(category), shop_index);
        if (!check_bought_row(row, *product, "shop_data",
                              format_text("category {0} idx {1}", category, shop_index)))
            return;
        complete();
        // The count is raised before the event, so listeners redraw the row with its new count and
        // with the balance that complete has set.
        shops.add_buy_count(*row, count);
        shops.event_refresh.raise(row->category, row->index);
    } else if (parade_index >= 0) {
        auto& parades = ns_parade::parade_mgr::instance();
        const auto* row =
            parades.get_data(static_cast<ns_parade::parade_enum::type>(parade_type), parade_index);
        if (!check_bought_row(row, *product, "parade_data",
                              format_text("type {0} idx {1}", parade_type, parade_index)))
            return;
        complete();
        parades.do_buy_real(*row, true);
    } else {
        complete();
    }
}

}  // namespace ns_iap

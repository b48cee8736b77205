/*
 * Takes purchases through the device's store and has the pay server verify them. Connecting moves
 * init_state_ from NONE to ING and, once the products arrive, to SUCC; a failure on the way
 * returns it to NONE for a retry. A purchase passes from check_buy through the server's permission
 * to the store, whose pending event leads to verification, confirmation and delivery. Orders left
 * from earlier runs join at the pending event. iap_state_ tells the two apart, so failures of old
 * orders stay silent.
 */
#include "game/commerce/purchases/iap_controller.h"

#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_platform::iap {

using ns_iap::iap_mgr;
using ns_network::session;

namespace {

constexpr int RESULT_OK = 1, RESULT_FAIL_NON_CONSUMABLE_EXIST = 998, RESULT_FAIL_ALREADY_PROVIDE = 999;
constexpr float BUY_DELAY_SEC = 0.1f, LOBBY_VIEW_SEC = 0.5f;
constexpr size_t LOG_FORCE_LENGTH_MAX = 256;

std::vector<store_product> make_product_definition_list() {
    std::vector<store_product> definitions;
    for (const ns_iap::iap_data* row : ns_iap::local_iap_data::instance().rows()) {
        // The store is asked only for products that cost real money; free rows and rows without an
        // id have nothing to look up there.
        if (!row->is_cash() || row->is_free() || row->product_id.empty()) continue;
        // Title, price and currency come from the local table and hold until onProducts replaces
        // the whole list with the store's answer.
        definitions.push_back({.id = row->product_id,
                               .store_id = row->product_id,
                               .title = row->title(),
                               .price_text = row->cost(),
                               .currency = "USD",
                               .price = row->cost_value});
    }
    return definitions;
}

// Input stays blocked until the purchase ends.
bool send_to_pay_server(std::string_view in_packet, const lib_network::data_list& in_fields,
                        lib_network::callback_with_obj in_callback) {
    if (!ns_iap::iap_connect_mgr::send_to_pay_server(in_packet, in_fields, std::move(in_callback)))
        return false;
    session::instance().show_loading();
    return true;
}

}  // namespace

// The two stores differ here in their protocol: log tag, verify packet, field name and the order
// member to send. Play Store sends receipt as "receipt", App Store sends signed_receipt as "jws".
iap_controller_play_store::iap_controller_play_store()
    : iap_controller_abstract(
          {"play_store", ns_network::packet_enum::IAP_VERIFY_PLAY_STORE, "receipt", &store_order::receipt}) {}

iap_controller_app_store::iap_controller_app_store()
    : iap_controller_abstract({"app_store", ns_network::packet_enum::IAP_VERIFY_APP_STORE, "jws",
                               &store_order::signed_receipt}) {}

// ---- connecting

void iap_controller_abstract::init() {
    // Only NONE may start a connection, so calls during or after a connection have no effect.
    if (init_state_ != init_state_type::NONE) return;
    // store_ also records that the events are subscribed. Retries come through init again and must
    // not subscribe twice, or each event would be handled twice.
    if (!store_) listen();
    product_list_ = make_product_definition_list();
    // With nothing to sell the state stays NONE, so a later call can try again once the table has
    // rows.
    if (product_list_.empty()) return;
    // Set before connect, because the handler of event_connected ignores the event in any other
    // state.
    init_state_ = init_state_type::ING;
    store_->connect();
}

void iap_controller_abstract::listen() {
    store_ = &device::store();
    on(store_->event_connected, [this] {
        if (init_state_ == init_state_type::ING) store_->fetch_products(product_list_);
    });
    // Disconnecting matters only while connecting: retry_init returns at once in SUCC, and the
    // controller stays ready.
    on(store_->event_disconnected, &iap_controller_abstract::retry_init);
    on(store_->event_products, &iap_controller_abstract::onProducts);
    on(store_->event_products_failed, &iap_controller_abstract::retry_init);
    on(store_->event_pending, &iap_controller_abstract::onPurchasePending);
    on(store_->event_deferred, &iap_controller_abstract::onPurchaseDeferred);
    on(store_->event_cancelled, [this](const store_order&) { fail(true); });
    on(store_->event_failed, [this](const store_order&, const std::string&) { fail(); });
    // Only logged: onVerifyAns has already ended the purchase and handed out its reward by the
    // time a confirmation can fail.
    on(store_->event_confirm_failed, [this](const store_order& in_order, const std::string& in_reason) {
        send_log_force(format_text("confirm fail. reason : {0}, detail : {1}", in_reason, in_order.product));
    });
}

void iap_controller_abstract::onProducts(const std::vector<store_product>& in_products) {
    if (init_state_ != init_state_type::ING) return;
    init_retry_count_ = 0;
    init_state_ = init_state_type::SUCC;
    product_list_ = in_products;
    auto& table = ns_iap::local_iap_data::instance();
    for (const store_product& each : product_list_) {
        const ns_iap::iap_data* row = table.get_data(each.id);
        if (!row)
            ns_log::log_connect_mgr::instance().debug_log(
                format_text("iap product_id strange. {0}", each.id));
        else if (!row->is_free() && !each.price_text.empty())
            table.terms(*row).store_price = each.price_text;
    }
    // State, product list and prices are all in place before this event, since listeners may read
    // them at once.
    iap_mgr::instance().event_plugin_init_succ.raise();
    // Picks up orders that earlier runs left unconfirmed. They come back as pending events and are
    // verified like new ones.
    store_->fetch_orders();
}

void iap_controller_abstract::check_orders() {
    if (init_state_ != init_state_type::SUCC) return;  // connecting asks for them, too
    iap_state_ = platform_enum::iap_state::NONE;  // the session of a purchase may have ended before it did
    // Repeated calls replace the waiting check instead of adding another, so the orders are
    // fetched once.
    stop(order_check_);
    order_check_ = start(check_orders_in_lobby());
}

// A delivery opens its reward, so the player sees the lobby first.
routine iap_controller_abstract::check_orders_in_lobby() {
    co_await until([] { return !ns_loading::loading_helper::instance().is_any_visible(); });
    co_await real_seconds(LOBBY_VIEW_SEC);
    // Checked after the wait, because the player may have begun a purchase or left the lobby
    // meanwhile. The check is then dropped, not postponed.
    if (iap_state_ == platform_enum::iap_state::NONE &&
        ns_scene::scene_mgr::instance().is_current_scene_lobby())
        store_->fetch_orders();
}

void iap_controller_abstract::retry_init() {
    // One failed attempt may raise several events. The first sets the state to NONE, so the others
    // return here and do not use up further retries.
    if (init_state_ != init_state_type::ING) return;
    init_state_ = init_state_type::NONE;
    // Giving up leaves NONE behind, so an outside call of init can still start a new attempt.
    if (init_retry_count_ >= INIT_RETRY_COUNT_MAX) return;
    ++init_retry_count_;
    stop(init_retry_);
    init_retry_ = start(init_later());
}

routine iap_controller_abstract::init_later() {
    co_await real_seconds(INIT_RETRY_DELAY_SEC);
    init();
}

// ---- buying

bool iap_controller_abstract::check_buy(std::string_view in_product_id) {
    // Buying needs the store's product list. The notice is forced, because iap_state_ is not yet
    // BUY and the failure would otherwise stay silent.
    if (init_state_ != init_state_type::SUCC || in_product_id.empty()) {
        show_fail_notice("BUY_FAIL_NOTI", true);
        return false;
    }
    auto fields = session::instance().make_fields();
    fields.add_item("product_id", in_product_id);
    return send_to_pay_server(ns_network::packet_enum::PURCHASE_ENABLE_REQ, fields,
                              {this, &iap_controller_abstract::onBuyEnableAns});
}

void iap_controller_abstract::onBuyEnableAns(const lib_network::response& in_response) {
    // An answer without a product id is a refusal, even when its result is good.
    if (!in_response.is_ok() || in_response.text(2).empty()) return show_fail_notice({}, true);
    stop(buy_delay_);
    buy_delay_ = start(buy(in_response.text(2)));
}

// Takes the id by value: the routine is suspended while the response that held it may be
// destroyed, so a reference could dangle.
routine iap_controller_abstract::buy(std::string in_product_id) {
    co_await real_seconds(BUY_DELAY_SEC);
    // Looked up after the delay, not before, since the pointer refers into product_list_ and the
    // list may be replaced in between.
    const store_product* product =
        init_state_ == init_state_type::SUCC ? find_product(in_product_id) : nullptr;
    if (!product) {
        show_fail_notice("BUY_FAIL_NOTI", true);
        co_return;
    }
    // Set before the store is called, so that a failure reported during the call still reaches the
    // player.
    iap_state_ = platform_enum::iap_state::BUY;
    store_->buy(*product);
}

// A deferred purchase is neither delivered nor failed. Input is released and the state cleared, so
// the player can go on.
void iap_controller_abstract::onPurchaseDeferred() {
    session::instance().hide_loading();
    iap_state_ = platform_enum::iap_state::NONE;
    const auto& lang = lang_mgr::instance();
    ns_popup::popup_mgr::instance().show_common_popup(lang.get_text("BUY"),
                                                      lang.get_text("IAP_PENDING_NOTICE"));
}

// The callback carries its own order: two orders of one product may be in flight, and only the one that was
// verified may be confirmed.
void iap_controller_abstract::onPurchasePending(const store_order& in_order) {
    if (!iap_mgr::instance().get_data(in_order.product)) {
        send_log_force("Store onPurchasePending fail. iap_data null. id : " + in_order.product);
        // The order is not confirmed, so the store keeps it for a later fetch.
        return fail();
    }
    const std::string& credential = in_order.*protocol_.credential;
    auto fields = session::instance().make_fields();
    fields.add_item("product_id", in_order.product);
    fields.add_item(protocol_.credential_field, credential);
    // The order is copied into the callback, because the reference ends with this event while the
    // answer comes later.
    const auto on_response = [this, in_order](const lib_network::response& in_response) {
        onVerifyAns(in_order, in_response);
    };
    // An empty credential fails before anything is sent, as the server would have nothing to
    // verify.
    if (credential.empty() || !send_to_pay_server(protocol_.verify_packet, fields, {this, on_response}))
        return fail();
    lib_orv::orv_mgr::instance().iap_log(in_order.receipt);
}

void iap_controller_abstract::onVerifyAns(const store_order& in_order,
                                          const lib_network::response& in_response) {
    const int code = in_response.number(1);
    // The three accepted codes all go on to the confirmation below; with any other code the order
    // stays unconfirmed.
    if (code != RESULT_OK && code != RESULT_FAIL_ALREADY_PROVIDE && code != RESULT_FAIL_NON_CONSUMABLE_EXIST)
        return fail();
    if (in_response.text(2) != in_order.product) {
        send_log_force(format_text("in app final fail. order null. product_id : {0}", in_response.text(2)));
        return fail();
    }
    session::instance().hide_loading();
    iap_state_ = platform_enum::iap_state::NONE;
    // Confirmed for all three codes, so that the store stops offering the order again. Only
    // RESULT_OK delivers: code 999 closes the order without a second reward.
    store_->confirm(in_order);
    if (code == RESULT_OK) buy_succ(in_order.product);
}

void iap_controller_abstract::buy_succ(const std::string& in_product_id) {
    if (const auto* row = iap_mgr::instance().get_data(in_product_id))
        iap_mgr::instance().buy_complete(*row, 1, true);
    // Forced, because the count has just changed and the interval in purchase_info_get could
    // suppress the request.
    ns_iap::iap_connect_mgr::instance().purchase_info_get(true);
    if (const store_product* product = find_product(in_product_id))
        ns_log::log_event_mgr::instance().send_iap_purchase(product->id, product->price, product->currency);
}

// Searches by store_id. The pointer is valid only until product_list_ is next assigned, and is
// null for an unknown id.
const store_product* iap_controller_abstract::find_product(std::string_view in_id) const {
    const auto found = std::ranges::find(product_list_, in_id, &store_product::store_id);
    return found == product_list_.end() ? nullptr : &*found;
}

// ---- failures. Orders of earlier runs fail silently: the player is not waiting for them.

void iap_controller_abstract::show_fail_notice(std::string_view in_lang_key, bool in_is_force) {
    session::instance().hide_loading();
    game_event_mgr::instance().event_click_reset.raise();
    // The loading screen is gone by now, whether or not a notice follows. Unforced failures are
    // shown during BUY only.
    if (in_is_force || iap_state_ == platform_enum::iap_state::BUY)
        ns_notice::notice_mgr::instance().show_error_notice(in_lang_key);
}

void iap_controller_abstract::fail(bool in_is_cancel) {
    // Must come before the state is cleared: show_fail_notice reads iap_state_ to decide whether
    // the player sees the notice.
    show_fail_notice(in_is_cancel ? "BUY_CANCEL_NOTI" : "BUY_FAIL_NOTI", false);
    iap_state_ = platform_enum::iap_state::NONE;
}

void iap_controller_abstract::send_log_force(std::string_view in_text) const {
    constexpr std::string_view ELLIPSIS = "...";
    std::string line = format_text("[{0}] {1}", protocol_.log_tag, in_text);
    // A line of 300 bytes keeps its first 253 and gets three dots, 256 in all; one of exactly 256
    // stays whole.
    if (line.size() > LOG_FORCE_LENGTH_MAX)
        line.replace(LOG_FORCE_LENGTH_MAX - ELLIPSIS.size(), line.npos, ELLIPSIS);
    ns_log::log_connect_mgr::instance().debug_log(line);
}

}  // namespace ns_platform::iap

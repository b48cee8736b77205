/*
 * Issues and checks receipts that carry their own proof: the order id and product, followed by
 * their HMAC-SHA256 in hex.
 */
#include "engine/device/stand_in_receipt.h"

#include "engine/base/hashes.h"
#include "engine/base/texts.h"

namespace stand_in_receipt {

store_order make_order(std::string_view in_order_id, std::string_view in_product) {
    constexpr std::string_view SIGNING_KEY = "stand-in store";
    store_order order{.id = std::string(in_order_id), .product = std::string(in_product)};
    const std::string payload = order.id + " " + order.product;
    order.receipt = order.signed_receipt = payload + " " + hex_text(hmac_sha256(SIGNING_KEY, payload));
    return order;
}

std::optional<store_order> verify(std::string_view in_receipt) {
    // A space separates the parts, so neither id may contain one.
    const auto parts = split(in_receipt, " ");
    if (parts.size() != 3) return {};
    // Signs the two ids again and compares the whole receipt, so a changed id or signature fails.
    store_order order = make_order(parts[0], parts[1]);
    return order.receipt == in_receipt ? std::optional(std::move(order)) : std::nullopt;
}

}  // namespace stand_in_receipt

#pragma once
#include <optional>

#include "engine/base/hashes.h"
#include "engine/base/texts.h"
#include "engine/device/billing.h"

// Receipts of the desktop's stand-in store, "ORDER PRODUCT SIGNATURE", and the check that a pay server would
// ask a real store for. The signing key ships with the game, which is acceptable only because nothing is
// charged.
// Header-only, so that the server links no device code.
namespace stand_in_receipt {

inline store_order make_order(std::string_view in_order_id, std::string_view in_product) {
    constexpr std::string_view SIGNING_KEY = "stand-in store";
    store_order order{.id = std::string(in_order_id), .product = std::string(in_product)};
    const std::string payload = order.id + " " + order.product;
    order.receipt = order.signed_receipt = payload + " " + hex_text(hmac_sha256(SIGNING_KEY, payload));
    return order;
}

// None for a receipt that the store did not issue.
inline std::optional<store_order> verify(std::string_view in_receipt) {
    const auto parts = split(in_receipt, " ");
    if (parts.size() != 3) return {};
    store_order order = make_order(parts[0], parts[1]);
    return order.receipt == in_receipt ? std::optional(std::move(order)) : std::nullopt;
}

}  // namespace stand_in_receipt

#pragma once
#include <optional>

#include "engine/device/billing.h"

// Receipts of the desktop's stand-in store, "ORDER PRODUCT SIGNATURE", and the check that a pay server would
// ask a real store for. The signing key ships with the game, which is acceptable only because nothing is
// charged.
namespace stand_in_receipt {

store_order make_order(std::string_view in_order_id, std::string_view in_product);
std::optional<store_order> verify(std::string_view in_receipt);  // none for one that the store didn't issue

}  // namespace stand_in_receipt

#pragma once
#include <string>
#include <vector>

#include "engine/base/event.h"

enum class product_kind : int { CONSUMABLE, NON_CONSUMABLE, SUBSCRIPTION };

struct store_product {
    std::string id;        // the game's
    std::string store_id;  // the store's
    product_kind kind = product_kind::CONSUMABLE;
    // The game's defaults; a real store replaces them with localised ones.
    std::string title, price_text, currency;
    double price = 0;
};

struct store_order {
    std::string id;
    std::string product;         // store_id
    std::string receipt;         // for verification by the server
    std::string signed_receipt;  // the signed form, where the store has one
};

// The platform's in-app purchase service. Its events report the results, never inside a call. A paid order is
// reported as pending at every fetch until it is confirmed.
class billing {
  public:
    virtual ~billing() = default;
    virtual void connect() = 0;
    virtual void fetch_products(std::vector<store_product> in_wanted) = 0;
    virtual void fetch_orders() = 0;
    virtual void buy(const store_product& in_product) = 0;
    virtual void confirm(const store_order& in_order) = 0;

    event<> event_connected;
    event<const std::string&> event_disconnected;  // why
    event<const std::vector<store_product>&> event_products;
    event<const std::string&> event_products_failed;  // why

    event<const store_order&> event_pending;                             // paid; to be verified and confirmed
    event<const store_order&> event_deferred;                            // awaits someone else's approval
    event<const store_order&> event_cancelled;                           // by the player
    event<const store_order&, const std::string&> event_failed;          // why
    event<const store_order&, const std::string&> event_confirm_failed;  // why
};

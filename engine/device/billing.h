#pragma once
#include <string>
#include <vector>

#include "engine/base/event.h"

enum class product_kind : int { CONSUMABLE, NON_CONSUMABLE, SUBSCRIPTION };

struct store_product {
    std::string id;        // the game's
    std::string store_id;  // the store's
    product_kind kind = product_kind::CONSUMABLE;
    // What the game says about it; a store puts its own in place, in the player's language and currency.
    std::string title, price_text, currency;
    double price = 0;
};

struct store_order {
    std::string id;
    std::string product;         // store_id
    std::string receipt;         // the proof for the server
    std::string signed_receipt;  // the same where a store signs it
};

// The device's shop for real money. Whatever it is asked, it answers in a later frame with one of its events.
// A paid order is reported as pending, at every fetch again, until it is confirmed.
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

    event<const store_order&> event_pending;                     // paid: time to check and to confirm it
    event<const store_order&> event_deferred;                    // somebody else has to allow it first
    event<const store_order&> event_cancelled;                   // by the player
    event<const store_order&, const std::string&> event_failed;  // why
    event<const store_order&, const std::string&> event_confirm_failed;  // why
};

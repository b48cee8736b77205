/*
 * Imitates a store's purchases with a dialog and a list of signed receipts in the preferences.
 * buy() saves the order if the player pays or asks a parent, fetch_orders() reports the saved
 * orders as pending, and confirm() removes one. Results are queued with device::post(), so no
 * event is raised inside the call that caused it. The queued calls point to the store, so it must
 * outlive them or the queue must be cleared first, as device::use() does.
 */
#include <algorithm>

#include "engine/base/hashes.h"
#include "engine/base/texts.h"
#include "engine/device/billing.h"
#include "engine/device/desktop.h"
#include "engine/device/device.h"
#include "engine/device/phone_screen.h"
#include "engine/device/stand_in_receipt.h"
#include "engine/storage/preferences.h"
#include "engine/text/label.h"

namespace {

// Charges nothing. An unconfirmed order is reported again after a restart.
class desktop_store : public billing, owner {
  public:
    void connect() override {
        device::post([this] { event_connected.raise(); });
    }

    void fetch_products(std::vector<store_product> in_wanted) override {
        // Hands the wanted list back unchanged, so the game's default titles and prices stay in
        // force.
        device::post([this, in_wanted] { event_products.raise(in_wanted); });
    }

    void fetch_orders() override {
        for (auto& each : read_orders()) {
            device::post([this, each] { event_pending.raise(each); });
        }
    }

    void buy(const store_product& in_product) override {
        const store_order order = stand_in_receipt::make_order(random_guid(), in_product.store_id);
        const phone_screen::dialog shown{
            in_product.title.empty() ? in_product.id : in_product.title,
            format_text(label::translated("@DEVICE_PURCHASE"), in_product.price_text),
            {"@DEVICE_BUY", "@DEVICE_ASK_PARENT", "@DEVICE_CANCEL"}};
        phone_screen::show(*this, "purchase", shown, [this, order](int in_choice) {
            constexpr int BUY = 0, ASK = 1;
            // An order that awaits approval is saved as well: it is raised as deferred now, and
            // the next fetch_orders() reports it as pending, as if the parent had agreed.
            if (in_choice == BUY || in_choice == ASK) {
                auto orders = read_orders();
                orders.push_back(order);
                write_orders(orders);
            }
            // The cancel button gives 2 and a closed screen -1; both count as cancelled, with
            // nothing saved.
            auto& raised = in_choice == BUY   ? event_pending
                           : in_choice == ASK ? event_deferred
                                              : event_cancelled;
            device::post([&raised, order] { raised.raise(order); });
        });
    }

    void confirm(const store_order& in_order) override {
        auto orders = read_orders();
        // Success raises no event. An id that isn't in the list does, for example one confirmed
        // twice.
        if (std::erase_if(orders, [&](auto& each) { return each.id == in_order.id; }) > 0) {
            write_orders(orders);
        } else {
            device::post(
                [this, in_order] { event_confirm_failed.raise(in_order, "there is no such order"); });
        }
    }

  private:
    static constexpr std::string_view KEY = "desktop_orders";  // one receipt a line

    static std::vector<store_order> read_orders() {
        std::vector<store_order> orders;
        for (const std::string& receipt : split(preferences::text(KEY), "\n")) {
            // A line that fails verify() is skipped, as is an empty one.
            if (auto order = stand_in_receipt::verify(receipt)) orders.push_back(*order);
        }
        return orders;
    }
    static void write_orders(const std::vector<store_order>& in_orders) {
        std::string text;
        for (auto& each : in_orders) text += each.receipt + "\n";
        preferences::set(KEY, text);
        preferences::flush();
    }
};

}  // namespace

std::unique_ptr<billing> make_desktop_store() { return std::make_unique<desktop_store>(); }

/*
 * Runs the device services (store, ads, notifications, web pages, sign-in) on a clock moved by
 * hand and a folder in memory. Services show their dialogs as phone screens; a test presses a
 * button with choose(), and frames() runs the game and hands back the events that came in since
 * the last call. What a service keeps outlives restart(), because the folder stays the same while
 * the services and the listener are replaced. Unexpected log lines fail a test at its end.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/base/clocks.h"
#include "engine/device/billing.h"
#include "engine/device/device.h"
#include "engine/device/notifications.h"
#include "engine/device/phone_screen.h"
#include "engine/device/rewarded_ads.h"
#include "engine/device/sign_in_browser.h"
#include "engine/device/web_view.h"
#include "engine/scene/scenes.h"
#include "engine/storage/folder.h"
#include "engine/storage/storage.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"

namespace {

using texts = std::vector<std::string>;

struct device_test : testing::Test {
    manual_clock clock;
    memory_folder files;
    texts events, errors;
    struct listener : owner {};
    std::unique_ptr<listener> game;

    // The clock and the folder come first, so that the services started by restart() already find
    // them.
    device_test() {
        clocks::use(&clock);
        storage::use(&files);
        logger::set_reader([this](log_level, std::string_view line) {
            if (line.find("sprite") == line.npos)
                errors.emplace_back(line);  // the atlases aren't built for this test
        });
        restart();
    }
    // Errors are compared before anything is taken down. The globals are then detached from the
    // members they point to, as the members are destroyed only after this body.
    ~device_test() {
        EXPECT_EQ(errors, texts{});
        logger::set_reader({});
        scenes::clear();
        device::use({});
        storage::use(nullptr);
        clocks::use(nullptr);
    }

    // Acts as a new start of the game with the same files. The handlers must be added after
    // device::use(), since the services are looked up through device at that moment.
    void restart(const device::services& in_services = {}) {
        game = std::make_unique<listener>();
        device::use(in_services);
        auto record = [this](const char* what) {
            // The pack takes whatever a signal passes after the order, so one recorder fits
            // signals with different parameters.
            return [this, what](const store_order& order, const auto&...) {
                events.push_back(what + order.product);
            };
        };
        auto& store = device::store();
        store.event_pending.add(*game, record("pending "));
        store.event_deferred.add(*game, record("deferred "));
        store.event_cancelled.add(*game, record("cancelled "));
        store.event_confirm_failed.add(*game, record("unknown "));
        game->on(device::event_link, [this](const std::string& link) { events.push_back(link); });
        game->on(device::web().event_link, [this](const std::string& link) { events.push_back(link); });
        game->on(device::ads().event_report, [this](const ad_report& report) {
            // Indexed by the value of ad_report::kind, so the names must keep the order of that
            // enumeration.
            constexpr const char* NAMES[] = {"started", "loaded", "not loaded", "opened",
                                             "earned",  "closed", "not shown"};
            events.emplace_back(NAMES[static_cast<int>(report.what)]);
        });
    }

    texts frames(double in_seconds = 0) {
        // Goes on until left reaches -0.1, so 0 seconds still run one frame and 3 seconds about
        // 31. Waits are therefore slightly longer than asked for, and the tests keep their limits
        // well away from that.
        for (double left = in_seconds; left > -0.1; left -= 0.1) {
            // Time moves before the frame begins, so that the whole frame sees the new time.
            clock.pass(0.1);
            clocks::begin_frame();
            device::update();
            scenes::update();
            routines::advance();
            scenes::late_update();
            scenes::end_frame();
        }
        // Hands over the events and empties the list, including those recorded between two calls.
        return std::exchange(events, {});
    }
    // Presses the button with this label on the newest phone screen, then runs one frame so that
    // the service can react. The loop is left right after the tap.
    texts choose(const std::string& in_key) {
        auto screens = scenes::forever().all_below<phone_screen>();
        for (auto* key :
             screens.empty() ? std::vector<button*>{} : screens.back()->body().all_below<button>()) {
            if (key->body().get<label>()->readable_text() != in_key) continue;
            key->tap();
            return frames();
        }
        // A missing button comes back as an event text, so a comparison fails with a readable
        // reason.
        return {"there is no " + in_key};
    }
    static size_t screens() { return scenes::forever().all_below<phone_screen>().size(); }
};

}  // namespace

TEST_F(device_test, an_order_is_reported_until_it_is_confirmed) {
    store_product gems{.id = "gems", .store_id = "store.gems", .title = "Gems", .price_text = "$1"};
    device::store().buy(gems);
    // Nothing is reported while the purchase dialog waits for an answer.
    EXPECT_EQ(frames(), texts{});
    EXPECT_EQ(choose("DEVICE_CANCEL"), texts{"cancelled store.gems"});
    device::store().buy(gems);
    EXPECT_EQ(choose("DEVICE_ASK_PARENT"), texts{"deferred store.gems"});

    store_order paid;
    restart();
    // Added beside the recorder of restart(), because confirm() needs the order itself and not
    // just its name.
    device::store().event_pending.add(*game, [&](const store_order& order) { paid = order; });
    device::store().fetch_orders();
    EXPECT_EQ(frames(), texts{"pending store.gems"}) << "permission was granted meanwhile";
    device::store().buy(gems);
    EXPECT_EQ(choose("DEVICE_BUY"), texts{"pending store.gems"});
    // Two orders for the same product are open here. Confirming one makes no event, and confirming
    // it again reports it as unknown. The other order stays open, so it is reported once more
    // after the restart below.
    device::store().confirm(paid);
    device::store().confirm(paid);
    EXPECT_EQ(frames(), texts{"unknown store.gems"});

    restart();
    device::store().fetch_orders();
    EXPECT_EQ(frames(), texts{"pending store.gems"}) << "the second one";
}

TEST_F(device_test, an_ad_rewards_only_when_watched_to_the_end) {
    auto& ads = device::ads();
    ads.show();
    EXPECT_EQ(frames(), texts{"not shown"});
    // The patient player watches for 6 seconds and earns the reward; the other closes the ad after
    // 3 and gets only the closed event. An ad has to be loaded again for each showing.
    for (bool is_patient : {true, false}) {
        ads.load("unit");
        EXPECT_EQ(frames(), texts{"loaded"});
        ads.show();
        EXPECT_FALSE(device::has_focus());
        EXPECT_EQ(frames(is_patient ? 6 : 3), is_patient ? (texts{"opened", "earned"}) : texts{"opened"});
        EXPECT_EQ(choose("DEVICE_CLOSE"), texts{"closed"});
        EXPECT_TRUE(device::has_focus());
        // The time goes on after the ad is closed, which shows that no reward comes late.
        EXPECT_EQ(frames(6), texts{});
    }
}

TEST_F(device_test, fake_services_can_report_from_any_thread) {
    struct scripted_ads : rewarded_ads {
        void start() override {}
        int load(const std::string&) override { return 0; }
        bool is_ready() const override { return true; }
        void show() override {
            // The thread is joined at once, so both reports have been made when show() returns.
            // That events is still empty then shows that they wait for the next frame, which
            // delivers them in the order they were made.
            std::thread([this] {
                report({.what = ad_report::kind::CLOSED});
                report({.what = ad_report::kind::EARNED});
            }).join();
        }
        bool is_on_screen() const override { return false; }
    } ads;
    restart({.ads = &ads});
    device::ads().show();
    EXPECT_TRUE(events.empty());
    EXPECT_EQ(frames(), (texts{"closed", "earned"}));
    // Replaces the services before ads, a local variable, is destroyed.
    restart();
}

TEST_F(device_test, notifications_fire_once_permitted) {
    auto& reminders = device::reminders();
    // Without permission nothing is scheduled, and the caller is told so.
    EXPECT_FALSE(reminders.schedule(0, "Ready", "Come back", 60));
    reminders.ask_permission();
    EXPECT_EQ(reminders.state(), notifications::permission::PENDING);
    choose("DEVICE_ALLOW");
    EXPECT_EQ(reminders.state(), notifications::permission::GRANTED);
    EXPECT_TRUE(reminders.schedule(0, "Ready", "Come back", 5));
    // The same id again replaces the first reminder: nothing shows after about 15 seconds, though
    // the first was due at 5. After about 21 there is one screen, not two, as id 1 was cancelled.
    EXPECT_TRUE(reminders.schedule(0, "Ready", "Come back", 20));
    EXPECT_TRUE(reminders.schedule(1, "Never", "", 20));
    reminders.cancel(1);
    frames(15);
    EXPECT_EQ(screens(), 0u);
    frames(6);
    EXPECT_EQ(screens(), 1u);
    // The notification goes away without a tap.
    frames(10);
    EXPECT_EQ(screens(), 0u);

    restart();
    EXPECT_EQ(device::reminders().state(), notifications::permission::GRANTED);
}

TEST_F(device_test, web_pages_and_sign_ins_return_to_the_game) {
    EXPECT_TRUE(device::web().show({.address = "https://a.b/c?d=%2B", .title = "News", .scheme = "game://"}));
    // The whole address is percent-coded behind the scheme, so the %2B in it becomes %252B and the
    // game gets back exactly what it opened after decoding once.
    EXPECT_EQ(choose("DEVICE_OPEN_OUTSIDE"), texts{"game://https%3A%2F%2Fa.b%2Fc%3Fd%3D%252B"});
    EXPECT_TRUE(device::web().show({.address = "https://a.b"}));
    device::web().hide();
    EXPECT_EQ(frames(), texts{});
    EXPECT_EQ(screens(), 0u);

    sign_in_browser::issue_code = [](std::string_view in_name) { return "for_" + std::string(in_name); };
    const std::string address = "https://who.is/auth?client_id=1&state=x-y&prompt=no";
    EXPECT_TRUE(device::sign_in().open(address, "game://back"));
    // The state of the request is copied into the answer, which lets a game match the two. A
    // refusal carries it as well, with an error in place of the code.
    EXPECT_EQ(choose("DEVICE_PLAYER_2"), texts{"game://back?state=x-y&code=for_player_two"});
    EXPECT_TRUE(device::sign_in().open(address, "game://back"));
    EXPECT_EQ(choose("DEVICE_NEITHER"), texts{"game://back?state=x-y&error=access_denied"});
}

TEST_F(device_test, only_web_and_mail_urls_are_opened) {
    for (const char* each : {"https://a.b/c?d=1&e=%20", "http://a.b", "mailto:a@b.c?subject=x"}) {
        EXPECT_TRUE(device::open_address(each)) << each;
        EXPECT_EQ(device::opened(), each);
    }
    std::string last = device::opened();
    for (const char* each : {"", "https://", "file:///etc/passwd", "intent://a", "tel:123", "a.b", "--help",
                             " https://a.b", "https://a.b c", "https://a.b\n"}) {
        // Emptied for each address, so that the count below means one log line per refusal.
        errors.clear();
        EXPECT_FALSE(device::open_address(each)) << each;
        EXPECT_EQ(errors.size(), 1u);
    }
    // These errors were expected and must not fail the check in the destructor.
    errors.clear();
    EXPECT_EQ(device::opened(), last);
}

TEST_F(device_test, the_device_id_is_stable) {
    std::string id = device::id();
    EXPECT_EQ(id.size(), 32u);
    // The id belongs to the folder: it is the same when the folder is set again, and another
    // folder gets its own.
    storage::use(&files);
    EXPECT_EQ(device::id(), id);
    memory_folder other;
    storage::use(&other);
    EXPECT_NE(device::id(), id);
    // The local folder is destroyed before the fixture, so storage must let go of it here.
    storage::use(&files);
}

TEST_F(device_test, the_locale_gives_a_language_tag_that_applies_only_once_it_is_set) {
    setenv("LC_ALL", "C", 1);
    // The locale C names no language, so English is the fallback. Below, the encoding is cut off
    // and the underscore becomes a hyphen.
    EXPECT_EQ(device::locale_language(), "en-US");
    setenv("LC_ALL", "pt_BR.UTF-8", 1);
    EXPECT_EQ(device::locale_language(), "pt-BR");
    EXPECT_EQ(device::language(), "en-US");
    // The environment belongs to the process and would reach later tests.
    unsetenv("LC_ALL");
}

TEST_F(device_test, copied_text_can_be_read_back) {
    device::copy("text");
    EXPECT_EQ(device::copied(), "text");
}

/*
 * Covers three time helpers: local reminders, weekday conversion and date text. For reminders a
 * recording device stands in for the real one, so a test can see which requests got past the
 * settings. The weekday and date functions are called directly and keep nothing between calls.
 */
#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/device/notifications.h"
#include "game/core/time/day_mgr.h"
#include "game/core/time/noti_local_helper.h"
#include "game/core/time/noti_local_info_mgr.h"
#include "game/core/time/util_date.h"
#include "tests/world.h"

namespace {

// Writes each schedule or cancel request to log and reports success, so a false result in the test
// comes from the helper and not from the device.
struct noted_reminders : notifications {
    void ask_permission() override {}
    permission state() const override { return permission::GRANTED; }
    bool schedule(int in_id, const std::string&, const std::string&, double in_seconds) override {
        return log.push_back(format_text("{} in {}", in_id, in_seconds)), true;
    }
    bool cancel(int in_id) override { return log.push_back(format_text("not {}", in_id)), true; }
    bool cancel_all() override { return true; }
    std::vector<std::string> log;
};

}  // namespace

TEST(reminders, are_scheduled_unless_switched_off) {
    world w;
    noted_reminders device_reminders;
    // The device keeps using this local object until device::use is called again at the end, which
    // must happen before it is destroyed.
    device::use({.reminders = &device_reminders});
    using type = lib_noti::noti_local_enum::type;
    auto& reminders = lib_noti::noti_local_helper::instance();
    auto& settings = lib_noti::noti_local_info_mgr::instance();

    EXPECT_TRUE(settings.set_using(type::OFFLINE, false));
    EXPECT_FALSE(reminders.send(type::OFFLINE, 600));
    EXPECT_TRUE(reminders.send(type::GOLD_SAFE, 60));
    EXPECT_TRUE(settings.load_from_str(R"({"items":null})")) << "an empty record enables all reminders";
    EXPECT_TRUE(reminders.send(type::OFFLINE, 600));
    EXPECT_FALSE(reminders.send(type::NONE, 600));
    EXPECT_FALSE(reminders.cancel(type::NONE));
    // The first OFFLINE request and both NONE calls left no entry.
    EXPECT_EQ(device_reminders.log, (std::vector<std::string>{"1 in 60", "0 in 600"}));
    device::use({});
}

TEST(day_mgr, counts_from_monday_where_the_server_counts_from_sunday) {
    using day = ns_day::day_enum::day;
    using ns_day::day_mgr;
    EXPECT_EQ(day_mgr::convert_to_day(1), day::SUN);
    EXPECT_EQ(day_mgr::convert_to_day(2), day::MON);
    // The server counts 1 for Sunday to 7 for Saturday; each of them must survive both
    // conversions.
    for (int i = 1; i <= 7; ++i) EXPECT_EQ(day_mgr::convert_to_day_server(day_mgr::convert_to_day(i)), i);
    for (int i : {-1, 0, 8}) EXPECT_EQ(day_mgr::convert_to_day(i), day::NONE) << i;
    for (auto each : {day::NONE, day::END}) EXPECT_EQ(day_mgr::convert_to_day_server(each), -1);
}

TEST(util_date, formats_dates_independently_of_the_locale) {
    using namespace std::chrono;
    auto date = 2024y / March / 5;
    // Month and day aren't padded, and the space after the date remains when no weekday follows.
    EXPECT_EQ(util_date::str_date(date, "", false), "2024/3/5 ");
    EXPECT_EQ(util_date::str_date(date, "#FFFFFF", true), "<color=#FFFFFF>2024/3/5 Tue</color>");
}

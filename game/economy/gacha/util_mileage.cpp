/*
 * Keeps pickup mileage tied to the banner that owns it. book_pickup records a draw and its
 * mileage, or stores the booking until the banner config has arrived, when settle_with_new_banners
 * replays it. Both run check_mileage_pickup_convert, which asks decide what becomes of the balance
 * and then leaves it, changes its owner or turns it into summon mileage.
 */
#include "game/economy/gacha/util_mileage.h"

#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_pick::util_mileage {

using ns_save_data::save_data_mgr;
using ns_user::user_info_mgr;
using goods_type = ns_goods::goods_enum::goods_type;

decision decide(int in_owner, int64_t in_owner_end_time, std::span<const pickup_period> in_periods,
                pickup_period& out_new_owner) {
    const auto is_owner_running = [&](const pickup_period& in) {
        return in.is_ing && in.soldier_index == in_owner;
    };
    // While the owner's banner still runs nothing changes, even if other banners run beside it.
    if (in_owner != -1 && std::ranges::any_of(in_periods, is_owner_running)) return decision::NONE;

    // Without a known end no overlap can be tested, so the first running banner takes the mileage.
    const bool is_end_known = in_owner != -1 && in_owner_end_time > 0;
    for (const pickup_period& period : in_periods) {
        // A banner overlaps when it started before the owner's ended. With an owner end of 1000, a
        // running banner that started at 900 carries the mileage on, while one that started at
        // 1000 is passed over. If none is left, the result is CONVERT.
        if (!period.is_ing || (is_end_known && period.start_time >= in_owner_end_time)) continue;
        out_new_owner = period;
        return decision::CARRY;
    }
    return decision::CONVERT;
}

void book_pickup(const pickup_booking& in_booking, std::string_view in_reason) {
    auto& record = pick_info_mgr::instance();
    if (!pickup_soldier_mgr::instance().did_receive_config()) return record.add_pickup_unbooked(in_booking);

    record.add_pick_count_pickup_soldier(in_booking.soldier_index, in_booking.count);
    // Settles the older balance before the new mileage joins it. Otherwise mileage of an ended
    // banner would be taken over by the soldier of this booking.
    check_mileage_pickup_convert(false);
    if (user_info_mgr::instance().add_goods(goods_type::MILEAGE_SUMMON_PICKUP, in_booking.count, in_reason) &&
        in_booking.soldier_index != -1)
        record.set_mileage_pickup_owner(in_booking.soldier_index, in_booking.end_time);
    check_mileage_pickup_convert(true);  // the banner may have ended during the reveal
}

void settle_with_new_banners() {
    // Taking the stored bookings out and booking them belong in one write, so that a killed game
    // can't lose them or book them twice.
    save_data_mgr::instance().write_together([] {
        for (const auto& booking : pick_info_mgr::instance().take_pickup_unbooked())
            book_pickup(booking, "pick_recovered");
        check_mileage_pickup_convert(true);
    });
}

bool check_mileage_pickup_convert(bool in_is_show_notice) {
    constexpr std::string_view REASON = "mileage_pickup_convert";
    const auto& banners = pickup_soldier_mgr::instance();
    auto& user = user_info_mgr::instance();
    auto& record = pick_info_mgr::instance();
    const int64_t amount = user.mileage_pickup();
    // An unknown config has to stop here: decide would find no running banner and convert mileage
    // whose banner may still run.
    if (!banners.did_receive_config() || amount <= 0) return false;

    pickup_period new_owner;
    const decision what = decide(record.mileage_pickup_soldier_index(), record.mileage_pickup_end_time(),
                                 banners.make_period_list(), new_owner);
    if (what == decision::CARRY) record.set_mileage_pickup_owner(new_owner.soldier_index, new_owner.end_time);
    if (what != decision::CONVERT) return false;

    // The pickup mileage is taken off first, and a failure ends the conversion, so summon mileage
    // is never added without that payment. The whole balance moves one to one.
    if (!user.sub_goods(goods_type::MILEAGE_SUMMON_PICKUP, amount, REASON, {.is_force = true})) return false;
    user.add_goods(goods_type::MILEAGE_SUMMON, amount, REASON);
    // The balance is gone, so the ended banner must not stay the owner of mileage that is earned
    // later.
    record.reset_mileage_pickup_owner();
    save_data_mgr::instance().save_auto();
    if (in_is_show_notice)
        ns_notice::notice_mgr::instance().show_notice(
            lang_mgr::instance().get_text("MILEAGE_PICKUP_CONVERT_NOTI"));
    return true;
}

}  // namespace ns_pick::util_mileage

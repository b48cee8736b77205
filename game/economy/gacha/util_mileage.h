#pragma once
#include <span>
#include <string_view>

#include "game/economy/gacha/pick_records.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"

// Every draw earns one mileage. Pickup mileage belongs to a banner: when that ends, it passes to a banner
// that overlapped it, or else becomes summon mileage.
namespace ns_pick::util_mileage {

enum class decision : int { NONE, CARRY, CONVERT };

// With CARRY, out_new_owner is the banner that takes the mileage over.
decision decide(int in_owner, int64_t in_owner_end_time, std::span<const pickup_period> in_periods,
                pickup_period& out_new_owner);

// Books the draw count and the mileage of pickup draws. While the banners are unknown it saves them for
// settle_with_new_banners.
void book_pickup(const pickup_booking& in_booking, std::string_view in_reason);
void settle_with_new_banners();
bool check_mileage_pickup_convert(bool in_is_show_notice);  // true when it was converted

}  // namespace ns_pick::util_mileage

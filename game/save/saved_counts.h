#pragma once
#include <algorithm>
#include <cstdint>

namespace ns_save_data {

// For load_from_save_data: a damaged record can hold any number, and counting on from the largest would
// overflow. No real count comes near the limit.
template <class... Counts>
void limit_counts(Counts&... inout_counts) {
    const auto limit = []<class T>(T& inout_count) {
        constexpr T LIMIT = sizeof(T) < sizeof(int64_t) ? T(1'000'000'000) : T(1'000'000'000'000'000'000);
        inout_count = std::clamp<T>(inout_count, -LIMIT, LIMIT);
    };
    (limit(inout_counts), ...);
}

}  // namespace ns_save_data

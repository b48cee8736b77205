#include "tests/bot/crawler/effect_watch.h"

#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "engine/host/game_host.h"

namespace bot {

namespace {

constexpr int WATCH_SAMPLES = 4;
constexpr double WATCH_INTERVAL_SEC = 0.3;  // together longer than a countdown's tick

std::string effects_outside() { return format_text("{} {}", device::opened(), device::copied()); }

}  // namespace

effect_watch::effect_watch(player& inout_player) : player_(inout_player), last_(screen::take_snapshot()) {
    device::copy({});
    device::open_address("https://example.invalid/");  // so that opening the last address again shows
    outside_ = effects_outside();
    for (int i = 0; i < WATCH_SAMPLES; ++i) {
        screen::wait(player_.host(), WATCH_INTERVAL_SEC);
        for (const node* each : take_changes()) self_changing_.insert(each);
    }
}

bool effect_watch::sees_effect() {
    for (int i = 0; i <= WATCH_SAMPLES; ++i) {
        if (!player_.host().is_running() || effects_outside() != outside_) return true;
        if (std::ranges::any_of(take_changes(),
                                [&](const node* each) { return !self_changing_.contains(each); }))
            return true;
        screen::wait(player_.host(), WATCH_INTERVAL_SEC);
    }
    return false;
}

// The nodes that came, went or changed since the last call. Some pointers dangle, so only compare them.
std::vector<const node*> effect_watch::take_changes() {
    screen::snapshot before = std::exchange(last_, screen::take_snapshot());
    std::vector<const node*> changed;
    for (const auto& [each, hash] : last_) {
        const auto old = before.extract(each);
        if (!old || old.mapped() != hash) changed.push_back(each);
    }
    for (const auto& gone : before) changed.push_back(gone.first);
    return changed;
}

}  // namespace bot

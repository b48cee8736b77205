/*
 * Plays a swarm of pooled reward cards from one world position to another. play takes each card
 * from the pool, places it, sets its look with do_fly and starts a tween; when the tween ends, the
 * card goes back to the pool. The first card to arrive also raises event_fly_effect_arrive.
 */
#include "game/economy/rewards/screens/reward_fly_effect.h"

#include "engine/base/rng.h"
#include "engine/motion/tween.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/reward_card.h"

REGISTER_COMPONENT(ns_reward::reward_fly_effect);

namespace ns_reward {

void reward_fly_effect::bind(binder& b) {
    b.value("item_count", item_count_);
    b.value("fly_duration", fly_duration_);
    b.value("fly_delay_max", fly_delay_max_);
    b.value("use_global_event", use_global_event_);
    b.value("use_unscaled", use_unscaled_);
}

void reward_fly_effect::listen() {
    if (use_global_event_) on(reward_mgr::instance().event_fly_effect_show, &reward_fly_effect::play);
}

void reward_fly_effect::play(vec2 in_from_world, vec2 in_to_world, const reward_data& in_reward) {
    // Shared by the callbacks of this one swarm, and kept alive by them after play has returned.
    const auto did_arrive = std::make_shared<bool>(false);
    for (int i = 0; i < item_count_; ++i) {
        const ref<reward_card> icon = pop_item();
        if (!icon) continue;
        icon->body().set_active(true);
        icon->body().set_world_position(in_from_world);
        icon->do_fly(in_reward);

        // Captures copies of the card and the reward, since it runs long after play has returned.
        auto arrive = [=, this] {
            push_item(icon);
            // exchange returns the old value: false for the first arrival, true for the later
            // ones, so ten icons raise one event.
            if (!std::exchange(*did_arrive, true))
                reward_mgr::instance().event_fly_effect_arrive.raise(in_reward);
        };
        // The first one leaves at once, as the counter waits for it.
        const float delay = i == 0 ? 0 : cosmetic_rng::random_float(0, fly_delay_max_);
        // With the default times the first icon lands after 0.6 s and the last by 0.8 s.
        const tween flight = tween::move_world(icon, in_to_world, fly_duration_)
                                 .delay(delay)
                                 .ease(ease::OUT_CUBIC)
                                 .on_end(*this, arrive);
        if (use_unscaled_) flight.real_time();
    }
}

// Makes a new card when the pool is empty, so overlapping swarms simply enlarge the pool. Null if
// the prefab is not found.
reward_card* reward_fly_effect::pop_item() {
    if (pool_.empty()) {
        const prefab* icon = prefab::find("reward/fly_icon");
        return icon ? icon->make<reward_card>(body()) : nullptr;
    }
    reward_card* item = pool_.back().get();
    pool_.pop_back();
    return item;
}

void reward_fly_effect::push_item(ref<reward_card> in_item) {
    if (!in_item) return;
    in_item->body().set_active(false);
    pool_.push_back(in_item);
}

}  // namespace ns_reward

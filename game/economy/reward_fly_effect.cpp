/*
 * Registers reward_fly_effect as a component under its full name.
 */
#include "game/economy/reward_fly_effect.h"

#include "engine/scene/binder.h"

REGISTER_COMPONENT(ns_reward::reward_fly_effect);

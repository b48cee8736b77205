#pragma once
#include "game/battle/units/stat_enum.h"
#include "game/commerce/ad_enum.h"
#include "game/commerce/shop_enum.h"
#include "game/core/time/timer_enum.h"
#include "game/device/lang/lang_enum.h"
#include "game/economy/gacha/pick_enum.h"
#include "game/economy/rewards/reward_enum.h"
#include "game/liveops/event_season/event_routine_enum.h"
#include "game/liveops/pass/parade_enum.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/social/chat/chat_enum.h"

// Translations between the enumerations of features outside battles. A value without a partner gives NONE.

// The hero equipment part that raises a stat.
namespace converter_stat_equipment_hero_type {
ns_unit::stat_enum::index get_stat_index(ns_equipment_hero::equipment_hero_enum::type in_gear);
ns_equipment_hero::equipment_hero_enum::type get_equipment_hero_type(ns_unit::stat_enum::index in_stat);
}  // namespace converter_stat_equipment_hero_type

// The reward that a rewarded ad grants.
namespace converter_ad_reward_type {
ns_ad::ad_enum::index get_ad_index(ns_reward::reward_enum::type in_reward);
ns_reward::reward_enum::type get_reward_type(ns_ad::ad_enum::index in_ad);
}  // namespace converter_ad_reward_type

// The cooldown timer of a rewarded ad.
namespace converter_ad_timer {
ns_ad::ad_enum::index get_ad_index(ns_timer::timer_enum::type in_timer);
ns_timer::timer_enum::type get_timer_type(ns_ad::ad_enum::index in_ad);
}  // namespace converter_ad_timer

// The rewarded ad that pays for a free summon.
namespace converter_pick_index_ad {
ns_pick::pick_enum::index get_pick_index(ns_ad::ad_enum::index in_ad);
ns_ad::ad_enum::index get_ad_index(ns_pick::pick_enum::index in_pick);
}  // namespace converter_pick_index_ad

// Both forms of Chinese share one channel, whose language is the traditional one.
namespace converter_chat_channel_lang {
ns_chat::chat_enum::channel get_channel(lang_enum::lang_type in_lang);
lang_enum::lang_type get_lang_type(ns_chat::chat_enum::channel in_channel);
}  // namespace converter_chat_channel_lang

// No event has a reward track of its own.
namespace converter_event_routine_parade {
ns_event_routine::event_routine_enum::type get_event_routine_type(ns_parade::parade_enum::type in_parade);
ns_parade::parade_enum::type get_parade_type(ns_event_routine::event_routine_enum::type in_event);
}  // namespace converter_event_routine_parade

// No event has a shop of its own.
namespace converter_event_routine_shop {
ns_event_routine::event_routine_enum::type get_event_routine_type(ns_shop::shop_enum::category in_category);
ns_shop::shop_enum::category get_shop_category(ns_event_routine::event_routine_enum::type in_event);
}  // namespace converter_event_routine_shop

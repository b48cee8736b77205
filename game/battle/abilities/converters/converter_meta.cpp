/*
 * Translates between enumerations outside the fight itself: ads with their rewards and countdown
 * timers, picks with their ads, chat channels with languages, and hero gear with stats. Each
 * getter wraps one constant table in a converter_abstract, which only views the table, and scans
 * it from the end, so nothing is copied or kept between calls. The ad is the link between tables:
 * a pick leads to an ad, and the ad to its reward and timer. A value without a pair comes back as
 * -1, which callers read as NONE.
 */
#include "game/battle/abilities/converters/converter_meta.h"

#include "game/battle/abilities/converters/converter_abstract.h"
#include "game/economy/rewards/reward_type.h"

namespace {

namespace meta_pairs {

using ad = ns_ad::ad_enum::index;
using channel = ns_chat::chat_enum::channel;
using gear = ns_equipment_hero::equipment_hero_enum::type;
using lang = lang_enum::lang_type;
using pick = ns_pick::pick_enum::index;
using reward = ns_reward::reward_enum::type;
using stat = ns_unit::stat_enum::index;
using timer = ns_timer::timer_enum::type;

// The normal soldier pick and its five pickups share AD_PICK_SOLDIER, so that reward leads back to
// the last of them, PICK_SOLDIER_PICKUP_5, whichever ad was watched. The other rewards belong to
// one ad each and lead back exactly.
constexpr converter_pair<ad, reward> AD_REWARD[] = {
    {ad::SHRINE_SELECT_REFRESH, reward::AD_SHRINE_SELECT_REFRESH},
    {ad::TROPHY_PICK_AGAIN, reward::AD_TROPHY_PICK},
    {ad::GROWTH_ABILITY_TAKE_ALL, reward::AD_ABILITY_TAKE},
    {ad::ROULETTE_TYPE_1, reward::AD_ROULETTE_1},
    {ad::ROULETTE_TYPE_2, reward::AD_ROULETTE_2},
    {ad::PICK_SOLDIER_NORMAL, reward::AD_PICK_SOLDIER},
    {ad::PICK_JEWEL_NORMAL, reward::AD_PICK_JEWEL},
    {ad::OFFLINE_MODE_BONUS, reward::AD_OFFLINE_MODE},
    {ad::INVEN_SHOP_COIN, reward::AD_INVEN_SHOP_COIN},
    {ad::STAGE_REST, reward::AD_STAGE_REST},
    {ad::STAGE_FOOD_HELP, reward::AD_STAGE_FOOD_HELP},
    {ad::PICK_SOLDIER_PICKUP_1, reward::AD_PICK_SOLDIER},
    {ad::PICK_SOLDIER_PICKUP_2, reward::AD_PICK_SOLDIER},
    {ad::PICK_SOLDIER_PICKUP_3, reward::AD_PICK_SOLDIER},
    {ad::PICK_SOLDIER_PICKUP_4, reward::AD_PICK_SOLDIER},
    {ad::PICK_SOLDIER_PICKUP_5, reward::AD_PICK_SOLDIER},
    {ad::SHOP_TRADING, reward::AD_SHOP_TRADING},
    {ad::SHOP_EVENT_DUNGEON_DAY, reward::AD_SHOP_EVENT_DUNGEON_DAY},
    {ad::PARADE_STAGE, reward::AD_PARADE_STAGE},
};

// One timer for each ad, so both directions are exact. The ads differ from those in AD_REWARD:
// KEY_PVP has a timer but no reward there, while INVEN_SHOP_COIN, STAGE_REST and STAGE_FOOD_HELP
// have a reward but no timer. An ad found in one table therefore still needs a check when it is
// looked up in the other.
constexpr converter_pair<ad, timer> AD_TIMER[] = {
    {ad::SHRINE_SELECT_REFRESH, timer::AD_COOLTIME_SHRINE_SELECT_REFRESH},
    {ad::KEY_DUNGEON_MIMIC, timer::AD_COOLTIME_KEY_DUNGEON_MIMIC},
    {ad::DUNGEON_VELL_SAND, timer::AD_COOLTIME_DUNGEON_VELL_SAND},
    {ad::KEY_PVP, timer::AD_COOLTIME_KEY_PVP},
    {ad::PICK_SOLDIER_NORMAL, timer::AD_COOLTIME_PICK_SOLDIER_NORMAL},
    {ad::PICK_JEWEL_NORMAL, timer::AD_COOLTIME_PICK_JEWEL_NORMAL},
    {ad::OFFLINE_MODE_BONUS, timer::AD_COOLTIME_OFFLINE_MODE_BONUS},
    {ad::TROPHY_PICK_AGAIN, timer::AD_COOLTIME_TROPHY_PICK_AGAIN},
    {ad::STAGE_BUFF_ATK_ADD_SHORT, timer::AD_COOLTIME_STAGE_BUFF_ATK_ADD_SHORT},
    {ad::STAGE_BUFF_ATK_ADD_LONG, timer::AD_COOLTIME_STAGE_BUFF_ATK_ADD_LONG},
    {ad::STAGE_BUFF_ATK_ADD_MAGIC, timer::AD_COOLTIME_STAGE_BUFF_ATK_ADD_MAGIC},
    {ad::GROWTH_ABILITY_TAKE_ALL, timer::AD_COOLTIME_GROWTH_ABILITY_TAKE_ALL},
    {ad::KEY_DUNGEON_STAR, timer::AD_COOLTIME_KEY_DUNGEON_STAR},
    {ad::DUNGEON_STAR_ABILITY_REFRESH, timer::AD_COOLTIME_DUNGEON_STAR_ABILITY_REFRESH},
    {ad::ROULETTE_TYPE_1, timer::AD_COOLTIME_ROULETTE_TYPE_1},
    {ad::ROULETTE_TYPE_2, timer::AD_COOLTIME_ROULETTE_TYPE_2},
    {ad::SHOP_TRADING, timer::AD_COOLTIME_SHOP_TRADING},
    {ad::PICK_SOLDIER_PICKUP_1, timer::AD_COOLTIME_PICK_SOLDIER_PICKUP_1},
    {ad::PICK_SOLDIER_PICKUP_2, timer::AD_COOLTIME_PICK_SOLDIER_PICKUP_2},
    {ad::PICK_SOLDIER_PICKUP_3, timer::AD_COOLTIME_PICK_SOLDIER_PICKUP_3},
    {ad::PICK_SOLDIER_PICKUP_4, timer::AD_COOLTIME_PICK_SOLDIER_PICKUP_4},
    {ad::PICK_SOLDIER_PICKUP_5, timer::AD_COOLTIME_PICK_SOLDIER_PICKUP_5},
    {ad::SHOP_BLACK_MARKET, timer::AD_COOLTIME_SHOP_BLACK_MARKET},
    {ad::SHOP_EVENT_DUNGEON_DAY, timer::AD_COOLTIME_SHOP_EVENT_DUNGEON_DAY},
    {ad::SHOP_EVENT_PVP, timer::AD_COOLTIME_SHOP_EVENT_PVP},
    {ad::PARADE_STAGE, timer::AD_COOLTIME_PARADE_STAGE},
    {ad::PARADE_NEWBIE_1, timer::AD_COOLTIME_PARADE_NEWBIE_1},
    {ad::PARADE_NEWBIE_2, timer::AD_COOLTIME_PARADE_NEWBIE_2},
    {ad::PARADE_NEWBIE_3, timer::AD_COOLTIME_PARADE_NEWBIE_3},
    {ad::PARADE_NEWBIE_REWARD, timer::AD_COOLTIME_PARADE_NEWBIE_REWARD},
    {ad::PARADE_DUNGEON_DAY, timer::AD_COOLTIME_PARADE_DUNGEON_DAY},
    {ad::PARADE_DUNGEON_STAR, timer::AD_COOLTIME_PARADE_DUNGEON_STAR},
    {ad::PARADE_PVP, timer::AD_COOLTIME_PARADE_PVP},
    {ad::PARADE_EVENT_DUNGEON_DAY, timer::AD_COOLTIME_PARADE_EVENT_DUNGEON_DAY},
    {ad::PARADE_EVENT_PVP, timer::AD_COOLTIME_PARADE_EVENT_PVP},
    {ad::IAP_CONDITION, timer::AD_COOLTIME_IAP_CONDITION},
    {ad::KEY_EVENT_DUNGEON_DAY, timer::AD_COOLTIME_KEY_EVENT_DUNGEON_DAY},
    {ad::PARADE_FISHING, timer::AD_COOLTIME_PARADE_FISHING},
};

// Each ad named here also has a row in AD_REWARD and in AD_TIMER, so a pick can be followed
// through. SOLDIER_PICKUP_2 gives PICK_SOLDIER_PICKUP_2, which gives the reward AD_PICK_SOLDIER
// and the timer AD_COOLTIME_PICK_SOLDIER_PICKUP_2. A new pick needs a row in all three.
constexpr converter_pair<pick, ad> PICK_AD[] = {
    {pick::SOLDIER_NORMAL, ad::PICK_SOLDIER_NORMAL},     {pick::JEWEL_NORMAL, ad::PICK_JEWEL_NORMAL},
    {pick::SOLDIER_PICKUP_1, ad::PICK_SOLDIER_PICKUP_1}, {pick::SOLDIER_PICKUP_2, ad::PICK_SOLDIER_PICKUP_2},
    {pick::SOLDIER_PICKUP_3, ad::PICK_SOLDIER_PICKUP_3}, {pick::SOLDIER_PICKUP_4, ad::PICK_SOLDIER_PICKUP_4},
    {pick::SOLDIER_PICKUP_5, ad::PICK_SOLDIER_PICKUP_5},
};

// CN is the only channel with two languages. Both ZH_CN and ZH_TW lead to it, but CN leads back to
// ZH_TW, as its row comes later; swapping the two rows would turn that answer into ZH_CN.
constexpr converter_pair<channel, lang> CHANNEL_LANG[] = {
    {channel::ENG, lang::ENG},       {channel::KR, lang::KR},        {channel::CN, lang::ZH_CN},
    {channel::CN, lang::ZH_TW},      {channel::JP, lang::JP},        {channel::GER, lang::GER},
    {channel::FR, lang::FR},         {channel::POR, lang::POR},      {channel::SPN, lang::SPN},
    {channel::THAILAND, lang::THAI}, {channel::VIETNAM, lang::VIET}, {channel::INDONESIA, lang::IND},
    {channel::RUSSIA, lang::RUS},
};

// Six stats and six gear types, each used once, so either getter undoes the other. Any other stat
// gives -1.
constexpr converter_pair<stat, gear> STAT_GEAR[] = {
    {stat::ATTACK, gear::WEAPON}, {stat::HP, gear::ARMOR},         {stat::CRITICAL, gear::GLOVE},
    {stat::HIT, gear::HELMET},    {stat::DEFENSE, gear::NECKLACE}, {stat::DODGE, gear::RING},
};

}  // namespace meta_pairs

}  // namespace

ns_unit::stat_enum::index converter_stat_equipment_hero_type::get_stat_index(
    ns_equipment_hero::equipment_hero_enum::type in_gear) {
    return converter_abstract(meta_pairs::STAT_GEAR).get_type1(in_gear);
}

ns_equipment_hero::equipment_hero_enum::type converter_stat_equipment_hero_type::get_equipment_hero_type(
    ns_unit::stat_enum::index in_stat) {
    return converter_abstract(meta_pairs::STAT_GEAR).get_type2(in_stat);
}

// Not a way to learn which ad was watched when the reward is AD_PICK_SOLDIER, because six ads
// share it; keep the ad itself where that matters.
ns_ad::ad_enum::index converter_ad_reward_type::get_ad_index(ns_reward::reward_enum::type in_reward) {
    return converter_abstract(meta_pairs::AD_REWARD).get_type1(in_reward);
}

ns_reward::reward_enum::type converter_ad_reward_type::get_reward_type(ns_ad::ad_enum::index in_ad) {
    return converter_abstract(meta_pairs::AD_REWARD).get_type2(in_ad);
}

ns_ad::ad_enum::index converter_ad_timer::get_ad_index(ns_timer::timer_enum::type in_timer) {
    return converter_abstract(meta_pairs::AD_TIMER).get_type1(in_timer);
}

// A result of -1 means that the table lists no countdown for this ad, so test it before using it
// as a timer.
ns_timer::timer_enum::type converter_ad_timer::get_timer_type(ns_ad::ad_enum::index in_ad) {
    return converter_abstract(meta_pairs::AD_TIMER).get_type2(in_ad);
}

// Most ads are not for picks, so -1 is an ordinary answer here.
ns_pick::pick_enum::index converter_pick_index_ad::get_pick_index(ns_ad::ad_enum::index in_ad) {
    return converter_abstract(meta_pairs::PICK_AD).get_type1(in_ad);
}

ns_ad::ad_enum::index converter_pick_index_ad::get_ad_index(ns_pick::pick_enum::index in_pick) {
    return converter_abstract(meta_pairs::PICK_AD).get_type2(in_pick);
}

ns_chat::chat_enum::channel converter_chat_channel_lang::get_channel(lang_enum::lang_type in_lang) {
    return converter_abstract(meta_pairs::CHANNEL_LANG).get_type1(in_lang);
}

// Going from a language to its channel and back can change it: ZH_CN becomes CN and then ZH_TW.
lang_enum::lang_type converter_chat_channel_lang::get_lang_type(ns_chat::chat_enum::channel in_channel) {
    return converter_abstract(meta_pairs::CHANNEL_LANG).get_type2(in_channel);
}

// No table stands behind this getter or the three below it. They ignore their argument and return
// NONE by name, so unlike the lookups above they do not depend on NONE being numbered -1.
ns_event_routine::event_routine_enum::type converter_event_routine_parade::get_event_routine_type(
    ns_parade::parade_enum::type) {
    return ns_event_routine::event_routine_enum::type::NONE;
}

ns_parade::parade_enum::type converter_event_routine_parade::get_parade_type(
    ns_event_routine::event_routine_enum::type) {
    return ns_parade::parade_enum::type::NONE;
}

ns_event_routine::event_routine_enum::type converter_event_routine_shop::get_event_routine_type(
    ns_shop::shop_enum::category) {
    return ns_event_routine::event_routine_enum::type::NONE;
}

ns_shop::shop_enum::category converter_event_routine_shop::get_shop_category(
    ns_event_routine::event_routine_enum::type) {
    return ns_shop::shop_enum::category::NONE;
}

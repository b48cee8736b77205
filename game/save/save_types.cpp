/*
 * Ties each save type to the store class that keeps its data. SAVE_TYPES lists the player's own
 * stores with a name and a flag for device or server, and ENEMY_SAVE_TYPES lists a second store
 * for some of the same types. A row holds a function made from store_of, not the store itself, so
 * a caller walks the span from save_types() or enemy_save_types() and calls that function to reach
 * the store. Both tables are constants, so they can be read at any time, even while other globals
 * are still being set up.
 */
#include "game/save/save_types.h"

#include "game/app/game_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/offers/iap_condition_info_mgr.h"
#include "game/commerce/shops/shop_info_mgr.h"
#include "game/core/time/noti_local_info_mgr.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/economy/gacha/pick_info_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/idle/offline_mode_info_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/pass/parade_info_mgr_stage.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_preset_info_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "game/scenes/front/story/story_info_mgr.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/mail/message_box_journal.h"
#include "game/tutorial/tutorial_info_mgr.h"

namespace ns_save_data {

namespace {

using type = save_data_enum::type;
using lang_enum::lang_type;
using shop_category = ns_shop::shop_enum::category;

// Gives every store class a function of the same signature, so that classes with unrelated
// instance() functions fit into one column of a table. Naming store_of<T> in a row only takes its
// address; instance() runs when somebody calls the row's function, and again on each further call.
// The tables therefore create no store and fix no order in which stores come to life.
template <class T>
save_data_interface& store_of() {
    // The return converts T to save_data_interface, so a class that does not fit the interface
    // fails to compile here instead of at its first save. The conversion needs the full class
    // definition, which is why a new row also needs its header included above. The result is a
    // reference: the caller gets no ownership and has no null to check.
    return T::instance();
}

// Names for the flag in the third column, so that a row reads without looking up what true means:
// LANG_ENG has DEVICE, which is false, and GAME has SERVER, which is true. Both are plain bools,
// so the compiler accepts either one in any row, and the choice has to be made with care for each
// new type. In the table the DEVICE rows stand together at the top, from SAVE_DATA_INFO to
// LANG_RUS, and the SERVER rows follow from GAME on.
constexpr bool DEVICE = false, SERVER = true;

// Every store needs its row: {type::STORY, "story", SERVER, store_of<ns_story::story_info_mgr>},
constexpr save_type SAVE_TYPES[] = {
    {type::SAVE_DATA_INFO, "save_data_info", DEVICE, store_of<save_data_info_mgr>},
    {type::LOG_RESERVE, "log_reserve", DEVICE, store_of<ns_log::log_reserve_info_mgr>},
    {type::OFFLINE_MODE, "offline_mode", DEVICE, store_of<ns_offline_mode::offline_mode_info_mgr>},
    {type::LANG_ENG, "lang_eng", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::ENG>>},
    {type::LANG_KR, "lang_kr", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::KR>>},
    {type::LANG_ZH_CN, "lang_zh_cn", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::ZH_CN>>},
    {type::LANG_ZH_TW, "lang_zh_tw", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::ZH_TW>>},
    {type::LANG_JP, "lang_jp", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::JP>>},
    {type::LANG_GER, "lang_ger", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::GER>>},
    {type::LANG_FR, "lang_fr", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::FR>>},
    {type::LANG_POR, "lang_por", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::POR>>},
    {type::LANG_SPN, "lang_spn", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::SPN>>},
    {type::LANG_THAI, "lang_thai", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::THAI>>},
    {type::LANG_VIET, "lang_viet", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::VIET>>},
    {type::LANG_IND, "lang_ind", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::IND>>},
    {type::LANG_RUS, "lang_rus", DEVICE, store_of<ns_lang::lang_info_mgr_of<lang_type::RUS>>},
    {type::GAME, "game", SERVER, store_of<game_info_mgr>},
    {type::USER, "user", SERVER, store_of<ns_user::user_info_mgr>},
    {type::NOTI_LOCAL, "noti_local", SERVER, store_of<lib_noti::noti_local_info_mgr>},
    {type::EQUIPMENT, "equipment", SERVER, store_of<ns_equipment::equipment_info_mgr_my>},
    {type::EQUIPMENT_EQUIP, "equipment_equip", SERVER,
     store_of<ns_equipment_equip::equipment_equip_info_mgr_my>},
    {type::EQUIPMENT_PRESET, "equipment_preset", SERVER,
     store_of<ns_equipment_preset::equipment_preset_info_mgr_my>},
    {type::EQUIPMENT_HERO, "equipment_hero", SERVER, store_of<ns_equipment_hero::equipment_hero_info_mgr_my>},
    {type::HERO, "hero", SERVER, store_of<ns_unit::hero::hero_info_mgr_my>},
    {type::SOLDIER, "soldier", SERVER, store_of<ns_unit::soldier::soldier_info_mgr_my>},
    {type::PARTY, "party", SERVER, store_of<ns_party::party_info_mgr_my>},
    {type::PARTY_PRESET, "party_preset", SERVER, store_of<ns_party_preset::party_preset_info_mgr_my>},
    {type::TUTORIAL, "tutorial", SERVER, store_of<ns_tutorial::tutorial_info_mgr>},
    {type::RECORD, "record", SERVER, store_of<ns_record::record_info_mgr>},
    {type::STORY, "story", SERVER, store_of<ns_story::story_info_mgr>},
    {type::QUEST, "quest", SERVER, store_of<ns_quest::quest_info_mgr>},
    {type::STAGE, "stage", SERVER, store_of<ns_stage::stage_info_mgr>},
    {type::AD, "ad", SERVER, store_of<ns_ad::ad_info_mgr>},
    {type::MISSION_DAILY, "mission_daily", SERVER, store_of<ns_mission::daily::mission_daily_info_mgr>},
    {type::ACHIEVEMENT, "achievement", SERVER, store_of<ns_achievement::achievement_info_mgr>},
    {type::IAP_CONDITION, "iap_condition", SERVER, store_of<ns_iap_condition::iap_condition_info_mgr>},
    {type::PROFILE, "profile", SERVER, store_of<ns_profile::profile_info_mgr_my>},
    {type::PROFILE_FRAME, "profile_frame", SERVER, store_of<ns_profile_frame::profile_frame_info_mgr_my>},
    {type::JEWEL, "jewel", SERVER, store_of<ns_jewel::jewel_info_mgr_my>},
    {type::JEWEL_EQUIP, "jewel_equip", SERVER, store_of<ns_jewel_equip::jewel_equip_info_mgr_my>},
    {type::JEWEL_PRESET, "jewel_preset", SERVER, store_of<ns_jewel_preset::jewel_preset_info_mgr_my>},
    {type::SKIN, "skin", SERVER, store_of<ns_skin::skin_info_mgr_my>},
    {type::CHAT_BLOCK, "chat_block", SERVER, store_of<ns_chat::chat_block_info_mgr>},
    {type::MAIL_JOURNAL, "mail_journal", SERVER, store_of<ns_message_box::message_box_journal>},
    {type::PICK, "pick", SERVER, store_of<ns_pick::pick_info_mgr>},
    {type::SHOP_TRADING, "shop_trading", SERVER, store_of<ns_shop::shop_info_mgr<shop_category::TRADING>>},
    {type::SHOP_SOLDIER, "shop_soldier", SERVER,
     store_of<ns_shop::shop_info_mgr<shop_category::SOLDIER_SHOP>>},
    {type::SHOP_VELL, "shop_vell", SERVER, store_of<ns_shop::shop_info_mgr<shop_category::VELL_SHOP>>},
    {type::SHOP_PVP, "shop_pvp", SERVER, store_of<ns_shop::shop_info_mgr<shop_category::PVP>>},
    {type::SHOP_MILEAGE, "shop_mileage", SERVER, store_of<ns_shop::shop_info_mgr<shop_category::MILEAGE>>},
    {type::SHOP_MILEAGE_PICKUP, "shop_mileage_pickup", SERVER,
     store_of<ns_shop::shop_info_mgr<shop_category::MILEAGE_PICKUP>>},
    {type::PARADE_STAGE, "parade_stage", SERVER, store_of<ns_parade::parade_info_mgr_stage>},
    {type::BACKPACK_CARD, "backpack_card", SERVER, store_of<ns_backpack_card::backpack_card_info_mgr>},
    {type::TALENT, "talent", SERVER, store_of<ns_talent::talent_info_mgr_my>},
    {type::DUNGEON_MIMIC, "dungeon_mimic", SERVER, store_of<ns_dungeon_mimic::dungeon_mimic_info_mgr>},
    {type::DUNGEON_VELL, "dungeon_vell", SERVER, store_of<ns_dungeon_vell::dungeon_vell_info_mgr>},
    {type::PVP, "pvp", SERVER, store_of<ns_pvp::pvp_info_mgr>},
    {type::ROULETTE, "roulette", SERVER, store_of<ns_roulette::roulette_info_mgr>},
};

// Each type here also has a row in SAVE_TYPES, where it leads to the class ending in _my instead
// of _enemy. A type alone therefore does not identify a store: HERO means hero_info_mgr_my in one
// table and hero_info_mgr_enemy in the other, and a lookup has to choose the table first. The rows
// carry no name and no device or server flag. Match the tables by type and not by position, since
// their orders differ: EQUIPMENT is at index 0 here and at index 19 above, and JEWEL comes before
// PROFILE here but after it there.
constexpr enemy_save_type ENEMY_SAVE_TYPES[] = {
    {type::EQUIPMENT, store_of<ns_equipment::equipment_info_mgr_enemy>},
    {type::EQUIPMENT_EQUIP, store_of<ns_equipment_equip::equipment_equip_info_mgr_enemy>},
    {type::EQUIPMENT_PRESET, store_of<ns_equipment_preset::equipment_preset_info_mgr_enemy>},
    {type::EQUIPMENT_HERO, store_of<ns_equipment_hero::equipment_hero_info_mgr_enemy>},
    {type::HERO, store_of<ns_unit::hero::hero_info_mgr_enemy>},
    {type::SOLDIER, store_of<ns_unit::soldier::soldier_info_mgr_enemy>},
    {type::PARTY, store_of<ns_party::party_info_mgr_enemy>},
    {type::PARTY_PRESET, store_of<ns_party_preset::party_preset_info_mgr_enemy>},
    {type::JEWEL, store_of<ns_jewel::jewel_info_mgr_enemy>},
    {type::JEWEL_EQUIP, store_of<ns_jewel_equip::jewel_equip_info_mgr_enemy>},
    {type::JEWEL_PRESET, store_of<ns_jewel_preset::jewel_preset_info_mgr_enemy>},
    {type::TALENT, store_of<ns_talent::talent_info_mgr_enemy>},
    {type::PROFILE, store_of<ns_profile::profile_info_mgr_enemy>},
    {type::PROFILE_FRAME, store_of<ns_profile_frame::profile_frame_info_mgr_enemy>},
    {type::SKIN, store_of<ns_skin::skin_info_mgr_enemy>},
};

}  // namespace

std::span<const save_type> save_types() { return SAVE_TYPES; }
// Kept apart from save_types() so that a loop over the player's stores cannot run into an enemy
// store of the same type. The span has the same lifetime as the one above.
std::span<const enemy_save_type> enemy_save_types() { return ENEMY_SAVE_TYPES; }

}  // namespace ns_save_data

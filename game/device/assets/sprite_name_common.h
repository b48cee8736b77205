/*
 * Gives code fixed names for sprites, so that a renamed drawing is changed in one place. Each
 * string is what atlas_mgr::get_sprite expects as its name, without the folder: with the type
 * COMMON, "ruby" becomes "common/ruby". The strings must match the drawings, not the constants,
 * and the two often differ in wording, word order or numbering. Several constants share one
 * string, so replacing such a drawing changes it in several places on screen.
 */
#pragma once

namespace ns_atlas {

// The sprites of the common atlas that code refers to by name.
class sprite_name_common {
  public:
    // Goods
    static constexpr char GOODS_GOLD[] = "gold";
    static constexpr char GOODS_RUBY[] = "ruby";
    static constexpr char GOODS_DIA[] = "dia";
    static constexpr char GOODS_MILEAGE[] = "mileage";
    // A drawing of its own, not a variant chosen at run time from "mileage".
    static constexpr char GOODS_MILEAGE_PICKUP[] = "mileage_pickup";
    static constexpr char GOODS_ENERGY[] = "energy";
    static constexpr char GOODS_TALENT_CRYSTAL[] = "talent_crystal";
    static constexpr char GOODS_SOLDIER_POWDER[] = "soldier_powder";
    static constexpr char GOODS_SOLDIER_STONE[] = "soldier_stone";
    static constexpr char GOODS_JEWEL_BOX[] = "jewel_box";
    // Keys come in two word orders: here the purpose follows "key", while the gacha keys below
    // begin with "pick_key".
    static constexpr char GOODS_KEY_DUNGEON_MIMIC[] = "key_dungeon_mimic";
    static constexpr char GOODS_KEY_PVP[] = "key_pvp";
    static constexpr char GOODS_ESSENCE_VELL[] = "essence_vell";
    static constexpr char GOODS_SAND_VELL[] = "sand_vell";
    // UNLOCK_HONOR_SHOP shows this same drawing.
    static constexpr char GOODS_COIN_PVP[] = "coin_pvp";
    static constexpr char GOODS_TOKEN_PVP[] = "token_pvp";
    static constexpr char GOODS_ESSENCE_FISH[] = "essence_fish";
    static constexpr char GOODS_ESSENCE_THUNDER[] = "essence_thunder";
    static constexpr char GOODS_ESSENCE_FIRE[] = "essence_fire";
    static constexpr char GOODS_ESSENCE_ICE[] = "essence_ice";
    static constexpr char GOODS_ESSENCE_RAINBOW[] = "essence_rainbow";
    static constexpr char GOODS_KEY_TREASURE[] = "key_treasure";
    static constexpr char GOODS_HOURGLASS[] = "hourglass";
    // The string names a stone, although the constant speaks of a key.
    static constexpr char GOODS_PICK_KEY_BACKPACK_CARD[] = "pick_stone";
    // The string leaves out the soldier; searching the art for "soldier_exp" finds nothing under
    // this constant.
    static constexpr char GOODS_SOLDIER_EXP[] = "exp";
    // The plain coin; the arena's coin is "coin_pvp" above.
    static constexpr char GOODS_STAGE_COIN[] = "coin";
    static constexpr char GOODS_STAGE_FOOD[] = "food";
    // The strings of these four leave out LEVELUP.
    static constexpr char GOODS_EQUIPMENT_STONE_LEVELUP_ATK[] = "equipment_stone_atk";
    static constexpr char GOODS_EQUIPMENT_STONE_LEVELUP_DEF[] = "equipment_stone_def";
    static constexpr char GOODS_EQUIPMENT_STONE_LEVELUP_HIT[] = "equipment_stone_hit";
    // Stands beside the three fixed kinds as a fourth drawing; nothing here picks one of them at
    // random.
    static constexpr char GOODS_EQUIPMENT_STONE_LEVELUP_RANDOM[] = "equipment_stone_random";
    // The words are swapped: EVENT_PVP in the constant, "pvp_event" in the string.
    static constexpr char GOODS_KEY_EVENT_PVP[] = "key_pvp_event";
    // Has the prefix "icon", unlike the other goods.
    static constexpr char GOODS_AD[] = "icon_ads";
    // The fishing keys are drawn as bait, and the ordinary one has the suffix "normal", which its
    // constant lacks.
    static constexpr char GOODS_KEY_FISHING[] = "bait_normal";
    static constexpr char GOODS_KEY_FISHING_SUPER[] = "bait_super";

    // Gacha keys
    static constexpr char PICK_KEY_SOLDIER[] = "pick_key_soldier";
    static constexpr char PICK_KEY_JEWEL[] = "pick_key_jewel";
    static constexpr char PICK_KEY_SOLDIER_EPIC[] = "pick_key_soldier_epic";
    // Differs from the epic key only by its suffix, so a shortened string would still name a
    // drawing, but the wrong one.
    static constexpr char PICK_KEY_SOLDIER_EPIC_ABOVE[] = "pick_key_soldier_epic_above";
    static constexpr char PICK_KEY_SOLDIER_LEGEND[] = "pick_key_soldier_legend";
    // Select and plain S keys are separate drawings; keep the suffix when copying a line.
    static constexpr char PICK_KEY_SOLDIER_S_SELECT[] = "pick_key_soldier_s_select";
    static constexpr char PICK_KEY_SOLDIER_S[] = "pick_key_soldier_s";
    static constexpr char PICK_KEY_EQUIPMENT_HERO_ATK[] = "pick_key_equipment_hero_atk";
    static constexpr char PICK_KEY_EQUIPMENT_HERO_DEF[] = "pick_key_equipment_hero_def";
    // Both ability keys leave GROWTH out of the string.
    static constexpr char PICK_KEY_GROWTH_ABILITY_NORMAL[] = "pick_key_ability_normal";
    static constexpr char PICK_KEY_GROWTH_ABILITY_PREMIUM[] = "pick_key_ability_premium";

    // The one string here with a capital letter; keep the spelling exactly as it is.
    static constexpr char SKIN_ICON_SMALL_DEFAULT[] = "icon_Luna_small01";

    // The arena's leagues
    static constexpr char PVP_LEAGUE_0[] = "pvp_league_1";
    // The constants count from 0 and the drawings from 1, so PVP_LEAGUE_1 is "pvp_league_2". A
    // name built from a league index needs the index plus one.
    static constexpr char PVP_LEAGUE_1[] = "pvp_league_2";
    static constexpr char PVP_LEAGUE_2[] = "pvp_league_3";
    static constexpr char PVP_LEAGUE_3[] = "pvp_league_4";
    static constexpr char PVP_LEAGUE_4[] = "pvp_league_5";

    // Written with hyphens, where most names here use underscores.
    static constexpr char SHOP_GOLD_1[] = "shop-gold-1";

    // Skill frames
    static constexpr char SKILL_BG_ACTIVE[] = "skill_bg_active";
    static constexpr char SKILL_BG_PASSIVE[] = "skill_bg_passive";
    // Frames combine the kind of skill with one of four grades. A new grade needs two lines, one
    // for active and one for passive skills.
    static constexpr char SKILL_FRAME_ACTIVE_NORMAL[] = "skill_frame_active_normal";
    static constexpr char SKILL_FRAME_ACTIVE_RARE[] = "skill_frame_active_rare";
    static constexpr char SKILL_FRAME_ACTIVE_UNIQUE[] = "skill_frame_active_unique";
    static constexpr char SKILL_FRAME_ACTIVE_LEGENDARY[] = "skill_frame_active_legendary";
    static constexpr char SKILL_FRAME_PASSIVE_NORMAL[] = "skill_frame_passive_normal";
    static constexpr char SKILL_FRAME_PASSIVE_RARE[] = "skill_frame_passive_rare";
    static constexpr char SKILL_FRAME_PASSIVE_UNIQUE[] = "skill_frame_passive_unique";
    static constexpr char SKILL_FRAME_PASSIVE_LEGENDARY[] = "skill_frame_passive_legendary";
    // Backgrounds and masks depend on the kind of skill alone, so one serves all four grades.
    static constexpr char SKILL_MASK_ACTIVE[] = "skill_mask_active";
    static constexpr char SKILL_MASK_PASSIVE[] = "skill_mask_passive";

    // Content unlocks
    static constexpr char UNLOCK_MENU_HERO[] = "unlock_menu_hero";
    static constexpr char UNLOCK_MENU_SHOP[] = "unlock_menu_shop";
    static constexpr char UNLOCK_MENU_WORKSHOP[] = "unlock_menu_workshop";
    static constexpr char UNLOCK_PVP[] = "unlock_pvp";
    static constexpr char UNLOCK_DUNGEON_MIMIC[] = "unlock_dungeon_mimic";
    static constexpr char UNLOCK_DUNGEON_VELL[] = "unlock_dungeon_vell";
    static constexpr char UNLOCK_COLLECTION_BACKPACK_CARD[] = "unlock_collection_backpack_card";
    static constexpr char UNLOCK_COLLECTION_TALENT[] = "unlock_collection_talent";
    static constexpr char UNLOCK_OFFLINE_MODE[] = "unlock_offline_mode";
    // From here on many unlocks borrow an existing icon, so the string no longer follows the
    // constant.
    static constexpr char UNLOCK_ROULETTE[] = "luckywheel1";
    // Soldiers are called "ally" in this string, as in the grade marks below.
    static constexpr char UNLOCK_PICK_SOLDIER[] = "icon_pick_ally";
    // The same string as PICK_KEY_SOLDIER.
    static constexpr char UNLOCK_PICK_SOLDIER_PICKUP[] = "pick_key_soldier";
    // The same string as GOODS_JEWEL_BOX.
    static constexpr char UNLOCK_PICK_JEWEL[] = "jewel_box";
    // The same string as GOODS_MILEAGE.
    static constexpr char UNLOCK_MILEAGE_SHOP[] = "mileage";
    // Soulstone in the constant, but the same string as GOODS_SOLDIER_STONE.
    static constexpr char UNLOCK_SOULSTONE_SHOP[] = "soldier_stone";
    static constexpr char UNLOCK_ATTENDANCE[] = "icon_rewards";
    // Daily missions use the story icon.
    static constexpr char UNLOCK_MISSION_DAILY[] = "icon_story";
    static constexpr char UNLOCK_ACHIEVEMENT[] = "medal1";
    static constexpr char UNLOCK_EVENT_DUNGEON[] = "event";
    // The general ranking uses a guild's rank icon.
    static constexpr char UNLOCK_RANKING[] = "icon_guild_rank";
    // The same string as GOODS_COIN_PVP.
    static constexpr char UNLOCK_HONOR_SHOP[] = "coin_pvp";

    // Timed ad buffs
    static constexpr char BUFF_AD_ATK[] = "icon_buff_attack";
    static constexpr char BUFF_AD_GOLD[] = "icon_buff_gold";
    // The string shortens GAME_SPEED to "speed".
    static constexpr char BUFF_AD_GAME_SPEED[] = "icon_buff_speed";

    // The logo for each language; English is the fallback
    static constexpr char TITLE_ENG[] = "title_en";
    // Simplified Chinese has the longer name; the plain "title_chinese" below belongs to TW.
    // Swapping them would show a logo in the wrong script.
    static constexpr char TITLE_CN[] = "title_chinese_simplify";
    static constexpr char TITLE_TW[] = "title_chinese";
    static constexpr char TITLE_JP[] = "title_japanese";
    static constexpr char TITLE_THAI[] = "title_thai";

    // Stars of an awakened skin; there are five drawings
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_0[] = "star01";
    // The number in the string is one higher: awakening 1 is "star02".
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_1[] = "star02";
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_2[] = "star03";
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_3[] = "star04";
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_4[] = "star05";
    // Repeats the fifth drawing, so that awakening 5 has a valid name; "star06" would break the
    // rule of five drawings.
    static constexpr char SOLDIER_SKIN_STAR_AWAKENING_5[] = "star05";

    // Stats
    static constexpr char STAT_ATK[] = "stat_icon_atk";
    static constexpr char STAT_DEF[] = "stat_icon_def";
    static constexpr char STAT_HP[] = "stat_icon_hp";
    // Ratio and probability are separate stats with separate icons, and their strings differ only
    // in the last word.
    static constexpr char STAT_CRITICAL_RATIO[] = "stat_icon_critical_ratio";
    static constexpr char STAT_CRITICAL_PROB[] = "stat_icon_critical_prob";
    // Attack speed is shown with the icon named for luck.
    static constexpr char STAT_ATTACK_SPEED[] = "stat_icon_luck";
    // Comes from the "icon" names, not from the "stat_icon" ones.
    static constexpr char STAT_ABILITY_CARD[] = "icon_ability";

    // The backpack's cells
    static constexpr char EQUIPMENT_SLOT_NORMAL_TIER_1[] = "bag_slot_slot_normal_1";
    // The doubled "slot" is part of the drawing's name; don't shorten it.
    static constexpr char EQUIPMENT_SLOT_NORMAL_TIER_2[] = "bag_slot_slot_normal_2";
    static constexpr char EQUIPMENT_SLOT_NORMAL_TIER_3[] = "bag_slot_slot_normal_3";
    static constexpr char EQUIPMENT_SLOT_NORMAL_TIER_4[] = "bag_slot_slot_normal_4";
    // The second set has the same four tiers, so a tier can be looked up in either set by the same
    // number.
    static constexpr char EQUIPMENT_SLOT_MAX_TIER_1[] = "bag_slot_slot_max_1";
    static constexpr char EQUIPMENT_SLOT_MAX_TIER_2[] = "bag_slot_slot_max_2";
    static constexpr char EQUIPMENT_SLOT_MAX_TIER_3[] = "bag_slot_slot_max_3";
    static constexpr char EQUIPMENT_SLOT_MAX_TIER_4[] = "bag_slot_slot_max_4";

    // Soldiers
    static constexpr char SOLDIER_GRADE_MARK_NORMAL[] = "ally_grade_0";
    // The marks count from 0, so rare is 1.
    static constexpr char SOLDIER_GRADE_MARK_RARE[] = "ally_grade_1";
    static constexpr char SOLDIER_GRADE_MARK_EPIC[] = "ally_grade_2";
    static constexpr char SOLDIER_GRADE_MARK_LEGEND[] = "ally_grade_3";
    // The slots count from 1 with two digits, so normal is "01" here but 0 among the marks.
    static constexpr char SOLDIER_EQUIPMENT_SLOT_NORMAL[] = "ally_class_grade01";
    static constexpr char SOLDIER_EQUIPMENT_SLOT_RARE[] = "ally_class_grade02";
    static constexpr char SOLDIER_EQUIPMENT_SLOT_EPIC[] = "ally_class_grade03";
    static constexpr char SOLDIER_EQUIPMENT_SLOT_LEGEND[] = "ally_class_grade04";

    // Research
    static constexpr char PRODUCTION_RESEARCH_SLOT_TIER_1[] = "slot_research_tier_1";
    // Research has three tiers, one fewer than the backpack's cells.
    static constexpr char PRODUCTION_RESEARCH_SLOT_TIER_2[] = "slot_research_tier_2";
    static constexpr char PRODUCTION_RESEARCH_SLOT_TIER_3[] = "slot_research_tier_3";

    // Kinds of equipment
    static constexpr char EQUIPMENT_TYPE_SWORD_SHORT[] = "equipment_type_sword_s";
    // The plain sword; the short one differs only by the suffix "_s".
    static constexpr char EQUIPMENT_TYPE_SWORD[] = "equipment_type_sword";
    static constexpr char EQUIPMENT_TYPE_AXE[] = "equipment_type_axe";
    static constexpr char EQUIPMENT_TYPE_BOW[] = "equipment_type_bow";
    static constexpr char EQUIPMENT_TYPE_WAND[] = "equipment_type_wand";
    static constexpr char EQUIPMENT_TYPE_STAFF[] = "equipment_type_staff";
    static constexpr char EQUIPMENT_TYPE_SHIELD[] = "equipment_type_shield";
    static constexpr char EQUIPMENT_TYPE_ARMOR[] = "equipment_type_armor";
    static constexpr char EQUIPMENT_TYPE_POTION[] = "equipment_type_potion";

    // Pieces of a constellation
    static constexpr char CONSTELLATION_0[] = "star-piece01";
    // Eight pieces, 0 to 7, drawn as 01 to 08: piece 1 is "star-piece02". The hyphen keeps them
    // apart from the awakening stars.
    static constexpr char CONSTELLATION_1[] = "star-piece02";
    static constexpr char CONSTELLATION_2[] = "star-piece03";
    static constexpr char CONSTELLATION_3[] = "star-piece04";
    static constexpr char CONSTELLATION_4[] = "star-piece05";
    static constexpr char CONSTELLATION_5[] = "star-piece06";
    static constexpr char CONSTELLATION_6[] = "star-piece07";
    static constexpr char CONSTELLATION_7[] = "star-piece08";

    // Who speaks
    static constexpr char PIC_GORSK[] = "profile_gorsk";
    // The prefix "profile" is part of the sprite's name, not the folder that get_sprite puts
    // before it.
    static constexpr char PIC_MIMIC[] = "profile_mimic";
    static constexpr char PIC_GOLEM[] = "profile_golem";
    static constexpr char PIC_DRAGON_SNOW[] = "profile_dragon_snow";
    static constexpr char PIC_SLIME_LENE[] = "profile_slime_lene";
    static constexpr char PIC_DRAGON_FOG[] = "profile_dragon_fog";
    static constexpr char PIC_SKULL_KING[] = "profile_skull_king";
    static constexpr char PIC_TAVI[] = "profile_tavi";
    static constexpr char PIC_KURURU[] = "profile_kururu";
    // The guard's drawing is named for a door keeper.
    static constexpr char PIC_GUARD[] = "profile_door_keeper";
    // These have no drawing.
    static constexpr char PIC_LAMPA[] = "profile_lampa";
    // Code that shows one of these speakers can't count on a picture.
    static constexpr char PIC_ADOL[] = "profile_adol";
    static constexpr char PIC_KUMAS[] = "profile_kumas";
    static constexpr char PIC_BARMOG[] = "profile_barmog";
    static constexpr char PIC_MANUS[] = "profile_manus";
    static constexpr char PIC_AS[] = "profile_as";
    static constexpr char PIC_GABRIEL[] = "profile_gabriel";
    static constexpr char PIC_NOEL[] = "profile_noel";
    static constexpr char PIC_VIZID[] = "profile_vizid";
    static constexpr char PIC_SYLVIA[] = "profile_sylvia";
    static constexpr char PIC_PIKO[] = "profile_piko";
    static constexpr char PIC_GOD_EQUIP[] = "profile_god_equip";
    static constexpr char PIC_KARIN[] = "profile_karin";

    // Bubbles
    static constexpr char BUBBLE_TALK[] = "bubble_ellipsis";
    // The constants name the mood and the strings mostly the sign: talk is an ellipsis, surprise
    // an exclamation mark.
    static constexpr char BUBBLE_QUESTION[] = "bubble_question";
    static constexpr char BUBBLE_SURPRISE[] = "bubble_exclamation";

    // Draws
    static constexpr char PICK_CATEGORY_ALLY[] = "pick_category_ally";
    // Categories are allies, attack and defence; the strings use the same short forms as the
    // stats.
    static constexpr char PICK_CATEGORY_ATK[] = "pick_category_atk";
    static constexpr char PICK_CATEGORY_DEF[] = "pick_category_def";

    // Units
    static constexpr char UNIT_CLASS_SHORT[] = "icon_sword";
    // Classes are shown by a weapon: sword for short, bow for long, wand for magic.
    static constexpr char UNIT_CLASS_LONG[] = "icon_bow";
    static constexpr char UNIT_CLASS_MAGIC[] = "icon_wand";
    // Factions have the prefix "type" in the art, not "faction".
    static constexpr char UNIT_FACTION_ORDER[] = "type_order";
    static constexpr char UNIT_FACTION_NEUTRAL[] = "type_neutral";
    static constexpr char UNIT_FACTION_CHAOS[] = "type_chaos";

    // The maze
    static constexpr char MAZE_OBJ_BLESSING_DEFAULT[] = "roguelike_1";
    // The strings differ only by number, so these constants alone tell blessing, 1, from destiny,
    // 2.
    static constexpr char MAZE_OBJ_DESTINY_DEFAULT[] = "roguelike_2";
};

}  // namespace ns_atlas

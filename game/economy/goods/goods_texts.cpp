// The names, descriptions, amount texts and pictures of goods.
#include "engine/base/format_text.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/shops/shop_data.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/util_str.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_goods {

namespace {

using scene_index = ns_scene::scene_enum::index;
using gear_part = ns_equipment_hero::equipment_hero_enum::type;

// The fixed look of one kind of goods. An empty picture means there is none to show, and an empty
// key means that str_goods or str_desc builds the text itself or has nothing to look up. The views
// point at string literals, so a row can be returned by value and kept.
struct goods_look {
    std::string_view picture, name_key, desc_key;
    int lang_type = -1;  // see goods_mgr::get_lang_type
};

// The names of the two dungeon keys, and their and the stones' descriptions, are put together below.
goods_look find_look(goods_enum::goods_type in_type) {
    using enum goods_enum::goods_type;
    // clang-format off
    switch (in_type) {
        case GOLD: return {"gold", "GOLD", "GOODS_HELP_GOLD", 1};
        case RUBY: return {"ruby", "RUBY", "GOODS_DESC_RUBY", 1};
        case DIA: return {"dia", "DIA", "GOODS_HELP_DIA_NEW", 1};
        case MILEAGE_SUMMON: return {"mileage", "MILEAGE", "GOODS_HELP_MILEAGE", 1};
        case SOLDIER_EXP: return {"exp", "EXP", "GOODS_HELP_EXP", 1};
        case SOLDIER_POWDER: return {"soldier_powder", "SOUL_POWDER", "GOODS_DESC_SOUL_POWDER", 1};
        case PICK_KEY_BACKPACK_CARD:
            return {"pick_stone", "GOODS_PICK_KEY_BACKPACK_CARD", "GOODS_DESC_PICK_KEY_BACKPACK_CARD", 0};
        case PICK_KEY_SOLDIER: return {"pick_key_soldier", "KEY_SOLDIER", "GOODS_DESC_PICK_KEY_SOLDIER", 0};
        case COIN_PVP: return {"coin_pvp", "PVP_COIN", "GOODS_HELP_PVP_COIN", 1};
        case SOLDIER_STONE: return {"soldier_stone", "SOLDIER_STONE_AWAKENING", "GOODS_HELP_SOLDIER_STONE", 0};
        case TALENT_CRYSTAL: return {"talent_crystal", "GOODS_TALENT_CRYSTAL", "GOODS_DESC_TALENT_CRYSTAL", 0};
        case PICK_KEY_JEWEL: return {"pick_key_jewel", "GOODS_PICK_KEY_JEWEL", "GOODS_DESC_PICK_KEY_JEWEL", 0};
        case PICK_KEY_SOLDIER_S_SELECT:
            return {"pick_key_soldier_s_select", "KEY_SOLDIER_SELECT_SSR", "GOODS_DESC_PICK_KEY_SOLDIER_S_SELECT", 0};
        case MILEAGE_SUMMON_PICKUP:
            return {"mileage_pickup", "GOODS_MILEAGE_PICKUP", "GOODS_HELP_MILEAGE_PICKUP", 1};
        case PICK_KEY_SOLDIER_S:
            return {"pick_key_soldier_s", "KEY_SOLDIER_SSR", "GOODS_DESC_PICK_KEY_SOLDIER_S", 0};
        case EQUIPMENT_HERO_LEVELUP_ATK: return {"equipment_stone_atk", "EQUIPMENT_STONE_LEVELUP_ATK", {}, 0};
        case EQUIPMENT_HERO_LEVELUP_DEF: return {"equipment_stone_def", "EQUIPMENT_STONE_LEVELUP_DEF", {}, 0};
        case EQUIPMENT_HERO_LEVELUP_HIT: return {"equipment_stone_hit", "EQUIPMENT_STONE_LEVELUP_HIT", {}, 0};
        case EQUIPMENT_HERO_LEVELUP_RANDOM:
            return {"equipment_stone_random", "EQUIPMENT_STONE_LEVELUP_RAND", "GOODS_HELP_EQUIPMENT_STONE_LEVELUP_RAND", 0};
        case KEY_PVP: return {"key_pvp", {}, {}, 1};
        case KEY_DUNGEON_MIMIC: return {"key_dungeon_mimic", {}, {}, 1};
        case ESSENCE_VELL: return {"essence_vell", "GOODS_ESSENCE_VELL", "GOODS_HELP_ESSENCE_VELL", 1};
        case SAND_VELL: return {"sand_vell", "GOODS_SAND_VELL", "GOODS_HELP_SAND_VELL", 1};
        case JEWEL_BOX: return {"jewel_box", "GOODS_JEWEL_BOX", "GOODS_DESC_JEWEL_BOX", 1};
        // The fourth field is left out, so the language type keeps its default of -1. An ad has a
        // picture but no name or description of its own.
        case AD: return {"icon_ads", {}, {}};
        // NONE, CASH, END and numbers that match no enumerator end up here and get an empty look:
        // no picture, no keys and language type -1. Goods that are added to the enum need a case
        // above, or they show up blank.
        default: return {};
    }
    // clang-format on
}

// The same lookup for the second enum of goods. The overloads are told apart by the enum type
// alone, so an index must be cast to the right enum before the call.
goods_look find_look(goods_enum::goods_type_etc in_type) {
    using enum goods_enum::goods_type_etc;
    if (in_type == COIN) return {"coin", "GOODS_COIN", "GOODS_HELP_COIN", 0};
    if (in_type == FOOD) return {"food", "GOODS_FOOD", "GOODS_HELP_FOOD", 0};
    return {};
}

const sprite* find_goods_picture(const goods_look& in_look) {
    // Goods without a picture give null here, before the atlas is asked for a sprite with no name.
    if (in_look.picture.empty()) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, in_look.picture);
}

// Fills the name of a place into a key's text. A scene without a name falls back to the general
// KEY_TITLE text, which is used as it is, so that no text appears with a gap where the place
// belongs.
std::string str_key_using(std::string_view in_text_key, scene_index in_scene) {
    const auto& lang = lang_mgr::instance();
    const std::string place = ns_scene::scene_mgr::str_name(in_scene);
    return place.empty() ? lang.get_text("KEY_TITLE") : format_text(lang.get_text(in_text_key), place);
}

std::string str_desc_key_dungeon(scene_index in_scene, int in_keys_per_day) {
    // The place is argument {0} and the daily number of keys is {1}. Each translation of this text
    // has to keep to that numbering, though it may put them in any order.
    return format_text(lang_mgr::instance().get_text("GOODS_HELP_KEY_DUNGEON"),
                       str_emphasis(ns_scene::scene_mgr::str_name(in_scene)),
                       str_emphasis(str_num(in_keys_per_day)));
}

// The three levelup stones share one translated text and differ only in the two gear parts named
// in it, {0} and {1}.
std::string str_desc_equipment_stone_levelup(gear_part in_first, gear_part in_second) {
    const auto& gear = ns_equipment_hero::equipment_hero_mgr::instance();
    return format_text(lang_mgr::instance().get_text("GOODS_HELP_EQUIPMENT_STONE_LEVELUP"),
                       gear.str_equipment(in_first), gear.str_equipment(in_second));
}

// Builds the owned amount over the needed one, with the owned part marked as an alert only when it
// is strictly smaller. Owning 3 of 5 gives "(3/5)" with the 3 marked, while 5 of 5 stays plain.
// The numbers are compared before they become text, so the markup cannot affect the result.
std::string str_owned_of_needed(int64_t in_owned, int64_t in_needed) {
    const std::string owned = str_num(in_owned);
    return format_text("({0}/{1})", in_owned < in_needed ? str_alert(owned) : owned, str_num(in_needed));
}

}  // namespace

std::string util_str::str_key(scene_index in_scene) { return str_key_using("TICKET", in_scene); }

std::string util_str::str_event_key(scene_index in_scene) { return str_key_using("TICKET_EVNET", in_scene); }

std::string util_str::str_cost(const ns_shop::shop_data& in_row, bool in_is_add_name) {
    // A row whose cost is not valid gives an empty text, so a caller can show the result without
    // checking the row first.
    const ns_reward::reward_data cost = in_row.cost_data();
    return cost.is_valid() ? goods_mgr::instance().str_cost(in_row.cost_type, cost.value(), in_is_add_name)
                           : "";
}

// Gives both amounts in their short form unless that would mislead. If the short form cut 12340
// and 12349 down to the same text, a player who owns the first would seem to have enough of the
// second, so both are then written out in full.
util_str::owned_and_needed util_str::str_owned_and_needed(BBNumber in_owned, BBNumber in_needed,
                                                          bool in_is_exact) {
    const owned_and_needed brief{in_owned.ToString(), in_needed.ToString()};
    // Equal texts matter only when the player owns less. With enough in hand, two texts that look
    // the same mislead nobody, and the short form stays.
    const bool hides_shortage = in_owned < in_needed && brief.owned == brief.needed;
    if (!in_is_exact && !hides_shortage) return brief;
    // Both amounts switch to the full form together, so the player can compare them digit by
    // digit.
    return {str_num(static_cast<int64_t>(in_owned)), str_num(static_cast<int64_t>(in_needed))};
}

const sprite* goods_mgr::get_pic_goods(goods_type in_type) const {
    return find_goods_picture(find_look(in_type));
}

const sprite* goods_mgr::get_pic_goods_stage(goods_type_etc in_type) const {
    return find_goods_picture(find_look(in_type));
}

// The two dungeon keys have no name key in the table and are named after the place they open, so
// they must be caught before the lookup.
std::string goods_mgr::str_goods(goods_type in_type) const {
    if (in_type == goods_type::KEY_PVP) return util_str::str_key(scene_index::PVP);
    if (in_type == goods_type::KEY_DUNGEON_MIMIC) return util_str::str_key(scene_index::DUNGEON_MIMIC);
    return lang_mgr::instance().get_text(find_look(in_type).name_key);
}

std::string goods_mgr::str_goods(goods_type_etc in_type) const {
    return lang_mgr::instance().get_text(find_look(in_type).name_key);
}

// Descriptions that contain changing parts are built here, and the rest come from the table. The
// random stone has a description key of its own and so takes the default path, unlike the three
// stones it can turn into.
std::string goods_mgr::str_desc(goods_type in_type) const {
    switch (in_type) {
        case goods_type::EQUIPMENT_HERO_LEVELUP_ATK:
            return str_desc_equipment_stone_levelup(gear_part::WEAPON, gear_part::GLOVE);
        case goods_type::EQUIPMENT_HERO_LEVELUP_DEF:
            return str_desc_equipment_stone_levelup(gear_part::ARMOR, gear_part::NECKLACE);
        case goods_type::EQUIPMENT_HERO_LEVELUP_HIT:
            return str_desc_equipment_stone_levelup(gear_part::HELMET, gear_part::RING);
        case goods_type::KEY_PVP:
            // The daily number comes from the same constant that the arena's manager declares, so
            // the description follows when that constant changes.
            return str_desc_key_dungeon(scene_index::PVP, ns_pvp::pvp_mgr::key_count_refresh);
        case goods_type::KEY_DUNGEON_MIMIC:
            return str_desc_key_dungeon(scene_index::DUNGEON_MIMIC,
                                        ns_dungeon_mimic::dungeon_mimic_mgr::key_count_refresh);
        default: return lang_mgr::instance().get_text(find_look(in_type).desc_key);
    }
}

std::string goods_mgr::str_desc(goods_type_etc in_type) const {
    return lang_mgr::instance().get_text(find_look(in_type).desc_key);
}

// Shortens an amount only when asked to, and only from 1000 up: 999 is written by str_num, and
// 1000 goes through BBNumber. Negative amounts are below the limit and are also written by
// str_num.
std::string goods_mgr::str_value(int64_t in_value, bool in_need_convert) {
    constexpr int64_t CONVERT_MIN = 1000;
    return in_need_convert && in_value >= CONVERT_MIN ? BBNumber(in_value).ToString() : str_num(in_value);
}

// Goods are passed on as a reward type with the enum's number as index. NONE is -1, which the next
// overload turns into an empty text, so a display without goods shows nothing.
std::string goods_mgr::str_value(goods_type in_type) const {
    return str_value(reward_type::GOODS, static_cast<int>(in_type));
}

std::string goods_mgr::str_value(reward_type in_type, int in_index) const {
    if (in_type == reward_type::NONE || in_index < 0) return {};
    // Infinity goods are read and written as BBNumber throughout, without passing through int64_t.
    // This has to be decided before get_value, which serves the other types.
    if (ns_reward::reward_mgr::is_infinity_goods(in_type, in_index))
        return get_value_infinity(in_type, in_index).ToString();
    return str_value(get_value(in_type, in_index), true);
}

// Unlike str_value, this writes the price of ordinary goods in full, so 1500 is not shortened.
// Only infinity goods use the short form.
std::string goods_mgr::str_cost(goods_type in_type, BBNumber in_value, bool in_is_add_name) const {
    const std::string amount =
        is_infinity_goods(in_type) ? in_value.ToString() : str_num(static_cast<int64_t>(in_value));
    if (!in_is_add_name) return amount;
    // Gold and rubies use a translated text with the amount as {0} and the name as {1}. All other
    // goods put the name first, as in "name x5".
    if (in_type == goods_type::GOLD || in_type == goods_type::RUBY)
        return format_text(lang_mgr::instance().get_text("GOODS_AMOUNT"), amount, str_goods(in_type));
    return format_text("{0} x{1}", str_goods(in_type), amount);
}

std::string goods_mgr::str_cost(reward_type in_type, int in_index, int64_t in_value,
                                bool in_is_new_line) const {
    // A cost of 0 is accepted and shown; only a negative one counts as no cost.
    if (in_type == reward_type::NONE || in_value < 0) return {};
    const std::string cost = ns_reward::reward_mgr::instance().str_reward(in_type, in_index, in_value);
    // Without a text for the reward, the owned and needed amounts would stand alone with nothing
    // to say what they count, so the whole result is empty.
    if (cost.empty()) return {};
    const auto owned = static_cast<int64_t>(get_value_infinity(in_type, in_index));
    return cost + (in_is_new_line ? "\n" : "") + str_owned_of_needed(owned, in_value);
}

// Puts what is needed before the owned and needed amounts, parted by a space. A negative value
// from get_value means there is nothing to count and gives an empty text.
std::string goods_mgr::str_goods(reward_type in_type, int in_index, int64_t in_need_value) const {
    if (get_value(in_type, in_index) < 0) return {};
    const auto owned = static_cast<int64_t>(get_value_infinity(in_type, in_index));
    return ns_reward::reward_mgr::instance().str_reward(in_type, in_index, in_need_value) + " " +
           str_owned_of_needed(owned, in_need_value);
}

// Goods take their language type from the look table, and soldiers and their pieces take it from
// the soldier's data row. The result is -1 for other reward types, for goods without a look and
// for a soldier index without a row.
int goods_mgr::get_lang_type(reward_type in_type, int in_index) const {
    switch (in_type) {
        // The index may be any number: one that matches no enumerator reaches the table's default
        // and gives -1.
        case reward_type::GOODS: return find_look(static_cast<goods_type>(in_index)).lang_type;
        case reward_type::GOODS_ETC: return find_look(static_cast<goods_type_etc>(in_index)).lang_type;
        case reward_type::SOLDIER:
        case reward_type::SOLDIER_PIECE: {
            const auto* row = ns_unit::soldier::soldier_mgr::instance().get_data(in_index);
            return row ? row->name_sub_type : -1;
        }
        default: return -1;
    }
}

}  // namespace ns_goods

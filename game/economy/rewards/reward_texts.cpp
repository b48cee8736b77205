// The names, descriptions and pictures of rewards.
#include "engine/base/format_text.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/core/text/util_string.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_reward {

using ns_goods::goods_mgr;
using ns_unit::soldier::soldier_mgr;
using goods_type = ns_goods::goods_enum::goods_type;
using goods_type_etc = ns_goods::goods_enum::goods_type_etc;

// The category name, used where an index has no name of its own. Several types share a text: goods
// of both kinds, and soldiers with their pieces and ad picks.
std::string reward_mgr::str_reward(type in_type) const {
    using wheel = ns_roulette::roulette_enum::type;
    const auto& lang = lang_mgr::instance();
    switch (in_type) {
        case type::GOODS:
        case type::GOODS_ETC: return lang.get_text("GOODS");
        case type::EQUIPMENT: return lang.get_text("EQUIPMENT");
        case type::SOLDIER:
        case type::SOLDIER_PIECE:
        case type::AD_PICK_SOLDIER: return lang.get_text("SOLDIER");
        case type::BACKPACK_CARD: return lang.get_text("BACKPACK_CARD");
        case type::PROFILE: return lang.get_text("PROFILE");
        case type::PROFILE_FRAME: return lang.get_text("FRAME");
        case type::SKIN: return lang.get_text("LUNA_SKIN");
        case type::AD_SHRINE_SELECT_REFRESH: return lang.get_text("REFRESH");
        case type::AD_PICK_JEWEL: return lang.get_text("JEWEL");
        case type::AD_ROULETTE_1: return ns_roulette::roulette_mgr::instance().str_name_brief(wheel::TYPE_1);
        case type::AD_ROULETTE_2: return ns_roulette::roulette_mgr::instance().str_name_brief(wheel::TYPE_2);
        case type::AD_OFFLINE_MODE: return lang.get_text("OFFLINE_REWARD");
        // The name is fixed to COIN here, whereas str_desc and get_pic read the index as a
        // goods_type_etc.
        case type::AD_INVEN_SHOP_COIN: return goods_mgr::instance().str_goods(goods_type_etc::COIN);
        case type::AD_STAGE_REST: return lang.get_text("REST");
        case type::AD_STAGE_FOOD_HELP: return goods_mgr::instance().str_goods(goods_type_etc::FOOD);
        default: return {};
    }
}

// Names one entry. The default branch drops the index, so a backpack card gets the plain category
// text.
std::string reward_mgr::str_reward(type in_type, int in_index) const {
    switch (in_type) {
        // The same index means different goods in these two cases: GOODS casts it to goods_type,
        // GOODS_ETC to goods_type_etc.
        case type::GOODS: return goods_mgr::instance().str_goods(static_cast<goods_type>(in_index));
        case type::GOODS_ETC: return goods_mgr::instance().str_goods(static_cast<goods_type_etc>(in_index));
        case type::EQUIPMENT: return ns_equipment::util_str::str_name(in_index);
        case type::SOLDIER: return soldier_mgr::instance().str_name(in_index);
        case type::SOLDIER_PIECE: return ns_unit::soldier::util_str::str_name_piece(in_index);
        case type::SKIN: return ns_skin::skin_mgr::instance().str_name(in_index);
        default: return str_reward(in_type);
    }
}

std::string reward_mgr::str_reward(type in_type, int in_index, BBNumber in_value) const {
    constexpr int64_t MINUTES_PER_HOUR = 60;
    const auto& lang = lang_mgr::instance();
    // Only the pick and offline cases use this integer; the goods case and the default pass on the
    // BBNumber itself.
    const auto amount = static_cast<int64_t>(in_value);
    switch (in_type) {
        case type::GOODS:
            return goods_mgr::instance().str_cost(static_cast<goods_type>(in_index), in_value, true);
        case type::AD_SHRINE_SELECT_REFRESH:
        case type::AD_ROULETTE_1:
        case type::AD_ROULETTE_2:
        case type::AD_STAGE_REST: return str_reward(in_type);
        case type::AD_PICK_SOLDIER:
        case type::AD_PICK_JEWEL:
            return format_text(lang.get_text("AD_PICK_COUNT"), str_reward(in_type), str_num(amount));
        case type::AD_OFFLINE_MODE:
            // The amount is in minutes and is shown as whole hours, at least 1: 150 gives 2, and
            // 30 gives 0, which is raised to 1.
            return format_text(lang.get_text("OFFLINE_MODE_AD_BONUS"),
                               str_num(std::max<int64_t>(amount / MINUTES_PER_HOUR, 1)));
        // This does not recurse, because str_reward_with_value calls the overload without an
        // amount.
        default: return str_reward_with_value({in_type, in_index, in_value});
    }
}

std::string reward_mgr::str_reward(const reward_data& in_reward, bool in_use_value) const {
    // An invalid reward yields an empty text here; the overloads that take separate values make no
    // such check.
    if (!in_reward.is_valid()) return {};
    return in_use_value ? str_reward(in_reward.type(), in_reward.index(), in_reward.value())
                        : str_reward(in_reward.type(), in_reward.index());
}

std::string reward_mgr::str_reward(const reward_data_list& in_rewards, int in_count,
                                   bool in_use_value) const {
    std::string lines;
    // Rebuilds each entry with the multiplied amount, so 5 pieces with in_count 3 read as 15. With
    // in_use_value false the lines hold names only.
    for (const reward_data& item : in_rewards.items())
        util_string::add_str(str_reward({item.type(), item.index(), item.value() * in_count}, in_use_value),
                             lines);
    return lines;
}

// The pattern is fixed in code; only the name part comes from lookups by type and index.
std::string reward_mgr::str_reward_with_value(const reward_data& in_reward) const {
    return format_text("{0} x{1}", str_reward(in_reward.type(), in_reward.index()),
                       str_num(static_cast<int64_t>(in_reward.value())));
}

// Soldier pieces, profiles and skins share one text per type, so the index matters only for goods
// and for the two ad rewards that read it as a goods_type_etc.
std::string reward_mgr::str_desc(type in_type, int in_index) const {
    const auto& lang = lang_mgr::instance();
    switch (in_type) {
        case type::GOODS: return goods_mgr::instance().str_desc(static_cast<goods_type>(in_index));
        case type::SOLDIER_PIECE: return lang.get_text("SOLDIER_PIECE_DESC");
        case type::PROFILE: return lang.get_text("PROFILE_HELP");
        case type::SKIN: return lang.get_text("SKIN_DESC");
        case type::GOODS_ETC:
        case type::AD_INVEN_SHOP_COIN:
        case type::AD_STAGE_FOOD_HELP:
            return goods_mgr::instance().str_desc(static_cast<goods_type_etc>(in_index));
        default: return {};
    }
}

std::string reward_mgr::str_value(type in_type, int in_index, BBNumber in_value) const {
    // The empty text passes on through str_value_using_mark, which then adds no mark.
    if (in_type == type::NONE || in_index < 0) return {};
    // Goods held as big numbers are printed from the BBNumber, since an int64_t might not hold
    // them; the others go through goods_mgr as integers.
    return is_infinity_goods(in_type, in_index) ? in_value.ToString()
                                                : goods_mgr::str_value(static_cast<int64_t>(in_value), true);
}

std::string reward_mgr::str_value(const reward_data& in_reward) const {
    return str_value(in_reward.type(), in_reward.index(), in_reward.value());
}

std::string reward_mgr::str_value_using_mark(std::string_view in_value) {
    // Without the test an empty value would show as a lone x.
    return in_value.empty() ? "" : format_text("x {0}", in_value);
}

// Writes type_index_value for each entry, joined by underscores, so two entries read
// type_index_value_type_index_value.
std::string reward_mgr::str_log_reward(const reward_data_list& in_rewards) {
    std::string log;
    for (const reward_data& item : in_rewards.items()) {
        // Invalid entries are skipped. The separator depends on whether log already holds text,
        // not on the position, so a skipped first entry leaves no leading underscore.
        if (item.is_valid())
            log += format_text("{0}{1}_{2}_{3}", log.empty() ? "" : "_", item.type(), item.index(),
                               item.str_value());
    }
    // A dash stands for a list with no valid entry, so the result is never empty.
    return log.empty() ? "-" : log;
}

bool reward_mgr::is_infinity_goods(type in_type, int in_index) {
    // The type is tested first because the index is a goods_type number only for GOODS; soldier 0
    // must not be read as goods 0.
    return in_type == type::GOODS && goods_mgr::is_infinity_goods(static_cast<goods_type>(in_index));
}

const sprite* reward_mgr::get_pic(type in_type, int in_index) const {
    switch (in_type) {
        case type::GOODS: return goods_mgr::instance().get_pic_goods(static_cast<goods_type>(in_index));
        case type::SOLDIER:
            return ns_unit::unit_mgr::get_pic(ns_unit::unit_enum::unit_type::SOLDIER, in_index);
        case type::SOLDIER_PIECE: return soldier_mgr::instance().get_pic_soul(in_index);
        case type::JEWEL: return ns_jewel::jewel_mgr::instance().get_pic_using_reward_index(in_index);
        case type::PROFILE: return ns_profile::profile_mgr::instance().get_pic(in_index);
        case type::PROFILE_FRAME: return ns_profile_frame::profile_frame_mgr::instance().get_pic(in_index);
        case type::SKIN: return ns_skin::skin_mgr::instance().get_pic_icon(in_index);
        case type::GOODS_ETC:
        // These two ad rewards carry a goods_type_etc in their index, so they borrow the picture
        // of those goods.
        case type::AD_INVEN_SHOP_COIN:
        case type::AD_STAGE_FOOD_HELP:
            return goods_mgr::instance().get_pic_goods_stage(static_cast<goods_type_etc>(in_index));
        case type::ADVENTURE_ITEM:
            return ns_maze_obj::adventure_item::adventure_item_mgr::instance().get_pic(in_index);
        case type::TRAP: return ns_maze_obj::trap::trap_mgr::instance().get_pic(in_index);
        // Types without a case, such as EQUIPMENT and BACKPACK_CARD, end here, so a caller must
        // accept null.
        default: return nullptr;
    }
}

const sprite* reward_mgr::get_pic(const reward_data& in_reward) const {
    return get_pic(in_reward.type(), in_reward.index());
}

}  // namespace ns_reward

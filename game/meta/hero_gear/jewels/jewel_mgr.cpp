#include "game/meta/hero_gear/jewels/jewel_mgr.h"

#include "engine/base/format_text.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_jewel {

static const sprite* find_tier_picture(std::string_view in_pattern, jewel_enum::tier in_tier) {
    if (in_tier == jewel_enum::tier::NONE) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON,
                                                      format_text(in_pattern, static_cast<int>(in_tier) + 1));
}

// A reward index holds the id in bits 0-13, the part in bits 14-17 and the tier in bits 18-24.
std::optional<jewel_info> jewel_mgr::make_jewel_info_using_reward_index(int in_reward_index) {
    if (in_reward_index < 0) return {};
    return jewel_info{in_reward_index & 0x3FFF,
                      static_cast<ns_equipment_hero::equipment_hero_enum::type>(in_reward_index >> 14 & 0xF),
                      static_cast<jewel_enum::tier>(in_reward_index >> 18 & 0x7F)};
}

std::string jewel_mgr::str_tier(jewel_enum::tier in_tier) const {
    return lang_mgr::instance().get_text(format_text("JEWEL_TIER_{0}", static_cast<int>(in_tier) + 1));
}

const sprite* jewel_mgr::get_pic(jewel_enum::tier in_tier) const {
    return find_tier_picture("jewel_{0}", in_tier);
}

const sprite* jewel_mgr::get_pic_sphere(jewel_enum::tier in_tier) const {
    return find_tier_picture("sphere_jewel_{0}", in_tier);
}

const sprite* jewel_mgr::get_pic_using_reward_index(int in_reward_index) const {
    const auto jewel = make_jewel_info_using_reward_index(in_reward_index);
    return jewel ? get_pic(jewel->tier) : nullptr;
}

}  // namespace ns_jewel

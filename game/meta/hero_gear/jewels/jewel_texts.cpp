// The texts, pictures and popups of jewel_mgr.
#include "engine/base/format_text.h"
#include "engine/scene/rectangle.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/triggers/util_ability_per_sec.h"
#include "game/battle/abilities/util_condition.h"
#include "game/core/text/markup.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_jewel {

namespace {

// Pictures are numbered from 1 and tiers from 0, so TIER_1 with "jewel_{0}" asks for "jewel_1".
const sprite* find_tier_picture(std::string_view in_pattern, jewel_tier in_tier) {
    if (!jewel_enum::is_tier(in_tier)) return nullptr;  // a damaged save
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON,
                                                      format_text(in_pattern, static_cast<int>(in_tier) + 1));
}

// How often a stacking ability has built up so far. The 0 for other abilities makes
// str_ability_with_condition leave the count out.
int get_stack(ability_index in_ability) {
    using enum ability_index;
    namespace stacks = ns_unit::util_ability_per_sec;
    // The counts are the player's, even when the jewel shown belongs to the opponent.
    constexpr auto TEAM = ns_team::team_enum::team_type::MY_TEAM;
    switch (in_ability) {
        case ATK_ADD_ALL_STACK_PER_SEC: return stacks::get_atk_add_all_per_sec_stack(TEAM);
        case ATK_ADD_ALL_PER_FLOOR_STACK: return stacks::get_floor_stack();
        case ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_2:
            return stacks::get_atk_add_all_after_enemy_kill_stack(TEAM);
        case ATK_SPEED_ADD_ALL_STACK_PER_SEC: return stacks::get_atk_speed_add_all_per_sec_stack(TEAM);
        default: return 0;
    }
}

}  // namespace

std::string jewel_mgr::str_tier(jewel_tier in_tier) {
    // Text keys count from 1 as the pictures do: TIER_3 has the number 2 and reads "JEWEL_TIER_3".
    return lang_mgr::instance().get_text(format_text("JEWEL_TIER_{0}", static_cast<int>(in_tier) + 1));
}

std::string jewel_mgr::str_title(gear_part in_part, jewel_tier in_tier) {
    if (in_part == gear_part::NONE || in_tier == jewel_tier::NONE) return {};
    // The language's own text is the pattern, with the part as its first argument and the tier as
    // its second, so a translation can arrange them as it needs.
    return format_text(lang_mgr::instance().get_text("JEWEL_TITLE"),
                       ns_equipment_hero::equipment_hero_mgr::str_equipment(in_part), str_tier(in_tier));
}

// Asks only for the ability, not for is_valid, so a jewel of a disabled kind still has its text.
// The result is empty when the table lacks the id or the tier.
std::string jewel_mgr::str_ability(const jewel_info& in_jewel) {
    const auto* ability = in_jewel.ability_stat_data();
    return ability ? ns_ability::util_str::str_ability(*ability) : std::string();
}

std::string jewel_mgr::str_ability_with_condition(const jewel_info& in_jewel) {
    const std::string plain = str_ability(in_jewel);
    // This also guards the dereference below: str_ability returns an empty text whenever the
    // ability is null.
    if (plain.empty()) return {};
    const auto& ability = *in_jewel.ability_stat_data();
    std::string text = ns_ability::util_condition::append_state(plain, ability);
    // A count of 0 is not shown, so an ability that can stack but has not yet done so reads like
    // one that cannot.
    if (const int stack = get_stack(ability.index); stack > 0)
        text += " " + str_bracket(format_text(lang_mgr::instance().get_text("JEWEL_STACK_COUNT"), stack));
    return text;
}

bool jewel_mgr::is_condition_not_ok(const jewel_info& in_jewel) {
    const auto* ability = in_jewel.ability_stat_data();
    // A jewel without an ability gives false, so false alone does not prove that a condition is
    // met.
    return ability && ns_ability::util_condition::is_not_ok(*ability);
}

const sprite* jewel_mgr::get_pic(jewel_tier in_tier) { return find_tier_picture("jewel_{0}", in_tier); }

const sprite* jewel_mgr::get_pic_sphere(jewel_tier in_tier) {
    return find_tier_picture("sphere_jewel_{0}", in_tier);
}

// Null for a negative index, and also for one whose tier bits name none of the six tiers, which
// find_tier_picture refuses.
const sprite* jewel_mgr::get_pic_using_reward_index(int in_reward_index) {
    const auto jewel = make_jewel_info_using_reward_index(in_reward_index);
    return jewel ? get_pic(jewel->tier) : nullptr;
}

// The name comes from the id alone, so all tiers and parts of a kind share it: id 205 asks for
// "emblem_205". The id is not checked against the table.
const sprite* jewel_mgr::get_pic_kind(int in_id) {
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::EQUIPMENT_HERO,
                                                      format_text("emblem_{0}", in_id));
}

bool jewel_mgr::show_overview(const jewel_info& in_jewel) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::JEWEL_OVERVIEW, {in_jewel});
}

bool jewel_mgr::show_overview_brief(const jewel_info& in_jewel, const ref<rectangle>& in_opener) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::JEWEL_OVERVIEW_BRIEF,
                                                {in_jewel, in_opener});
}

// The unpacked jewel has no inventory index and no team, so the popup is given a kind and not an
// owned jewel. There is no opener to pass either. A negative index shows nothing and returns
// false.
bool jewel_mgr::show_overview_brief_using_reward_index(int in_reward_index) {
    const auto jewel = make_jewel_info_using_reward_index(in_reward_index);
    return jewel && show_overview_brief(*jewel, {});
}

// Hands over no jewel, unlike the overviews; the result is the popup manager's own answer.
bool jewel_mgr::show_compose() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::JEWEL_COMPOSE);
}

}  // namespace ns_jewel

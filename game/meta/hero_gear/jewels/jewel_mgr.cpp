/*
 * Connects the jewel stores with the rest of the game. Changes arrive at dispatch_refresh, which
 * forgets the cached compose answer and raises the refresh, or only notes it while a batch is
 * open; the outermost batch_end then saves and raises it once. Rewards travel as a packed index
 * that the store unpacks again when it grants them. Socketed jewels of a preset feed both the
 * team's abilities and the gem score.
 */
#include "game/meta/hero_gear/jewels/jewel_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/team/util_buff_abstract.h"
#include "game/core/numbers/random.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/meta/hero_gear/jewels/util_compose.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"

CREATE_MANAGER(ns_jewel::jewel_mgr)

namespace ns_jewel {

namespace {

using ns_jewel_equip::jewel_equip_info_mgr;

// A reward index holds the id in bits 0-13, the part in bits 14-17 and the tier in bits 18-24.
constexpr int ID_BITS = 14, TYPE_BITS = 4, TIER_BITS = 7;
constexpr int TYPE_SHIFT = ID_BITS, TIER_SHIFT = ID_BITS + TYPE_BITS;
// The largest id that convert_id can give is 2699, for "Z99", well below the mask's 16383. All
// fields together take 25 bits, so a packed index is never negative and -1 stays free.
constexpr int ID_MASK = (1 << ID_BITS) - 1, TYPE_MASK = (1 << TYPE_BITS) - 1,
              TIER_MASK = (1 << TIER_BITS) - 1;

// Gives a team the abilities of the jewels in its current preset. The arena and the dungeons have no preset.
class jewel_global_buff : public lib_util_buff::util_buff_abstract {
  public:
    jewel_global_buff() : util_buff_abstract("global_buff_refresh_jewel", {part::JEWEL}) {}

  private:
    bool is_enable(scene_index, team_type) const override {
        return !ns_scene::scene_mgr::instance().is_current_scene_pvp();
    }

    void add_abilities(scene_index in_scene, team_type in_team, bool) override {
        // While the workshop is not enabled, even filled sockets give nothing.
        if (!game_info_mgr::instance().is_menu_enable(game_info_mgr::part_type::WORKSHOP, false)) return;
        const auto* sockets = jewel_equip_info_mgr::get_info_mgr(in_team);
        if (!sockets) return;
        for (const jewel_info& jewel : sockets->make_equipped_list(sockets->current_preset())) {
            // Null when the table lacks the jewel's id or its tier; that jewel is skipped.
            if (const auto* ability = jewel.ability_stat_data())
                ns_global_buff::global_buff_mgr::instance().add(in_scene, part::JEWEL, *ability, in_team);
        }
    }
};

}  // namespace

jewel_mgr::jewel_mgr() : util_global_buff_(std::make_unique<jewel_global_buff>()) {}
// Defined here because the header only declares util_buff_abstract, and unique_ptr needs the whole
// type to delete it.
jewel_mgr::~jewel_mgr() = default;

bool jewel_mgr::dispatch_refresh(int in_inventory_index) {
    // Dropped before the event, so a listener that asks about composing gets a fresh answer.
    set_compose_dirty();
    if (batch_depth_ == 0) return event_refresh.raise(in_inventory_index);
    did_reserve_refresh_ = true;
    return false;
}

bool jewel_mgr::batch_end() {
    // Only the outermost end goes on: from depth 2 the first call returns false at depth 1. An end
    // without a begin is ignored.
    if (batch_depth_ == 0 || --batch_depth_ > 0) return false;
    // The note is cleared before the event is raised, so a batch that a listener opens starts
    // without it.
    if (!std::exchange(did_reserve_refresh_, false)) return false;
    jewel_info_mgr_my::instance().save();
    return dispatch_refresh(-1);
}

bool jewel_mgr::is_compose_enable_any() {
    // An empty cache means not asked yet, which differs from a stored false.
    if (!is_compose_enable_cache_) is_compose_enable_cache_ = !util_compose::make_combine_list().empty();
    return *is_compose_enable_cache_;
}

int jewel_mgr::make_reward_index(int in_id, gear_part in_part, jewel_tier in_tier) {
    // Without this check the masks would hide the gap: tier NONE is -1 and would be packed as 127.
    if (in_id < 0 || in_part == gear_part::NONE || in_tier == jewel_tier::NONE) return -1;
    // Id 205 with part number 2 and TIER_3, also number 2, gives 205 + 2 * 16384 + 2 * 262144 =
    // 557261.
    return (in_id & ID_MASK) | (static_cast<int>(in_part) & TYPE_MASK) << TYPE_SHIFT |
           (static_cast<int>(in_tier) & TIER_MASK) << TIER_SHIFT;
}

// Only unpacks; whether the table has such a kind is left to is_valid, which add_item asks. Team
// and inventory index stay unset.
std::optional<jewel_info> jewel_mgr::make_jewel_info_using_reward_index(int in_reward_index) {
    if (in_reward_index < 0) return std::nullopt;
    return jewel_info{.id = in_reward_index & ID_MASK,
                      .type = static_cast<gear_part>(in_reward_index >> TYPE_SHIFT & TYPE_MASK),
                      .tier = static_cast<jewel_tier>(in_reward_index >> TIER_SHIFT & TIER_MASK)};
}

// The kind is drawn first, then one of its parts.
std::optional<ns_reward::reward_data> jewel_mgr::make_jewel_random(jewel_tier in_tier) {
    const jewel_data* kind = local_data::instance().get_random_data_using_tier(in_tier, gear_part::NONE);
    const int index = kind ? make_reward_index(kind->id(), kind->random_type(), in_tier) : -1;
    if (index < 0) return std::nullopt;
    return ns_reward::reward_data(ns_reward::reward_enum::type::JEWEL, index, 1);
}

std::optional<ns_reward::reward_data> jewel_mgr::take_jewel_box() {
    // The position is the tier, so the weights stand for TIER_1 to TIER_4 and the two highest
    // tiers have none.
    static const std::vector<float> PERCENT_BY_TIER = {80, 18, 1.9f, 0.1f};
    const auto jewel = make_jewel_random(static_cast<jewel_tier>(select_random_index(PERCENT_BY_TIER, 0)));
    // A full store also ends here, so a returned jewel has really been added.
    if (!jewel || !jewel_info_mgr_my::instance().add_item_using_reward_index(jewel->index(), 1))
        return std::nullopt;
    return jewel;
}

int jewel_mgr::calc_gem_tier_score(jewel_tier in_tier) {
    // Each tier is worth twice the one below: 1 for TIER_1, 8 for TIER_4, 32 for TIER_6. The check
    // also keeps NONE from shifting by -1.
    return jewel_enum::is_tier(in_tier) ? 1 << static_cast<int>(in_tier) : 0;
}

int jewel_mgr::calc_gem_score(team_type in_team, int in_preset) {
    const auto* sockets = jewel_equip_info_mgr::get_info_mgr(in_team);
    if (!sockets) return 0;
    int score = 0;
    for (const jewel_info& jewel : sockets->make_equipped_list(in_preset)) {
        // Two jewels of TIER_3 and one of TIER_1 make 4 + 4 + 1 = 9; a jewel that the table no
        // longer allows adds nothing.
        if (jewel.is_valid()) score += calc_gem_tier_score(jewel.tier);
    }
    return score;
}

int jewel_mgr::calc_gem_score(team_type in_team) {
    const auto* sockets = jewel_equip_info_mgr::get_info_mgr(in_team);
    return sockets ? calc_gem_score(in_team, sockets->current_preset()) : 0;
}

}  // namespace ns_jewel

/*
 * Sells random talents for crystals and turns owned copies into stars and team-wide abilities.
 * do_pick draws a talent, pays and grants through ns_goods::buy, then refreshes the buffs, shows
 * the result and saves. The copies and the number of picks live in talent_info_mgr, and both the
 * price and the talents still open to a draw are worked out from them each time. The buff object
 * reads the same stores when it adds abilities.
 */
#include "game/meta/collections/talents/talent_mgr.h"

#include <algorithm>

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/team/util_buff_abstract.h"
#include "game/core/numbers/random.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/payment.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_talent::talent_mgr)

namespace ns_talent {

namespace {

// Totals of copies, indexed by star. Going from three stars to four therefore takes 10 - 6 = 4
// more copies, not 10.
constexpr int COPIES_BY_STAR[] = {0, 1, 3, 6, 10, 15};
// Matched to the tiers by position, starting with TIER_1, so the order has to follow the enum.
constexpr float PICK_TIER_PROB_LIST[] = {60, 25, 12, 3};
constexpr std::string_view PICK_REASON = "talent_pick";

class talent_global_buff : public lib_util_buff::util_buff_abstract {
  public:
    talent_global_buff() : util_buff_abstract("global_buff_refresh_talent", {part::TALENT}) {}

  private:
    bool is_enable(scene_index, team_type) const override {
        return !ns_scene::scene_mgr::instance().is_current_scene_pvp();
    }
    void add_abilities(scene_index in_scene, team_type in_team, bool) override {
        const auto* store = talent_info_mgr::get_info_mgr(in_team);
        if (!store) return;
        for (const auto& [id, talent] : store->items()) {
            // A talent without a valid row yields no ability and is passed over; the others are
            // still added.
            if (const auto ability = talent.ability_stat_data())
                ns_global_buff::global_buff_mgr::instance().add(in_scene, part::TALENT, *ability, in_team);
        }
    }
};

// Talents that the player doesn't own stay in the list, because is_star_max is false for them.
std::vector<const talent_data*> rows_below_maximum() {
    auto rows = local_data::instance().valid_rows();
    std::erase_if(rows, [](const talent_data* in_row) {
        return talent_info_mgr_my::instance().is_star_max(in_row->id);
    });
    return rows;
}

}  // namespace

// Climbs while the next threshold is met: 7 copies pass 1, 3 and 6 but not 10, which makes three
// stars. The bound on star is tested first, so the lookup at star + 1 stays inside the array.
int util_star::calc_star(int in_count) {
    int star = 0;
    while (star < talent_enum::STAR_MAX_DEFAULT && in_count >= COPIES_BY_STAR[star + 1]) ++star;
    return star;
}

int util_star::calc_need_star(int in_star) {
    return in_star >= 1 && in_star <= talent_enum::STAR_MAX_DEFAULT ? COPIES_BY_STAR[in_star] : 0;
}

std::optional<level_data> util_star::make_star_data(int in_count, int in_star_max) {
    if (in_count < 0 || in_star_max < 1 || in_star_max > talent_enum::STAR_MAX_DEFAULT) return std::nullopt;
    const int star = std::min(calc_star(in_count), in_star_max);
    // With 7 copies and a maximum of 5, the star is 3 and the gauge runs from 6 to 10 and stands
    // at 7. At the maximum next_star stays on the current star: 20 copies with a maximum of 3 give
    // a gauge from 3 to 6 that stands at 6, hence full.
    const int next_star = std::min(star + 1, in_star_max);
    return level_data{.lv = star,
                      .lv_max = in_star_max,
                      .next_exp = calc_need_star(next_star),
                      .start_exp = calc_need_star(next_star - 1),
                      .current_exp = std::min(in_count, calc_need_star(next_star))};
}

bool util_star::is_star_max_all() { return rows_below_maximum().empty(); }

talent_mgr::talent_mgr() : util_global_buff_(std::make_unique<talent_global_buff>()) {}
// Defined here because the header only forward-declares util_buff_abstract, and destroying the
// unique_ptr needs the complete type.
talent_mgr::~talent_mgr() = default;

std::optional<ns_reward::reward_data> talent_mgr::calc_pick_cost(int in_count) const {
    if (in_count <= 0) return std::nullopt;
    const int64_t picks_made = talent_info_mgr_my::instance().pick_count();
    int64_t crystals = 0;
    // Each pick costs one step more than the one before it. After 4 picks, the next two cost 34 +
    // 35 = 69.
    for (int pick = 1; pick <= in_count; ++pick)
        crystals += COST_BASE + COST_INCREASE_PER_PICK * (picks_made + pick);
    return ns_reward::reward_data(ns_goods::goods_enum::goods_type::TALENT_CRYSTAL, crystals);
}

const talent_data* talent_mgr::make_pick_item() const {
    auto rows = rows_below_maximum();
    std::vector<float> weights;
    // A tier with nothing left to draw keeps its place with weight 0, so that the drawn index is
    // still the tier's number. If only TIER_1 and TIER_3 have talents left, the weights are 60, 0,
    // 12, 0.
    for (int tier = 0; float weight : PICK_TIER_PROB_LIST) {
        const bool has_talent =
            std::ranges::count(rows, static_cast<talent_enum::tier>(tier++), &talent_data::tier) > 0;
        weights.push_back(has_talent ? weight : 0);
    }
    const int tier = select_random_index(weights);
    std::erase_if(rows, [=](const talent_data* in_row) { return static_cast<int>(in_row->tier) != tier; });
    return random_element(rows);
}

// The draw comes before the payment, so that one which yields nothing is free.
bool talent_mgr::do_pick() {
    if (util_star::is_star_max_all()) return ns_notice::refuse("MAX_LV_DESC");
    const talent_data* drawn = make_pick_item();
    if (!drawn) return ns_notice::refuse();

    auto& store = talent_info_mgr_my::instance();
    // Read before the purchase, so that the popup gets the count from before the new copy.
    const int count_prev = store.get_count(drawn->id);
    const ns_reward::reward_data copy(ns_reward::reward_enum::type::TALENT, drawn->id, 1);
    ns_reward::reward_data_list given;
    // Passed to buy as a callback. It raises the pick count, which makes the following pick
    // dearer, and reports the star total as it stands when the callback runs.
    const auto record_pick = [&] {
        store.set_pick_count(store.pick_count() + 1);
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::TALENT_GACHA, 1);
        ns_achievement::achievement_info_mgr::instance().set_value(
            ns_achievement::achievement_enum::condition::TALENT_STAR_TOTAL, store.get_star_total(), true);
    };
    // The cost is an argument, so it is computed before buy starts and rests on the pick count
    // before record_pick raises it. Dereferencing it needs no check, because the default count of
    // 1 always yields a cost.
    const auto bought = ns_goods::buy(*calc_pick_cost(), ns_reward::reward_data_list({&copy, 1}), PICK_REASON,
                                      given, record_pick);
    if (bought == ns_goods::buy_result::NOT_PAID) return false;
    if (bought == ns_goods::buy_result::NOT_GRANTED) return ns_notice::refuse();

    // The buff object reads its abilities from the stored copies, so the refresh has to follow the
    // purchase.
    ns_global_buff::global_buff_mgr::instance().refresh(ns_global_buff::global_buff_enum::main_type::TALENT);
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::TALENT_PICK_RESULT, {copy, count_prev});
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    return true;
}

// The score is the plain sum of stars, whatever the tiers: talents with 3, 2 and 1 stars score 6.
// A team without a store scores 0.
int talent_mgr::calc_talent_score(ns_team::team_enum::team_type in_team) const {
    const auto* store = talent_info_mgr::get_info_mgr(in_team);
    return store ? store->get_star_total() : 0;
}

const sprite* talent_mgr::get_pic(int in_id) const {
    if (in_id < 0) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::TALENT,
                                                      std::to_string(in_id));
}

bool talent_mgr::show_detail(int in_id) {
    if (!talent_info_mgr_my::instance().get_item(in_id)) return ns_notice::refuse("TALENT_NOT_DRAWN");
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::TALENT_DETAIL, {in_id});
}

}  // namespace ns_talent

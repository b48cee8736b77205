#pragma once
#include <memory>
#include <optional>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"

class rectangle;
struct sprite;
namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_jewel {

// What the rest of the game needs of jewels: change events, rewards and boxes, the gem score, texts, pictures
// and popups. The last three are in jewel_texts.cpp.
class jewel_mgr : public manager<jewel_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;

    jewel_mgr();
    ~jewel_mgr() override;

    event<int> event_refresh;  // the inventory index that was added or removed; -1 for several, or a lock
    folded_event<> event_compose_succ;
    event<const jewel_info&> event_replace_select;  // the socketed jewel that the player wants to replace

    // ---- changes. Screens rebuild whole lists on a refresh, so a batch folds all of its refreshes into one.
    bool dispatch_refresh(int in_inventory_index);
    void batch_begin() { ++batch_depth_; }
    bool batch_end();  // saves the jewels if they changed; true when it raised the refresh
    bool is_in_batch() const { return batch_depth_ > 0; }

    bool is_compose_enable_any();  // cached: red dots ask after every change
    void set_compose_dirty() { is_compose_enable_cache_.reset(); }

    // ---- rewards. Their index packs id, part and tier; -1 stands for an incomplete jewel.
    static int make_reward_index(int in_id, gear_part in_part, jewel_tier in_tier);
    static std::optional<jewel_info> make_jewel_info_using_reward_index(int in_reward_index);
    static std::optional<ns_reward::reward_data> make_jewel_random(jewel_tier in_tier);  // not granted yet
    static std::optional<ns_reward::reward_data> take_jewel_box();  // grants the jewel that it returns

    // ---- what socketed jewels are worth
    static int calc_gem_tier_score(jewel_tier in_tier);
    static int calc_gem_score(team_type in_team, int in_preset);
    static int calc_gem_score(team_type in_team);  // with its current preset
    lib_util_buff::util_buff_abstract* util_global_buff() { return util_global_buff_.get(); }

    // ---- texts and pictures; empty or null for an unknown jewel
    static std::string str_tier(jewel_tier in_tier);
    static std::string str_title(gear_part in_part, jewel_tier in_tier);
    static std::string str_ability(const jewel_info& in_jewel);
    // Adds whether the player's team meets the ability's condition, and how often it stacks now.
    static std::string str_ability_with_condition(const jewel_info& in_jewel);
    static bool is_condition_not_ok(const jewel_info& in_jewel);  // it has a condition that is not met
    static const sprite* get_pic(jewel_tier in_tier);
    static const sprite* get_pic_sphere(jewel_tier in_tier);
    static const sprite* get_pic_using_reward_index(int in_reward_index);
    static const sprite* get_pic_kind(int in_id);  // the emblem of its ability

    // ---- popups
    static bool show_overview(const jewel_info& in_jewel);
    static bool show_overview_brief(const jewel_info& in_jewel, const ref<rectangle>& in_opener);
    static bool show_overview_brief_using_reward_index(int in_reward_index);
    static bool show_compose();

  private:
    std::unique_ptr<lib_util_buff::util_buff_abstract> util_global_buff_;
    std::optional<bool> is_compose_enable_cache_;
    int batch_depth_ = 0;
    bool did_reserve_refresh_ = false;
};

}  // namespace ns_jewel

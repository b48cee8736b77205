#pragma once
#include <vector>

#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_reward {
class reward_data_list;
}
namespace ns_stage {
struct stage_data;
struct stage_data_maze;
}  // namespace ns_stage

namespace ns_dungeon_vell {

struct dungeon_vell_data_result;

// The floor tower's floors, entry, rewards and popups. The state is in dungeon_vell_info_mgr; util_result
// books tries and sweeps, and util_recover brings used soldiers back. See docs/dungeons.md.
class dungeon_vell_mgr : public manager<dungeon_vell_mgr> {
  public:
    static constexpr auto SCENE_INDEX = ns_scene::scene_enum::index::DUNGEON_VELL;

    folded_event<> event_floor_refresh;       // a new season began
    folded_event<> event_recover_refresh;     // the used soldiers or the recovery on offer changed
    folded_event<> event_enter_game;          // the player confirmed a try
    folded_event<> event_shop_gauge_refresh;  // the shop level changed

    bool check_unlock(bool in_need_notice) const;

    // ---- the main stage that a floor takes its monster from; -1, null or false below floor 1
    int get_reference_stage(int in_floor) const;
    const ns_stage::stage_data* get_stage_data(int in_floor) const;
    const ns_stage::stage_data_maze* get_maze_data(int in_floor) const;
    bool is_boss_floor(int in_floor) const;
    bool is_chapter_boss_floor(int in_floor) const;

    // ---- rewards of a floor; 0 or empty below floor 1
    static int calc_essence(int in_floor);
    static int calc_coin_floor_clear(int in_floor);
    static ns_reward::reward_data_list make_reward(int in_floor);

    // ---- a try
    bool is_play_enable(int in_floor, bool in_need_notice) const;
    void begin_season();  // once, before a try or a look into the backpack: empties it, and gives coins
    bool enter_game(int in_floor);  // also false when no scene listens
    bool is_trying() const;         // from there until the tower's lobby is back
    std::vector<int> make_party_soldier_list() const;
    bool is_soldier_enable(int in_soldier_index) const;  // false once it has fought, until a recovery
    bool do_party_equip_auto() const;                    // leaves used soldiers out

    // ---- the monster of the current battle, for the result; not saved
    void set_monster_hp_battle_start(BBNumber in_hp, BBNumber in_hp_max);
    float monster_hp_ratio_battle_start() const { return monster_hp_ratio_battle_start_; }  // -1 before any
    float calc_monster_hp_ratio(BBNumber in_hp_remain) const;                               // -1 before any

    bool show_lobby();
    bool show_enter();
    bool show_help();
    bool show_result(const dungeon_vell_data_result& in_result);

  private:
    bool is_trying_ = false;
    float monster_hp_ratio_battle_start_ = -1;
    BBNumber monster_hp_max_battle_;
};

}  // namespace ns_dungeon_vell

#pragma once
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/modes/maze_events/blessings/blessing_info.h"
#include "game/modes/maze_events/destiny/destiny_info.h"
#include "game/modes/maze_events/relics/adventure_item_info.h"
#include "game/modes/maze_events/shrines/shrine_info.h"
#include "game/modes/maze_events/traps/trap_info.h"
#include "game/modes/stage/maze/maze_info.h"
#include "game/modes/stage/stage_data.h"
#include "game/save/saved.h"

namespace ns_stage {

// What a run has collected, each list in the order of arrival.
struct run_items {
    std::vector<ns_maze_obj::adventure_item::adventure_item_info> adventure_item;
    std::vector<ns_maze_obj::trap::trap_info> trap;
    std::vector<ns_maze_obj::shrine::shrine_info> shrine;
    std::vector<ns_maze_obj::blessing::blessing_info> blessing;
    std::vector<ns_maze_obj::destiny::destiny_info> destiny;
};

// The floors of a run that get an event room, and the cards offered so far.
struct floor_list_set {
    std::vector<int> list_blessing;
    std::vector<int> list_destiny;
    std::vector<int> list_merchant;
    std::vector<int> id_list_used_destiny;
    std::vector<int> id_list_used_blessing;
};

// The record "stage": the player's progress through the stages, and everything needed to resume the run
// in progress. Setters save when the value changed. Code that changes the maze or one of its objects calls
// save().
class stage_info_mgr : public ns_save_data::saved_mgr<stage_info_mgr>,
                       public ns_shop_equipment::shop_run_store {
  public:
    using adventure_item_info = ns_maze_obj::adventure_item::adventure_item_info;

    struct saved_data {
        int last_stage = -1;
        int current_stage = -1;
        int current_floor = -1;
        row_col_data current_pos_maze;
        std::unique_ptr<ns_maze::maze_info> maze_info;
        ns_shop_equipment::shop_run_data shop;
        int food = 0;
        bool did_use_food_help = false;
        int use_count_ability_refresh_free = -1;
        int use_count_ability_refresh_ad = -1;
        int use_count_rest = -1;
        bool did_watch_shop_ad = false;
        run_items items;
        floor_list_set floor_lists;
        std::vector<int> id_list_first_entry_slot_done;

        void fields(archive& a);
    };

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);  // a broken maze or position drops the run

    // ---- progress
    int last_stage() const { return data_.last_stage; }  // the first stage not yet cleared
    void set_last_stage(int in_stage);                   // only rises; unlocks what the new stage opens
    bool did_clear(int in_stage) const { return in_stage >= 1 && in_stage < last_stage(); }

    // ---- the run; -1 and null without one
    bool has_stage_active() const;
    int current_stage() const { return data_.current_stage; }
    void set_current_stage(int in_stage);
    int current_floor() const { return data_.current_floor; }
    int current_chapter() const;
    const stage_data* current_data() const;
    const stage_data_maze* current_maze_data() const;
    ns_maze::maze_info* maze_info() const { return data_.maze_info.get(); }
    void enter_floor(int in_floor, std::unique_ptr<ns_maze::maze_info> in_maze);  // at the maze's entrance
    void do_exit();                                                               // ends the run

    int food() const { return data_.food; }
    void set_food(int in_food);                                         // never below 0
    bool did_use_food_help() const { return data_.did_use_food_help; }  // on this floor
    void set_did_use_food_help(bool in_did) { change(data_.did_use_food_help, in_did); }
    bool did_watch_shop_ad() const { return data_.did_watch_shop_ad; }
    void set_did_watch_shop_ad(bool in_did) { change(data_.did_watch_shop_ad, in_did); }
    int use_count_rest() const { return data_.use_count_rest; }
    void set_use_count_rest(int in_count) { change(data_.use_count_rest, in_count); }

    // Re-rolls of a shrine's offers: one free and one for an ad per run.
    int use_count_ability_refresh_free() const { return data_.use_count_ability_refresh_free; }
    void set_use_count_ability_refresh_free(int in_count) {
        change(data_.use_count_ability_refresh_free, in_count);
    }
    int use_count_ability_refresh_ad() const { return data_.use_count_ability_refresh_ad; }
    void set_use_count_ability_refresh_ad(int in_count) {
        change(data_.use_count_ability_refresh_ad, in_count);
    }
    bool is_use_enable_ability_refresh_free() const { return use_count_ability_refresh_free() < 1; }
    bool is_use_enable_ability_refresh_ad() const { return use_count_ability_refresh_ad() < 1; }

    // ---- the shop; coins, offers and refreshes are in shop_run_store
    int calc_shop_refresh_count_free() const override;
    void save_shop() override { save(); }
    bool did_first_entry_slot(int in_row) const;  // fixed offers already shown; kept across runs
    bool add_first_entry_slot_done(int in_row);
    bool reset_first_entry_slot_done();

    // ---- the party's position
    row_col_data current_pos_maze() const { return data_.current_pos_maze; }
    bool set_pos_maze(row_col_data in_pos);  // also marks the cell as visited
    bool is_move_maze_enable(game_enum::dir in_dir) const;
    ns_maze::maze_obj_info* current_pos_maze_obj() const;  // null on an empty cell
    ns_maze::maze_enum::maze_obj_type current_pos_maze_obj_type() const;
    bool is_current_pos_move_enable() const;
    bool is_current_pos_battle_enable() const;
    bool is_current_pos_enter() const;
    bool is_current_pos_exit() const;
    int floor_boss() const;
    bool is_current_floor_boss() const;
    bool is_current_floor_chapter_boss() const;
    bool is_current_pos_next_floor_enable() const;
    int count_unexplored_maze_obj() const;
    // These are false outside the stage-run scene.
    bool is_current_pos_action_enable() const;
    bool is_current_pos_boss() const;
    bool is_current_pos_chapter_boss() const;  // and only until that stage is first cleared
    bool is_current_pos_exit_reward_enable() const;
    bool is_next_floor_enable_anywhere() const;

    // ---- run items. An add either uses the ability at once or stores the item; false when it did neither.
    const auto& items_trap() const { return data_.items.trap; }
    const auto& items_shrine() const { return data_.items.shrine; }
    const auto& items_blessing() const { return data_.items.blessing; }
    const auto& items_destiny() const { return data_.items.destiny; }
    auto& items_adventure_item() { return data_.items.adventure_item; }  // save() after changing a stack
    bool add_item_shrine(int in_id);
    bool add_item_blessing(int in_id, int in_select_index);
    bool add_item_destiny(int in_id, bool in_is_succ);
    bool add_item_trap(int in_id);
    void sub_trap_turn();  // one move passed; removes the traps that ran out
    void reset_items_buff() { data_.items = {}; }

    // A held relic is addressed by its slot, the position in items_adventure_item().
    bool add_item_adventure_item(int in_id);
    bool replace_item_adventure_item(int in_slot, int in_new_id);  // the new one goes to the end
    bool remove_item_adventure_item(int in_slot);
    const adventure_item_info* get_item_adventure_item(int in_id) const;
    int count_adventure_item() const { return static_cast<int>(data_.items.adventure_item.size()); }
    int calc_count_adventure_item(int in_id) const;
    bool is_adventure_item_slot_full() const;

    // ---- event rooms
    const floor_list_set& floor_lists() const { return data_.floor_lists; }
    void set_floor_lists(floor_list_set in_lists);
    bool is_exist_floor_blessing(int in_floor) const;
    bool is_exist_floor_destiny(int in_floor) const;
    bool is_exist_floor_merchant(int in_floor) const;
    bool add_id_used_destiny(int in_id);
    bool add_id_used_blessing(int in_id);
    bool is_used_destiny(int in_id) const;
    bool is_used_blessing(int in_id) const;

  private:
    template <class T>
    void change(T& inout_field, T in_value) {
        if (inout_field == in_value) return;
        inout_field = in_value;
        save();
    }
    const ns_shop_equipment::shop_run_data& shop_data() const override { return data_.shop; }
    void refresh_chapter_current() const;
    void drop_broken_run();
    ns_maze::maze_obj_info_exit* current_pos_exit() const;

    saved_data data_;
};

}  // namespace ns_stage

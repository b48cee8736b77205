#pragma once
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/core/time/day_enum.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_enum.h"
#include "game/modes/stage/maze/maze_info.h"
#include "game/save/saved.h"

namespace ns_dungeon_mimic {

// The mimic dungeon's saved record, and the run in progress. The run lives in memory only, so a killed game
// drops it.
class dungeon_mimic_info_mgr : public ns_save_data::saved_mgr<dungeon_mimic_info_mgr>,
                               public ns_shop_equipment::shop_run_store {
  public:
    struct saved_data {
        bool is_new = true;
        int stage = dungeon_mimic_enum::STAGE_MIN;
        int boss_mimic_pity_count = 0;
        int stage_cleared = 0;

        void fields(archive& a);
    };

    void init() override;
    saved_data make_save_data() const;
    bool load_from_save_data(saved_data in_data);

    // ---- progress
    bool is_new() const;  // never while the dungeon is locked
    void set_is_new(bool in_is);
    int stage() const { return data_.stage; }  // the floor to play next; one above the top when all are done
    void set_stage(int in_stage);              // only rises
    int stage_cleared() const { return data_.stage_cleared; }
    void set_stage_cleared(int in_stage);  // only rises
    static int stage_max();                // -1 without a stage table
    int stage_using_max() const { return std::min(stage(), stage_max()); }
    bool is_stage_max() const { return stage() > stage_max(); }
    int stage_for_sweep() const { return std::max(stage() - 1, stage_cleared()); }
    int boss_mimic_pity_count() const { return data_.boss_mimic_pity_count; }  // runs since the last one
    void set_boss_mimic_pity_count(int in_count);

    // ---- the run. ns_maze::maze_common_mgr has further queries on the current cell.
    void start_run(std::unique_ptr<ns_maze::maze_info> in_maze);  // at the entrance, with a fresh shop
    void end_run() { run_ = {}; }
    ns_maze::maze_info* maze_info() const { return run_.maze.get(); }  // null without a run
    ns_day::day_enum::day day() const { return run_.day; }             // the server's, when the run began
    row_col_data current_pos_maze() const { return run_.pos; }
    bool set_pos_maze(row_col_data in_pos);  // also marks the cell as visited
    ns_maze::maze_obj_info* current_pos_maze_obj() const;
    ns_maze::maze_obj_info_exit* current_pos_exit() const;  // null below the top cell
    bool is_current_pos_battle_enable() const;
    bool is_current_pos_boss() const { return current_pos_exit(); }
    bool is_current_pos_exit_reward_enable() const;  // the top cell, before its roll
    bool is_current_pos_next_floor_enable() const;   // the top cell is done, and so is the run

    const take_counts& take_count() const { return run_.taken; }
    void add_take_count(int take_counts::* in_kind);
    void set_boss_misses(int in_misses) { run_.taken.boss_misses = in_misses; }

    void save_shop() override {}

  private:
    struct run_data {
        std::unique_ptr<ns_maze::maze_info> maze;
        ns_day::day_enum::day day = ns_day::day_enum::day::NONE;
        row_col_data pos;
        ns_shop_equipment::shop_run_data shop;
        take_counts taken;
    };

    const ns_shop_equipment::shop_run_data& shop_data() const override { return run_.shop; }

    saved_data data_;
    run_data run_;
};

}  // namespace ns_dungeon_mimic

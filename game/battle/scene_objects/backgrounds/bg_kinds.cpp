// The kinds of background, which differ in how they choose their current item. Only templates name them.
#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_base.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/figures/unit_tuto.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

using ns_maze::maze_common_mgr;

namespace ns_bg {

namespace {

using bg_item_list = std::vector<ref<bg_item>>;

bg_item* get_item_cyclic(const bg_item_list& in_list, int in_number) {
    return in_list.empty() || in_number < 0 ? nullptr : in_list[in_number % in_list.size()].get();
}

}  // namespace

// Follows the party through a maze: the current item plays each step, and the next cell's item takes over.
class bg_maze : public bg_base {
  public:
    void listen() override {
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_maze_move_ani, &bg_maze::onMazeMoveAni);
        on(maze.event_mimic_show, &bg_maze::init_internal);
        on(game_event_mgr::instance().event_game_start, &bg_maze::init_internal);
        for (const auto& each : items_all()) {
            on(each->event_map_change, &bg_maze::onMapChange);
            on(each->event_ani_move_end, &bg_maze::onAniMoveEnd);
        }
    }

  protected:
    // For the party's cell, whose number is never that of its neighbours.
    virtual bg_item* find_item(int in_number) const = 0;

    void init_internal() override {
        // Outside a maze, as in a story scene, the first item stands in.
        if (!refresh_item(true) && !item_current()) show_item(get_item_cyclic(items_all(), 0), true);
    }

  private:
    bg_item* find_item_here() const {
        const row_col_data cell = maze_common_mgr::instance().current_pos_maze();
        return cell.is_valid() ? find_item(cell.row + cell.col) : nullptr;
    }

    bool refresh_item(bool in_is_hide_others) {
        const auto& maze = maze_common_mgr::instance();
        bg_item* item = find_item_here();
        if (item) item->set_way_ahead(maze.is_move_maze_enable(game_enum::dir::UP));
        return show_item(item, in_is_hide_others);
    }

    void onMazeMoveAni(game_enum::dir in_dir) {
        const bg_item* next = find_item_here();  // the party is there already
        if (next && next->sprite_back()) renderer::load_ahead(*next->sprite_back());
        if (item_current())
            item_current()->ani_move(in_dir);
        else
            onMapChange();
    }

    void onMapChange() {
        const bg_item* left = item_current();
        // A step that follows quickly may find the room before still fading out.
        for (const auto& each : items_all()) {
            if (each != left) each->body().set_active(false);
        }
        refresh_item(false);
        ns_maze::maze_mgr::instance().event_maze_move_succ.raise();
    }

    void onAniMoveEnd(bg_item& in_item) {
        if (&in_item == item_current())
            in_item.ani_appear();
        else
            in_item.body().set_active(false);
    }
};

// The stage run. Each list has a room for every painting, in the same order, so that neighbouring cells
// differ whatever they hold.
class bg_total : public bg_maze {
  public:
    void bind(binder& b) override {
        b.parts("item_open", items_open_);
        b.parts("item_block", items_block_);
        b.parts("item_stair", items_stair_);
        b.parts("item_chest", items_chest_);
        b.parts("item_blessing", items_blessing_);
        b.optional_part("item_boss", item_boss_);
        b.parts("item_boss_before", items_boss_before_);
    }

  protected:
    bg_item* find_item(int in_number) const override {
        if (maze_common_mgr::instance().is_current_pos_chapter_boss()) return item_boss_.get();
        return get_item_cyclic(find_items(), in_number);
    }

  private:
    const bg_item_list& find_items() const {
        using obj_type = ns_maze::maze_enum::maze_obj_type;
        const auto& maze = maze_common_mgr::instance();
        if (maze.is_current_floor_chapter_boss()) return items_boss_before_;
        switch (maze.current_pos_maze_obj_type()) {
            case obj_type::CHEST:
            case obj_type::MIMIC: return items_chest_;
            case obj_type::BLESSING: return items_blessing_;
            case obj_type::EXIT: return items_stair_;
            default: return maze.is_move_maze_enable(game_enum::dir::UP) ? items_open_ : items_block_;
        }
    }

    bg_item_list items_open_, items_block_, items_stair_, items_chest_, items_blessing_, items_boss_before_;
    ref<bg_item> item_boss_;
};

// The mimic dungeon's corridor.
class bg_dungeon_mimic : public bg_maze {
  public:
    void bind(binder& b) override {
        b.parts("item_normal", items_normal_);
        b.part("item_boss", item_boss_);
    }

  protected:
    bg_item* find_item(int in_number) const override {
        if (maze_common_mgr::instance().is_current_pos_boss()) return item_boss_.get();
        return get_item_cyclic(items_normal_, in_number);
    }

  private:
    bg_item_list items_normal_;
    ref<bg_item> item_boss_;
};

// The floor tower: its lobby until the floor's battle is entered.
class bg_dungeon_vell : public bg_base {
  public:
    void bind(binder& b) override {
        b.parts("item_normal", items_normal_);
        b.part("item_special", item_special_);
        b.part("item_lobby", item_lobby_);
    }

    void listen() override {
        on(ns_dungeon_vell::dungeon_vell_mgr::instance().event_enter_game, &bg_dungeon_vell::onEnterGame);
    }

  protected:
    void init_internal() override { show_item(item_lobby_.get(), true); }

  private:
    void onEnterGame() {
        const auto& tower = ns_dungeon_vell::dungeon_vell_mgr::instance();
        const int floor = ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor();
        const bool is_special = tower.is_boss_floor(floor) || tower.is_chapter_boss_floor(floor);
        show_item(is_special ? item_special_.get() : get_item_cyclic(items_normal_, floor), true);
    }

    bg_item_list items_normal_;
    ref<bg_item> item_special_, item_lobby_;
};

// The arena, and any other background of a single item.
class bg_pvp : public bg_base {
  public:
    void bind(binder& b) override { b.part("item", item_); }

  protected:
    void init_internal() override { show_item(item_.get(), true); }

  private:
    ref<bg_item> item_;
};

// The intro scenes: a single item, and the hero, whom the tutorial fades in and out.
class bg_intro : public bg_pvp {
  public:
    void bind(binder& b) override {
        bg_pvp::bind(b);
        b.optional_part("hero", hero_);
    }

    void listen() override {
        on(ns_tutorial::tutorial_mgr::instance().event_state_change,
           [this](ns_tutorial::tutorial_enum::state in_state, const args& in_args) {
               if (hero_ && in_state == ns_tutorial::tutorial_enum::state::HERO_VISIBLE)
                   hero_->set_visible(convert_to_type(in_args, 0, false), false);
           });
    }

  protected:
    void init_internal() override {
        bg_pvp::init_internal();
        if (hero_) hero_->set_visible(false, true);
    }

  private:
    ref<ns_unit::hero::hero_tuto> hero_;
};

}  // namespace ns_bg

REGISTER_COMPONENT(ns_bg::bg_total);
REGISTER_COMPONENT(ns_bg::bg_dungeon_mimic);
REGISTER_COMPONENT(ns_bg::bg_dungeon_vell);
REGISTER_COMPONENT(ns_bg::bg_pvp);
REGISTER_COMPONENT(ns_bg::bg_intro);

// The arrows that move the party through a maze. Only the template battle/move_arrows names these classes.
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/screens/minimap/navigation_panel.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/effects/tween_mgr.h"
#include "game/ui/util_ui_mgr.h"

using ns_maze::maze_common_mgr;
using ns_tutorial::tutorial_enum;
using ns_tween_lib::tween_mgr::set_visible_with_fade;

namespace ns_scene_ingame {

// One arrow. On the first cell of the first run a guide points at it.
class command_move_item : public component {
  public:
    void bind(binder& b) override {
        b.value("dir", dir_);
        b.part("guide", quest_arrow_);
        b.action("onClick", &command_move_item::onClick);
    }

    game_enum::dir dir() const { return static_cast<game_enum::dir>(dir_); }

    // The guide is judged anew each time the arrow is shown, and left as it is when the arrow
    // fades out.
    void set_visible(bool in_is_visible, float in_fade_sec) {
        set_visible_with_fade(&body(), in_is_visible, in_fade_sec);
        if (in_is_visible) set_visible_obj(quest_arrow_, is_quest_arrow_enable());
    }

    void onClick() {
        // A refused click never reaches do_move_maze(), and a refused move sets no input lock, so
        // the player can try another arrow at once.
        if (!game_mgr::instance().btn_click(false) || !maze_common_mgr::instance().do_move_maze(dir()))
            return;
        util_ui_mgr::instance().set_input_lock(this, game_enum::INPUT_LOCK_DURATION);
    }

  private:
    // The last condition changes when the HINT_FOOD tutorial starts or ends, which is why
    // command_move_list refreshes its arrows on both.
    static bool is_quest_arrow_enable() {
        return ns_scene::scene_mgr::instance().is_current_scene_game() &&
               ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current() &&
               ns_stage::stage_info_mgr::instance().is_current_pos_enter() &&
               !ns_tutorial::tutorial_mgr::instance().is_playing({tutorial_enum::index::HINT_FOOD});
    }

    ref<node> quest_arrow_;
    int dir_ = -1;  // a game_enum::dir
};

// Comes and goes with the navigation. It shows the arrows that lead somewhere, while the party is free.
class command_move_list : public ns_maze::navigation_panel {
  public:
    void bind(binder& b) override { b.parts("arrow", items_); }

    void listen() override {
        // The base subscribes to its own events here; without this call the panel would lose them.
        navigation_panel::listen();
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_maze_refresh, [this] { refresh_items(FADE_SEC); });
        on(maze.event_maze_move_ask, &command_move_list::press);
        // Only becoming visible matters here, since the cell may have changed in the meantime.
        on(maze.event_navigation_visible, [this](bool in_is_visible) {
            if (in_is_visible) refresh_items(FADE_SEC);
        });
        auto& tutorials = ns_tutorial::tutorial_mgr::instance();
        on(tutorials.event_start, &command_move_list::onTutorial);
        on(tutorials.event_end, [this](tutorial_enum::index in_index, bool) { onTutorial(in_index); });
    }

    // No fade: the arrows are right from the moment the panel appears.
    void became_active() override { refresh_items(0); }

  private:
    void onTutorial(tutorial_enum::index in_index) {
        if (in_index == tutorial_enum::index::HINT_FOOD) refresh_items(FADE_SEC);
    }

    void refresh_items(float in_fade_sec) {
        // A refresh skipped here is made up for by became_active().
        if (!is_awake()) return;
        // While the party isn't FREE every arrow is hidden, even one whose direction is open.
        const bool is_free = ns_maze::maze_mgr::instance().party() == ns_maze::party_state::FREE;
        for (const auto& each : items_)
            each->set_visible(is_free && maze_common_mgr::instance().is_move_maze_enable(each->dir()),
                              in_fade_sec);
    }

    // Goes through the arrow's onClick(), so a move asked for by event passes the same checks and
    // sets the same input lock as a tap. An arrow that isn't awake ignores the request.
    void press(game_enum::dir in_dir) {
        for (const auto& each : items_) {
            if (each->dir() == in_dir && each->is_awake()) each->onClick();
        }
    }

    std::vector<ref<command_move_item>> items_;
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::command_move_item);
REGISTER_COMPONENT(ns_scene_ingame::command_move_list);

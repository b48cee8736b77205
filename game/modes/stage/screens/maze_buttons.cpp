// The maze HUD's stairs and campfire buttons. Only templates name them.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_maze_obj {

// Leads upstairs, once the stairs are open. In the room with the stairs the action button does so instead.
class btn_next_floor : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_next_floor::onClick); }
    void init() override { refresh(); }

    void listen() override {
        // refresh switches this button's own node off, so it has to keep hearing the events that
        // can switch it on again.
        listen_while_inactive();
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_maze_move_succ, &btn_next_floor::refresh);
        on(maze.event_obj_next_floor_refresh, &btn_next_floor::refresh);
        on(maze.event_navigation_visible, &btn_next_floor::refresh);
    }

  private:
    void refresh() {
        const auto& run = ns_stage::stage_info_mgr::instance();
        // All three must hold: navigation is visible, the next floor can be entered from anywhere,
        // and the party is not on the exit cell, where a second control for the same action would
        // appear.
        body().set_active(ns_maze::maze_mgr::instance().is_navigation_visible() &&
                          run.is_next_floor_enable_anywhere() && !run.is_current_pos_exit());
    }

    void onClick() {
        auto& maze = ns_maze::maze_common_mgr::instance();
        // Asked at the click, since the party may have become busy after the button was last
        // refreshed.
        if (maze.may_act()) maze.do_action_exit_after_battle();
    }
};
REGISTER_COMPONENT(ns_maze_obj::btn_next_floor);

// Shows together with the backpack button, while the run has a rest left. Part: "txt_left", as in "1/2".
class btn_rest : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_left", txt_left_);
        b.action("onClick", &btn_rest::onClick);
    }
    // Stays hidden until the first backpack button event says otherwise.
    void init() override { set_visible(false); }

    void listen() override {
        listen_while_inactive();
        on(ns_inventory::inventory_mgr::instance().event_btn_bag_visible, &btn_rest::set_visible);
    }

  private:
    // The label and the visibility are worked out only when that event arrives, so a rest just
    // used shows at the next one. With a maximum of 2 and one rest used, left is 1 and the text
    // "1/2"; after the second, left is 0 and the button stays hidden even if the event says
    // visible.
    void set_visible(bool in_is_visible) {
        constexpr int MOST = ns_stage::stage_enum::REST_COUNT_MAX;
        const int left = MOST - ns_stage::stage_info_mgr::instance().use_count_rest();
        set_text(txt_left_, format_text("{0}/{1}", left, MOST));
        body().set_active(in_is_visible && left > 0);
    }

    void onClick() {
        // The window check comes first and refuses silently. A cell that still has a battle gets
        // an error notice, and otherwise the click only opens the confirmation.
        if (!ns_maze::maze_common_mgr::instance().may_open_window()) return;
        if (ns_stage::stage_info_mgr::instance().is_current_pos_battle_enable())
            ns_notice::notice_mgr::instance().show_error_notice("REST_FAIL_BATTLE");
        else
            ns_stage::stage_mgr::instance().show_rest_confirm();
    }

    ref<label> txt_left_;
};
REGISTER_COMPONENT(ns_maze_obj::btn_rest);

}  // namespace ns_maze_obj

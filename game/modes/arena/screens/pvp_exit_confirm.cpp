// The ways out of a run. Only templates name these classes.
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/containers/args.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_pvp {

class btn_exit : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_exit::onClick); }

  private:
    // The button doesn't look at whether a battle is running; what opens is left to pvp_mgr.
    void onClick() { pvp_mgr::instance().show_exit_popup(); }
};

namespace exit_confirm {

// Between rounds: leave and keep the run, or end it.
class pvp_exit_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onExitClick", &pvp_exit_confirm::onExitClick);
        b.action("onGiveupClick", &pvp_exit_confirm::onGiveupClick);
    }
    // A click beside the popup must not count as an answer.
    void init() override { set_is_hide_when_click_dark_layer(false); }
    bool set_info(const args&) override { return true; }

  private:
    // Leaves without raising event_giveup, which is what sets it apart from ending the run.
    void onExitClick() {
        if (did_click()) return;
        hide();
        ns_battle::battle_mgr::instance().go_lobby();
    }

    void onGiveupClick() {
        if (did_click()) return;
        // The argument true means the whole run; pvp_exit_battle_confirm raises the same event
        // with false for the battle alone.
        game_event_mgr::instance().event_giveup.raise(true);
        hide();
    }
};

// In a battle, which it pauses: give up the battle, or the whole run.
class pvp_exit_battle_confirm : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.action("onGiveupBattleClick", &pvp_exit_battle_confirm::onGiveupBattleClick);
        b.action("onGiveupAllClick", &pvp_exit_battle_confirm::onGiveupAllClick);
    }
    void init() override { set_is_hide_when_click_dark_layer(false); }

    bool set_info(const args&) override {
        // Opening sets the pause and hide() ends it, so the two must stay a pair.
        game_info_mgr::instance().set_is_pause(true);
        return true;
    }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        // When the base refuses to hide, the popup stays open and so must the pause. Ending the
        // pause in this override covers the buttons and any other caller of hide().
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        game_info_mgr::instance().set_is_pause(false);
        return true;
    }

  private:
    void onGiveupBattleClick() { give_up(false); }
    void onGiveupAllClick() { give_up(true); }

    // Both buttons end here and differ only in the event's argument. The event is raised before
    // hide(), and so before the pause ends.
    void give_up(bool in_is_all) {
        if (did_click()) return;
        game_event_mgr::instance().event_giveup.raise(in_is_all);
        hide();
    }
};

}  // namespace exit_confirm

REGISTER_COMPONENT(ns_pvp::btn_exit);
REGISTER_COMPONENT(ns_pvp::exit_confirm::pvp_exit_confirm);
REGISTER_COMPONENT(ns_pvp::exit_confirm::pvp_exit_battle_confirm);

}  // namespace ns_pvp

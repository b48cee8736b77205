/*
 * Runs one tower try from loading to its booked result. The floor's monster is made first so that
 * it can stand behind the lobby; it is hidden while the player shops and builds a party, and shown
 * again when the battle is readied. Lobby and shop wait for the controller, while setup, enemy
 * making and MAKE_ETC move on by themselves. Both endings go through book_try, which passes on the
 * monster's remaining HP together with the soldiers used.
 */
#include "game/modes/dungeons/scenes/tower/states.h"

#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/modes/dungeons/scenes/controller_dungeon.h"
#include "game/modes/dungeons/scenes/dungeon_states.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_dungeon_vell {

namespace {

using ns_battle::battle_mgr;
using ns_dungeon_vell::dungeon_vell_info_mgr;
using ns_dungeon_vell::dungeon_vell_mgr;
using scene_state = state<scene_dungeon_vell>;

// Shared by both endings. Neither result state has a transition of its own, so a booking that
// fails must leave the dungeon from here.
void book_try(ns_battle::battle_enum::result in_result, BBNumber in_monster_hp_remain) {
    if (!ns_dungeon_vell::util_result::do_result(
            in_result, dungeon_vell_info_mgr::instance().floor_using_max(),
            dungeon_vell_mgr::instance().make_party_soldier_list(), in_monster_hp_remain))
        ns_scene_dungeon::controller_dungeon::leave_after_failed_booking();
}

// Waits for the background.
class state_setting : public scene_state {
    void enter(scene_dungeon_vell& in_scene) override { ns_scene_dungeon::prepare_scene(in_scene); }

    void execute(scene_dungeon_vell& in_scene, float) override {
        if (!in_scene.is_bg_loading()) in_scene.change_state(state_type::MAKE_ENEMY_TEAM);
    }
};

// Makes the floor's monster. It waits before the door while the lobby is open, and again in the battle.
class state_make_enemy_team : public scene_state {
    void enter(scene_dungeon_vell&) override {
        ns_scene_ingame::reserve_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    }

    void execute(scene_dungeon_vell& in_scene, float in_time_elapsed) override {
        // Moving on needs a finished team and at least one enemy in it. With a count of 0 the
        // state stays and asks again at the next update.
        if (!ns_scene_ingame::make_enemy_team(in_time_elapsed) || ns_scene_ingame::count_enemies() < 1)
            return;
        battle_mgr::instance().set_basic_state_units();
        ns_unit::monster::monster_mgr::instance().event_obj_make.raise();
        if (!dungeon_vell_info_mgr::instance().is_floor_max())  // above the top floor nobody is left to fight
            ns_battle::battle_event_mgr::instance().event_boss_hp_gauge_make.raise();
        in_scene.change_state(state_type::LOBBY);
    }
};

class state_lobby : public scene_state {
    void enter(scene_dungeon_vell&) override {
        // A monster is made even when the tower is finished, because state_make_enemy_team waits
        // for one, so in that case it is kept out of sight here.
        battle_mgr::instance().team_enemy()->util_team().set_visible_units(
            !dungeon_vell_info_mgr::instance().is_floor_max());
        dungeon_vell_mgr::instance().show_lobby();
    }

    void exit(scene_dungeon_vell&) override {
        using enum ns_popup::popup_enum::index;
        ns_popup::popup_mgr::instance().hide_all({DUNGEON_VELL_LOBBY, DUNGEON_VELL_ENTER});
        // Hidden whichever state follows; state_battle_ready makes it visible again.
        battle_mgr::instance().team_enemy()->util_team().set_visible_units(false);
    }
};

class state_shop_equipment : public scene_state {
    void enter(scene_dungeon_vell&) override {
        ns_shop_equipment::shop_equipment_mgr::instance().show_shop();
    }

    void exit(scene_dungeon_vell&) override {
        // Runs on each way out of the shop, including the one that the shop's own hide event has
        // started.
        ns_shop_equipment::shop_equipment_mgr::instance().hide_shop();
        // Leaving is what counts as using the shop, whether or not anything was bought.
        dungeon_vell_info_mgr::instance().set_did_use_shop(true);
    }
};

class state_make_etc : public scene_state {
    void enter(scene_dungeon_vell& in_scene) override {
        ns_scene_ingame::refresh_field();
        in_scene.change_state(state_type::BATTLE_READY);
    }
};

class state_battle_ready : public ns_scene_ingame::state_battle_ready<scene_dungeon_vell> {
    void enter(scene_dungeon_vell& in_scene) override {
        auto& battle = battle_mgr::instance();
        // Both teams' equipment lists are set up before the shared enter, so that whatever it
        // starts finds them ready. The enemy, out of sight since the lobby closed, is shown only
        // after it.
        battle.team_my()->util_team().init_equipment_battle_list();
        battle.team_enemy()->util_team().init_equipment_battle_list();
        ns_scene_ingame::state_battle_ready<scene_dungeon_vell>::enter(in_scene);
        battle.team_enemy()->util_team().set_visible_units(true);
    }
};

// The two result states last until their popup reloads the scene.
class state_clear : public scene_state {
    void enter(scene_dungeon_vell&) override {
        ns_scene_ingame::stand_down_after_win(true);
        // A beaten monster has no HP left to carry over, hence 0.
        book_try(ns_battle::battle_enum::result::CLEAR, 0);
    }

    // The game goes on updating behind the result after a win; state_fail has no such step.
    void execute(scene_dungeon_vell& in_scene, float in_time_elapsed) override {
        in_scene.update_game(in_time_elapsed, true);
    }
};

class state_fail : public scene_state {
    // For a monster that fell together with the party; 0 would undo the wounds of this try.
    static constexpr int HP_OF_FALLEN = 1;

    void enter(scene_dungeon_vell&) override {
        // A null unit means that no monster outlived the try, and 1 is booked in place of 0. A
        // monster left with 250 HP is booked with 250.
        const ns_unit::unit* monster = battle_mgr::instance().team_enemy()->util_team().get_alive_unit();
        book_try(ns_battle::battle_enum::result::FAIL, monster ? monster->hp() : HP_OF_FALLEN);
    }
};

}  // namespace

// Covers each state_type except NONE, so a state added to the enumeration needs its object here
// too.
void add_states(state_helper<scene_dungeon_vell, state_type>& inout_states) {
    using enum state_type;
    inout_states.add_state(SETTING, std::make_unique<state_setting>());
    inout_states.add_state(MAKE_ENEMY_TEAM, std::make_unique<state_make_enemy_team>());
    inout_states.add_state(LOBBY, std::make_unique<state_lobby>());
    inout_states.add_state(SHOP_EQUIPMENT, std::make_unique<state_shop_equipment>());
    inout_states.add_state(MAKE_MY_TEAM,
                           std::make_unique<ns_scene_dungeon::state_make_my_team<scene_dungeon_vell>>());
    inout_states.add_state(MAKE_ETC, std::make_unique<state_make_etc>());
    // This is the class defined above, not the shared template it derives from; the template alone
    // would skip the equipment lists and leave the monster hidden.
    inout_states.add_state(BATTLE_READY, std::make_unique<state_battle_ready>());
    inout_states.add_state(BATTLE, std::make_unique<ns_scene_ingame::state_battle<scene_dungeon_vell>>());
    inout_states.add_state(CLEAR, std::make_unique<state_clear>());
    inout_states.add_state(FAIL, std::make_unique<state_fail>());
}

}  // namespace ns_scene_dungeon_vell

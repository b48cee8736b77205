/*
 * Leads from a quest's target to the screen where it can be fulfilled. move first checks that the
 * player may leave the lobby, then picks a helper that raises a menu event, shows a screen through
 * its manager or starts a battle scene. The result tells the caller whether the tap was dealt
 * with, not whether a screen opened. Helpers that test a lock themselves report true for a locked
 * target.
 */
#include "game/liveops/quest/util_move.h"

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/liveops/idle/offline_mode_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/collections/collection_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_quest::util_move {

namespace {

using part_type = game_event_mgr::part_type;

// Travel as the two sub types of the menu event: the shop's page first, then the tab on it.
constexpr int SHOP_PAGE_DRAW = 0, DRAW_TAB_SOLDIER = 0, DRAW_TAB_JEWEL = 2;

void hide_menu() { game_event_mgr::instance().event_part_menu_hide.raise(); }

// Returns true even if the menu is disabled, since is_menu_enable was already asked to give the
// notice. A sub type of -1 means that no page or tab was chosen.
bool move_menu(part_type in_part, int in_sub_type = -1, int in_sub_type_2 = -1) {
    if (game_info_mgr::instance().is_menu_enable(in_part, true))
        game_event_mgr::instance().event_part_menu_select.raise_now(in_part, in_sub_type, in_sub_type_2);
    return true;
}

// The menu would open with the other page while this one is locked.
bool move_collection(ns_collection::page_type in_page) {
    // The short circuit matters: a locked page yields true at once and move_menu is not called.
    return !ns_collection::collection_mgr::is_contents_enable(in_page, true) ||
           move_menu(part_type::COLLECTION, static_cast<int>(in_page));
}

bool move_offline_mode() {
    using namespace ns_contents_unlock;
    // Tested before hide_menu, so a locked mode leaves the menu as it is.
    if (!contents_unlock_mgr::instance().check_use_enable(contents_unlock_enum::index::OFFLINE_MODE, true))
        return true;
    hide_menu();
    return ns_offline_mode::offline_mode_mgr::instance().show_manage();
}

bool move_roulette() {
    auto& roulette = ns_roulette::roulette_mgr::instance();
    hide_menu();
    // A locked roulette counts as dealt with; otherwise the result is that of show_roulette.
    return !roulette.check_unlock(true) || roulette.show_roulette(ns_roulette::roulette_enum::type::NONE);
}

}  // namespace

bool is_move_enable() {
    return ns_scene::scene_mgr::instance().is_current_scene_lobby() &&
           !ns_tutorial::tutorial_mgr::instance().is_playing_anything();
}

// Doesn't test is_move_enable itself. move has done so before it gets here, but a direct caller
// has to see to it.
bool move_scene(ns_scene::scene_enum::index in_scene) {
    if (ns_dungeon::dungeon_mgr::instance().check_unlock(in_scene, true))
        ns_battle::battle_mgr::instance().next_battle_scene(in_scene);
    return true;
}

bool move(quest_enum::target_screen in_target) {
    using enum quest_enum::target_screen;
    // Comes before the switch, because several cases hide the menu at once. Outside the lobby or
    // during a tutorial nothing is touched and the caller gets false.
    if (!is_move_enable()) return false;
    switch (in_target) {
        case MAIN_DUNGEON: hide_menu(); return ns_stage::stage_mgr::instance().show_select();
        case HERO_PARTY: hide_menu(); return ns_party::party_mgr::instance().show_lineup();
        case HERO_MENU:
        case HERO_TRANSCEND: return move_menu(part_type::SOLDIER);
        case IDLE_REWARD: return move_offline_mode();
        case HERO_SUMMON: return move_menu(part_type::SHOP, SHOP_PAGE_DRAW, DRAW_TAB_SOLDIER);
        case WORKSHOP:
        case WORKSHOP_GEM: return move_menu(part_type::WORKSHOP);
        case GEM_SUMMON: return move_menu(part_type::SHOP, SHOP_PAGE_DRAW, DRAW_TAB_JEWEL);
        case MIMIC_FOREST: return move_scene(ns_scene::scene_enum::index::DUNGEON_MIMIC);
        case COLLECTION_TALENT: return move_collection(ns_collection::page_type::TALENT);
        case COLLECTION_BACKPACK: return move_collection(ns_collection::page_type::BACKPACK_CARD);
        case ROULETTE: return move_roulette();
        case BLOOD_ARENA: return move_scene(ns_scene::scene_enum::index::PVP);
        case HONOR_SHOP:
            hide_menu();
            return ns_shop::shop_mgr::instance().show_shop_all(ns_shop::shop_enum::category::PVP);
        // A target without a shortcut gives false, which leaves the notice to the caller.
        default: return false;
    }
}

}  // namespace ns_quest::util_move

/*
 * Gives scene_mgr a set of fixed answers: requests to change the scene or to report an error
 * return false, and nothing is loaded or recorded. Lookups of an index or type yield NONE, names
 * and lists come back empty, and the predicates are false. The two queries for the current battle
 * scene differ and answer GAME, so their callers get a real scene. No method defined here reads or
 * writes a field, so the order of calls makes no difference to the results.
 */
#include "game/app/scene_mgr.h"

namespace ns_scene {

// False is the answer for a refused request, which agrees with is_changing(): no change is under
// way afterwards, and the caller stays where it is.
bool scene_mgr::change_scene(scene_enum::index, bool, bool, bool, bool) { return false; }

bool scene_mgr::change_scene_from_loading() { return false; }

void scene_mgr::reset_scene(scene_enum::index) {}

bool scene_mgr::set_error(std::string_view) { return false; }

void scene_mgr::on_app_pause(bool) {}

scene_enum::index scene_mgr::current_scene_index() const { return scene_enum::index::NONE; }

scene_enum::index scene_mgr::prev_scene_index() const { return scene_enum::index::NONE; }

scene_enum::type scene_mgr::current_scene_type() const { return scene_enum::type::NONE; }

bool scene_mgr::is_changing() const { return false; }

// Zero seconds means that there is nothing left to wait for. No start time is kept, so asking
// twice gives the same answer.
float scene_mgr::wait_delay() { return 0; }

scene_enum::type scene_mgr::get_scene_type(scene_enum::index) const { return scene_enum::type::NONE; }

std::string scene_mgr::get_scene_filename(scene_enum::index) const { return {}; }

std::string scene_mgr::str_name(scene_enum::index) const { return {}; }

bool scene_mgr::is_scene_lobby(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_game(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_pvp(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_dungeon(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_dungeon_mimic(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_dungeon_vell(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_story(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_intro(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_intro_battle(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_intro_all(scene_enum::index) const { return false; }

bool scene_mgr::is_scene_battle(scene_enum::index) const { return false; }

std::vector<scene_enum::index> scene_mgr::battle_scene_index_list() const { return {}; }

bool scene_mgr::is_current_scene_login() const { return false; }

bool scene_mgr::is_current_scene_lobby() const { return false; }

bool scene_mgr::is_current_scene_game() const { return false; }

bool scene_mgr::is_current_scene_pvp() const { return false; }

bool scene_mgr::is_current_scene_dungeon() const { return false; }

bool scene_mgr::is_current_scene_dungeon_mimic() const { return false; }

bool scene_mgr::is_current_scene_dungeon_vell() const { return false; }

bool scene_mgr::is_current_scene_story() const { return false; }

bool scene_mgr::is_current_scene_intro() const { return false; }

bool scene_mgr::is_current_scene_intro_battle() const { return false; }

bool scene_mgr::is_current_scene_intro_all() const { return false; }

bool scene_mgr::is_current_scene_battle() const { return false; }

// GAME is the value promised outside battles, and is_current_scene_battle() is false here, so the
// two agree.
scene_enum::index scene_mgr::get_current_battle_scene_index() const { return scene_enum::index::GAME; }

scene_enum::type scene_mgr::get_current_battle_scene_type() const { return scene_enum::type::GAME; }

scene_enum::index scene_mgr::find_next_scene_index(scene_enum::index) const {
    return scene_enum::index::NONE;
}

}  // namespace ns_scene

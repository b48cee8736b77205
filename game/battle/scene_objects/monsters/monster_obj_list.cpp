/*
 * Builds the enemy team's objects, places them and reveals them. A make event disposes of the old
 * objects, then makes, positions and hides one for each unit that has a template. The reveal
 * routine later walks the same list and shows them in order. It starts at once unless a tutorial
 * is playing, the scene is one that holds it back, or a boss's entrance story begins; the tutorial
 * state MONSTER_SHOW can start it then. Stopping the routine before the list changes is essential,
 * because it keeps reading the list between its waits.
 */
#include "game/battle/scene_objects/monsters/monster_obj_list.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/prefab.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_list);

using ns_scene::scene_mgr;
using ns_tutorial::tutorial_enum;
using ns_tutorial::tutorial_mgr;
using ns_unit::monster::monster_mgr;

namespace ns_unit_obj::monster_obj {

namespace {

// World units.
constexpr float FRONT_ROW_ABOVE_CAMERA_BOTTOM = 6.5f;
// Added once for each row behind the front, so the second row stands 6.5 + 1.4 = 7.9 units above
// the camera's bottom.
constexpr float ROW_SPACING = 1.4f;
constexpr float COLUMN_SPREAD = 0.8f;

constexpr float FRONT_ROW_SCALE = 0.95f, BACK_ROW_SCALE = 0.8f;
// Both waits apply to each monster: three ordinary ones take 3 * (0.15 + 0.3) = 1.35 seconds. At a
// boss position the notice and its wait are skipped.
constexpr float REVEAL_NOTICE_SEC = 0.15f, REVEAL_STEP_SEC = 0.3f;

tutorial_enum::index find_tuto_index_boss_enter() {
    using index = tutorial_enum::index;
    const auto& run = ns_stage::stage_info_mgr::instance();
    // Outside the game scene, or away from a chapter boss's position, there is no entrance story
    // and the reveal is not held back for one.
    if (!scene_mgr::instance().is_current_scene_game() || !run.is_current_pos_chapter_boss())
        return index::NONE;
    switch (run.current_chapter()) {
        case 1: return index::STAGE_BOSS_KALLIOS_ENTER;
        case 2: return index::STAGE_BOSS_MORG_ENTER;
        case 3: return index::STAGE_BOSS_AS_ENTER;
        case 4: return index::STAGE_BOSS_KARNOS_ENTER;
        default: return index::NONE;
    }
}

std::string str_monster_meet(const ns_unit::unit& in_unit) {
    // Level and name are joined first, so the translated text gets them as one argument and can
    // put the sub type before or after them.
    const std::string name =
        format_text("{0} {1}", ns_unit::unit_mgr::str_lv(in_unit.lv()), in_unit.unit_name());
    return format_text(lang_mgr::instance().get_text("BATTLE_NOTICE_MONSTER"), name,
                       util_lang::str_name_sub_type2(in_unit.data().name_sub_type));
}

}  // namespace

monster_obj* monster_obj_factory::make(ns_unit::unit& in_unit) {
    node* parent = ns_battle::battle_mgr::instance().transform_team_enemy();
    if (!parent || !in_unit.is_monster()) return nullptr;
    const std::string path = ns_unit::unit_mgr::get_file_path(in_unit.unit_type(), in_unit.unit_index());
    const prefab* source = path.empty() ? nullptr : prefab::find(path);
    node* made = source ? source->make(*parent) : nullptr;
    auto* item = made ? made->get<monster_obj>() : nullptr;
    if (item) {
        // The caller reads the object's unit and row right after this, so the unit has to be
        // attached here.
        item->set_info(in_unit);
        return item;
    }
    // A template without a monster_obj would otherwise leave its node under the enemy team. The
    // node can also be null here, when there was no template.
    dispose(made);
    return nullptr;
}

void monster_obj_list::listen() {
    on(monster_mgr::instance().event_obj_make, &monster_obj_list::make_items);
    on(monster_mgr::instance().event_obj_reset, &monster_obj_list::dispose_items);
    on(tutorial_mgr::instance().event_state_change, [this](tutorial_enum::state in_state, const args&) {
        // Starts the reveal that check_show_obj left to a tutorial.
        if (in_state == tutorial_enum::state::MONSTER_SHOW) start_reveal();
    });
}

void monster_obj_list::dispose_items() {
    // Comes first, since the routine would go on to reveal objects that are being disposed of.
    stop(reveal_);
    for (auto& each : items_) {
        if (each) each->reset();
    }
    dispose_game_obj_list(items_);
}

void monster_obj_list::make_items() {
    dispose_items();
    const auto units = ns_team::util_team_enemy::instance().get_unit_list();
    for (ns_unit::unit* each : units) {
        monster_obj* item = monster_obj_factory::make(*each);
        if (!item) continue;
        items_.push_back(item);
        auto is_in_row = [&](const auto& in_other) { return in_other->row() == each->row(); };
        // The column is the number of objects made so far in this row, this one included, so it
        // starts at 1. The column count comes from the units: if the second of three has no
        // object, the other two get columns 1 and 2 of 3.
        set_pos_item(*item, static_cast<int>(std::ranges::count_if(items_, is_in_row)),
                     static_cast<int>(std::ranges::count_if(units, is_in_row)));
        item->hide();
    }
    // With the reveal held back, the event goes out now, while the objects are still hidden; a
    // reveal that a tutorial starts later raises it again at its end.
    if (!check_show_obj()) monster_mgr::instance().event_obj_make_succ.raise();
}

// Spaces the columns evenly around x = 0, then pushes the first to the left and the others to the
// right. With a width of 9 and two columns, the even places 3 and 6 become -1.5 and 1.5, and the
// spread makes them -2.3 and 2.3. A single monster stands at 0.
float monster_obj_list::calc_pos_x(int in_col, int in_col_count, float in_camera_width) {
    if (in_col_count <= 1) return 0;
    const float even = in_camera_width / static_cast<float>(in_col_count + 1) * static_cast<float>(in_col);
    return even - in_camera_width / 2 + (in_col == 1 ? -COLUMN_SPREAD : COLUMN_SPREAD);
}

void monster_obj_list::set_pos_item(monster_obj& inout_item, int in_col, int in_col_count) const {
    const auto& battle = ns_battle::battle_info_mgr::instance();
    // A boss that uses the background's own place skips the rows and keeps its scale factor.
    if (inout_item.unit()->is_boss_all() && battle.is_pos_boss_using())
        return inout_item.set_pos(battle.bg.pos_boss);

    const area view = ns_camera::camera_mgr::instance().camera_rect_using_bg();
    // Rows count from ROW_1; a lower value is treated as the front row.
    const int rows_behind = std::max(inout_item.row() - ns_unit::monster::monster_enum::ROW_1, 0);
    inout_item.set_pos(
        {calc_pos_x(in_col, in_col_count, view.width),
         view.y + FRONT_ROW_ABOVE_CAMERA_BOTTOM + static_cast<float>(rows_behind) * ROW_SPACING});
    // There are only two sizes, so a third row is as large as the second.
    inout_item.set_scale_factor(rows_behind == 0 ? FRONT_ROW_SCALE : BACK_ROW_SCALE);
}

// True means that the reveal has started and will raise event_obj_make_succ itself; on false the
// caller raises it.
bool monster_obj_list::check_show_obj() {
    auto& tutorials = tutorial_mgr::instance();
    const auto& scene = scene_mgr::instance();
    if (tutorials.is_playing_anything() || scene.is_current_scene_intro() ||
        scene.is_current_scene_dungeon_vell())
        return false;
    const auto boss_story = find_tuto_index_boss_enter();
    // If the story refuses to start, the monsters are revealed as usual, so they do not stay
    // hidden.
    if (boss_story != tutorial_enum::index::NONE && tutorials.start(boss_story, true)) return false;
    start_reveal();
    return true;
}

void monster_obj_list::start_reveal() {
    // A second request while a reveal is running starts over from the first monster, so two
    // routines never walk the list together.
    stop(reveal_);
    reveal_ = start(show_obj());
}

routine monster_obj_list::show_obj() {
    auto& maze = ns_maze::maze_mgr::instance();
    maze.event_battle_notice_reset.raise();
    const bool is_boss_pos = ns_maze::maze_common_mgr::instance().is_current_pos_boss();
    bool did_voice = false;

    for (size_t i = 0; i < items_.size(); ++i) {
        if (items_[i] && items_[i]->unit() && !is_boss_pos) {
            maze.dispatch_battle_notice(str_monster_meet(*items_[i]->unit()), true);
            co_await seconds(REVEAL_NOTICE_SEC);
        }
        // Checked again because the object may have gone during the wait above.
        if (!items_[i]) continue;
        // The exchange returns the old value, so only the first monster revealed is heard.
        if (!std::exchange(did_voice, true))
            ns_sound::sound_helper::instance().play_effect_voice(
                ns_unit::unit_enum::unit_type::MONSTER, items_[i]->monster_index(),
                ns_sound::sound_enum::voice_type::APPEAR, false);
        items_[i]->reveal();
        co_await seconds(REVEAL_STEP_SEC);
    }

    if (!is_boss_pos && scene_mgr::instance().is_current_scene_game())
        ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(
            true, false, ns_team::team_enum::team_type::NONE);
    // A routine that was stopped does not get here, so the event marks a reveal that ran to its
    // end.
    monster_mgr::instance().event_obj_make_succ.raise();
}

}  // namespace ns_unit_obj::monster_obj

/*
 * Shows one team's backpack in battle and decides when it is seen. The contents redraw bag, cells
 * and items from the inventory model when an event reports a change, and pass cooldown and action
 * events on to the item views. The panel around them hands its team down in init, then answers
 * battle, maze and stage events by fading, scaling or recording where its bag stands. Whether the
 * backpack stands over the map is kept in maze_mgr, so the panel holds no copy of that flag.
 */
#include "game/backpack/screens/battle/inven_hud_parent.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/effects/tween_mgr.h"

REGISTER_COMPONENT(ns_inventory::inven_hud_base);
REGISTER_COMPONENT(ns_inventory::inven_hud_parent);

namespace ns_inventory {

using ns_equipment_equip::equipment_equip_info_mgr;

// ---- the contents

vec2 inven_hud_base::calc_bag_size(int in_rows, int in_cols) {
    constexpr float STEP = 76;
    constexpr vec2 AROUND_ONE_CELL{172, 162};
    // Without this check a count of 0 would subtract a step and still give a bag of some size.
    if (in_rows < 1 || in_cols < 1) return {};
    // Columns make the width and rows the height, the reverse of the parameter order. With 3 rows
    // and 4 columns the bag is 172 + 3 * 76 = 400 wide and 162 + 2 * 76 = 314 high.
    return AROUND_ONE_CELL + vec2{(in_cols - 1) * STEP, (in_rows - 1) * STEP};
}

void inven_hud_base::bind(binder& b) {
    b.part("bag", img_bag_);
    b.part("grid", inven_);
    b.part("items", equipment_list_);
}

void inven_hud_base::init() {
    if (inven_ && equipment_list_) equipment_list_->set_grid(*inven_);
}

void inven_hud_base::listen() {
    // The handlers connected below use the grid and the item list without checking them again, so
    // nothing is connected unless both parts exist.
    if (!inven_ || !equipment_list_) return;
    inventory_mgr& hub = inventory_mgr::instance();
    on(ns_equipment_equip::equipment_equip_mgr::instance().event_refresh, &inven_hud_base::refresh);
    on(hub.event_refresh, &inven_hud_base::refresh);
    on(hub.event_compose_succ, &inven_hud_base::refresh);
    on(hub.event_action_ready, &inven_hud_base::do_action);
    on(hub.event_cooltime_refresh, [this](team_type in_team) {
        if (is_addressed(in_team)) equipment_list_->refresh_cooltime();
    });
    on(hub.event_action_end, [this](team_type in_team, int in_inventory_index) {
        if (is_addressed(in_team)) equipment_list_->do_action_end(in_inventory_index);
    });
}

// New views, so that nothing of the last battle's cooldowns and actions is left.
void inven_hud_base::became_active() {
    if (equipment_list_) equipment_list_->dispose_items();
    refresh();
}

void inven_hud_base::set_team(team_type in_team) {
    if (inven_) inven_->set_team(in_team);
}

vec2 inven_hud_base::pos_bag_world() const { return img_bag_ ? img_bag_->world_center() : vec2{}; }

bool inven_hud_base::is_addressed(team_type in_team) const {
    // NONE addresses both teams. The grid is not checked here because the callers run only from
    // handlers that listen() connects once it exists.
    return in_team == team_type::NONE || in_team == inven_->team();
}

void inven_hud_base::refresh() {
    const int preset = ns_equipment_preset::equipment_preset_mgr::instance().preset_real();
    // make_items comes last in the test, so it runs only when all parts exist. If it fails, the
    // bag keeps its former size and the item list is not rebuilt.
    if (!img_bag_ || !inven_ || !equipment_list_ || !inven_->make_items(preset)) return;
    const auto& grid = *equipment_equip_info_mgr::get_item(inven_->team(), preset);
    img_bag_->set_size(calc_bag_size(grid.row(), grid.col()));
    equipment_list_->make_list();
}

// out_pos_start is the answer to whoever raised the event. Contents of another team, or without a
// view for that inventory index, leave it untouched.
void inven_hud_base::do_action(const ns_equipment::item_action& in_action, vec2& out_pos_start) {
    auto* view =
        is_addressed(in_action.team) ? equipment_list_->get_obj(in_action.item.inventory_index()) : nullptr;
    if (!view) return;
    out_pos_start = view->pos_center_item();
    view->set_alpha(0);
    view->ani_play(inven_equipment_obj_normal::ANI_NAME_USE);
}

// ---- the panel

void inven_hud_parent::bind(binder& b) {
    // The team changes only if the attribute is present and true; otherwise the default, MY_TEAM,
    // stands.
    if (bool is_enemy = false; b.value("is_enemy", is_enemy) && is_enemy) team_ = team_type::ENEMY_TEAM;
    b.part("contents", inven_hud_base_);
    b.part("power_list", game_obj_power_list_);
    b.part("btn_block", btn_block_);
}

void inven_hud_parent::init() {
    if (inven_hud_base_) inven_hud_base_->set_team(team_);
    set_over_map(false);
    body().set_active(false);
}

void inven_hud_parent::listen() {
    // init leaves the body inactive, and the events that open the panel arrive in that state, so
    // it has to hear them while hidden.
    listen_while_inactive();
    inventory_mgr& hub = inventory_mgr::instance();
    on(hub.event_size_refresh, &inven_hud_parent::refresh_size);
    on(hub.event_refresh, &inven_hud_parent::refresh_size);
    on(hub.event_inven_hud_visible_toggle, &inven_hud_parent::onToggle);
    on(hub.event_btn_bag_visible, [this](bool in_is_visible) {
        // When the bag button goes away, a backpack standing over the map is closed with it. The
        // flag is true at this point, so onToggle takes its closing branch.
        if (!in_is_visible && ns_maze::maze_mgr::instance().is_backpack_over_map()) onToggle();
    });
    on(ns_maze::maze_mgr::instance().event_maze_refresh, &inven_hud_parent::onMazeRefresh);
    on(ns_battle::battle_event_mgr::instance().event_battle_start, &inven_hud_parent::set_pos_bag);
    on(hub.event_inven_hud_visible, [this](bool in_is_visible, bool in_is_immediate, team_type in_team) {
        if (in_team != team_type::NONE && in_team != team_) return;
        set_visible(in_is_visible, in_is_immediate);
        // An explicit order to show or hide also ends the over-map mode, so the power list and the
        // closing button go too.
        set_over_map(false);
    });
    on(hub.event_inven_hud_alpha_set, [this](float in_alpha) {
        // This fades the contents alone, while set_visible fades the whole body, so the two tweens
        // work on different nodes.
        if (is_awake()) tween::fade(inven_hud_base_, in_alpha, ALPHA_TWEEN_DURATION);
    });
    on(ns_stage::stage_mgr::instance().event_escape_result, [this](bool in_is_succ) {
        if (in_is_succ) set_visible(false);
    });
}

void inven_hud_parent::set_visible(bool in_is_visible, bool in_is_immediate) {
    // The alpha event may have left the contents faint when the panel was last seen. A fade of
    // zero length, completed at once, restores them. A panel already awake keeps the alpha it was
    // given.
    if (in_is_visible && !is_awake()) tween::fade(inven_hud_base_, 1, 0).complete();
    ns_tween_lib::tween_mgr::set_visible_with_fade(&body(), in_is_visible,
                                                   in_is_immediate ? 0 : ALPHA_TWEEN_DURATION);
}

void inven_hud_parent::refresh_size() {
    constexpr float SCALE_SMALL_GRID = 0.9f, SCALE_MEDIUM_GRID = 0.85f, SCALE_FULL_GRID = 0.8f;
    if (team_ != team_type::MY_TEAM) return;
    const auto& grid = equipment_equip_info_mgr::get_info_mgr(team_)->current();
    // With limits of 3 to 5 rows, for example, 3 rows give 0.9, 4 give 0.85 and 5 give 0.8. A
    // count outside the limits takes the scale of the nearer end.
    if (grid.row() <= grid.limits().row_min)
        body().set_scale(SCALE_SMALL_GRID);
    else
        body().set_scale(grid.row() < grid.limits().row_max ? SCALE_MEDIUM_GRID : SCALE_FULL_GRID);
}

void inven_hud_parent::set_pos_bag() {
    if (!inven_hud_base_) return;
    // It must be a reference, since the assignment below has to reach the shared battle layout and
    // not a copy. Each team writes only its own field.
    auto& layout = ns_battle::battle_info_mgr::instance().bg;
    (team_ == team_type::ENEMY_TEAM ? layout.pos_bag_enemy : layout.pos_bag_my) =
        inven_hud_base_->pos_bag_world();
}

void inven_hud_parent::set_over_map(bool in_is) {
    set_visible_obj(game_obj_power_list_, in_is);
    set_visible_obj(btn_block_, in_is);
    ns_maze::maze_mgr::instance().set_is_backpack_over_map(in_is);
}

void inven_hud_parent::onToggle() {
    // Read before set_over_map overwrites the flag; both calls below must work with the same
    // answer.
    const bool is_opening = !ns_maze::maze_mgr::instance().is_backpack_over_map();
    set_visible(is_opening);
    set_over_map(is_opening);
}

void inven_hud_parent::onMazeRefresh() {
    // A maze refresh shows the panel only where the current position allows a battle, and it ends
    // the over-map mode in either case.
    set_visible(ns_maze::maze_common_mgr::instance().is_current_pos_battle_enable());
    set_over_map(false);
}

}  // namespace ns_inventory

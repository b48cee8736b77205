/*
 * Draws one cell from the current maze data, keeping only its position between calls.
 * calc_show_type decides whether the cell is visited, revealed by an ability or hidden, and
 * refresh picks one of three nodes from that and from whether the party can step here.
 * get_room_look is the one place that maps an object to colour and icon. The pulse and the tap
 * both ask find_direction, so a room that pulses is also one that a tap can reach.
 */
#include "game/modes/stage/screens/minimap/minimap_item.h"

#include "engine/motion/mover.h"
#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/CustomColor.h"

namespace ns_stage::minimap {

REGISTER_COMPONENT(ns_stage::minimap::minimap_item);

namespace {

using ns_maze::maze_common_mgr;
using enum ns_maze::maze_enum::maze_obj_type;
using show_type = stage_enum::minimap_show_type;

// Positions in the template's colour table.
enum bg_index { BG_CURRENT, BG_EMPTY, BG_MONSTER, BG_TREASURE, BG_EXIT, BG_ENTER, BG_SHRINE, BG_TRAP = 8 };

// Positions in the template's icon table.
enum icon_index {
    // Set to -1 so that ICON_ENTER falls on 0, the first entry of the template's table. Reordering
    // these values means reordering the table as well.
    ICON_NONE = -1,
    ICON_ENTER,
    ICON_MONSTER,
    ICON_CHEST,
    ICON_TRAP,
    ICON_SHRINE,
    ICON_EXIT,
    ICON_BLESSING,
    ICON_DESTINY,
    ICON_MERCHANT
};

struct room_look {
    bg_index bg;
    icon_index icon;
};

// No object and type NONE both give the empty look. A mimic looks exactly like a chest, so the map
// does not give it away, and event rooms share the treasure colour but have their own icons.
room_look get_room_look(const ns_maze::maze_obj_info* in_obj) {
    switch (in_obj ? in_obj->type() : NONE) {
        case ENTER: return {BG_ENTER, ICON_ENTER};
        case MONSTER: return {BG_MONSTER, ICON_MONSTER};
        case CHEST:
        case MIMIC: return {BG_TREASURE, ICON_CHEST};
        case SHRINE: return {BG_SHRINE, ICON_SHRINE};
        case MERCHANT: return {BG_TREASURE, ICON_MERCHANT};
        case BLESSING: return {BG_TREASURE, ICON_BLESSING};
        case DESTINY: return {BG_TREASURE, ICON_DESTINY};
        case TRAP_THORN:
        case TRAP_POISON: return {BG_TRAP, ICON_TRAP};
        case EXIT: return {BG_EXIT, ICON_EXIT};
        case NONE: break;
    }
    return {BG_EMPTY, ICON_NONE};
}

show_type calc_show_type(const ns_maze::maze_info& in_maze, row_col_data in_pos, reveal_options in_reveal) {
    if (in_reveal.everything || in_maze.is_exist_move_list(in_pos)) return show_type::DID_MOVE;
    const icon_index icon = get_room_look(in_maze.get_item(in_pos)).icon;
    // Compares icons rather than types, so the chest ability reveals mimics too, while merchants,
    // blessings and destinies stay hidden.
    const bool is_revealed =
        (in_reveal.monsters && icon == ICON_MONSTER) || (in_reveal.chests && icon == ICON_CHEST);
    return is_revealed ? show_type::ABILITY : show_type::HIDDEN;
}

}  // namespace

void minimap_item::bind(binder& b) {
    b.part("hidden", game_obj_hidden_);
    b.part("near_current", game_obj_near_current_);
    b.part("normal", obj_normal_);
    b.part("bg", img_bg_);
    b.part("bg_colors", bg_colors_);
    b.part("icon", img_icon_);
    b.part("icons", icons_);
    b.part("not_clear", game_obj_not_clear_);
    b.parts("hall", halls_);
}

void minimap_item::set_info(row_col_data in_pos) {
    pos_ = in_pos;
    // Drawn without any ability at first; what the abilities reveal appears at the list's next
    // refresh.
    refresh({});
}

void minimap_item::refresh(reveal_options in_reveal) {
    const ns_maze::maze_info* maze = maze_common_mgr::instance().maze_info();
    if (!maze || !obj_normal_) return;

    const show_type shown = calc_show_type(*maze, pos_, in_reveal);
    const bool is_near = find_direction().has_value();
    // Exactly one of the three nodes ends up visible: plain fog, fog that marks a reachable
    // neighbour, or the room.
    set_visible_obj(game_obj_hidden_, shown == show_type::HIDDEN && !is_near);
    set_visible_obj(game_obj_near_current_, shown == show_type::HIDDEN && is_near);
    set_visible_obj(obj_normal_, shown != show_type::HIDDEN);
    if (shown == show_type::HIDDEN) return;

    draw_room(maze->get_item(pos_), shown);
    if (is_near)
        obj_normal_->play();
    else
        obj_normal_->stop();
}

void minimap_item::click(const pointer&) {
    // Only asks for the move. A cell that the party cannot step to gives no direction, and the tap
    // is ignored.
    if (const auto direction = find_direction())
        ns_maze::maze_mgr::instance().event_maze_move_ask.raise(*direction);
}

std::optional<game_enum::dir> minimap_item::find_direction() const {
    const auto& position = maze_common_mgr::instance();
    for (const auto direction :
         {game_enum::dir::LEFT, game_enum::dir::RIGHT, game_enum::dir::UP, game_enum::dir::DOWN}) {
        // Being adjacent is not enough, since a wall may lie between the two cells; the move
        // itself must be possible as well.
        if (ns_maze::step_towards(position.current_pos_maze(), direction) == pos_ &&
            position.is_move_maze_enable(direction))
            return direction;
    }
    return std::nullopt;
}

// A room that an ability reveals shows only its icon.
void minimap_item::draw_room(const ns_maze::maze_obj_info* in_obj, show_type in_show_type) {
    const auto& position = maze_common_mgr::instance();
    const bool is_visited = in_show_type == show_type::DID_MOVE;
    // The index is cast straight to a direction, so the values of game_enum::dir have to count
    // from 0 in the order of the hall nodes.
    for (int i = 0; i < std::ssize(halls_); ++i)
        set_visible_obj(halls_[i],
                        is_visited && position.is_move_maze_enable(pos_, static_cast<game_enum::dir>(i)));

    // The party's colour applies only on a cell without an object. Standing on a cleared chest
    // still shows the treasure colour.
    const bg_index bg =
        !in_obj && pos_ == position.current_pos_maze() ? BG_CURRENT : get_room_look(in_obj).bg;
    set_visible_obj(img_bg_, is_visited);
    if (img_bg_) img_bg_->set_fill(CustomColor::get_color(bg_colors_, bg));
    draw_icon(in_obj);
}

void minimap_item::draw_icon(const ns_maze::maze_obj_info* in_obj) {
    const icon_index icon = get_room_look(in_obj).icon;
    const bool is_open = in_obj && !in_obj->did_clear();
    // The entrance and exit keep their icons as landmarks. A cleared chest loses both icon and
    // mark; a cleared exit loses only the mark.
    const bool is_shown = is_open || icon == ICON_ENTER || icon == ICON_EXIT;
    set_img(img_icon_, CustomColor::get_sprite(icons_, icon));
    set_visible_obj(img_icon_, is_shown);
    set_visible_obj(game_obj_not_clear_, is_open);
}

}  // namespace ns_stage::minimap

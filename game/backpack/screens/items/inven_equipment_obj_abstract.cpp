/*
 * Shows one backpack item on its node and moves it. set_info stores the row and merge level, sizes
 * the picture for the unturned shape and hands the look to the parts. apply_rotation keeps the
 * index, the footprint, the node's rectangle, the cooldown's fill direction and the badge in step,
 * while the picture is turned separately by angle. Moves run on the root node, turns on the item
 * node and shakes on the picture's own node, so the three can overlap without overwriting each
 * other.
 */
#include "game/backpack/screens/items/inven_equipment_obj_abstract.h"

#include "engine/motion/animator.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/backpack/screens/items/block_list.h"
#include "game/backpack/screens/items/obj_equipment.h"
#include "game/backpack/screens/items/vfx_rune.h"
#include "game/core/node_helpers.h"
#include "game/ui/effects/util_ani.h"

namespace ns_inventory {

namespace {

constexpr float QUARTER_TURN_DEGREES = 90;
constexpr float ITEM_TURN_SEC = 0.12f;
constexpr float ITEM_SHAKE_SEC = 10000;      // until it is stopped
constexpr vec2 LEVEL_BADGE_OFFSET{22, -22};  // from the centre of its cell

// Strengths of one shake. A zero position or degrees leaves that half of the shake out, so the
// first row of the table is no shake at all.
struct item_shake {
    float position, degrees, vibrato;
};
// By obj_tween_state.
constexpr item_shake ITEM_SHAKES[] = {{0, 0, 0}, {5, 0, 5}, {0, 15, 5}, {10, 20, 10}};

// By rotation: the side of the picture that is at the bottom of the screen fills first.
constexpr picture::filling COOLTIME_FILLS[] = {picture::filling::UPWARDS, picture::filling::RIGHTWARDS,
                                               picture::filling::DOWNWARDS, picture::filling::LEFTWARDS};

}  // namespace

void inven_equipment_obj_abstract::bind(binder& b) {
    b.part("pictures", canvas_group_img_);
    b.part("blocks", block_list_);
    b.part("itemObj", game_obj_item_obj_);
    b.part("obj_equipment", obj_equipment_);
    b.part("img_pic_merge", img_pic_merge_);
    b.part("img_cooltime", img_cooltime_);
    b.optional_part("level_badge", level_badge_);
    b.optional_part("txt_level", txt_level_);
}

std::string inven_equipment_obj_abstract::readable_text() const {
    if (!row_) return {};
    // Merge levels count from 0 but are read out from 1. Runes are named without a level.
    return row_->is_rune() ? row_->name()
                           : ns_equipment::util_str::str_name_with_lv(row_->name(), compose_lv_ + 1);
}

bool inven_equipment_obj_abstract::set_info(const ns_equipment::equipment_data& in_row, int in_compose_lv,
                                            int in_rot_index) {
    const item_footprint upright(in_row.appearance_type, equipment_enum::ROT_INDEX_BASE);
    // Checked before any field changes, so a row refused here leaves the view as it was. A false
    // from the picture at the end comes after the row and the rotation have been stored.
    if (upright.cells.empty() || !game_obj_item_obj_ || !obj_equipment_) return false;
    // Rows are compared by address. A new row snaps to its angle, while the same row with another
    // rotation swings there, even if its merge level has changed.
    const bool is_first = row_ != &in_row;
    row_ = &in_row;
    compose_lv_ = in_compose_lv;
    // This node keeps the unturned size because it is turned by angle. The root node gets the size
    // of the turned shape in apply_rotation.
    game_obj_item_obj_->rect()->set_size(upright.size());
    if (is_first) {
        apply_rotation(in_rot_index);
        game_obj_item_obj_->set_angle(rot_index_ * QUARTER_TURN_DEGREES);
    } else {
        set_rot_index(in_rot_index);
    }

    if (block_list_) block_list_->make_items(in_row, in_compose_lv);
    // The badge is hidden at level 0, and level 1 shows as 2.
    set_visible_obj(level_badge_, in_compose_lv > 0);
    set_text(txt_level_, std::to_string(in_compose_lv + 1));
    const sprite* pic = ns_equipment::util_pic::get_pic(&in_row, in_compose_lv);
    for (const auto& copy : {img_pic_merge_, img_cooltime_}) {
        if (copy) copy->set_sprite(pic);
    }
    if (auto* glow = body().get<vfx_rune>()) glow->set_sprite(pic);
    return obj_equipment_->set_info(in_row, in_compose_lv);
}

int inven_equipment_obj_abstract::equipment_index() const { return row_ ? row_->index : -1; }

// ---- geometry

void inven_equipment_obj_abstract::apply_rotation(int in_rot_index) {
    // Needs row_ to be set. The index is clamped first because it also picks the entry in
    // COOLTIME_FILLS.
    rot_index_ = std::clamp(in_rot_index, equipment_enum::ROT_INDEX_BASE, equipment_enum::ROT_INDEX_MAX);
    footprint_ = {row_->appearance_type, rot_index_};
    body().rect()->set_size(footprint_.size());
    if (img_cooltime_) img_cooltime_->set_fill_kind(COOLTIME_FILLS[rot_index_]);
    place_level_badge();
}

// The badge stays upright, on the last cell of the bottom row.
void inven_equipment_obj_abstract::place_level_badge() {
    if (!level_badge_ || footprint_.cells.empty()) return;
    // Pairs compare by row and then by column: for cells (0,0), (1,0) and (1,1) the badge goes to
    // (1,1). It is placed again after each rotation because the last cell changes.
    const row_col_data last = std::ranges::max(
        footprint_.cells, {}, [](row_col_data in_cell) { return std::pair(in_cell.row, in_cell.col); });
    level_badge_->set_position(footprint_.center_of(last) + LEVEL_BADGE_OFFSET);
}

void inven_equipment_obj_abstract::set_rot_index(int in_rot_index) {
    if (!row_ || in_rot_index == rot_index_) return;
    apply_rotation(in_rot_index);
    // The old turn must end first, or two tweens would set the same angle. The new one starts from
    // wherever the picture is, and going from index 3 to 0 it swings 90 degrees onwards instead of
    // 270 back.
    tweener_turn_.stop();
    tweener_turn_ = tween::turn(game_obj_item_obj_, rot_index_ * QUARTER_TURN_DEGREES, ITEM_TURN_SEC)
                        .short_way()
                        .ease(ease::OUT_BACK)
                        .real_time();
}

vec2 inven_equipment_obj_abstract::pos_left_top_center() const {
    // Cell (0,0) of the turned footprint is used even when the shape leaves that corner empty, so
    // the anchor doesn't depend on which cells are covered.
    return body().to_world(footprint_.center_of({0, 0}));
}

area inven_equipment_obj_abstract::world_area() const {
    const auto corners = body().rect()->world_corners();
    return area::from_corners(corners[0], corners[2]);
}

// ---- motion

void inven_equipment_obj_abstract::set_pos(vec2 in_pos, float in_scale) {
    // A running tween would overwrite the position in its next step. Storing the target also marks
    // the view as positioned, which lets later calls to tween_move animate.
    tweener_move_.stop();
    pos_target_ = in_pos;
    scale_target_ = in_scale;
    body().set_position(in_pos);
    body().set_scale(in_scale);
}

bool inven_equipment_obj_abstract::tween_move(vec2 in_pos, float in_scale, float in_seconds, float in_delay) {
    // A repeated request for the same target leaves the running move alone, with its first delay
    // and duration, so callers may ask again on each refresh.
    if (tweener_move_.is_running() && pos_target_ == in_pos && scale_target_ == in_scale) return false;
    // Nearness looks at the position alone, so a change of scale over a short distance is applied
    // at once too.
    const bool is_near = (body().position() - in_pos).length() < inventory_enum::ENTRY_POS_TWEEN_DIST_MIN;
    if (!pos_target_ || in_seconds <= 0 || is_near) {
        set_pos(in_pos, in_scale);
        return false;
    }
    tweener_move_.stop();
    pos_target_ = in_pos;
    scale_target_ = in_scale;
    tweener_move_ = tween::sequence()
                        .wait(in_delay)
                        .append(tween::move(body(), in_pos, in_seconds).ease(ease::OUT_CUBIC))
                        .join(tween::scale(body(), in_scale, in_seconds).ease(ease::OUT_CUBIC))
                        .real_time();
    return true;
}

void inven_equipment_obj_abstract::tween_move_stop(bool in_is_complete) {
    // Completing puts the item at its target, while stopping alone leaves it where it is.
    if (in_is_complete) tweener_move_.complete();
    tweener_move_.stop();
}

void inven_equipment_obj_abstract::tween_shake(tween_state in_state, float in_delay) {
    // The same state again changes nothing, not even the delay, so a steady shake isn't restarted
    // by repeated calls.
    if (!obj_equipment_ || std::exchange(tween_state_, in_state) == in_state) return;
    node& pic = obj_equipment_->body();
    // The shake is cut off at a random offset, so the picture is put back to its rest pose before
    // the next one starts from there.
    tween::stop(pic);
    pic.set_position({});
    pic.set_angle(0);

    // The state's value is the index, so the table's order must follow the enum.
    const item_shake& shake = ITEM_SHAKES[static_cast<int>(in_state)];
    const auto keep_up = [&](tween in_shake) {
        in_shake.vibrato(shake.vibrato).randomness(90).steady().delay(2 * in_delay);
    };
    if (shake.position > 0) keep_up(tween::shake(pic, shake.position, ITEM_SHAKE_SEC));
    if (shake.degrees > 0) keep_up(tween::shake_angle(pic, shake.degrees, ITEM_SHAKE_SEC));
}

void inven_equipment_obj_abstract::ani_play(std::string_view in_name) {
    util_ani::ani_play_origin(body().get<animator>(), in_name);
}

// ---- looks

void inven_equipment_obj_abstract::set_alpha(float in_alpha) {
    if (canvas_group_img_) canvas_group_img_->set_alpha(in_alpha);
}

void inven_equipment_obj_abstract::set_blocks_visible(bool in_is_visible) {
    set_visible_obj(block_list_, in_is_visible);
}

void inven_equipment_obj_abstract::set_cooltime(float in_ratio) {
    // Items that don't use a cooldown keep an empty overlay whatever ratio arrives.
    if (img_cooltime_ && row_) img_cooltime_->set_fill_amount(row_->is_cooltime_using() ? in_ratio : 0);
}

void inven_equipment_obj_abstract::update_cooltime(float in_cooltime, float in_cooltime_max) {
    // The time counts up from the last use: 3 of 12 gives a ratio of 0.75. A maximum of zero or
    // less keeps the last fill and avoids the division.
    if (in_cooltime_max > 0) set_cooltime(1 - std::clamp(in_cooltime / in_cooltime_max, 0.0f, 1.0f));
}

void inven_equipment_obj_abstract::refresh_vfx_rune(std::span<const vec2> in_targets_world) {
    if (auto* glow = body().get<vfx_rune>()) glow->refresh(in_targets_world);
}

}  // namespace ns_inventory

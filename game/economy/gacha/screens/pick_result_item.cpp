/*
 * Takes one reward through filling, reveal and flip. set_info fills the cell while its face is
 * hidden, show reveals it, and ani_piece or skip_ani_piece turns a duplicate's card into the
 * reward tile. is_piece_pending_ ties these together: it is raised for pieces whose card could be
 * filled, and cleared when the flip has landed or is skipped.
 */
#include "game/economy/gacha/screens/pick_result_item.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/economy/gacha/screens/slot_ally_pick.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/list_reward.h"

REGISTER_COMPONENT(ns_pick::result_soldier::item);

namespace ns_pick::result_soldier {

void item::bind(binder& b) {
    b.part("face", face_);
    b.part("slot", card_);
    b.part("tile", tile_);
    b.part("new", game_obj_new_);
}

void item::set_info(const ns_reward::reward_data& in_reward) {
    using type = ns_reward::reward_enum::type;
    reward_ = in_reward;
    const bool is_new = in_reward.type() == type::SOLDIER;
    const bool is_piece = in_reward.type() == type::SOLDIER_PIECE;
    // Other rewards never touch the card. If the card can't show this soldier, has_card is false
    // and the cell falls back to the tile, with no flip pending.
    const bool has_card = (is_new || is_piece) && card_ && card_->set_info(in_reward.index());
    if (tile_)
        tile_->set_info(in_reward,
                        {.show_value = in_reward.type() == type::GOODS || in_reward.value_int() > 1});

    is_piece_pending_ = is_piece && has_card;
    show_tile(!has_card);
    set_visible_obj(game_obj_new_, is_new);
    set_visible_obj(face_, false);
}

void item::show() { set_visible_obj(face_, true); }

void item::show_tile(bool in_is_tile) {
    set_visible_obj(card_, !in_is_tile);
    set_visible_obj(tile_, in_is_tile);
}

void item::ani_piece(float in_delay) {
    constexpr float PIECE_FLIP_ANGLE = 90, PIECE_LAND_PUNCH_SCALE = 0.15f;
    // Runs at 90 degrees, when the cell is edge-on and the swap can't be seen. The jump to -90
    // lets the second half go on turning the same way and end at 0, so the tile isn't mirrored.
    const auto turn_over = [this] {
        show_tile(true);
        body().set_angles({0, -PIECE_FLIP_ANGLE, 0});
    };
    flip_ =
        tween::sequence()
            .wait(in_delay)
            .append(
                tween::turn(this, vec3{0, PIECE_FLIP_ANGLE, 0}, PIECE_FLIP_HALF_DURATION).ease(ease::IN_QUAD))
            .call(*this, turn_over)
            .append(tween::turn(this, vec3{}, PIECE_FLIP_HALF_DURATION))
            .append(tween::punch(this, PIECE_LAND_PUNCH_SCALE, PIECE_LAND_PUNCH_DURATION).elasticity(0.5f))
            .call(*this, [this] { is_piece_pending_ = false; })
            .real_time();
}

void item::skip_ani_piece() {
    // Does nothing for a cell without a flip or whose flip has landed. Otherwise the tween stops
    // first, so that it can't overwrite the angles and scale that are reset below.
    if (!std::exchange(is_piece_pending_, false)) return;
    flip_.stop();
    body().set_angles({});
    body().set_scale(1);
    show_tile(true);
}

}  // namespace ns_pick::result_soldier

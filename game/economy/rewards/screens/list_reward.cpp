/*
 * Extends the plain tile with receive badges, a completed mark and a separate view for jewels.
 * list_reward::set_info lets list_item fill the tile first, then resets its own extras, and for a
 * jewel blanks the tile again and hands over to the jewel view. The badge group is shown only when
 * reward_type_list::set_info reports a badge.
 */
#include "game/economy/rewards/screens/list_reward.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"

REGISTER_COMPONENT(ns_reward::reward_type_list);
REGISTER_COMPONENT(ns_reward::list_reward);

namespace ns_reward {

void reward_type_list::bind(binder& b) {
    b.part("type_first", game_obj_type_first_);
    b.part("type_confirmed", game_obj_type_confirmed_);
    b.part("type_clear", game_obj_type_clear_);
    b.part("type_try", game_obj_type_try_);
    b.part("type_prob", game_obj_type_prob_);
    b.part("type_event", game_obj_type_event_);
    b.part("type_x2", game_obj_type_x2_);
}

bool reward_type_list::set_info(reward_enum::receive_type in_type) {
    using enum reward_enum::receive_type;
    // Returns before the reset, so the badges stay as they were; list_reward hides the whole group
    // on false.
    if (in_type == NONE) return false;
    reset();
    switch (in_type) {
        case FIRST: return set_visible_obj(game_obj_type_first_, true);
        case CONFIRMED: return set_visible_obj(game_obj_type_confirmed_, true);
        case CLEAR: return set_visible_obj(game_obj_type_clear_, true);
        case TRY: return set_visible_obj(game_obj_type_try_, true);
        case PROB: return set_visible_obj(game_obj_type_prob_, true);
        // Shows two badges, the x2 one and, by falling through, the event one.
        case EVENT_X2: set_visible_obj(game_obj_type_x2_, true); [[fallthrough]];
        case EVENT: return set_visible_obj(game_obj_type_event_, true);
        default: return false;
    }
}

// Runs before each new badge is shown, so that the badge of an earlier reward does not stay beside
// it.
void reward_type_list::reset() {
    for (const auto& badge :
         {game_obj_type_first_, game_obj_type_confirmed_, game_obj_type_clear_, game_obj_type_try_,
          game_obj_type_prob_, game_obj_type_event_, game_obj_type_x2_})
        set_visible_obj(badge, false);
}

void list_reward::bind(binder& b) {
    list_item::bind(b);
    b.optional_part("list_jewel", list_jewel_);
    b.optional_part("complete", game_obj_complete_);
    b.optional_part("receive_types", receive_type_list_);
    b.value("use_receive_type", use_receive_type_);
}

bool list_reward::set_info(const reward_data& in_reward, const ns_item::list_item_options& in_options) {
    if (!list_item::set_info(in_reward, in_options)) return false;
    // Clears the mark on a reused tile, so set_complete(true) has to be called after set_info.
    set_complete(false);
    // The && order matters: the badge list is asked only if badges are wanted and the part exists.
    set_visible_obj(receive_type_list_, use_receive_type_ && receive_type_list_ &&
                                            receive_type_list_->set_info(in_reward.receive_type()));
    set_visible_obj(list_jewel_, false);
    // A jewel on a tile without the jewel view keeps the ordinary picture and count.
    if (in_reward.type() != reward_enum::type::JEWEL || !list_jewel_) return true;

    show_contents(false);
    const bool is_shown = list_jewel_->set_info_using_reward_index(in_reward.index(), in_reward.value_int());
    set_visible_obj(list_jewel_, is_shown);
    // When the jewel view refuses the index, the tile stays blank and the caller gets false,
    // although reward() already holds the jewel.
    return is_shown;
}

void list_reward::set_complete(bool in_is_complete) { set_visible_obj(game_obj_complete_, in_is_complete); }

}  // namespace ns_reward

/*
 * Shows a found reward on a card and, after a short wait, starts what follows it. For goods,
 * request_fly raises event_fly_effect_show with the start and target positions; for a relic,
 * show_relic opens the take popup. The same class also serves as the flying icon, through do_fly,
 * which sets the look and starts no follow-up.
 */
#include "game/economy/rewards/screens/reward_card.h"

#include "engine/motion/animator.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_reward::reward_card);

namespace ns_reward {

static vec2 find_fly_target(const reward_data& in_reward) {
    using ns_goods::goods_enum;
    const auto& battle = ns_battle::battle_mgr::instance();
    const node* icon = nullptr;
    if (in_reward.is(goods_enum::goods_type::GOLD) || in_reward.is(goods_enum::goods_type_etc::COIN))
        icon = battle.transform_icon_gold();
    else if (in_reward.is(goods_enum::goods_type_etc::FOOD))
        icon = battle.transform_icon_food();
    // Goods without a counter in the battle HUD, or with its icon missing, get the zero position
    // as target.
    return icon ? icon->world_position() : vec2{};
}

void reward_card::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.optional_part("txt_value", txt_value_);
}

void reward_card::init() { animator_ = body().get<animator>(); }

bool reward_card::set_info(const reward_data& in_reward) {
    set_img(img_pic_, reward_mgr::instance().get_pic(in_reward));
    util_ani::ani_play(animator_, ANI_NAME_IDLE);
    // Drops a follow-up still waiting from an earlier set_info, so a reused card does not launch
    // the previous reward.
    stop_all();
    switch (in_reward.type()) {
        case reward_enum::type::GOODS:
        case reward_enum::type::GOODS_ETC:
            set_text(txt_value_, str_num(in_reward.value_int()));
            start(request_fly(in_reward));
            return true;
        case reward_enum::type::ADVENTURE_ITEM:
            set_text(txt_value_, "");
            start(show_relic(in_reward.index()));
            return true;
        // By now the picture is set and the old follow-up stopped; false tells the caller that
        // nothing will follow.
        default: return false;
    }
}

// Must not go through set_info: each flying icon would then raise event_fly_effect_show again and
// start another swarm.
void reward_card::do_fly(const reward_data& in_reward) {
    set_img(img_pic_, reward_mgr::instance().get_pic(in_reward));
    set_text(txt_value_, str_num(in_reward.value_int()));
    util_ani::ani_play(animator_, ANI_NAME_FLY);
}

// Takes the reward by value, because the routine resumes after the caller's reference may have
// ended.
routine reward_card::request_fly(reward_data in_reward) {
    co_await seconds(FLY_DELAY_SEC);
    // Read after the wait, so the flight starts from where the picture is at that moment.
    const vec2 from = img_pic_ ? img_pic_->body().rect()->world_center() : vec2{};
    reward_mgr::instance().event_fly_effect_show.raise(from, find_fly_target(in_reward), in_reward);
}

routine reward_card::show_relic(int in_id) {
    co_await seconds(RELIC_DELAY_SEC);
    if (const auto* relic = ns_stage::stage_info_mgr::instance().get_item_adventure_item(in_id))
        ns_maze_obj::adventure_item::adventure_item_mgr::instance().show_take_popup(*relic);
}

}  // namespace ns_reward

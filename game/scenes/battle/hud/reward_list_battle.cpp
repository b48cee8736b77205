/*
 * Shows the rewards of a finished encounter on five fixed cards for a short time, then hides them
 * again. The maze manager's event starts a showing: the cards are filled, the maze is told that
 * rewards are on screen, and a routine waits before hiding. The maze's showing flag is set at the
 * start and cleared in hide(), so a showing has to end through hide().
 */
#include "engine/base/routine.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/economy/rewards/screens/reward_card.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"

namespace ns_scene_ingame {

// Shows for a moment what a battle, chest or trap gave, one card per kind, in place of the maze's navigation.
class reward_list_battle : public component {
  public:
    void bind(binder& b) override {
        b.part("item_coin", item_coin_);
        b.part("item_food", item_food_);
        b.part("item_item", item_item_);
        b.part("item_gold", item_gold_);
        b.part("item_blueprint", item_blueprint_);
    }

    void init() override { hide(); }

    void listen() override {
        // The list spends its idle time with its body inactive, so it has to hear the event in
        // that condition; otherwise the first hide() would be final.
        listen_while_inactive();
        on(ns_maze::maze_mgr::instance().event_reward_battle_result_show, &reward_list_battle::show);
    }

  private:
    using reward_type = ns_reward::reward_enum::type;

    static constexpr float SHOW_SEC = 1.5f, SHOW_MIMIC_DUNGEON_SEC = 0.7f;

    void show(const ns_reward::reward_data_list& in_rewards) {
        body().set_active(true);
        if (!is_awake()) return hide();  // the whole HUD is hidden, so nothing would end the showing
        set_info(in_rewards);

        ns_maze::maze_mgr::instance().set_is_reward_battle_showing(true);
        ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(
            false, false, ns_team::team_enum::team_type::NONE);
        // A new reward restarts the wait. Without this, rewards arriving 1 second into a 1.5
        // second showing would vanish after half a second, when the earlier routine hides the
        // list.
        stop_all();
        start(hide_later());
    }

    void set_info(const ns_reward::reward_data_list& in_rewards) {
        // The cards are reused, so a kind that is absent this time would still show the previous
        // amount.
        for (const auto& each : {item_coin_, item_food_, item_item_, item_gold_, item_blueprint_})
            set_visible_obj(each, false);
        for (const auto& reward : in_rewards.items()) {
            if (reward.type() == reward_type::TRAP) {
                ns_maze_obj::trap::trap_mgr::instance().show_take_popup(reward.index());
            } else if (auto* card = get_item(reward)) {
                // Rewards that map to the same card both write to it, and the last one decides
                // whether it stays visible.
                card->body().set_active(true);
                if (!card->set_info(reward)) card->body().set_active(false);
            }
        }
    }

    // Null means that the reward has no card, and set_info() then skips it.
    ns_reward::reward_card* get_item(const ns_reward::reward_data& in_reward) const {
        using goods = ns_goods::goods_enum::goods_type;
        using run_goods = ns_goods::goods_enum::goods_type_etc;
        if (in_reward.is(run_goods::COIN)) return item_coin_.get();
        if (in_reward.is(run_goods::FOOD)) return item_food_.get();
        if (in_reward.is(goods::GOLD)) return item_gold_.get();
        if (in_reward.is(goods::EQUIPMENT_HERO_LEVELUP_RANDOM)) return item_blueprint_.get();
        return in_reward.type() == reward_type::ADVENTURE_ITEM ? item_item_.get() : nullptr;
    }

    routine hide_later() {
        const bool is_mimic_dungeon = ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic();
        co_await seconds(is_mimic_dungeon ? SHOW_MIMIC_DUNGEON_SEC : SHOW_SEC);
        hide();
    }

    void hide() {
        auto& maze = ns_maze::maze_mgr::instance();
        // The flag is cleared before the event goes out, so a handler that asks already finds the
        // showing over.
        maze.set_is_reward_battle_showing(false);
        maze.event_reward_battle_result_hide_succ.raise();
        body().set_active(false);
    }

    ref<ns_reward::reward_card> item_coin_, item_food_, item_item_, item_gold_, item_blueprint_;
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::reward_list_battle);

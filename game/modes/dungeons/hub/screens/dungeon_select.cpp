// The list of the side modes, and the red dot that leads to it. Only templates name these classes.
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/day_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/modes/dungeons/mimic/util_reward.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"
#include "game/ui/popups/popup.h"

namespace ns_dungeon {

using scene_index = ns_scene::scene_enum::index;

// One mode's card:  <button component="ns_dungeon::list_dungeon" scene="DUNGEON_MIMIC" click="onClick">
class list_dungeon : public component {
  public:
    // The scene attribute selects the title, progress, rewards, key and click target, which lets
    // one class serve the cards of all three modes.
    void bind(binder& b) override {
        b.value("scene", scene_index_);
        b.part("txt_title", txt_title_);
        b.part("txt_desc", txt_desc_);
        b.part("reward_list", reward_list_);
        b.part("lock", game_obj_lock_);
        b.part("txt_lock_condition", txt_lock_condition_);
        b.part("ticket", game_obj_ticket_);
        b.part("img_ticket", img_ticket_);
        b.part("txt_ticket", txt_ticket_);
        b.action("onClick", &list_dungeon::onClick);
        b.action("onInfoClick", &list_dungeon::onInfoClick);
    }

    void listen() override {
        // A change of goods can affect the ticket, so just that part is redrawn. The other events
        // can change progress or rewards and rebuild the whole card.
        on(ns_goods::goods_mgr::instance().event_goods_refresh, &list_dungeon::refresh_ticket);
        on(ns_day::day_mgr::instance().event_day_refresh, &list_dungeon::refresh);
        on(ns_dungeon_vell::dungeon_vell_mgr::instance().event_floor_refresh, &list_dungeon::refresh);
        on(ns_pvp::pvp_info_mgr::instance().event_round_change, &list_dungeon::refresh);
    }

    // The first call comes from dungeon_select as it opens, later ones from the events above.
    // Everything is read anew, so calling it more often than needed does no harm beyond the work.
    void refresh() {
        const summary mode = make_summary();
        set_text(txt_title_, ns_scene::scene_mgr::str_name(scene_index_));
        set_text(txt_desc_, mode.progress);
        reward_list_->make_items(mode.rewards);
        refresh_ticket();
        // Asked without a notice, since this runs on redraws and not in answer to a click.
        const bool is_open = dungeon_mgr::instance().check_unlock(scene_index_, false);
        set_visible_obj(reward_list_, is_open);  // what opens it is written in that place
        set_visible_obj(game_obj_lock_, !is_open);
        // Conditions are filed by unlock content, so the scene index has to be translated first.
        set_text(txt_lock_condition_, ns_contents_unlock::contents_unlock_mgr::instance().str_condition(
                                          dungeon_mgr::content_index(scene_index_)));
    }

  private:
    struct summary {
        std::string progress;
        ns_reward::reward_data_list rewards;
    };

    // Gathers the parts of a card that differ by mode, so that refresh() needs no branches of its
    // own.
    summary make_summary() const {
        const auto& stages = ns_stage::stage_mgr::instance();
        if (scene_index_ == scene_index::DUNGEON_MIMIC) {
            using namespace ns_dungeon_mimic;
            const int floor = dungeon_mimic_info_mgr::instance().stage_using_max();
            // The rewards are a sample for one chest and one mimic on that floor. The bonus ratio
            // is worked out at this moment, so the card has to be redrawn when it changes.
            return {stages.str_floor(floor),
                    util_reward::make_reward(floor, util_attribute::calc_bonus_ratio(),
                                             {.chest = 1, .mimic = 1})};
        }
        if (scene_index_ == scene_index::DUNGEON_VELL) {
            const int floor = ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor_using_max();
            return {stages.str_floor(floor), ns_dungeon_vell::dungeon_vell_mgr::make_reward(floor)};
        }
        // Whatever is neither dungeon is treated as the arena, which shows its round and an empty
        // reward list.
        return {ns_pvp::pvp_mgr::str_round(ns_pvp::pvp_info_mgr::instance().round()), {}};
    }

    void refresh_ticket() {
        const auto key = dungeon_mgr::goods_type_key(scene_index_);
        // The tower has no key, so its ticket is hidden. The return below also keeps NONE from
        // being used to look up a picture or an amount.
        const bool has_keys = key != ns_goods::goods_enum::goods_type::NONE;
        set_visible_obj(game_obj_ticket_, has_keys);
        if (!has_keys) return;
        // The arena shows its refresh count as the limit, the mimic dungeon its maximum. A further
        // mode with keys would need its own case here, or it would show the mimic dungeon's
        // number.
        const int count_max = scene_index_ == scene_index::PVP
                                  ? ns_pvp::pvp_mgr::key_count_refresh
                                  : ns_dungeon_mimic::dungeon_mimic_mgr::key_count_max;
        set_img(img_ticket_, ns_goods::goods_mgr::instance().get_pic_goods(key));
        // The amount held is not capped by the limit: with a limit of 5, two keys read 2/5 and
        // seven read 7/5.
        set_text(txt_ticket_,
                 format_text("{}/{}", str_num(ns_user::user_info_mgr::instance().get_goods(key)), count_max));
    }

    void onClick() {
        // Here the unlock check may show its notice, so a click on a locked card tells the player
        // why nothing opens. The scene changes just for an unlocked mode.
        if (dungeon_mgr::instance().check_unlock(scene_index_, true))
            ns_battle::battle_mgr::instance().next_battle_scene(scene_index_);
    }

    void onInfoClick() {
        // There is no unlock check, so the rules of a mode can be read before it is open. The last
        // branch takes the arena, as in make_summary().
        if (scene_index_ == scene_index::DUNGEON_MIMIC)
            ns_dungeon_mimic::dungeon_mimic_mgr::instance().show_help();
        else if (scene_index_ == scene_index::DUNGEON_VELL)
            ns_dungeon_vell::dungeon_vell_mgr::instance().show_help();
        else
            ns_pvp::pvp_mgr::instance().show_help();
    }

    // While this is NONE, the card has no key and counts as locked, because dungeon_mgr maps NONE
    // to no goods and no unlock content.
    scene_index scene_index_ = scene_index::NONE;
    ref<label> txt_title_, txt_desc_, txt_lock_condition_, txt_ticket_;
    ref<ns_reward::reward_list> reward_list_;
    ref<node> game_obj_lock_, game_obj_ticket_;
    ref<picture> img_ticket_;
};

namespace select {

// Shows the cards that its template lists under "mode". After opening, the cards keep themselves
// up to date through their own events.
class dungeon_select : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.parts("mode", items_);
    }

    bool set_info(const args&) override {
        // A tap beside the cards doesn't close the list.
        set_is_hide_when_click_dark_layer(false);
        // The cards fill themselves on events alone, so without this call they would open with the
        // template's contents.
        for (const auto& each : items_) each->refresh();
        // A template without a card makes the opening fail instead of showing an empty list.
        return !items_.empty();
    }

  private:
    std::vector<ref<list_dungeon>> items_;
};

}  // namespace select

// Lit while the player holds a key of an open mode: of the one in the attribute `scene`, or of any.
class alarm_checker_dungeon_key : public ns_alarm::alarm_checker_abstract {
  public:
    void bind(binder& b) override { b.value("scene", scene_index_); }

    void listen() override {
        // The event's two arguments are dropped, because alarm_type() reads the amounts again
        // whenever it is asked.
        on(ns_goods::goods_mgr::instance().event_goods_refresh,
           [this](auto, auto) { event_refresh.raise(); });
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        // The tower is left out of the general case because it has no key and could not light the
        // dot. A new mode with keys has to be added here by hand.
        const bool is_lit = scene_index_ == scene_index::NONE
                                ? is_key_exist(scene_index::DUNGEON_MIMIC) || is_key_exist(scene_index::PVP)
                                : is_key_exist(scene_index_);
        return is_lit ? ns_alarm::alarm_enum::type::NORMAL : ns_alarm::alarm_enum::type::NONE;
    }

  private:
    // The tests run in this order so that NONE is sorted out before the amount is looked up. Keys
    // of a locked mode don't count, and the unlock check stays silent because no click led here.
    static bool is_key_exist(scene_index in_scene) {
        const auto key = dungeon_mgr::goods_type_key(in_scene);
        return key != ns_goods::goods_enum::goods_type::NONE &&
               dungeon_mgr::instance().check_unlock(in_scene, false) &&
               ns_user::user_info_mgr::instance().get_goods(key) > 0;
    }

    scene_index scene_index_ = scene_index::NONE;
};

}  // namespace ns_dungeon

// Templates refer to these classes by their full names, as in
// component="ns_dungeon::list_dungeon", so renaming a class or its namespace means changing the
// templates too.
REGISTER_COMPONENT(ns_dungeon::list_dungeon);
REGISTER_COMPONENT(ns_dungeon::select::dungeon_select);
REGISTER_COMPONENT(ns_dungeon::alarm_checker_dungeon_key);

/*
 * The shared course of a growth popup. refresh() asks the derived class whether a step is left and
 * lets its show_step() fill the stats, skills and cost through the helpers here. The button runs
 * do_step(), and once event_succ() names this soldier, ani_succ() plays and refreshes the popup
 * for the following step. While celebrating_ runs, ordinary refresh events are ignored.
 */
#include "game/meta/soldiers/screens/growth/growth_popup.h"

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/screens/list_item.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"
#include "game/meta/soldiers/widgets/skills/list_stat_levelup.h"
#include "game/roster/soldiers/battle/util_stat.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

void growth_popup::bind(binder& b) {
    popup::bind(b);
    b.part("figure", obj_unit_);
    b.part("stat_rank", stat_lv_);
    b.part("stat_atk", stat_atk_);
    b.part("stat_hp", stat_hp_);
    b.part("btn_step", btn_step_);
    b.parts("success", success_);
    b.part("payment", game_obj_payment_);
    b.rows("skill", skill_template_);
    b.rows("cost", cost_template_);
    b.action("onStepClick", &growth_popup::do_step);
}

void growth_popup::listen() {
    on(soldier_mgr::instance().event_refresh, [this](int in_index) {
        // Paying raises this as well; the success sequence refreshes when it is over.
        if ((in_index == -1 || in_index == soldier_index_) && !celebrating_.is_running()) refresh();
    });
    on(event_succ(), [this](int in_index) {
        if (in_index == soldier_index_) celebrating_ = start(ani_succ());
    });
}

bool growth_popup::set_info(const args& in_args) {
    // A sequence still running would otherwise go on under the new soldier index and refresh his
    // popup.
    stop(celebrating_);
    soldier_index_ = convert_to_type(in_args, 0, -1);
    return refresh();
}

bool growth_popup::refresh() {
    const soldier_info* info = soldier_info_mgr_my::instance().get_item(soldier_index_);
    // All checks come before the first change. After the last step the refresh in ani_succ() ends
    // here, so the success view stays and the payment stays hidden.
    if (!info || !info->is_alive() || !has_step(*info)) return false;
    // Must come before show_step(), which adds the new rows to this same list.
    dispose_game_obj_list(skill_items_);
    show_step(*info);
    obj_unit_->set_info_soldier(soldier_index_, 1, ns_unit::unit_enum::model_type::MID);
    show_success(false);
    return true;
}

void growth_popup::show_stats(const soldier_info& in_info, ranks in_after) {
    const ranks before{in_info.transcendence(), in_info.awakening()};
    // From {5, 0} to {5, 1} the row shows awakening 0 to 1; from {3, 0} to {4, 0} it shows
    // transcendence 3 to 4. If both change, awakening is shown.
    if (in_after.awakening != before.awakening)
        stat_lv_->set_info(before.awakening, in_after.awakening);
    else
        stat_lv_->set_info(before.transcendence, in_after.transcendence);

    // Both values use the soldier's present level, so the difference comes from the ranks alone.
    const auto show = [&](list_stat_levelup& out_row, auto in_calc) {
        out_row.set_info(in_calc(soldier_index_, in_info.lv(), before.transcendence, before.awakening),
                         in_calc(soldier_index_, in_info.lv(), in_after.transcendence, in_after.awakening));
    };
    show(*stat_atk_, util_stat::calc_attack_using_growth);
    show(*stat_hp_, util_stat::calc_hp_using_growth);
}

void growth_popup::show_cost(const ns_reward::reward_data_list& in_cost, bool in_can_pay,
                             const ns_item::list_item_options& in_options) {
    dispose_game_obj_list(cost_items_);
    for (auto& cost : in_cost.items()) {
        auto* tile = cost_template_.make<ns_item::list_item>();
        tile->set_info(cost, in_options);
        cost_items_.emplace_back(&tile->body());
    }
    btn_step_->set_gray(!in_can_pay);
}

void growth_popup::show_success(bool in_is) {
    for (const auto& each : success_) set_visible_obj(each, in_is);
    set_visible_obj(game_obj_payment_, !in_is);
}

list_ally_skill_info& growth_popup::add_skill_item() {
    // The row is kept in skill_items_ as well as returned: the caller fills it, ani_succ()
    // animates it and refresh() disposes of it.
    return *skill_items_.emplace_back(skill_template_.make<list_ally_skill_info>());
}

routine growth_popup::ani_succ() {
    show_success(true);
    play_succ_sound();
    if (auto* figure = obj_unit_->obj()) figure->ani_play("cheer", false);
    // With steps of 0.2 seconds the three rows follow at about 0.2, 0.4 and 0.6, the skills at
    // 0.8, and the refresh at 1.0.
    for (ref<list_stat_levelup> row : std::array{stat_lv_, stat_atk_, stat_hp_}) {
        co_await seconds(SUCC_STEP_SEC);
        row->ani_succ();
    }
    co_await seconds(SUCC_STEP_SEC);
    for (auto& item : skill_items_) item->ani_succ();
    co_await seconds(SUCC_STEP_SEC);
    // Called directly, because the refresh events that came during the sequence were skipped.
    refresh();
    pointers::content_changed();  // an impatient tap doesn't pay for the next rank unread
}

}  // namespace ns_soldier_ui

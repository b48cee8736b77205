/*
 * Draws the total gauge: a bar of the missions taken today, with a tappable item for each step of
 * the table. The gauge builds its items once in init and afterwards only refreshes them, when it
 * becomes active or when a mission or step event arrives. A tap goes to mission_daily_mgr, whose
 * events bring the new state back, so an item doesn't redraw itself after a claim.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/amounts.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/liveops/mission/screens/mission_widgets.h"
#include "game/ui/alarms/alarm_icon.h"

namespace ns_mission {

// One step of the total gauge. A tap takes its reward, or shows what that is.
class gauge_total_item : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_lv", txt_lv_);
        b.part("btn_take", btn_take_);
        b.part("obj_takeable", obj_takeable_);
        b.part("obj_received", obj_received_);
        b.part("alarm", alarm_);
        b.action("onClick", &gauge_total_item::onClick);
    }

    void set_info(int in_step) {
        // Has to be set first, since row() looks the table row up by this index.
        step_ = in_step;
        set_text(txt_lv_, std::to_string(row().complete_value));
        btn_take_->set_info(row().reward_data);
    }

    void refresh() {
        const bool is_takeable = daily::mission_daily_mgr::instance().is_take_enable_total(step_);
        set_visible_obj(obj_takeable_, is_takeable);
        alarm_->set_info(is_takeable ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE);
        set_visible_obj(obj_received_,
                        daily::mission_daily_info_mgr::instance().is_total_take_id_exist(step_));
    }

  private:
    // Needs a step that exists in the table; before set_info the index is -1 and this must not be
    // called.
    const daily::mission_daily_data& row() const {
        return *daily::local_data::instance().get_data_total(step_);
    }

    void onClick() {
        auto& missions = daily::mission_daily_mgr::instance();
        // Asked again at the tap instead of trusting the last refresh. Steps out of reach and
        // steps already taken both fall to the overview of the reward.
        if (missions.is_take_enable_total(step_))
            missions.take_reward_total(step_);
        else
            ns_reward::reward_mgr::instance().show_overview(row().reward_data);
    }

    int step_ = -1;
    ref<label> txt_lv_;
    ref<btn_take> btn_take_;
    ref<node> obj_takeable_, obj_received_;
    ref<ns_alarm::alarm_icon> alarm_;
};

// The number of missions taken today as a bar, with the steps placed along it.
class gauge_total : public component {
  public:
    void bind(binder& b) override {
        b.part("gauge", gauge_);
        b.part("txt_lv_total", txt_lv_total_);
        b.rows("step", step_rows_);
    }

    void init() override {
        const auto& table = daily::local_data::instance();
        // The index is the position in total_list, the same number that get_data_total and the
        // claim record use, so the order must not be changed here.
        for (int step = 0; const auto* row : table.total_list()) {
            auto* item = step_rows_.make<gauge_total_item>();
            const float place = calc_ratio_gauge(row->complete_value, table.total_complete_value_max());
            // Minimum and maximum anchor are the same point, so the item keeps its own size and
            // follows the bar when its parent is resized.
            item->body().get<rectangle>()->set_anchors({place, 0.5f}, {place, 0.5f});
            item->set_info(step++);
            items_.push_back(item);
        }
    }

    void listen() override {
        auto& missions = daily::mission_daily_mgr::instance();
        on(missions.event_refresh, &gauge_total::refresh);
        on(missions.event_refresh_total, &gauge_total::refresh);
    }

    void became_active() override { refresh(); }

  private:
    void refresh() {
        // Kept at zero or above, so a table without a usable maximum gives an empty gauge and not
        // a negative one.
        const int maximum = std::max(daily::local_data::instance().total_complete_value_max(), 0);
        // Capped at the last step: with a maximum of 6 and 8 missions taken, the bar and its text
        // stand at 6/6.
        const int value = std::min(daily::mission_daily_info_mgr::instance().reward_receive_count(), maximum);
        gauge_->set_value(value, maximum);
        set_text(txt_lv_total_, format_text("{0}/{1}", value, maximum));
        for (const auto& item : items_) item->refresh();
    }

    ref<gauge> gauge_;
    ref<label> txt_lv_total_;
    row_maker step_rows_;
    std::vector<ref<gauge_total_item>> items_;
};

}  // namespace ns_mission

REGISTER_COMPONENT(ns_mission::gauge_total_item);
REGISTER_COMPONENT(ns_mission::gauge_total);

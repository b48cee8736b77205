#include "engine/scene/component_kind.h"
#include "engine/ui/gauge.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/core/time/time_mgr.h"

namespace ns_unit {

// Shows the remaining battle time on the gauge of its node, until the battle is over:
//     <gauge component="ns_unit::time_gauge_boss"/>
class time_gauge_boss : public component {
  public:
    void init() override { gauge_ = body().get<gauge>(); }

    void listen() override {
        on(ns_battle::battle_event_mgr::instance().event_battle_time_refresh, &time_gauge_boss::set_gauge);
        on(game_event_mgr::instance().event_reset_ingame_info, [this](bool) { body().set_active(false); });
    }

  private:
    void set_gauge(float in_time, float in_time_max) {
        const float time = std::max(in_time, 0.0f);
        set_text(gauge_, ns_time::time_mgr::str_fight_clock(time));
        set_value(gauge_, time / in_time_max);
    }

    ref<gauge> gauge_;
};

}  // namespace ns_unit

REGISTER_COMPONENT(ns_unit::time_gauge_boss);

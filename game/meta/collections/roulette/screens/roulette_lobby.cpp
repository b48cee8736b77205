// The wheel's button in the lobby, and its red dot.
#include "engine/scene/binder.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_roulette {

class btn_roulette : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_roulette::onClick); }

  private:
    void onClick() { roulette_mgr::instance().show_roulette(roulette_enum::type::NONE); }
};

class alarm_checker_roulette : public ns_alarm::alarm_checker_abstract {
  public:
    // The daily reset raises no event of the wheel's own, but the one for all ad placements.
    void listen() override {
        auto& roulette = roulette_mgr::instance();
        refresh_on(roulette.event_free_refresh, roulette.event_spin_complete,
                   ns_ad::ad_mgr::instance().event_refresh,
                   ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ);
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        const auto& roulette = roulette_mgr::instance();
        return roulette.check_unlock(false) && roulette.spin_enable_all() ? ns_alarm::alarm_enum::type::REWARD
                                                                          : ns_alarm::alarm_enum::type::NONE;
    }
};

}  // namespace ns_roulette

REGISTER_COMPONENT(ns_roulette::btn_roulette);
REGISTER_COMPONENT(ns_roulette::alarm_checker_roulette);

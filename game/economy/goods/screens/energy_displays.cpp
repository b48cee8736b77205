// Energy is not a currency of the game yet: nothing starts its countdown, and its displays stay empty.
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_mgr.h"
#include "game/battle/abilities/cooltime/cooltime_abstract.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/screens/goods_displays.h"
#include "game/net/session/session.h"

namespace ns_goods {

// Turns the hooks of the energy timer into things others can use: each second it raises the
// remaining time as an event, and at the end it contacts the session.
class energy_cooltime_mgr : public manager<energy_cooltime_mgr>, public ns_cooltime::cooltime_abstract {
  public:
    energy_cooltime_mgr() : cooltime_abstract(ns_timer::timer_enum::type::ENERGY_COOLTIME) {}

    event<float> event_cooltime_refresh;  // remaining seconds; -1 when stopped

  private:
    void onUpdateSec() override { event_cooltime_refresh.raise(cooltime_remain_sec()); }
    void onComplete() override {
        // Forces the session check when the countdown ends, under the name of this timer.
        ns_network::session::instance().check_exception("energy_cooltime", {}, {.force = true});
    }
};

class goods_item_energy : public goods_item {
  public:
    void bind(binder& b) override {
        goods_item::bind(b);
        b.part("txt_time", txt_time_);
        // Has to come after the base bind, which reads the goods type from the layout. With NONE
        // the owned amount is an empty text.
        goods_type_ = goods_enum::goods_type::NONE;
    }
    void listen() override {
        goods_item::listen();
        on(energy_cooltime_mgr::instance().event_cooltime_refresh, &goods_item_energy::refresh);
    }
    void refresh() override {
        goods_item::refresh();
        // The base refresh writes only the count, so the time has to be cleared here on each
        // refresh.
        set_text(txt_time_, "");
    }

  private:
    ref<label> txt_time_;
};

// Stands apart from the goods displays: it follows no goods event, so its count is cleared once in
// init. A tap only shows the coming soon popup.
class obj_energy : public component, public press_target {
  public:
    void bind(binder& b) override { b.part("count", txt_value_); }
    void init() override { set_text(txt_value_, ""); }
    void click(const pointer&) override { game_mgr::instance().show_coming_soon_popup(""); }

  private:
    ref<label> txt_value_;
};

}  // namespace ns_goods

REGISTER_COMPONENT(ns_goods::goods_item_energy);
REGISTER_COMPONENT(ns_goods::obj_energy);

CREATE_MANAGER(ns_goods::energy_cooltime_mgr)

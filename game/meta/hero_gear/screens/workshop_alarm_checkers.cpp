// The reasons for the workshop's red dots.
#include "engine/scene/binder.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/util_levelup.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_equipment_hero {

// No dot shows before the workshop is unlocked.
class alarm_checker_workshop : public ns_alarm::alarm_checker_abstract {
  public:
    // The unlock has to refresh the dot as well, so a subclass that overrides listen calls this
    // one first.
    void listen() override { refresh_on(content_gate::instance().event_unlock_succ); }

    // Final, so that no subclass can go round the unlock test; it supplies only is_possible. That
    // is asked after the gate has opened, and not at all while it is closed.
    ns_alarm::alarm_enum::type alarm_type() const final {
        const bool is_open =
            content_gate::instance().check_use_enable(content_gate::index::MENU_WORKSHOP, false);
        return is_open && is_possible() ? ns_alarm::alarm_enum::type::NORMAL
                                        : ns_alarm::alarm_enum::type::NONE;
    }

  protected:
    virtual bool is_possible() const = 0;

  private:
    using content_gate = ns_contents_unlock::contents_unlock_mgr;
};

// For the part that its attribute "gear" names, or for all six without one.
class alarm_checker_equipment_hero : public alarm_checker_workshop {
  public:
    void bind(binder& b) override { b.value("gear", type_); }
    void listen() override {
        alarm_checker_workshop::listen();
        auto& gear = equipment_hero_mgr::instance();
        // A new level or tier can both use up a chance and open the next one.
        refresh_on(gear.event_levelup_succ, gear.event_upgrade_succ);
    }

  protected:
    gear_part type_ = gear_part::NONE;
};

// Shows that a level can be bought. Levels cost goods, so this one also listens to the goods,
// which can change without any event of the gear.
class alarm_checker_equipment_hero_levelup : public alarm_checker_equipment_hero {
    void listen() override {
        alarm_checker_equipment_hero::listen();
        refresh_on(ns_goods::goods_mgr::instance().event_goods_refresh);
    }
    bool is_possible() const override {
        return type_ == gear_part::NONE ? util_levelup::is_enable_levelup_any()
                                        : util_levelup::is_enable_levelup(type_);
    }
};
REGISTER_COMPONENT(ns_equipment_hero::alarm_checker_equipment_hero_levelup);

// Shows that a part can step into its next tier. The step is free, so the gear events of the base
// class are enough and goods don't matter.
class alarm_checker_equipment_hero_upgrade : public alarm_checker_equipment_hero {
    bool is_possible() const override {
        return type_ == gear_part::NONE ? util_upgrade::is_enable_upgrade_any()
                                        : util_upgrade::is_enable_upgrade(type_);
    }
};
REGISTER_COMPONENT(ns_equipment_hero::alarm_checker_equipment_hero_upgrade);

}  // namespace ns_equipment_hero

namespace ns_jewel {

// Shows that some jewels can be composed. It builds on the workshop checker directly, since it
// needs neither a gear part nor the gear events. Choosing another preset needs no refresh, because
// a jewel socketed in any preset is left out anyway.
class alarm_checker_jewel_compose : public ns_equipment_hero::alarm_checker_workshop {
    void listen() override {
        alarm_checker_workshop::listen();
        auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();  // a socketed jewel is no material
        refresh_on(jewel_mgr::instance().event_refresh, sockets.event_equip_succ, sockets.event_unequip_succ);
    }
    bool is_possible() const override { return jewel_mgr::instance().is_compose_enable_any(); }
};
REGISTER_COMPONENT(ns_jewel::alarm_checker_jewel_compose);

}  // namespace ns_jewel

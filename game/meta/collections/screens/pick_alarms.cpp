// The red dots of the two picks: unlocked, something left to collect, and affordable or already paid.
#include "engine/scene/binder.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/collection_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_collection {

// Holds the rule that both picks share. A derived checker names the collection event to listen to,
// and passes its page, its completion and its cost to alarm_for.
class alarm_checker_pick : public ns_alarm::alarm_checker_abstract {
  protected:
    // Goods and unlocks can switch the dot without any change in the collection, so both events
    // are listened to beside the given one.
    void listen_to_pick(event<>& in_collection_change) {
        refresh_on(in_collection_change, ns_goods::goods_mgr::instance().event_goods_refresh,
                   ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ);
    }

    static ns_alarm::alarm_enum::type alarm_for(page_type in_page, bool in_is_complete,
                                                const ns_reward::reward_data& in_cost,
                                                bool in_is_paid = false) {
        // All three conditions must hold. With the page enabled and cards left to collect, a cost
        // that the goods do not cover gives NONE, but the same cost with in_is_paid gives NORMAL.
        // A complete collection gives NONE even when paid.
        const bool can_pick = collection_mgr::is_contents_enable(in_page, false) && !in_is_complete &&
                              (in_is_paid || ns_goods::goods_mgr::instance().has_goods(in_cost, false));
        return can_pick ? ns_alarm::alarm_enum::type::NORMAL : ns_alarm::alarm_enum::type::NONE;
    }
};

class alarm_checker_talent_pick : public alarm_checker_pick {
  public:
    void listen() override { listen_to_pick(ns_talent::talent_mgr::instance().event_refresh); }

    ns_alarm::alarm_enum::type alarm_type() const override {
        // in_is_paid keeps its default of false here, so a talent pick depends on the goods alone.
        return alarm_for(page_type::TALENT, ns_talent::util_star::is_star_max_all(),
                         *ns_talent::talent_mgr::instance().calc_pick_cost());
    }
};

class alarm_checker_backpack_card_pick : public alarm_checker_pick {
  public:
    void listen() override { listen_to_pick(ns_backpack_card::backpack_card_mgr::instance().event_refresh); }

    ns_alarm::alarm_enum::type alarm_type() const override {
        const auto& cards = ns_backpack_card::backpack_card_mgr::instance();
        // A pending pick counts as paid, so the dot stays on even if the goods no longer cover the
        // cost.
        return alarm_for(page_type::BACKPACK_CARD, cards.is_graduated_all(), cards.calc_pick_cost(),
                         ns_backpack_card::backpack_card_info_mgr::instance().has_pick_pending());
    }
};

}  // namespace ns_collection

REGISTER_COMPONENT(ns_collection::alarm_checker_talent_pick);
REGISTER_COMPONENT(ns_collection::alarm_checker_backpack_card_pick);

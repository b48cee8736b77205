/*
 * Decides whether a red dot for soldier growth is due. alarm_type() asks the derived class about
 * one soldier or about all of them, and the listeners raise event_refresh when the answer may have
 * changed. Each derived class supplies the two checks for its kind of growth, and those whose step
 * costs goods also name the event of its success.
 */
#include "game/meta/soldiers/screens/growth/soldier_alarm_checkers.h"

#include "engine/scene/binder.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/growth/util_transcendence.h"
#include "game/roster/soldiers/growth/util_unlock.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;
using ns_contents_unlock::contents_unlock_mgr;

void alarm_checker_soldier::listen() {
    on(soldier_mgr::instance().event_refresh, &alarm_checker_soldier::onSoldierRefresh);
    refresh_on(contents_unlock_mgr::instance().event_unlock_succ);
}

void alarm_checker_soldier::listen_to_growth(event<int>& in_success) {
    // The class name is needed here. A plain listen() would call the derived override, which calls
    // this method again without end.
    alarm_checker_soldier::listen();
    on(in_success, &alarm_checker_soldier::onSoldierRefresh);
    // What the player can pay for changes with the goods, even when no soldier does.
    refresh_on(ns_goods::goods_mgr::instance().event_goods_refresh);
}

ns_alarm::alarm_enum::type alarm_checker_soldier::alarm_type() const {
    // The menu's unlock is tested first, so while it is locked there is no alarm and no soldier is
    // checked.
    const bool is_due =
        contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::MENU_SOLDIER, false) &&
        (soldier_index_ == -1 ? is_enable_any() : is_enable(soldier_index_));
    return is_due ? ns_alarm::alarm_enum::type::NORMAL : ns_alarm::alarm_enum::type::NONE;
}

void alarm_checker_soldier::set_soldier_index(int in_soldier_index) {
    // std::exchange stores the new index and returns the old one. Going from -1 to 7 raises the
    // event, while setting 7 again does not, so a screen may call this on each redraw.
    if (std::exchange(soldier_index_, in_soldier_index) != in_soldier_index) event_refresh.raise();
}

void alarm_checker_soldier::set_all_below(const node& in_root, int in_soldier_index) {
    // Finds the checkers by their base class, so one call sets level-up, transcendence, awakening
    // and unlock dots alike.
    for (auto* checker : in_root.all_below<alarm_checker_soldier>())
        checker->set_soldier_index(in_soldier_index);
}

void alarm_checker_soldier::onSoldierRefresh(int in_soldier_index) {
    // An index of -1 stands for all soldiers on either side. A checker for soldier 7 reacts to 7
    // and to -1 but not to 9; one without a soldier reacts to each event.
    if (in_soldier_index == -1 || soldier_index_ == -1 || in_soldier_index == soldier_index_)
        event_refresh.raise();
}

// The overrides can be private, as they are reached through the base class.
class alarm_checker_soldier_levelup : public alarm_checker_soldier {
    void listen() override { listen_to_growth(soldier_mgr::instance().event_levelup_succ); }
    bool is_enable(int in_index) const override { return util_levelup::is_enable_levelup(in_index); }
    bool is_enable_any() const override { return util_levelup::is_enable_levelup_any(); }
};
REGISTER_COMPONENT(ns_soldier_ui::alarm_checker_soldier_levelup);

class alarm_checker_soldier_transcendence : public alarm_checker_soldier {
    void listen() override { listen_to_growth(soldier_mgr::instance().event_transcendence_succ); }
    bool is_enable(int in_index) const override {
        return util_transcendence::is_enable_transcendence(in_index);
    }
    // Used while no soldier is set, for a dot that stands for the whole roster.
    bool is_enable_any() const override { return util_transcendence::is_enable_transcendence_any(); }
};
REGISTER_COMPONENT(ns_soldier_ui::alarm_checker_soldier_transcendence);

class alarm_checker_soldier_awakening : public alarm_checker_soldier {
    // Replaces the base listen(), but listen_to_growth() still runs it, so the soldier and unlock
    // events are heard too.
    void listen() override { listen_to_growth(soldier_mgr::instance().event_awakening_succ); }
    bool is_enable(int in_index) const override { return util_awakening::is_awakening_enable(in_index); }
    bool is_enable_any() const override { return util_awakening::is_enable_awakening_any(); }
};
REGISTER_COMPONENT(ns_soldier_ui::alarm_checker_soldier_awakening);

// Keeps the base listen(), so it follows soldier refreshes and content unlocks but neither the
// goods nor a success event of its own.
class alarm_checker_soldier_unlock : public alarm_checker_soldier {
    bool is_enable(int in_index) const override { return util_unlock::is_enable_unlock(in_index); }
    bool is_enable_any() const override { return util_unlock::is_enable_unlock_any(); }
};
REGISTER_COMPONENT(ns_soldier_ui::alarm_checker_soldier_unlock);

}  // namespace ns_soldier_ui

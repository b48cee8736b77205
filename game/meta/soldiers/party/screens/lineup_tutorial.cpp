/*
 * Ties the lineup screens to the tutorial manager: an announced state runs a screen's callback,
 * the callback can point the tutorial at a node, and the player's action then moves it on.
 */
#include "game/meta/soldiers/party/screens/lineup_tutorial.h"

#include "game/tutorial/tutorial_mgr.h"

namespace ns_party::lineup_tutorial {

using ns_tutorial::tutorial_mgr;

bool advance() {
    return tutorial_mgr::instance().next_step_if_playing({ns_tutorial::tutorial_enum::index::PARTY_EQUIP});
}

void on_state(owner& in_listener, state in_state, std::function<void()> in_callback) {
    in_listener.on(tutorial_mgr::instance().event_state_change,
                   [in_state, callback = std::move(in_callback)](state in_announced, const args&) {
                       if (in_announced == in_state) callback();
                   });
}

void point_at(node* in_target) {
    auto& tutorial = tutorial_mgr::instance();
    // The null test comes first, so next_step_using_obj is not called without a target.
    if (!in_target || !tutorial.next_step_using_obj(in_target)) tutorial.end();
}

}  // namespace ns_party::lineup_tutorial

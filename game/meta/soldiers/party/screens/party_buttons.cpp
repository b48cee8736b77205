/*
 * Two buttons for the lineup: one asks for confirmation and then runs the automatic lineup, the
 * other opens the lineup popup and moves the tutorial on. The question is shared in the abstract
 * base, and a derived class supplies just the work that follows a yes.
 */
#include "game/meta/soldiers/party/screens/party_buttons.h"

#include "engine/scene/binder.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/lineup_tutorial.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_party {

REGISTER_COMPONENT(ns_party::btn_party_auto);
REGISTER_COMPONENT(ns_party::btn_party_manage);

void btn_party_auto_abstract::bind(binder& b) { b.action("onClick", &btn_party_auto_abstract::onClick); }

// The lineup changes only inside the confirm callback. It drops the bool result, as do_equip shows
// its own notice either way.
void btn_party_auto_abstract::onClick() {
    const auto& lang = lang_mgr::instance();
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("PARTY_SET"), lang.get_text("PARTY_SET_AUTO_CONFIRM"), *this,
        [this] { do_party_equip_auto(); }, lang.get_text("CONFIRM"));
}

bool btn_party_auto::do_party_equip_auto() { return util_party_auto().do_equip(); }

void btn_party_manage::bind(binder& b) { b.action("onClick", &btn_party_manage::onClick); }

void btn_party_manage::listen() {
    lineup_tutorial::on_state(*this, lineup_tutorial::state::FIND_BTN_PARTY_MANAGE,
                              [this] { lineup_tutorial::point_at(&body()); });
}

void btn_party_manage::onClick() {
    party_mgr::instance().show_lineup();
    lineup_tutorial::advance();
}

}  // namespace ns_party

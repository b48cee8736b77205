/*
 * Connects a group of package buttons to iap_mgr. A click asks iap_mgr to show a package effect,
 * while events from iap_mgr and iap_condition_mgr both run refresh.
 */
#include "game/commerce/offers/screens/obj_recommand_group.h"

#include "engine/scene/binder.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/node_helpers.h"
#include "game/ui/notices/refuse.h"

REGISTER_COMPONENT(ns_iap::obj_recommand_group);

namespace ns_iap {

void obj_recommand_group::bind(binder& b) {
    b.part("buttons", buttons_);
    b.part("btn_newbie", btn_newbie_);
    b.action("onAdFreeClick", &obj_recommand_group::onAdFreeClick);
    b.action("onSoldierClick", &obj_recommand_group::onSoldierClick);
    b.action("onNewbieClick", &obj_recommand_group::onNewbieClick);
}

void obj_recommand_group::listen() {
    on(iap_mgr::instance().event_package_show_state_refresh, &obj_recommand_group::refresh);
    on(ns_iap_condition::iap_condition_mgr::instance().event_start_refresh, &obj_recommand_group::refresh);
}

void obj_recommand_group::show() { set_visible_obj(buttons_, true); }
void obj_recommand_group::hide() { set_visible_obj(buttons_, false); }

// Keeps the index for onNewbieClick and sets the button's visibility from it. Index 0 counts as a
// package, so 0 shows the button and -1 hides it.
void obj_recommand_group::set_btn_newbie(int in_iap_index) {
    iap_index_newbie_ = in_iap_index;
    set_visible_obj(btn_newbie_, in_iap_index >= 0);
}

void obj_recommand_group::onAdFreeClick() { iap_mgr::instance().show_package_effect_ad_free(); }
void obj_recommand_group::onSoldierClick() { iap_mgr::instance().show_package_effect_soldier(); }
void obj_recommand_group::onNewbieClick() {
    // Passes on the index last given to set_btn_newbie, or -1 if there was none; a false result
    // becomes the refusal notice.
    if (!iap_mgr::instance().show_package_effect(iap_index_newbie_)) ns_notice::refuse();
}

}  // namespace ns_iap

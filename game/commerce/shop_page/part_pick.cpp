/*
 * Runs the draw page's tabs: init pairs each tab button with its part, and a refresh prepares the
 * shared draw state and then selects a part. Unlocks gate every tab, and the featured soldier's
 * tab also needs a running banner. That tab is hidden when it can't be used, while the others stay
 * visible and explain themselves when tapped. Events about banners and unlocks keep this up to
 * date while the page is open.
 */
#include "game/commerce/shop_page/part_pick.h"

#include "engine/scene/binder.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/notices/notice_mgr.h"

REGISTER_COMPONENT(ns_shop::page::pick::part_pick);

namespace ns_shop::page::pick {

using ns_contents_unlock::contents_unlock_mgr;
using ns_pick::pick_mgr;
using ns_pick::pickup_soldier_mgr;

void part_pick::bind(binder& b) {
    b.part("pick_tabs", transform_tab_list_);
    b.part("pick_parts", transform_part_);
}

void part_pick::init() {
    const auto add = [this](type in_type, const std::string& in_name, std::string_view in_text) {
        // The check runs at each tap, so a tab that is unlocked while the page is open works
        // without being rebuilt. A locked one shows its notice and the current part stays.
        const auto click = [this, in_type] {
            if (check_unlock(in_type, true)) set_part(in_type);
        };
        part_base_.add_tab(in_type, transform_tab_list_.get(), "btn" + in_name, *this, click, in_text);
        part_base_.add_part(in_type, transform_part_.get(), in_name);
    };
    add(type::SOLDIER_NORMAL, "SoldierNormal", "@PICK_SOLDIER_TITLE");
    add(type::SOLDIER_PICKUP, "SoldierPickup", "@PICK_PICKUP");
    add(type::JEWEL_NORMAL, "JewelNormal", "@PICK_JEWEL_TITLE");
}

void part_pick::listen() {
    on(pickup_soldier_mgr::instance().event_refresh, &part_pick::onPickupSoldierRefresh);
    on(contents_unlock_mgr::instance().event_unlock_succ, &part_pick::refresh_tab_visible);
}

// A tab page receives events while it is hidden, and a draw that has a listener waits for its reveal.
void part_pick::became_active() {
    on(pick_mgr::instance().event_pick_ani_start,
       [](const ns_pick::pick_draw& in_draw) { pick_mgr::instance().show_pick_ani(in_draw); });
}

void part_pick::became_inactive() {
    // The manager may already be gone when the page closes during shutdown, so its existence is
    // checked before the listener is removed.
    if (pick_mgr::exists()) off(pick_mgr::instance().event_pick_ani_start);
}

void part_pick::refresh_contents(const args& in_args) {
    pick_mgr::instance().set_current_pick_state(ns_pick::pick_enum::pick_state::IDLE);
    auto& odds = ns_pick::pick_prob_mgr::instance();
    // The odds manager keeps this function, possibly for longer than the page exists. It therefore
    // holds a ref and tests it before asking whether the page is active.
    odds.set_tab_active_checker([page = ref(this)] { return page && page->body().is_active(); });
    odds.request_if_needed();
    // The lobby asks for the banners after a random delay, which the player should not have to wait out.
    if (!pickup_soldier_mgr::instance().did_receive_config())
        ns_pick::pick_connect_mgr::instance().pickup_soldier_config_get(true);

    refresh_tab_visible();
    // A call without a tab means the normal soldier tab. A tab that has no part, is locked or has
    // no running banner falls back to it as well, so a stale link into the page still shows
    // something.
    const type wanted = convert_to_type(in_args, 0, type::SOLDIER_NORMAL);
    set_part(part_base_.get_part(wanted) && is_tab_enable(wanted) ? wanted : type::SOLDIER_NORMAL);
}

bool part_pick::check_unlock(type in_type, bool in_need_notice) {
    using content = contents_unlock_mgr::index;
    const content gate = in_type == type::SOLDIER_PICKUP ? content::PICK_SOLDIER_PICKUP
                         : in_type == type::JEWEL_NORMAL ? content::PICK_JEWEL
                                                         : content::PICK_SOLDIER;
    return contents_unlock_mgr::instance().check_use_enable(gate, in_need_notice);
}

// Silent, unlike a tap, because it also decides visibility. An unlocked featured tab is still
// refused when no banner is running.
bool part_pick::is_tab_enable(type in_type) {
    return check_unlock(in_type, false) &&
           (in_type != type::SOLDIER_PICKUP ||
            pickup_soldier_mgr::instance().pick_index_ing_first() != ns_pick::pick_enum::index::NONE);
}

void part_pick::set_part(type in_type) {
    part_base_.set_type(in_type, true);
    part_base_.refresh_current_part();
}

void part_pick::refresh_tab_visible() {
    part_base_.set_tab_visible(type::SOLDIER_PICKUP, is_tab_enable(type::SOLDIER_PICKUP));
}

// A banner can end while the player is looking at it. Only then is the player told and moved to
// the normal tab; in the other tabs just the tab button changes. A hidden page skips this, since
// refresh_contents checks the tab again when it is shown.
void part_pick::onPickupSoldierRefresh() {
    if (!body().is_active()) return;
    refresh_tab_visible();
    if (part_base_.current_type() != type::SOLDIER_PICKUP || is_tab_enable(type::SOLDIER_PICKUP)) return;
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("PICKUP_END_TAB_CHANGE"));
    set_part(type::SOLDIER_NORMAL);
}

}  // namespace ns_shop::page::pick

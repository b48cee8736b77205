/*
 * Takes a spin from the tap to the granted prize. do_spin turns away what may not start, then goes
 * to onSpin, directly for an ad or through the session's check for a free spin. onSpin draws a
 * slot, claims its reward, records the spin and raises event_spin, on which the wheel merely acts
 * out a result that is already settled. is_spin_ing_ goes up with the grant and blocks further
 * spins until the screens or a relogin clear it. The remaining methods map a wheel to its table,
 * ad placement and texts.
 */
#include "game/meta/collections/roulette/roulette_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/core/numbers/random.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_roulette::roulette_mgr)

REGISTER_TABLE(ns_roulette::local_data_type_1);
REGISTER_TABLE(ns_roulette::local_data_type_2);

namespace ns_roulette {

namespace {

// NONE and END have no table. The callers turn the null into a count of -1 or a null row, so an
// unknown wheel can be asked about without a check beforehand.
const roulette_table* table_of(roulette_enum::type in_type) {
    if (in_type == roulette_enum::type::TYPE_1) return &local_data_type_1::instance();
    if (in_type == roulette_enum::type::TYPE_2) return &local_data_type_2::instance();
    return nullptr;
}

}  // namespace

void roulette_data::fields(archive& a) {
    // The short keys are the row format of both wheel tables; they must change together with the
    // data, not with the member names.
    a("i", index), a("r_t", reward_type), a("r_i", reward_index), a("r_v", reward_value);
}

// A relogin can cut off a spin before the wheel clears the flag, and do_spin would then refuse
// every later one.
void roulette_mgr::init() { on(game_event_mgr::instance().event_relogin, &roulette_mgr::reset_spin_ing); }

bool roulette_mgr::check_unlock(bool in_need_notice) const {
    return ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(
        ns_contents_unlock::contents_unlock_enum::index::ROULETTE, in_need_notice);
}

bool roulette_mgr::show_roulette(type in_type) {
    return check_unlock(true) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::ROULETTE, {in_type});
}

bool roulette_mgr::do_spin(type in_type, cost_type in_cost) {
    // The order matters: a closed wheel is refused before the unlock check, which is asked to give
    // notice.
    if (!roulette_enum::is_open(in_type) || !check_unlock(true) || is_spin_ing_) return false;
    if (in_cost == cost_type::FREE && roulette_info_mgr::instance().did_free_use(in_type)) return false;

    // A watched ad has been checked, and its view counts at once: it may not wait for the server.
    if (in_cost == cost_type::AD) return onSpin(in_type, in_cost);

    auto& session = ns_network::session::instance();
    // A second tap while the first check is still under way is refused, so one free spin can't be
    // asked for twice.
    if (session.is_exception_type_ing("spin")) return false;
    session.show_loading();
    if (session.check_exception("spin", {this, [=, this] { onSpin(in_type, in_cost); }}, {.force = true}))
        return true;
    // onSpin takes the loading screen away once the check has passed. When the check returns
    // false, that has to happen here.
    session.hide_loading();
    return false;
}

// The prize is granted here, without a second server check, and only a granted prize uses up the free spin.
bool roulette_mgr::onSpin(type in_type, cost_type in_cost) {
    ns_network::session::instance().hide_loading();
    auto& record = roulette_info_mgr::instance();
    const int slot_count = get_item_count(in_type);
    // The free use is tested again because time has passed since do_spin looked. An unknown wheel,
    // with its count of -1, and an empty table end here too.
    if (slot_count <= 0 || (in_cost == cost_type::FREE && record.did_free_use(in_type))) return false;

    const int slot = random_value(0, slot_count);
    const roulette_data* row = get_data_using_type(in_type, slot);
    ns_reward::reward_data_list given;
    // Handed to the claim instead of being run here, which ties the used free spin, the spin count
    // and the quest progress to the grant.
    const auto record_spin = [&] {
        if (in_cost == cost_type::FREE) record.add_free_use(in_type);
        record.set_record_spin_count(record.record_spin_count() + 1);
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::ROULETTE_SPIN, 1);
    };
    if (!row || !ns_reward::claim(row->reward_data(), "roulette", given, record_spin)) return false;

    // Set before event_spin is raised, so its listeners already see a spin in progress.
    is_spin_ing_ = true;
    // After an ad the upload comes with the view's count.
    if (in_cost != cost_type::AD)
        ns_save_data::save_data_mgr::instance().save_auto({.direct = true, .force = true});
    // With no wheel to take the event, nobody else would clear the flag or show the prize, so both
    // are done here.
    if (!event_spin.raise(in_type, slot, given)) {  // the wheel was closed meanwhile
        is_spin_ing_ = false;
        ns_reward::reward_mgr::instance().show_take_result_popup(given);
    }
    return true;
}

bool roulette_mgr::spin_enable(type in_type) const {
    if (!roulette_enum::is_open(in_type)) return false;
    // Either way is enough: with the free spin used, the answer depends on the wheel's ad alone.
    return !roulette_info_mgr::instance().did_free_use(in_type) ||
           ns_ad::ad_info_mgr::instance().is_watch_enable(convert_ad_index(in_type));
}

int roulette_mgr::get_item_count(type in_type) const {
    const roulette_table* table = table_of(in_type);
    return table ? table->item_count() : -1;
}

const roulette_data* roulette_mgr::get_data_using_type(type in_type, int in_index) const {
    const roulette_table* table = table_of(in_type);
    return table ? table->get_data_using_list_index(in_index) : nullptr;
}

ns_ad::ad_enum::index roulette_mgr::convert_ad_index(type in_type) {
    if (in_type == type::TYPE_1) return ns_ad::ad_enum::index::ROULETTE_TYPE_1;
    if (in_type == type::TYPE_2) return ns_ad::ad_enum::index::ROULETTE_TYPE_2;
    return ns_ad::ad_enum::index::NONE;
}

std::string roulette_mgr::str_name(type in_type) const {
    if (in_type == type::TYPE_1) return lang_mgr::instance().get_text("ROULETTE_VIZID_TITLE");
    if (in_type == type::TYPE_2) return lang_mgr::instance().get_text("ROULETTE_2_TITLE");
    return {};
}

std::string roulette_mgr::str_name_brief(type in_type) const {
    if (in_type == type::TYPE_1) return lang_mgr::instance().get_text("ROULETTE_VIZID_OBJ");
    if (in_type == type::TYPE_2) return lang_mgr::instance().get_text("ROULETTE_2_OBJ");
    return {};
}

}  // namespace ns_roulette

/*
 * Serves the screens around a draw: it starts draws through util_pick, keeps the draw state, opens
 * the popups and makes the button texts. The shared state in pick_state_ decides whether a new
 * draw may start and whether the loading sign shows; here it is changed through
 * set_current_pick_state alone, which tells the listeners. The popup methods return false when
 * nothing was shown, so a caller can go on without waiting for a popup to close.
 */
#include "game/economy/gacha/pick_mgr.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/scene/node.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_pick.h"
#include "game/economy/gacha/util_roll.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_pick::pick_mgr)

namespace ns_pick {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_reward::reward_data_list;

void pick_mgr::init() {
    // A login in the middle of a draw would otherwise leave the state at PACKET_SEND, in which no
    // new draw can start.
    on(game_event_mgr::instance().event_relogin,
       [this] { set_current_pick_state(pick_enum::pick_state::IDLE); });
}

bool pick_mgr::set_current_pick_state(pick_enum::pick_state in_state) {
    // Setting the same state again raises no event and leaves the loading sign alone.
    if (in_state == pick_state_) return false;
    // The sign appears while the request is out, without a message and without blocking the
    // screen. ANI leaves it as it is; the other states hide it.
    if (in_state == pick_enum::pick_state::PACKET_SEND)
        ns_network::session::instance().show_loading({.show_msg = false, .show_block = false});
    else if (in_state != pick_enum::pick_state::ANI)
        ns_network::session::instance().hide_loading();
    // Stored before the event, so that listeners who ask for the state get the new one.
    pick_state_ = in_state;
    event_pick_state_refresh.raise();
    return true;
}

bool pick_mgr::is_pick_enable_state() const {
    return pick_state_ == pick_enum::pick_state::IDLE || pick_state_ == pick_enum::pick_state::RESULT;
}

// ---- draws

bool pick_mgr::do_pick(const pick_request& in_request) {
    // A draw paid with an ad is refused here and has to come through do_pick_after_ad.
    return in_request.count_type != count_type::AD && util_pick::do_pick(in_request);
}

bool pick_mgr::do_pick_after_ad(index in_page, int in_count) {
    return util_pick::do_pick({in_page, count_type::AD, in_count});
}

bool pick_mgr::check_pick_pending() { return util_pick::check_pick_pending(); }

int pick_mgr::make_random_index_soldier(ns_unit::soldier::soldier_enum::grade in_grade, index in_page) {
    return util_roll::make_random_index_soldier(in_grade, in_page);
}

bool pick_mgr::check_reward_list_exception_soldier_alive(reward_data_list& inout_list) {
    // Changes the caller's list in place. The result then says whether anything is left in it to
    // show.
    util_roll::convert_duplicates(inout_list);
    return inout_list.count() > 0;
}

// ---- ads

bool pick_mgr::is_pick_ad_proper(index in_page) {
    // The grade pages, SOLDIER_A to SOLDIER_S, have no ad draw.
    return in_page == index::SOLDIER_NORMAL || in_page == index::JEWEL_NORMAL || is_pickup_page(in_page);
}

bool pick_mgr::is_pick_ad_enable(index in_page) {
    const auto ad = converter_pick_index_ad::get_ad_index(in_page);
    return ad != ns_ad::ad_enum::index::NONE && ns_ad::ad_info_mgr::instance().is_watch_enable(ad);
}

bool pick_mgr::is_pick_ad_enable_all_except_relic() {
    // Tries each number from 0 up to END and stops at the first page whose ad can be watched.
    // Numbers without an ad are sorted out by the NONE check in is_pick_ad_enable.
    for (int page = 0; page < static_cast<int>(index::END); ++page) {
        if (is_pick_ad_enable(static_cast<index>(page))) return true;
    }
    return false;
}

// ---- popups

bool pick_mgr::show_pick_ani(const pick_draw& in_draw) {
    const index page = in_draw.request.page;
    // Without this check a page of no main type would get the jewel animation, since the choice
    // below only asks whether it is a soldier page.
    return convert_to_main_type(page) != pick_enum::main_type::NONE &&
           popup_mgr::instance().show(is_type_soldier(page) ? popup_enum::index::PICK_ANI_SOLDIER
                                                            : popup_enum::index::PICK_ANI_JEWEL,
                                      {in_draw});
}

bool pick_mgr::show_ani_soldier_external(const reward_data_list& in_results,
                                         std::function<void()> in_complete) {
    // The animation borrows the shared draw state, so it must not start during a draw, whose state
    // it would overwrite.
    if (!in_results.is_valid() || !in_complete || is_pick_process_ing()) return false;
    // Set before the popup opens, so that no draw can start beneath it. If the popup doesn't open,
    // the state goes back to IDLE below and in_complete is not called.
    set_current_pick_state(pick_enum::pick_state::ANI);
    // The state is IDLE again before in_complete runs, so the callback may start a draw or another
    // animation itself.
    const auto finish = [this, in_complete] {
        set_current_pick_state(pick_enum::pick_state::IDLE);
        in_complete();
    };
    // These results come from outside a draw, so the request is only there to fill the record: it
    // says one normal draw however many results there are.
    const pick_draw draw{{index::SOLDIER_NORMAL, count_type::COUNT_1}, in_results};
    if (popup_mgr::instance().show(popup_enum::index::PICK_ANI_SOLDIER, {draw, finish})) return true;
    set_current_pick_state(pick_enum::pick_state::IDLE);
    return false;
}

bool pick_mgr::show_result(index in_page, count_type in_count_type, const reward_data_list& in_results,
                           int in_count) {
    const pick_draw draw{{in_page, in_count_type, in_count}, in_results};
    // Soldier and jewel draws share this one popup; the page travels along in the draw.
    return draw.is_valid() && convert_to_main_type(in_page) != pick_enum::main_type::NONE &&
           popup_mgr::instance().show(popup_enum::index::PICK_RESULT_SOLDIER, {draw});
}

bool pick_mgr::show_rate_popup(index in_page) {
    return in_page != index::NONE && popup_mgr::instance().show(popup_enum::index::PICK_RATE, {in_page});
}

bool pick_mgr::show_select_amount_popup(index in_page) {
    return popup_mgr::instance().show(popup_enum::index::PICK_SELECT_AMOUNT, {in_page});
}

bool pick_mgr::show_pick_ad_confirm_popup(index in_page, ns_ad::ad_enum::index in_ad, int in_count) {
    return in_page != index::NONE && in_ad != ns_ad::ad_enum::index::NONE && in_count >= 1 &&
           popup_mgr::instance().show(popup_enum::index::PICK_AD_CONFIRM, {in_page, in_ad, in_count});
}

bool pick_mgr::show_focus_soldier(std::vector<const soldier_data*> in_rows, bool in_is_auto) {
    return !in_rows.empty() && popup_mgr::instance().show(popup_enum::index::PICK_FOCUS_SOLDIER,
                                                          {std::move(in_rows), in_is_auto});
}

bool pick_mgr::add_focus_soldier(const soldier_data& in_row) {
    // Compares addresses, not contents, so the same table row is listed once. The list keeps the
    // pointers, so the rows have to outlive it.
    if (std::ranges::count(focus_soldier_list_, &in_row)) return false;
    focus_soldier_list_.push_back(&in_row);
    return true;
}

bool pick_mgr::show_mileage_shop() {
    auto& shops = ns_shop::shop_mgr::instance();
    // The shop opens only if its category passes the unlock check.
    return shops.check_unlock(ns_shop::shop_enum::category::MILEAGE, true) &&
           shops.show_shop_all(ns_shop::shop_enum::category::MILEAGE);
}

// ---- buttons and texts

pick_enum::count_type pick_mgr::get_count_type_1(index in_page) {
    return in_page == index::NONE ? count_type::NONE : count_type::COUNT_1;
}

pick_enum::count_type pick_mgr::get_count_type_2(index in_page) {
    // Grade pages offer single draws only and so have no second button. The range relies on the
    // three grade pages standing together in the enum.
    const bool is_grade_page = in_page >= index::SOLDIER_A && in_page <= index::SOLDIER_S;
    return in_page == index::NONE || is_grade_page ? count_type::NONE : count_type::COUNT_10;
}

bool pick_mgr::set_pick_btn(btn_buy& inout_btn, const pick_request& in_request) {
    const auto cost = in_request.get_cost();
    // A request without a cost hides its button. Since this is set either way, a later call with a
    // cost brings the button back.
    inout_btn.body().set_active(cost.has_value());
    if (!cost || !inout_btn.set_info(*cost)) return false;
    inout_btn.check_shortage(*cost);
    inout_btn.set_title(str_pick_btn_title(in_request.pick_count()));
    return true;
}

std::string pick_mgr::str_pick_btn_title(int in_count) {
    return in_count < 1 ? "" : format_text(lang_mgr::instance().get_text("PICK_COUNT"), str_num(in_count));
}

std::string pick_mgr::str_count_result(int in_count) {
    // A single result needs no multiplier: 1 gives an empty text, 10 gives "x10".
    return in_count < 2 ? "" : format_text("x{0}", in_count);
}

std::string pick_mgr::str_pick(index in_page) {
    using ns_unit::soldier::util_str::str_grade;
    using grade = ns_unit::soldier::soldier_enum::grade;
    const auto& lang = lang_mgr::instance();
    switch (in_page) {
        case index::SOLDIER_NORMAL: return lang.get_text("NORMAL");
        case index::SOLDIER_A: return str_grade(grade::A);
        case index::SOLDIER_A_ABOVE: return format_text(lang.get_text("GRADE_ABOVE"), str_grade(grade::A));
        case index::SOLDIER_S: return str_grade(grade::S);
        default:
            // A pickup page is named after its featured soldier, so the text changes with the
            // banner.
            return ns_unit::soldier::soldier_mgr::instance().str_name(
                pickup_soldier_mgr::instance().get_soldier_index(in_page));
    }
}

std::string pick_mgr::str_name(pick_enum::main_type in_type, bool in_use_sub_text) {
    // Other types than SOLDIER, JEWEL among them, get an empty text here.
    if (in_type != pick_enum::main_type::SOLDIER) return {};
    const auto& lang = lang_mgr::instance();
    const std::string& name = lang.get_text("SOLDIER");
    return in_use_sub_text ? format_text(lang.get_text("PICK_TYPE"), name) : name;
}

std::string pick_mgr::str_pick_soldier_type(pick_enum::pick_soldier_type in_type) {
    const auto& lang = lang_mgr::instance();
    switch (in_type) {
        case pick_enum::pick_soldier_type::NORMAL: return lang.get_text("PICK_NORMAL");
        case pick_enum::pick_soldier_type::PICKUP: return lang.get_text("PICK_PICKUP");
        case pick_enum::pick_soldier_type::LEGEND: return lang.get_text("PICK_LEGEND");
        // EPIC and EPIC_ABOVE end here too and get an empty text; str_pick names those pages by
        // their grade.
        default: return {};
    }
}

}  // namespace ns_pick

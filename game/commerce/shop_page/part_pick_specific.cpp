/*
 * Shows the draw buttons of one page and turns a tap into a draw request. Every refresh builds the
 * requests anew, so the buttons follow the goods the player holds, the odds and the ad counts,
 * whose events all lead to a refresh. A tap builds its own request and goes through pick, which
 * either hands it to the draw manager or first asks whether rubies may be spent. Ad draws take a
 * separate path through the ad manager.
 */
#include "game/commerce/shop_page/part_pick_specific.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_shop::page::pick {

using ns_pick::pick_enum;
using ns_pick::pick_mgr;
using ns_pick::pick_prob_mgr;

void part_pick_specific::bind(binder& b) {
    b.part("buttons", buttons_);
    b.part("btn_pick_1", btn_pick_1_);
    b.part("btn_pick_2", btn_pick_2_);
    b.part("btn_pick_ad", btn_pick_ad_);
    b.part("txt_pick_10_confirmed", txt_pick_10_confirmed_);
    b.part("btn_rate_info", game_obj_rate_info_);
    b.part("waiting", waiting_);
    b.action("onPick1Click", &part_pick_specific::onPick1Click);
    b.action("onPick2Click", &part_pick_specific::onPick2Click);
    b.action("onPickAdClick", &part_pick_specific::onPickAdClick);
    b.action("onRateInfoClick", &part_pick_specific::onRateInfoClick);
}

void part_pick_specific::listen() {
    on(ns_goods::goods_mgr::instance().event_goods_refresh, &part_abstract::force_refresh);
    on(pick_mgr::instance().event_prob_refresh, &part_abstract::force_refresh);
    on(pick_mgr::instance().event_ad_count_refresh, &part_abstract::force_refresh);
    on(ns_ad::ad_mgr::instance().event_refresh, &part_abstract::force_refresh);
    on(ns_ad::ad_mgr::instance().event_watch_complete, &part_abstract::force_refresh);
}

// The buttons need both the odds and a valid page. Until the odds are there, the waiting sign
// shows only while a request is under way; with no request running, both the sign and the buttons
// are hidden.
void part_pick_specific::refresh_contents(const args&) {
    set_text(txt_pick_10_confirmed_,
             format_text(lang_mgr::instance().get_text("GRADE_CONFIRMED"), str_pick_10_confirmed_tier()));

    const auto& odds = pick_prob_mgr::instance();
    set_visible_obj(waiting_, !odds.is_ready() && odds.is_requesting());
    const bool is_open = odds.is_ready() && pick_index() != pick_enum::index::NONE;
    set_visible_obj(game_obj_rate_info_, is_open);
    set_visible_obj(buttons_, is_open);
    if (!is_open) return;

    // The button is optional in the template, so it is tested before it is dereferenced.
    if (btn_pick_1_)
        pick_mgr::set_pick_btn(*btn_pick_1_, make_request(pick_mgr::get_count_type_1(pick_index())));
    if (btn_pick_2_)
        pick_mgr::set_pick_btn(*btn_pick_2_, make_request(pick_mgr::get_count_type_2(pick_index())));
    refresh_btn_pick_ad();
}

// Visibility is set before the early return, so a button left over from an earlier refresh
// disappears once the ad draw is no longer offered.
void part_pick_specific::refresh_btn_pick_ad() {
    const bool is_offered = pick_mgr::is_pick_ad_enable(pick_index());
    set_visible_obj(btn_pick_ad_, is_offered);
    if (!btn_pick_ad_ || !is_offered) return;
    btn_pick_ad_->set_interactable(true);
    btn_pick_ad_->set_title(pick_mgr::str_pick_btn_title(PICK_COUNT_AD));
    btn_pick_ad_->set_cost_img(ns_goods::goods_enum::goods_type::AD);
    btn_pick_ad_->set_cost_text(
        ns_ad::ad_mgr::instance().str_count(converter_pick_index_ad::get_ad_index(pick_index())));
}

std::string part_pick_specific::str_pick_10_confirmed_tier() const {
    return ns_unit::soldier::util_str::str_grade(ns_unit::soldier::soldier_enum::TIER_PICK_10_CONFIRMED);
}

// The page and count must be set before choose_currency, which picks the means of payment for
// exactly this draw.
ns_pick::pick_request part_pick_specific::make_request(pick_enum::count_type in_count_type) const {
    ns_pick::pick_request request{.page = pick_index(), .count_type = in_count_type};
    request.choose_currency();
    return request;
}

// Also guards against a second tap while a draw is still being processed.
bool part_pick_specific::can_pick() {
    return pick_prob_mgr::instance().is_ready() && !pick_mgr::instance().is_pick_process_ing();
}

void part_pick_specific::onPick1Click() { pick(make_request(pick_mgr::get_count_type_1(pick_index()))); }
void part_pick_specific::onPick2Click() { pick(make_request(pick_mgr::get_count_type_2(pick_index()))); }

// asks_up_to_ remembers the largest key stock seen at a key draw. With 15 keys, a draw of 10 sets
// it to 15 and leaves 5. The next draw of 10 no longer goes by key, and as 10 is within 15, the
// player is asked first. A draw larger than the remembered stock goes straight on, and so does one
// whose cost isn't covered, which is left to do_pick.
void part_pick_specific::pick(const ns_pick::pick_request& in_request) {
    if (!can_pick()) return;
    if (in_request.is_goods_key) {
        // The stock is read before do_pick spends the keys. Taking the maximum keeps a later,
        // smaller stock from lowering the mark: after 15, a key draw with 5 left still leaves 15.
        const auto cost = in_request.get_cost();
        asks_up_to_ =
            std::max(asks_up_to_, ns_goods::goods_mgr::instance().get_value(cost->type(), cost->index()));
    } else if (in_request.pick_count() <= asks_up_to_ && in_request.has_cost(false)) {
        return ask_for_rubies(in_request);
    }
    pick_mgr::instance().do_pick(in_request);
}

// The button took keys until now, and a player who goes on tapping may not see that its price has changed.
void part_pick_specific::ask_for_rubies(const ns_pick::pick_request& in_request) {
    const auto& lang = lang_mgr::instance();
    const std::string price = str_num(in_request.get_cost()->value_int());
    // The answer comes after this method has returned, so the request is captured by copy.
    // Clearing the mark must come before pick, or the same question would open again; at 0 a draw
    // of 10 passes straight through. Going through pick also repeats the can_pick check at the
    // moment of the answer. From then on the player isn't asked again until another key draw sets
    // the mark.
    const auto pay = [=, this] {
        asks_up_to_ = 0;
        pick(in_request);
    };
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("PICK"), format_text(lang.get_text("PICK_RUBY_CONFIRM"), price), *this, pay,
        pick_mgr::str_pick_btn_title(in_request.pick_count()));
}

// The page and the draw count travel with the ad request as plain numbers. A page of NONE is
// turned away first, as it has no ad to look up.
void part_pick_specific::onPickAdClick() {
    const pick_enum::index page = pick_index();
    if (can_pick() && page != pick_enum::index::NONE)
        ns_ad::ad_mgr::instance().check_show_ad(converter_pick_index_ad::get_ad_index(page),
                                                static_cast<int>(page), PICK_COUNT_AD, false);
}

void part_pick_specific::onRateInfoClick() { pick_mgr::instance().show_rate_popup(pick_index()); }

}  // namespace ns_shop::page::pick

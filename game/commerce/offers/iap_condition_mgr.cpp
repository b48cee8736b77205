/*
 * Opens an offer for each milestone row that a reported value reaches, queues its announcement,
 * and closes it once a result is taken. check_start adds to the record in iap_condition_info_mgr,
 * and the showing code reads offers back from there. An offer travels through the popup queue as a
 * single int, which show_overview decodes. show_story then puts the offer in viewing_, which must
 * be set before do_process accepts a result for it. Mailed rewards and bought products come back
 * by separate calls, and both end in close_offer.
 */
#include "game/commerce/offers/iap_condition_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/offers/iap_condition_data.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_iap_condition::iap_condition_mgr)

namespace ns_iap_condition {

using ns_formula::formula_mgr;
using ns_iap::iap_data;
using ns_iap::iap_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

using condition_type = iap_condition_enum::condition_type;

// The base of the queue keys. A family's value must lie from 0 to END - 1, or its key decodes to
// another offer.
constexpr int FAMILY_COUNT = static_cast<int>(condition_type::END);

// The family is the remainder and the index the quotient. If FAMILY_COUNT were 5, family 2 with
// index 3 would give 3 * 5 + 2 = 17, and from_queue_key would get back 17 % 5 = 2 and 17 / 5 = 3.
// A negative index does not survive the round trip.
int to_queue_key(offer_key in_offer) {
    return in_offer.index * FAMILY_COUNT + static_cast<int>(in_offer.condition_type);
}

offer_key from_queue_key(int in_key) {
    return {static_cast<condition_type>(in_key % FAMILY_COUNT), in_key / FAMILY_COUNT};
}

// A "clear" milestone is reached by going beyond its value.
bool is_reached(const iap_condition_data& in_row, int in_value) {
    using enum iap_condition_enum::type;
    const bool is_clear =
        in_row.type == STAGE_CLEAR || in_row.type == DUNGEON_DAY_CLEAR || in_row.type == DUNGEON_STAR_CLEAR;
    // For a row value of 10, a clear milestone needs 11 and the other types need 10.
    return is_clear ? in_value > in_row.value : in_value >= in_row.value;
}

// Gives -1 while the time is unknown. A formula result below 1 falls back to the default length:
// at time 1000, a result of 600 gives 1600, and a result of 0 gives 1000 + TIME_EXPIRE_DEFAULT.
int64_t make_cooltime_end_sec() {
    const int64_t now = game_mgr::instance().current_time_sec();
    const int seconds = formula_mgr::instance().get_value_int(formula_mgr::index::IAP_CONDITION_TIME_SEC);
    return now < 1 ? -1 : now + (seconds >= 1 ? seconds : iap_condition_enum::TIME_EXPIRE_DEFAULT);
}

std::vector<const iap_data*> products_on_sale(condition_type in_family) {
    // These families have no products, so both purchase results find nothing for them.
    if (in_family == condition_type::NONE || in_family == condition_type::PVP ||
        in_family == condition_type::EVENT_PVP)
        return {};
    // This is a vector of its own, so erasing from it leaves the table whole. The rows keep their
    // order, on which "first" and "last" in the two searches below depend.
    auto products = ns_iap::local_iap_data::instance().rows();
    std::erase_if(products, [&](const iap_data* in_row) {
        return in_row->iap_condition_product_type != in_family ||
               !iap_mgr::instance().is_purchase_enable(*in_row, false);
    });
    return products;
}

// The first product of the highest tier up to the player's.
const iap_data* find_base_product(condition_type in_family) {
    const int tier =
        std::clamp(game_info_mgr::instance().purchase_tier(), 1, iap_condition_enum::TIER_MAX - 1);
    const iap_data* best = nullptr;
    for (const iap_data* each : products_on_sale(in_family)) {
        // The strict comparison keeps the earlier row among equals. For a player of tier 3 and
        // products of tiers 1, 2, 2 and 4, it picks the first of tier 2. If all products lie above
        // the player's tier, the result is null.
        if (each->tier <= tier && (!best || each->tier > best->tier)) best = each;
    }
    return best;
}

// The last other product of the base's tier, or else the first of the next higher tier.
const iap_data* find_premium_product(condition_type in_family, const iap_data& in_base) {
    const iap_data* best = nullptr;
    for (const iap_data* each : products_on_sale(in_family)) {
        // The base is recognised by its address, so in_base must be the table's row itself and not
        // a copy.
        if (each == &in_base || each->tier < in_base.tier) continue;
        // With a base of tier 2 and others of tiers 3, 2, 2 in this order, the 3 is taken first,
        // then replaced by each 2, so the last one stays. With others of tiers 4, 3, 3, the first
        // 3 stays, since an equal tier replaces only at the base's tier.
        if (!best || each->tier < best->tier || each->tier == in_base.tier) best = each;
    }
    return best;
}

ns_reward::reward_data make_ruby_reward(formula_mgr::index in_amount) {
    return {ns_goods::goods_enum::goods_type::RUBY, formula_mgr::instance().get_value_int(in_amount)};
}

}  // namespace

void iap_condition_mgr::init() {
    on(game_event_mgr::instance().event_player_change, &iap_condition_mgr::reset);
}

bool iap_condition_mgr::check_start(type in_type, int in_type_sub, int in_index_sub, int in_value) {
    if (in_type == type::NONE || in_value < 1 || !game_info_mgr::instance().is_process_enable()) return false;
    // Computed once, so all offers opened by one report close at the same moment.
    const int64_t end_sec = make_cooltime_end_sec();
    const local_data* tables[] = {&local_data_stage::instance(), &local_data_dungeon_day::instance(),
                                  &local_data_soldier::instance()};
    bool did_open = false;
    for (const local_data* table : tables) {
        for (const int key : table->index_list()) {
            const iap_condition_data& row = *table->get_data_using_list_index(key);
            const bool matches = row.type == in_type && (in_type_sub < 0 || in_type_sub == row.type_sub) &&
                                 (in_index_sub < 0 || in_index_sub == row.index_sub) &&
                                 is_reached(row, in_value);
            // The key holds the row's own index, not the list key that the loop runs over.
            const offer_key offer{table->condition_type, row.index};
            // add_item runs only for a matching row. It both records the offer and tells whether
            // it is new, so a milestone reported again is not queued again.
            if (!matches || !iap_condition_info_mgr::instance().add_item(offer, end_sec)) continue;
            ns_popup::popup_reserve_mgr::instance().add_data(
                ns_popup::reserve_data_iap_condition(to_queue_key(offer)));
            did_open = true;
        }
    }
    // Saving and raising the event wait until the loops are done, so several offers opened
    // together cost one save, and listeners find all of them in the record.
    if (!did_open) return false;
    ns_save_data::save_data_mgr::instance().save_auto();
    event_start_refresh.raise();
    return true;
}

// ---- showing

int iap_condition_mgr::get_iap_index_default(condition_type in_family) const {
    const auto found = iap_index_defaults_.find(in_family);
    return found == iap_index_defaults_.end() ? -1 : found->second;
}

void iap_condition_mgr::set_iap_index_default(condition_type in_family, int in_iap_index) {
    iap_index_defaults_[in_family] = in_iap_index;
}

bool iap_condition_mgr::is_valid(const iap_condition_info_detail& in_offer) const {
    // This looks at the family's default product, not at the ones find_iap_index picks for the two
    // purchase results. A family therefore needs set_iap_index_default before its offers can be
    // valid.
    const iap_data* product =
        iap_mgr::instance().get_data(get_iap_index_default(in_offer.key.condition_type));
    return !in_offer.did_expire() && product && iap_mgr::instance().is_purchase_enable(*product, false);
}

const iap_condition_info_detail* iap_condition_mgr::find_view_enable_info(condition_type in_family) const {
    const iap_condition_info_detail* first = nullptr;
    for (const auto* each : iap_condition_info_mgr::instance().items()) {
        if (in_family != condition_type::NONE && each->key.condition_type != in_family) continue;
        // On equal ends the offer listed earlier stays, which happens when one report opened
        // several. Ends of 1600, 1300 and 1300 give the second offer.
        if (is_valid(*each) && (!first || each->cooltime_end_sec < first->cooltime_end_sec)) first = each;
    }
    return first;
}

bool iap_condition_mgr::show_overview(int in_queue_key) {
    const offer_key offer = from_queue_key(in_queue_key);
    if (!iap_condition_info_mgr::instance().get_item(offer) ||
        !popup_mgr::instance().show(popup_enum::index::IAP_CONDITION_OVERVIEW, {offer}))
        return false;
    // Marked only after the popup has really been shown, so that check_show_request can still
    // queue an offer whose popup failed to open.
    announced_.insert(in_queue_key);
    return true;
}

void iap_condition_mgr::check_show_request() {
    for (const auto* each : iap_condition_info_mgr::instance().items()) {
        const int key = to_queue_key(each->key);
        if (!each->did_expire() && !announced_.contains(key))
            ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_iap_condition(key));
    }
}

bool iap_condition_mgr::show_story(offer_key in_offer) {
    const auto* offer = iap_condition_info_mgr::instance().get_item(in_offer);
    if (!offer || !is_valid(*offer)) return false;
    // Must come before show: the popup gets no arguments and reads viewing_offer() while it is
    // being set up.
    viewing_ = in_offer;
    return popup_mgr::instance().show(popup_enum::index::IAP_CONDITION_SELECT);
}

std::string iap_condition_mgr::str_expect(int in_choice) const {
    // Choice 2 reads the key IAP_CONDITION_TYPE_1_EXPECT_2.
    return lang_mgr::instance().get_text(format_text("IAP_CONDITION_TYPE_1_EXPECT_{}", in_choice));
}

std::string iap_condition_mgr::str_select(int in_choice) const {
    return lang_mgr::instance().get_text(format_text("IAP_CONDITION_TYPE_1_SELECT_{}", in_choice));
}

// With viewing_ back at the default key, do_process refuses real offers until one is viewed again.
// Clearing announced_ lets the new account's open offers be announced. The default products are
// kept.
void iap_condition_mgr::reset() {
    viewing_ = {};
    announced_.clear();
}

// ---- taking a result

bool iap_condition_mgr::do_process(offer_key in_offer, result_type in_result) {
    const auto* offer = iap_condition_info_mgr::instance().get_item(in_offer);
    // The key must match viewing_, because the mail and purchase steps that follow work on
    // viewing_ and not on the key passed here.
    if (!offer || in_offer != viewing_ || offer->did_expire()) return false;
    // True means only that the request was accepted. The offer stays open until the answer
    // arrives.
    if (in_result == result_type::FREE)
        return take_reward_by_mail(ns_message_box::message_box_enum::SUB_TYPE_FREE);
    if (in_result == result_type::AD)
        return ns_ad::ad_mgr::instance().check_show_ad(ns_ad::ad_enum::index::IAP_CONDITION, -1, -1, false);
    // The product is looked up again at the click, so what counts is the player's tier and what is
    // on sale at this moment.
    const iap_data* product =
        iap_mgr::instance().get_data(find_iap_index(in_offer.condition_type, in_result));
    return product && ns_iap::iap_connect_mgr::instance().purchase_using_dia({product->product_id}, true);
}

bool iap_condition_mgr::take_reward_by_mail(int in_sub_type) {
    using namespace ns_message_box;
    // Copied, because the answer may come after the player has opened another offer or reset has
    // cleared viewing_. The lambda closes the offer that was asked for.
    const offer_key offer = viewing_;
    const auto on_response = [=, this](bool in_is_sent) {
        if (in_is_sent)
            do_process_after_reward_not_iap(offer);
        else
            ns_notice::refuse();
    };
    // The last text names the offer to the server: family 2 with index 5 gives "2_5".
    return iap_condition_info_mgr::instance().get_item(offer) &&
           message_box_connect_mgr::instance().message_add(
               message_box_enum::type::IAP_CONDITION, in_sub_type,
               format_text("{}_{}", static_cast<int>(offer.condition_type), offer.index), on_response);
}

void iap_condition_mgr::do_process_after_reward_not_iap(offer_key in_offer) {
    // The result is not checked: the reward has already been sent, so the notice is due even if
    // the record no longer holds the offer. Only this path, without a purchase, lowers the
    // purchase tier.
    close_offer(in_offer);
    iap_mgr::instance().set_purchase_tier_down();
    ns_notice::notice_mgr::instance().show_notice("@MESSAGE_BOX_REWARD_HELP");
}

bool iap_condition_mgr::do_process_after_reward(const ns_reward::reward_data_list& in_contents) {
    // The purchase brings no offer key, so the viewed offer is the one closed. If it is not in the
    // record, nothing is shown.
    if (!close_offer(viewing_)) return false;
    // The lobby is the fallback for when the result popup does not open.
    return ns_reward::reward_mgr::instance().show_take_result_popup_iap(in_contents,
                                                                        {.is_from_mailbox = true}) ||
           ns_battle::battle_mgr::instance().go_lobby();
}

bool iap_condition_mgr::close_offer(offer_key in_offer) {
    auto& offers = iap_condition_info_mgr::instance();
    if (!offers.get_item(in_offer)) return false;
    popup_mgr::instance().hide(popup_enum::index::IAP_CONDITION_SELECT);
    // The offer is marked before the save, so that a restart does not bring it back as open.
    offers.set_expire(in_offer);
    ns_save_data::save_data_mgr::instance().save_auto();
    return true;
}

ns_reward::reward_data iap_condition_mgr::reward_free() {
    return make_ruby_reward(formula_mgr::index::IAP_CONDITION_REWARD_FREE);
}

ns_reward::reward_data iap_condition_mgr::reward_ad() {
    return make_ruby_reward(formula_mgr::index::IAP_CONDITION_REWARD_AD);
}

int iap_condition_mgr::find_iap_index(condition_type in_family, result_type in_result) {
    if (in_result != result_type::IAP && in_result != result_type::IAP_PREMIUM) return -1;
    const iap_data* product = find_base_product(in_family);
    // The premium product is searched from the base, so without a base there is no premium either.
    // If only tiers above the player's are on sale, both results give -1.
    if (product && in_result == result_type::IAP_PREMIUM) product = find_premium_product(in_family, *product);
    return product ? product->index : -1;
}

}  // namespace ns_iap_condition

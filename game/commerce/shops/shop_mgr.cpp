/*
 * Answers questions about the six category shops and opens the shop popups. A category leads
 * through parts_of to its table, which holds the rows, and its store, which holds the counts and
 * the show type; most methods combine the two. The featured soldier is an extra row built here
 * from the running banner. A purchase passes the unlock check in buy and goes on to util_buy.
 * Counts of rows priced by a catalogue product are read from iap_info_mgr instead of the store.
 */
#include "game/commerce/shops/shop_mgr.h"

#include <ranges>

#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/shops/shop_info_mgr.h"
#include "game/commerce/shops/shop_pvp_mgr.h"
#include "game/commerce/shops/util_buy.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_shop::shop_mgr)

namespace ns_shop {

using ns_contents_unlock::contents_unlock_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

using enum shop_enum::category;

// Both pointers are set for a category with a shop, and both are null for any other.
struct shop_parts {
    shop_local_data_abstract* table = nullptr;
    shop_info_mgr_abstract* store = nullptr;
};

template <shop_enum::category CATEGORY>
shop_parts parts_of() {
    return {&local_data<CATEGORY>::instance(), &shop_info_mgr<CATEGORY>::instance()};
}

// Turns a category known only at run time into the matching template instances. A new shop needs a
// case here and in category_id, an entry in ALL_CATEGORIES, and its own table and manager
// registrations.
shop_parts parts_of(shop_enum::category in_category) {
    switch (in_category) {
        case TRADING: return parts_of<TRADING>();
        case SOLDIER_SHOP: return parts_of<SOLDIER_SHOP>();
        case PVP: return parts_of<PVP>();
        case VELL_SHOP: return parts_of<VELL_SHOP>();
        case MILEAGE: return parts_of<MILEAGE>();
        case MILEAGE_PICKUP: return parts_of<MILEAGE_PICKUP>();
        default: return {};
    }
}

// reset_items uses the store of each entry without a null check, so an entry must also have a case
// in parts_of.
constexpr shop_enum::category ALL_CATEGORIES[] = {TRADING,   SOLDIER_SHOP, PVP,
                                                  VELL_SHOP, MILEAGE,      MILEAGE_PICKUP};

bool is_content_open(contents_unlock_mgr::index in_content, bool in_need_notice) {
    return contents_unlock_mgr::instance().check_use_enable(in_content, in_need_notice);
}

// Tells apart a configuration that hasn't arrived, which is requested again, and one that has
// arrived but has no running banner. Without in_need_notice both give a plain false, as the &&
// then skips the notice.
bool check_pickup_running(bool in_need_notice) {
    const auto& banners = ns_pick::pickup_soldier_mgr::instance();
    if (!banners.did_receive_config()) {
        ns_pick::pick_connect_mgr::instance().pickup_soldier_config_get_after_delay();
        const bool is_online = ns_network::session::instance().is_online();
        return in_need_notice && ns_notice::refuse(is_online ? "LOAD_INFO_ING" : "DISCONNECT_DESC");
    }
    if (banners.pick_index_ing_first() != ns_pick::pick_enum::index::NONE) return true;
    return in_need_notice && ns_notice::refuse("PICKUP_END");
}

// Opens on the other page when only that one is unlocked.
bool open_shop_page(shop_enum::page_type in_page, args in_args) {
    using page = shop_enum::page_type;
    // The other page is tested first and silently. Only if it is locked is the requested page
    // tested with a notice, so the player sees one only when both are locked.
    const bool is_any_open = shop_mgr::check_unlock(in_page == page::PICK ? page::SHOP : page::PICK, false) ||
                             shop_mgr::check_unlock(in_page, true);
    return is_any_open && popup_mgr::instance().show(popup_enum::index::SHOP_PAGE, std::move(in_args));
}

}  // namespace

// ---- rows

const shop_data* shop_mgr::get_data(category in_category, int in_index) {
    // Caught before the table lookup, because this index belongs to a row that is built and not
    // loaded.
    if (in_category == MILEAGE_PICKUP && in_index == INDEX_PICKUP_SOLDIER) return get_data_pickup_soldier();
    const auto* table = parts_of(in_category).table;
    return table ? table->get_data_using_list_index(in_index) : nullptr;
}

const shop_data* shop_mgr::get_data_pickup_soldier() {
    const auto& banners = ns_pick::pickup_soldier_mgr::instance();
    const int soldier = banners.get_soldier_index(banners.pick_index_ing_first());
    // A negative soldier index means that nobody is featured, and the row doesn't exist.
    if (soldier < 0) return nullptr;
    const shop_data row{.category = MILEAGE_PICKUP,
                        .index = INDEX_PICKUP_SOLDIER,
                        .cost_type = ns_goods::goods_enum::goods_type::MILEAGE_SUMMON_PICKUP,
                        .cost = COST_PICKUP_SOLDIER,
                        .enabled = 1,
                        .reward_type = ns_reward::reward_enum::type::SOLDIER,
                        .reward_index = soldier,
                        .reward_amount = 1};
    // try_emplace keeps a row that is already there, and a std::map never moves its entries. A
    // pointer handed out earlier therefore stays valid when another soldier is featured.
    return &pickup_soldier_rows_.try_emplace(soldier, row).first->second;
}

std::vector<int> shop_mgr::get_index_list(category in_category) {
    const auto* table = parts_of(in_category).table;
    std::vector<int> indices = table ? table->index_list() : std::vector<int>();
    // The featured soldier goes first: a table with 1 and 2 gives 901, 1, 2.
    if (in_category == MILEAGE_PICKUP && get_data_pickup_soldier())
        indices.insert(indices.begin(), INDEX_PICKUP_SOLDIER);
    return indices;
}

std::vector<const shop_data*> shop_mgr::get_shown_rows(category in_category) {
    const auto* store = get_info_mgr(in_category);
    if (!store) return {};
    std::vector<const shop_data*> rows;
    for (const int index : get_index_list(in_category)) {
        // The row is used without a null check, so get_data has to find whatever get_index_list
        // names.
        const shop_data* row = get_data(in_category, index);
        // Three tests must pass: the row is enabled, its show type fits the store's, and a row
        // priced by a DIA product appears only to a player who may see DIA.
        if (row->is_valid() && is_show_type_proper(store->show_type(), row->show_type) &&
            (!row->is_cost_dia() || can_own_dia()))
            rows.push_back(row);
    }
    return rows;
}

// A balance above 0 is enough even while the shop page is locked, so DIA already held is not
// hidden.
bool shop_mgr::can_own_dia() {
    return check_unlock(shop_enum::page_type::SHOP, false) || ns_user::user_info_mgr::instance().dia() > 0;
}

// Null for NONE and for any category without a shop; callers that pass a row's category rely on
// its being one of the six.
shop_info_mgr_abstract* shop_mgr::get_info_mgr(category in_category) { return parts_of(in_category).store; }

bool shop_mgr::check_unlock(category in_category, bool in_need_notice) {
    using content = contents_unlock_mgr::index;
    switch (in_category) {
        case NONE: return false;
        case SOLDIER_SHOP: return is_content_open(content::SOULSTONE_SHOP, in_need_notice);
        case PVP: return ns_shop_pvp::shop_pvp_mgr::check_unlock(in_need_notice);
        case VELL_SHOP: return ns_dungeon_vell::dungeon_vell_mgr::instance().check_unlock(in_need_notice);
        case MILEAGE: return is_content_open(content::MILEAGE_SHOP, in_need_notice);
        case MILEAGE_PICKUP:
            // The banner is looked at only once the content is unlocked, so a locked player gets
            // at most the unlock notice and no configuration request is started.
            return is_content_open(content::PICK_SOLDIER_PICKUP, in_need_notice) &&
                   check_pickup_running(in_need_notice);
        // TRADING arrives here, as it has no unlock condition.
        default: return true;
    }
}

ns_ad::ad_enum::index shop_mgr::get_ad_index(category in_category) {
    return in_category == TRADING ? ns_ad::ad_enum::index::SHOP_TRADING : ns_ad::ad_enum::index::NONE;
}

bool shop_mgr::buy(const shop_data* in_row, int in_count, buy_options in_options) {
    if (!in_row) return ns_notice::refuse();
    // A count below 1 is refused silently, and a locked shop with a notice. Limit and price are
    // not tested here; the row and the count go on to util_buy.
    if (in_count < 1 || !check_unlock(in_row->category, true)) return false;
    return in_options.need_show_confirm ? util_buy::buy_confirm(*in_row, in_count, in_options.need_result)
                                        : util_buy::buy_internal(*in_row, in_count, in_options.need_result);
}

// ---- counts and limits

int shop_mgr::get_buy_count(const shop_data& in_row) const {
    // A product's purchases are counted under its id, so rows that name the same product share one
    // count.
    return in_row.is_cost_dia() ? ns_iap::iap_info_mgr::instance().get_buy_count(in_row.dia_product_id)
                                : get_info_mgr(in_row.category)->get_buy_count(in_row.index);
}

bool shop_mgr::add_buy_count(const shop_data& in_row, int in_count) {
    // Writes to the shop's own store, which get_buy_count reads only for rows not priced by a
    // product. False for a negative index or a count below 1.
    return get_info_mgr(in_row.category)->add_buy_count(in_row.index, in_count);
}

int shop_mgr::get_buy_count_remain(const shop_data& in_row) const {
    // Held at 0, since a negative result would read as no limit: a limit of 5 leaves 2 after 3
    // purchases and 0 after 7.
    return in_row.buy_count_limit < 1 ? -1 : std::max(in_row.buy_count_limit - get_buy_count(in_row), 0);
}

bool shop_mgr::is_soldout(const shop_data& in_row) const {
    // An empty reward list counts as owned, so a DIA row whose product isn't in the catalogue yet
    // shows as sold out.
    return is_buy_count_limit(in_row) || has_reward_already(in_row.reward_data_list());
}

// Searches with the payment's own test instead of dividing, so that no rounding can disagree with it.
int shop_mgr::calc_buy_count_max(const shop_data& in_row) const {
    const int remaining = get_buy_count_remain(in_row);
    // The end is exclusive, hence the + 1. With nothing remaining the range is empty and the
    // result is 0; without a limit it runs from 1 to 1000.
    const auto counts = std::views::iota(1, (remaining < 0 ? BUY_COUNT_MAX_AT_ONCE : remaining) + 1);
    // A binary search, which needs has_goods to stay false once it has turned false as the count
    // grows. With 5 remaining, a price of 30 and 100 in hand, 3 units cost 90 and pass, 4 cost 120
    // and fail.
    const auto first_too_dear = std::ranges::partition_point(counts, [&](int in_count) {
        return ns_goods::goods_mgr::instance().has_goods(in_row.cost_data(in_count), false);
    });
    // The range starts at 1, so the position of the first count that fails equals the last count
    // that passes: in the example above, 4 is at position 3.
    return static_cast<int>(first_too_dear - counts.begin());
}

// Only profiles and profile frames can count as owned; a soldier or goods never do. One owned
// cosmetic is enough to mark the whole list.
bool shop_mgr::has_reward_already(const ns_reward::reward_data_list& in_rewards) {
    const auto is_owned_cosmetic = [](const ns_reward::reward_data& in_reward) {
        using type = ns_reward::reward_enum::type;
        if (in_reward.type() == type::PROFILE)
            return ns_profile::profile_info_mgr_my::instance().is_exist(in_reward.index());
        return in_reward.type() == type::PROFILE_FRAME &&
               ns_profile_frame::profile_frame_info_mgr_my::instance().is_exist(in_reward.index());
    };
    return in_rewards.count() == 0 || std::ranges::any_of(in_rewards.items(), is_owned_cosmetic);
}

bool shop_mgr::did_buy_all(category in_category) {
    // all_of is true for an empty list, so a shop with rows but none shown counts as bought out.
    // The first test keeps out a shop that has no rows at all.
    return !get_index_list(in_category).empty() &&
           std::ranges::all_of(get_shown_rows(in_category),
                               [this](const shop_data* in_row) { return is_buy_count_limit(*in_row); });
}

void shop_mgr::reset_items(reset_type in_reset_type) {
    for (const category each : ALL_CATEGORIES) {
        // Raised once for each shop that lost a count, with -1 because several rows may have
        // changed.
        if (get_info_mgr(each)->reset_items(in_reset_type)) event_refresh.raise(each, -1);
    }
}

// ---- show types

void shop_mgr::set_show_type(category in_category, int in_show_type) {
    // A category without a store is ignored, which matters because onConfigGetAns casts the
    // server's number without checking it.
    if (auto* store = get_info_mgr(in_category)) store->set_show_type(in_show_type);
}

void shop_mgr::reset_show_type() {
    for (const category each : ALL_CATEGORIES) set_show_type(each, -1);
}

// A row type of -1 fits whatever the shop shows, while a row of type 2 fits only a shop set to 2.
// A shop at -1 therefore shows only rows without a type.
bool shop_mgr::is_show_type_proper(int in_category_type, int in_row_type) {
    return in_row_type < 0 || in_row_type == in_category_type;
}

// ---- texts

std::string shop_mgr::str_category(category in_category) {
    const auto& lang = lang_mgr::instance();
    switch (in_category) {
        case NONE: return {};
        case TRADING: return lang.get_text("SHOP_TRADING_FULL");
        case SOLDIER_SHOP: return lang.get_text("SHOP_SOLDIER");
        case PVP: return lang.get_text("PVP_SHOP");
        case VELL_SHOP: return lang.get_text("VELL_SHOP");
        case MILEAGE: return lang.get_text("SHOP_MILEAGE");
        case MILEAGE_PICKUP: return lang.get_text("SHOP_MILEAGE_PICKUP");
        default: return lang.get_text("SHOP");
    }
}

std::string shop_mgr::str_category_brief(category in_category) {
    const auto& lang = lang_mgr::instance();
    switch (in_category) {
        case TRADING: return lang.get_text("SHOP_TRADING");
        case MILEAGE: return lang.get_text("SHOP_MILEAGE_BRIEF");
        case MILEAGE_PICKUP: return lang.get_text("SHOP_MILEAGE_PICKUP_BRIEF");
        // Shops without a shorter name use the full one.
        default: return str_category(in_category);
    }
}

std::string shop_mgr::str_buy_count(const shop_data& in_row) const {
    // A limit of 1 that never resets has no counter, but a limit of 1 with a daily reset gives
    // "0/1" and then "1/1".
    const bool is_one_off = in_row.buy_count_limit == 1 && in_row.reset_type == reset_type::NONE;
    if (in_row.buy_count_limit < 1 || is_one_off) return {};
    return str_num(get_buy_count(in_row)) + "/" + str_num(in_row.buy_count_limit);
}

std::string shop_mgr::str_buy_count_limit(int in_count, int in_limit) {
    // A count of 0 is valid and shown; only a negative one is treated as unknown.
    if (in_count < 0 || in_limit < 1) return {};
    return format_text(lang_mgr::instance().get_text("BUY_COUNT_LIMIT"), in_count, in_limit);
}

std::string shop_mgr::str_cooltime_reset(reset_type in_reset_type, int in_remain_sec) {
    const auto time_in = [=](std::string_view in_key) {
        return ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, in_remain_sec, in_key);
    };
    switch (in_reset_type) {
        case reset_type::DAILY: return time_in("RESET_COOLTIME_DAILY");
        case reset_type::WEEKLY: return time_in("RESET_COOLTIME_WEEKLY");
        case reset_type::SEASON: return time_in("RESET_COOLTIME_SEASON");
        // Reset types without a text of their own, MONTHLY among them, use the general one.
        default: return time_in("RESET_COOLTIME");
    }
}

int shop_mgr::get_cooltime_reset_remain_sec_view(reset_type in_reset_type) {
    switch (in_reset_type) {
        case reset_type::DAILY: return reset_daily_cooltime_mgr::instance().cooltime_remain_sec_view();
        case reset_type::WEEKLY: return reset_weekly_cooltime_mgr::instance().cooltime_remain_sec_view();
        case reset_type::MONTHLY: return reset_monthly_cooltime_mgr::instance().cooltime_remain_sec_view();
        // SEASON has no countdown here, so a caller must handle -1 before passing the seconds to
        // str_cooltime_reset.
        default: return -1;
    }
}

// ---- popups

bool shop_mgr::check_unlock(shop_enum::page_type in_page, bool in_need_notice) {
    using content = contents_unlock_mgr::index;
    // Each page other than PICK depends on the unlock of the shop menu.
    return is_content_open(in_page == shop_enum::page_type::PICK ? content::PICK_SOLDIER : content::MENU_SHOP,
                           in_need_notice);
}

// The three overloads differ only in the arguments the popup receives: the page alone, or the page
// followed by a tab of the shop or the pick page.
bool shop_mgr::show_shop_page(shop_enum::page_type in_page) { return open_shop_page(in_page, {in_page}); }

bool shop_mgr::show_shop_page(shop_enum::page_type in_page, shop_enum::part_shop_type in_tab) {
    return open_shop_page(in_page, {in_page, in_tab});
}

bool shop_mgr::show_shop_page(shop_enum::page_type in_page, shop_enum::part_pick_type in_tab) {
    return open_shop_page(in_page, {in_page, in_tab});
}

bool shop_mgr::show_shop_all(category in_category) {
    // NONE skips the unlock check and is passed on as it is, so choosing a shop is left to the
    // popup.
    return (in_category == NONE || check_unlock(in_category, true)) &&
           popup_mgr::instance().show(popup_enum::index::SHOP_ALL, {in_category});
}

bool shop_mgr::show_select_buy(const shop_data& in_row) {
    // Passes the category and index instead of a pointer to the row.
    return popup_mgr::instance().show(popup_enum::index::SHOP_SELECT_BUY, {in_row.category, in_row.index});
}

void shop_mgr::hide_popup_before_shop_show() {
    using popup = popup_enum::index;
    // Closes exactly these popups. The shop page, SHOP_ALL, the purchase selection and the web
    // shop confirmation are not among them and stay as they are.
    for (const popup each : {popup::IAP_CONDITION_SELECT, popup::AD_WATCH_CONFIRM, popup::PICK_AD_CONFIRM,
                             popup::PICK_RESULT_SOLDIER, popup::PICK_RESULT_JEWEL,
                             popup::SHOP_PACKAGE_DETAIL_AD_FREE, popup::SHOP_PACKAGE_DETAIL_BUFF_30_DAYS,
                             popup::SHOP_PACKAGE_DETAIL_BUFF_GUILD_RAID, popup::SHOP_PACKAGE_OVERVIEW,
                             popup::SHOP_PACKAGE_OVERVIEW_SPEED, popup::SHOP_PACKAGE_OVERVIEW_REDOVAV})
        popup_mgr::instance().hide(each);
}

// This and the other package popups below make no unlock check of their own; the result is
// whatever show returns.
bool shop_mgr::show_package_detail_ad_free() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_PACKAGE_DETAIL_AD_FREE);
}
bool shop_mgr::show_package_detail_buff_30_days() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_PACKAGE_DETAIL_BUFF_30_DAYS);
}
bool shop_mgr::show_package_detail_buff_guild_raid() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_PACKAGE_DETAIL_BUFF_GUILD_RAID);
}
bool shop_mgr::show_package_overview_speed() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_PACKAGE_OVERVIEW_SPEED);
}
bool shop_mgr::show_package_overview_redovav() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_PACKAGE_OVERVIEW_REDOVAV);
}

bool shop_mgr::show_web_shop_move_confirm() {
    return popup_mgr::instance().show(popup_enum::index::SHOP_WEB_SHOP_MOVE_CONFIRM);
}

// Doesn't consult is_web_shop_enable, so a caller has to ask that first. Nothing is returned about
// how the request went.
void shop_mgr::show_web_shop() { lib_orv::orv_mgr::instance().zindle_reward_token_request(true); }

// Off in a judge version and on in any other.
bool shop_mgr::is_web_shop_enable() const { return !game_info_mgr::instance().is_judge_version(); }

}  // namespace ns_shop

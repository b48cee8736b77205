#pragma once
#include "game/commerce/ad_enum.h"
#include "game/commerce/shops/shop_data.h"

namespace ns_shop {

class shop_info_mgr_abstract;

struct buy_options {
    bool need_show_confirm = false;
    bool need_result = true;  // a result popup; otherwise a notice
};

// The six category shops: their rows, counts, limits and texts, and the popups of all shops but those of a
// run. The purchase itself is in util_buy.cpp.
class shop_mgr : public manager<shop_mgr> {
  public:
    using category = shop_enum::category;
    using reset_type = shop_enum::reset_type;

    static constexpr int BUY_COUNT_MAX_AT_ONCE = 1000;  // of a row without a limit
    static constexpr int INDEX_PICKUP_SOLDIER = 901;    // the featured soldier, whom no table holds
    static constexpr int COST_PICKUP_SOLDIER = 100;

    folded_event<category, int> event_refresh;  // the shop index, or -1 for the whole category
    event<> event_config_refresh;
    event<> event_shop_all_hide;

    // ---- rows; null or empty for a category that doesn't exist
    const shop_data* get_data(category in_category, int in_index);
    std::vector<int> get_index_list(category in_category);
    std::vector<const shop_data*> get_shown_rows(category in_category);  // the enabled ones of its show type
    static bool can_own_dia();  // else prices and balances in DIA are hidden
    static shop_info_mgr_abstract* get_info_mgr(category in_category);
    bool check_unlock(category in_category, bool in_need_notice);
    static ns_ad::ad_enum::index get_ad_index(category in_category);

    // ---- buying. With a confirmation, true when that has opened.
    bool buy(const shop_data* in_row, int in_count, buy_options in_options = {});

    // ---- counts and limits
    int get_buy_count(const shop_data& in_row) const;
    bool add_buy_count(const shop_data& in_row, int in_count);
    int get_buy_count_remain(const shop_data& in_row) const;  // -1 without a limit
    bool is_buy_count_limit(const shop_data& in_row) const { return get_buy_count_remain(in_row) == 0; }
    bool is_soldout(const shop_data& in_row) const;         // at its limit, or its reward is owned
    int calc_buy_count_max(const shop_data& in_row) const;  // what its limit and the player's goods allow
    static bool has_reward_already(const ns_reward::reward_data_list& in_rewards);  // also when empty
    bool did_buy_all(category in_category);
    void reset_items(reset_type in_reset_type);

    // ---- show types, by which the server rotates a shop's rows
    void set_show_type(category in_category, int in_show_type);
    void reset_show_type();
    static bool is_show_type_proper(int in_category_type, int in_row_type);

    // ---- texts
    static std::string str_category(category in_category);
    static std::string str_category_brief(category in_category);
    std::string str_buy_count(const shop_data& in_row) const;  // "1/5"; empty when there is nothing to count
    static std::string str_buy_count_limit(int in_count, int in_limit);  // empty without a limit
    static std::string str_cooltime_reset(reset_type in_reset_type, int in_remain_sec);
    static int get_cooltime_reset_remain_sec_view(reset_type in_reset_type);  // -1 without a countdown

    // ---- popups; false, with a notice, for what is locked
    bool show_shop_page(shop_enum::page_type in_page);
    bool show_shop_page(shop_enum::page_type in_page, shop_enum::part_shop_type in_tab);
    bool show_shop_page(shop_enum::page_type in_page, shop_enum::part_pick_type in_tab);
    static bool check_unlock(shop_enum::page_type in_page, bool in_need_notice);
    bool show_shop_all(category in_category);  // NONE: the first that is open
    bool show_select_buy(const shop_data& in_row);
    void hide_popup_before_shop_show();
    // ---- what the packages hold; dormant, as none is on sale
    bool show_package_detail_ad_free();
    bool show_package_detail_buff_30_days();
    bool show_package_detail_buff_guild_raid();
    bool show_package_overview_speed();
    bool show_package_overview_redovav();
    // ---- the web shop, in the system's browser
    bool show_web_shop_move_confirm();
    void show_web_shop();
    bool is_web_shop_enable() const;

  private:
    const shop_data* get_data_pickup_soldier();

    std::map<int, shop_data> pickup_soldier_rows_;  // by soldier; kept, because screens hold on to rows
};

}  // namespace ns_shop

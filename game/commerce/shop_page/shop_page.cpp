/*
 * Shows one of two pages inside a popup and takes over the background music while it is open.
 * set_info picks a page that is unlocked, makes it current and passes the wanted tab on to it; a
 * tap on a page button takes the same route through set_part, but without a tab. The pages do
 * their own filling when part_base_ refreshes them. Closing gives the menu state and the lobby
 * music back, so each successful opening relies on hide to undo it.
 */
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_shop::page {

// The lobby's shop: the draw page, the goods page, and a button to the category shops. Opened with the
// shop_enum::page_type and, optionally, that page's tab.
class shop_page : public ns_popup::popup {
  public:
    using type = shop_enum::page_type;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("page_tabs", transform_tab_list_);
        b.part("pages", transform_part_);
        b.action("onShopAllClick", &shop_page::onShopAllClick);
    }

    void listen() override {
        popup::listen();
        on(game_event_mgr::instance().event_bgm_set, play_music);  // after the lobby, which is below
    }

    void init() override {
        set_is_hide_when_click_dark_layer(false);
        add_page(type::PICK, "Pick", "@PICK");
        add_page(type::SHOP, "Shop", "@SHOP");
    }

    // Refuses to open without arguments. The second argument is read as a draw tab or a goods tab,
    // depending on the page that was chosen.
    bool set_info(const args& in_args) override {
        if (in_args.count() == 0) return false;
        const type page = find_enable_type(convert_to_type(in_args, 0, type::PICK));
        if (page == type::PICK)
            set_part(page, {convert_to_type(in_args, 1, shop_enum::part_pick_type::SOLDIER_NORMAL)});
        else
            set_part(page, {convert_to_type(in_args, 1, shop_enum::part_shop_type::NORMAL)});
        play_music();
        return true;
    }

    // The popup itself may refuse to close. Nothing is given back in that case, or the lobby music
    // would play under an open shop.
    bool hide(bool in_use_tween, bool in_use_esc) override {
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        game_info_mgr::instance().set_current_menu_part(game_info_mgr::part_type::NONE);
        game_event_mgr::instance().event_menu_visible.raise_forced(true, false);
        ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::LOBBY);
        return true;
    }

  private:
    static void play_music() {
        ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::SHOP);
    }

    void add_page(type in_type, const std::string& in_name, std::string_view in_text) {
        const auto click = [=, this] {
            // The lock is checked at the tap, not when the button is made, so a page unlocked in
            // the meantime opens at once. The empty arguments let the page choose its own first
            // tab.
            if (shop_mgr::check_unlock(in_type, true)) set_part(in_type, {});
        };
        part_base_.add_tab(in_type, transform_tab_list_.get(), "btn" + in_name, *this, click, in_text);
        part_base_.add_part(in_type, transform_part_.get(), "part" + in_name);
    }

    // If SHOP is wanted but locked while PICK is open, this gives PICK. With both locked it still
    // gives SHOP; the second check's result is not used, and it is made only for what the true
    // flag adds.
    static type find_enable_type(type in_wanted) {
        const type other = in_wanted == type::PICK ? type::SHOP : type::PICK;
        if (!shop_mgr::check_unlock(in_wanted, false) && shop_mgr::check_unlock(other, false)) return other;
        shop_mgr::check_unlock(in_wanted, true);
        return in_wanted;
    }

    void set_part(type in_type, const args& in_args) {
        part_base_.set_type(in_type, true);
        part_base_.refresh_current_part(in_args);
    }

    void onShopAllClick() { shop_mgr::instance().show_shop_all(shop_enum::category::MILEAGE); }

    ref<node> transform_tab_list_, transform_part_;
    part_base<type> part_base_;
};

}  // namespace ns_shop::page

REGISTER_COMPONENT(ns_shop::page::shop_page);

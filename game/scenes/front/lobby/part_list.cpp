/*
 * Keeps three things in step: the marked tab, the popup on screen and the current part stored in
 * game_info_mgr. Tab clicks and the select event meet in set_part(), and closing is the same call
 * with NONE. It stores the part first, then opens the page, and leaves the other pages to a short
 * routine that the next call cancels. Pages close themselves by raising the hide event, which
 * leads back to set_close().
 */
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/meta/collections/collection_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/scenes/front/lobby/part_enum.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/tabs/part_base.h"

namespace ns_scene_lobby::part {

// The lobby's bottom menu. Each tab opens a popup of its feature; event_part_menu_select opens one from
// elsewhere, with a sub-page and a part of that.
class part_list : public component {
  public:
    using type = part_enum::type;

    void bind(binder& b) override { b.part("tabs", tab_list_); }

    void listen() override {
        add_tab(type::WORKSHOP, "btnEquips", "@WORKSHOP");
        add_tab(type::SOLDIER, "btnAllys", "@LOBBY_TAB_SOLDIERS");
        add_tab(type::COLLECTION, "btnGrowth", "@LOBBY_TAB_COLLECTION");
        add_tab(type::SHOP, "btnShop", "@SHOP");
        auto& hub = game_event_mgr::instance();
        on(hub.event_part_menu_select, &part_list::set_part);
        on(hub.event_part_menu_hide, &part_list::set_close);
    }

    // The stored part belongs to game_info_mgr and can date from an earlier visit, so the menu
    // starts from NONE.
    void started() override { set_close(); }

  private:
    // The old page stays until the new one covers it.
    static constexpr float HIDE_OTHER_PAGES_DELAY_SEC = 0.1f;

    void add_tab(type in_type, std::string_view in_name, std::string_view in_text) {
        // The callback copies in_type, since the parameter is gone by the time of a click.
        part_base_.add_tab(
            in_type, tab_list_.get(), in_name, *this, [=, this] { onTabClick(in_type); }, in_text);
    }

    void onTabClick(type in_type) {
        // A click on the tab of the open page closes it.
        if (in_type == part_base_.current_type()) return set_close();
        set_part(in_type, -1, -1);
        // Looks up the tab that is marked now, not the one clicked: set_part() may have refused
        // the part, failed to open it, or marked none because the page is full.
        if (toggle* tab = part_base_.get_tab(part_base_.current_type())) tab->body().move_last();
    }

    void set_close() { set_part(type::NONE, -1, -1); }

    // The two numbers choose a sub-page and a part of it; -1 leaves the choice to the page. They
    // arrive as plain ints and are checked on the way to the page's own enums.
    void set_part(type in_type, int in_sub_type, int in_sub_type2) {
        auto& info = game_info_mgr::instance();
        // A refused part changes nothing: the open page, its tab and the stored part stay.
        if (!info.is_menu_enable(in_type, true)) return;
        // Has to be read before the next line overwrites the stored part.
        const bool was_full = game_info_mgr::is_part_full(info.current_menu_part());
        info.set_current_menu_part(in_type);
        // A full page covers the menu, so no tab is marked for it.
        part_base_.set_type(game_info_mgr::is_part_full(in_type) ? type::NONE : in_type, false, false);
        // If SOLDIER is followed by SHOP within 0.1 seconds, the routine of SOLDIER would
        // otherwise wake up and hide the shop.
        stop(hide_other_pages_);
        if (in_type == type::NONE) {
            hide_pages_except(type::NONE);
            // A full page hides the menu before it opens. One that never opened can't bring it back.
            if (was_full) game_event_mgr::instance().event_menu_visible.raise_forced(true, false);
        } else if (show_page(in_type, in_sub_type, in_sub_type2)) {
            hide_other_pages_ = start(check_hide_popup_fold(in_type));
        } else {
            // Comes back here with NONE and takes the first branch. The part that failed is
            // already stored, so was_full is true for a full page and the menu returns.
            set_close();
        }
    }

    static bool show_page(type in_type, int in_sub_type, int in_sub_type2) {
        using collection_page = ns_collection::page_type;
        // Returns whether the page opened, which set_part() needs for its fallback. Just
        // COLLECTION and SHOP use a sub-page, and SHOP alone uses the part below it.
        switch (in_type) {
            case type::WORKSHOP: return ns_equipment_hero::equipment_hero_mgr::instance().show_workshop();
            case type::SOLDIER: return ns_unit::soldier::soldier_mgr::instance().show_manage(-1);
            case type::COLLECTION:
                // -1 and numbers past the last page both end at TALENT.
                return ns_collection::collection_mgr::instance().show_page(
                    member_up_to(collection_page::TALENT, in_sub_type).value_or(collection_page::TALENT));
            case type::SHOP: return show_shop_page(in_sub_type, in_sub_type2);
            case type::NONE: break;
        }
        return false;
    }

    static bool show_shop_page(int in_page, int in_part) {
        using ns_shop::shop_enum;
        auto& shop = ns_shop::shop_mgr::instance();
        // A number outside the enum opens PICK.
        const auto page =
            member_up_to(shop_enum::page_type::SHOP, in_page).value_or(shop_enum::page_type::PICK);
        // The same number means a different part on each page, so it is checked against the enum
        // of the page that was chosen.
        if (page == shop_enum::page_type::SHOP) {
            if (const auto part = member_up_to(shop_enum::part_shop_type::PACKAGE, in_part))
                return shop.show_shop_page(page, *part);
        } else if (const auto part = member_up_to(shop_enum::part_pick_type::JEWEL_NORMAL, in_part)) {
            return shop.show_shop_page(page, *part);
        }
        // Reached when the part is out of range: -1 and -1 open PICK without naming a part.
        return shop.show_shop_page(page);
    }

    template <class Enum>
    static std::optional<Enum> member_up_to(Enum in_last, int in_value) {
        // in_last gives both the enum and its upper bound. The check comes before the cast and
        // fits enums that count up from 0 without gaps.
        if (in_value < 0 || in_value > static_cast<int>(in_last)) return {};
        return static_cast<Enum>(in_value);
    }

    routine check_hide_popup_fold(type in_opened) {
        // Real time, so the pause does not depend on the game's speed.
        co_await real_seconds(HIDE_OTHER_PAGES_DELAY_SEC);
        hide_pages_except(in_opened);
        // A full page that closes stores NONE as the open part. The new one may have been closed meanwhile
        // too.
        auto& info = game_info_mgr::instance();
        // Example: a full page is open and SOLDIER is chosen. Hiding the full page replaces the
        // stored SOLDIER with NONE, and this puts it back. If the soldier page is closed as well,
        // NONE stands.
        if (info.current_menu_part() != in_opened && is_page_open(in_opened))
            info.set_current_menu_part(in_opened);
    }

    using popup_index = ns_popup::popup_enum::index;
    // WORKSHOP has two popups, which are kept or hidden together. A popup missing from this table
    // is neither hidden on a change of page nor counted as open.
    static constexpr std::pair<type, popup_index> PAGES[] = {{type::WORKSHOP, popup_index::WORKSHOP_MANAGE},
                                                             {type::WORKSHOP, popup_index::JEWEL_OVERVIEW},
                                                             {type::SOLDIER, popup_index::SOLDIER_MANAGE},
                                                             {type::COLLECTION, popup_index::COLLECTION_PAGE},
                                                             {type::SHOP, popup_index::SHOP_PAGE}};

    static void hide_pages_except(type in_kept) {
        for (auto [page, index] : PAGES) {
            // No entry carries NONE, so passing it hides them all.
            if (page != in_kept) ns_popup::popup_mgr::instance().hide(index);
        }
    }

    static bool is_page_open(type in_page) {
        return std::ranges::any_of(PAGES, [=](auto& each) {
            const auto* open = ns_popup::popup_mgr::instance().get_item(each.second);
            // A popup that is on its way out is still listed by the manager, but counts as closed.
            return each.first == in_page && open && open->state() != ns_popup::popup_enum::state::HIDING;
        });
    }

    ref<node> tab_list_;
    part_base<type> part_base_;
    routine_handle hide_other_pages_;
};
REGISTER_COMPONENT(ns_scene_lobby::part::part_list);

// Gives a menu page's background and close button their actions: both close the page and release its tab.
class part_obj : public component {
  public:
    void bind(binder& b) override {
        b.action("onPageBgClick", &part_obj::onBgClick);
        b.action("onPageCloseClick", &part_obj::onCloseClick);
    }

  private:
    void onBgClick() {
        // The background reacts only if btn_click() accepts the tap; the close button calls the
        // handler directly.
        if (game_mgr::instance().btn_click(false)) onCloseClick();
    }
    // An event, because the menu is not the only listener: scene_lobby uses it to bring back the
    // lobby's music.
    void onCloseClick() { game_event_mgr::instance().event_part_menu_hide.raise(); }
};
REGISTER_COMPONENT(ns_scene_lobby::part::part_obj);

}  // namespace ns_scene_lobby::part

/*
 * Shows a popup with one tab and one part for each page type, and leaves the switching to
 * part_base_. init pairs the tabs with their parts. Opening the popup and tapping a tab both end
 * in set_part, which checks the content before it changes anything.
 */
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/meta/collections/collection_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_collection::page {

// The lobby's collection, with a tab for backpack cards and one for talents. Opened with the page_type.
class collection_page : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("page_tabs", transform_tab_list_);
        b.part("pages", transform_part_);
    }

    void init() override {
        set_is_hide_when_click_dark_layer(false);
        add_page(page_type::BACKPACK_CARD, "btnBackpack", "partBackpackCard", "@BACKPACK_CARD");
        add_page(page_type::TALENT, "btnAbility", "partAbilityCard", "@TALENT");
    }

    bool set_info(const args& in_args) override {
        // BACKPACK_CARD is the fallback when the argument gives no page.
        return set_part(convert_to_type(in_args, 0, page_type::BACKPACK_CARD));
    }

    bool hide(bool in_use_tween, bool in_use_esc) override {
        // A refused hide must leave the menu part and the visibility event untouched, so the base
        // popup is asked first.
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        game_info_mgr::instance().set_current_menu_part(game_info_mgr::part_type::NONE);
        game_event_mgr::instance().event_menu_visible.raise_forced(true, false);
        return true;
    }

  private:
    void add_page(page_type in_type, std::string_view in_tab, std::string_view in_page,
                  std::string_view in_text) {
        // The lambda copies in_type, so each tab keeps its own page after add_page has returned.
        part_base_.add_tab(
            in_type, transform_tab_list_.get(), in_tab, *this, [=, this] { set_part(in_type); }, in_text);
        part_base_.add_part(in_type, transform_part_.get(), in_page);
    }

    bool set_part(page_type in_type) {
        // Tested before set_type, so a page that is not enabled leaves the current one selected.
        if (!collection_mgr::is_contents_enable(in_type, true)) return false;
        part_base_.set_type(in_type, true);
        return part_base_.refresh_current_part();
    }

    ref<node> transform_tab_list_, transform_part_;
    part_base<page_type> part_base_;
};

}  // namespace ns_collection::page

REGISTER_COMPONENT(ns_collection::page::collection_page);

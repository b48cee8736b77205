#pragma once
#include <functional>
#include <string_view>

#include "engine/base/log.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/toggle.h"
#include "game/core/containers/data_struct.h"
#include "game/ui/tabs/part_abstract.h"

// A screen's tabs and their pages, keyed by an enumeration or integers. Unlike the engine's `tabs`, the
// screen decides what a tap does, so a page can be locked.
//
//     parts_.add_tab(type::MAIL, tabs_.get(), "tabMail", *this, [this] { onTabClick(type::MAIL); }, "@MAIL");
//     parts_.add_part(type::MAIL, pages_.get(), "Mail");
//     ...
//     parts_.set_type(type::MAIL);
//     parts_.refresh_current_part();
//
// Calls with an unknown key do nothing and return false or null.
template <class Key>
class part_base {
  public:
    // Finds both by their path below the parent; logs an error and returns false if one is missing. The tab
    // is the kit's: a button with a toggle.
    bool add_tab(Key in_type, node* in_parent, std::string_view in_name, owner& in_screen,
                 std::function<void()> in_click, std::string_view in_text) {
        node* found = in_parent ? in_parent->child(in_name) : nullptr;
        auto* tapped = found ? found->get<button>() : nullptr;
        auto* shown = found ? found->get<toggle>() : nullptr;
        if (!tapped || !shown) return log_error("part_base", "add tab error : {}", in_name), false;
        tapped->set_text(in_text);
        shown->set_one_of_several(true);
        shown->show_on(false);
        in_screen.on(tapped->event_click, [this, in_click = std::move(in_click)](button&) {
            in_click();
            show_tabs();  // the toggle changed itself, whatever the screen decided
        });
        return tab_items_.add(in_type, shown);
    }
    bool add_part(Key in_type, node* in_parent, std::string_view in_name) {
        node* found = in_parent ? in_parent->child(in_name) : nullptr;
        auto* page = found ? found->get<part_abstract>() : nullptr;
        if (!page) return log_error("part_base", "add part error : {}", in_name), false;
        page->set_visible(false);
        return part_items_.add(in_type, page);
    }

    // Selects the tab and switches to its page.
    bool set_type(Key in_type, bool in_is_reset_did_refresh = false, bool in_is_change_interactable = true) {
        set_tab_interactable(current_type_, true);
        set_part_visible(current_type_, false);
        if (in_is_change_interactable) set_tab_interactable(in_type, false);
        set_part_visible(in_type, true);
        current_type_ = in_type;
        show_tabs();
        if (!in_is_reset_did_refresh) return true;
        part_abstract* page = current_part();
        if (page) page->reset_did_refresh();
        return page;
    }
    Key current_type() const { return current_type_; }
    void set_current_type(Key in_type) { current_type_ = in_type; }  // shows nothing

    toggle* get_tab(Key in_type) const { return tab_items_.get_item(in_type); }
    part_abstract* get_part(Key in_type) const { return part_items_.get_item(in_type); }
    part_abstract* current_part() const { return get_part(current_type_); }
    const std::vector<Key>& index_list() const { return tab_items_.index_list(); }

    bool refresh_part(Key in_type, const args& in_args = {}) {
        part_abstract* page = get_part(in_type);
        return page && page->refresh(in_args);
    }
    bool refresh_current_part(const args& in_args = {}) { return refresh_part(current_type_, in_args); }
    bool set_part_visible(Key in_type, bool in_is) {
        part_abstract* page = get_part(in_type);
        if (page) page->set_visible(in_is);
        return page;
    }

    bool set_tab_interactable(Key in_type, bool in_is) {
        toggle* tab = get_tab(in_type);
        return tab && set_usable(ref<button>(tab->body().template get<button>()), in_is);
    }
    bool set_tab_visible(Key in_type, bool in_is) {
        toggle* tab = get_tab(in_type);
        if (tab) tab->body().set_active(in_is);
        return tab;
    }
    bool set_tab_color(Key in_type, color in_color) {  // of its text while it is not selected
        toggle* tab = get_tab(in_type);
        node* off = tab ? tab->body().child("off") : nullptr;
        return off && set_text_color(ref<label>(off->find_below<label>()), in_color);
    }
    std::string_view str_tab(Key in_type) const {
        toggle* tab = get_tab(in_type);
        return tab ? tab->body().template get<button>()->text() : std::string_view{};
    }

  private:
    void show_tabs() {
        for (auto& [type, tab] : tab_items_) {
            if (tab) tab->show_on(type == current_type_);
        }
    }

    data_struct<Key, ref<toggle>> tab_items_;
    data_struct<Key, ref<part_abstract>> part_items_;
    Key current_type_{};
};

// The list of everything that the run has collected, and the button that opens it.
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/util_condition.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/material_mgr.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_maze_obj::adventure_item {

namespace inventory {

// How the inventory shows one relic, shrine gift, blessing or destiny.
struct entry {
    // Both pictures are borrowed. The frame stays null for everything but relics, because only
    // relics have a tier to show.
    const sprite* pic = nullptr;
    const sprite* frame = nullptr;
    std::string name, tooltip;
    bool is_condition_not_ok = false;
};

// Grey, with a warning mark, while its condition is not met. A tap explains it.
class item : public component {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("img_slot", img_slot_);
        b.part("txt_name", txt_name_);
        b.part("warning", obj_warning_);
        b.action("onClick", &item::onClick);
    }

    // Greys the picture but never restores its colour, so it counts on make_items building a fresh
    // item for each entry. The tooltip is copied because the entries are locals of the popup's
    // set_info and are gone by the time of a tap.
    void set_info(const entry& in_entry) {
        tooltip_ = in_entry.tooltip;
        set_img(img_pic_, in_entry.pic);
        set_img(img_slot_, in_entry.frame);
        set_text(txt_name_, in_entry.name);
        set_visible_obj(obj_warning_, in_entry.is_condition_not_ok);
        if (in_entry.is_condition_not_ok) lib_material::material_mgr::set_gray(img_pic_);
    }

  private:
    void onClick() { ns_notice::notice_mgr::instance().show_tooltip(this, tooltip_); }

    ref<picture> img_pic_, img_slot_;
    ref<label> txt_name_;
    ref<node> obj_warning_;
    std::string tooltip_;
};

// A grid of entries, named item_0, item_1 ..., or a line that says there are none.
class list : public component {
  public:
    void bind(binder& b) override {
        b.rows("item", item_rows_);
        b.part("empty", game_obj_empty_);
    }

    // Rebuilds the grid from nothing, so it can be called again with other entries.
    void make_items(const std::vector<entry>& in_entries) {
        // The old items go first. The names below are numbered by the size of items_, so the
        // numbering starts at 0 only if the list is empty here.
        dispose_game_obj_list(items_);
        for (const entry& each : in_entries) {
            auto* made = item_rows_.make<item>();
            // If a row can't be made, the remaining entries are dropped and those already made
            // stay.
            if (!made) break;
            // The name is taken before the item joins items_, so three entries become item_0,
            // item_1 and item_2.
            made->body().set_name(format_text("item_{0}", items_.size()));
            made->set_info(each);
            items_.emplace_back(made);
        }
        // Decided by the items made, not by the entries given, so the line also appears when
        // entries exist but no row could be made.
        set_visible_obj(game_obj_empty_, items_.empty());
    }

  private:
    row_maker item_rows_;
    std::vector<ref<item>> items_;
    ref<node> game_obj_empty_;
};

// Shows the run's state at the time it opens.
class adventure_item_inven : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("list_relic", list_);
        b.part("list_effect", list_shrine_);
        b.part("hint", game_obj_hint_);
    }

    // Takes no arguments, since everything is read from the run record. It refuses to open if
    // either list is missing from the scene. Nothing here listens for changes, so the lists stay
    // as built until the next call.
    bool set_info(const args&) override {
        if (!list_ || !list_shrine_) return false;
        const auto& run = ns_stage::stage_info_mgr::instance();
        std::vector<entry> effects;
        // Shrine gifts, blessings and destinies share the second list, in this order.
        add_effects(effects, run.items_shrine(), shrine::shrine_mgr::instance());
        add_effects(effects, run.items_blessing(), blessing::blessing_mgr::instance());
        add_effects(effects, run.items_destiny(), destiny::destiny_mgr::instance());
        const std::vector<entry> relics = collect_relics();
        list_->make_items(relics);
        list_shrine_->make_items(effects);
        // One entry in either list is enough for the hint to show.
        set_visible_obj(game_obj_hint_, !relics.empty() || !effects.empty());
        return true;
    }

  private:
    // Turns the held relics into entries, in slot order. A relic whose row is unknown is skipped,
    // so an entry's place in the result can be lower than its slot number: with no row for slot 1,
    // the relic in slot 2 becomes entry 1.
    static std::vector<entry> collect_relics() {
        const auto& relics = adventure_item_mgr::instance();
        std::vector<entry> entries;
        for (const adventure_item_info& held : ns_stage::stage_info_mgr::instance().items_adventure_item()) {
            const adventure_item_data* row = held.data();
            if (!row) continue;
            // The tooltip is built from the held relic, so it can tell its stacks, while the
            // warning depends on the row's ability alone.
            entries.push_back(
                {.pic = relics.get_pic(held.id),
                 .frame = relics.get_pic_slot_tier(row->tier),
                 .name = row->name(),
                 .tooltip = relics.str_ability_with_condition(held),
                 .is_condition_not_ok = ns_ability::util_condition::is_not_ok(*row->ability_stat_data)});
        }
        return entries;
    }

    // Appends one kind of effect to the shared list. Item needs an id and ability_stat_data(), and
    // Manager needs get_pic and get_data, so a further kind with these can be added without
    // changes here.
    template <class Item, class Manager>
    static void add_effects(std::vector<entry>& inout_entries, const std::vector<Item>& in_items,
                            const Manager& in_manager) {
        for (const Item& held : in_items) {
            const auto ability = held.ability_stat_data();
            // An effect without an ability has no text and no condition to test, so it gets no
            // entry.
            if (!ability) continue;
            inout_entries.push_back({.pic = in_manager.get_pic(held.id),
                                     .name = in_manager.get_data(held.id)->name(),
                                     .tooltip = adventure_item_mgr::str_ability_with_condition(*ability),
                                     .is_condition_not_ok = ns_ability::util_condition::is_not_ok(*ability)});
        }
    }

    ref<list> list_, list_shrine_;
    ref<node> game_obj_hint_;  // to tap what the lists hold
};

}  // namespace inventory

// Opens the inventory. In a HUD it comes and goes with the backpack button.
class btn_inven : public component {
  public:
    // In a HUD the button starts inactive and is woken by an event. Without this call it would
    // stop listening once inactive and could not come back.
    btn_inven() { listen_while_inactive(); }

    void bind(binder& b) override {
        // True unless the scene says otherwise, so a button placed outside a HUD has to set it to
        // false.
        b.value("is_in_hud", is_in_hud_);
        b.action("onClick", &btn_inven::onClick);
    }

    // The HUD button stays hidden until the first event says that the backpack button is visible.
    // Elsewhere it keeps the state that the scene gave it.
    void init() override {
        if (is_in_hud_) body().set_active(false);
    }

    void listen() override {
        if (is_in_hud_)
            on(ns_inventory::inventory_mgr::instance().event_btn_bag_visible,
               [this](bool in_is_visible) { body().set_active(in_is_visible); });
    }

  private:
    // In a HUD the maze decides whether a window may open now. Outside a HUD that question is not
    // asked and the inventory opens at once.
    void onClick() {
        if (!is_in_hud_ || ns_maze::maze_common_mgr::instance().may_open_window())
            adventure_item_mgr::instance().show_inventory();
    }

    bool is_in_hud_ = true;
};

}  // namespace ns_maze_obj::adventure_item

REGISTER_COMPONENT(ns_maze_obj::adventure_item::inventory::item);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::inventory::list);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::inventory::adventure_item_inven);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::btn_inven);

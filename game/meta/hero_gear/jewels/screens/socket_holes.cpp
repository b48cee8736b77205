/*
 * Shows a gear part's sockets as a row of holes and keeps track of the selected one. The holes are
 * created once in init, which has to come before listen, since listen subscribes to each of them;
 * make_items then refills the same holes. A tap travels from the hole through event_click to
 * onHoleClick, which selects and raises event_select. The replace button bypasses this class and
 * raises its event on jewel_mgr.
 */
#include "game/meta/hero_gear/jewels/screens/socket_holes.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"

namespace ns_jewel {

using ns_equipment_hero::equipment_hero_mgr;

// One hole. It remembers its slot number so that a tap can say which socket was meant.
class socket_hole : public component {
  public:
    event<int> event_click;

    void bind(binder& b) override {
        b.part("gem", gem_);
        b.part("locked", game_obj_locked_);
        b.part("chosen", game_obj_chosen_);
        b.part("btn_replace", game_obj_btn_replace_);
        b.action("onSocketClick", &socket_hole::onClick);
        b.action("onReplaceClick", &socket_hole::onReplaceClick);
    }

    void set_info(int in_slot, bool in_is_open, const jewel_info* in_jewel) {
        slot_ = in_slot;
        set_visible_obj(game_obj_locked_, !in_is_open);
        set_visible_obj(gem_, in_jewel != nullptr);
        if (in_jewel) gem_->set_info(*in_jewel);
        // Each refill hides the button, so show_replace_btn has to be called after make_items.
        set_visible_obj(game_obj_btn_replace_, false);
    }
    void show_replace_btn(std::optional<int> in_jewel_id) {
        // An emptied socket's tile still keeps its last jewel, so the tile must be visible before
        // its id counts. Without an id, each filled socket gets the button.
        if (gem_->body().is_active() && (!in_jewel_id || gem_->jewel().id == in_jewel_id))
            set_visible_obj(game_obj_btn_replace_, true);
    }
    void set_chosen(bool in_is_chosen) { set_visible_obj(game_obj_chosen_, in_is_chosen); }

  private:
    void onClick() { event_click.raise(slot_); }
    // A copy, because the change empties the socket that it is read from.
    void onReplaceClick() { jewel_mgr::instance().event_replace_select.raise(jewel_info(gem_->jewel())); }

    ref<list_jewel> gem_;
    ref<node> game_obj_locked_, game_obj_chosen_, game_obj_btn_replace_;
    int slot_ = -1;
};
REGISTER_COMPONENT(ns_jewel::socket_hole);

void socket_holes::bind(binder& b) { b.rows("row", row_); }

void socket_holes::init() {
    for (int slot = 0; slot < equipment_hero_mgr::JEWEL_SLOT_COUNT_MAX; ++slot)
        items_.push_back(row_.make<socket_hole>());
}

void socket_holes::listen() {
    for (const auto& item : items_) on(item->event_click, &socket_holes::onHoleClick);
}

// Slots count from 0: with 3 open sockets, 0 to 2 are open and 3 onwards are locked. The selection
// isn't touched, so the caller selects anew if the part has changed.
void socket_holes::make_items(gear_part in_part) {
    const int open_count = equipment_hero_mgr::get_jewel_slot_count(in_part);
    const auto& sockets = ns_jewel_equip::jewel_equip_info_mgr_my::instance();
    for (int slot = 0; slot < std::ssize(items_); ++slot)
        items_[slot]->set_info(slot, slot < open_count, sockets.get_jewel(in_part, slot));
}

void socket_holes::show_replace_btn(std::optional<int> in_jewel_id) {
    for (const auto& item : items_) item->show_replace_btn(in_jewel_id);
}

// Raises no event, so code that calls this has to refresh what depends on the selection itself.
// With -1 no slot matches and each mark goes out.
void socket_holes::select(int in_slot) {
    selected_ = in_slot;
    for (int slot = 0; slot < std::ssize(items_); ++slot) items_[slot]->set_chosen(slot == in_slot);
}

void socket_holes::onHoleClick(int in_slot) {
    // Selecting comes first, so that listeners already read the new slot from selected().
    select(in_slot);
    event_select.raise();
}
REGISTER_COMPONENT(ns_jewel::socket_holes);

}  // namespace ns_jewel

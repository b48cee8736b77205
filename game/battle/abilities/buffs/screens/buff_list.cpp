/*
 * Shows a kind by reusing the icon already up, then one from the shared pool, and only then by
 * making a new one, which reaches add_buff through the factory's callback. Icons enter through
 * add_buff and leave through push, which pair the event subscription.
 */
#include "game/battle/abilities/buffs/screens/buff_list.h"

#include "engine/scene/node.h"
#include "game/battle/abilities/buffs/buff_mgr.h"

namespace ns_buff {

buff_list::buff_list(node& in_parent) : parent_(&in_parent) {}

bool buff_list::show_buff(buff_enum::index in_index) {
    if (buff_item* shown = get_buff(in_index)) {
        shown->show();
        return true;
    }
    const buff_data* row = buff_mgr::instance().get_data(in_index);
    if (!parent_ || !row || row->filename.empty() || row->show_pos == logic::enums::ANCHOR_PRESET::NONE)
        return false;

    // A pooled icon still holds its row and position, so set_info is not repeated.
    if (buff_item* pooled = buff_pool::instance().pop(static_cast<int>(in_index))) {
        pooled->body().set_parent(*parent_);
        add_buff(*pooled);
        return true;
    }
    const auto set_up = [row](buff_item& in_made) {
        in_made.set_info(*row);
        return true;
    };
    return buff_factory_.make("buff/" + row->filename, *parent_, set_up, /*direct*/ false,
                              /*check loading*/ true);
}

bool buff_list::hide_buff(buff_enum::index in_index) {
    buff_item* shown = get_buff(in_index);
    if (shown) shown->hide(true);
    return shown;
}

void buff_list::reset() {
    for (const auto& [index, item] : items_) {
        if (!item) continue;
        // No event here: onHide would remove entries from items_ during this loop.
        item->hide(false);
        push(*item);
    }
    items_.reset();
}

void buff_list::add_buff(buff_item& in_item) {
    in_item.show();
    on(in_item.event_hide, &buff_list::onHide);
    items_.add(in_item.buff_index(), &in_item);
}

void buff_list::onHide(buff_item& in_item) {
    items_.remove(in_item.buff_index());
    push(in_item);
}

void buff_list::push(buff_item& in_item) {
    // Otherwise the icon would still report to this list after another holder took it from the
    // pool.
    off(in_item.event_hide);
    buff_pool::instance().push(in_item);
}

}  // namespace ns_buff

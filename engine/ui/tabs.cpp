/*
 * Keeps one toggle of a group on and shows the page at the same position. A toggle that turns on
 * leads to set_current(), which updates toggles and pages first and, if the position changed, then
 * raises the event and calls the action.
 */
#include "engine/ui/tabs.h"

#include "engine/scene/binder.h"
#include "engine/ui/toggle.h"

REGISTER_COMPONENT(tabs);

void tabs::bind(binder& b) {
    b.value("current", current_);
    b.parts("tab", tabs_);
    b.parts("page", pages_);
    change_.bind(b, "change");
}

void tabs::init() {
    for (int i = 0; i < count(); ++i) {
        toggle& each = *tabs_[static_cast<size_t>(i)];
        each.set_one_of_several(true);
        on(each.event_change, [this, i](bool in_is_on) {
            if (in_is_on) set_current(i);
        });
    }
    show_current(current_);
}

toggle* tabs::tab(int in_position) const {
    // A negative position becomes a huge unsigned number, so the one comparison below rejects it
    // too: -1 gives null.
    auto place = static_cast<size_t>(in_position);
    return place < tabs_.size() ? tabs_[place].get() : nullptr;
}

node* tabs::page(int in_position) const {
    auto place = static_cast<size_t>(in_position);
    return place < pages_.size() ? pages_[place].get() : nullptr;
}

void tabs::set_current(int in_position) {
    int before = current_;
    show_current(in_position);
    if (current_ == before) return;
    ref<tabs> self = this;
    event_change.raise(current_);
    action_call call;
    call.number = static_cast<float>(current_);
    if (self) change_.call(body(), call);
}

void tabs::show_current(int in_position) {
    current_ = in_position >= 0 && in_position < count() ? in_position : -1;
    for (int i = 0; i < count(); ++i) {
        if (tab(i)) tab(i)->show_on(i == current_);
        // The other pages go off before the current one goes on, so the old and the new are not
        // active together.
        if (page(i) && i != current_) page(i)->set_active(false);
    }
    if (node* shown = page(current_)) shown->set_active(true);
}

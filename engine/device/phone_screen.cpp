/*
 * Builds a dialog from a prefab and reports the player's choice exactly once through a callback.
 * Clicks, the back key, close() and destruction all lead to choose(), which takes the screen off
 * the open_ list, destroys its node and then calls back. Only screens with choices enter open_,
 * whose last element is the newest.
 */
#include "engine/device/phone_screen.h"

#include <algorithm>

#include "engine/render/canvas.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"

REGISTER_COMPONENT(phone_screen);

void phone_screen::bind(binder& b) {
    b.value("ignores_back", ignores_back_);
    b.part("title", title_);
    b.part("text", text_);
    // Rows are optional, so a prefab without choices, such as a reminder's, can leave them out.
    b.optional_rows("choice", first_choice_);
    b.optional_rows("other_choice", other_choice_);
    b.action("onChoiceClick", &phone_screen::onChoiceClick);
    b.action("onCloseClick", &phone_screen::onCloseClick);
}

ref<phone_screen> phone_screen::show(owner& in_owner, std::string_view in_name, const dialog& in_dialog,
                                     std::function<void(int)> in_chosen) {
    auto* found = prefab::find("device/" + std::string(in_name));
    auto* made = found ? found->make<phone_screen>(scenes::forever()) : nullptr;
    if (!made) {
        // The callback runs before show() returns, so callers must set up their own state first.
        in_chosen(-1);
        return {};
    }
    if (auto* sheet = made->body().get<canvas>()) {
        // Finds the last layer by counting up to the first number without a name: with names for 0
        // to 3, top ends at 3.
        int top = 0;
        while (!sorting_layers::name(top + 1).empty()) ++top;
        sheet->set_layer(sorting_layers::name(top));
    }
    made->body().set_name(std::string(in_name));
    set_text(made->title_, in_dialog.title);
    made->set_message(in_dialog.text);
    for (auto& each : in_dialog.choices) {
        // The first choice uses its own row and the rest share the other. A prefab that lacks the
        // row ends the list early.
        auto* key = (made->choices_.empty() ? made->first_choice_ : made->other_choice_).make<button>();
        if (!key) break;
        key->set_text(each);
        made->choices_.push_back(key);
    }
    if (!made->choices_.empty()) {  // a reminder asks nothing
        open_.push_back(made);
        pointers::screen_changed();
    }
    made->owner_ = &in_owner;
    made->chosen_ = std::move(in_chosen);
    return made;
}

void phone_screen::go_back() {
    if (open_.empty() || open_.back()->ignores_back_) return;
    phone_screen& newest = *open_.back();
    // With three choices this takes index 2.
    newest.choose(static_cast<int>(newest.choices_.size()) - 1);
}

void phone_screen::set_message(std::string_view in_text) { set_text(text_, in_text); }

void phone_screen::onChoiceClick(const action_call& in_call) {
    // The index is the clicked button's position in choices_, which follows the order of the
    // dialog's choices.
    auto found =
        std::ranges::find_if(choices_, [&](auto& each) { return each && &each->body() == in_call.sender; });
    choose(found == choices_.end() ? -1 : static_cast<int>(found - choices_.begin()));
}

void phone_screen::onCloseClick() {
    // Needed here because choose() does this only for screens in open_.
    pointers::screen_changed();  // a double tap isn't meant for what is below
    close();
}

void phone_screen::choose(int in_choice) {
    // Emptied first, because destroying the node leads back here through destroyed() with -1,
    // which must not report a second time.
    auto chosen = std::exchange(chosen_, nullptr);
    if (std::erase(open_, this) > 0) pointers::screen_changed();
    if (!is_gone()) body().destroy();
    // The callback is skipped if the owner is gone, since it may refer to it.
    if (chosen && owner_) chosen(in_choice);
}

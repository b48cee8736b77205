/*
 * Ties a selector's caption and its two arrows to the subclass's handlers; text() gives an empty
 * view while there is no caption label.
 */
#include "game/ui/lists/select_abstract.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"

void select_abstract::bind(binder& b) {
    b.part("caption", txt_);
    b.action("onLeft", &select_abstract::onLeft);
    b.action("onRight", &select_abstract::onRight);
}

std::string_view select_abstract::text() const { return txt_ ? txt_->text() : std::string_view(); }
void select_abstract::set_text(std::string_view in_text) { ::set_text(txt_, in_text); }

/*
 * Fills a page at most once until its flag is cleared.
 */
#include "game/ui/tabs/part_abstract.h"

#include "engine/scene/node.h"

bool part_abstract::refresh(const args& in_args) {
    if (did_refresh_) return false;
    // Set first, so a refresh() from within refresh_contents() returns at once.
    did_refresh_ = true;
    refresh_contents(in_args);
    is_first_refresh_ = false;
    return true;
}

void part_abstract::force_refresh() {
    did_refresh_ = false;
    if (body().is_active()) refresh();
}

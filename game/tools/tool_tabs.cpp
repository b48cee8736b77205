/*
 * Registers each entry's tab and page under one shared position; opening that position selects the
 * page and refreshes it.
 */
#include "game/tools/tool_tabs.h"

void tool_tabs::add(owner& in_screen, node* in_tabs, node* in_pages, std::span<const entry> in_entries) {
    for (int position = 0; const entry& each : in_entries) {
        // Each callback keeps its own copy of the position, taken before the increment.
        parts_.add_tab(
            position, in_tabs, each.tab, in_screen, [this, position] { open(position); }, each.text);
        parts_.add_part(position++, in_pages, each.page);
    }
}

void tool_tabs::open(int in_position) {
    parts_.set_type(in_position, true);
    parts_.refresh_current_part();
}

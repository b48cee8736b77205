#pragma once
#include <span>

#include "game/ui/tabs/part_base.h"

// The tabs of a staff screen, keyed by their position. A page is rebuilt whenever its tab is tapped.
class tool_tabs {
  public:
    struct entry {
        std::string_view tab, page, text;  // two node names and the tab's label
    };

    void add(owner& in_screen, node* in_tabs, node* in_pages, std::span<const entry> in_entries);
    void open(int in_position);
    void refresh() { open(parts_.current_type()); }

  private:
    part_base<int> parts_;
};

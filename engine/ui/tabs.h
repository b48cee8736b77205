#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/ui/named_action.h"

class toggle;

// A group of toggles of which one is on, with a page for each.
//
//     <box component="tabs" change="onTabChange">                       the action's number is the position
//         <row><tab part="tab" name="all" text="@ALL"/><tab part="tab" name="party" text="@PARTY"/></row>
//         <box part="page"/><box part="page"/>
//     </box>
//
// The first is on at the start, unless current="1" or "-1" says otherwise. There may be fewer pages than
// tabs.
class tabs : public component {
  public:
    event<int> event_change;

    void bind(binder& b) override;
    void init() override;

    int count() const { return static_cast<int>(tabs_.size()); }
    int current() const { return current_; }  // -1: none
    void set_current(int in_position);        // an invalid index turns all off
    void show_current(int in_position);       // calls no action
    toggle* tab(int in_position) const;       // null for none
    node* page(int in_position) const;        // the same

  private:
    std::vector<ref<toggle>> tabs_;
    std::vector<ref<node>> pages_;
    int current_ = 0;
    named_action change_;
};

#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/scene/rows.h"
#include "engine/ui/named_action.h"
#include "engine/ui/pointer.h"

class label;

// A dropdown list. It needs a `button` on the same node.
//
//     options="@ALL|@PARTY"  chosen="0"  change="onFilterChange"      the action's number is the position
//
// Parts: "caption" shows the choice. "list" is hidden in the template, and opens over the whole canvas, below
// or above the dropdown. Its rows "option" are buttons, the chosen one `selected`. For many options the list
// holds a scroll view.
class dropdown : public component {
  public:
    event<int> event_change;  // raised for every choice by the player, even an unchanged one

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void update() override;
    void became_inactive() override { close(); }
    std::string readable_text() const override;

    const std::vector<std::string>& options() const { return options_; }
    void set_options(std::vector<std::string> in_options);  // keeps the chosen index if it still exists
    int chosen() const { return chosen_; }                  // -1: none
    void show_chosen(int in_option);  // an invalid index clears the choice; calls no action

    bool is_open() const { return is_open_; }
    void open();
    void close();
    static bool close_open_list();  // for the back key; false if none is open

  private:
    void choose(int in_option);
    void notify();
    void place_list(node& in_sheet);
    void onPress(const pointer& in_finger);

    std::vector<std::string> options_;
    int chosen_ = 0;
    static inline ref<dropdown> last_opened_;
    bool is_open_ = false;
    vec2 opened_on_;  // the screen's size
    named_action change_;
    ref<label> caption_;
    ref<node> list_, catcher_;
    row_maker option_;
    std::vector<ref<node>> rows_;
    float tallest_ = 0;  // the list's height in the template
};

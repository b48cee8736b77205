#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/scene/rows.h"
#include "engine/ui/named_action.h"
#include "engine/ui/pointer.h"

class label;

// One of several, chosen from a list that opens on a tap. It stands on one node with a `button`.
//
//     options="@ALL|@PARTY"  chosen="0"  change="onFilterChange"      the action's number is the position
//
// Parts: "caption" is the label that shows the choice. "list" is what opens, hidden in the template: while
// open it lies over the whole canvas, below the dropdown or above it, as high as its options and the room
// allow. The rows "option" inside it are buttons; the chosen one is `selected`. For many options the list
// holds a scroll view.
class dropdown : public component {
  public:
    event<int> event_change;  // chosen by hand: also when it was the choice before

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override { close(); }
    std::string readable_text() const override;

    const std::vector<std::string>& options() const { return options_; }
    void set_options(std::vector<std::string> in_options);  // keeps the position where there still is one
    int chosen() const { return chosen_; }                  // -1: none
    void set_chosen(int in_option);                         // what is no option is none
    void show_chosen(int in_option);                        // tells nobody

    bool is_open() const { return is_open_; }
    void open();
    void close();
    static bool close_open_list();  // for the back key; false if none is open

  private:
    void choose(int in_option);
    void tell();
    void place_list(node& in_sheet);
    void onPress(const pointer& in_finger);

    std::vector<std::string> options_;
    int chosen_ = 0;
    static inline ref<dropdown> last_opened_;
    bool is_open_ = false;
    named_action change_;
    ref<label> caption_;
    ref<node> list_, catcher_;
    row_maker option_;
    std::vector<ref<node>> rows_;
    float tallest_ = 0;  // as the template has it
};

// Does nothing where a template lacks it; then it is false.
bool set_chosen(const ref<dropdown>& in_dropdown, int in_option);

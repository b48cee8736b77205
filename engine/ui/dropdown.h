#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/scene/rows.h"

class button;
class label;

// One of several, chosen from a list that opens on a tap. It stands on one node with a `button`.
//
//     options="@LANG_ENG @LANG_KOR"  chosen="0"  change="onLanguageChange"      the action's number is the
//     position
//
// Parts: "caption" is the label that shows the choice; "list" is what opens, hidden at first: while open it
// stands on top of the canvas, under the dropdown or over it, wherever there is room. The rows "option"
// inside it are buttons or toggles, whose text becomes the option's; a scroll view between them is brought to
// the choice.
class dropdown : public component {
  public:
    event<int> event_change;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override { close(); }
    std::string says() const override;

    const std::vector<std::string>& options() const { return options_; }
    void set_options(std::vector<std::string> in_options);  // keeps the position while there is one
    int chosen() const { return chosen_; }                  // -1: none
    void set_chosen(int in_option);
    void show_chosen(int in_option);  // tells nobody

    bool is_open() const { return is_open_; }
    void open();
    void close();

  private:
    void choose(int in_option);
    void place_list();

    std::vector<std::string> options_;
    int chosen_ = -1;
    bool is_open_ = false;
    std::string change_;
    ref<label> caption_;
    ref<node> list_, around_;
    row_maker option_;
    std::vector<ref<node>> rows_;
};

// Does nothing where a template lacks it; then it is false.
bool set_chosen(const ref<dropdown>& in_dropdown, int in_option);

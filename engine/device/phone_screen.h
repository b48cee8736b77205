#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"

class button;
class label;

// A topmost dialog that stands in for a screen of the phone: a message and a list of choices.
class phone_screen : public component {
  public:
    struct dialog {
        std::string title, text;  // here and in the choices, "@KEY" shows the translation of a key
        std::vector<std::string> choices;
    };
    // Instantiates content/prefab/device/<name>.xml, as a node of that name. The callback gets the chosen
    // index, or -1 if the screen was closed or destroyed.
    static ref<phone_screen> show(owner& in_owner, std::string_view in_name, const dialog& in_dialog,
                                  std::function<void(int)> in_chosen);

    static bool is_any_open() { return !open_.empty(); }  // one that waits for a choice
    static void go_back();  // takes the newest one's last choice, which closes or refuses; an ad stays

    void bind(binder& b) override;
    void destroyed() override { choose(-1); }

    void set_message(std::string_view in_text);
    void close() { choose(-1); }

  private:
    void onChoiceClick(const action_call& in_call);
    void onCloseClick();
    void choose(int in_choice);

    static inline std::vector<phone_screen*> open_;

    ref<owner> owner_;
    std::function<void(int)> chosen_;
    std::vector<ref<button>> choices_;
    bool ignores_back_ = false;
    ref<label> title_, text_;
    row_maker first_choice_, other_choice_;  // the default choice, and the others
};

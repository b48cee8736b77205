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
    struct question {
        std::string title, text;
        std::vector<std::string> responses;
    };
    // Instantiates content/prefab/device/<name>.xml. The callback gets the chosen index, or -1 if the screen
    // was closed or destroyed.
    static ref<phone_screen> show(owner& in_owner, std::string_view in_name, const question& in_request,
                                  std::function<void(int)> in_chosen);

    void bind(binder& b) override;
    void destroyed() override { choose(-1); }

    void say(std::string_view in_text);
    void close() { choose(-1); }

  private:
    void onAnswerClick(const action_call& in_call);
    void choose(int in_response);

    ref<owner> owner_;
    std::function<void(int)> chosen_;
    std::vector<ref<button>> responses_;
    ref<label> title_, text_;
    row_maker response_, other_answer_;  // the default choice, and the others
};

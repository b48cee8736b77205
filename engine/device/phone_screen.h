#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"

class button;
class label;

// A simple screen in the place of one that the phone would show: above everything, with a word to say and
// answers to choose from.
class phone_screen : public component {
  public:
    struct question {
        std::string title, text;
        std::vector<std::string> responses;
    };
    // Made from content/prefab/device/<name>.xml. Tells which answer was chosen, or -1 when it was closed or
    // is gone with everything else.
    static ref<phone_screen> show(owner& in_owner, std::string_view in_name, const question& in_request,
                                  std::function<void(int)> in_chosen);

    void bind(binder& b) override;
    void destroyed() override { choose(-1); }

    void say(std::string_view in_text);
    void close() { choose(-1); }

  private:
    void onAnswerClick(const action_call& in_call);
    void choose(int in_response);

    ref<owner> asker_;
    std::function<void(int)> chosen_;
    std::vector<ref<button>> responses_;
    ref<label> title_, text_;
    row_maker response_, other_answer_;  // the first and likeliest, and all others
};

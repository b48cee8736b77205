#pragma once
#include <functional>

#include "game/ui/popups/popup.h"

class button;
class label;

namespace ns_popup {

// What the common questions share: title, text, yes and no, which they are opened with in this order. The
// first answer counts: it closes the popup, and is called then, so that it may ask the next question.
class question_abstract : public popup {
  public:
    using callback = std::function<void()>;

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    void update() override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    void onYesClick() { response(yes_); }
    void onNoClick() { response(no_); }

    callback yes_, no_;
    callback closed_;  // the answer of who closes it without one
    ref<button> btn_yes_, btn_no_;

  private:
    void response(callback& in_response);

    ref<label> txt_title_, txt_desc_;
};

}  // namespace ns_popup

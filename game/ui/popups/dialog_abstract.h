#pragma once
#include "game/ui/popups/popup.h"
#include "game/ui/popups/question.h"

class button;
class label;

namespace ns_popup {

// The base of the common popups, which show one question. The first choice closes it and then calls back, so
// that the callback may open another.
class dialog_abstract : public popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    void update() override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

    const question& asked() const { return asked_; }

  protected:
    void onYesClick() { choose(asked_.yes); }
    void onNoClick() { choose(asked_.no); }

    std::function<void()> closed_;  // called if it is closed without a choice
    ref<button> btn_yes_, btn_no_;

  private:
    void choose(std::function<void()>& inout_callback);

    question asked_;
    ref<label> txt_title_, txt_desc_;
};

}  // namespace ns_popup

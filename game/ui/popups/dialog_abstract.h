#pragma once
#include <functional>
#include <vector>

#include "game/core/containers/args.h"
#include "game/ui/popups/popup.h"

class button;
class label;

namespace ns_popup {

// The base of the common question popups. Arguments: title, text, and the yes and no callbacks. The first
// choice closes the popup and then calls back, so that the callback may open another. Whatever else is to be
// said meanwhile waits until it is closed, unless another popup covers it: then it waits itself.
class dialog_abstract : public popup {
  public:
    using callback = std::function<void()>;

    void bind(binder& b) override;
    bool set_info(const args& in_args) final;
    void update() override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    virtual bool set_question(const args& in_args);
    bool hide_internal() override;

    void onYesClick() { choose(yes_); }
    void onNoClick() { choose(no_); }

    callback yes_, no_;
    callback closed_;  // called if it is closed without a choice
    ref<button> btn_yes_, btn_no_;

  private:
    void choose(callback& inout_callback);

    ref<label> txt_title_, txt_desc_;
    args asked_;
    std::vector<args> waiting_;
};

}  // namespace ns_popup

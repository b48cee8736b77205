#pragma once
#include "game/ui/notices/notice_abstract.h"

namespace ns_reward {
class list_reward;
}

namespace ns_notice {

// The reward banner. Opened by notice_mgr::show_notice_reward with: title, text, reward, and whether to show
// the amount. Without a valid reward it shows a medal.
class notice_reward : public notice_abstract {
  public:
    static constexpr float DURATION = 2;

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    ref<label> txt_title_;
    ref<ns_reward::list_reward> list_reward_;
    ref<node> medal_;
};

}  // namespace ns_notice

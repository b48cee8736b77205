#pragma once
#include "game/ui/notices/notice_abstract.h"

namespace ns_notice {

// A timed notice. Opened by notice_mgr::show_notice with: text, colour, seconds, whether it has a background,
// whether it blocks touches.
class notice : public notice_abstract {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    routine end_after(float in_seconds) override;

    ref<rectangle> place_;
};

}  // namespace ns_notice

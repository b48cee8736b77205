#pragma once
#include "game/ui/notices/notice_abstract.h"

namespace ns_notice {

// The loading notice, shown for as long as notice_mgr requests it.
class notice_loading : public notice_abstract {
  public:
    bool set_info(const args& in_args) override;
    void became_active() override { start(stay_while_wanted()); }

  private:
    routine stay_while_wanted();
};

}  // namespace ns_notice

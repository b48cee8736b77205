#pragma once
#include "game/ui/notices/notice_abstract.h"

namespace ns_notice {

// A line that everybody sees and that goes by itself. Opened by notice_mgr::show_notice: text, colour,
// seconds, whether it has a ground, whether it blocks touches.
class notice : public notice_abstract {
  public:
    bool set_info(const args& in_args) override;
};

}  // namespace ns_notice

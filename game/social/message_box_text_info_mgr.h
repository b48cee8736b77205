#pragma once
#include "game/core/manager.h"

namespace ns_message_box {

// The titles and texts of mails.
// to be built with game/social
class message_box_text_info_mgr : public manager<message_box_text_info_mgr> {
  public:
    void reset();
};

}  // namespace ns_message_box

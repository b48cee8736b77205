#pragma once
#include "game/core/manager.h"

namespace ns_review {

// Asks for a store review until the player has accepted once.
class review_mgr : public manager<review_mgr> {
  public:
    bool check_show_request(bool in_is_direct);  // opens the prompt at once, or queues it for the lobby
    bool show_request();
    bool show_review();  // opens the store page, and asks no more
    bool show_review_default();
    bool show_review_play_store();                  // by the scene's review_play_store
    bool show_review_app_store() { return false; }  // there is none
};

}  // namespace ns_review

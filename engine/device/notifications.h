#pragma once
#include <string>

// Local notifications, which the device shows at a set time even if the game is not running.
class notifications {
  public:
    enum class permission : int { UNASKED, PENDING, GRANTED, DENIED };

    virtual ~notifications() = default;
    virtual void ask_permission() = 0;
    virtual permission state() const = 0;
    // Returns false if the device refuses. Scheduling an id again replaces it.
    virtual bool schedule(int in_id, const std::string& in_title, const std::string& in_text,
                          double in_seconds) = 0;
    virtual bool cancel(int in_id) = 0;  // also removes one that is already shown
    virtual bool cancel_all() = 0;
};

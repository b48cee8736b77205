#pragma once
#include <string>

// Reminders that the device shows once a time is over, whether the game runs by then or not.
class notifications {
  public:
    enum class permission : int { UNASKED, PENDING, GRANTED, DENIED };

    virtual ~notifications() = default;
    virtual void ask_permission() = 0;
    virtual permission state() const = 0;
    // False when the device refuses. The same id again takes the place of the first.
    virtual bool schedule(int in_id, const std::string& in_title, const std::string& in_text,
                          double in_seconds) = 0;
    virtual bool cancel(int in_id) = 0;  // also takes away what is shown already
    virtual bool cancel_all() = 0;
};

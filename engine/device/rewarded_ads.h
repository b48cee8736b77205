#pragma once
#include <cstdint>
#include <string>

#include "engine/base/event.h"

struct ad_report {
    enum class kind : int {
        STARTED,
        LOADED,
        LOAD_FAILED,
        OPENED,
        EARNED,  // the player saw enough of it
        CLOSED,  // before or after
        SHOW_FAILED,
        PAID,
    };
    kind what;
    int load = -1;           // which one was loaded or not
    std::string text;        // why something failed; the currency of PAID
    int64_t millionths = 0;  // of PAID
    std::string precision;   // of PAID
};

// Full-screen ads that pay the player for watching. One is loaded at a time. While it is on the screen the
// game has no focus.
class rewarded_ads {
  public:
    virtual ~rewarded_ads() = default;
    virtual void start() = 0;
    virtual int load(const std::string& in_unit) = 0;  // a number for its report; ends the one loaded before
    virtual bool is_ready() const = 0;
    virtual void show() = 0;
    virtual bool is_on_screen() const = 0;

    event<const ad_report&> event_report;  // on the main thread

  protected:
    void report(ad_report in_report);  // from any thread
};

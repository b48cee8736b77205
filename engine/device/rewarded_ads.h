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
        EARNED,  // watched long enough for the reward
        CLOSED,  // before or after EARNED
        SHOW_FAILED,
        PAID,
    };
    kind what;
    int load = -1;           // the load that it refers to
    std::string text;        // the error message, or the currency of PAID
    int64_t millionths = 0;  // of PAID
    std::string precision;   // of PAID
};

// The rewarded-ad service. One ad is loaded at a time, and the game has no focus while it is shown.
class rewarded_ads {
  public:
    virtual ~rewarded_ads() = default;
    virtual void start() = 0;
    virtual int load(const std::string& in_unit) = 0;  // returns the load's id, and discards the previous ad
    virtual bool is_ready() const = 0;
    virtual void show() = 0;
    virtual bool is_on_screen() const = 0;

    event<const ad_report&> event_report;  // on the main thread

  protected:
    void report(ad_report in_report);  // from any thread
};

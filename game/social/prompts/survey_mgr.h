#pragma once
#include "game/core/manager.h"

namespace ns_survey {

// The survey that is offered after the first chapter, and the notice that the last chapter is cleared.
class survey_mgr : public manager<survey_mgr> {
  public:
    static constexpr int CHAPTER_SURVEY = 1, CHAPTER_CLEAR_ALL = 2;
    static constexpr int REWARD_RUBY = 3000;  // for opening the survey the first time

    bool is_survey_enable(bool in_is_force) const;  // when forced, also after it has been opened
    bool is_clear_all_enable() const;

    // These queue their prompt for the lobby when it is due.
    bool check_show_request();
    bool check_show_request_clear_all();

    bool show_request();
    bool show_request_clear_all();
    bool show_survey();  // opens the form in the browser

  private:
    bool take_reward();
};

}  // namespace ns_survey

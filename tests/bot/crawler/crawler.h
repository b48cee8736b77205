#pragma once

#include <functional>

#include "engine/base/ref.h"
#include "tests/bot/crawler/journal.h"
#include "tests/bot/player.h"

namespace bot {

// Taps every control that can be reached from the present screen, and notes what is wrong: see
// docs/crawler.md.
//
// Each tap happens in a forked copy of the process, which goes on from the screen that the tap led to. So
// every control meets the same game state, whatever its neighbours buy, sell or delete, and the caller's game
// stays as it was. This needs drawing to be off, and the files and the server's database to be in memory.
class crawler {
  public:
    explicit crawler(game_host& in_host) : player_(in_host) {}

    void crawl();
    bool sees_new_control();
    const journal& notes() const { return notes_; }

    bool traces = false;  // prints every tap

  private:
    struct target {
        ref<node> body;
        std::string name;  // for reports
        vec2 point;
    };

    void in_copy(const std::function<void()>& in_work);
    void visit();
    void settle();
    void read_texts();
    void for_each_new_control(const std::function<bool(const std::string& in_key, target)>& in_visit);
    void tap(const target& in_target);
    size_t watch_effect();
    bool scroll_a_list();
    void find(const std::string& in_problem);

    player player_;
    journal notes_;
    std::string trail_;  // the taps that led here
};

}  // namespace bot

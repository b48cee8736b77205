#pragma once

#include <functional>
#include <set>

#include "engine/base/ref.h"
#include "tests/bot/crawler/journal.h"
#include "tests/bot/player.h"

namespace bot {

// Taps every control that can be reached from the present screen, and notes what is wrong: see
// docs/crawler.md.
//
// It works in a forked copy of the process, so the caller's game stays as it was. A copy goes on until it
// can't get back to a control that it has seen, because something was spent, sold or deleted on the way. Then
// a fresh copy follows the route to that control.
class crawler {
  public:
    explicit crawler(game_host& in_host);  // which leaves the disk

    void crawl();
    void crawl_if_new();              // if it sees a new kind of control
    journal::notes findings() const;  // with the route to each
    const journal& notes() const { return notes_; }

    bool traces = false;  // prints every tap

  private:
    struct control {
        ref<node> body;
        std::string place;  // "mail_box row/btn_take#2"; a route is a list of these, one a line
        std::string key;    // its place and its look

        bool can_be_touched() const;
    };

    static std::vector<control> list_controls();
    int count_looks(const std::string& in_place) const;
    void in_copy(const std::function<void()>& in_work);
    void explore();
    bool has_left_game() const;
    bool look_around();
    void read_texts();
    std::optional<control> next_on_screen() const;
    std::string next_elsewhere() const;
    bool go_to(const std::string& in_key);
    void test(const control& in_control);
    bool works_later(const control& in_control);
    void use(const control& in_control);
    void settle();
    void report(const std::string& in_problem);

    player player_;
    journal notes_;
    std::set<std::string> passed_kinds_;  // of controls, by crawl_if_new
    std::string start_scene_;
    std::string route_;                     // to the present screen
    std::set<std::string> blocked_routes_;  // that this copy could not follow
    bool is_at_start_ = true;               // this copy has touched nothing yet
};

}  // namespace bot

#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace bot {

// Times the fights of one run, from when the battle's controls appear until they are gone.
class fight_log {
  public:
    // The node that only a fight shows.
    explicit fight_log(std::string_view in_marker = "btn_speed") : marker_(in_marker) {}

    void watch(double in_now);  // call it often
    bool is_fighting() const { return is_fighting_; }
    void set_kind(std::string_view in_kind) { fights_.back().kind = in_kind; }  // of the current fight

    size_t count() const { return fights_.size(); }
    std::string seconds(std::string_view in_kind = "normal") const;  // as "12,9,14", or "-" for none

  private:
    struct fight {
        double start_time = 0, end_time = 0;
        std::string_view kind = "normal";
    };

    std::string_view marker_;
    std::vector<fight> fights_;
    bool is_fighting_ = false;
};

}  // namespace bot

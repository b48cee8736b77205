#pragma once
#include "engine/motion/tween.h"

// A colour over the whole screen: a flash, or a dark that stays until it is taken away. It plays what the
// event hub tells of blinks and fades; chapter="true": the flashes of the story, which lie above the others.
class screen_cover : public component {
  public:
    screen_cover() { hear_asleep(); }
    void bind(binder& b) override;
    void init() override { body().set_active(false); }
    void listen() override;

  private:
    struct course {
        color what;
        float seconds, from, to;
        float delay = 0;
        bool hides_after = true;
        bool comes_back = true;  // to where it began, within the same time
    };
    void play(const course& in_course);

    bool is_of_chapter_ = false;
    tween fade_;
};

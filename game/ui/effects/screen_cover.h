#pragma once
#include <span>

#include "engine/base/names.h"
#include "engine/motion/tween.h"

// A full-screen colour driven by the event hub: a flash, or a fade that stays. Flashes, fades and story
// flashes each have their own cover, so that none cancels another.
//
//     <panel component="screen_cover" plays="blinks" .../>
class screen_cover : public component {
  public:
    enum class kind : int { BLINKS, FADES, CHAPTER_BLINKS };
    static constexpr member_name<kind> KIND_NAMES[] = {
        {kind::BLINKS, "blinks"}, {kind::FADES, "fades"}, {kind::CHAPTER_BLINKS, "chapter_blinks"}};
    friend constexpr auto names_of(kind) { return std::span(KIND_NAMES); }

    screen_cover() { listen_while_inactive(); }
    void bind(binder& b) override;
    void init() override { body().set_active(false); }
    void listen() override;

  private:
    struct fade {
        color what;
        float seconds, from, to;
        float delay = 0;
        bool hides_after = true;
        bool comes_back = true;  // returns to the start alpha within the same time
    };
    void play(const fade& in_fade);

    kind plays_ = kind::BLINKS;
    tween fade_;
};

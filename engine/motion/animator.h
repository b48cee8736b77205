#pragma once
#include "engine/motion/clip_player.h"
#include "engine/scene/component.h"

template <class T>
class moving_list;

// Plays one of several clips at a time, in game time: the states of a card, a chest or a floating number.
// Values that the current clip doesn't animate return to rest.
//
//     <node component="animator" clips="ui/chest" plays="closed">
//
// On each activation it starts that state, or else its first clip.
class animator : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;

    // Plays from the start. Returns false for an unknown state or a speed of 0 or less. While inactive, it
    // plays on activation.
    bool play(std::string_view in_state, float in_speed = 1);
    bool has(std::string_view in_state) const;
    float length(std::string_view in_state) const;  // seconds at speed 1; 0 for none

    std::string_view state() const;                  // empty for none
    bool is_playing() const { return is_playing_; }  // false once a non-looping clip has ended
    float time() const { return player_.time(); }
    void set_time(float in_time) { player_.set_time(in_time); }
    float speed() const { return speed_; }
    void set_speed(float in_speed) { speed_ = in_speed < 0 ? 0 : in_speed; }

    void set_clips(const clips* in_clips) { clips_ = in_clips; }

  private:
    friend class motion;
    friend class moving_list<animator>;

    static moving_list<animator>& all();
    void advance();

    const clips* clips_ = nullptr;
    std::string first_;
    std::string wanted_;  // while inactive
    clip_player player_;
    float speed_ = 1;
    int64_t began_ = 0;  // the frame
    bool is_playing_ = false;
};

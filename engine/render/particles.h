#pragma once
#include <vector>

#include "engine/render/drawable.h"
#include "engine/render/sprite.h"

// A particle emitter. It restarts on every activation, and runs in game time unless `real_time` is set.
//
// An effect is a template with one or more <particles>, whose attributes are the fields of `source`. Two
// numbers give a random range. Lengths are in the node's units, times in seconds, and angles in degrees from
// the right.
//
//     <particles burst="12" life="0.2 0.5" speed="150 300" diameter="8 16" growth="1 0"
//                colors="#ffe06b #e8604c00"/>
class particles : public drawable {
  public:
    struct source {
        std::vector<const sprite*> sprites;  // picked at random; round dots if empty
        int burst = 0;                       // emitted at the start of every loop
        float rate = 0;                      // a second
        float duration = 1;                  // of one loop
        bool loops = false;
        float delay = 0;

        vec2 box;  // the spawn area, centred on the node
        vec2 life{1, 1};
        vec2 speed;
        vec2 direction{0, 360};
        vec2 diameter{10, 10};
        vec2 turn, spin;
        vec2 gravity;
        float drag = 0;  // fraction of the speed lost per second
        bool real_time = false;
        bool stays = false;  // particles stay in world space when the node moves

        std::vector<color> colors;  // over the life of each
        std::vector<float> growth;  // diameter factor over the life of each
        float softness = 0;         // of dots, as a part of their diameter
        float light = 0;            // 1 blends additively
    };

    void bind(binder& b) override;
    void became_active() override;
    void update() override;
    void became_inactive() override;
    void paint(painter& p) override;
    bool contains(vec2) const override { return false; }

    // These also apply to the emitters below this node.
    void play();  // from the start
    void stop();  // stops emitting; live particles finish
    void clear();
    bool is_alive() const;
    void set_speed(float in_speed);

    void emit(int in_count, vec2 in_place);

    const source& what() const { return source_; }
    void set_diameter(vec2 in_range) { source_.diameter = in_range; }

  private:
    struct particle {
        vec2 place, speed;
        float age, life, diameter, turn, spin;
        int which;
    };

    void start_own();
    void advance(float in_seconds);
    float pick(vec2 in_range);

    source source_;
    std::vector<particle> flying_;
    float time_ = 0;  // since the start; negative during the delay
    float owed_ = 0;  // the fractional particle carried to the next frame
    float speed_ = 1;
    uint32_t rng_state_ = 1;
    bool is_playing_ = false;
    bool is_in_round_ = false;
};

#pragma once
#include <vector>

#include "engine/render/drawable.h"
#include "engine/render/sprite.h"

// Sparks, dust, leaves and glows. Begins anew whenever it is shown, and keeps to the game's time.
//
// A kind of effect is a template of its own, one <particles> or several in one node; the attributes are the
// fields of `source`. Where two numbers stand, each particle draws its own from that range. Lengths are in
// the node's units, times in seconds, angles in degrees from the right.
//
//     <particles burst="12" life="0.2 0.5" speed="150 300" diameter="8 16" growth="1 0"
//                colors="#ffe06b #e8604c00"/>
class particles : public drawable {
  public:
    struct source {
        std::vector<const sprite*> sprites;  // each particle takes one; none: round dots
        int burst = 0;                       // at the start of every round
        float rate = 0;                      // a second
        float duration = 1;                  // of a round
        bool loops = false;
        float delay = 0;

        vec2 box;  // they begin anywhere in it, about the node's place
        vec2 life{1, 1};
        vec2 speed;
        vec2 direction{0, 360};
        vec2 diameter{10, 10};
        vec2 turn, spin;
        vec2 gravity;
        float drag = 0;      // part of the speed that is lost in a second
        bool stays = false;  // in the world, when the node moves on

        std::vector<color> colors;  // over the life of each
        std::vector<float> growth;  // the same, times its diameter
        float softness = 0;         // of dots, as a part of their diameter
        float light = 0;            // 1: brightens what lies below it in place of covering it
    };

    void bind(binder& b) override;
    void became_active() override;
    void update() override;
    void became_inactive() override;
    void paint(painter& p) override;
    bool contains(vec2) const override { return false; }

    // These go for all particles below this node as well.
    void play();  // from the start
    void stop();  // no new ones; those that fly live out their lives
    void clear();
    bool is_alive() const;
    void set_speed(float in_speed);

    void emit(int in_count, vec2 in_place);

    const source& what() const { return source_; }
    void set_what(source in_source);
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
    float owed_ = 0;  // parts of a particle that the rate has built up
    float speed_ = 1;
    uint32_t luck_ = 1;
    bool is_playing_ = false;
    bool is_in_round_ = false;
};

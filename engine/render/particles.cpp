#include "engine/render/particles.h"

#include "engine/base/clocks.h"
#include "engine/render/painter.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(particles);
REGISTER_ELEMENT("particles", "particles");

void particles::bind(binder& b) {
    drawable::bind(b);
    b.assets("sprites", source_.sprites);
    b.value("burst", source_.burst);
    b.value("rate", source_.rate);
    b.value("duration", source_.duration);
    b.value("loops", source_.loops);
    b.value("delay", source_.delay);
    b.value("box", source_.box);
    b.value("life", source_.life);
    b.value("speed", source_.speed);
    b.value("direction", source_.direction);
    b.value("diameter", source_.diameter);
    b.value("turn", source_.turn);
    b.value("spin", source_.spin);
    b.value("gravity", source_.gravity);
    b.value("drag", source_.drag);
    b.value("stays", source_.stays);
    b.value("colors", source_.colors);
    b.value("growth", source_.growth);
    b.value("softness", source_.softness);
    b.value("light", source_.light);
}

void particles::became_active() { play(); }
void particles::became_inactive() { clear(); }
void particles::play() {}
void particles::stop() {}
void particles::clear() {}
bool particles::is_alive() const { return false; }
void particles::set_speed(float in_speed) { speed_ = in_speed; }
void particles::emit(int, vec2) {}
void particles::set_what(source in_source) { source_ = std::move(in_source); }
void particles::update() {}
void particles::paint(painter&) {}

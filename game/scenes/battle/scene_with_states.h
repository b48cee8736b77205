#pragma once
#include "game/app/state_helper.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"

// The typed state machine of the four battle modes.
namespace ns_scene_ingame {

// Type is the scene's state enumeration, and WON and LOST are the states that follow a battle.
template <class Scene, class Type, Type WON = Type::CLEAR, Type LOST = Type::FAIL>
class brain_with_states : public brain_abstract {
  public:
    using state_enum = Type;

    explicit brain_with_states(Scene& in_scene) : states(in_scene) {}

    void update_state(float in_time_elapsed) override { states.update(in_time_elapsed); }
    bool is_battle_mode() const override { return current_state_type() == Type::BATTLE; }
    bool is_result_mode() const override {
        return current_state_type() == WON || current_state_type() == LOST;
    }
    Type current_state_type() const { return states.current_type(); }
    Type prev_state_type() const { return states.prev_type(); }

    state_helper<Scene, Type> states;
};

// A battle scene whose init_internal() creates a Brain, which is a brain_with_states.
template <class Brain, class Base = scene_ingame_abstract>
class scene_with_states : public Base {
  public:
    using state_type = typename Brain::state_enum;

    Brain& brain_concrete() const { return static_cast<Brain&>(*this->brain_); }  // after init_internal()

    state_type current_state_type() const {
        return this->brain_ ? brain_concrete().current_state_type() : state_type::NONE;
    }
    // With a second state, changes only from that one.
    bool change_state(state_type in_type, state_type in_check_current_type = state_type::NONE) {
        return this->brain_ && brain_concrete().states.change_state(in_type, in_check_current_type);
    }
};

}  // namespace ns_scene_ingame

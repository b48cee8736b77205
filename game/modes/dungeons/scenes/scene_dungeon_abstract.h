#pragma once
#include <optional>

#include "game/app/state_helper.h"
#include "game/modes/dungeons/scenes/dungeon_clock.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"

namespace ns_scene_dungeon {

// Base of the two dungeon scenes: their background, music and reset. One load of a scene plays one run or
// try.
class scene_dungeon_abstract : public ns_scene_ingame::scene_ingame_abstract {
  public:
    void destroyed() override;
    bool reset(bool in_use_reset_time) override;
    void refresh_sound() override;

    // Where the scene's state machine stands, for what both controllers decide alike.
    enum class phase { SETTING, LOBBY, RUN, RESULT };
    virtual phase current_phase() const = 0;

  protected:
    bool do_update() override;
    virtual bool is_battle_music() const = 0;

    std::optional<dungeon_clock> time_limit_;  // fails the run when it is up; neither dungeon sets one
};

// A dungeon's state machine. Type is the scene's state enumeration.
template <class Scene, class Type>
class brain_dungeon : public ns_scene_ingame::brain_abstract {
  public:
    explicit brain_dungeon(Scene& in_scene) : states(in_scene) {}

    void update_state(float in_time_elapsed) override { states.update(in_time_elapsed); }
    bool is_battle_mode() const override { return states.current_type() == Type::BATTLE; }
    bool is_result_mode() const override {
        return states.current_type() == Type::CLEAR || states.current_type() == Type::FAIL;
    }

    state_helper<Scene, Type> states;
};

// Adds the typed state machine to scene_dungeon_abstract.
template <class Scene, class Type>
class scene_dungeon : public scene_dungeon_abstract {
  public:
    using state_type = Type;

    Type current_state_type() const { return brain_ ? states().current_type() : Type::NONE; }
    // With a second state: only out of that one.
    bool change_state(Type in_type, Type in_check_current_type = Type::NONE) {
        return brain_ && states().change_state(in_type, in_check_current_type);
    }

    phase current_phase() const override {
        if (!brain_ || current_state_type() == Type::SETTING) return phase::SETTING;
        if (current_state_type() == Type::LOBBY) return phase::LOBBY;
        return brain_->is_result_mode() ? phase::RESULT : phase::RUN;
    }

  protected:
    void make_brain() { brain_ = std::make_unique<brain_dungeon<Scene, Type>>(static_cast<Scene&>(*this)); }
    state_helper<Scene, Type>& states() const {
        return static_cast<brain_dungeon<Scene, Type>&>(*brain_).states;
    }
};

}  // namespace ns_scene_dungeon

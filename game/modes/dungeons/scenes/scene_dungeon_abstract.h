#pragma once
#include <optional>

#include "game/modes/dungeons/scenes/dungeon_clock.h"
#include "game/scenes/battle/scene_with_states.h"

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

// Adds the state machine to scene_dungeon_abstract. Type is the scene's state enumeration.
template <class Scene, class Type, class Brain = ns_scene_ingame::brain_with_states<Scene, Type>>
class scene_dungeon : public ns_scene_ingame::scene_with_states<Brain, scene_dungeon_abstract> {
  public:
    using phase = scene_dungeon_abstract::phase;

    phase current_phase() const override {
        const Type current = this->current_state_type();
        if (!this->brain_ || current == Type::SETTING) return phase::SETTING;
        if (current == Type::LOBBY) return phase::LOBBY;
        return this->brain_->is_result_mode() ? phase::RESULT : phase::RUN;
    }

  protected:
    void make_brain() { this->brain_ = std::make_unique<Brain>(static_cast<Scene&>(*this)); }
    state_helper<Scene, Type>& states() const { return this->brain_concrete().states; }
};

}  // namespace ns_scene_dungeon

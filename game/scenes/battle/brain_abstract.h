#pragma once
#include <memory>

namespace ns_scene_ingame {

// Values that a scene keeps for one battle. A scene that keeps none uses this class as it is.
class game_data_abstract {
  public:
    virtual ~game_data_abstract() = default;
    virtual void reset() {}
    virtual void refresh_after_global_buff_setting() {}
};

// Holds a battle scene's state machine (a state_helper) and its battle data.
class brain_abstract {
  public:
    explicit brain_abstract(
        std::unique_ptr<game_data_abstract> in_game_data = std::make_unique<game_data_abstract>())
        : game_data_(std::move(in_game_data)) {}
    virtual ~brain_abstract() = default;

    virtual void update_state(float in_time_elapsed) = 0;  // once per frame, in game seconds
    virtual bool is_battle_mode() const = 0;
    virtual bool is_result_mode() const = 0;
    game_data_abstract& game_data() const { return *game_data_; }

  private:
    std::unique_ptr<game_data_abstract> game_data_;
};

}  // namespace ns_scene_ingame

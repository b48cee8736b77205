#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/save/saved.h"

namespace ns_save_data {

// Base of a store that exists once for the player and once for the arena opponent. Only the player's is
// written.
template <class T>
class team_saved : public saved<T> {
  public:
    using team_type = ns_team::team_enum::team_type;

    team_type team() const { return team_; }
    bool is_my_team() const { return team_ == team_type::MY_TEAM; }

    std::string save_to_str() override { return is_my_team() ? saved<T>::save_to_str() : std::string(); }
    std::string save_to_data() override { return is_my_team() ? saved<T>::save_to_data() : std::string(); }

  protected:
    team_type team_ = team_type::NONE;
};

// The single instance of such a store for one team.
template <class Self, class Store, ns_team::team_enum::team_type TEAM>
class store_of_team : public team_store<Self, Store> {
  public:
    store_of_team() { this->team_ = TEAM; }
};

}  // namespace ns_save_data

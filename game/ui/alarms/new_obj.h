#pragma once
#include "engine/scene/component.h"

// A mark that is seen while something is new to the player. Who derives it knows what that is, and refreshes
// it.
class new_obj : public component {
  public:
    new_obj() { listen_while_inactive(); }
    void init() override { refresh(); }
    void listen() override;

    void refresh();
    virtual bool is_new() const { return false; }
};

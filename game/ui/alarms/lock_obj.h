#pragma once
#include "engine/scene/component.h"

// The lock on what the player can't do yet, its part "lock". Who derives it knows what that is.
class lock_obj : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

    void refresh();
    virtual bool is_contents_open() const { return false; }

  private:
    ref<node> game_obj_lock_;
};

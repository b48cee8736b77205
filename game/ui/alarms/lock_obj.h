#pragma once
#include "engine/scene/component.h"

// The base of lock marks, shown in the part "lock". A subclass supplies the condition.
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

#pragma once
#include "engine/scene/component.h"

// The base of "new" marks. A subclass supplies the condition and refreshes it.
class new_obj : public component {
  public:
    new_obj() { listen_while_inactive(); }
    void init() override { refresh(); }
    void listen() override;

    void refresh();
    virtual bool is_new() const { return false; }
};

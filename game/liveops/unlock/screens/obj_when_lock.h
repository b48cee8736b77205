#pragma once
#include "engine/scene/component.h"
#include "game/liveops/unlock/contents_unlock_enum.h"

namespace ns_contents_unlock {

// Shows or hides its part "target" by whether a content is open. The attribute is the table's content_id:
//
//     <box component="ns_contents_unlock::obj_lock_when_lock" content="blood_arena"><picture part="target"
//     .../></box>
class obj_when_lock_abstract : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

  protected:
    virtual void refresh() = 0;
    bool is_enable() const;
    bool set_visible_target(bool in_is_visible);

  private:
    contents_unlock_enum::index index_ = contents_unlock_enum::index::NONE;
    ref<node> game_obj_target_;
};

// The target shows once the content is open.
class obj_hide_when_lock : public obj_when_lock_abstract {
    void refresh() override { set_visible_target(is_enable()); }
};

// The target, a lock cover, shows while the content is closed.
class obj_lock_when_lock : public obj_when_lock_abstract {
    void refresh() override { set_visible_target(!is_enable()); }
};

}  // namespace ns_contents_unlock

#pragma once
#include "engine/scene/component.h"
#include "game/battle/scene_objects/models/model_skel.h"

namespace ns_model {

// Base of components that show one skeleton in the world, the part "model".
class model_skel_component : public component {
  public:
    void bind(binder& b) override;
    void init() override;  // binds the wrapper, then calls refresh()

    virtual void refresh() = 0;
    model_skel& model() { return model_; }

  private:
    ref<skeleton> skeleton_;
    model_skel model_;
};

// A skeleton on a canvas: the part "model", or else the skeleton on its own node. With
// use_speed_origin="true" it keeps its own pace at any game speed.
class model_skel_ui_component : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override;

    bool play_ani(std::string_view in_name, bool in_is_loop, bool in_use_blending);
    model_skel_ui& model() { return model_; }

  private:
    void refresh_speed();

    ref<skeleton> skeleton_;
    model_skel_ui model_;
    bool use_speed_origin_ = false;
};

}  // namespace ns_model

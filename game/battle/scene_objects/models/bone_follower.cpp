#include "engine/motion/skeleton.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"

namespace ns_model {

// Keeps its node on a bone of the shown skeleton beside it, for effects that belong to a part of a figure:
//
//     <node component="ns_model::bone_follower" bone="mouth">
class bone_follower : public component {
  public:
    void bind(binder& b) override { b.value("bone", bone_name_); }

    void became_active() override {
        skeleton_ = nullptr;
        for (auto* each : body().parent()->all_below<skeleton>()) {
            if (!skeleton_ && each->body().is_active_self()) skeleton_ = each;
        }
        bone_ = skeleton_ ? skeleton_->find_bone(bone_name_) : -1;
        late_update();
    }

    void late_update() override {
        if (skeleton_) body().set_world_position(skeleton_->bone_position(bone_));
    }

  private:
    std::string bone_name_;
    ref<skeleton> skeleton_;
    int bone_ = -1;
};

}  // namespace ns_model

REGISTER_COMPONENT(ns_model::bone_follower);

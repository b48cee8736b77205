#pragma once
#include "engine/scene/component.h"

class picture;

namespace ns_profile {

// A profile picture in its frame. It follows the player's own pair until set_info gives it another.
//
//     <use template="profile/picture" part="profile" size="72"/>
class frame_profile : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { onRefresh(); }
    std::string readable_text() const override;  // "3/1" for picture 3 in frame 1

    // An index that the table lacks, such as -1, shows the default.
    void set_info(int in_pic, int in_frame);
    void refresh();  // back to the player's own pair

  private:
    void onRefresh();
    void show(int in_pic, int in_frame);

    ref<picture> img_pic_, img_frame_;
    int pic_ = -1, frame_ = -1;
    bool is_own_ = true;
};

}  // namespace ns_profile

#pragma once
#include "game/ui/notices/notice_abstract.h"

class picture;
struct sprite;

namespace ns_notice {

// A toast. Opened by notice_mgr::show_toast_msg with: its type, a text or value, a reward, a stat.
class toast_msg : public notice_abstract {
  public:
    static constexpr float DURATION = 3;

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    void show_line(const sprite* in_pic, std::string_view in_text, std::string_view in_value);

    ref<picture> img_pic_;
    ref<label> txt_value_;
};

}  // namespace ns_notice

#pragma once
#include <span>
#include "engine/scene/rows.h"

#include "game/ui/popups/popup.h"

class label;

namespace ns_shop_equipment::rate {

// One line of the odds table. Parts: "txt_label", one "txt_tier" per column, "highlight".
class shop_rate_row : public component {
  public:
    void bind(binder& b) override;
    void set_info(std::string_view in_label, std::span<const std::string> in_tier_texts, bool in_is_current);

  private:
    ref<label> txt_label_;
    std::vector<ref<label>> txt_tier_;
    ref<node> game_obj_highlight_;
};

// The tier odds of the current mode's shop, with the row that applies now highlighted.
class shop_rate_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    ref<label> txt_sub_, txt_desc_;
    ref<shop_rate_row> row_header_;
    row_maker template_row_;
    std::vector<ref<shop_rate_row>> rows_;
};

}  // namespace ns_shop_equipment::rate

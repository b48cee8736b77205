#pragma once
#include "engine/scene/rows.h"
#include "game/device/lang/lang_enum.h"
#include "game/ui/popups/popup.h"

namespace ns_lang_select {

// The language list, each in its own name, with the current one marked.
class lang_select : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    void onItemSelect(lang_enum::lang_type in_lang);

    row_maker item_;
    std::vector<ref<node>> items_;
};

}  // namespace ns_lang_select

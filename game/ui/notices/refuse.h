#pragma once
#include <string_view>

namespace ns_notice {

// Shows an error notice and returns false:  if (is_lv_max()) return refuse("MAX_LV_DESC");
// Without a key it shows the general error text.
bool refuse(std::string_view in_lang_key = {});

}  // namespace ns_notice

#pragma once
#include <functional>
#include <string_view>

// An unknown key yields the empty text and no error, so tests need another way to notice it.
struct missing_texts {
    // Called with every key that lang_mgr::get_text doesn't find once the full layer is loaded.
    static inline std::function<void(std::string_view in_key)> listener;
};

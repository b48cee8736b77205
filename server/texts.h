#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace server {

// A "SERVER_" text of content/lang, for responses that carry words: mails, notices and chat. The language
// is the client's "lang_type"; an unknown one gives English, and an unknown key the empty text.
const std::string& localized_text(int64_t in_lang_type, std::string_view in_key);

}  // namespace server

#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"

namespace lib_encrypt {

// Texts that only who has the key can read. There is none in the game: without a key and a start value of 16
// letters each, every answer is empty.
class encrypt_mgr : public manager<encrypt_mgr> {
  public:
    bool set_keys(std::string_view in_key, std::string_view in_start);
    std::string encrypt(std::string_view in_text) const;  // base64
    std::string decrypt(std::string_view in_text) const;  // empty for what wasn't made with these keys

  private:
    std::string pass(std::string_view in_bytes, bool in_is_encrypting) const;

    std::string key_, start_;
};

}  // namespace lib_encrypt

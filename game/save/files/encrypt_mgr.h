#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"

namespace lib_encrypt {

// Symmetric text encryption. The game ships no key: without a 16-character key and IV, every call returns an
// empty text.
class encrypt_mgr : public manager<encrypt_mgr> {
  public:
    bool set_keys(std::string_view in_key, std::string_view in_start);
    std::string encrypt(std::string_view in_text) const;  // base64
    std::string decrypt(std::string_view in_text) const;  // empty if it can't be decrypted

  private:
    std::string pass(std::string_view in_bytes, bool in_is_encrypting) const;

    std::string key_, start_;
};

}  // namespace lib_encrypt

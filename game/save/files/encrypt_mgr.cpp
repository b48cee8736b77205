/*
 * Encrypts and decrypts texts with a key and start vector that set_keys() must supply first. Both
 * directions share pass(), which works on raw bytes, while the public functions add and remove the
 * base64 layer.
 */
#include "game/save/files/encrypt_mgr.h"

#include <openssl/evp.h>

#include "engine/base/packing.h"

CREATE_MANAGER(lib_encrypt::encrypt_mgr)

namespace lib_encrypt {

bool encrypt_mgr::set_keys(std::string_view in_key, std::string_view in_start) {
    constexpr size_t SIZE = 16;
    // AES-128 takes a 16-byte key, and CBC a start vector of one 16-byte block. A refused pair
    // leaves the earlier one in use.
    if (in_key.size() != SIZE || in_start.size() != SIZE) return false;
    key_ = in_key;
    start_ = in_start;
    return true;
}

std::string encrypt_mgr::encrypt(std::string_view in_text) const { return base64(pass(in_text, true)); }
std::string encrypt_mgr::decrypt(std::string_view in_text) const {
    return pass(from_base64(in_text).value_or(""), false);
}

// AES-128 in CBC mode with PKCS#7 padding.
std::string encrypt_mgr::pass(std::string_view in_bytes, bool in_is_encrypting) const {
    if (key_.empty() || in_bytes.empty()) return {};
    auto bytes = [](const auto& in_text) { return reinterpret_cast<const unsigned char*>(in_text.data()); };
    std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(),
                                                                      EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so a text of 16 bytes becomes 32; the extra length leaves room
    // for that.
    std::string passed(in_bytes.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    auto* out = reinterpret_cast<unsigned char*>(passed.data());
    int most = 0, rest = 0;
    bool is_done =
        EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, bytes(key_), bytes(start_),
                          in_is_encrypting) &&
        EVP_CipherUpdate(cipher.get(), out, &most, bytes(in_bytes), static_cast<int>(in_bytes.size())) &&
        EVP_CipherFinal_ex(cipher.get(), out + most, &rest);
    // A failed step, such as malformed padding on decryption, discards the bytes already written
    // instead of returning part of the text.
    passed.resize(is_done ? static_cast<size_t>(most + rest) : 0);
    return passed;
}

}  // namespace lib_encrypt

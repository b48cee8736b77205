#include "server/repeats.h"

#include <openssl/evp.h>

#include "engine/base/hashes.h"
#include "engine/base/packing.h"
#include "server/signature.h"
#include "server/subject.h"

namespace server {

// Some responses contain a secret, so they are stored encrypted with the token, which only the client keeps.
// The same call encrypts and decrypts.
static std::string sealed(std::string bytes, const request& in_request) {
    auto key = hmac_sha256(in_request.text("tk"), "answers");
    auto start = sha256(in_request.short_text("nonce"));
    auto raw = [](std::string& in_text) { return reinterpret_cast<unsigned char*>(in_text.data()); };
    auto* cipher = EVP_CIPHER_CTX_new();
    int size = 0;
    EVP_EncryptInit_ex(cipher, EVP_aes_256_ctr(), nullptr, raw(key), raw(start));
    EVP_EncryptUpdate(cipher, raw(bytes), &size, raw(bytes), static_cast<int>(bytes.size()));
    EVP_CIPHER_CTX_free(cipher);
    return bytes;
}

std::optional<reply> repeats::find(const request& in_request, std::string_view in_packet, int64_t in_login) {
    constexpr int REPLAY = -403;
    auto row = in_request.data.query("SELECT question, answer FROM answers WHERE login = ? AND nonce = ?",
                                     in_login, in_request.short_text("nonce"));
    if (!row) return {};
    if (row.text(0) != signature::digest(in_request, in_packet)) return reply(REPLAY);
    return reply::plain(sealed(from_base64(row.text(1)).value_or(""), in_request));
}

void repeats::keep(const request& in_request, std::string_view in_packet, int64_t in_login,
                   const reply& in_response) {
    in_request.data.change("INSERT INTO answers (login, nonce, question, answer) VALUES (?, ?, ?, ?)",
                           in_login, in_request.short_text("nonce"), signature::digest(in_request, in_packet),
                           base64(sealed(in_response.text(), in_request)));
}

void repeats::forget(database& in_data, int64_t in_account) {
    in_data.change("DELETE FROM answers WHERE login = (SELECT login FROM accounts WHERE id = ?)", in_account);
}

static const subject repeats_subject{
    "repeats",
    {"CREATE TABLE IF NOT EXISTS answers (login INTEGER NOT NULL REFERENCES logins ON DELETE CASCADE, "
     "nonce TEXT NOT NULL, question TEXT NOT NULL, answer TEXT NOT NULL, PRIMARY KEY (login, nonce)) "
     "WITHOUT ROWID"},
    {}};

}  // namespace server

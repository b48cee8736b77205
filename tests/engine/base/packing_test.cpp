/*
 * Checks compression, text encodings and hashing against fixed values and by round trips. A round
 * trip alone would miss an error that both directions share, so fixed results from elsewhere stand
 * beside it. Damaged input has to give nullopt, except in percent decoding, which keeps what it
 * can't decode.
 */
#include "engine/base/packing.h"

#include <gtest/gtest.h>

#include "engine/base/hashes.h"

using namespace std::string_view_literals;

TEST(packing, compression_is_compatible_with_other_programs) {
    // Compressed by another program.
    EXPECT_EQ(gunzip(*from_base64("H4sIAAAAAAACAytOLEtVKEYlDI2MAVHJcQ8XAAAA")), "save save save save 123");
    std::string text;
    // The largest square, 19999 * 19999, still fits into an int. The cast keeps the low byte, so
    // the text holds arbitrary bytes, zeros included.
    for (int i = 0; i < 20'000; ++i) text += static_cast<char>(i * i >> 7);
    for (std::string_view each : {""sv, "a"sv, std::string_view(text)}) {
        std::string packed = gzip(each);
        EXPECT_EQ(gunzip(packed), each);
        EXPECT_EQ(gunzip(packed, each.size()), each);
        // The second argument caps the output: a smaller one yields the beginning instead of a
        // failure. For "a" the cap is 0 and the result empty.
        EXPECT_EQ(gunzip(packed, each.size() / 2), each.substr(0, each.size() / 2));
        EXPECT_EQ(gunzip(packed.substr(0, packed.size() - 1)), std::nullopt);
        // A gzip stream ends with four bytes of CRC and four of length, so size - 6 lies within
        // the CRC.
        packed[packed.size() - 6] ^= 1;  // corrupts the checksum
        EXPECT_EQ(gunzip(packed, each.size()), std::nullopt);
    }
    EXPECT_EQ(gunzip(""), std::nullopt);
    EXPECT_EQ(gunzip("no gzip"), std::nullopt);
}

TEST(packing, base64_and_url_encoding_round_trip) {
    struct {
        std::string_view bytes, text, address;
    } cases[] = {
        {"", "", ""},
        {"f", "Zg==", "Zg"},
        {"fo", "Zm8=", "Zm8"},
        {"foo", "Zm9v", "Zm9v"},
        {"\xFA\xFB\xFC\xFD\xFE\xFF", "+vv8/f7/", "-vv8_f7_"},
        {"\0\0"sv, "AAA=", "AAA"},
    };
    for (auto& each : cases) {
        EXPECT_EQ(base64(each.bytes), each.text);
        EXPECT_EQ(base64url(each.bytes), each.address);
        EXPECT_EQ(from_base64(each.text), each.bytes);
    }
    // In turn: too little padding, none, a single letter that holds only 6 bits, data after the
    // padding, padding first, a blank, and the URL alphabet.
    for (auto damaged : {"Zg=", "Zg", "Z===", "Zg=v", "=Zm9", "Zm 9v", "Zm-_"}) {
        EXPECT_EQ(from_base64(damaged), std::nullopt) << damaged;
    }

    EXPECT_EQ(percent_coded("a b+/é~_.-=%&"), "a%20b%2B%2F%C3%A9~_.-%3D%25%26");
    EXPECT_EQ(from_percent_coded("a%20b%2B%2F%C3%A9~_.-%3D%25%26"), "a b+/é~_.-=%&");
    // The plus stays a plus and doesn't become a blank.
    EXPECT_EQ(from_percent_coded("100%+%2g%4"), "100%+%2g%4") << "an invalid escape is kept";
}

TEST(hashes, match_the_standard_test_vectors) {
    EXPECT_EQ(hex_text(sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(hex_text(hmac_sha256("Jefe", "what do ya want for nothing?")),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
    EXPECT_EQ(hex_text(hmac_sha256("", "")),
              "b613679a0814d9ec772f95d778c35fc5ff1697c493715653c6c712144292c5ad");
    // A key longer than SHA-256's block of 64 bytes is hashed first, which the shorter keys above
    // don't reach.
    EXPECT_EQ(hex_text(hmac_sha256(std::string(100, 'k'), "한")),
              "516933d34eb358ce5a8c2623b54a61f858f0e08ac9c69fa2286817041e65298a");
    EXPECT_NE(random_guid(), random_guid());
    EXPECT_EQ(random_guid().size(), 32u);
    EXPECT_EQ(random_bytes(33).size(), 33u);
}

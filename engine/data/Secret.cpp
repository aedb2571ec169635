/*
 * Random bytes, SHA-256 digests and HMAC-SHA-256 signatures from OpenSSL all leave here as
 * lower-case hexadecimal text. 32 bytes therefore make 64 characters, which can be stored and
 * compared as plain strings.
 */
#include "engine/data/Secret.h"

#include <stdexcept>

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

namespace engine {

namespace {

std::string Hexadecimal(const unsigned char* bytes, size_t count) {
    std::string text;
    for (size_t i = 0; i < count; i++) {
        // The high four bits come first, so the byte 0xaf becomes "af".
        text += "0123456789abcdef"[bytes[i] >> 4];
        text += "0123456789abcdef"[bytes[i] & 15];
    }
    return text;
}

}  // namespace

std::string MakeSecret() {
    unsigned char bytes[32];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("The system has no secure chance to offer");
    return Hexadecimal(bytes, sizeof bytes);
}

std::string FingerprintOf(std::string_view secret) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(secret.data(), secret.size(), digest, &size, EVP_sha256(), nullptr);
    return Hexadecimal(digest, size);
}

std::string Sign(std::string_view text, std::string_view key) {
    unsigned char signature[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const unsigned char*>(text.data()),
         text.size(), signature, &size);
    return Hexadecimal(signature, size);
}

bool IsSameSecret(std::string_view a, std::string_view b) {
    // The lengths are compared first because CRYPTO_memcmp reads a.size() bytes from both texts.
    // Only the length can end the comparison early, never the place of a difference.
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

}  // namespace engine

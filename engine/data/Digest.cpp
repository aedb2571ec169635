/*
 * Reduces a text to ASCII, hashes it with OpenSSL and writes each byte of the digest as two
 * hexadecimal digits.
 */
#include "engine/data/Digest.h"

#include <openssl/evp.h>

#include "engine/data/Utf16.h"

namespace engine {

std::string Md5OfAscii(std::string_view text) {
    std::string ascii;
    for (size_t i = 0; i < text.size(); i++) {
        // Without the cast, bytes above 127 would be negative where char is signed and would pass
        // as ASCII.
        if (static_cast<unsigned char>(text[i]) < 128)
            ascii += text[i];
        else
            ascii.append(Utf16Length(text.substr(i, 1)), '?');
    }

    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(ascii.data(), ascii.size(), digest, &size, EVP_md5(), nullptr);
    std::string hexadecimal;
    for (unsigned i = 0; i < size; i++) {
        hexadecimal += "0123456789ABCDEF"[digest[i] >> 4];
        hexadecimal += "0123456789ABCDEF"[digest[i] & 15];
    }
    return hexadecimal;
}

}  // namespace engine

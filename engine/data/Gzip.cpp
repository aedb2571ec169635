/*
 * Runs zlib over bytes in memory. Packing takes a single call into a buffer of sufficient size,
 * while unpacking goes chunk by chunk, because the final size is not known and has to be held
 * against the limit.
 */
#include "engine/data/Gzip.h"

#include <zlib.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace engine {

namespace {
constexpr int gzipFormat = MAX_WBITS + 16;  // zlib's way to ask for gzip in place of its own format

// The stream points into the caller's bytes, which must outlive it. The size is cut to uInt here,
// so both callers compare it with the largest uInt before they use the stream.
z_stream Reading(std::string_view bytes) {
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    return stream;
}
}  // namespace

std::string Gzip::Compress(std::string_view bytes) {
    z_stream stream = Reading(bytes);
    if (bytes.size() > std::numeric_limits<uInt>::max() ||
        deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    // deflateBound gives the most the output can take, so one call with Z_FINISH completes it.
    std::string packed(deflateBound(&stream, stream.avail_in), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> Gzip::Decompress(std::string_view bytes, size_t limit) {
    z_stream stream = Reading(bytes);
    if (bytes.size() > std::numeric_limits<uInt>::max() || inflateInit2(&stream, gzipFormat) != Z_OK) return {};
    // Frees zlib's state on every return below.
    std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);

    std::string unpacked;
    char chunk[16 << 10];
    int result = Z_OK;
    // A file may hold several packed pieces one after the other.
    while (result == Z_OK || (result == Z_STREAM_END && stream.avail_in > 0 && inflateReset(&stream) == Z_OK)) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk);
        stream.avail_out = sizeof chunk;
        result = inflate(&stream, Z_NO_FLUSH);
        size_t count = sizeof chunk - stream.avail_out;
        // Subtracting cannot wrap, as the unpacked size never exceeds the limit.
        if (count > limit - unpacked.size()) return {};
        unpacked.append(chunk, count);
    }
    // Input that is cut off or broken ends the loop with another result.
    if (result != Z_STREAM_END) return {};
    return unpacked;
}

}  // namespace engine

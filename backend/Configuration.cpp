#include "backend/Endpoints.h"

#include <zlib.h>

namespace backend {

namespace {

struct ConfigRequest {
    int clientVersion = -1;
};
BOOST_DESCRIBE_STRUCT(ConfigRequest, (), (clientVersion))

struct ConfigResponse {
    int version = 0;
    std::string config;  // the JSON text of the whole configuration
};
BOOST_DESCRIBE_STRUCT(ConfigResponse, (), (version, config))

}  // namespace

Json GetConfiguration(const Call& call) {
    const std::string config = JsonText(Payload(call.content.configuration));
    // The content itself gives the version, so that nobody has to remember to raise it.
    const uLong checksum = crc32(0, reinterpret_cast<const Bytef*>(config.data()), uInt(config.size()));
    const int version = int(checksum & 0x7fffffff);
    if (call.Read<ConfigRequest>().clientVersion == version) return version;
    return Payload(ConfigResponse{version, config});
}

}  // namespace backend

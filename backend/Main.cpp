// The server that answers the game's calls on this machine.

#include "backend/Answer.h"
#include "backend/HttpServer.h"
#include "engine/data/NumberText.h"

#include <chrono>
#include <csignal>
#include <iostream>

#include <getopt.h>
#include <sys/prctl.h>
#include <unistd.h>

namespace {

constexpr const char* usage = R"(usage: whiskerholm_backend [OPTION]...
  --port N        listen on that port of 127.0.0.1; without it, on a free one
  --data FILE     remember the players in that file; without it, only until the end
  --content DIR   what its owner writes: configuration, challenges and codes (content/backend)
  --with-parent   end when the program that started this one ends
)";

struct Options {
    // 0 lets the server pick a free port, which main prints.
    uint16_t port = 0;
    std::string data;
    // Relative, so it depends on the directory in which the program is started.
    std::string content = "content/backend";
    bool withParent = false;
};

// Prints how to call the program and ends it when it does not understand.
Options ReadOptions(int count, char** arguments) {
    constexpr option known[] = {{"port", required_argument, nullptr, 'p'},
                                {"data", required_argument, nullptr, 'd'},
                                {"content", required_argument, nullptr, 'c'},
                                {"with-parent", no_argument, nullptr, 'w'},
                                {}};
    Options options;
    bool valid = true;
    // The empty text allows no short options; the letters only tell the long ones apart. An
    // unknown option or a missing value yields '?', which ends in the default case.
    for (int name; (name = getopt_long(count, arguments, "", known, nullptr)) != -1;) {
        // optarg is null for an option without a value, and a string_view must not be made from
        // null.
        const std::string_view value = optarg ? optarg : "";
        switch (name) {
            case 'p':
                // A text that is no port leaves 0 here; the next line marks it invalid, so that it
                // does not pass for a wish for a free port.
                options.port = engine::ParseNumber<uint16_t>(value).value_or(0);
                valid &= engine::ParseNumber<uint16_t>(value).has_value();
                break;
            case 'd':
                options.data = value;
                break;
            case 'c':
                options.content = value;
                break;
            case 'w':
                options.withParent = true;
                break;
            default:
                valid = false;
        }
    }
    // Words left over after the options count as a mistake too.
    if (valid && optind == count) return options;
    std::cerr << usage;
    std::exit(2);
}

void EndWithParent() {
    // Remembered before prctl, which signals only an end still to come. If the parent ends
    // earlier, this process gets another one, and the second getppid shows the difference.
    const pid_t parent = getppid();
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    if (getppid() != parent) std::exit(0);  // it ended in between
}

engine::DateTime Now() {
    return engine::DateTime::FromUnixMilliseconds(std::chrono::system_clock::now().time_since_epoch() /
                                                  std::chrono::milliseconds(1));
}

}  // namespace

int main(int count, char** arguments) {
    const Options options = ReadOptions(count, arguments);
    if (options.withParent) EndWithParent();
    try {
        backend::Database database(options.data);
        const backend::ServerContent content = backend::ServerContent::Read(options.content);
        // Declared after the database and the content, which its handler uses by reference: it is
        // destroyed first, and waits for the answers under way.
        const backend::HttpServer server(
            options.port, [&](const auto& request) { return backend::Answer(database, content, Now(), request); });
        // The constructor returns once the server is running, so whoever reads this line can
        // connect at once. std::endl flushes it even into a pipe.
        std::cout << "listening on 127.0.0.1:" << server.Port() << std::endl;
        while (true) pause();  // a signal ends the program; what has been answered is in the file
    } catch (const std::exception& error) {
        std::cerr << "whiskerholm_backend: " << error.what() << std::endl;
        return 1;
    }
}

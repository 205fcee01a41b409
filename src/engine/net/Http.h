#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct HttpRequest {
    std::string url;  // http or https
    std::string method = "GET";
    std::vector<std::pair<std::string, std::string>> headers;
    std::optional<std::string> body;
    float timeout = 15;  // seconds; 0: as long as enough comes
    std::string file;    // where the answer goes, once it is whole; empty: into the text
    int64_t mostBytes = 16 << 20;
};

struct HttpResponse {
    int status = 0;       // 0: no answer came
    std::string error;    // why not, for the log
    std::string address;  // that answered, behind all redirects
    std::string text;

    bool IsOk() const { return status >= 200 && status < 300; }
};

// Requests to servers. Nothing here holds up a frame: names are looked up beside it, and the answer comes in a later
// one.
class Http {
public:
    using Answer = std::function<void(const HttpResponse&)>;

    static int Send(HttpRequest request, Answer answer);
    static void Cancel(int id);     // no answer comes; one that has ended is ignored
    static float Progress(int id);  // from 0 to 1; 0 for an unknown length
    static bool IsBusy();

    static std::string Escape(std::string_view text);  // for an address or a form

    // Answers in place of the network, in a later frame; none ends that.
    using Server = std::function<void(const HttpRequest&, Answer)>;
    static void SetServer(Server server);

    // A file of certificates in place of the machine's own; empty ends that. They are always checked.
    static void SetTrusted(std::string certificates);
    // What goes to a host's secure port goes to this port of the machine itself; an empty host ends that.
    static void SetDetour(std::string host, int port);
};

/*
 * Listens on the loopback interface and answers one HTTP request per connection, on a single
 * thread. Listen accepts a connection, Serve reads it through Receive, and Reply turns its head
 * and body into the text that Serve sends back. Reply turns browser pages away, then splits the
 * target into a path and form fields for the level service. As requests are served one after the
 * other, the service gets no two of them from here at once.
 */
#include "levels/HttpServer.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {

constexpr size_t kMostBytes = 16 << 20;
constexpr timeval kPatience{.tv_sec = 5, .tv_usec = 0};

std::string Answer(const char* status, const std::string& text) {
    return fmt::format(
        "HTTP/1.1 {}\r\nContent-Type: text/xml; charset=utf-8\r\nContent-Length: {}\r\nConnection: close\r\n\r\n{}",
        status, text.size(), text);
}

// The name must match in case. The search includes the line break before it, so the request line
// can't match, and the value ends at the next break, which is why a head keeps its last one. A
// missing header gives an empty text.
std::string Header(const std::string& head, const char* name) {
    size_t begin = head.find(fmt::format("\r\n{}: ", name));
    if (begin == std::string::npos) return "";
    begin = head.find(' ', begin) + 1;
    return head.substr(begin, head.find("\r\n", begin) - begin);
}

// Without the header there is no body, so 0. A value that isn't a number gives npos, which no body
// reaches, so Receive reads on until the peer stops or the limit is passed.
size_t ReadLength(const std::string& head) {
    std::string text = Header(head, "Content-Length");
    size_t length = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), length);
    return text.empty() || error == std::errc() ? length : std::string::npos;
}

struct ReceivedRequest {
    std::string head;  // with the end of its last line
    std::string body;
};

// None from who is too slow, or sends too much.
std::optional<ReceivedRequest> Receive(int peer) {
    std::string text;
    char buffer[1 << 16];
    while (text.size() <= kMostBytes) {
        ssize_t size = recv(peer, buffer, sizeof(buffer), 0);
        if (size <= 0) return {};
        text.append(buffer, static_cast<size_t>(size));
        size_t end = text.find("\r\n\r\n");
        if (end == std::string::npos) continue;
        std::string head = text.substr(0, end + 2);
        // If the blank line is found at 100, the head is 102 bytes long and the body starts at
        // 104, so 120 bytes hold 16 of the body.
        if (text.size() - end - 4 >= ReadLength(head)) return ReceivedRequest{head, text.substr(end + 4)};
    }
    return {};
}

// A page that the designer has open in a browser can ask here, too. Browsers tell that by Origin, and by the Host that
// the page made lead here. Only what is posted always comes with Origin, so nothing else is taken for a form.
bool IsFromPage(const std::string& head) {
    return !Header(head, "Origin").empty() || !Header(head, "Host").starts_with("127.0.0.1:");
}

std::string Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = text[i] == '+' ? ' ' : text[i];
        // "%41" becomes "A": two digits are read and skipped. Without two characters after it, the
        // sign stays as it is.
        if (text[i] == '%' && i + 2 < text.size()) {
            std::from_chars(text.data() + i + 1, text.data() + i + 3, code, 16);
            i += 2;
        }
        plain += static_cast<char>(code);
    }
    return plain;
}

void ReadForm(std::string_view text, LevelService::Form& form) {
    while (!text.empty()) {
        std::string_view field = text.substr(0, text.find('&'));
        // A field without "=" gets an empty value: in "a=1&b", b is "". A name that comes again
        // replaces the earlier value.
        size_t equals = std::min(field.find('='), field.size());
        form[Unescape(field.substr(0, equals))] = Unescape(field.substr(std::min(equals + 1, field.size())));
        text.remove_prefix(std::min(field.size() + 1, text.size()));
    }
}

}  // namespace

HttpServer::HttpServer(LevelService service, int port)
    : service_(std::move(service)), socket_(socket(AF_INET, SOCK_STREAM, 0)) {
    int again = 1;
    setsockopt(socket_, SOL_SOCKET, SO_REUSEADDR, &again, sizeof(again));
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(static_cast<uint16_t>(port));
    socklen_t size = sizeof(address);
    if (bind(socket_, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket_, 64) != 0) {
        close(socket_);
        throw std::runtime_error(fmt::format("Another program uses port {}, perhaps another level editor.", port));
    }
    // For port 0 the system has picked one, which Address needs to know.
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    port_ = ntohs(address.sin_port);
    thread_ = std::thread([this] { Listen(); });
}

HttpServer::~HttpServer() {
    // This makes the waiting accept fail, which ends Listen. The socket is closed only after the
    // join, so the thread never uses a descriptor that is closed already.
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    close(socket_);
}

void HttpServer::Listen() {
    for (int peer; (peer = accept(socket_, nullptr, nullptr)) >= 0; close(peer)) Serve(peer);
}

void HttpServer::Serve(int peer) {
    setsockopt(peer, SOL_SOCKET, SO_RCVTIMEO, &kPatience, sizeof(kPatience));
    setsockopt(peer, SOL_SOCKET, SO_SNDTIMEO, &kPatience, sizeof(kPatience));
    auto request = Receive(peer);
    std::string answer = request ? Reply(request->head, request->body) : "";
    for (size_t sent = 0; sent < answer.size();) {
        // A send may take only a part. Without MSG_NOSIGNAL, a peer that has hung up would end the
        // whole program by SIGPIPE.
        ssize_t size = send(peer, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
        if (size <= 0) return;
        sent += static_cast<size_t>(size);
    }
}

std::string HttpServer::Reply(const std::string& head, std::string_view body) {
    if (IsFromPage(head)) return Answer("403 Forbidden", "");
    size_t begin = head.find(' ') + 1;
    std::string target = head.substr(begin, head.find(' ', begin) - begin);
    size_t question = std::min(target.find('?'), target.size());
    LevelService::Request request{.path = target.substr(0, question), .fields = {}};
    if (head.starts_with("POST ")) {
        // The body is read after the query, so its fields win.
        ReadForm(std::string_view(target).substr(std::min(question + 1, target.size())), request.fields);
        ReadForm(body, request.fields);
    }
    auto reply = service_.Answer(request);
    return reply ? Answer("200 OK", *reply) : Answer("404 Not Found", "");
}

/*
 * Serves a folder of sample content over HTTPS on this machine, so that downloads can be tested
 * with real connections. The constructor makes the folder, a certificate and a listening thread,
 * and Use then points Http and Resources at them. Each connection gets a thread of its own, which
 * reads one request, answers it and closes. Tests can slow an answer down or break it off by
 * naming a part of its path; these rules and the list of requests are shared between threads and
 * guarded by one mutex.
 */
#include "content/ContentServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <memory>
#include <stdexcept>
#include <utility>

#include "content/SampleContent.h"
#include "engine/base/Files.h"
#include "engine/net/Http.h"
#include "engine/scene/Resources.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* kHost = "content.larkhaven.example";  // as AppSettings.json has it
// Sets both the size of a piece and the pause after it. At 1000 bytes a second, 50 bytes go out
// every 50 milliseconds.
constexpr int kPiecesInASecond = 20;

// Makes a deleter without any state out of a C function that frees something, so that a unique_ptr
// can own OpenSSL's objects and files.
template <auto End>
struct Ends {
    void operator()(auto* thing) const { End(thing); }
};
using Key = std::unique_ptr<EVP_PKEY, Ends<&EVP_PKEY_free>>;
using Paper = std::unique_ptr<X509, Ends<&X509_free>>;

// The paper is named as issuer and as subject, because the certificate signs itself. X509_add_ext
// stores a copy, so the extension made here is freed on return.
void AddExtension(X509* paper, int kind, const std::string& value) {
    X509V3_CTX context;
    X509V3_set_ctx_nodb(&context);
    X509V3_set_ctx(&context, paper, paper, nullptr, nullptr, 0);
    std::unique_ptr<X509_EXTENSION, Ends<&X509_EXTENSION_free>> extension(
        X509V3_EXT_conf_nid(nullptr, &context, kind, value.c_str()));
    X509_add_ext(paper, extension.get(), -1);
}

Paper MakeCertificate(EVP_PKEY* key, const std::string& host) {
    Paper paper(X509_new());
    // Versions count from zero, so 2 means X.509 version 3, the one that allows extensions.
    X509_set_version(paper.get(), 2);
    ASN1_INTEGER_set(X509_get_serialNumber(paper.get()), 1);
    // The validity begins an hour ago, so a clock that is slightly off doesn't make the
    // certificate too young. It ends after a day.
    X509_gmtime_adj(X509_getm_notBefore(paper.get()), -60 * 60);
    X509_gmtime_adj(X509_getm_notAfter(paper.get()), 24 * 60 * 60);
    X509_set_pubkey(paper.get(), key);
    // This name still belongs to the certificate and must not be freed. Setting the same name as
    // issuer makes the certificate its own authority, as the CA extension requires for trusting it
    // directly.
    X509_NAME* name = X509_get_subject_name(paper.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(host.c_str()), -1, -1,
                               0);
    X509_set_issuer_name(paper.get(), name);
    AddExtension(paper.get(), NID_basic_constraints, "critical,CA:TRUE");
    AddExtension(paper.get(), NID_subject_alt_name, "DNS:" + host + ",DNS:localhost,IP:127.0.0.1");
    // The signature covers all the fields above, so it has to come last.
    X509_sign(paper.get(), key, EVP_sha256());
    return paper;
}

// Makes a new key and certificate for each server and writes the certificate, without the key, to
// a file for the client. The file is closed on return and so is complete before anyone reads it.
// The context keeps its own references to key and certificate; the caller has to free the context.
SSL_CTX* MakeContext(const std::string& host, const std::string& certificateFile) {
    Key key(EVP_EC_gen("P-256"));
    Paper certificate = MakeCertificate(key.get(), host);
    std::unique_ptr<FILE, Ends<&std::fclose>> file(std::fopen(certificateFile.c_str(), "w"));
    if (!file || !PEM_write_X509(file.get(), certificate.get()))
        throw std::runtime_error("can't write " + certificateFile);
    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate.get());
    SSL_CTX_use_PrivateKey(context, key.get());
    return context;
}

fs::path MakeFolder() {
    // mkdtemp replaces the six X in place, which is why the string must be writable.
    std::string name = (fs::temp_directory_path() / "larkhaven-content-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("can't make a temporary folder");
    return name;
}

}  // namespace

ContentServer::ContentServer() : folder_(MakeFolder()), socket_(socket(AF_INET, SOCK_STREAM, 0)) {
    std::signal(SIGPIPE, SIG_IGN);  // who leaves early is no reason to end
    MakeSampleContent(folder_);
    context_ = MakeContext(kHost, Certificate());
    // The port is left at 0, so the system picks a free one, and getsockname tells which. Several
    // servers can therefore run side by side.
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    if (bind(socket_, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket_, 16) != 0)
        throw std::runtime_error("no port is free");
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    port_ = ntohs(address.sin_port);
    // The thread starts last, when content, context and port are ready for the first request.
    listening_ = std::thread([this] { Listen(); });
}

ContentServer::~ContentServer() {
    // The order matters. The flag ends slow answers early, and the shutdown wakes the waiting
    // accept. The listening thread is joined first, since it is the one that adds to answers_.
    // Socket and context are released only when no thread uses them any more.
    ends_ = true;
    shutdown(socket_, SHUT_RDWR);
    listening_.join();
    for (std::thread& answer : answers_) answer.join();
    close(socket_);
    SSL_CTX_free(context_);
    Http::SetTrusted("");
    Http::SetDetour("", 0);
    Resources::RemoveRoot(folder_ / "assets");
    Resources::ReleaseUnused();  // the next game has its own of the same names
    // With an error code remove_all reports a failure instead of throwing, which a destructor must
    // not do.
    std::error_code ignored;
    fs::remove_all(folder_, ignored);
}

void ContentServer::Use() const {
    Http::SetTrusted(Certificate());
    Http::SetDetour(kHost, port_);
    // Removing the root first keeps it from being listed twice when Use is called again.
    Resources::RemoveRoot(folder_ / "assets");
    Resources::AddRoot(folder_ / "assets");
}

// The part is any piece of text within a path. A speed of 0 sends everything at once. Since the
// rule is read again before each piece, a change also reaches an answer that is already under way.
void ContentServer::SetSpeed(const std::string& part, int bytesInASecond) {
    std::lock_guard lock(mutex_);
    rules_[part].speed = bytesInASecond;
}

// Holds for the next request whose path contains the part; the one after it is answered in full.
void ContentServer::BreakOffOnce(const std::string& part) {
    std::lock_guard lock(mutex_);
    rules_[part].breaksOff = true;
}

// Counts requests as they arrive, including those that are broken off or find no file.
int ContentServer::CountOf(const std::string& part) {
    std::lock_guard lock(mutex_);
    return static_cast<int>(
        std::ranges::count_if(asked_, [&](const std::string& path) { return path.find(part) != std::string::npos; }));
}

// The first matching part decides, even if another one fits as well. The rule is returned as a
// copy, so the caller needs no lock.
ContentServer::Rule ContentServer::RuleOf(const std::string& path) {
    std::lock_guard lock(mutex_);
    for (const auto& [part, rule] : rules_)
        if (path.find(part) != std::string::npos) return rule;
    return {};
}

// Notes the request, too.
bool ContentServer::BreaksOff(const std::string& path) {
    std::lock_guard lock(mutex_);
    asked_.push_back(path);
    // Reading and clearing the mark happen under one lock, so two requests at the same time can't
    // both be broken off by it.
    for (auto& [part, rule] : rules_)
        if (path.find(part) != std::string::npos) return std::exchange(rule.breaksOff, false);
    return false;
}

void ContentServer::Listen() {
    // Runs until accept fails, which the destructor brings about by shutting the socket down.
    for (int peer; (peer = accept(socket_, nullptr, nullptr)) >= 0;)
        answers_.emplace_back([this, peer] { Serve(peer); });
}

void ContentServer::Serve(int peer) {
    // A peer that neither sends nor reads holds its thread for five seconds at most in one call,
    // so joining the threads can't wait for it forever.
    timeval patience{.tv_sec = 5, .tv_usec = 0};
    setsockopt(peer, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof(patience));
    setsockopt(peer, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof(patience));
    std::unique_ptr<SSL, Ends<&SSL_free>> tls(SSL_new(context_));
    SSL_set_fd(tls.get(), peer);
    std::string request;
    char buffer[4096];
    if (SSL_accept(tls.get()) == 1) {
        int size = 0;
        // Reads up to the blank line that ends the headers, in as many steps as it takes.
        while (request.find("\r\n\r\n") == std::string::npos &&
               (size = SSL_read(tls.get(), buffer, sizeof(buffer))) > 0)
            request.append(buffer, static_cast<size_t>(size));
        // Takes the text between the first two spaces. In "GET /a/b HTTP/1.1" start is 4 and the
        // next space is at 8, which leaves the four characters "/a/b".
        size_t start = request.find(' ') + 1;
        Answer(tls.get(), request.substr(start, request.find(' ', start) - start));
        SSL_shutdown(tls.get());
    }
    close(peer);
}

void ContentServer::Answer(SSL* tls, const std::string& path) {
    bool breaksOff = BreaksOff(path);
    // Leading slashes are cut off, because joining an absolute path would replace the folder. Dots
    // are resolved before the check below, and its added slash keeps out a neighbouring folder
    // whose name merely begins the same.
    const fs::path file =
        fs::weakly_canonical(Served() / path.substr(std::min(path.find_first_not_of('/'), path.size())));
    bool isServed = file.string().starts_with(Served().string() + "/") && fs::is_regular_file(file);
    std::string content = isServed ? Files::Read(file).value_or("") : "There is no " + path;
    std::string head = std::string("HTTP/1.1 ") + (isServed ? "200 OK" : "404 Not Found") +
                       "\r\nConnection: close\r\nContent-Length: " + std::to_string(content.size()) + "\r\n\r\n";
    std::string_view rest = content;
    // The header still announces the full length. Of 1000 bytes only 500 follow before the
    // connection closes, and so the client can tell that the answer is incomplete.
    if (breaksOff) rest = rest.substr(0, rest.size() / 2);
    bool isHeard = Send(tls, head);
    // Stops as soon as the client has gone or the server is ending, so a slow answer doesn't hold
    // up the destructor.
    while (isHeard && !rest.empty() && !ends_) {
        const int speed = RuleOf(path).speed;
        size_t piece = speed > 0 ? static_cast<size_t>(speed / kPiecesInASecond) : rest.size();
        isHeard = Send(tls, rest.substr(0, piece));
        rest.remove_prefix(std::min(piece, rest.size()));
        if (speed > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1000 / kPiecesInASecond));
    }
}

// Empty text counts as sent, because SSL_write doesn't define what writing zero bytes gives.
bool ContentServer::Send(SSL* tls, std::string_view bytes) {
    return bytes.empty() || SSL_write(tls, bytes.data(), static_cast<int>(bytes.size())) > 0;
}

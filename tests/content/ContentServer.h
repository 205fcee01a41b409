#pragma once

#include <atomic>
#include <filesystem>
#include <list>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>

struct ssl_ctx_st;
struct ssl_st;

// Serves a folder over HTTPS on this machine, in place of the content server that the game's settings name. Nobody else
// trusts its certificate, which is made for this one run.
class ContentServer {
public:
    ContentServer();
    ~ContentServer();
    ContentServer(const ContentServer&) = delete;
    ContentServer& operator=(const ContentServer&) = delete;

    // The game's requests come here from now on, and it knows of the bundles. See SampleContent.h for what there is.
    void Use() const;

    std::filesystem::path Served() const { return folder_ / "served"; }
    std::string Address() const { return "https://localhost:" + std::to_string(port_) + "/"; }
    std::string Certificate() const { return folder_ / "certificate.pem"; }

    // Of files whose path has this in it, also while they are on their way.
    void SetSpeed(const std::string& part, int bytesInASecond);
    void BreakOffOnce(const std::string& part);  // in the middle
    int CountOf(const std::string& part);        // requests

private:
    struct Rule {
        int speed = 0;  // 0: as fast as it goes
        bool breaksOff = false;
    };

    void Listen();
    void Serve(int peer);
    void Answer(ssl_st* tls, const std::string& path);
    static bool Send(ssl_st* tls, std::string_view bytes);
    Rule RuleOf(const std::string& path);
    bool BreaksOff(const std::string& path);

    std::filesystem::path folder_;
    ssl_ctx_st* context_;
    int socket_;
    int port_ = 0;
    std::atomic<bool> ends_ = false;
    std::mutex mutex_;
    std::map<std::string, Rule> rules_;
    std::list<std::string> asked_;
    std::list<std::thread> answers_;
    std::thread listening_;
};

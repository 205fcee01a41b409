#pragma once

#include <string>
#include <string_view>
#include <thread>

#include "levels/LevelService.h"

// Hands the requests of programs on this machine to a level service, one after the other, on a thread of its own.
class HttpServer {
public:
    HttpServer(LevelService service, int port);  // 0: any free one; throws when it is taken
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port_); }

private:
    void Listen();
    void Serve(int peer);
    std::string Reply(const std::string& head, std::string_view body);

    LevelService service_;
    int socket_;
    int port_ = 0;
    std::thread thread_;
};

/*
 * Listens on a free loopback port and serves connections one after another on its own thread.
 * Serve() reads until IsWhole() is satisfied, passes the request to the reply function and sends
 * back what it returns. The reply runs on that thread, so what it shares with the test must not be
 * touched by both at once.
 */
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Answers HTTP on this machine, one request for each connection, as the test says: the whole answer, head included.
class LocalServer {
public:
    using Reply = std::function<std::string(const std::string& request)>;

    explicit LocalServer(Reply reply) : reply_(std::move(reply)), socket_(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        // The port is still 0, which lets the system choose a free one; getsockname() then tells
        // which.
        bind(socket_, reinterpret_cast<sockaddr*>(&address), size);
        listen(socket_, 16);
        getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
        port_ = ntohs(address.sin_port);
        // Started last, when the port is known and the socket listens.
        thread_ = std::thread([this] { Serve(); });
    }
    ~LocalServer() {
        // Wakes the blocked accept() with an error, which ends Serve(). The socket is closed only
        // after the join, so the thread never uses a closed one.
        shutdown(socket_, SHUT_RDWR);
        thread_.join();
        close(socket_);
    }

    std::string Url(const std::string& path = "/") const { return "http://127.0.0.1:" + std::to_string(port_) + path; }

private:
    void Serve() {
        for (int peer; (peer = accept(socket_, nullptr, nullptr)) >= 0; close(peer)) {
            std::string request;
            char buffer[4096];
            do {
                ssize_t size = read(peer, buffer, sizeof(buffer));
                if (size <= 0) break;
                request.append(buffer, static_cast<size_t>(size));
            } while (!IsWhole(request));
            std::string answer = reply_(request);
            for (size_t sent = 0; sent < answer.size();) {
                // May take only a part, hence the loop. MSG_NOSIGNAL turns a peer that has hung up
                // into an error instead of a signal that would end the process.
                ssize_t size = send(peer, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
                if (size <= 0) break;
                sent += static_cast<size_t>(size);
            }
        }
    }
    static bool IsWhole(const std::string& request) {
        size_t head = request.find("\r\n\r\n");
        if (head == std::string::npos) return false;
        // A match behind the head belongs to the body and is ignored. Otherwise the number starts
        // 16 characters on, and the body 4 after the start of the blank line.
        size_t length = request.find("Content-Length: ");
        return length == std::string::npos || length > head ||
               request.size() >= head + 4 + std::stoul(request.substr(length + 16));
    }

    Reply reply_;
    int socket_;
    int port_ = 0;
    std::thread thread_;
};

// The level web service: level-service DRAWINGS OTHERS TUTORIALS [PORT]. It tells its address and runs until it is
// ended.

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>

#include "levels/HttpServer.h"

int main(int count, char** words) {
    if (count < 4) {
        std::fputs("level-service DRAWINGS OTHERS TUTORIALS [PORT]\n", stderr);
        return 2;
    }
    sigset_t endings;
    sigemptyset(&endings);
    for (int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&endings, signal);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);  // for the server's thread, too
    try {
        HttpServer server({{words[1], words[2]}, words[3]}, count > 4 ? std::atoi(words[4]) : 0);
        std::printf("%s\n", server.Address().c_str());
        std::fflush(stdout);
        int signal = 0;
        sigwait(&endings, &signal);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

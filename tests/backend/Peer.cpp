/*
 * Runs the real backend as a child process and gives tests a way to it beside the game's. The
 * constructor starts node and waits for one line of JSON with the address and the keys, which
 * Connect hands on to the game's settings, except for the master key. Ask uses that one itself and
 * blocks until the answer is there, whereas the game's requests need the frames that Until and
 * Settle run.
 */
#include "Peer.h"

#include <curl/curl.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <stdexcept>
#include <thread>

#include "data/AppSettings.h"
#include "engine/net/Http.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct Pipe {
    Pipe() {
        // Without O_CLOEXEC the child would inherit the write end of its own stdin as well, and
        // that would never end. The copies made by dup2 don't carry the flag.
        if (pipe2(ends, O_CLOEXEC) != 0) std::perror("pipe");
    }
    int ends[2] = {-1, -1};
};

size_t Take(const char* data, size_t size, size_t count, void* text) {
    static_cast<std::string*>(text)->append(data, size * count);
    // Curl may hand over an answer in several pieces, and takes any other number than it gave for
    // a failure.
    return size * count;
}

}  // namespace

Peer& Peer::Instance() {
    static Peer peer;
    return peer;
}

Peer::Peer() {
    Pipe life;  // while we hold its end, the backend runs
    Pipe news;
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, life.ends[0], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, news.ends[1], STDOUT_FILENO);
    std::string program = ASSETS "/../../../tools/backend/server.js";
    std::string node = "node";
    char* words[] = {node.data(), program.data(), nullptr};
    pid_t id = 0;
    int fault = posix_spawnp(&id, "node", &files, nullptr, words, environ);
    posix_spawn_file_actions_destroy(&files);
    // These ends belong to the child now. If we kept the writing end of `news`, fgets would wait
    // forever for a backend that quit without a word. The writing end of `life` stays open on
    // purpose.
    close(life.ends[0]);
    close(news.ends[1]);

    FILE* lines = fdopen(news.ends[0], "r");
    char line[1000] = "";
    if (fault || !std::fgets(line, sizeof(line), lines))
        throw std::runtime_error("The backend doesn't start. tools/backend/install puts its packages there.");
    Json keys = *ParseJson(line);
    address_ = keys["address"];
    appKey_ = keys["appKey"];
    masterKey_ = keys["masterKey"];
}

void Peer::Connect() const {
    AppSettings::Instance().backendUrl = address_;
    AppSettings::Instance().backendAppKey = appKey_;
}

std::vector<Json> Peer::Rows(const std::string& table, const Json& where) {
    Json reply = Ask("GET", "parse/classes/" + table + "?limit=1000&where=" + Http::Escape(JsonText(where)));
    return reply["results"].get<std::vector<Json>>();
}

Json Peer::Ask(const std::string& method, const std::string& path, const Json& body) {
    std::string text = body.is_null() ? "" : JsonText(body);
    std::string answer;
    curl_slist* headers = nullptr;
    for (const std::string& header : {"X-Parse-Application-Id: " + appKey_, "X-Parse-Master-Key: " + masterKey_,
                                      std::string("Content-Type: application/json")})
        headers = curl_slist_append(headers, header.c_str());
    CURL* easy = curl_easy_init();
    curl_easy_setopt(easy, CURLOPT_URL, (address_ + path).c_str());
    curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, method.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    // Curl keeps just the pointer, so `text` has to live until the request is done.
    if (!text.empty()) curl_easy_setopt(easy, CURLOPT_POSTFIELDS, text.c_str());
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, 30L);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Take);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &answer);
    EXPECT_EQ(curl_easy_perform(easy), CURLE_OK) << path;
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
    return ParseJson(answer).value_or(Json::object());
}

bool Peer::Until(const std::function<bool()>& done) {
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!done() && std::chrono::steady_clock::now() < end) {
        FrameLoop::Step(1.0 / 60);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    // Asks once more, so that what the last frame brought still counts when the time is up.
    return done();
}

void Peer::Settle() {
    int quiet = 0;
    // Wants 21 checks in a row without a request, since an answer may lead the game to its next
    // one a few frames later. One busy check starts the count again.
    Until([&] { return (quiet = Http::IsBusy() ? 0 : quiet + 1) > 20; });
}

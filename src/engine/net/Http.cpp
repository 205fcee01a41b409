/*
 * Runs HTTP requests through libcurl's multi interface without waiting for them. Http::Send builds
 * a Transfer, which owns the request, its curl handle and what has arrived, and adds it to the one
 * Network. StepNetwork, registered for the Network phase, moves the open transfers on; those that
 * curl reports as done go through Finish, which fills in the response, settles the file and posts
 * the answer. While a server is set, Send hands it the request and curl isn't used.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

// The library takes up to a hundred times as much in one frame.
constexpr long kBytesAtOnce = 4096;
constexpr long kLeastBytes = 1000;  // in a second, for half a minute: others wait behind a download
constexpr long kConnectSeconds = 15;

struct Transfer {
    struct End {
        void operator()(CURL* easy) const { curl_easy_cleanup(easy); }
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
        void operator()(FILE* file) const { std::fclose(file); }
    };

    int id = 0;
    HttpRequest request;
    Http::Answer answer;
    HttpResponse response;
    int64_t received = 0;
    std::unique_ptr<CURL, End> easy;
    std::unique_ptr<curl_slist, End> headers;
    std::unique_ptr<curl_slist, End> detour;
    std::unique_ptr<FILE, End> part;  // of the file

    std::string PartName() const { return request.file + ".part"; }
};

struct Network {
    CURLM* multi = nullptr;
    // curl keeps the raw address of each Transfer and of strings inside it, so they live on the
    // heap and stay in place while this vector grows or shrinks.
    std::vector<std::unique_ptr<Transfer>> transfers;
    int lastId = 0;
    std::string trusted;
    std::string detour;
    Http::Server server;
};

Network& TheNetwork() {
    static Network network;
    if (!network.multi) {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        network.multi = curl_multi_init();
    }
    return network;
}

// curl calls this for each piece of the body. Returning fewer bytes than were given makes curl end
// the transfer with a write error, so a short fwrite ends it just as the limit does. Exactly
// mostBytes still passes, 16777216 by default; one byte more doesn't.
size_t Take(const char* data, size_t size, size_t count, void* to) {
    auto& transfer = *static_cast<Transfer*>(to);
    size_t bytes = size * count;
    transfer.received += static_cast<int64_t>(bytes);
    if (transfer.received > transfer.request.mostBytes) return 0;  // ends the transfer
    if (transfer.part) return std::fwrite(data, 1, bytes, transfer.part.get());
    transfer.response.text.append(data, bytes);
    return bytes;
}

void SetUp(Transfer& transfer, const Network& network) {
    CURL* easy = transfer.easy.get();
    const HttpRequest& request = transfer.request;
    curl_easy_setopt(easy, CURLOPT_PRIVATE, &transfer);
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(easy, CURLOPT_BUFFERSIZE, kBytesAtOnce);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Take);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer);
    if (!network.trusted.empty()) curl_easy_setopt(easy, CURLOPT_CAINFO, network.trusted.c_str());
    // curl doesn't copy this list, so the transfer holds it until the end. Only the connection is
    // led elsewhere: the URL, and the name that the certificate is checked against, stay those of
    // the host.
    if (!network.detour.empty()) transfer.detour.reset(curl_slist_append(nullptr, network.detour.c_str()));
    curl_easy_setopt(easy, CURLOPT_CONNECT_TO, transfer.detour.get());
    // A timeout covers the whole transfer, connecting included: 15 becomes 15000 ms. Without one,
    // a long download may go on as long as it doesn't stay below kLeastBytes a second for 30
    // seconds.
    if (request.timeout > 0) {
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
    } else {
        curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
        curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, kLeastBytes);
        curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, 30L);
    }
    // On a kept connection that breaks off, the library would send it again, though it may have arrived.
    if (request.body) {
        curl_easy_setopt(easy, CURLOPT_FRESH_CONNECT, 1L);
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
        // curl reads the body from this pointer without copying it, so request.body mustn't change
        // while the transfer runs. The size is given apart, so zero bytes in the body are sent
        // too.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body->data());
    }
    curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, request.method.c_str());
    curl_slist* headers = nullptr;
    // To curl, "Name:" with nothing behind it means leaving that header out, while "Name;" sends
    // it with an empty value. The list copies each string, so the temporary may go.
    for (const auto& [name, value] : request.headers)
        headers = curl_slist_append(headers, (name + (value.empty() ? ";" : ": " + value)).c_str());
    transfer.headers.reset(headers);
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
}

// A file is there only when it is whole.
void FinishFile(Transfer& transfer) {
    if (transfer.request.file.empty()) return;
    // Flushing brings out write errors, such as a full disk, that buffered writes haven't shown
    // yet. The file is then closed before the rename, which Windows may refuse for an open one.
    bool isWritten = transfer.part && std::fflush(transfer.part.get()) == 0;
    transfer.part.reset();
    std::error_code fault;
    if (transfer.response.IsOk() && isWritten) {
        std::filesystem::rename(transfer.PartName(), transfer.request.file, fault);
        if (!fault) return;
    }
    std::filesystem::remove(transfer.PartName(), fault);
    // Only a good answer turns into this error, with status 0. A failed one, such as a 404, keeps
    // its own status or error, and its partial file is gone as well.
    if (transfer.response.IsOk()) transfer.response = {.error = "can't write " + transfer.request.file};
}

// The transfer must be in the list. Its handle leaves the multi handle here, before the caller can
// destroy the transfer and with it the easy handle.
std::unique_ptr<Transfer> Release(Network& network, const Transfer& ended) {
    auto found = std::ranges::find(network.transfers, &ended, &std::unique_ptr<Transfer>::get);
    std::unique_ptr<Transfer> transfer = std::move(*found);
    network.transfers.erase(found);
    curl_multi_remove_handle(network.multi, transfer->easy.get());
    return transfer;
}

void Finish(Network& network, CURL* easy, CURLcode result) {
    Transfer* ended = nullptr;
    curl_easy_getinfo(easy, CURLINFO_PRIVATE, &ended);
    // Shared, because the lambda below is copied into a std::function, which a unique_ptr would
    // prevent. It also keeps the response alive until the answer has run.
    std::shared_ptr<Transfer> transfer = Release(network, *ended);
    long status = 0;
    char* address = nullptr;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    curl_easy_getinfo(easy, CURLINFO_EFFECTIVE_URL, &address);
    if (result == CURLE_OK) {
        transfer->response.status = static_cast<int>(status);
        // The address belongs to the easy handle, so it is copied while that still exists.
        transfer->response.address = address;
    } else {
        // Replaces the whole response, so text that came before the failure is dropped and the
        // status is 0.
        transfer->response = {.error = curl_easy_strerror(result)};
    }
    FinishFile(*transfer);
    Answers::Post([transfer] {
        if (transfer->answer) transfer->answer(transfer->response);
    });
}

void StepNetwork() {
    Network& network = TheNetwork();
    if (network.transfers.empty()) return;
    int running = 0;
    curl_multi_perform(network.multi, &running);
    int left = 0;
    // Taking a handle out of the multi handle makes its message invalid. Finish therefore gets the
    // handle and the result by value and doesn't look at the message again.
    while (CURLMsg* message = curl_multi_info_read(network.multi, &left))
        if (message->msg == CURLMSG_DONE) Finish(network, message->easy_handle, message->data.result);
}

void ForgetTransfers() {
    Network& network = TheNetwork();
    while (!network.transfers.empty()) Release(network, *network.transfers.back());
}

const bool kNetworkSteps = FrameLoop::Use(FramePhase::Network, &StepNetwork, &ForgetTransfers);

Transfer* Find(int id) {
    for (const auto& transfer : TheNetwork().transfers)
        if (transfer->id == id) return transfer.get();
    return nullptr;
}

}  // namespace

int Http::Send(HttpRequest request, Answer answer) {
    Network& network = TheNetwork();
    if (network.server) {
        network.server(request, std::move(answer));
        return ++network.lastId;
    }
    auto transfer = std::make_unique<Transfer>();
    transfer->id = ++network.lastId;
    // The request has to be in its final place before SetUp, which gives curl pointers into it.
    // Moving the unique_ptr into the list later leaves the Transfer where it is.
    transfer->request = std::move(request);
    transfer->answer = std::move(answer);
    transfer->easy.reset(curl_easy_init());
    if (!transfer->request.file.empty()) transfer->part.reset(std::fopen(transfer->PartName().c_str(), "wb"));
    SetUp(*transfer, network);
    curl_multi_add_handle(network.multi, transfer->easy.get());
    network.transfers.push_back(std::move(transfer));
    return network.lastId;
}

void Http::Cancel(int id) {
    if (const Transfer* transfer = Find(id)) {
        auto ended = Release(TheNetwork(), *transfer);
        // The response still has status 0 here, so this closes and removes the partial file. The
        // answer is destroyed with the transfer, uncalled.
        FinishFile(*ended);
    }
}

float Http::Progress(int id) {
    const Transfer* transfer = Find(id);
    curl_off_t total = 0;
    if (transfer) curl_easy_getinfo(transfer->easy.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    // curl reports -1 for an unknown length, and an unknown id leaves 0; both give 0. With 250 of
    // 1000 bytes it is 0.25.
    return total > 0 ? static_cast<float>(transfer->received) / static_cast<float>(total) : 0;
}

bool Http::IsBusy() { return !TheNetwork().transfers.empty(); }

std::string Http::Escape(std::string_view text) {
    constexpr std::string_view kPlain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
    std::string escaped;
    for (char symbol : text) {
        // Goes byte by byte, so a blank becomes %20 and a UTF-8 letter of two bytes becomes two
        // groups, such as %C3%A9. Without the cast, a signed char of 0xC3 would be formatted as
        // -3D.
        if (kPlain.find(symbol) != std::string_view::npos)
            escaped += symbol;
        else
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(symbol));
    }
    return escaped;
}

void Http::SetServer(Server server) { TheNetwork().server = std::move(server); }

void Http::SetTrusted(std::string certificates) { TheNetwork().trusted = std::move(certificates); }

void Http::SetDetour(std::string host, int port) {
    TheNetwork().detour = host.empty() ? "" : host + ":443:127.0.0.1:" + std::to_string(port);
}

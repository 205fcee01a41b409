#include "data/config/CachedImages.h"

#include <chrono>
#include <filesystem>
#include <optional>
#include <ratio>
#include <system_error>
#include <utility>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/draw/Pixels.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"

namespace {

PicturePtr MakePicture(const std::optional<Pixels>& pixels) { return pixels ? Picture::FromPixels(*pixels) : nullptr; }

struct SavedImage {
    std::optional<Pixels> pixels;
    std::string error;
};

SavedImage SaveImage(const std::string& content, const std::string& file) {
    SavedImage saved{.pixels = Pixels::Decode(content)};
    if (saved.pixels) Files::Write(file, content, &saved.error);
    return saved;
}

}  // namespace

bool CachedImages::NeedsUpdate(const std::string& file, double refreshRateInDays) {
    std::error_code none;
    auto written = std::filesystem::last_write_time(file, none);
    if (none) return true;
    std::chrono::duration<double, std::ratio<86400>> age = std::filesystem::file_time_type::clock::now() - written;
    return age.count() >= refreshRateInDays;
}

void CachedImages::GetImage(const std::string& file, OnPicture answer) {
    Pixels::PrepareDecoding();
    Background::Run([content = Files::Read(file).value_or("")] { return Pixels::Decode(content); },
                    [answer = std::move(answer)](const std::optional<Pixels>& pixels) { answer(MakePicture(pixels)); });
}

void CachedImages::DownloadImageAndSave(const std::string& url, const std::string& file, double refreshRateInDays,
                                        OnPicture onComplete, std::function<void()> onFail) {
    if (!NeedsUpdate(file, refreshRateInDays)) return;
    auto fail = [url, onFail = std::move(onFail)](const std::string& error) {
        Log::Info("The picture {} can't be had: {}", url, error);
        if (onFail) onFail();
    };
    Pixels::PrepareDecoding();
    Http::Send({.url = url}, [=](const HttpResponse& response) {
        if (!response.IsOk()) return fail(response.error.empty() ? std::to_string(response.status) : response.error);
        Background::Run([content = response.text, file] { return SaveImage(content, file); },
                        [=](const SavedImage& saved) {
                            if (!saved.pixels) return fail("it is no picture");
                            if (!saved.error.empty()) Log::Error("{}", saved.error);
                            if (onComplete) onComplete(MakePicture(saved.pixels));
                        });
    });
}

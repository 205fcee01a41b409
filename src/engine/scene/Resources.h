#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

// What the game loads by path, such as "Prefabs/UI/Dialogs/PauseDialog", without an ending. One path can hold several
// types: a type T takes part with `static std::shared_ptr<T> T::LoadAsset(const std::string& path)`, which answers none
// when there is nothing. What was loaded stays until ReleaseUnused finds nobody else using it.
class Resources {
public:
    // None when missing, with one log line.
    template <class T>
    static std::shared_ptr<T> Load(const std::string& path) {
        return std::static_pointer_cast<T>(LoadAny(typeid(T), path, &LoadAs<T>, true));
    }
    // The same without the log line, for content that may be absent.
    template <class T>
    static std::shared_ptr<T> TryLoad(const std::string& path) {
        return std::static_pointer_cast<T>(LoadAny(typeid(T), path, &LoadAs<T>, false));
    }
    // Answers in a later frame, never inside the call; with none when missing.
    template <class T>
    static void LoadLater(const std::string& path, std::function<void(std::shared_ptr<T>)> answer) {
        Later([path, answer = std::move(answer)] { answer(Load<T>(path)); });
    }

    static void ReleaseUnused();

    // Files below the roots; of two roots that have a file, the one added last wins.
    static void AddRoot(const std::string& folder);
    static void RemoveRoot(const std::string& folder);
    static std::optional<std::string> FilePath(const std::string& name);  // "Data/episodesData.json"
    static std::vector<std::string> FilePaths(const std::string& name);   // of all roots that have it, the winner first
    static std::optional<std::string> ReadFile(const std::string& name);

private:
    using Loader = std::shared_ptr<void> (*)(const std::string& path);
    template <class T>
    static std::shared_ptr<void> LoadAs(const std::string& path) {
        return T::LoadAsset(path);
    }
    static std::shared_ptr<void> LoadAny(std::type_index type, const std::string& path, Loader loader, bool mustExist);
    static void Later(std::function<void()> load);
};

// A text of any kind: path.txt, path.json, path.xml, path.csv or path.atlas, whichever is found first.
struct TextFile {
    std::string text;
    static std::shared_ptr<TextFile> LoadAsset(const std::string& path);
};

#pragma once

#include <optional>
#include <string>
#include <variant>

// The player's preferences: ints, floats and texts by key, kept in one file that survives a kill at any moment. All are
// in memory while the game runs; changes are written together, by Flush or within a second by Step.
class Store {
public:
    using Value = std::variant<int, float, std::string>;

    // An unreadable file is put aside under another name and a new one begun. Where nothing can be written, what is
    // there is read all the same, and writing tried again. An empty name keeps all in memory only.
    static void Open(const std::string& file);
    static void Close();  // flushes
    static void Step(double realSeconds);
    static bool Flush();
    // With this frame's end, however often it is asked for, and until the disk has it.
    static void FlushSoon();
    static bool IsWritten(const std::string& key);  // it is there, and the file has it as it is now

    // The default answers for a key that is absent or holds another kind of value; an int can be read as a float.
    static int GetInt(const std::string& key, int absent = 0);
    static float GetFloat(const std::string& key, float absent = 0);
    static std::string GetText(const std::string& key, const std::string& absent = "");
    static std::optional<Value> Get(const std::string& key);

    static void SetInt(const std::string& key, int value) { Set(key, value); }
    static void SetFloat(const std::string& key, float value) { Set(key, value); }
    static void SetText(const std::string& key, const std::string& value) { Set(key, value); }
    static void Set(const std::string& key, Value value);

    static bool Has(const std::string& key);
    static void Delete(const std::string& key);
    static void DeleteAll();
};

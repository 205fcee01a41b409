#pragma once

#include <string>
#include <vector>

// Whole texts. What can't be done is an Error, except for LoadInfo.
class FileUtils {
public:
    // The names of a folder's files with that ending, without it.
    static std::vector<std::string> GetFiles(const std::string& path, const std::string& extension);
    static void SaveInfo(const std::string& path, const std::string& text);
    static std::string LoadInfo(const std::string& path);  // empty for a file that isn't there or can't be read
    // These do nothing without the file, nor when both paths are the same.
    static void Delete(const std::string& path);
    static void Copy(const std::string& from, const std::string& to);
    static void Move(const std::string& from, const std::string& to);
};

// Nothing uses it yet.
class DirectoryUtils {
public:
    static std::vector<std::string> GetDirectories(const std::string& path);  // the names of those inside
    static void Create(const std::string& path);
    static void Delete(const std::string& path);  // with all that is in it
    static void Move(const std::string& from, const std::string& to);
};

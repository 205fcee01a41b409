#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Date.h"
#include "engine/base/Matrix.h"
#include "engine/base/Vec.h"

// The first byte of a stored array.
enum class ArrayType : uint8_t { Float, Int32, Bool, String, Vector2, Vector3, Quaternion, Color };

// Keeps in the Store what it has no kind for: bools, long numbers, dates, vectors, colours and arrays. What is damaged
// or of another type is logged: a date then reads as its default, an array as empty whatever the default.
class PlayerPrefsHelper {
public:
    static constexpr const char* DATE_TIME_FORMAT = "yyyy.MM.dd HH:mm:ss";

    static void SetBool(const std::string& name, bool value);
    static bool GetBool(const std::string& name, bool defaultValue = false);

    // In two ints, under the key with "_lowBits" and with "_highBits" behind it.
    static void SetLong(const std::string& key, int64_t value);
    static int64_t GetLong(const std::string& key, int64_t defaultValue = 0);
    static void SplitLong(int64_t input, int& lowBits, int& highBits);

    // Whole seconds, without the kind.
    static void SetDateTime(const std::string& key, const Date& dateTime);
    static Date GetDateTime(const std::string& key, const Date& defaultValue);

    // As arrays of floats. One that is too short reads as zeros, or as no rotation.
    static void SetVector2(const std::string& key, Vec2 value);
    static void SetVector3(const std::string& key, Vec3 value);
    static void SetQuaternion(const std::string& key, const Quaternion& value);
    static void SetColor(const std::string& key, const Color& value);
    static Vec2 GetVector2(const std::string& key, Vec2 defaultValue = {});
    static Vec3 GetVector3(const std::string& key, Vec3 defaultValue = {});
    static Quaternion GetQuaternion(const std::string& key, const Quaternion& defaultValue = {});
    static Color GetColor(const std::string& key, const Color& defaultValue = Color::Clear());

    static void SetIntArray(const std::string& key, const std::vector<int>& intArray);
    static void SetFloatArray(const std::string& key, const std::vector<float>& floatArray);
    static void SetBoolArray(const std::string& key, const std::vector<bool>& boolArray);
    static void SetVector2Array(const std::string& key, const std::vector<Vec2>& vector2Array);
    static void SetVector3Array(const std::string& key, const std::vector<Vec3>& vector3Array);
    static void SetQuaternionArray(const std::string& key, const std::vector<Quaternion>& quaternionArray);
    static void SetColorArray(const std::string& key, const std::vector<Color>& colorArray);
    // False, and nothing is written, when a text is longer than 255 UTF-16 units.
    static bool SetStringArray(const std::string& key, const std::vector<std::string>& stringArray);

    static std::vector<int> GetIntArray(const std::string& key, const std::vector<int>& defaultValue = {});
    static std::vector<float> GetFloatArray(const std::string& key);
    static std::vector<bool> GetBoolArray(const std::string& key);
    static std::vector<Vec2> GetVector2Array(const std::string& key);
    static std::vector<Vec3> GetVector3Array(const std::string& key);
    static std::vector<Quaternion> GetQuaternionArray(const std::string& key);
    static std::vector<Color> GetColorArray(const std::string& key);
    static std::vector<std::string> GetStringArray(const std::string& key);

    // So many copies of the default for an absent key.
    static std::vector<int> GetIntArray(const std::string& key, int defaultValue, int defaultSize);
    static std::vector<float> GetFloatArray(const std::string& key, float defaultValue, int defaultSize);
    static std::vector<bool> GetBoolArray(const std::string& key, bool defaultValue, int defaultSize);
    static std::vector<Vec2> GetVector2Array(const std::string& key, Vec2 defaultValue, int defaultSize);
    static std::vector<Vec3> GetVector3Array(const std::string& key, Vec3 defaultValue, int defaultSize);
    static std::vector<Quaternion> GetQuaternionArray(const std::string& key, const Quaternion& defaultValue,
                                                      int defaultSize);
    static std::vector<Color> GetColorArray(const std::string& key, const Color& defaultValue, int defaultSize);
    static std::vector<std::string> GetStringArray(const std::string& key, const std::string& defaultValue,
                                                   int defaultSize);

    // Logs what kind of array a key holds.
    static void ShowArrayType(const std::string& key);
};

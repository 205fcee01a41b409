# `assets` fills the folder assets/ of the build folder, which the game and the tests load from.
pkg_check_modules(STB REQUIRED IMPORTED_TARGET stb)

set(asset_libraries PkgConfig::STB OpenSSL::Crypto nlohmann_json::nlohmann_json pugixml::pugixml)
file(GLOB asset_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/assets/*.cpp)
add_executable(make-assets ${asset_sources})
target_link_libraries(make-assets PRIVATE ${asset_libraries})
target_include_directories(make-assets PRIVATE src)
# Fast in every preset: it works on many pixels, and its tests run with the checks on.
target_compile_options(make-assets PRIVATE -O2 -fno-sanitize=all)
target_link_options(make-assets PRIVATE -fno-sanitize=all)

add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/assets/pictures.json
    COMMAND make-assets ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/assets ${CMAKE_BINARY_DIR}/assets.d
    DEPENDS make-assets
    DEPFILE ${CMAKE_BINARY_DIR}/assets.d
    COMMENT "Making pictures, sounds and music"
    VERBATIM)
add_custom_target(assets ALL DEPENDS ${CMAKE_BINARY_DIR}/assets/pictures.json)

# Levels as designers write them, for the robot.
add_library(level_texts OBJECT tools/assets/Levels.cpp tools/assets/Legend.cpp tools/assets/Output.cpp tools/assets/Files.cpp)
target_include_directories(level_texts PRIVATE src INTERFACE tools)
target_link_libraries(level_texts PUBLIC nlohmann_json::nlohmann_json pugixml::pugixml)
set_target_properties(level_texts PROPERTIES UNITY_BUILD OFF)

# What the level editor keeps its levels with: a program, and the same for tests and the robot.
file(GLOB level_service_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/levels/*.cpp)
list(FILTER level_service_sources EXCLUDE REGEX "/Main.cpp$")
add_library(level_web_service OBJECT ${level_service_sources})
target_include_directories(level_web_service PRIVATE tools)
target_link_libraries(level_web_service PUBLIC board_config level_texts)
set_target_properties(level_web_service PROPERTIES UNITY_BUILD OFF)

# The content server of the tests, and what it serves.
file(GLOB content_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/content/*.cpp)
add_library(content_server OBJECT ${content_sources} tools/assets/Bitmap.cpp tools/assets/Bundles.cpp
    tools/assets/Cache.cpp tools/assets/PagePacker.cpp tools/assets/Pictures.cpp tools/assets/SvgSource.cpp)
target_include_directories(content_server PRIVATE src tests tools)
target_compile_definitions(content_server PRIVATE REPOSITORY="${CMAKE_SOURCE_DIR}")
target_link_libraries(content_server PUBLIC level_texts ${asset_libraries} OpenSSL::SSL)
set_target_properties(content_server PROPERTIES UNITY_BUILD OFF)

list(FILTER asset_sources EXCLUDE REGEX MakeAssets.cpp)
add_executable(tools_tests tests/tools/LevelsTest.cpp tests/tools/MakeAssetsTest.cpp ${asset_sources})
target_include_directories(tools_tests PRIVATE tools/assets src)
target_link_libraries(tools_tests PRIVATE ${asset_libraries} GTest::gmock GTest::gtest_main)
set_target_properties(tools_tests PROPERTIES UNITY_BUILD OFF)
add_test(NAME tools COMMAND tools_tests)

# `assets` fills the folder assets/ of the build folder, which the game and the tests load from.
find_package(OpenSSL REQUIRED)
pkg_check_modules(STB REQUIRED IMPORTED_TARGET stb)

file(GLOB asset_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/assets/*.cpp)
add_executable(make-assets ${asset_sources})
target_link_libraries(make-assets PRIVATE PkgConfig::STB OpenSSL::Crypto nlohmann_json::nlohmann_json pugixml::pugixml)
# Fast in every preset: it works on many pixels, and its results are the same with and without checks.
target_compile_options(make-assets PRIVATE -O2 -fno-sanitize=all)
target_link_options(make-assets PRIVATE -fno-sanitize=all)

add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/assets/pictures.json
    COMMAND make-assets ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/assets ${CMAKE_BINARY_DIR}/assets.d
    DEPFILE ${CMAKE_BINARY_DIR}/assets.d
    COMMENT "Making pictures, sounds and music"
    VERBATIM)
add_custom_target(assets ALL DEPENDS ${CMAKE_BINARY_DIR}/assets/pictures.json)

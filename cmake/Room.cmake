# std::stable_sort of this standard library uses a function that it calls deprecated itself.
add_compile_options(-Wall -Wextra -Wsuggest-override -Wnon-virtual-dtor -Werror -Wno-missing-field-initializers
                    -Wno-deprecated-declarations)
add_link_options(-fuse-ld=mold)
if(LARKHAVEN_CHECKED)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer -O1 -g1
                        -ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
    add_link_options(-fsanitize=address,undefined)
endif()

include(cmake/Precompiled.cmake)

# The same on every machine, whatever its language, proxy and desktop.
set(TEST_ENVIRONMENT "SDL_VIDEODRIVER=offscreen;SDL_AUDIODRIVER=dummy;LP_NUM_THREADS=1;TZ=UTC;LC_ALL=C.UTF-8;no_proxy=*;DISPLAY=")

add_library(build_folder OBJECT EXCLUDE_FROM_ALL tests/BuildFolder.cpp)
target_compile_definitions(build_folder PRIVATE BUILD_FOLDER="${CMAKE_BINARY_DIR}")

# Where tests find assets and levels. `data` is a folder of their own.
function(test_data program data)
    file(RELATIVE_PATH sources ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
    target_compile_definitions(${program} PRIVATE
        TEST_DATA="${sources}tests/${data}" ASSETS="assets" LEVELS="${sources}levels")
    target_link_libraries(${program} PRIVATE build_folder)
endfunction()

# A room of the house: the sources of one folder as a library, and its tests as a program of their own.
#   room(NAME engine_draw FOLDER engine/draw NEEDS engine_scene PkgConfig::SDL2)
# TESTS names what only its tests link.
# The sources of a group's rooms (IN frame, level or top) use each other, so whatever links one of them links them all,
# and the groups below.
set(GROUPS frame level top)
function(room)
    cmake_parse_arguments(ROOM "" "NAME;FOLDER;IN" "NEEDS;TESTS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${ROOM_FOLDER}/*.cpp)
    if(NOT sources)
        return()
    endif()
    add_library(${ROOM_NAME} OBJECT ${sources})
    target_include_directories(${ROOM_NAME} PUBLIC ${CMAKE_SOURCE_DIR}/src)
    target_link_libraries(${ROOM_NAME} PUBLIC ${ROOM_NEEDS})
    use_precompiled(${ROOM_NAME} Precompiled)
    set_property(TARGET ${ROOM_NAME} PROPERTY TESTS_NEED "${ROOM_TESTS}")
    if(ROOM_IN)
        set_property(GLOBAL APPEND PROPERTY ROOMS_OF_${ROOM_IN} ${ROOM_NAME})
        set_property(TARGET ${ROOM_NAME} PROPERTY GROUP ${ROOM_IN})
    endif()
    # When all rooms are known.
    cmake_language(EVAL CODE "cmake_language(DEFER CALL room_tests ${ROOM_NAME} ${ROOM_FOLDER})")
endfunction()

function(room_tests name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
    if(NOT sources)
        return()
    endif()
    add_executable(${name}_tests ${sources})
    use_precompiled(${name}_tests PrecompiledTests)
    set_target_properties(${name}_tests PROPERTIES UNITY_BUILD OFF)
    target_include_directories(${name}_tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    test_data(${name}_tests ${folder})
    rooms(${name}_tests ${name})
    get_target_property(group ${name} GROUP)
    if(group MATCHES "level|top")  # their tests draw levels as designers do
        target_link_libraries(${name}_tests PRIVATE level_texts)
    endif()
    get_target_property(needs ${name} TESTS_NEED)
    target_link_libraries(${name}_tests PRIVATE ${needs} GTest::gtest GTest::gmock GTest::gtest_main)
    add_dependencies(${name}_tests assets)
    add_test(NAME ${name} COMMAND ${name}_tests)
    set_tests_properties(${name} PROPERTIES TIMEOUT 1800 ENVIRONMENT "${TEST_ENVIRONMENT}")
endfunction()

# Links a program with rooms and with every room that they need. Rooms are object libraries: all of each is linked, which
# registers its types.
function(rooms program)
    set(open ${ARGN})
    set(all "")
    while(open)
        list(POP_FRONT open next)
        if(next IN_LIST all OR NOT TARGET ${next})
            continue()
        endif()
        get_target_property(type ${next} TYPE)
        if(NOT type STREQUAL "OBJECT_LIBRARY")
            continue()
        endif()
        list(APPEND all ${next})
        get_target_property(group ${next} GROUP)
        if(group)
            foreach(below IN LISTS GROUPS)
                get_property(there GLOBAL PROPERTY ROOMS_OF_${below})
                list(APPEND open ${there})
                if(below STREQUAL group)
                    break()
                endif()
            endforeach()
        endif()
        get_target_property(needs ${next} LINK_LIBRARIES)
        if(needs)
            list(APPEND open ${needs})
        endif()
    endwhile()
    target_link_libraries(${program} PRIVATE ${all})
endfunction()

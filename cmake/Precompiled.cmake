# The headers that nearly every file reads, compiled once for all rooms and once for all tests: a third less work for the
# checked build. The compiler cache knows them by what stands in the .sum beside them, and their paths are relative to
# the build folder: so other clones find what this one has built.
function(precompile name)
    set(out ${CMAKE_BINARY_DIR}/${name}.h.pch)
    get_directory_property(options COMPILE_OPTIONS)
    add_custom_command(
        OUTPUT ${out}
        COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 ${CMAKE_CXX_FLAGS_DEBUG} ${options} -DFMT_SHARED ${ARGN}
                -Wno-pragma-once-outside-header -Xclang -fno-pch-timestamp -MD -MF ${out}.d -MT ${name}.h.pch
                -x c++-header ${CMAKE_SOURCE_DIR}/cmake/${name}.h -o ${out}
        DEPENDS ${CMAKE_SOURCE_DIR}/cmake/Precompiled.h ${CMAKE_SOURCE_DIR}/cmake/${name}.h
        DEPFILE ${out}.d
        COMMENT "Precompiling ${name}.h"
        VERBATIM)
    add_custom_target(${name} DEPENDS ${out})
    set_target_properties(${name} PROPERTIES MADE_WITH "${ARGN}")
    file(READ ${CMAKE_SOURCE_DIR}/cmake/Precompiled.h rooms)
    file(READ ${CMAKE_SOURCE_DIR}/cmake/${name}.h own)
    string(REPLACE ${CMAKE_SOURCE_DIR} "" options "${options}")
    set(versions ${CMAKE_CXX_COMPILER_VERSION} ${fmt_VERSION} ${nlohmann_json_VERSION} ${GTest_VERSION})
    file(CONFIGURE OUTPUT ${out}.sum CONTENT "${versions} ${options} ${ARGN}\n${rooms}${own}" @ONLY)
endfunction()

function(use_precompiled target name)
    if(LARKHAVEN_CHECKED)
        target_link_libraries(${target} PRIVATE fmt::fmt)
        get_target_property(options ${name} MADE_WITH)
        target_compile_options(${target} PRIVATE ${options} "SHELL:-include ${name}.h")
        add_dependencies(${target} ${name})
    endif()
endfunction()

if(LARKHAVEN_CHECKED)
    # All files must be compiled alike. Some packages ask for threads, and choose system interfaces that the compiler's
    # default includes.
    add_compile_options(-pthread)
    foreach(package SDL2 SDL2_IMAGE SDL2_TTF SDL2_MIXER)
        get_target_property(options PkgConfig::${package} INTERFACE_COMPILE_OPTIONS)
        list(FILTER options EXCLUDE REGEX "_XOPEN_SOURCE|_DEFAULT_SOURCE")
        set_property(TARGET PkgConfig::${package} PROPERTY INTERFACE_COMPILE_OPTIONS "${options}")
    endforeach()
    precompile(Precompiled)
    precompile(PrecompiledTests -DGTEST_HAS_PTHREAD=1 -O0)  # compiles in little more than half the time
endif()

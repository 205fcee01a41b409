# A test: headers include only those of their own room and of rooms above it in src/CMakeLists.txt; sources include
# nothing of a later group.
#   cmake -P cmake/CheckHeaders.cmake
set(sources ${CMAKE_CURRENT_LIST_DIR}/../src)
set(groups none frame level top)

# Fails for each file of the patterns that includes anything but `allowed`.
function(check allowed reason)
    file(GLOB_RECURSE files RELATIVE ${sources} ${ARGN})
    foreach(file IN LISTS files)
        file(STRINGS ${sources}/${file} includes REGEX "^#include \"")
        foreach(include IN LISTS includes)
            if(NOT include MATCHES "\"(${allowed})/")
                message(SEND_ERROR "${file}: ${include} is of a ${reason}")
            endif()
        endforeach()
    endforeach()
endfunction()

file(STRINGS ${sources}/CMakeLists.txt rooms REGEX "^room\\(")
foreach(room IN LISTS rooms)
    string(REGEX REPLACE ".* FOLDER ([^ )]+).*" "\\1" folder "${room}")
    set(group none)
    if(room MATCHES " IN ([a-z]+)")
        set(group ${CMAKE_MATCH_1})
    endif()
    list(APPEND folders_${group} ${folder})
    string(APPEND above "|${folder}")
    string(REGEX REPLACE "^\\|" "" allowed "${above}")
    check("${allowed}" "room further down" ${sources}/${folder}/*.h)
endforeach()

foreach(group IN LISTS groups)
    list(APPEND reached ${folders_${group}})
    string(REPLACE ";" "|" allowed "${reached}")
    foreach(folder IN LISTS folders_${group})
        check("${allowed}" "later group" ${sources}/${folder}/*.cpp)
    endforeach()
endforeach()

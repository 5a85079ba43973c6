set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE Release CACHE STRING "Release or Debug" FORCE)
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1")
set(CMAKE_CXX_FLAGS_DEBUG "-Og -g1 -D_GLIBCXX_ASSERTIONS")

add_compile_options(-Wall -Wextra -Wsuggest-override -Wshadow -Wdouble-promotion)
# A newer compiler may warn of more, which shouldn't keep anyone from building.
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
    add_compile_options(-Werror)
endif()
# Options are written as {.size = ...} and leave the rest at its defaults.
add_compile_options(-Wno-missing-field-initializers)
# Scores are compared with pass marks: every machine must round them alike.
add_compile_options(-ffp-contract=off)
# g++ 12 reports overlapping copies in "text" + std::string that are none (its bug 105329).
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-restrict>)

# It takes a source file that a unit includes for a header, in which types without linkage would be a mistake.
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)

if(TARVEL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined,float-cast-overflow -fno-sanitize-recover=all)
    add_link_options(-fsanitize=address,undefined)
    # These checks stand at every use of a pointer and make most of the program; a null one crashes it anyway.
    add_compile_options(-fno-sanitize=null,alignment,pointer-overflow)
    # Each test is a process, which would otherwise begin with millions of relocations.
    add_compile_options(-fno-pie)
    add_link_options(-no-pie)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # With paths relative to the checkout, all checkouts share what any of them has compiled.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
add_link_options(LINKER:--as-needed)

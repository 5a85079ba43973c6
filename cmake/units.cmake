# Most of a small file's compile time goes into its headers, so the sources of a folder are compiled as one unit.
# CMake's own unity files name their sources by absolute paths, which no two checkouts could share through the cache.

# Writes the file build/units/<name>.cpp, which includes the given files, and appends it to the list <units>.
function(add_unit units name)
    set(text "")
    foreach(file ${ARGN})
        file(RELATIVE_PATH file ${PROJECT_SOURCE_DIR} ${file})
        string(REGEX REPLACE "^src/" "" file ${file})
        string(APPEND text "#include \"${file}\"\n")
    endforeach()
    set(unit ${PROJECT_BINARY_DIR}/units/${name}.cpp)
    file(CONFIGURE OUTPUT ${unit} CONTENT "${text}" @ONLY)
    set(${units} ${${units}} ${unit} PARENT_SCOPE)
endfunction()

# Sets <units> to one unit for each folder among the given sources. A game with its sub-folders counts as one folder.
function(make_units units kind)
    set(names "")
    foreach(source ${ARGN})
        file(RELATIVE_PATH folder ${PROJECT_SOURCE_DIR} ${source})
        cmake_path(GET folder PARENT_PATH folder)
        string(REGEX REPLACE "^(src/games/[^/]+/[^/]+)/.*" "\\1" folder ${folder})
        string(REPLACE "/" "." name "${folder}.${kind}")
        list(APPEND names ${name})
        list(APPEND sources_of_${name} ${source})
    endforeach()
    list(REMOVE_DUPLICATES names)

    set(made "")
    foreach(name ${names})
        add_unit(made ${name} ${sources_of_${name}})
    endforeach()
    set(${units} ${made} PARENT_SCOPE)
endfunction()

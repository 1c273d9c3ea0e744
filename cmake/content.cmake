# Each content/AREA/build.py turns its folder into what the game loads, in build/content, which all presets share.

set(PYTHON /usr/bin/python3 CACHE FILEPATH "A Python that has Pillow and cairo")
cmake_path(SET content_folder NORMALIZE ${CMAKE_BINARY_DIR}/../content)

# Views are read where they are written, so that `./play --watch` sees a change at once.
file(MAKE_DIRECTORY ${content_folder})
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/content/views ${content_folder}/views SYMBOLIC)
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/content/samples ${content_folder}/samples SYMBOLIC)

# The balance is checked against the texts, the names of the pictures and the places in the views.
set(art_also_reads pipeline)
set(balance_also_reads art locale pipeline views)
set(delivery_also_reads pipeline)
set(units_also_reads art balance pipeline views/UnitParts)
set(locale_also_reads pipeline)
set(pictures_also_reads art pipeline)
set(locations_also_reads art balance pipeline views/Tilemap)

file(GLOB recipes CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/content content/*/build.py)
foreach(recipe ${recipes})
  cmake_path(GET recipe PARENT_PATH area)
  set(inputs package-lock.json)
  foreach(folder ${area} ${${area}_also_reads})
    file(GLOB_RECURSE found CONFIGURE_DEPENDS content/${folder}/*)
    list(APPEND inputs ${found})
  endforeach()
  list(FILTER inputs EXCLUDE REGEX __pycache__)

  set(stamp ${content_folder}/.${area}.stamp)
  add_custom_command(OUTPUT ${stamp}
    COMMAND ${PYTHON} -B content/${recipe} ${content_folder}
    COMMAND touch ${stamp}
    DEPENDS ${inputs}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Building content/${area}"
    VERBATIM)
  list(APPEND stamps ${stamp})
endforeach()
add_custom_target(content DEPENDS ${stamps})

# The code as libraries, one for each layer; `layers` links them all. The checked preset builds shared ones, so that a
# change links one layer and no program. The optimised preset links their objects: an archive would drop each class
# that registers itself, since nobody calls it.

add_library(layers INTERFACE)

# Takes the files of `unclaimed` whose paths match.
function(add_layer name pattern)
  set(sources ${unclaimed})
  list(FILTER sources INCLUDE REGEX "${pattern}")
  list(FILTER unclaimed EXCLUDE REGEX "${pattern}")
  set(unclaimed ${unclaimed} PARENT_SCOPE)

  if(CHECKED)
    add_library(${name} SHARED ${sources})
    set_target_properties(${name} PROPERTIES DEFINE_SYMBOL "" POSITION_INDEPENDENT_CODE OFF)
  else()
    add_library(${name} OBJECT ${sources})
    target_link_libraries(layers INTERFACE $<TARGET_OBJECTS:${name}>)
  endif()
  target_include_directories(${name} PUBLIC src .)
  target_link_libraries(${name} PUBLIC libraries)
  use_prelude(${name} src/prelude.h)
  target_link_libraries(layers INTERFACE ${name})
endfunction()

file(GLOB_RECURSE unclaimed CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} src/*.cpp server/*.cpp)
list(FILTER unclaimed EXCLUDE REGEX "/main\\.cpp$|^src/tools/samples/")

add_layer(kit "^src/kit/")
add_layer(server "^server/")
add_layer(engine_ground "^src/(core|assets|balance|state|net)/engine/")
add_layer(engine "/engine/")
add_layer(game_ground "^src/(core|assets|balance|state|net)/")
add_layer(game_features "^src/(hud|features|tutorial_steps|tools|app)/")
add_layer(game "^src/")

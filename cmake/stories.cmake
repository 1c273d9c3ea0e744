# The program that plays stories, and a test for each story. Its driver and verbs also serve the C++ tests.

find_sources(sources tests/stories/*.cpp)
list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
add_library(story_parts OBJECT ${sources})
target_include_directories(story_parts PUBLIC tests)
target_link_libraries(story_parts PRIVATE layers)
use_prelude(story_parts src/prelude.h)

add_program(story src/prelude.h tests/stories/runner/main.cpp)
target_link_libraries(story PRIVATE story_parts samples)

if(CHECKED)
  target_link_libraries(tests PRIVATE story_parts samples)
  add_dependencies(tests story)

  file(GLOB_RECURSE stories CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} tests/stories/*.story)
  # These take too long under the sanitizers. .ci/run plays them with the optimised build.
  list(FILTER stories EXCLUDE REGEX "/long/")
  foreach(story ${stories})
    string(REGEX REPLACE "^tests/stories/(.*)\\.story$" "Story.\\1" name ${story})
    add_test(NAME ${name} COMMAND story ${story} --failures ${CMAKE_BINARY_DIR}/../stories
             WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
  endforeach()
endif()

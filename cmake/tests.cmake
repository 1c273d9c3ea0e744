# One program holds all C++ tests; each fuzzer is a program of its own; Python tests check the content's recipes.

enable_testing()
find_package(GTest REQUIRED)
include(GoogleTest)

find_sources(sources tests/*.cpp)
list(FILTER sources EXCLUDE REGEX "_fuzz\\.cpp$|/tests/stories/")
add_program(tests tests/prelude.h ${sources})
target_include_directories(tests PRIVATE tests)
target_link_libraries(tests PRIVATE GTest::gmock_main)
add_dependencies(tests tuppet_reminders)

# Under the sanitizers a process takes longer to start than most tests to run. So `./test` runs them in groups, and those
# that it is asked for by name one by one.
gtest_discover_tests(tests DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 600 NO_PRETTY_VALUES
                     PROPERTIES TIMEOUT 900 LABELS single)
set(groups 40)
foreach(group RANGE 1 ${groups})
  math(EXPR index "${group} - 1")
  add_test(NAME Group.${group} COMMAND tests)
  set_tests_properties(Group.${group} PROPERTIES TIMEOUT 3600 LABELS group
                       ENVIRONMENT "GTEST_TOTAL_SHARDS=${groups};GTEST_SHARD_INDEX=${index}")
endforeach()

find_sources(scripts tests/*_test.py)
foreach(script ${scripts})
  cmake_path(GET script STEM name)
  add_test(NAME Content.${name} COMMAND ${PYTHON} -B ${script} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endforeach()

# Counters show a fuzzer its way. They make code larger and slower, so only what reads outside input has them.
set(fuzzed "/(kit/(base|canvas/text|device/network|scene/templates)|assets/engine/cache|balance|state|server)/|_(file|reader|parser)\\.cpp$|_fuzz\\.cpp$")
find_sources(sources src/*.cpp server/*.cpp tests/*_fuzz.cpp)
list(FILTER sources INCLUDE REGEX "${fuzzed}")
set_source_files_properties(${sources} PROPERTIES COMPILE_OPTIONS -fsanitize-coverage=inline-8bit-counters,pc-table)

add_custom_target(fuzzers)
find_sources(sources tests/*_fuzz.cpp)
foreach(source ${sources})
  cmake_path(GET source STEM name)
  add_program(${name} src/prelude.h EXCLUDE_FROM_ALL ${source})
  target_include_directories(${name} PRIVATE tests)
  target_link_options(${name} PRIVATE -fsanitize=fuzzer)
  add_dependencies(fuzzers ${name})
endforeach()

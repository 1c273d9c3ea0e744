# Small components and views that show how views are made (content/samples). The game that a player gets has none of them;
# stories, tests and `./play --view` do.

find_sources(sources src/tools/samples/*.cpp)
add_library(samples OBJECT ${sources})
target_link_libraries(samples PRIVATE layers)
use_prelude(samples src/prelude.h)

add_program(tuppet_viewer src/prelude.h src/app/main.cpp)
target_link_libraries(tuppet_viewer PRIVATE samples)

# The program that reminds a player while the game is closed may run for days, so it holds the few parts of the game that
# it needs, and no library for pictures or sound.

set(sources src/platform/game/reminders/program/main.cpp)
if(CHECKED)
  add_program(tuppet_reminders src/prelude.h ${sources})
else()
  file(GLOB_RECURSE parts CONFIGURE_DEPENDS src/kit/base/*.cpp)
  list(APPEND parts src/platform/engine/reminders/desktop_notices.cpp src/platform/engine/reminders/notifications_file.cpp)
  add_executable(tuppet_reminders ${sources} ${parts})
  target_include_directories(tuppet_reminders PRIVATE src)
  target_link_libraries(tuppet_reminders PRIVATE simdjson::simdjson ${DBUS_LINK_LIBRARIES})
  use_prelude(tuppet_reminders src/prelude.h)
endif()
add_dependencies(tuppet tuppet_reminders)

# The libraries that the game links. Their Debian packages are listed in scripts/packages.txt.

find_package(PkgConfig REQUIRED)
pkg_check_modules(SYSTEM REQUIRED IMPORTED_TARGET sdl2 SDL2_image SDL2_ttf SDL2_mixer vorbisfile
                  fribidi libcurl libssl libcrypto sqlite3)
find_package(simdjson REQUIRED)

add_library(libraries INTERFACE)
target_link_libraries(libraries INTERFACE PkgConfig::SYSTEM simdjson::simdjson)

# One file talks to the desktop's notification service, so only that one sees these headers.
pkg_check_modules(DBUS REQUIRED dbus-1)
target_link_libraries(libraries INTERFACE ${DBUS_LINK_LIBRARIES})
set_property(SOURCE src/platform/engine/reminders/desktop_notices.cpp PROPERTY INCLUDE_DIRECTORIES ${DBUS_INCLUDE_DIRS})

# Only the testers' panel sees Dear ImGui.
pkg_check_modules(IMGUI REQUIRED imgui)
target_link_libraries(libraries INTERFACE ${IMGUI_LINK_LIBRARIES})
set_property(SOURCE src/tools/game/debug_panel/debug_panel.cpp PROPERTY INCLUDE_DIRECTORIES ${IMGUI_INCLUDE_DIRS})

# Letters take up their marks in one file, by the tables of the library with which SDL shapes texts.
pkg_check_modules(HARFBUZZ REQUIRED harfbuzz)
target_link_libraries(libraries INTERFACE ${HARFBUZZ_LINK_LIBRARIES})
set_property(SOURCE src/kit/canvas/text/mark_joining.cpp PROPERTY INCLUDE_DIRECTORIES ${HARFBUZZ_INCLUDE_DIRS})

# Glyphs are drawn in one file, by the library with which SDL measures them.
pkg_check_modules(FREETYPE REQUIRED freetype2)
target_link_libraries(libraries INTERFACE ${FREETYPE_LINK_LIBRARIES})
set_property(SOURCE src/kit/device/pictures/font.cpp PROPERTY INCLUDE_DIRECTORIES ${FREETYPE_INCLUDE_DIRS})

# SDL's sound back ends hand on feature macros that C++ has set already.
set_property(TARGET PkgConfig::SYSTEM PROPERTY INTERFACE_COMPILE_OPTIONS "")

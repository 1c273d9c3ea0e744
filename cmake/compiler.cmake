# How sources are compiled: flags, the shared compiler cache and the precompiled headers.

if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
  message(FATAL_ERROR "The game needs clang 19 or newer. Use a preset: cmake --preset release")
endif()

# Prices must round alike everywhere, so no multiplication is fused with an addition.
# libstdc++ 12 uses deprecated names in its own stable sort.
set(compile_flags -std=c++23 -pthread -ffp-contract=off
    -Wall -Wextra -Werror -Wno-unused-parameter -Wno-missing-field-initializers -Wno-invalid-offsetof
    -Wno-deprecated-declarations -ftemplate-backtrace-limit=2)
add_link_options(-fuse-ld=lld-19 -pthread)

if(CHECKED)
  set(checks -fsanitize=address,undefined -fno-sanitize-recover=all)
  # The layers are shared libraries here, which load sooner when they export no inline functions.
  list(APPEND compile_flags ${checks} -fPIC -fvisibility-inlines-hidden
       -O1 -gline-tables-only -fdebug-compilation-dir=. -D_GLIBCXX_ASSERTIONS)
  add_link_options(${checks} -Wl,--no-as-needed)
  # A program is not linked anew because a layer was.
  set(CMAKE_LINK_DEPENDS_NO_SHARED ON)
else()
  list(APPEND compile_flags -fPIE -O2 -DNDEBUG)
endif()
add_compile_options(${compile_flags})

# With paths relative to the tree, all work trees of a machine share their objects.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
      CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

# Precompiles a header into every source file of a target. CMake's own way would defeat the cache, because a
# precompiled header holds the path of its tree; this one has a checksum beside it, which the cache reads instead.
function(use_prelude target header)
  string(MAKE_C_IDENTIFIER ${header} name)
  set(compiled ${CMAKE_BINARY_DIR}/${name}.pch)
  if(NOT TARGET ${name})
    set(compile ${CMAKE_CXX_COMPILER} ${compile_flags} -x c++-header ${CMAKE_SOURCE_DIR}/${header})
    add_custom_command(OUTPUT ${compiled}
      COMMAND ${compile} -fpch-instantiate-templates -Xclang -fno-pch-timestamp -o ${compiled}
              -MD -MF ${compiled}.d
      COMMAND ${compile} -E -P -o ${compiled}.sum.in
      COMMAND sh -c "sha256sum < ${name}.pch.sum.in > ${name}.pch.sum"
      DEPFILE ${compiled}.d
      COMMENT "Precompiling ${header}"
      VERBATIM)
    add_custom_target(${name} DEPENDS ${compiled})
  endif()
  add_dependencies(${target} ${name})
  target_compile_options(${target} PRIVATE "SHELL:-include-pch ${name}.pch")
  get_target_property(sources ${target} SOURCES)
  set_source_files_properties(${sources} PROPERTIES OBJECT_DEPENDS ${compiled})
endfunction()

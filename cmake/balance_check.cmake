# The game's own records know which keys and values the balance may have, so the build asks them. What the player opens
# has no part in that: a change there links this program no second time. What they have read takes the place of the balance
# before, from which servers go on until then. In between, scripts/publish_balance.py has its say.

add_executable(balance_check src/tools/game/balance_check/main.cpp)
target_link_libraries(balance_check PRIVATE kit engine_ground engine game_ground game)
use_prelude(balance_check src/prelude.h)

set(draft ${content_folder}/draft)
set(published ${content_folder}/gamedata)
file(MAKE_DIRECTORY ${published})
set(checked ${CMAKE_BINARY_DIR}/checked_draft.stamp)
add_custom_command(OUTPUT ${checked}
  COMMAND balance_check content/balance ${draft}/game.json
  COMMAND touch ${checked}
  DEPENDS balance_check ${content_folder}/.balance.stamp
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  COMMENT "Checking content/balance"
  VERBATIM)
add_custom_target(checked_draft DEPENDS ${checked})

set(stamp ${CMAKE_BINARY_DIR}/sound_balance.stamp)
add_custom_command(OUTPUT ${stamp}
  COMMAND ln -f -t ${published} ${draft}/game.json ${draft}/gifts.json ${draft}/metadata.json
  COMMAND touch ${stamp}
  DEPENDS ${checked}
  COMMENT "Handing content/balance to the servers"
  VERBATIM)
add_custom_target(sound_balance DEPENDS ${stamp})

# Commands take their turns, and one that fails holds nothing up.
start
queue open OptionsWindow then close OptionsWindow then open ExitGameWindow
expect commands
expect no window
wait for window OptionsWindow
wait for no commands
expect no window OptionsWindow
expect window ExitGameWindow

# Side by side: the window has long gone when the fade ends.
queue fade and close ExitGameWindow
wait for no window within 1s
expect commands
wait for no commands within 3s

# A failure ends its own row. What runs beside it goes on, and so does the queue.
allow "the story's command fails"
queue fail and open OptionsWindow then close OptionsWindow
queue open OptionsWindow then close ExitGameWindow then fade
wait for no commands within 5s
expect window OptionsWindow

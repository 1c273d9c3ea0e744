# The game is killed as each step ends: its deed is done, and the next step is not yet saved.
manner interrupting
include ../first_quarter.story

# The game is killed as each step begins.
manner killing
include ../first_quarter.story

# The same when the game is killed as a step ends.
manner interrupting
include ../later_deeds.story

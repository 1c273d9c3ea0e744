# A building's lesson has its deed done wherever the game is killed, and leaves the town free.
manner killing
include ../later_deeds.story

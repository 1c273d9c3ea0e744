# Stray taps, strokes and the back key come before each deed.
manner straying
include ../first_quarter.story

# Stray taps, strokes and the back key come before each deed.
screen 1280 720
manner straying
include ../first_quarter.story

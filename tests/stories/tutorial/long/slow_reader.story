# On a narrow screen, a slow reader lets every timer run out before he does what is shown.
screen 1024 768
manner dawdling
include ../first_quarter.story

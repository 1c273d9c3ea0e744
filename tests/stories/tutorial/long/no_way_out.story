# Nobody gets out of a window that a lesson needs, or another one in its way, whatever he presses and holds meanwhile.
manner escaping
include ../first_quarter.story
include ../later_deeds.story

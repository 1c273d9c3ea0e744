# Whoever comes to play is soon in the town, though timed events, offers and the daily bonus all run.
date 2026-12-28T09:00
start level 12 with triggers and events and offers
greetings 2
skip 20h
restart
greetings 3

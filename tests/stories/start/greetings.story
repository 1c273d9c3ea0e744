# Whoever comes to play is soon in the town, though timed events, offers and the daily bonus all run.
date 2026-12-27T09:00
start level 12 with triggers and events and offers
# An event that has begun, and its own window behind it.
greetings 2

# A new season begins: its pass is announced when the player has been in the town for a while.
skip 24h
restart
greetings 4
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow

# The cinema gives each of its prizes for an advert, with a pause between two, and a new film brings new ones.
start level 12
place theatre
look at unit theatre#last
tap unit theatre#last
wait for pressable CinemaWindow/Watch
wait 1s
picture cinema

# An advert that was closed early gives nothing.
tap CinemaWindow/Watch
tap Advert/Close
expect count CinemaWindow/Check 0
expect pressable CinemaWindow/Watch

tap CinemaWindow/Watch
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow
wait for visible RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
expect count CinemaWindow/Check 1
expect no visible CinemaWindow/Watch
picture pause

# Killed while the prize shows: it is won, and not on offer again, and the pause goes on.
wait for pressable CinemaWindow/Watch
tap CinemaWindow/Watch
wait for visible Advert/Collect
tap Advert/Collect briefly
kill
start
look at unit theatre#last
tap unit theatre#last
wait for visible CinemaWindow
expect count CinemaWindow/Check 2
expect no visible CinemaWindow/Watch
wait for pressable CinemaWindow/Watch

# The window is closed while the advert runs.
tap CinemaWindow/Watch
close CinemaWindow
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow
leave
look at unit theatre#last
tap unit theatre#last
wait for visible CinemaWindow
expect count CinemaWindow/Check 3
picture all_won
tap CinemaWindow/Home
expect no window

tap unit theatre#last
wait for visible CinemaWindow
skip 6h
wait 2s
expect count CinemaWindow/Check 0
expect pressable CinemaWindow/Watch

# A film that began in the evening runs until midnight, also where the game is started again meanwhile.
player late
date 2027-01-04T19:00
start level 12
skip 2h
restart
look at unit theatre
tap unit theatre
wait for visible CinemaWindow
expect text CinemaWindow/NextFilm contains "3 "

# The next film, which begins at midnight with the window open, is the same one at the next start.
skip 3h
wait for pressable CinemaWindow/Watch
tap CinemaWindow/Watch
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
expect count CinemaWindow/Check 1
restart
look at unit theatre
tap unit theatre
wait for visible CinemaWindow
expect count CinemaWindow/Check 1

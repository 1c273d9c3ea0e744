# A new season is announced, its tasks earn points, and each period brings new ones.
only trailpass
date 2027-01-04T12:00
start level 12 with events
tasks 1 4 5
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
picture announced
tap More
wait for window BattlePass/Valley/BattlePassWindow
expect text day1 key Daily_quests
expect sprite day1 egg
expect sprite day1 bread
picture tasks
tap Daily1
picture hint
tap Close

# Progress counts from game events, and the points come with the last.
count feed_complete egg 4
expect season points 0
tap Hud/TrailPass
expect text Daily1 "4 / 6"
tap Close
count feed_complete egg 2
expect season points 20
tap Hud/TrailPass
wait 1.8s
picture flying
wait for visible Daily1/Check
tap Close
count feed_complete egg 6
expect season points 20
kill
start
expect no window
expect season points 20
tap Hud/TrailPass
wait 2s
picture done
wait for text BarText "0 / 20"
expect visible Daily1/Check
expect no visible Daily1/Search

# The player is led to where a task is done.
tap Daily2/Search
expect no window BattlePass/Valley/BattlePassWindow
leave
tap Hud/TrailPass
tap Task13/Search
expect window MarketWindow
leave

# The next day has other tasks, also while the window is open.
skip 1d
tap Hud/TrailPass
expect no sprite day1 egg
expect no visible Daily1/Check
picture next_day
skip 1d
wait 3s
expect sprite day1 egg
expect no visible Daily1/Check

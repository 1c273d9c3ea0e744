# Who comes when a server takes no more new players from there reads that, and can play on the next day.
start
guests 29
player ann
allow "--new-accounts allows 30"
server late 0s
start
wait for window NoConnectionWindow
expect text NoConnectionWindow/Title key no_connection:full_today
expect text NoConnectionWindow/Message key no_connection:full_today_text
picture full
skip 1d
tap NoConnectionWindow/Retry
wait for pressable Hud/Settings

# Content that did not come with the game is fetched, through a cut connection and a wrong digest, and is kept.
start
withhold music
expect window AddressableLoadingWindow
picture offer
back
tap AddressableLoadingWindow/Close
expect no window AddressableLoadingWindow
expect no content music

# While it waits for its turn, nobody sends it away, nor does an offer stand in for it.
tap Hud/OpenWarehouse
withhold music
withhold music forced
queue close AddressableLoadingWindow
tap StockWindow/Close
wait for window AddressableLoadingWindow within 3s
expect no visible AddressableLoadingWindow/Close
tap at 20 360
allow "was not downloaded"
downloads cut
tap AddressableLoadingWindow/Download
wait 3s
expect no pressable AddressableLoadingWindow/Download

allow "has a wrong digest"
downloads garbled
wait 3s
expect window AddressableLoadingWindow
expect no content music

downloads work
wait for text AddressableLoadingWindow/Megabytes "0.94 Mb"
picture fetching
wait for no window AddressableLoadingWindow
expect content music

restart
withhold music
expect no window AddressableLoadingWindow

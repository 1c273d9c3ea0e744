# A ship's sold boxes and a cart's goods bring ribbons to the fair as well, and show how many.
only ratingevents
date 2027-01-12T09:00
start level 16 with events
give coins 9000
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for window FairRatingEventQualificationWindow
# Its help has the name of this fair, not that of the other.
tap FairRatingEventQualificationWindow/Help
expect text Help/HelpWindow key event:title:show
back
tap FairRatingEventQualificationWindow/Go

# At the market, ribbons come beside the usual pay, and all has room.
tap Places/Market
tap "Customers/Customer 3"
expect count MarketWindow/Pay/Material 3
expect apart MarketWindow/Pay/market:reward MarketWindow/Pay/Material#1
picture market
tap MarketWindow/Close

mark
tap Places/Port
tap Line0/Box0/Crate
wait for sprite Line0/Box0 fair_ribbon
picture ship
tap Line0/Send
wait for stock fair_ribbon +1
wait 2s
tap PortWindow/Close

tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPostLocation/Alabama
wait 0.5s
expect sprite TradingPost/OrderViewWindow/Goods fair_ribbon
picture cart
tap TradingPost/OrderViewWindow/Send
skip 4h
wait 1s
cargo 0 log 3 rope 0 stone 0
mark
tap TradingPostLocation/TradingPost
wait 0.5s
tap TradingPost/TradingPostUnloadWindow/Reward0
wait for stock log +3
wait for stock fair_ribbon +27

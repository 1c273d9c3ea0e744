# A trip that was free in a lesson shows its price after it, before anything is paid.
start level 16
give bucks 500 coins 5000
tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tutorial
tap TradingPostLocation/Alabama
tutorial over
wait 1s
mark
tap TradingPost/OrderViewWindow/Send
expect stock coins +0
tap TradingPost/OrderViewWindow/Send
expect stock coins <+0

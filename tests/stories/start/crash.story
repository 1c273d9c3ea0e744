# A crash takes a sale back as a whole; a kill in the same instant keeps it as a whole.
start level 5
wait 10s
open StockWindow
tap StockWindow/corn
tap SellWindow/Sell briefly
expect stock coins >+0
crash
start
expect level 5
expect stock corn +0
expect stock coins +0

open StockWindow
tap StockWindow/corn
tap SellWindow/Sell briefly
kill
start
expect stock corn <+0
expect stock coins >+0

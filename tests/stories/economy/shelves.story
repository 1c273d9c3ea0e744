# The warehouse lies in order: by kind, and then by the level that opens a good.
start level 14
give exactly axe 1 bread 2 carrot 2 chicken_feed 2 corn 3 egg 2 wheat 4
tap Hud/OpenWarehouse
expect text StockWindow/Goods/Cell#1 "4"
picture shelves
tap StockWindow/stock:crops
tap StockWindow/Goods/Cell#1
expect text SellWindow/Name key item:ttl:wheat
back
tap StockWindow/Goods/Cell#2
expect text SellWindow/Name key item:ttl:corn
back

# The merchant buys no more than they show, though three more axes are won and wait for their turn.
reward titled event:over axe 3
tap StockWindow/stock:supplies
tap StockWindow/axe
expect text SellWindow/Amount 1
expect no visible SellWindow/Plus

# While minus is held, the amount runs on, ever faster, also where there is much.
back
give exactly corn 200
tap StockWindow/stock:crops
tap StockWindow/corn
expect text SellWindow/Amount 100
tap SellWindow/Minus
expect text SellWindow/Amount 99
press SellWindow/Minus
wait 0.5s
expect no text SellWindow/Amount 98
wait 4s
release
expect text SellWindow/Amount 1

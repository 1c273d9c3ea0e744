# A ticket pays in place of what an action lacks: one is taken, however hurried the taps, and the goods stay.
start level 14
give exactly ticket_ambar 2 ticket_citizens 2 qv_ticket 2 delivery_ticket 1 ticket_post 2 shell_key 1 planks 3 nails 1 silver 0 coins 500

# The warehouse keeps them, with a word on their use.
tap Hud/OpenWarehouse
tap StockWindow/stock:special
expect visible StockWindow/ticket_citizens
expect visible StockWindow/qv_ticket
tap StockWindow/ticket_ambar
wait 0.5s
expect text DescriptionMaterialHint key item:dsc:ticket_ambar
picture word
tap StockWindow/shell_key
expect text DescriptionMaterialHint key item:dsc:shell_key

# It grows without materials.
mark
tap StockWindow/Close
tap Hud/OpenWarehouse
tap StockWindow/Upgrade
wait for window UpgradeStockWindow
expect text UpgradeStockWindow/Ticket key use_ticket
picture upgrade
tap UpgradeStockWindow/Ticket briefly
tap UpgradeStockWindow/Ticket briefly
tap UpgradeStockWindow/Close briefly
kill
start
expect stock ticket_ambar -1
expect stock planks +0
expect stock nails +0

# A customer at the market is served without goods.
mark
tap Places/Market
give exactly wheat 0 bread 0 egg 0 corn 0 milk 0 cheese 0 carrot 0
tap "Customers/Customer 0"
tap Order/Sell
wait for window BuyItemDialog
picture customer
tap BuyItemDialog/Ticket briefly
tap BuyItemDialog/Ticket briefly
wait for no window BuyItemDialog
expect stock qv_ticket -1
wait for stock coins >+0
tap MarketWindow/Close

# What brings a cart home does not pay for the ingot that speeds it up.
give bucks 100
mark
tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPostLocation/Alabama
wait 0.5s
tap Boosts/silver
tap TradingPost/OrderViewWindow/Send
wait for window BuyNotEnoughItemsWindow
picture boost
expect no visible BuyNotEnoughItemsWindow/Ticket
tap BuyNotEnoughItemsWindow/BuyAll
wait 1s
expect stock ticket_post +0
expect stock silver +1
expect stock coins +0
expect visible Boosts/silver/Check

# So does a citizen for his, and a truck's crate for its own, in the dialog as in the hint.
player neighbour
start level 6
give exactly ticket_citizens 2 delivery_ticket 2 wheat 0 egg 0 bread 0 corn 0 milk 0
tap Places/Delivery
mark
tap Line0/Box0Order
tap DeliveryOrderHint/Load
wait for window BuyItemDialog
tap BuyItemDialog/Ticket briefly
tap BuyItemDialog/Ticket briefly
expect stock delivery_ticket -1
wait for visible Line0/Box0Order/Check within 3s
tap DeliveryWindow/Close
look at unit h_cottage
wait for wishes 1 within 20s
wait 1s
mark
tap wish
wait 0.6s
tap CitizenOrderWindow/Sell
wait for window BuyItemDialog
tap BuyItemDialog/Ticket briefly
tap BuyItemDialog/Ticket briefly
kill
start
expect wishes 0
expect stock ticket_citizens -1
expect stock coins >+0

# Hurried taps sell once, missing goods can be bought, and a sale is whole however the game ends.
start level 3
give wheat 20 bread -3 bucks 100
mark
tap Places/Market
expect count Customers/Ready 3
tap Order/Sell briefly
tap at 836 214 briefly
tap at 1076 402 briefly
wait 0.4s
tap at 836 214 briefly
expect stock wheat -3
expect stock coins +10
expect no visible Waiting
kill
start
expect stock wheat -3
expect stock coins +10

# Closed in the middle of the change, the window opens whole again.
tap Places/Market
tap "Customers/Customer 1"
mark
tap Order/Sell briefly
wait 0.55s
tap MarketWindow/Close briefly
wait 2s
expect stock bread -1
tap Places/Market
expect pressable Order/Sell
expect count Person/Head 1

# Portraits tapped in a hurry leave one figure.
tap "Customers/Customer 2" briefly
tap "Customers/Customer 1" briefly
wait 0.3s
tap "Customers/Customer 0" briefly
tap "Customers/Customer 2" briefly
wait 1.5s
expect count Person/Head 1

# A good says where it comes from, and what is missing is offered.
give bread -1
expect text Goods "0/1"
tap Goods/bread
picture search
tap at 300 420
mark
tap Order/Sell
expect window BuyItemDialog
expect stock wheat +0
picture missing
tap BuyItemDialog/BuyAll
wait 1s
expect no window BuyItemDialog
expect stock wheat -4
expect stock bread 0
expect stock coins +30

# No price lies where "Sell" was.
player steady
start level 29
give exactly bucks 60 egg 6 pancake 0 milk 0
market order 0 egg 8 pancake 1 pays coins 500
market order 1 egg 8 pancake 1 milk 1 pays coins 500
tap unit s_market
tap "Customers/Customer 0"
mark
tap Order/Sell twice after 3s
tap at 970 186
picture two_lacking
back
tap "Customers/Customer 1"
tap Order/Sell twice after 3s
tap at 700 242
expect window BuyItemDialog
expect stock bucks +0

# Who serves several in a row need not wait until the last customer has gone: each tap chooses, and only that one is served
# or sent away.
player brisk
start level 12
wait 2s
market order 0 egg 1 pays coins 1
market order 1 wheat 3 pays coins 20
market order 2 corn 3 pays coins 20
market order 3 carrot 2 pays coins 20
give exactly egg 40 wheat 40 corn 40 carrot 40
look at unit s_market
tap unit s_market
tap "Customers/Customer 1"
tap Order/Sell briefly
wait 0.1s
tap "Customers/Customer 3" briefly
tap "Customers/Customer 2" briefly
expect sprite Goods corn
wait 0.5s
tap Order/Sell briefly
wait 0.6s
tap "Customers/Customer 3"
picture brisk
tap Order/Remove
expect count Customers/blue_timer 1
expect stock wheat 37
expect stock corn 37
expect stock carrot 40
expect stock egg 40

# Whoever taps the place of the one that he has just served gets to know the next there.
tap "Customers/Customer 0"
tap Order/Sell briefly
tap "Customers/Customer 0" briefly
wait 2s
picture the_next
expect stock egg 39
expect no sprite Goods egg
expect count Person/Head 1

# One tap a second serves one customer a second. Of two in a hurry, the second does not sell what the next one wants.
player busy
start level 12
give exactly wheat 90 carrot 90 egg 90 milk 90 bread 90 corn 90 potato 90 cookie 90 butter 90 flour 90 cheese 90
  pancake 90 popcorn 90 wool 90 strawberry 90 tortillas 90 thread 90 log 90 rope 90
tap Hud/Places/Market
listen
tap Order/Sell twice after 0.6s
wait 1s
expect reported 1 market_order_sell
tap Order/Sell 5 times every 1s
wait 1s
expect reported 6 market_order_sell

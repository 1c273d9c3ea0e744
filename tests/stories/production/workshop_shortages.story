# Missing ingredients are offered, and a full warehouse leaves the product on its shelf.
start level 10
give bucks 200 flour -5
look at unit c_bakery
tap unit c_bakery
drag Recipes/pancake to DropArea
expect window BuyItemDialog
picture missing
tap BuyItemDialog/BuyAll
wait for visible SpeedUp
skip 1h
wait for count Shelves/Product 1
wait 2s
give wheat 999
tap Shelves/Product briefly
wait for sound error within 1s
wait 0.4s
picture warning
tap Shelves/Product
expect no window StockFullWindow
tap Shelves/Product
expect window StockFullWindow
expect stock pancake +0
back
give wheat -999
tap Shelves/Product
expect stock pancake +1

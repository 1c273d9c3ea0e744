# Players' towns know a unit by its number, so that of a removed one is never given again.
edit
start
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Decor
tap EditorShopWindow/SearchField
type d_lamp enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/d_lamp
tap UnitManageWindow/Accept
tap EditorToolbar/SaveTown
expect file content/locations/home/units.txt " 69  d_lamp"
hold unit d_lamp#last for 2s
tap UnitManageWindow/Sell
wait 1s
tap EditorToolbar/SaveTown
expect no file content/locations/home/units.txt " 69  d_lamp"

restart
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Decor
tap EditorShopWindow/SearchField
type d_lamp enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/d_lamp
tap UnitManageWindow/Accept
tap EditorToolbar/SaveTown
expect file content/locations/home/units.txt " 70  d_lamp"
rebuild

# A unit stands only on green cells.
edit
start
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Decor
tap EditorShopWindow/SearchField
type d_lamp enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/d_lamp
wait 1s
tap cell -35 1
picture red
tap UnitManageWindow/Accept
expect window UnitManageWindow
expect text DefaultFlyText key smpl_msg:cant_place_here
tap UnitManageWindow/Cancel
expect no window

# Woods are planted where land is for sale, and the camera stays.
look at -21 3
tap EditorToolbar/Woods
tap PropsEditorWindow/pine_tall
tap cell -19 4
wait 1s
picture planted
expect camera resting x -24 y -9
tap PropsEditorWindow/Close

# Turned round, the depot has no road for its trucks. The designer hears of it before the next build does.
look at unit s_delivery
wait 1s
hold unit s_delivery for 2s
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept
allow "the trucks need road"
tap EditorToolbar/SaveTown
wait for text DefaultFlyText key editor:faulty within 10s
picture faulty

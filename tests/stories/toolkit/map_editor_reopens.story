# A house goes into the next build, though the show town has all that the balance allows.
edit
start
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Living
tap EditorShopWindow/SearchField
type h_cottage enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/h_cottage
tap UnitManageWindow/Accept

# Unsaved work is not left by mistake.
back
expect text MessageWindow key editor:unsaved
picture unsaved
tap MessageWindow/Red
cross
cross
expect text MessageWindow key editor:unsaved
tap MessageWindow/Red
expect no window
tap EditorToolbar/SaveTown
rebuild
back
expect window ExitGameWindow
tap ExitGameWindow/Stay

# What the build refuses is there again at the next start, and can be taken away.
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Special
tap EditorShopWindow/SearchField
type s_mailbox enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/s_mailbox
tap UnitManageWindow/Accept
allow "allows no further"
tap EditorToolbar/SaveTown
wait for text DefaultFlyText key editor:faulty within 10s
restart
expect standing h_cottage 2
expect standing s_mailbox 2
hold unit s_mailbox#last for 2s
tap UnitManageWindow/Sell
wait 1s
tap EditorToolbar/SaveTown
rebuild

# So are woods.
look at unit poi_old_well
tap EditorToolbar/Woods
tap PropsEditorWindow/pine_tall
tap cell -22 3
tap PropsEditorWindow/Close
back
tap MessageWindow/Green
expect no game

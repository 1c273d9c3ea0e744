# Saving loses nothing: a new unit that only keeps its place, and woods of which the editor does not know every plant.
edit
source content/locations/home/forest.json '{ "children": [ { "use": "Forest/Props/palm", "at": [1, 1] } ] }'
start
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Decor
tap EditorShopWindow/SearchField
type d_lamp enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/d_lamp
tap UnitManageWindow/Accept
tap unit d_lamp
tap PresetUnitWindow/Ghost
picture ghost
tap PresetUnitWindow/Save
# What is sold has no line any more.
look at unit h_cottage
wait 1s
hold unit h_cottage for 2s
tap UnitManageWindow/Sell
wait 1s

# Land that the designer has opened is not opened in the sources, and nobody works there.
look at -21 3
tap cell -21 3
tap Expand
expect standing zone 1
tap EditorToolbar/SaveTown
expect text DefaultFlyText key editor:saved
picture saved
expect file content/locations/home/units.txt "ghost"
expect no file content/locations/home/units.txt " zone "
expect no file content/locations/home/units.txt " h_cottage "

look at unit poi_old_well
allow "palm"
tap EditorToolbar/Woods
tap PropsEditorWindow/pine_tall
tap cell -22 3
tap PropsEditorWindow/Export
expect text DefaultFlyText key editor:not_saved
picture kept
expect file content/locations/home/forest.json "Forest/Props/palm"
expect no file content/views/Tilemap/MainForest.json "Forest/Props/pine_tall"

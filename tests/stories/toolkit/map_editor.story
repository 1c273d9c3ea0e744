# A lamp, an edited cottage, and woods with a deer: what a designer places is in the town that the next build makes.
edit
start
picture toolbar
tap EditorToolbar/Units
tap EditorShopWindow/editor:type:Decor
picture shop
tap EditorShopWindow/SearchField
type d_lamp enter
tap EditorShopWindow/Search
wait 1s
tap EditorShopWindow/d_lamp
picture placing
tap UnitManageWindow/Accept
expect no window

tap unit h_cottage
expect window PresetUnitWindow
tap PresetUnitWindow/State
type 0 enter
picture unit
tap PresetUnitWindow/Save
tap EditorToolbar/SaveTown
expect file content/locations/home/units.txt "Added in the map editor"
expect file content/locations/home/units.txt "state=0"

# Two props become a group; a third item is scaled, mirrored and moved, and the last one is removed again.
look at unit poi_old_well
tap EditorToolbar/Woods
picture woods
tap PropsEditorWindow/pine_tall
tap cell -22 3
tap cell -20 3
picture planted
key F
key F up
key shift
tap world -25 -8.4
key shift up
tap PropsEditorWindow/AddPreset
picture group
expect file content/views/Forest/Presets/Preset1.json "units/pine_tall"
expect file content/views/Forest/Presets/Preset1.json "_isMirrored"
tap cell -22 1
tap world -25 -8.4
key F
key F up
tap PropsEditorWindow/Animals
tap PropsEditorWindow/Deer
tap cell -20 0
picture deer
tap PropsEditorWindow/Props
tap PropsEditorWindow/boulder
tap cell -24 3
key alt
tap world -27 -9.7
key alt up
tap PropsEditorWindow/Export
expect no file content/locations/home/forest.json "Forest/Props/boulder"
expect file content/locations/home/forest.json "_isMirrored"
expect file content/locations/home/forest.json "Forest/Presets/Preset1"
expect file content/locations/home/forest.json "Forest/Props/pine_tall"
expect file content/views/Tilemap/MainForest.json "PropsData"
expect file content/views/Tilemap/MainForest.json "Forest/Animals/Deer"
tap PropsEditorWindow/Close
rebuild
expect file built/locations/prepared/1.json "d_lamp"

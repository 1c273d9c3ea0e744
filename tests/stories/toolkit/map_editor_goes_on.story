# The woods that were saved stand there at the next start, as they were, and go into the game.
edit
start
look at unit poi_old_well
tap EditorToolbar/Woods
tap PropsEditorWindow/pine_tall
tap cell -22 3
key F
key F up
drag PropsEditorWindow/ScaleSlider/Knob by 60 0
tap PropsEditorWindow/SaveForest
expect text DefaultFlyText key editor:saved
kill
start
look at unit poi_old_well
tap EditorToolbar/Woods
wait 1s
picture again
tap PropsEditorWindow/Export
expect file content/views/Tilemap/MainForest.json '"_isMirrored":true'
expect file content/views/Tilemap/MainForest.json '"scale":1.'

# Whoever ends the game just before a lesson's deed is led back to it, though its window is closed by then.
start level 16 with tutorial
leave
tutorial Mall briefly
follow until tutorial Mall step 5
kill
start
follow until tutorial Mall step 5
follow until no tutorial
leave
tutorial Mine briefly
follow until tutorial Mine step 5
kill
start
follow until tutorial Mine step 5
follow until no tutorial
leave
tutorial Port briefly
follow until tutorial Port step 5
kill
start
follow until tutorial Port step 5
follow until no tutorial
leave
tutorial TradingPost briefly
follow until tutorial TradingPost step 7
kill
start
follow until tutorial TradingPost step 7
follow until no tutorial
leave
tutorial Museum briefly
follow until tutorial Museum step 5
kill
start
follow until tutorial Museum step 5
follow until no tutorial
leave
tutorial Cinema briefly
follow until tutorial Cinema step 4
kill
start
follow until tutorial Cinema step 4
follow until no tutorial
leave
tutorial Wheel briefly
follow until tutorial Wheel step 5
kill
start
follow until tutorial Wheel step 5
follow until no tutorial
leave
expect overview

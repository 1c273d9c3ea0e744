# A recipe is dragged out of a paged list onto a target; a sideways drag and a locked recipe only move the list.
start
open Samples/Kitchen
press List/bread/Handle
expect visible List/Tip
picture pressed
move by 10 120
expect no visible List/Tip
move to Kitchen/Bakery
expect visible Kitchen/Glow
picture carrying
release
expect sprite Queue/First bread
expect text Queue/First "1"

# Beside the target nothing is baked, and the item is back for the next try.
drag List/cake/Handle by 0 120 by -230 0
expect no visible Queue/Second
drag List/cake/Handle by 0 120 to Kitchen/Bakery
expect sprite Queue/Second cake

# Once a drag is a scroll, it stays one.
drag List/pizza/Handle by -240 10 to Kitchen/Bakery
expect text Queue/First "1"
tap List/Next
tap List/Next
wait 1s
expect no pressable List/Next
drag List/honey/Handle by 0 120 to Kitchen/Bakery
expect count Queue/Icon 2
picture last_page

# A flick turns a whole screen.
press List/jam/Handle briefly
move by 130 0 briefly
release
wait 1s
expect pressable List/cookie/Handle
expect no pressable List/bread/Handle

close Samples/Kitchen
open Samples/Kitchen
wait 1s
expect no visible Queue/First

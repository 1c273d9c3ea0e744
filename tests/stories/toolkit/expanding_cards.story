# Cards appear one after another; one unfolds in the middle, and a finished one leaves the row.
start
open Samples/Cards
wait 1s
picture row
tap Row/Item2/More
expect pressable Row/Item2/Done
picture unfolded
tap Row/Item2/Less
tap Row/Item3/More
tap Row/Item3/Done
expect no text Samples/Cards/Row "#3"
expect text Samples/Cards/Row "#4"
picture one_gone

# Pointers let a tap through to what they point at; stages light up, panels open, and the store names its price.
start
open Samples/Attention
expect text Samples/Attention/Purchase "USD 5.00"
expect pressable Samples/Attention/Purchase
expect visible Stages/Lit1
expect no visible Stages/Lit2
picture moving

tap Motions/Advance
expect visible Stages/Lit2
expect no visible Stages/Lit3
tap Motions/Explain
expect text TextPanel key sample:houses
expect text LinePanel key sample:ready
expect text CitizensPanel "+15"
picture panels

# With more seeds than fit, the arrows have room of their own.
start level 14
tap unit field
tap unit field
tap unit field
expect apart IGroverWindows/PlantWindow/Previous IGroverWindows/PlantWindow/Speech
expect apart IGroverWindows/PlantWindow/Previous IGroverWindows/PlantWindow/wheat
picture first
tap IGroverWindows/PlantWindow/Next
expect visible IGroverWindows/PlantWindow/tomato
picture next

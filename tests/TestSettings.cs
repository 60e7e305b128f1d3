// The game is one world with one clock: test classes take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

// There is one game loop and one game at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

using Tomoshibi.Bench;

// Each measurement prints one line; without a name all of them run.
(string Name, Action Run)[] benches =
[
    ("quads", QuadBench.Run),
    ("home", HomeBench.Run),
    ("quiet", QuietBench.Run),
];
foreach (var (name, run) in benches)
    if (args.Length == 0 || args.Contains(name))
        run();

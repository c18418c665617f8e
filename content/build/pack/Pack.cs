/*
 * Brings the results of all makers up to date in a store and writes the output from there. Run
 * plans the pieces, gets their results on all cores, and returns 1 before it writes any output if
 * a source was at fault. Pieces, results and isMade share one index, so the results keep the order
 * of the plan whichever thread ends first. Look uses the same plans, but only writes textures as
 * files for chosen names.
 */
using System.Collections.Concurrent;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Makes everything that has changed and brings the program's content folder up to date.</summary>
public static class Pack
{
    static readonly IMaker[] makers = [new PictureMaker(), new IconMaker(), new PlaceMaker(), new HelpPageMaker(), new TableMaker(),
        new FigureMaker(), new Sounds.SoundMaker(), new Movies.MovieMaker(), new PlainMaker(), new ResidentMaker(),
        new ThingMaker(), new PortraitMaker(), new CastMaker(), new BundleFileMaker(), new NavMeshMaker(), new ServerImageMaker()];

    public static int Run(Sources sources, string output)
    {
        var store = Store.Open();
        // Planning is outside the catch below, so a fault found here, such as an input that
        // doesn't exist, leaves Run as an exception.
        var pieces = makers.SelectMany(maker => Plan(maker, sources)).ToArray();
        // A piece that fails leaves null here, so For may only be used once it is known that there
        // are no faults.
        var results = new List<Kept>[pieces.Length];
        var faults = new ConcurrentDictionary<string, bool>();
        // Asked before the work begins, so that the total of the progress and the costs added
        // later count the same pieces.
        var isMade = Array.ConvertAll(pieces, piece => store.Has(piece.Key));
        using var progress = new Progress(pieces.Where((_, i) => !isMade[i]).Sum(static piece => piece.Piece.Cost));
        // One by one, the longest first, so that all cores end together.
        var queue = Enumerable.Range(0, pieces.Length).OrderByDescending(i => pieces[i].Piece.Cost);
        var allCores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(queue, EnumerablePartitionerOptions.NoBuffering), allCores, i =>
        {
            try
            {
                results[i] = store.Get(pieces[i].Key, () => pieces[i].Piece.Make(store), pieces[i].IsOutdated);
            }
            catch (Exception exception) when (ContentException.In(exception) is { } found)
            {
                // Pieces that share a source find the same.
                foreach (var fault in found.Message.Split('\n'))
                    if (faults.TryAdd(fault, true))
                        Console.Error.WriteLine(fault);
            }
            // Also reached after a fault was caught, so failed pieces count as done.
            if (!isMade[i])
                progress.Add(pieces[i].Piece.Cost);
        });
        if (!faults.IsEmpty)
            return 1;

        ServerTables.Write(output, For(Audience.Server));
        ServerMedia.Write(output, For(Audience.Server));
        // The packs, the installed folder and the program folder are all given the bundles or what
        // they hold, so these are written first.
        var bundles = new BundleFolder(store, sources, output);
        bundles.Write([.. For(Audience.Server)]);
        var packs = new PackFolder(store, bundles);
        packs.Write();
        InstalledFolder.Write(output, bundles, packs);
        bundles.WriteVersion();
        ProgramFolder.Write(output, sources, [.. For(Audience.Program), .. bundles.Packaged]);
        if (store.MadeCount > 0)
        {
            Console.WriteLine($"content: {store.MadeCount} made anew");
            store.Sweep();
        }
        // Adds up the counts by kind: 2 from one piece and 3 from another give 5. They come from
        // the plans, so pieces that weren't made anew count too. This only warns; the result is
        // still 0.
        var missing = pieces.SelectMany(piece => piece.Piece.Missing ?? new Dictionary<string, int>()).Concat(bundles.Missing)
            .GroupBy(static pair => pair.Key, static pair => pair.Value).Select(static group => $"{group.Sum()} {group.Key}").ToArray();
        if (missing.Length > 0)
            Console.WriteLine($"content: warning : stand-ins for {string.Join(", ", missing)}");
        return 0;

        IEnumerable<Kept> For(Audience audience) =>
            Enumerable.Range(0, pieces.Length).Where(i => pieces[i].Piece.Audience == audience).SelectMany(i => results[i]);
    }

    /// <summary>Pictures as files, to look at.</summary>
    public static int Look(Sources sources, string folder, string[] names)
    {
        var store = Store.Open();
        // A name matches any part of a piece's name or of an input's path, with case. In the
        // file's name, slashes become underscores so that all pictures lie in one folder.
        foreach (var (piece, key, _) in makers.SelectMany(maker => Plan(maker, sources))
            .Where(item => names.Any(name => item.Piece.Name.Contains(name, StringComparison.Ordinal)
                || item.Piece.Inputs.Any(file => file.Contains(name, StringComparison.Ordinal)))))
            foreach (var kept in store.Get(key, () => piece.Make(store)).Where(static kept => kept.Entry.Kind == nameof(Texture)))
                Files.WriteWhole(Path.Combine(folder, Path.ChangeExtension(kept.Entry.Name.Replace('/', '_'), ".png")), File.ReadAllBytes(kept.File));
        return 0;
    }

    /// <summary>What is made from drawings and descriptions of people also depends on how pictures are made, and on the font of their words.</summary>
    static IEnumerable<(Piece Piece, string Key, Func<bool> IsOutdated)> Plan(IMaker maker, Sources sources)
    {
        var code = sources.CodeHash(maker.Code);
        var drawing = sources.Hash(Lettering.Fingerprint, sources.Files("build/pictures", "*.cs"));
        return maker.Plan(sources).Select(piece =>
        {
            // Checked before the key is found from the contents. The fault is laid to the first
            // input, so a maker should put the file that names the others first.
            if (piece.Inputs.FirstOrDefault(static file => !File.Exists(file)) is { } missing)
                throw ContentException.At(piece.Inputs[0], 1, $"no file {missing}");
            var key = FindKey();
            return (piece, key, (Func<bool>)(() => FindKey() != key));

            // The hash of the drawing code is added only for pieces with an .svg or .json input,
            // so a change there leaves the others alone. Code and drawing are hashed once per
            // plan, so a later call that gives another key means that an input has changed.
            string FindKey() => sources.Hash(
                code + (piece.Inputs.Any(static file => Path.GetExtension(file) is ".svg" or ".json") ? drawing : "") + piece.Name, piece.Inputs);
        });
    }
}

using Tomoshibi;
using Tomoshibi.App;

var options = Options.Parse(args);
if (options is null)
{
    // ./play shows the same text without building.
    Console.Error.Write(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "help.txt")));
    return 2;
}
if (Arrivals.Refuse(options.Scene, options.Wishes) is { } refusal)
{
    Console.Error.WriteLine(refusal);
    return 2;
}
return new Runner(options).Run();

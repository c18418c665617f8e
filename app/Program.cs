using Tomoshibi;
using Tomoshibi.App;

var options = Options.Parse(args);
if (options is null)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}
if (Arrivals.Refuse(options.Scene, options.Wishes) is { } refusal)
{
    Console.Error.WriteLine(refusal);
    return 2;
}
return new Runner(options).Run();

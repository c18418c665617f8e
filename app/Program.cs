using Tomoshibi.App;

var options = Options.Parse(args);
if (options is null)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}
return new Runner(options).Run();

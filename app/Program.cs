using Tomoshibi.App;

var options = Options.Parse(args);
if (options is null)
{
    // ./play shows the same text without building.
    Console.Error.Write(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "help.txt")));
    return 2;
}
return new Runner(options).Run();

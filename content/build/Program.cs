/*
 * Runs one command of the content tool, chosen by the shape of the arguments, and returns its exit
 * code. Culture and the handler for uncaught exceptions are set first, so that they hold for
 * whatever the command does. Unknown arguments print the usage and return 2.
 */
using System.Globalization;
using SkiaSharp;
using Tomoshibi.Content;

// Numbers are read and written with a point on every machine. The default covers threads started
// later, the current culture this one.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// Of all that the tool writes, a quiet build shows only lines of this form.
AppDomain.CurrentDomain.UnhandledException += static (_, end) =>
{
    // Of several faults bundled by parallel work only the first is reported.
    var fault = end.ExceptionObject is AggregateException several ? several.Flatten().InnerExceptions[0] : (Exception)end.ExceptionObject;
    Console.Error.WriteLine(ContentException.In(fault)?.Message ?? "content: error : "
        + (fault is IOException or UnauthorizedAccessException ? fault.Message : fault.ToString().ReplaceLineEndings(" ")));
    // Ends the process here with code 1, before the runtime prints its own many-lined report.
    Environment.Exit(1);
};
// Without it Skia draws with the instructions that every processor has, which takes a third longer.
SKGraphics.Init();
var sources = Sources.Around(AppContext.BaseDirectory);
var packed = Path.Combine(sources.Root, "artifacts", "content");

switch (args)
{
    // Exactly one further argument names the folder, made absolute; otherwise the output goes to
    // artifacts/content.
    case ["pack", .. var output]:
        return Pack.Run(sources, output is [var folder] ? Path.GetFullPath(folder) : packed);
    case ["check"]:
        return Check.Run(sources, packed, "error") ? 0 : 1;
    // Faults are still printed, but the exit code stays 0, so a build goes on.
    case ["check", "--warn"]:
        Check.Run(sources, packed, "warning");
        return 0;
    case ["look", var place, .. var names]:
        return Pack.Look(sources, place, names);
    case ["sounds"]:
        return SoundReport.Run(sources, packed);
    case ["sounds", var recording]:
        return SoundReport.RunRecorded(packed, recording);
    case ["people", .. var people]:
        return PeopleMaker.Run(people);
    default:
        Console.Error.WriteLine("""
            pack [FOLDER]   makes what has changed and fills the program's content folder
            check           compares screens and tables with the code
            sounds          measures what is heard in a fight, how loud each sound is, and how the music moves
            sounds FILE     measures how each sound is heard in a fight that "bench fights sounds=FILE" has kept
            look FOLDER NAME ...   writes the pictures whose names have that in them
            people [ID ...]        writes the files and proof sheets of these figures, or of all
            """);
        return 2;
}

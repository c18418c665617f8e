/*
 * Starts the game from its command line and turns known failures into a message on standard error
 * and an exit code. A refused command line gives 2; a damaged store, a missing window or data that
 * can't be saved gives 1; otherwise the code is what Runner returns.
 */
using System.Data.Common;
using Tomoshibi;
using Tomoshibi.App;
using Tomoshibi.Backend;
using Tomoshibi.Engine;
using Tomoshibi.Gallery;

var options = Options.Parse(args);
if (options is null)
{
    // ./play shows the same text without building.
    Console.Error.Write(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "help.txt")));
    return 2;
}
GalleryScenes.Define();
if (Arrivals.Refuse(options.Scene, options.Wishes, options.Debug) is { } refusal)
{
    Console.Error.WriteLine(refusal);
    return 2;
}
// From ./play, where there is no screen.
if (Environment.GetEnvironmentVariable("TOMOSHIBI_NOTE") is { } note)
    Console.WriteLine(note);
// Exceptions that none of the handlers name pass through and end the program with their stack
// trace.
try
{
    return new Runner(options).Run();
}
catch (DamagedStoreException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
catch (NoWindowException exception)
{
    Console.Error.WriteLine($"""
        画面をひらけないので、はじめられません。
        OpenGL 3.3 でえがける画面と、そのドライバーがあるかを、たしかめてください。
        ({exception.Message})
        """);
    return 1;
}
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or DbException)
{
    Console.Error.WriteLine($"""
        データを保存できないので、はじめられません。
        ディスクの空きと、このフォルダーに書けるかを、たしかめてください: {Files.DataFolder}
        ({exception.Message})
        """);
    return 1;
}

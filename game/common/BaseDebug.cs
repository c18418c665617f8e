/*
 * Passes trace lines to the engine's info log while the instance is on. Conditional drops the
 * calls together with the evaluation of their arguments, so an argument must not do work that the
 * game depends on. Write sends the levels to the same place, and there the level is just the first
 * word of the line.
 */
using System.Diagnostics;

namespace Tomoshibi;

/// <summary>The trace of the game's classes. Silent, and free of cost, unless the program is built with the symbol TRACE_GAME.</summary>
public sealed class BaseDebug(bool on)
{
    const string Symbol = "TRACE_GAME";

    public bool on = on;

    public BaseDebug() : this(true) { }

    [Conditional(Symbol)]
    public void Log(object? message) => Write(LogLevel.Info, message);
    [Conditional(Symbol)]
    public void LogWarning(object? message) => Write(LogLevel.Warning, message);
    [Conditional(Symbol)]
    public void LogError(object? message) => Write(LogLevel.Error, message);
    [Conditional(Symbol)]
    public void LogException(Exception exception) => Write(LogLevel.Error, exception);
    /// <summary>
    /// The text is formatted before Write looks at the switch, so a malformed format throws even
    /// when on is false.
    /// </summary>
    [Conditional(Symbol)]
    public void LogFormat(string format, params object?[] args) => Write(LogLevel.Info, string.Format(format, args));
    [Conditional(Symbol)]
    public void LogWarningFormat(string format, params object?[] args) => Write(LogLevel.Warning, string.Format(format, args));
    [Conditional(Symbol)]
    public void LogErrorFormat(string format, params object?[] args) => Write(LogLevel.Error, string.Format(format, args));

    void Write(LogLevel level, object? message)
    {
        if (on)
            Engine.Log.Info($"{level} {message}");
    }
}

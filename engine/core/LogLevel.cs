/*
 * Grades log messages; Log prints the member's name before the text.
 */
namespace Tomoshibi.Engine;

public enum LogLevel { Info, Warning, Error }

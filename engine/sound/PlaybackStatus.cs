/*
 * Tells how a started sound stands; Removed means over.
 */
namespace Tomoshibi.Engine;

public enum PlaybackStatus { Preparing, Playing, Removed }

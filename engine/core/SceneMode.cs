/*
 * Tells whether a scene change first ends the loaded scenes or adds to them.
 */
namespace Tomoshibi.Engine;

public enum SceneMode { Single, Additive }

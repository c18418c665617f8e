/*
 * Once finishes after one run, Loop starts over, PingPong reverses direction.
 */
namespace Tomoshibi.Engine;

public enum TweenLoop { Once, Loop, PingPong }

/*
 * Names the curves that Curves.At computes. Their order counts: it reads in, out or both from the
 * number modulo 3, after taking off 2 past Linear and Spring.
 */
namespace Tomoshibi.Engine;

/// <summary>Curves of a movement from 0 to 1.</summary>
public enum Ease
{
    EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint, EaseOutQuint, EaseInOutQuint,
    EaseInSine, EaseOutSine, EaseInOutSine, EaseInExpo, EaseOutExpo, EaseInOutExpo,
    EaseInCirc, EaseOutCirc, EaseInOutCirc, Linear, Spring,
    EaseInBounce, EaseOutBounce, EaseInOutBounce, EaseInBack, EaseOutBack, EaseInOutBack,
    EaseInElastic, EaseOutElastic, EaseInOutElastic, Punch,
}

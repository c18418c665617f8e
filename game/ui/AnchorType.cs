/*
 * Names nine fixed anchor points by row and column, plus four stretching modes.
 */
namespace Tomoshibi;

public enum AnchorType
{
    TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter, BottomRight,
    TopStretch, MiddleStretch, BottomStretch, StretchStretch,
}

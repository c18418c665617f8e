namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>From a ratio, 1 being the sound as it is, to hundredths of a semitone, in a straight line.</summary>
    public static float ToADXPitch(float pitch) => (pitch - 1f) * 1200f;
}

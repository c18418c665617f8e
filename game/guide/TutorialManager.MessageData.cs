namespace Tomoshibi;

public sealed partial class TutorialManager
{
    /// <summary>What somebody says: the movement with it, the words, the voice or an empty text, and where the balloon hangs.</summary>
    public sealed record MessageData(int MotionId, string Message, string VoiceKey, Vector3 Position);
}

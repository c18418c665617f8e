namespace Tomoshibi;

/// <summary>How far a racer's figures have counted, as the movement of his heap of coins leads them.</summary>
public sealed class PvpScoreAttachAnimation : Component
{
    [Wired(Optional = true)] float m_animationCurveRatio;

    public float Ratio => m_animationCurveRatio;

    public void AnimationEventSEFromCoin() => Play(OutGameConst.se_PvpGetCoin);
    public void AnimationEventSEFromResolve() => Play(OutGameConst.se_QuestClearMission);
    public void AnimationEventSEFromScoreEffect() => Play(OutGameConst.se_PvpScoreConfirm);

    static void Play(string sound) => SA.m_SoundManagerCtrl.PlaySE(sound, 1f, 1f);
}

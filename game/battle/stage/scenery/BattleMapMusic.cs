namespace Tomoshibi;

/// <summary>Music that begins when its part of the field is first shown, for a stage that begins in silence.</summary>
public sealed class BattleMapMusic : Component
{
    [Wired] string m_BgmId = "";

    protected override void Start() => SA.m_SoundManagerCtrl.PlayBGM(m_BgmId);
}

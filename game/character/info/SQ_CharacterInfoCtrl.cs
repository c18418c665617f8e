using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>Somebody looked at closely. Everybody who works on the page stands below this object; this is what brings them together, and the way in and out.</summary>
public sealed class SQ_CharacterInfoCtrl : Component
{
    readonly CharacterInfo_Common m_CharacterInfo_Common = new();

    public void ModeChange(MODE mode) => m_CharacterInfo_Common.mode = mode;

    /// <summary>Another illustration, for everybody on the page.</summary>
    public void SetEmoteUI(EmoteCtrl emote, EmoteRenderImageCtrl view)
    {
    }

    /// <summary>Lets the present illustration be touched, at its usual place.</summary>
    public void InitEmoteUI()
    {
    }
}

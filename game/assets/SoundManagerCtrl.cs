/*
 * Puts itself into SA.m_SoundManagerCtrl on waking, so code that reaches it through SA must run
 * after Awake.
 */
namespace Tomoshibi;

public partial class SoundManagerCtrl : Component
{
    protected override void Awake() => SA.m_SoundManagerCtrl = this;

    public const int COMMON_SE_OK = 0;
    public const int COMMON_SE_CANCEL = 1;

    public void PlayCommonSE(int type) { }
    public void PlayVoice(string name, float volume, float pitch) { }
    public void UnloadAtLoadError() { }
}

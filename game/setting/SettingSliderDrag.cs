/*
 * Plays a sample when the player lets go of a volume slider. SettingSoundConfigCtrl tells it the
 * category; music has no case here and so gives no sample.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Lets the player hear the volume that he has just chosen.</summary>
public sealed class SettingSliderDrag : Component
{
    public CATEGORY m_Category { get; set; }

    /// <summary>
    /// Needs a Slider to be found here; without one this fails on null.
    /// </summary>
    protected override void Awake() => Get<Slider>()!.Released += Sound;

    public void Init(CATEGORY category) => m_Category = category;

    void Sound()
    {
        switch (m_Category)
        {
            case CATEGORY.SE:
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
                break;
            case CATEGORY.VOICE:
                // Silences the previous sample first, so that quick releases don't pile voices on
                // top of each other.
                SA.m_SoundManagerCtrl.StopAllVoice();
                SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.settingVoiceVolumeConfirmKey, 1f, 1f);
                break;
        }
    }
}

/*
 * PlaySpineMahojin starts the circle; when it ends, GoOn plays the flash with its sound and
 * particles and reports the circle as done, and at the end of the flash reports that too. Init has
 * to hand over the skeleton first, as its Completed event drives these steps.
 */
namespace Tomoshibi;

/// <summary>So many draws, and here is the sure one: a circle of light gathers, then it flashes.</summary>
public sealed class GachaRenditionCeilingCtrl : Component
{
    const string MAHOUJIN_CEILING_ANIM = "mahojin_ceiling", FLASH_ANIM = "flash", MAHOUJIN_START_SE = "se563", CEILING_REWARD_FLASH_SE = "se564";

    [Wired] ParticleSystem m_EffectParticle = null!;
    Skeleton? m_SpineState;
    Action? m_FlashCompleteCallback, m_MahojinCompleteCallback;

    public void Init(Skeleton? skeleton)
    {
        m_SpineState = skeleton;
        m_EffectParticle.Stop(clear: true);
        if (skeleton != null)
            skeleton.Completed += GoOn;
    }

    /// <summary>
    /// Null keeps the callback set before, so it can't be used to take one away.
    /// </summary>
    public void SetFlashCompleteCallback(Action? callback) => m_FlashCompleteCallback = callback ?? m_FlashCompleteCallback;
    public void SetMahojinCompleteCallback(Action? callback) => m_MahojinCompleteCallback = callback ?? m_MahojinCompleteCallback;

    public void PlaySpineMahojin()
    {
        SA.m_SoundManagerCtrl.PlaySE(MAHOUJIN_START_SE);
        m_EffectParticle.Stop(clear: true);
        // Play gives null when the animation can't be started, and then no end would ever be
        // reported.
        if (m_SpineState != null && m_SpineState.Play(0, MAHOUJIN_CEILING_ANIM, false) is not null)
            return;
        // Without its figure it is over at once, and nobody waits.
        Call(ref m_MahojinCompleteCallback);
        Call(ref m_FlashCompleteCallback);
    }

    void GoOn(SkeletonTrack track)
    {
        // An end of anything but the flash is taken as the end of the circle.
        if (m_SpineState!.AnimationName == FLASH_ANIM)
        {
            Call(ref m_FlashCompleteCallback);
            return;
        }
        m_SpineState.Play(0, FLASH_ANIM, false);
        SA.m_SoundManagerCtrl.PlaySE(CEILING_REWARD_FLASH_SE);
        m_EffectParticle.Play();
        Call(ref m_MahojinCompleteCallback);
    }

    static void Call(ref Action? callback)
    {
        // Emptied before the call, so each callback is heard once, and a new one set from inside
        // it isn't wiped out.
        var due = callback;
        callback = null;
        due?.Invoke();
    }
}
